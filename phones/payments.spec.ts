/*
 * Tests how money moves in and out: through card forms, bank and PayPal pages, a payout page and
 * saved cards. For the web pages, `phone.player` plays the page's part by posting messages and
 * redirecting, and the tests compare what the app reports to its callbacks. For saved cards, the
 * sandbox delays the response to a charge and counts the requests, so that a test can interrupt a
 * deposit midway and prove that it wasn't charged twice. Such a delay has to be set up before the
 * deposit is sent.
 */
import {setTimeout as wait} from 'node:timers/promises';

import {getChromiumOptions} from '../tools/setUp';

import models from './layout/devices';
import {expect, test, type Phone} from './phone';

// Concerns the card form's test, the only one here that asks for a `page` and so needs a browser.
test.use({launchOptions: getChromiumOptions()});

test("a card entered in the payment provider's form starts one deposit, even if the form sends its token twice", async ({
  phone,
  page,
  sandbox,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  // Collects each submitted payment, so that a second submission would show up as a second entry.
  const payments: unknown[] = [];
  phone.openModal('@wallet/depositFunds/addNewCard', {
    depositAmount: 25_00,
    paySafeToken: 'a.merchant.key',
    paySafeEnv: 'TEST',
    cardCategory: 'debit_card',
    acceptedPaymentCardTypes: ['VI'],
    // Replaces the location check and the deposit. It reports the charge at once, so the test
    // involves no deposit request.
    checkLocationAndSubmitDeposit(payment: unknown, {onCharge}: {onCharge: () => void}) {
      payments.push(payment);
      onCharge();
    },
  });
  await phone.waitUntilVisible('Add Debit Card');

  await expect.poll(() => phone.player.pressFieldOfPage()).toBe(true);
  await expect.poll(() => phone.player.isTypingIntoPage()).toBe(true);
  // The keyboard for numbers is shorter than the one for names, but still covers the last field.
  phone.player.lowerKeyboard(45);
  // Lets the layout settle after the keyboard has changed, because the next position measured is
  // the baseline for the scrolling.
  await wait(300);
  const getButtonY = () => phone.player.getBounds('DEPOSIT $25').y;
  const initialButtonY = getButtonY();
  // Repeats the message because the screen can't scroll far enough until it has adapted to the keyboard.
  const focusLastField = () => {
    phone.player.postMessageFromPage('{"type":"inputFocus","value":{"top":250}}');
    return getButtonY();
  };
  // Each poll posts the focus message again and then measures. A smaller `y` is higher on the
  // screen, so the button must have moved up by more than 100.
  await expect.poll(focusLastField).toBeLessThan(initialButtonY - 100);

  // Runs the form in Chromium and passes its messages to the app, like the web view on a phone.
  const messages: string[] = [];
  // Exposed before the page loads, because the form's messages pass through this function. It
  // forwards a message to the app in the same step that records it, so a recorded message has
  // already been posted.
  await page.exposeFunction('sendToClient', (text: string) => {
    messages.push(text);
    phone.player.postMessageFromPage(text);
  });
  await page.addInitScript('window.ReactNativeWebView = {postMessage: text => sendToClient(text)}');
  // Chromium only lets pages on localhost load scripts from localhost.
  await page.goto(`${sandbox.url}/pages/help`);
  // Writes the app's own form into the page that is already open, which keeps its localhost
  // address and the `ReactNativeWebView` object from the init script.
  await page.setContent(phone.player.getPageHtml());
  const fillField = (field: string, text: string) => page.getByRole('textbox', {name: field}).fill(text);
  // The curly apostrophe and the trailing space are deliberate: the payment must contain the plain
  // `Ann O'Example`.
  await fillField('NAME ON CARD', 'Ann O’Example ');
  await fillField('cardNumber', '4111111111111111');
  await fillField('expiryDate', '1230');
  await fillField('cvv', '123');
  await fillField('ZIP CODE', '08601');

  // Tapping outside the web view closes its keyboard.
  await phone.press('Add Debit Card');
  await phone.waitForSystemEvent('runs in the page: document.activeElement');
  await phone.press('DEPOSIT $25');
  await phone.waitForSystemEvent('runs in the page: getCardToken()');
  // The app's request to run `getCardToken()` shows up as a system event, and the test carries it
  // out in Chromium. Calling it twice produces the duplicate token.
  await page.evaluate('getCardToken(); getCardToken()');
  // Both messages must have arrived before the payments are compared. Otherwise the comparison
  // could pass before the duplicate had a chance to start a second deposit.
  await expect.poll(() => messages.filter(text => text.includes('tokenSuccess'))).toHaveLength(2);
  await expect
    .poll(() => payments)
    .toEqual([{paymentMethod: 'newCard', cardToken: expect.any(String), holderName: "Ann O'Example"}]);
});

/** Creates callbacks for a payment page, and a list of their calls. */
function createCallbacks() {
  const calls: string[] = [];
  // Writes the callback's name and its argument as JSON into one list, so the order of different
  // callbacks can be checked too. A call without an argument becomes `closed undefined`, and the
  // string `p1` becomes `success "p1"`.
  const record = (name: string) => (value?: unknown) => void calls.push(`${name} ${JSON.stringify(value)}`);
  return {
    calls,
    callbacks: {onSuccess: record('success'), onCancel: record('closed'), onError: record('failure')},
  };
}

test('the page for bank and Venmo deposits opens logins in other apps, and reports a completed payment once', async ({
  phone,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  const {calls, callbacks} = createCallbacks();
  phone.openModal('@wallet/depositFunds/depositModalMoneyline', {
    method: 'ach',
    html: '<p>Pay</p>',
    ...callbacks,
  });
  await phone.waitUntilVisible('Bank Account Deposit');

  const metadata = encodeURIComponent(JSON.stringify({url: 'https://bank.example/log-in'}));
  await phone.pressLink(`mx://oauthRequested?metadata=${metadata}`);
  await phone.waitForSystemEvent('opens https://bank.example/log-in');
  await phone.pressLink('https://account.venmo.com/pay');
  await phone.waitForSystemEvent('opens https://account.venmo.com/pay');

  // The first three messages are no JSON, JSON of another shape, and an unfinished payment. They
  // must neither crash the app nor count as a success.
  for (const message of [
    'soon',
    '[]',
    '{"status":"open"}',
    '{"status":"complete","payment":{"pnm_payment_identifier":"p1"}}',
  ])
    phone.player.postMessageFromPage(message);
  // Repeats the completed payment right away, before the test waits for the page to close, so the
  // app has to ignore the second report.
  phone.player.postMessageFromPage('{"status":"complete","payment":{"pnm_payment_identifier":"p1"}}');
  await phone.waitUntilHidden('Bank Account Deposit');
  await expect.poll(() => calls).toEqual(['success "p1"', 'closed undefined']);
});

test('a bank page that the OS terminated reloads, unless the player may already have paid', async ({
  phone,
}) => {
  await phone.startAt('/?signedInAs=ann');
  const {calls, callbacks} = createCallbacks();
  phone.openModal('@wallet/depositFunds/depositModalMoneyline', {
    method: 'ach',
    html: '<p>Pay</p>',
    ...callbacks,
    onTryAgain: () => calls.push('try again'),
  });
  await phone.waitUntilVisible('Bank Account Deposit');
  await phone.waitUntilHidden('Loading');
  // The player hasn't done anything in the page yet, so it must come back by itself with the same
  // HTML and without asking.
  phone.player.terminatePage();
  await expect.poll(() => phone.player.getPageHtml()).toBe('<p>Pay</p>');
  expect(phone.player.isVisible('TRY AGAIN')).toBe(false);

  // From here on the page counts as used. Loading it again unasked could lead to a second payment,
  // so the player has to decide.
  phone.player.postMessageFromPage('{"status":"used"}');
  if (phone.platform === 'android') {
    // Android loads the link in the web view if the app blocks it too late.
    await phone.pressLink('https://account.venmo.com/pay');
    phone.player.redirectPage('https://account.venmo.com/pay');
  } else phone.player.terminatePage();
  await phone.press('TRY AGAIN');
  await phone.waitUntilHidden('Bank Account Deposit');
  // The retry is reported before the closing, and no success or failure is reported.
  expect(calls).toEqual(['try again', 'closed undefined']);
});

test('the PayPal page closes and returns the order ID after the player approves the payment', async ({
  phone,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  const {calls, callbacks} = createCallbacks();
  phone.openModal('@wallet/payPal', {
    paypalAuthURI: 'https://paypal.example/approve?token=o1',
    successURL: 'https://pay.example/approved',
    cancelURL: 'https://pay.example/canceled',
    ...callbacks,
  });
  await phone.waitUntilVisible('PayPal Deposit');
  // This address is neither the success nor the cancel URL, so the page must stay open.
  phone.player.redirectPage('https://paypal.example/log-in');
  // The order ID comes from the `token` parameter: `token=o1` becomes `{"orderId":"o1"}`. The
  // error page that follows must not change this result.
  phone.player.redirectPage('https://pay.example/approved?token=o1&PayerID=p');
  phone.player.redirectPage('https://pay.example/error');
  await phone.waitUntilHidden('PayPal Deposit');
  // Sorts a copy, because the two callbacks may come in either order and `calls` itself should
  // keep its own.
  await expect.poll(() => [...calls].sort()).toEqual(['closed undefined', 'success {"orderId":"o1"}']);
});

test("the player can withdraw winnings through the bank's payout page", async ({phone, sandbox}) => {
  phone.start({signedInAs: 'cleo', model: 'small'});
  await phone.waitUntilVisible('Promos');
  await phone.press('Profile');
  await phone.press('Withdraw');
  await phone.fill('AMOUNT:', '250.5');
  await phone.press('Direct Deposit');
  await phone.waitUntilVisible('Direct Deposit Withdrawal');
  // Matches just the beginning of the script that the app runs in the page. The page's messages
  // are posted after it.
  await phone.waitForSystemEvent('runs in the page: (() => {');
  phone.player.postMessageFromPage('{"type":"HEIGHT","value":420}');
  // The focused field must stay above the keyboard.
  let fieldTop = 360;
  phone.player.postMessageFromPage(`{"type":"FOCUS","value":${fieldTop}}`);
  await expect.poll(() => phone.player.pressFieldOfPage()).toBe(true);
  const {screen, keyboard} = models[`${phone.platform}-small`];
  // Adds the field's offset within the page to the position of the web view. It reads `fieldTop`
  // at each call, so the same function serves the second field.
  const getFieldY = () => phone.player.getBounds('payoutPage').y + fieldTop;
  // The keyboard starts at `screen.height - keyboard`, and the top of the field must be more than
  // 50 above that.
  await expect.poll(getFieldY).toBeLessThan(screen.height - keyboard - 50);
  // The next step makes the page longer and focuses a field at its end.
  fieldTop = 800;
  // The focus arrives before the new height: 800 lies beyond the current page height of 420. The
  // app must still bring the field into view once the page has grown to 900.
  phone.player.postMessageFromPage(`{"type":"FOCUS","value":${fieldTop}}`);
  phone.player.postMessageFromPage('{"type":"HEIGHT","value":900}');
  await expect.poll(getFieldY).toBeLessThan(screen.height - keyboard - 50);
  phone.player.redirectPage(`${sandbox.url}/providers/payout-saved`);
  await phone.waitUntilVisible('Withdrawal to Interchecks:');
  await phone.press('CONFIRM WITHDRAWAL');
  await phone.waitUntilVisible('Your withdrawal request is confirmed.');
  await phone.waitUntilVisible('SELECT WITHDRAWAL METHOD:');
  // The typed `250.5` must arrive as 25050 cents. The array also has to match in length, so a
  // second withdrawal would fail the test.
  expect(sandbox.world.payments.withdrawals).toMatchObject([{amount: 250_50, status: 'confirmed'}]);
});

/**
 * `as const` makes this a tuple, which TypeScript needs to accept it when it is spread into the
 * sandbox's calls.
 */
const chargeRequest = ['POST', '/api/v1/deposit/card/charge/:cardId'] as const;

/**
 * Goes from the lobby to the tap on DEPOSIT and leaves the prompts that follow to the caller. It
 * mocks the location in the running client, so it has to run after `start`.
 */
async function depositWithSavedCard(phone: Phone) {
  await phone.waitUntilVisible('Promos');
  phone.mockAllowedLocation();
  phone.getAppExport('goToDeposits')({componentId: '@NavigationRoots/Lobby'});
  // The amounts replace each other instead of adding up: $250, then the typed $50, then $25, which
  // is the amount that the tests expect to be deposited.
  await phone.press('+$250');
  // A busy app receives the typed amount and the taps late, but must still handle them.
  phone.player.delayEvents(1000);
  // Fills the field directly, because `phone.fill` would wait for the keyboard. With events
  // delayed by 1000 ms and pauses of 400 ms after taps, DEPOSIT can be tapped before the app has
  // handled the amount.
  phone.player.fill('AMOUNT:', '$ 50');
  await phone.press('+$25');
  await phone.press('DEPOSIT');
}

test('a card deposit succeeds and is charged once when the connection drops before the response', async ({
  phone,
  sandbox,
}) => {
  sandbox.control.mockNextResponse(...chargeRequest, {delay: 300});
  phone.start({signedInAs: 'ann'});
  await depositWithSavedCard(phone);
  await phone.press('ALLOW');
  // The request must have reached the sandbox before the connection drops. Otherwise the test
  // would cover a deposit that was never sent.
  await expect.poll(() => sandbox.control.getRequests(...chargeRequest)).toHaveLength(1);
  if (phone.platform === 'ios') {
    // iOS suspends the app, which closes its connections.
    phone.player.leaveUntilSuspended();
    await phone.waitForSystemEvent('rests');
    phone.player.return();
  } else {
    phone.player.setOnline(false);
    phone.player.setOnline(true);
  }
  await phone.waitUntilVisible('You have successfully deposited $25.');
  await phone.waitUntilHidden('SELECT DEPOSIT METHOD:');
  // The count is still one, so the app learned the result without sending the charge again.
  expect(sandbox.control.getRequests(...chargeRequest)).toHaveLength(1);
});

test('a deposit is confirmed after the next start if the OS ended the app in the meantime', async ({
  phone,
  sandbox,
}) => {
  sandbox.control.mockNextResponse(...chargeRequest, {delay: 300});
  phone.start({signedInAs: 'ann'});
  await depositWithSavedCard(phone);
  await phone.press('ALLOW');
  await expect.poll(() => sandbox.control.getRequests(...chargeRequest)).toHaveLength(1);
  // Restarts with the same storage and secrets, so the player stays signed in. Passing
  // `signedInAs` again would overwrite the stored `root` entry.
  phone.start();
  await phone.waitUntilVisible('You have successfully deposited $25.');
  expect(sandbox.control.getRequests(...chargeRequest)).toHaveLength(1);
});

test('the player is warned about a pending deposit even if the stored payments load late after a restart', async ({
  phone,
  sandbox,
}) => {
  // Longer than the 20 seconds that a wait may take, so the first deposit gets no answer while the
  // test goes on.
  sandbox.control.mockNextResponse(...chargeRequest, {delay: 60_000});
  phone.start({signedInAs: 'ann'});
  await depositWithSavedCard(phone);
  await phone.press('ALLOW');
  await expect.poll(() => sandbox.control.getRequests(...chargeRequest)).toHaveLength(1);

  // The first read of the store fails and the next takes 6 seconds, so the app can reach the
  // deposit screen before it knows of the pending payment.
  phone.start({storageReadResults: ['fails', 6000]});
  // The tutorial opens again, because the settings that mark it as seen haven't loaded yet.
  await phone.press('CLOSE');
  await depositWithSavedCard(phone);
  await phone.waitUntilVisible('Deposit Again?');
  await phone.press('WAIT');
  // Choosing WAIT must not send a second charge, so the request from before the restart remains
  // the only one.
  expect(sandbox.control.getRequests(...chargeRequest)).toHaveLength(1);
});
