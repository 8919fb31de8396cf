import type {Page} from '@playwright/test';

import {press, type Client} from './client';

/** Those in sight whom a squad may take. */
export const getAthleteButtons = (page: Page) =>
  page.getByRole('button', {name: /(vs|@) \w+ -/}).locator('visible=true');

/** A whole squad must be of more than one team. */
export async function draftSquad(page: Page) {
  for (const index of [0, 1, 4]) await getAthleteButtons(page).nth(index).click();
}

export async function openContestWithSquad(client: Client, page: Page) {
  await client.open({signedInAs: 'ann', screen: '@squad/contest', inputs: {contestId: 'trekline'}});
  await press(page, 'CLOSE');
  await draftSquad(page);
}
