import type {Page, Route} from '@playwright/test';

import {expect, getField, fill, ordinaryLatency, press, test} from './client';
import {depositSuccessMessage, openDeposits} from './deposits';
import {tapUntilVisible} from './touch';

test.use({latency: ordinaryLatency});

const hasDeposited = async (page: Page) => {
  await expect(page.getByText(depositSuccessMessage)).toBeVisible({timeout: 20_000});
  await expect(page.getByText('SELECT DEPOSIT METHOD:')).toBeHidden();
  await expect(page.getByText('Balance: $275')).toBeVisible();
};

/** The page of the provider, which the client only frames. */
const providerPage = (page: Page) => page.frameLocator('iframe').last();

test('a saved card pays by one press', async ({client, page}) => {
  await openDeposits(client, page);
  await press(page, 'DEPOSIT');
  await hasDeposited(page);
});

test('who taps on until something happens has paid once', async ({client, page, sandbox}) => {
  await openDeposits(client, page);
  await tapUntilVisible(
    page.getByRole('button', {name: 'DEPOSIT', exact: true}).last(),
    page.getByText(depositSuccessMessage),
  );
  await hasDeposited(page);
  expect(sandbox.control.getRequests('POST', '/api/v1/deposit/card/charge/:cardId')).toHaveLength(1);
});

test('an amount is typed over the one before, and charged as it is shown', async ({
  client,
  page,
  sandbox,
}) => {
  sandbox.control.changeConfiguration({defaults: {deposit: {defaultDepositAmount: 2549}}});
  await client.open({
    signedInAs: 'ann',
    screen: '@wallet/depositFunds',
    sdkResults: {'locationPermission.check': 'granted'},
  });
  const amount = getField(page, 'AMOUNT:');
  await expect(amount).toHaveValue('$ 25');
  await amount.click();
  await page.keyboard.type('12,000');
  await expect(amount).toHaveValue('$ 12,000');
  await amount.blur();
  await amount.tap();
  await page.keyboard.type('19.99');
  await expect(amount).toHaveValue('$ 19');
  await press(page, 'DEPOSIT');
  const {id} = sandbox.world.accounts.findByUsername('Ann')!;
  await expect.poll(() => sandbox.world.money.getBalance(id)).toBe(269_00);
});

const chargeOfCard = ['POST', '/api/v1/deposit/card/charge'] as const;

async function typeCard(page: Page) {
  await press(page, 'Credit Card');
  const form = providerPage(page);
  await form.getByRole('textbox', {name: 'NAME ON CARD'}).fill('Ann Example');
  await form.getByRole('textbox', {name: 'cardNumber'}).fill('5555555555554444');
  await form.getByRole('textbox', {name: 'expiryDate'}).fill('1230');
  await form.getByRole('textbox', {name: 'cvv'}).fill('123');
  await form.getByRole('textbox', {name: 'ZIP CODE'}).fill('08601');
  // The client hears from the page that nothing is missing.
  await expect(page.getByRole('button', {name: 'DEPOSIT $25'})).toBeEnabled();
}

test('a new card is typed into its provider page, pays once and is kept', async ({client, page, sandbox}) => {
  sandbox.control.setBehavior({locationStatus: 'WAITING'});
  await openDeposits(client, page, 'sports_tessel');
  await typeCard(page);
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await expect(page.getByText(/^Unable to verify location/)).toBeVisible();

  // What was typed is still there.
  sandbox.control.setBehavior({locationStatus: 'ALLOWED'});
  await press(page, 'DEPOSIT $25');
  await hasDeposited(page);
  expect(sandbox.control.getRequests(...chargeOfCard)).toHaveLength(1);

  await press(page, 'DEPOSIT');
  await page.getByRole('radio', {name: 'MC **** 4444'}).dblclick();
  await fill(page, 'ENTER CVV', '123');
  await expect(getField(page, 'ENTER CVV')).toHaveValue('123');
});

test('who leaves a new card while their place is looked for is not charged', async ({
  client,
  page,
  sandbox,
}) => {
  const location = ['POST', '/providers/location'] as const;
  await openDeposits(client, page);
  await typeCard(page);
  const before = sandbox.control.getRequests(...location).length;
  sandbox.control.mockNextResponse(...location, {delay: 2000});
  await press(page, 'DEPOSIT $25');
  await expect.poll(() => sandbox.control.getRequests(...location).length).toBeGreaterThan(before);
  await press(page, 'Back');
  await expect(page.getByRole('button', {name: 'DEPOSIT', exact: true}).last()).toBeEnabled();
  expect(sandbox.control.getRequests(...chargeOfCard)).toEqual([]);
});

test('PayPal is paid on its own page, or not at all', async ({client, page, sandbox}) => {
  await openDeposits(client, page);
  await press(page, 'PayPal');
  await providerPage(page).getByRole('link', {name: 'Cancel and return'}).click();
  await expect(page.getByRole('button', {name: 'PayPal'})).toBeEnabled();
  await page.goBack();
  await expect(page.getByText('SELECT DEPOSIT METHOD:')).toBeHidden();

  await press(page, 'DEPOSIT');
  await fill(page, 'AMOUNT:', '25');
  await press(page, 'PayPal');
  const agree = providerPage(page).getByRole('link', {name: 'Pay now'});
  await expect(agree).toBeVisible();
  sandbox.control.setBehavior({locationStatus: 'FAILURE'});
  await agree.click();
  await expect(page.getByText(/didn't pass the location check\. Nothing was charged/)).toBeVisible();

  sandbox.control.setBehavior({locationStatus: 'ALLOWED'});
  await press(page, 'PayPal');
  await expect(agree).toBeVisible();
  const goBackMeanwhile = async (route: Route) => {
    await expect(agree).toBeHidden();
    await page.goBack();
    await expect(page.getByText('SELECT DEPOSIT METHOD:')).toBeHidden();
    await route.continue();
  };
  await page.route('**/providers/location', goBackMeanwhile, {times: 1});
  await agree.click();
  await expect(page.getByText(/You went back before .* Nothing was charged/)).toBeVisible();
  await press(page, 'Close');

  await press(page, 'DEPOSIT');
  await fill(page, 'AMOUNT:', '25');
  await press(page, 'PayPal');
  await agree.click();
  await hasDeposited(page);
  expect(sandbox.control.getRequests('POST', '/api/v1/deposit/paypal/order/:orderId')).toHaveLength(1);
});

for (const [method, choice] of [
  ['Online Banking', /First Sandbox Bank/],
  ['Venmo', /@you/],
] as const) {
  test(`${method} is followed until the money has arrived`, async ({client, page}) => {
    await openDeposits(client, page);
    await press(page, new RegExp(`^${method}`));
    await providerPage(page).getByRole('button', {name: choice}).click();
    await expect(page.getByText('Almost There...')).toBeVisible();
    await hasDeposited(page);
  });
}

test('a page to pay on that slides away does not begin anew', async ({client, page, sandbox}) => {
  await page.emulateMedia({reducedMotion: 'no-preference'});
  await openDeposits(client, page);
  await press(page, /^Online Banking/);
  await providerPage(page)
    .getByRole('button', {name: /First Sandbox Bank/})
    .click();
  await hasDeposited(page);
  expect(sandbox.control.getRequests('GET', '/providers/bank.js')).toHaveLength(1);
});
