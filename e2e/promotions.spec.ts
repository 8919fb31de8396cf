import {rewardSeeds} from '../sandbox/data/rewards';

import {getBottomTabs, expect, ordinaryLatency, press, test} from './client';

test.use({latency: ordinaryLatency});

test('a reward raises what an entry pays, and is used up by it', async ({client, page}) => {
  await client.open({signedInAs: 'ann', sdkResults: {'locationPermission.check': 'granted'}});
  const promos = getBottomTabs(page).filter({hasText: 'Promos'});
  // Promotional picks, which no reward goes with, have only the other side.
  const under = page.getByRole('button', {name: /^Under/});
  await under.first().click();
  await page.getByRole('tab', {name: 'NFL', exact: true}).click();
  await under.first().click();
  await expect(promos).toContainText(String(rewardSeeds.length));
  await press(page, /View Entry/);
  const payout = page.getByRole('radio', {name: 'Standard'});
  const multiplier = async () => Number(/([\d.]+)x/.exec(await payout.innerText())?.[1]);
  const usual = await multiplier();

  const boost = page.getByRole('switch', {name: '25% Profit Boost'});
  await boost.dblclick();
  await expect(boost).toBeChecked();
  await expect.poll(multiplier).toBeCloseTo(usual * 1.25, 1);
  await press(page, '$10');
  await press(page, 'PLACE ENTRY');
  await expect(page.getByText(/successfully submitted/)).toBeVisible();

  await expect(promos).toContainText(String(rewardSeeds.length - 1));
  await promos.click();
  await expect(page.getByText('1,000 / 2,000 XP')).toBeVisible();
  await expect(page.getByRole('heading', {name: 'Risk-Free Entry'})).toBeVisible();
  await expect(page.getByRole('heading', {name: '25% Profit Boost'})).toBeHidden();
});

test('a boost goes as its time ends: from the open review, the offers and their count', async ({
  client,
  page,
}) => {
  // From the start: a clock that is set later begins anew, and touches seem older than what they fall on.
  await page.clock.install();
  await client.open({signedInAs: 'ann'});
  const under = page.getByRole('button', {name: /^Under/});
  await under.first().click();
  await page.getByRole('tab', {name: 'NFL', exact: true}).click();
  await under.first().click();
  await press(page, /View Entry/);
  const payout = page.getByRole('radio', {name: 'Standard'});
  await expect(payout).toContainText(/\dx/);
  const usual = await payout.innerText();
  const boost = page.getByRole('switch', {name: '25% Profit Boost'});
  await boost.click();
  await expect(payout).not.toHaveText(usual, {useInnerText: true});

  const hours = 4.5;
  await page.clock.setSystemTime(Date.now() + hours * 3_600_000);
  await expect(page.getByText('Selected promotion was removed')).toBeVisible();
  await expect(payout).toHaveText(usual, {useInnerText: true});
  await expect(boost).toBeHidden();
  await press(page, 'Close');
  await press(page, 'Close');
  const promos = getBottomTabs(page).filter({hasText: 'Promos'});
  await expect(promos).toContainText(String(rewardSeeds.length - 1));
  await promos.click();
  await expect(page.getByRole('heading', {name: 'Risk-Free Entry'})).toBeVisible();
  await expect(page.getByRole('heading', {name: '25% Profit Boost'})).toBeHidden();
});

test('a message that waits for a player opens with the lobby, once', async ({client, page, sandbox}) => {
  sandbox.world.unreadPopupPlayerIds.add(sandbox.world.accounts.findByUsername('Ann')!.id);
  await client.open({signedInAs: 'ann'});
  const message = page.getByRole('heading', {name: 'Opening week is here'});
  await message.waitFor();
  expect(await client.getCalls('analytics.logScreenView')).toContainEqual([
    {screenName: '@general/MarketingModal-opening-week', screenClass: '@general/MarketingModal'},
  ]);
  await press(page, "LET'S GO");
  await page.reload();
  await expect(page.getByRole('button', {name: /BALANCE/})).toBeVisible();
  await expect(message).toHaveCount(0);
});

test('who has never deposited is invited to at the next visit, and led there', async ({client, page}) => {
  await client.open({signedInAs: 'finn'});
  await page.waitForFunction(() => localStorage.root?.includes('"hasDeposited":false'));
  await client.open();
  await press(page, 'DEPOSIT NOW');
  await expect(page.getByRole('heading', {name: 'Deposit Funds'})).toBeVisible();
  await press(page, 'Back');
  await expect(getBottomTabs(page).filter({hasText: 'More Games'})).toHaveAttribute('aria-selected', 'true');
});
