/*
 * Plays through the payment pages in the gallery, from typing card details to the answers that the
 * card, PayPal, bank and Venmo pages give. Unlike a direct link with a player's name, the helper
 * signs in through the app first and then moves on to the gallery, which takes over the stored
 * login. From there, a test presses a provider's button, acts in its iframe and compares the
 * answers collected so far. As the answers add up, their order and number matter.
 */
import type {FrameLocator, Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';
import type {SeededPlayer} from '../sandbox/world/players';

import {expect, press, test, type Client} from './client';

test.use({permissions: ['geolocation']});

/** In the gallery stands a button for each payment provider, which shows what its page has answered. */
async function openPayments(
  {client, page, sandbox}: {client: Client; page: Page; sandbox: Sandbox},
  player: SeededPlayer = 'ann',
) {
  // Signs in within the app itself. The gallery's address below names no player and depends on the
  // credentials that this leaves in the local storage.
  await client.open({signedInAs: player});
  // The device remembers who it is long before the first screen is complete.
  await page.waitForFunction(() => localStorage.credentials?.includes('userId'));
  await page.goto(`${sandbox.url}?gallery=Payments`);
  return {
    provider: page.frameLocator('iframe').last(),
    // Returns what is on the page right now, in the order of the page. An answer still on its way
    // is missed unless the caller polls.
    answers: () => page.getByText(/^(Card {|Success|Failure|Closed)/).allTextContents(),
  };
}

const field = (form: FrameLocator, name: string) => form.getByRole('textbox', {name, exact: true});

/**
 * Leaves the form complete but unsent. Tests choose whether to press Enter, which goes to the ZIP
 * code as the last focused field, or the button.
 */
async function typeCard(form: FrameLocator, number = '4111111111111111') {
  await field(form, 'NAME ON CARD').fill('Ann Example');
  await field(form, 'cardNumber').fill(number);
  await field(form, 'expiryDate').fill('1230');
  await field(form, 'cvv').fill(number.startsWith('3') ? '1234' : '123');
  await field(form, 'ZIP CODE').fill('08601');
}

test('the card form says what is wrong while it is typed, and is ready when nothing is', async ({
  client,
  page,
  sandbox,
}) => {
  const {provider} = await openPayments({client, page, sandbox});
  await press(page, 'CARD');
  const deposit = page.getByRole('button', {name: 'DEPOSIT $25'});
  const issue = provider.getByText('There was an issue with your card');
  // Takes a single look at the field's surroundings. The mark has to be there right after typing,
  // as nothing here retries.
  const isWrong = (name: string) =>
    field(provider, name).evaluate(input => Boolean(input.closest('.field.error')));

  await field(provider, 'NAME ON CARD').fill('x'.repeat(161));
  expect(await isWrong('NAME ON CARD')).toBe(true);
  await field(provider, 'NAME ON CARD').fill('x'.repeat(160));
  expect(await isWrong('NAME ON CARD')).toBe(false);

  const brands = provider.locator('[data-brand]:visible');
  // The last digit of the first number breaks its checksum, so the issue is expected for Visa
  // alone. The brand appears in all three cases, since it follows from the first digits.
  for (const [number, brand] of [
    ['4111111111111112', 'Visa'],
    ['5555555555554444', 'MasterCard'],
    ['378282246310005', 'AmericanExpress'],
  ] as const) {
    await field(provider, 'cardNumber').fill(number);
    await expect(brands).toHaveCount(1);
    await expect(brands).toHaveAttribute('data-brand', brand);
    // With `visible: false`, this waits for the message to disappear, which it must do once a
    // correct number replaces the wrong one.
    await expect(issue).toBeVisible({visible: brand === 'Visa'});
  }
  // An empty field belongs to no brand, so the last icon has to vanish too.
  await field(provider, 'cardNumber').fill('');
  await expect(brands).toHaveCount(0);

  await field(provider, 'cardNumber').fill('4111111111111111');
  // Month 01 of year 20 has passed. The form must reject it although it is complete.
  await field(provider, 'expiryDate').fill('0120');
  expect(await isWrong('expiryDate')).toBe(true);
  await field(provider, 'expiryDate').fill('1230');
  await field(provider, 'cvv').pressSequentially('12');
  expect(await isWrong('cvv')).toBe(true);
  // From here the focus goes on by itself.
  await page.keyboard.type('308a60');
  // Of `308a60`, the 3 went into the security code, and the letter was dropped. The four remaining
  // digits are one short of a ZIP code.
  await expect(field(provider, 'ZIP CODE')).toHaveValue('0860');
  expect(await isWrong('ZIP CODE')).toBe(true);
  await expect(deposit).toBeDisabled();
  // The fifth digit makes the last invalid field valid, and with it the whole form.
  await page.keyboard.type('1');
  await expect(deposit).toBeEnabled();
});

test('what is typed before the provider is ready counts as well', async ({client, page, sandbox}) => {
  // Has to come before the mock, which would otherwise answer this request instead of the app's.
  const script = await (await fetch(`${sandbox.url}/providers/card-fields.js`)).text();
  const slowly = `const {setup} = paysafe.fields;
    paysafe.fields.setup = (key, options, done) =>
      setup(key, options, (...result) => setTimeout(() => done(...result), 1500));`;
  // Serves the real script with the wrapper appended. The provider works as usual, but reports
  // that it is ready 1.5 seconds later, while the card is already being typed.
  sandbox.control.mockNextResponse('GET', '/providers/card-fields.js', {
    status: 200,
    body: `${script}\n${slowly}`,
    headers: {'content-type': 'text/javascript'},
  });
  const {provider} = await openPayments({client, page, sandbox});
  await press(page, 'CARD');
  await typeCard(provider);
  await expect(page.getByRole('button', {name: 'DEPOSIT $25'})).toBeEnabled();
  await expect(provider.locator('[data-brand]:visible')).toHaveAttribute('data-brand', 'Visa');
});

test('one card is charged, however often Enter is pressed', async ({client, page, sandbox}) => {
  const {provider, answers} = await openPayments({client, page, sandbox});
  await press(page, 'CARD');
  await typeCard(provider);
  await expect(page.getByRole('button', {name: 'DEPOSIT $25'})).toBeEnabled();
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', {name: 'Payments'})).toBeVisible();
  // Leaves time for a second answer to arrive, as the list is read just once below.
  await page.waitForTimeout(500);
  expect(await answers()).toEqual([expect.stringMatching(/^Card .*"holderName":"Ann Example"/)]);

  await press(page, 'CARD');
  // A number that the form accepts, but that gets declined. The failure therefore appears only
  // after the deposit is submitted.
  await typeCard(provider, '4000000000000002');
  await press(page, 'DEPOSIT $25');
  await expect
    .poll(answers)
    .toEqual([expect.any(String), expect.stringContaining('paysafeCardTokenFailure')]);
});

test('Enter in the card form charges nobody before they have proved who they are', async ({
  client,
  page,
  sandbox,
}) => {
  // Ben still has to prove his identity, so Enter must lead to that form instead of submitting the
  // card.
  const {provider, answers} = await openPayments({client, page, sandbox}, 'ben');
  await press(page, 'CARD');
  await typeCard(provider);
  await expect(page.getByRole('button', {name: 'DEPOSIT $25'})).toBeEnabled();
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  const proof = page.getByText('Enter Your Information');
  await expect(proof).toBeVisible();
  await page.waitForTimeout(500);
  // Counts after the pause, since the second Enter could have opened another copy on top of the
  // first.
  await expect(proof).toHaveCount(1);
  expect(await answers()).toEqual([]);
});

test('who cannot get the card fields is told so, and gets them as soon as they are there', async ({
  client,
  page,
  sandbox,
}) => {
  const {provider, answers} = await openPayments({client, page, sandbox});
  const apology = 'Card processing is unavailable at this time. Please try again later.';
  // Only one request is dropped. The form has to ask for the script again by itself to get its
  // fields.
  sandbox.control.mockNextResponse('GET', '/providers/card-fields.js', {drop: true});
  await press(page, 'CARD');
  await expect(provider.getByText(apology)).toBeVisible();
  await expect(field(provider, 'cardNumber')).toBeVisible();
  await expect(provider.getByText(apology)).toBeHidden();
  await page.goBack();

  // Now the script arrives, but the changed token makes its setup fail. The form can't recover
  // from this and reports a failure.
  sandbox.control.mockNextResponse('GET', '/api/v1/payments/deposit/user/:userId', {
    change: {paysafeConfig: {paysafeToken: 'nobody'}},
  });
  await press(page, 'CARD');
  // Here the message stands on the page itself, whereas the one above was inside the iframe.
  await expect(page.getByText(apology)).toBeVisible();
  await expect(page.getByRole('button', {name: 'DEPOSIT $25'})).toBeDisabled();
  expect(await answers()).toEqual([expect.stringContaining('paySafeLoadFailure')]);
});

test('PayPal sends players back with one answer', async ({client, page, sandbox}) => {
  const {provider, answers} = await openPayments({client, page, sandbox});
  const given: string[] = [];
  for (const [button, answer] of [
    ['Pay now', 'Success {"orderId":"o1"}'],
    ['Cancel and return', 'Closed '],
    ['Let it fail', 'Failure {"errorCode":"localErrors.paypalApproveLoadFailure"}'],
  ] as const) {
    await press(page, 'PAYPAL');
    await provider.getByText(button).click();
    // Every visit gives `Closed` first and then its answer. For a cancelled payment, that answer
    // is a second `Closed`.
    given.push('Closed ', answer);
    await expect.poll(answers).toEqual(given);
  }
});

test('the bank and Venmo page tells how the visit ended, and opens their log-ins outside', async ({
  client,
  context,
  page,
  sandbox,
}) => {
  const {provider, answers} = await openPayments({client, page, sandbox});
  await press(page, 'BANK');
  // The promise must exist before the click that opens the tab, and is awaited only after it.
  const opened = context.waitForEvent('page');
  await provider.getByText('Log in at another bank').click();
  const outside = await opened;
  await expect(outside.getByRole('heading', {name: 'Another Sandbox Bank'})).toBeVisible();
  // Chromium hardly draws a page that lies behind another.
  await outside.close();
  await expect(provider.getByRole('button', {name: 'Close'})).toBeHidden();
  await provider.getByText('First Sandbox Bank').click();
  // The order is the reverse of PayPal's: the bank's success comes first, and the closing second.
  await expect.poll(answers).toEqual([expect.stringMatching(/^Success "pnm-/), 'Closed ']);

  await press(page, 'VENMO');
  await provider.getByText('Leave').click();
  await expect.poll(answers).toHaveLength(3);
  // The page has to be gone before the same button is pressed again.
  await expect(page.getByRole('dialog')).toBeHidden();
  await press(page, 'VENMO');
  await provider.getByText('Let it fail').click();
  // A failed payment adds two entries and leaving adds only one, so 2 + 1 + 2 makes five.
  await expect.poll(answers).toEqual([expect.any(String), 'Closed ', 'Closed ', 'Failure ', 'Closed ']);

  sandbox.control.mockNextResponse('GET', '/providers/bank.js', {drop: true});
  const dialog = page.waitForEvent('dialog');
  await press(page, 'VENMO');
  // The alert appears once the script has failed to load, not during the click, so the press above
  // can be awaited first. The page stays blocked until the alert is accepted.
  const alert = await dialog;
  expect(alert.message()).toContain('There was an error processing your transaction');
  await alert.accept();
});
