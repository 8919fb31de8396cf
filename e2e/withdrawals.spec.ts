import type {Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';

import {expect, getField, fill, typicalLatency, press, test, type Client} from './client';

test.use({latency: typicalLatency});

const edition = 'global';

/** Opens the withdrawal screen as Cleo, who has winnings and recent deposits from two cards. */
async function openWithdrawals(client: Client, page: Page, {world}: Sandbox) {
  const cleo = world.accounts.findByUsername('Cleo')!;
  world.payments.chargeSavedCard(cleo, 30_00, 'card-cleo-2', '123');
  world.clock.advance(1000);
  await client.open({edition, signedInAs: 'cleo'});
  await page.getByRole('tab', {name: 'More', exact: true}).click();
  await press(page, 'Withdraw');
  await expect(getField(page, 'AMOUNT:')).toBeVisible();
  return {cleo, initialBalance: world.money.getBalance(cleo.id)};
}

const getRow = (page: Page, label: string) => page.getByText(label, {exact: true}).locator('..');

test('a withdrawal refunds deposits first, can be canceled in the review, and appears in the transaction history', async ({
  client,
  page,
  sandbox,
}) => {
  const {cleo, initialBalance} = await openWithdrawals(client, page, sandbox);
  await getField(page, 'AMOUNT:').click();
  await page.keyboard.type('1250.507');
  await expect(getField(page, 'AMOUNT:')).toHaveValue('$ 1,250.50');
  await press(page, 'PayPal');
  await expect(page.getByText(/Amount entered is greater than your withdrawable funds/)).toBeVisible();
  await getField(page, 'AMOUNT:').click();
  for (const key of ['End', 'Backspace', 'Backspace', 'Backspace']) await page.keyboard.press(key);
  await expect(getField(page, 'AMOUNT:')).toHaveValue('$ 1,250');
  await fill(page, 'AMOUNT:', '120.5');
  await press(page, 'PayPal');

  await fill(page, 'PAYPAL EMAIL', 'cleo@example');
  await expect(page.getByRole('button', {name: 'REVIEW WITHDRAWAL'})).toBeDisabled();
  await fill(page, 'PAYPAL EMAIL', 'cleo@example.test');
  await page.keyboard.press('Enter');
  await expect(getRow(page, 'Withdrawal to PayPal:')).toContainText('$50.50');
  await expect(getRow(page, 'Refund to Card 1881:')).toContainText('$40.00');
  await expect(getRow(page, 'Refund to Card 5100:')).toContainText('$30.00');
  await expect(page.getByRole('button', {name: 'Back'})).toHaveCount(0);
  await page.goBack();
  await press(page, 'CANCEL');
  await expect(getField(page, 'AMOUNT:')).toHaveValue('$ 120.5');
  expect(sandbox.world.money.getBalance(cleo.id)).toBe(initialBalance);

  await press(page, 'PayPal');
  await fill(page, 'PAYPAL EMAIL', 'cleo@example.test');
  await press(page, 'REVIEW WITHDRAWAL');
  await press(page, 'CONFIRM WITHDRAWAL');
  await expect(page.getByText('Your withdrawal request is confirmed.')).toBeVisible();
  await expect(getField(page, 'AMOUNT:')).toHaveValue('$ 0');
  expect(sandbox.world.money.getBalance(cleo.id)).toBe(initialBalance - 120_50);

  await press(page, 'Back');
  await press(page, 'Transaction History');
  await expect(page.getByText('$-120.50')).toBeVisible();
});

test('the payout page grows with its content, and the review opens after the player has chosen a bank account', async ({
  client,
  page,
  sandbox,
}) => {
  await openWithdrawals(client, page, sandbox);
  await fill(page, 'AMOUNT:', '100');
  await press(page, 'Direct Deposit');
  const frame = page.locator('iframe');
  const payoutPage = frame.contentFrame();
  await expect(payoutPage.getByText('Where should $30.00 go?')).toBeVisible();
  const getFrameHeight = async () => (await frame.boundingBox())!.height;
  await expect.poll(getFrameHeight).not.toBe(300);
  const initialHeight = await getFrameHeight();
  await payoutPage.getByText('Another account').click();
  await expect.poll(getFrameHeight).toBeGreaterThan(initialHeight + 100);
  await payoutPage.getByText('Use the other account').click();
  await expect(getRow(page, 'Withdrawal to Interchecks:')).toContainText('$30.00');
});

test('if the payout page has expired, the player sees an error and can still withdraw to Venmo', async ({
  client,
  page,
  sandbox,
}) => {
  await openWithdrawals(client, page, sandbox);
  await fill(page, 'AMOUNT:', '100');
  const expiredUrl = `${sandbox.url}/providers/payout/none`;
  sandbox.control.mockNextResponse('POST', '/api/v2/withdrawals', {
    change: {interchecksPaymentUIUrl: expiredUrl},
  });
  await press(page, 'Direct Deposit');
  await expect(page.getByText(/Sorry an error has been encountered/)).toBeVisible();
  await expect(getField(page, 'AMOUNT:')).toBeVisible();

  await press(page, /^Venmo/);
  await page.locator('iframe').contentFrame().getByText('Continue as @you').click();
  await expect(getRow(page, 'Withdrawal to Venmo:')).toContainText('$30.00');
  await press(page, 'CONFIRM WITHDRAWAL');
  await expect(page.getByText('Your withdrawal request is confirmed.')).toBeVisible();
});
