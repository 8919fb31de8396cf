import type {Page} from '@playwright/test';

import {press, type Client} from './client';

/** Returns the visible buttons for adding athletes to the squad or removing them. */
export const getAthleteButtons = (page: Page) =>
  page.getByRole('button', {name: /(vs|@) \w+ -/}).locator('visible=true');

/** Drafts three athletes from at least two teams, the minimum for a squad. */
export async function draftSquad(page: Page) {
  for (const index of [0, 1, 4]) await getAthleteButtons(page).nth(index).click();
}

export async function openContestWithSquad(client: Client, page: Page) {
  await client.open({signedInAs: 'ann', screen: '@squad/contest', inputs: {contestId: 'trekline'}});
  await press(page, 'CLOSE');
  await draftSquad(page);
}
