import {getChromiumOptions} from '../tools/setUp';

import models from './layout/devices';
import {expect, test, type Phone} from './phone';

test.use({launchOptions: getChromiumOptions()});

test('a card that is typed into the page of its provider comes out as one token', async ({
  phone,
  page,
  sandbox,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  const payments: unknown[] = [];
  phone.open('@wallet/depositFunds/addNewCard', {
    depositAmount: 25_00,
    paySafeToken: 'a.merchant.key',
    paySafeEnv: 'TEST',
    cardCategory: 'debit_card',
    acceptedPaymentCardTypes: ['VI'],
    checkLocationAndSubmitDeposit(payment: unknown, {onCharge}: {onCharge: () => void}) {
      payments.push(payment);
      onCharge();
    },
  });
  await phone.waitUntilVisible('Add Debit Card');

  await expect.poll(() => phone.player.pressFieldOfPage()).toBe(true);
  await expect.poll(() => phone.player.isTypingIntoPage()).toBe(true);
  // Numbers have a lower keyboard than names, which covers the last field all the same.
  phone.player.lowerKeyboard(45);
  await new Promise(resolve => setTimeout(resolve, 300));
  const endOfForm = () => phone.player.getBounds('DEPOSIT $25').y;
  const before = endOfForm();
  // As long as a busy machine still makes room for the keyboard, the page can't scroll so far.
  const goToField = () => phone.player.postMessageFromPage('{"type":"inputFocus","value":{"top":250}}');
  await expect.poll(() => (goToField(), endOfForm())).toBeLessThan(before - 100);

  // The phone's web view, as far as it matters.
  const messages: string[] = [];
  await page.exposeFunction('sendToClient', (text: string) => {
    messages.push(text);
    phone.player.postMessageFromPage(text);
  });
  await page.addInitScript('window.ReactNativeWebView = {postMessage: text => sendToClient(text)}');
  // Browsers let no other page take scripts from this machine.
  await page.goto(`${sandbox.url}/pages/help`);
  await page.setContent(phone.player.getPageHtml());
  const type = (field: string, text: string) => page.getByRole('textbox', {name: field}).fill(text);
  await type('NAME ON CARD', 'Ann O’Example ');
  await type('cardNumber', '4111111111111111');
  await type('expiryDate', '1230');
  await type('cvv', '123');
  await type('ZIP CODE', '08601');

  // A tap beside the fields closes the keyboard that the page has opened.
  await phone.press('Add Debit Card');
  await phone.waitForSystemEvent('runs in the page: document.activeElement');
  await phone.press('DEPOSIT $25');
  await phone.waitForSystemEvent('runs in the page: getCardToken()');
  await page.evaluate('getCardToken(); getCardToken()');
  await expect.poll(() => messages.filter(text => text.includes('tokenSuccess'))).toHaveLength(2);
  await expect
    .poll(() => payments)
    .toEqual([{paymentMethod: 'newCard', cardToken: expect.any(String), holderName: "Ann O'Example"}]);
});

/** Callbacks of a payment page that note what it answers. */
function listen() {
  const answers: string[] = [];
  const note = (name: string) => (value?: unknown) => void answers.push(`${name} ${JSON.stringify(value)}`);
  return {
    answers,
    outcomes: {onSuccess: note('success'), onCancel: note('closed'), onError: note('failure')},
  };
}

test('the bank and Venmo page leads out to where players log in, and tells when they have paid', async ({
  phone,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  const {answers, outcomes} = listen();
  phone.open('@wallet/depositFunds/depositModalMoneyline', {method: 'ach', html: '<p>Pay</p>', ...outcomes});
  await phone.waitUntilVisible('Bank Account Deposit');

  const metadata = encodeURIComponent(JSON.stringify({url: 'https://bank.example/log-in'}));
  await phone.pressLink(`mx://oauthRequested?metadata=${metadata}`);
  await phone.waitForSystemEvent('opens https://bank.example/log-in');
  await phone.pressLink('https://account.venmo.com/pay');
  await phone.waitForSystemEvent('opens https://account.venmo.com/pay');

  for (const message of [
    'soon',
    '[]',
    '{"status":"open"}',
    '{"status":"complete","payment":{"pnm_payment_identifier":"p1"}}',
  ])
    phone.player.postMessageFromPage(message);
  phone.player.postMessageFromPage('{"status":"complete","payment":{"pnm_payment_identifier":"p1"}}');
  await phone.waitUntilHidden('Bank Account Deposit');
  await expect.poll(() => answers).toEqual(['success "p1"', 'closed undefined']);
});

test('a bank page that the system has ended begins anew, unless its player may have paid there', async ({
  phone,
}) => {
  await phone.startAt('/?signedInAs=ann');
  const {answers, outcomes} = listen();
  phone.open('@wallet/depositFunds/depositModalMoneyline', {
    method: 'ach',
    html: '<p>Pay</p>',
    ...outcomes,
    onTryAgain: () => answers.push('another'),
  });
  await phone.waitUntilVisible('Bank Account Deposit');
  phone.player.terminatePage();
  await expect.poll(() => phone.player.getPageHtml()).toBe('<p>Pay</p>');
  expect(phone.player.isVisible('TRY AGAIN')).toBe(false);

  phone.player.postMessageFromPage('{"status":"used"}');
  if (phone.platform === 'android') {
    // It leads the page away where the client says no too late.
    await phone.pressLink('https://account.venmo.com/pay');
    phone.player.redirectPage('https://account.venmo.com/pay');
  } else phone.player.terminatePage();
  await phone.press('TRY AGAIN');
  await phone.waitUntilHidden('Bank Account Deposit');
  expect(answers).toEqual(['another', 'closed undefined']);
});

test("PayPal's page closes with the order that the player has approved", async ({phone}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  const {answers, outcomes} = listen();
  phone.open('@wallet/payPal', {
    paypalAuthURI: 'https://paypal.example/approve?token=o1',
    successURL: 'https://pay.example/approved',
    cancelURL: 'https://pay.example/canceled',
    ...outcomes,
  });
  await phone.waitUntilVisible('PayPal Deposit');
  phone.player.redirectPage('https://paypal.example/log-in');
  phone.player.redirectPage('https://pay.example/approved?token=o1&PayerID=p');
  phone.player.redirectPage('https://pay.example/error');
  await phone.waitUntilHidden('PayPal Deposit');
  await expect.poll(() => [...answers].sort()).toEqual(['closed undefined', 'success {"orderId":"o1"}']);
});

test('winnings leave by the payout page of the bank', async ({phone, sandbox}) => {
  phone.start({signedInAs: 'cleo', model: 'small'});
  await phone.waitUntilVisible('Promos');
  await phone.press('Profile');
  await phone.press('Withdraw');
  await phone.fill('AMOUNT:', '250.5');
  await phone.press('Direct Deposit');
  await phone.waitUntilVisible('Direct Deposit Withdrawal');
  await phone.waitForSystemEvent('runs in the page: (() => {');
  phone.player.postMessageFromPage('{"type":"HEIGHT","value":420}');
  // The keyboard must not cover what is typed there.
  let fieldTop = 360;
  phone.player.postMessageFromPage(`{"type":"FOCUS","value":${fieldTop}}`);
  await expect.poll(() => phone.player.pressFieldOfPage()).toBe(true);
  const {screen, keyboard} = models[`${phone.platform}-small`];
  const placeOfField = () => phone.player.getBounds('payoutPage').y + fieldTop;
  await expect.poll(placeOfField).toBeLessThan(screen.height - keyboard - 50);
  // A further step makes the page longer, and begins in a field at its end.
  fieldTop = 800;
  phone.player.postMessageFromPage(`{"type":"FOCUS","value":${fieldTop}}`);
  phone.player.postMessageFromPage('{"type":"HEIGHT","value":900}');
  await expect.poll(placeOfField).toBeLessThan(screen.height - keyboard - 50);
  phone.player.redirectPage(`${sandbox.url}/providers/payout-saved`);
  await phone.waitUntilVisible('Withdrawal to Interchecks:');
  await phone.press('CONFIRM WITHDRAWAL');
  await phone.waitUntilVisible('Your withdrawal request is confirmed.');
  await phone.waitUntilVisible('SELECT WITHDRAWAL METHOD:');
  expect(sandbox.world.payments.withdrawals).toMatchObject([{amount: 250_50, status: 'confirmed'}]);
});

const charge = ['POST', '/api/v1/deposit/card/charge/:cardId'] as const;

async function deposit(phone: Phone) {
  await phone.waitUntilVisible('Promos');
  phone.mockAllowedLocation();
  phone.getAppExport('goToDeposits')({componentId: '@NavigationRoots/Lobby'});
  await phone.press('+$250');
  // What was typed or tapped while the phone was busy counts as well.
  phone.player.delayEvents(1000);
  phone.player.fill('AMOUNT:', '$ 50');
  await phone.press('+$25');
  await phone.press('DEPOSIT');
}

test('a deposit by a saved card arrives though its answer is lost, and its screen closes', async ({
  phone,
  sandbox,
}) => {
  sandbox.control.mockNextResponse(...charge, {delay: 300});
  phone.start({signedInAs: 'ann'});
  await deposit(phone);
  await phone.press('ALLOW');
  await expect.poll(() => sandbox.control.getRequests(...charge)).toHaveLength(1);
  if (phone.platform === 'ios') {
    // The system lets the client rest.
    phone.player.leaveUntilSuspended();
    await phone.waitForSystemEvent('rests');
    phone.player.return();
  } else {
    // In a lift.
    phone.player.setOnline(false);
    phone.player.setOnline(true);
  }
  await phone.waitUntilVisible('You have successfully deposited $25.');
  await phone.waitUntilHidden('SELECT DEPOSIT METHOD:');
  expect(sandbox.control.getRequests(...charge)).toHaveLength(1);
});

test('a deposit during which the system ends the client is told after the next start', async ({
  phone,
  sandbox,
}) => {
  sandbox.control.mockNextResponse(...charge, {delay: 300});
  phone.start({signedInAs: 'ann'});
  await deposit(phone);
  await phone.press('ALLOW');
  await expect.poll(() => sandbox.control.getRequests(...charge)).toHaveLength(1);
  phone.start();
  await phone.waitUntilVisible('You have successfully deposited $25.');
  expect(sandbox.control.getRequests(...charge)).toHaveLength(1);
});

test('notes of payments that the next start can’t read at once keep a player from paying twice', async ({
  phone,
  sandbox,
}) => {
  sandbox.control.mockNextResponse(...charge, {delay: 60_000});
  phone.start({signedInAs: 'ann'});
  await deposit(phone);
  await phone.press('ALLOW');
  await expect.poll(() => sandbox.control.getRequests(...charge)).toHaveLength(1);

  phone.start({storageReadResults: ['fails', 6000]});
  // The game explains itself again: that it has done so is kept beside the notes.
  await phone.press('CLOSE');
  await deposit(phone);
  await phone.waitUntilVisible('Deposit Again?');
  await phone.press('WAIT');
  expect(sandbox.control.getRequests(...charge)).toHaveLength(1);
});
