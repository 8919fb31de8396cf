/*
 * Checks rewards and promotional prompts: a profit boost that is used up or expires, a marketing
 * message that opens once, and a deposit prompt on the second visit. The boost tests first pick
 * two players, open the review of the entry, and compare the payout with and without the boost.
 * The expected number of rewards comes from the sandbox's seed data, so adding a seed doesn't
 * break the count.
 */
import type {Page} from '@playwright/test';

import {rewardSeeds} from '../sandbox/data/rewards';
import {hour} from '../sandbox/world/clock';

import {getBottomTabs, expect, typicalLatency, press, test} from './client';

test.use({latency: typicalLatency});

/** Picks UNDER in two leagues. Rewards can't be combined with promotional picks, which only offer OVER. */
async function pickTwoUnders(page: Page) {
  // The locator is evaluated again on each use. After the switch to the NFL tab, `first()`
  // therefore finds a button of that league.
  const underButtons = page.getByRole('button', {name: /^Under/});
  await underButtons.first().click();
  await page.getByRole('tab', {name: 'NFL', exact: true}).click();
  await underButtons.first().click();
}

test('a profit boost raises the payout of one entry, and is then used up', async ({client, page}) => {
  await client.open({signedInAs: 'ann', sdkResults: {'locationPermission.check': 'granted'}});
  await pickTwoUnders(page);
  const promosTab = getBottomTabs(page).filter({hasText: 'Promos'});
  await expect(promosTab).toContainText(String(rewardSeeds.length));
  await press(page, /View Entry/);
  const payout = page.getByRole('radio', {name: 'Standard'});
  // Takes the number before the x, so `3.5x` gives 3.5. Text without a multiplier gives `NaN`.
  const getMultiplier = async () => Number(/([\d.]+)x/.exec(await payout.innerText())?.[1]);
  const regularMultiplier = await getMultiplier();

  const boost = page.getByRole('switch', {name: '25% Profit Boost'});
  // A plain toggle would be off again after two clicks. The switch has to ignore the second one
  // and stay on.
  await boost.dblclick();
  await expect(boost).toBeChecked();
  // Allows a difference of less than 0.05 for rounding. A regular multiplier of 3 should become
  // 3.75, so 3.8 wouldn't quite pass.
  await expect.poll(getMultiplier).toBeCloseTo(regularMultiplier * 1.25, 1);
  await press(page, '$10');
  await press(page, 'PLACE ENTRY');
  await expect(page.getByText(/successfully submitted/)).toBeVisible();

  await expect(promosTab).toContainText(String(rewardSeeds.length - 1));
  await promosTab.click();
  await expect(page.getByText('1,000 / 2,000 XP')).toBeVisible();
  await expect(page.getByRole('heading', {name: 'Risk-Free Entry'})).toBeVisible();
  await expect(page.getByRole('heading', {name: '25% Profit Boost'})).toBeHidden();
});

test('an expired profit boost disappears from the open review, the list of rewards, and their count', async ({
  client,
  page,
}) => {
  // Installs the fake clock before the app starts, because it resets event times to 0. The app ignores taps that seem
  // older than the tapped control.
  await page.clock.install();
  await client.open({signedInAs: 'ann'});
  await pickTwoUnders(page);
  await press(page, /View Entry/);
  const payout = page.getByRole('radio', {name: 'Standard'});
  // Waits for the multiplier, because the next line reads the text only once and everything below
  // is compared with it.
  await expect(payout).toContainText(/\dx/);
  const regularPayout = await payout.innerText();
  const boost = page.getByRole('switch', {name: '25% Profit Boost'});
  await boost.click();
  await expect(payout).not.toHaveText(regularPayout, {useInnerText: true});

  // Moves the time past the end of the boost without running the timers in between, so the app has
  // to notice the expiry by its own checks.
  await page.clock.setSystemTime(Date.now() + 4.5 * hour);
  await expect(page.getByText('Selected promotion was removed')).toBeVisible();
  await expect(payout).toHaveText(regularPayout, {useInnerText: true});
  await expect(boost).toBeHidden();
  await press(page, 'Close');
  await press(page, 'Close');
  const promosTab = getBottomTabs(page).filter({hasText: 'Promos'});
  await expect(promosTab).toContainText(String(rewardSeeds.length - 1));
  await promosTab.click();
  await expect(page.getByRole('heading', {name: 'Risk-Free Entry'})).toBeVisible();
  await expect(page.getByRole('heading', {name: '25% Profit Boost'})).toBeHidden();
});

test('an unread marketing message opens once, together with the lobby', async ({client, page, sandbox}) => {
  // Marks the message as unread on the server before the app starts and asks for it.
  sandbox.world.unreadPopupPlayerIds.add(sandbox.world.accounts.findByUsername('Ann')!.id);
  await client.open({signedInAs: 'ann'});
  const message = page.getByRole('heading', {name: 'Opening week is here'});
  await message.waitFor();
  // Each recorded call is a list of arguments, hence the object inside an array.
  expect(await client.getCalls('analytics.logScreenView')).toContainEqual([
    {screenName: '@general/MarketingModal-opening-week', screenClass: '@general/MarketingModal'},
  ]);
  await press(page, "LET'S GO");
  await page.reload();
  // Waits until the app has loaded again. On a blank page, the check for the missing message would
  // prove nothing.
  await expect(page.getByRole('button', {name: /BALANCE/})).toBeVisible();
  await expect(message).toHaveCount(0);
});

test('on the second visit, a player who has never deposited sees a prompt that opens the deposit screen', async ({
  client,
  page,
}) => {
  await client.open({signedInAs: 'finn'});
  // The second visit depends on what the first one stored, so the app must have saved this value
  // before it is opened again.
  await page.waitForFunction(() => localStorage.root?.includes('"hasDeposited":false'));
  // Names no player, so the app relies on the login that it has stored.
  await client.open();
  await press(page, 'DEPOSIT NOW');
  await expect(page.getByRole('heading', {name: 'Deposit Funds'})).toBeVisible();
  await press(page, 'Back');
  await expect(getBottomTabs(page).filter({hasText: 'More Games'})).toHaveAttribute('aria-selected', 'true');
});
