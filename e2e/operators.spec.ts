/*
 * Walks through the admin dashboard as an operator in one session: it looks up a player, runs a
 * refresh task and replaces a lobby image. Each step returns to the dashboard or stays on it, so
 * the order of the presses matters.
 */
import {getBottomTabs, expect, fill, press, test} from './client';

const searchLabel = 'Enter Search Field (Case-Sensitive)';

test("an operator can view a player's transactions and entries, run a refresh task, and change an image in the lobby", async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'gia', edition: 'global'});
  await getBottomTabs(page).filter({hasText: 'Admin Dashboard'}).click();

  await press(page, 'User Dashboard');
  await fill(page, searchLabel, 'Ann');
  await press(page, 'Get Transactions');
  await expect(page.getByRole('heading', {name: "Ann's Transactions"})).toBeVisible();
  // Matches on hidden screens are filtered out before the first is taken.
  await expect(page.getByText('Deposit').filter({visible: true}).first()).toBeVisible();
  await press(page, 'Back');
  await press(page, 'Get Entries');
  await expect(page.getByRole('heading', {name: "Ann's Entries"})).toBeVisible();
  await press(page, 'Back');
  await press(page, 'Back');

  await press(page, 'Run Regular Refresh for MLB');
  await expect(page.getByText('Executed refresh task for MLB')).toBeVisible();

  await press(page, 'Lobby Heroes');
  await press(page, 'deposit');
  await fill(page, searchLabel, '/heroes/season.png');
  await press(page, 'SUBMIT HERO');
  await expect(page.getByText('Updated App Config')).toBeVisible();
  // Reads the sandbox's own state, so the change must have reached the server, not just the
  // screen.
  expect(sandbox.world.heroImages).toEqual({deposit: '/heroes/season.png'});
});
