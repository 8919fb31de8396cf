import type {Page} from '@playwright/test';

import {press, type Client} from './client';

/** Finds the visible buttons that add an athlete to the squad or remove them. */
export const getAthleteButtons = (page: Page) =>
  page.getByRole('button', {name: /(vs|@) \w+ -/}).locator('visible=true');

/** Drafts three athletes. They aren't neighbors in the list, because a squad needs athletes from at least two teams. */
export async function draftSquad(page: Page) {
  for (const index of [0, 1, 4]) await getAthleteButtons(page).nth(index).click();
}

export async function openContestWithSquad(client: Client, page: Page) {
  await client.open({signedInAs: 'ann', screen: '@squad/contest', inputs: {contestId: 'trekline'}});
  await press(page, 'CLOSE');
  await draftSquad(page);
}
