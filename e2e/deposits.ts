/*
 * Brings a test to the deposit screen with $25 entered and the location permission granted. The
 * success message names the same amount, so the two must change together.
 */
import type {Page} from '@playwright/test';

import {expect, fill, press, type Client} from './client';

export const depositSuccessMessage = 'You have successfully deposited $25.';

/** Opens the deposit screen from the profile and enters $25. */
export async function openDeposits(client: Client, page: Page, edition?: string) {
  await client.open({
    signedInAs: 'ann',
    screen: '@profile/home',
    edition,
    sdkResults: {'notificationPermission.check': 'granted', 'locationPermission.check': 'granted'},
  });
  await press(page, 'DEPOSIT');
  await expect(page.getByText('SELECT DEPOSIT METHOD:')).toBeVisible();
  await fill(page, 'AMOUNT:', '25');
}
