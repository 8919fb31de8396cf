/*
 * Covers deposits whose outcome the client can't simply read from the reply: the page is left, the
 * session ends, the bank's page is closed, or the reply is lost. Each test prepares the sandbox's
 * replies before the press that triggers the request, then waits for the success message. The
 * recorded requests show whether a card was charged, and how often.
 */
import type {Page} from '@playwright/test';

import {expect, fill, press, test} from './client';
import {depositSuccessMessage, openDeposits} from './deposits';

/**
 * `as const` keeps this a tuple, so it can be spread into the method and path parameters of the
 * sandbox's calls.
 */
const charge = ['POST', '/api/v1/deposit/card/charge/:cardId'] as const;

/**
 * Returns only once the balance is visible, so callers can rely on a signed-in player.
 */
async function logIn(page: Page, name: string) {
  await press(page, 'LOG IN');
  await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
  await fill(page, 'YOUR EMAIL', `${name}@example.test`);
  await fill(page, 'YOUR PASSWORD', 'letmein1');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('button', {name: /^BALANCE/}).first()).toBeVisible();
}

test('a client that ends during a payment tells after its next start what has become of it, once', async ({
  client,
  page,
  sandbox,
}) => {
  // The delay keeps the charge open while the page is left. Waiting for the recorded request below
  // ensures that it has reached the server before that.
  sandbox.control.mockNextResponse(...charge, {delay: 500});
  await openDeposits(client, page);
  await press(page, 'DEPOSIT');
  await expect.poll(() => sandbox.control.getRequests(...charge)).toHaveLength(1);
  await page.goto(sandbox.url);
  await expect(page.getByText(depositSuccessMessage)).toBeVisible();
  await expect(page.getByRole('button', {name: 'BALANCE: $275'})).toBeVisible();

  const history = ['GET', '/api/v1/wallet/user/:userId/transactions'] as const;
  // The count is taken after the outcome was shown. If it is the same after a reload, the client
  // has stopped looking for the payment.
  const searches = sandbox.control.getRequests(...history).length;
  await page.reload();
  await expect(page.getByRole('button', {name: 'BALANCE: $275'})).toBeVisible();
  await page.waitForTimeout(1500);
  expect(sandbox.control.getRequests(...history)).toHaveLength(searches);
});

test('a payment during which the session ends is told to its own player, who may come back late', async ({
  client,
  page,
  sandbox,
}) => {
  const expired = {status: 401, body: {code: 'core.1', message: 'Expired', status: 401}};
  // Both the lookup of the payment and the request for a session are answered with 401, which ends
  // the session while the outcome is still open.
  sandbox.control.mockNextResponse('GET', '/api/v1/transactions/:userId/:transactionId', expired);
  sandbox.control.mockNextResponse('POST', '/api/v1/sessions', {status: 401});
  await openDeposits(client, page);
  await press(page, 'DEPOSIT');
  await expect(page.getByText(/Your session has ended, and we don't know yet/)).toBeVisible();

  await logIn(page, 'cleo');
  // A message that must not appear can't be awaited, so the test gives it 1.5 seconds to show up
  // for the wrong player.
  await page.waitForTimeout(1500);
  await expect(page.getByText(depositSuccessMessage)).toBeHidden();
  await page.goto(`${sandbox.url}?screen=@profile/home`);
  await press(page, 'Log Out');

  await logIn(page, 'ann');
  await expect(page.getByText(depositSuccessMessage)).toBeVisible();
});

test('who closes the page of a bank that is paying is asked before the next deposit, until the money has come', async ({
  client,
  page,
  sandbox,
}) => {
  const openBank = async () => {
    await press(page, /^Online Banking/);
    const provider = page.frameLocator('iframe').last();
    // The click waits until the provider's page has loaded in its frame, so callers can use the
    // returned locator at once.
    await provider.getByRole('heading').click();
    return provider;
  };
  const close = async () => {
    await press(page, 'Close');
    // Nobody's finger is at the next button sooner.
    await page.waitForTimeout(400);
  };
  const question = page.getByText(/If you confirmed your last deposit of \$25 with your bank/);

  await openDeposits(client, page);
  // The bank takes 4 seconds, long enough to close its page and press DEPOSIT while the payment is
  // still open. That press must bring up the question and charge no card.
  sandbox.control.mockNextResponse('POST', '/providers/bank/:token', {delay: 4000});
  await (await openBank()).getByRole('button', {name: /First Sandbox Bank/}).click();
  await close();
  await press(page, 'DEPOSIT');
  await expect(question).toBeVisible();
  await expect(page.getByText(depositSuccessMessage)).toBeVisible();
  await expect(question).toBeHidden();
  expect(sandbox.control.getRequests(...charge)).toEqual([]);
  // The banner.
  await close();
  await expect(page.getByText(depositSuccessMessage)).toBeHidden();

  // Who has only looked around there is not asked.
  await openBank();
  await close();
  await press(page, 'DEPOSIT');
  // The count was 0 before, so this one request comes from the last press, which charged without
  // asking.
  await expect.poll(() => sandbox.control.getRequests(...charge)).toHaveLength(1);
});

for (const [clock, seconds] of [
  ['ahead', 5],
  ['behind', -130],
] as const) {
  test(`a deposit is found though its phone's clock is ${clock}, and nobody knows what was there before`, async ({
    client,
    page,
    sandbox,
  }) => {
    // The clock is set before the client opens, so it is wrong from the start: 5 seconds ahead, or
    // 130 seconds (2 minutes and 10 seconds) behind.
    await page.clock.setSystemTime(Date.now() + seconds * 1000);
    await openDeposits(client, page);
    // The failed history request leaves the client without a list of earlier transactions to
    // compare with, and the charge's own reply is dropped. The single charge request at the end
    // shows that the deposit was found, not sent again.
    sandbox.control.mockNextResponse('GET', '/api/v1/wallet/user/:userId/transactions', {status: 500});
    sandbox.control.mockNextResponse(...charge, {dropAfter: true});
    await press(page, 'DEPOSIT');
    await expect(page.getByText(depositSuccessMessage)).toBeVisible();
    expect(sandbox.control.getRequests(...charge)).toHaveLength(1);
  });
}
