/*
 * Drives deposits by saved card, new card, PayPal, online banking and Venmo, and checks that money
 * is taken once or not at all. Tests usually start from `openDeposits`, which enters $25, and use
 * `expectDeposited` to wait for the money. The requests recorded by `sandbox.control` then show
 * how many charges were sent, while `setBehavior` and `mockNextResponse` make the location check
 * pass, fail or take long at a chosen moment.
 */
import type {Page, Route} from '@playwright/test';

import {expect, getField, fill, typicalLatency, press, test} from './client';
import {depositSuccessMessage, openDeposits} from './deposits';
import {tapUntilVisible} from './touch';

test.use({latency: typicalLatency});

/**
 * Fits only a single $25 deposit by Ann, who starts with $250: 250 + 25 = 275. A second charge
 * would show a different balance.
 */
const expectDeposited = async (page: Page) => {
  await expect(page.getByText(depositSuccessMessage)).toBeVisible({timeout: 20_000});
  await expect(page.getByText('SELECT DEPOSIT METHOD:')).toBeHidden();
  await expect(page.getByText('Balance: $275')).toBeVisible();
};

/** Returns the payment provider's page, which the app shows in an iframe. */
const getProviderPage = (page: Page) => page.frameLocator('iframe').last();

test('one tap on DEPOSIT charges the saved card', async ({client, page}) => {
  await openDeposits(client, page);
  await press(page, 'DEPOSIT');
  await expectDeposited(page);
});

test('tapping DEPOSIT repeatedly charges the saved card only once', async ({
  client,
  page,
  sandbox,
  touch,
}) => {
  await openDeposits(client, page);
  await tapUntilVisible(
    touch,
    page.getByRole('button', {name: 'DEPOSIT', exact: true}).last(),
    page.getByText(depositSuccessMessage),
  );
  await expectDeposited(page);
  expect(sandbox.control.getRequests('POST', '/api/v1/deposit/card/charge/:cardId')).toHaveLength(1);
});

test('typing a deposit amount replaces the previous one, and DEPOSIT charges the displayed amount', async ({
  client,
  page,
  sandbox,
}) => {
  sandbox.control.changeConfiguration({defaults: {deposit: {defaultDepositAmount: 2549}}});
  // Opens the screen directly, because `openDeposits` would overwrite the configured default
  // amount with $25.
  await client.open({
    signedInAs: 'ann',
    screen: '@wallet/depositFunds',
    sdkResults: {'locationPermission.check': 'granted'},
  });
  const amount = getField(page, 'AMOUNT:');
  // The configured 2549 is in cents. The field drops the fraction of $25.49 and shows 25.
  await expect(amount).toHaveValue('$ 25');
  await amount.click();
  await page.keyboard.type('12,000');
  await expect(amount).toHaveValue('$ 12,000');
  // Leaves the field and enters it again, because a new amount starts with a new focus. The next
  // digits then replace 12,000 and are not appended to it.
  await amount.blur();
  await amount.tap();
  await page.keyboard.type('19.99');
  await expect(amount).toHaveValue('$ 19');
  await press(page, 'DEPOSIT');
  const {id} = sandbox.world.accounts.findByUsername('Ann')!;
  // Balances are in cents: 250_00 + 19_00 = 269_00. The charge follows the displayed $19, not the
  // typed 19.99.
  await expect.poll(() => sandbox.world.money.getBalance(id)).toBe(269_00);
});

/**
 * `as const` keeps the pair a tuple, so it can be spread into the method and path parameters of
 * `getRequests`.
 */
const newCardCharge = ['POST', '/api/v1/deposit/card/charge'] as const;

/**
 * Needs the open deposit screen with $25 entered, because the name of the button at the end
 * contains the amount. The fields are in the provider's iframe, but that button belongs to the
 * app's own page.
 */
async function enterNewCard(page: Page) {
  await press(page, 'Credit Card');
  const form = getProviderPage(page);
  await form.getByRole('textbox', {name: 'NAME ON CARD'}).fill('Ann Example');
  await form.getByRole('textbox', {name: 'cardNumber'}).fill('5555555555554444');
  await form.getByRole('textbox', {name: 'expiryDate'}).fill('1230');
  await form.getByRole('textbox', {name: 'cvv'}).fill('123');
  await form.getByRole('textbox', {name: 'ZIP CODE'}).fill('08601');
  // The button is enabled once the provider's page reports that the form is complete.
  await expect(page.getByRole('button', {name: 'DEPOSIT $25'})).toBeEnabled();
}

test('a new card is charged only once when the player retries a deposit after a failed location check', async ({
  client,
  page,
  sandbox,
}) => {
  sandbox.control.setBehavior({locationStatus: 'WAITING'});
  await openDeposits(client, page, 'sports_tessel');
  await enterNewCard(page);
  // The focus is still in the ZIP code field, so Enter submits the form. The second press tries to
  // submit it again while the first attempt may still be pending.
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await expect(page.getByText(/^Unable to verify location/)).toBeVisible();

  // The form still contains the card's data, so the player can retry.
  sandbox.control.setBehavior({locationStatus: 'ALLOWED'});
  await press(page, 'DEPOSIT $25');
  await expectDeposited(page);
  // Counts over the whole test, so both Enter presses and the retry together may send one charge.
  expect(sandbox.control.getRequests(...newCardCharge)).toHaveLength(1);

  // The new card is now offered as a saved one, listed by the last four digits of the number typed
  // above.
  await press(page, 'DEPOSIT');
  await page.getByRole('radio', {name: 'MC **** 4444'}).dblclick();
  await fill(page, 'ENTER CVV', '123');
  await expect(getField(page, 'ENTER CVV')).toHaveValue('123');
});

test('leaving the form for a new card during the location check cancels the charge', async ({
  client,
  page,
  sandbox,
}) => {
  const locationCheck = ['POST', '/providers/location'] as const;
  await openDeposits(client, page);
  await enterNewCard(page);
  // Opening the screen may already have checked the location. Only a count above this one proves
  // that the check for this deposit has started before the player goes back.
  const previousCount = sandbox.control.getRequests(...locationCheck).length;
  sandbox.control.mockNextResponse(...locationCheck, {delay: 2000});
  await press(page, 'DEPOSIT $25');
  await expect
    .poll(() => sandbox.control.getRequests(...locationCheck).length)
    .toBeGreaterThan(previousCount);
  await press(page, 'Back');
  // Waits for the deposit screen to be usable again before counting, since a charge could still
  // follow right after Back.
  await expect(page.getByRole('button', {name: 'DEPOSIT', exact: true}).last()).toBeEnabled();
  expect(sandbox.control.getRequests(...newCardCharge)).toEqual([]);
});

test('a PayPal deposit is charged only if the player approves it, passes the location check, and stays on the page', async ({
  client,
  page,
  sandbox,
}) => {
  await openDeposits(client, page);
  await press(page, 'PayPal');
  await getProviderPage(page).getByRole('link', {name: 'Cancel and return'}).click();
  await expect(page.getByRole('button', {name: 'PayPal'})).toBeEnabled();
  await page.goBack();
  await expect(page.getByText('SELECT DEPOSIT METHOD:')).toBeHidden();

  await press(page, 'DEPOSIT');
  await fill(page, 'AMOUNT:', '25');
  await press(page, 'PayPal');
  const payButton = getProviderPage(page).getByRole('link', {name: 'Pay now'});
  await expect(payButton).toBeVisible();
  // Changes the outcome only once PayPal's page is open, so it applies to the check that follows
  // the approval and not to an earlier one.
  sandbox.control.setBehavior({locationStatus: 'FAILURE'});
  await payButton.click();
  await expect(page.getByText(/didn't pass the location check\. Nothing was charged/)).toBeVisible();

  sandbox.control.setBehavior({locationStatus: 'ALLOWED'});
  await press(page, 'PayPal');
  await expect(payButton).toBeVisible();
  // Holds the location request until the player has left the deposit screen, then lets it
  // continue. This order guarantees that the check passes too late, which a fixed delay could not.
  const goBackDuringLocationCheck = async (route: Route) => {
    await expect(payButton).toBeHidden();
    await page.goBack();
    await expect(page.getByText('SELECT DEPOSIT METHOD:')).toBeHidden();
    await route.continue();
  };
  await page.route('**/providers/location', goBackDuringLocationCheck, {times: 1});
  await payButton.click();
  await expect(page.getByText(/You went back before .* Nothing was charged/)).toBeVisible();
  await press(page, 'Close');

  await press(page, 'DEPOSIT');
  await fill(page, 'AMOUNT:', '25');
  await press(page, 'PayPal');
  await payButton.click();
  await expectDeposited(page);
  // The cancelled, the rejected and the abandoned attempt must not have reached this route, so the
  // final one is the only request.
  expect(sandbox.control.getRequests('POST', '/api/v1/deposit/paypal/order/:orderId')).toHaveLength(1);
});

for (const [method, account] of [
  ['Online Banking', /First Sandbox Bank/],
  ['Venmo', /@you/],
] as const) {
  test(`a deposit by ${method} shows a progress screen until the money has arrived`, async ({
    client,
    page,
  }) => {
    await openDeposits(client, page);
    await press(page, new RegExp(`^${method}`));
    await getProviderPage(page).getByRole('button', {name: account}).click();
    await expect(page.getByText('Almost There...')).toBeVisible();
    await expectDeposited(page);
  });
}

test("the bank's page does not reload while its modal closes", async ({client, page, sandbox}) => {
  // The test is about the time during which the modal closes, so its animation has to run.
  await page.emulateMedia({reducedMotion: 'no-preference'});
  await openDeposits(client, page);
  await press(page, /^Online Banking/);
  await getProviderPage(page)
    .getByRole('button', {name: /First Sandbox Bank/})
    .click();
  await expectDeposited(page);
  // Each load of the bank's page requests this script, so a second request would reveal a reload.
  expect(sandbox.control.getRequests('GET', '/providers/bank.js')).toHaveLength(1);
});
