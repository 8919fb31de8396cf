/*
 * Drives the card, PayPal, bank and Venmo pages of a payments gallery in a browser and checks
 * which results they report back. A test opens the gallery for a seeded player, presses a
 * provider's button, works inside the iframe that appears, and then compares the list of results
 * on the gallery page. That list grows during a test, so later expectations include the entries of
 * earlier payments. Mocked responses have to be registered before the press that triggers the
 * request.
 */
import type {FrameLocator, Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';
import type {SeededPlayer} from '../sandbox/world/players';

import {expect, press, test} from './client';

test.use({permissions: ['geolocation']});

/** Opens a gallery page with a button for each payment provider. The page lists the providers' results. */
async function openPaymentGallery(page: Page, sandbox: Sandbox, player: SeededPlayer = 'ann') {
  await page.goto(`${sandbox.url}?gallery=Payments&signedInAs=${player}`);
  // Both members query the page again on each use, so they can be created before a provider's
  // iframe exists and still work after it has been closed and reopened.
  return {
    provider: page.frameLocator('iframe').last(),
    // Reads the list at once, without waiting, so callers poll it or wait for something else
    // first. The pattern is case-sensitive, which keeps the `CARD` button out of the results.
    getResults: () => page.getByText(/^(Card {|Success|Failure|Closed)/).allTextContents(),
  };
}

const getCardField = (form: FrameLocator, name: string) => form.getByRole('textbox', {name, exact: true});

/**
 * Fills the whole form but doesn't submit it. `fill` focuses each field, so the focus ends in the
 * ZIP code, and an Enter pressed afterwards goes there.
 */
async function fillCardForm(form: FrameLocator, number = '4111111111111111') {
  await getCardField(form, 'NAME ON CARD').fill('Ann Example');
  await getCardField(form, 'cardNumber').fill(number);
  await getCardField(form, 'expiryDate').fill('1230');
  // American Express numbers start with 3 and have a four-digit security code. The other brands
  // used here have three digits.
  await getCardField(form, 'cvv').fill(number.startsWith('3') ? '1234' : '123');
  await getCardField(form, 'ZIP CODE').fill('08601');
}

test('the card form marks invalid fields while the player types, and enables the deposit button once all are valid', async ({
  page,
  sandbox,
}) => {
  const {provider} = await openPaymentGallery(page, sandbox);
  await press(page, 'CARD');
  const depositButton = page.getByRole('button', {name: 'DEPOSIT $25'});
  const cardNumberError = provider.getByText('There was an issue with your card');
  // Looks for the error style on the input and its ancestors once, without retrying, so the form
  // has to mark a field as soon as its value changes.
  const isMarkedInvalid = (name: string) =>
    getCardField(provider, name).evaluate(input => Boolean(input.closest('.field.error')));

  // Tests both sides of the limit: 160 characters are still accepted, 161 are not.
  await getCardField(provider, 'NAME ON CARD').fill('x'.repeat(161));
  expect(await isMarkedInvalid('NAME ON CARD')).toBe(true);
  await getCardField(provider, 'NAME ON CARD').fill('x'.repeat(160));
  expect(await isMarkedInvalid('NAME ON CARD')).toBe(false);

  const brands = provider.locator('[data-brand]:visible');
  // Only the first number fails the Luhn checksum: its digits add up to 31, which isn't a multiple
  // of 10, while 4111111111111111 gives 30. The brand has to be recognized even for the invalid
  // number.
  for (const [number, brand] of [
    ['4111111111111112', 'Visa'],
    ['5555555555554444', 'MasterCard'],
    ['378282246310005', 'AmericanExpress'],
  ] as const) {
    await getCardField(provider, 'cardNumber').fill(number);
    // Waits until the previous brand's icon is gone. The attribute check below needs a single
    // match.
    await expect(brands).toHaveCount(1);
    await expect(brands).toHaveAttribute('data-brand', brand);
    await expect(cardNumberError).toBeVisible({visible: brand === 'Visa'});
  }
  await getCardField(provider, 'cardNumber').fill('');
  await expect(brands).toHaveCount(0);

  await getCardField(provider, 'cardNumber').fill('4111111111111111');
  await getCardField(provider, 'expiryDate').fill('0120');
  expect(await isMarkedInvalid('expiryDate')).toBe(true);
  await getCardField(provider, 'expiryDate').fill('1230');
  // Sends real key presses and leaves the cursor after the second digit, so that the typing below
  // continues in this field.
  await getCardField(provider, 'cvv').pressSequentially('12');
  expect(await isMarkedInvalid('cvv')).toBe(true);
  // After the third digit, the focus moves to the ZIP code automatically.
  await page.keyboard.type('308a60');
  // The 3 completed the security code to 123. The rest, `08a60`, arrived here without its letter,
  // which leaves four digits and thus an incomplete ZIP code.
  await expect(getCardField(provider, 'ZIP CODE')).toHaveValue('0860');
  expect(await isMarkedInvalid('ZIP CODE')).toBe(true);
  await expect(depositButton).toBeDisabled();
  await page.keyboard.type('1');
  await expect(depositButton).toBeEnabled();
});

test('the card form accepts input typed before the provider is ready', async ({page, sandbox}) => {
  // Fetches the genuine script before the mock is registered, because this request would otherwise
  // use up the mocked response itself.
  const script = await (await fetch(`${sandbox.url}/providers/card-fields.js`)).text();
  // Wraps the provider's `setup` so that its callback runs 1.5 seconds late. This has to follow
  // the script's own code, which defines `paysafe`.
  const delayedSetup = `const {setup} = paysafe.fields;
    paysafe.fields.setup = (key, options, done) =>
      setup(key, options, (...result) => setTimeout(() => done(...result), 1500));`;
  sandbox.control.mockNextResponse('GET', '/providers/card-fields.js', {
    status: 200,
    body: `${script}\n${delayedSetup}`,
    headers: {'content-type': 'text/javascript'},
  });
  const {provider} = await openPaymentGallery(page, sandbox);
  await press(page, 'CARD');
  await fillCardForm(provider);
  await expect(page.getByRole('button', {name: 'DEPOSIT $25'})).toBeEnabled();
  await expect(provider.locator('[data-brand]:visible')).toHaveAttribute('data-brand', 'Visa');
});

test('pressing Enter twice in the card form submits the card once, and a declined card reports an error', async ({
  page,
  sandbox,
}) => {
  const {provider, getResults} = await openPaymentGallery(page, sandbox);
  await press(page, 'CARD');
  await fillCardForm(provider);
  await expect(page.getByRole('button', {name: 'DEPOSIT $25'})).toBeEnabled();
  await page.keyboard.press('Enter');
  // Follows immediately, while the first submission may still be in progress.
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', {name: 'Payments'})).toBeVisible();
  // Gives a second submission time to show up. Without the pause, the check below could pass
  // before a duplicate is listed.
  await page.waitForTimeout(500);
  expect(await getResults()).toEqual([expect.stringMatching(/^Card .*"holderName":"Ann Example"/)]);

  await press(page, 'CARD');
  // This number passes the checksum (8 + 2 = 10), so the form lets the player submit it, and the
  // failure comes only afterwards.
  await fillCardForm(provider, '4000000000000002');
  await press(page, 'DEPOSIT $25');
  await expect
    .poll(getResults)
    .toEqual([expect.any(String), expect.stringContaining('paysafeCardTokenFailure')]);
});

test('if an unverified player presses Enter in the card form, one identity check opens and no card is submitted', async ({
  page,
  sandbox,
}) => {
  const {provider, getResults} = await openPaymentGallery(page, sandbox, 'ben');
  await press(page, 'CARD');
  await fillCardForm(provider);
  await expect(page.getByRole('button', {name: 'DEPOSIT $25'})).toBeEnabled();
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  const identityForm = page.getByText('Enter Your Information');
  await expect(identityForm).toBeVisible();
  // A second identity check would open with a delay, so the count is taken only after a pause.
  await page.waitForTimeout(500);
  await expect(identityForm).toHaveCount(1);
  expect(await getResults()).toEqual([]);
});

test("the card form shows an error while its fields can't be loaded, and recovers automatically", async ({
  page,
  sandbox,
}) => {
  const {provider, getResults} = await openPaymentGallery(page, sandbox);
  const errorText = 'Card processing is unavailable at this time. Please try again later.';
  // Affects a single request. The next attempt to load the script gets through, which is how the
  // fields appear without any action by the player.
  sandbox.control.mockNextResponse('GET', '/providers/card-fields.js', {drop: true});
  await press(page, 'CARD');
  await expect(provider.getByText(errorText)).toBeVisible();
  await expect(getCardField(provider, 'cardNumber')).toBeVisible();
  await expect(provider.getByText(errorText)).toBeHidden();
  await page.goBack();

  // Replaces just the token in the response, so this time the script loads but the setup fails.
  sandbox.control.mockNextResponse('GET', '/api/v1/payments/deposit/user/:userId', {
    change: {paysafeConfig: {paysafeToken: 'nobody'}},
  });
  await press(page, 'CARD');
  // Searches the page itself, not the provider's iframe as above, because locators don't look into
  // frames.
  await expect(page.getByText(errorText)).toBeVisible();
  await expect(page.getByRole('button', {name: 'DEPOSIT $25'})).toBeDisabled();
  // The single entry also shows that the first visit, which recovered, reported nothing.
  expect(await getResults()).toEqual([expect.stringContaining('paySafeLoadFailure')]);
});

test('the PayPal page reports exactly one result and closes, whatever the outcome of the payment', async ({
  page,
  sandbox,
}) => {
  const {provider, getResults} = await openPaymentGallery(page, sandbox);
  const expectedResults: string[] = [];
  for (const [button, result] of [
    ['Pay now', 'Success {"orderId":"o1"}'],
    ['Cancel and return', 'Closed '],
    ['Let it fail', 'Failure {"errorCode":"localErrors.paypalApproveLoadFailure"}'],
  ] as const) {
    await press(page, 'PAYPAL');
    await provider.getByText(button).click();
    // Each round adds two entries, with the closing listed before the outcome. After the second
    // round, the list is `Closed`, `Success`, `Closed`, `Closed`.
    expectedResults.push('Closed ', result);
    // Compares the whole list, so a surplus result from one round also fails the next one.
    await expect.poll(getResults).toEqual(expectedResults);
  }
});

test('the bank and Venmo pages report their result, and another bank opens its login in a new tab', async ({
  context,
  page,
  sandbox,
}) => {
  const {provider, getResults} = await openPaymentGallery(page, sandbox);
  await press(page, 'BANK');
  // Starts listening before the click, because the tab could otherwise open unnoticed.
  const newTab = context.waitForEvent('page');
  await provider.getByText('Log in at another bank').click();
  const bankPage = await newTab;
  await expect(bankPage.getByRole('heading', {name: 'Another Sandbox Bank'})).toBeVisible();
  // Closes the bank's tab, because Chromium barely renders tabs in the background.
  await bankPage.close();
  await expect(provider.getByRole('button', {name: 'Close'})).toBeHidden();
  await provider.getByText('First Sandbox Bank').click();
  await expect.poll(getResults).toEqual([expect.stringMatching(/^Success "pnm-/), 'Closed ']);

  await press(page, 'VENMO');
  await provider.getByText('Leave').click();
  // Leaving adds one `Closed` to the two entries of the bank payment.
  await expect.poll(getResults).toHaveLength(3);
  await expect(page.getByRole('dialog')).toBeHidden();
  await press(page, 'VENMO');
  await provider.getByText('Let it fail').click();
  // In order: the bank's success and closing, the closing after leaving Venmo, then the failure
  // and its closing.
  await expect.poll(getResults).toEqual([expect.any(String), 'Closed ', 'Closed ', 'Failure ', 'Closed ']);

  // Venmo is affected too, because its page loads the same script as the bank's.
  sandbox.control.mockNextResponse('GET', '/providers/bank.js', {drop: true});
  // Has to be registered before the press. Playwright dismisses dialogs by itself if nothing
  // listens for them.
  const dialog = page.waitForEvent('dialog');
  await press(page, 'VENMO');
  const alert = await dialog;
  expect(alert.message()).toContain('There was an error processing your transaction');
  await alert.accept();
});
