/*
 * Checks that a deposit is neither lost nor charged twice if its outcome stays unknown for a
 * while: after a restart, an ended session, a closed bank page or a lost response. The tests delay
 * or drop responses of the sandbox, start a deposit, and then look at the messages in the app and
 * the requests that reached the server. Mocks are registered before the action that uses them up.
 */
import type {Page} from '@playwright/test';

import {expect, fill, press, test} from './client';
import {depositSuccessMessage, openDeposits} from './deposits';

/**
 * A constant tuple, so that it can be spread into the method and path parameters of the sandbox's
 * functions.
 */
const chargeRoute = ['POST', '/api/v1/deposit/card/charge/:cardId'] as const;

async function logIn(page: Page, name: string) {
  await press(page, 'LOG IN');
  await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
  await fill(page, 'YOUR EMAIL', `${name}@example.test`);
  await fill(page, 'YOUR PASSWORD', 'letmein1');
  await page.keyboard.press('Enter');
  // Waits for the balance, so callers can rely on a completed login.
  await expect(page.getByRole('button', {name: /^BALANCE/}).first()).toBeVisible();
}

test('a deposit that was interrupted by a restart of the app shows its success message exactly once', async ({
  client,
  page,
  sandbox,
}) => {
  sandbox.control.mockNextResponse(...chargeRoute, {delay: 500});
  await openDeposits(client, page);
  await press(page, 'DEPOSIT');
  // Makes sure that the charge has reached the server. Loading the page again any earlier could
  // cancel the request before it is sent.
  await expect.poll(() => sandbox.control.getRequests(...chargeRoute)).toHaveLength(1);
  await page.goto(sandbox.url);
  await expect(page.getByText(depositSuccessMessage)).toBeVisible();
  await expect(page.getByRole('button', {name: 'BALANCE: $275'})).toBeVisible();

  const historyRoute = ['GET', '/api/v1/wallet/user/:userId/transactions'] as const;
  // Taken after the confirmation, so it includes the requests that were needed to find the
  // deposit.
  const initialRequestCount = sandbox.control.getRequests(...historyRoute).length;
  await page.reload();
  await expect(page.getByRole('button', {name: 'BALANCE: $275'})).toBeVisible();
  // An unwanted lookup might start a little after the reload, so the test waits before it compares
  // the counts.
  await page.waitForTimeout(1500);
  expect(sandbox.control.getRequests(...historyRoute)).toHaveLength(initialRequestCount);
});

test('if the session ends during a deposit, only the player who paid sees the confirmation after the next login', async ({
  client,
  page,
  sandbox,
}) => {
  const expired = {status: 401, body: {code: 'core.1', message: 'Expired', status: 401}};
  // Both mocks are needed to end the session: the first rejects the request for the transaction,
  // and the second rejects the attempt to get a new session. Each works once, so the logins below
  // succeed.
  sandbox.control.mockNextResponse('GET', '/api/v1/transactions/:userId/:transactionId', expired);
  sandbox.control.mockNextResponse('POST', '/api/v1/sessions', {status: 401});
  await openDeposits(client, page);
  await press(page, 'DEPOSIT');
  await expect(page.getByText(/Your session has ended, and we don't know yet/)).toBeVisible();

  await logIn(page, 'cleo');
  // `toBeHidden` passes immediately if the message just hasn't appeared yet, hence the pause.
  await page.waitForTimeout(1500);
  await expect(page.getByText(depositSuccessMessage)).toBeHidden();
  await page.goto(`${sandbox.url}?screen=@profile/home`);
  await press(page, 'Log Out');

  await logIn(page, 'ann');
  await expect(page.getByText(depositSuccessMessage)).toBeVisible();
});

test("after closing the bank's page during a payment, the player sees a warning before the next deposit", async ({
  client,
  page,
  sandbox,
}) => {
  const openBankPage = async () => {
    await press(page, /^Online Banking/);
    const provider = page.frameLocator('iframe').last();
    // The click waits until the bank's page has loaded and shows its heading.
    await provider.getByRole('heading').click();
    return provider;
  };
  const pressClose = async () => {
    await press(page, 'Close');
    // Waits, because players need at least this long to reach the next button.
    await page.waitForTimeout(400);
  };
  const warning = page.getByText(/If you confirmed your last deposit of \$25 with your bank/);

  await openDeposits(client, page);
  // Keeps the payment open for four seconds, long enough to close the page and press DEPOSIT
  // before the outcome is known.
  sandbox.control.mockNextResponse('POST', '/providers/bank/:token', {delay: 4000});
  await (await openBankPage()).getByRole('button', {name: /First Sandbox Bank/}).click();
  await pressClose();
  await press(page, 'DEPOSIT');
  await expect(warning).toBeVisible();
  await expect(page.getByText(depositSuccessMessage)).toBeVisible();
  // The warning goes away by itself once the delayed payment is confirmed.
  await expect(warning).toBeHidden();
  // The press on DEPOSIT led to the warning only, and no card was charged.
  expect(sandbox.control.getRequests(...chargeRoute)).toEqual([]);
  // Closes the success banner.
  await pressClose();
  await expect(page.getByText(depositSuccessMessage)).toBeHidden();

  // Opening and closing the bank's page without a payment shows no warning.
  await openBankPage();
  await pressClose();
  await press(page, 'DEPOSIT');
  await expect.poll(() => sandbox.control.getRequests(...chargeRoute)).toHaveLength(1);
});

for (const [clockError, seconds] of [
  ['5 seconds fast', 5],
  ['130 seconds slow', -130],
] as const) {
  test(`a deposit is confirmed after a lost response, even if the device's clock is ${clockError}`, async ({
    client,
    page,
    sandbox,
  }) => {
    // Changes the time in the browser but not on the server. For the slow clock, -130 * 1000 puts
    // the device 130,000 ms behind.
    await page.clock.setSystemTime(Date.now() + seconds * 1000);
    await openDeposits(client, page);
    // Makes the request for earlier transactions fail so that the app has to identify the new one by its date.
    sandbox.control.mockNextResponse('GET', '/api/v1/wallet/user/:userId/transactions', {status: 500});
    // The server still carries out the charge, and only its response gets lost.
    sandbox.control.mockNextResponse(...chargeRoute, {dropAfter: true});
    await press(page, 'DEPOSIT');
    await expect(page.getByText(depositSuccessMessage)).toBeVisible();
    // The app has to look for the transaction instead of repeating the charge, which would make
    // the player pay twice.
    expect(sandbox.control.getRequests(...chargeRoute)).toHaveLength(1);
  });
}
