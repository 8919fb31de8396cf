/*
 * Tests deposits and withdrawals through the HTTP API of a simulated backend. Each test logs in as
 * a prepared player, sends requests and compares the error code, transaction status or balance. A
 * completed transaction isn't visible in the balance until the sandbox's clock has moved on, so
 * tests first poll for the final status and then advance the clock. Amounts are sent as strings,
 * and balances come back as numbers in the same unit.
 */
import {sleep} from '@/utils/timing';

import {sendRequest, prepareSandbox, type LoggedInPlayer} from './testing';
import {createToken} from './tokens';

const {logIn, sandbox} = prepareSandbox();

/**
 * Stands for a card that isn't saved yet. Its last digits return in the list of saved cards below,
 * and the distant year keeps it from expiring.
 */
const cardToken = createToken({cardType: 'VI', lastDigits: '1111', month: 5, year: 2099});

/** Waits until the client backend knows about the latest deposit or withdrawal. */
const waitForNewBalance = () => sandbox().control.advanceClock({seconds: 1});

/** Polls until the deposit is no longer pending. */
async function fetchFinalStatus(player: LoggedInPlayer, path: string) {
  // Pauses add up to about a second, 20 times 50 ms, before this gives up.
  for (let attempt = 0; attempt < 20; attempt += 1) {
    const {status} = (await player.get(path)).body;
    if (status !== 'PENDING') return status;
    await sleep(50);
  }
  // Returning the status instead of throwing lets the caller's assertion fail and show that the
  // deposit was still pending.
  return 'PENDING';
}

test('a deposit with a new card is pending at first, then saves the card, and increases the balance a second later', async () => {
  const finn = await logIn('finn');
  const charge = {cardToken, amount: '10000', description: 'Card Deposit'};

  const {body} = await finn.post('/api/v1/deposit/card/charge', charge);
  expect(await finn.balance()).toBe(0);

  expect(await fetchFinalStatus(finn, `/api/v1/transactions/${finn.userId}/${body._id}`)).toBe('COMPLETED');
  // The status is already final here, but the balance only follows after the clock advances.
  expect(await finn.balance()).toBe(0);
  waitForNewBalance();
  expect(await finn.balance()).toBe(10000);
  const {walletCards} = (await finn.get(`/api/v1/payments/deposit/user/${finn.userId}`)).body;
  expect(walletCards).toMatchObject([{cardType: 'VI', lastDigits: '1111'}]);
  // Sending the same card token a second time is rejected.
  expect((await finn.post('/api/v1/deposit/card/charge', charge)).body.code).toBe('payments.13');
});

test('a charge is completed even if its response is lost', async () => {
  const ann = await logIn('ann');
  const path = '/api/v1/deposit/card/charge/card-ann';
  // The request is still processed, and only its response is dropped. The client sees a broken
  // connection and gets no transaction ID, so this test can't poll and checks the balance instead.
  sandbox().control.mockNextResponse('POST', path, {dropAfter: true});

  await expect(ann.post(path, {amount: '5000'})).rejects.toThrow('socket hang up');

  sandbox().control.advanceClock({seconds: 1});
  expect(await ann.balance()).toBe(250_00 + 5000);
});

test("a deposit that the bank denies doesn't change the balance", async () => {
  const ann = await logIn('ann');
  // Must be set before the charge. The request itself still returns a transaction, and the denial
  // shows up in its status.
  sandbox().control.setBehavior({depositOutcome: 'DENIED'});

  const {body} = await ann.post('/api/v1/deposit/card/charge/card-ann', {amount: '5000'});

  expect(await fetchFinalStatus(ann, `/api/v1/transactions/${ann.userId}/${body._id}`)).toBe('DENIED');
  expect(await ann.balance()).toBe(250_00);
});

test('pending deposits count toward the monthly limit', async () => {
  const ann = await logIn('ann');
  await ann.post(`/api/v1/restrictions/users/${ann.userId}/monthly-deposit-limit`, {limit: 3000});
  // One charge of 2000 fits the limit of 3000, but two make 4000. Both are sent without waiting
  // for each other, so the first can still be pending when the second is checked.
  const charge = () => ann.post('/api/v1/deposit/card/charge/card-ann', {amount: '2000'});
  const responses = await Promise.all([charge(), charge()]);
  // Accepted charges have no code and are filtered out. One code must remain, whichever request
  // lost.
  expect(responses.map(({body}) => body.code).filter(Boolean)).toEqual(['payments.25']);
});

test('a charge to a saved Mastercard requires the security code', async () => {
  const ann = await logIn('ann');
  // Copies Ann's first card under a new ID and type, and adds it directly to the simulated
  // account, without a deposit.
  const card = {...sandbox().world.accounts.find(ann.userId)!.cards[0]!, _id: 'card-mc', cardType: 'MC'};
  sandbox().world.accounts.find(ann.userId)!.cards.push(card);
  const charge = (cvv?: string) => ann.post('/api/v1/deposit/card/charge/card-mc', {amount: '2000', cvv});
  expect((await charge()).body.code).toBe('payments.60');
  expect((await charge('123')).status).toBe(200);
});

test('a PayPal order can be charged only once, and only after its approval on a page with another origin', async () => {
  const ann = await logIn('ann');
  const {approvalURL, successURL, cancelURL} = (
    await ann.post('/api/v1/deposit/paypal/order', {amount: '2500'})
  ).body;
  const approval = new URL(approvalURL);
  expect([successURL, cancelURL].map(url => new URL(url).origin)).not.toContain(approval.origin);

  const page = await sendRequest(approval.origin, 'GET', approval.pathname + approval.search);
  // Links are told apart only by their order on the page: approve, cancel, fail. Each match holds
  // the whole attribute first and then the URL, which is the part kept.
  const [approve, cancel, fail] = [...page.body.matchAll(/href="([^"]+)"/g)].map(([, href]) => href);
  expect(cancel).toBe(cancelURL);
  expect(fail).toContain('/error');

  // The order ID is the last segment of the approval page's path.
  const orderId = approval.pathname.split('/').at(-1);
  const capture = () => ann.post(`/api/v1/deposit/paypal/order/${orderId}`);
  // Capturing gives the same code before the approval and after a successful capture, so the order
  // of these steps shows which case is tested.
  expect((await capture()).body.code).toBe('payments.9');
  // Opening the approval link is what approves the order. The redirect returns to the app's
  // success page with the order ID as its token.
  const {headers} = await sendRequest(approval.origin, 'GET', approve!);
  expect(headers.location).toBe(`${successURL}?token=${orderId}`);

  const {_id} = (await capture()).body;
  expect((await capture()).body.code).toBe('payments.9');
  expect(await fetchFinalStatus(ann, `/api/v1/transactions/${ann.userId}/${_id}`)).toBe('COMPLETED');
  waitForNewBalance();
  expect(await ann.balance()).toBe(250_00 + 2500);
});

test('the status of a bank deposit can be fetched with the payment ID that the widget returns', async () => {
  const ann = await logIn('ann');
  const {secure_smart_token: token} = (await ann.post('/api/v1/deposit/moneyline/create', {amount: '2000'}))
    .body;
  // Sends what the widget in bank.js sends when the player confirms. The token works for one
  // payment only.
  const pay = () => ann.post(`/providers/bank/${token}`, {action: 'pay', method: 'ach'});
  const {payment} = (await pay()).body;
  expect((await pay()).body.code).toBe('payments.9');

  // This route looks the deposit up by the provider's payment ID, not by the _id used in the other
  // tests.
  const path = `/api/v1/transactions/${ann.userId}/transactionId/${payment.pnm_payment_identifier}`;
  expect(await fetchFinalStatus(ann, path)).toBe('COMPLETED');
  waitForNewBalance();
  expect(await ann.balance()).toBe(250_00 + 2000);
});

test('a withdrawal refunds recent deposits first, and reduces the balance only after its confirmation', async () => {
  const cleo = await logIn('cleo');
  const previousBalance = await cleo.balance();
  const request = {amount: '10000', method: 'paypal'};

  const {body} = await cleo.post('/api/v2/withdrawals', request);
  // The 10000 is split: 4000 goes back to the card of an earlier deposit, and the other 6000 goes
  // to PayPal. Amounts are negative because they leave the account.
  expect(body).toMatchObject({
    method: 'paypal',
    totalAmount: -10000,
    withdrawalAmount: -6000,
    refunds: {creditCards: [{lastDigits: '1881', amount: -4000}]},
  });
  // Confirming fails until a receiving account is set.
  expect((await cleo.post(`/api/v2/withdrawals/${body._id}`)).body.code).toBe('payments.44');

  const account = {emailAddress: 'cleo@example.test'};
  expect((await cleo.patch(`/api/v2/withdrawals/${body._id}/account`, account)).status).toBe(200);
  expect(await cleo.balance()).toBe(previousBalance);
  expect((await cleo.post(`/api/v2/withdrawals/${body._id}`)).status).toBe(200);
  waitForNewBalance();
  expect(await cleo.balance()).toBe(previousBalance - 10000);
  // After the confirmation, the receiving account can no longer be changed.
  expect((await cleo.patch(`/api/v2/withdrawals/${body._id}/account`, account)).status).toBe(400);

  const secondWithdrawal = (await cleo.post('/api/v2/withdrawals', request)).body;
  // The first withdrawal used up the refundable deposit, so now the full 10000 goes to PayPal.
  expect(secondWithdrawal.withdrawalAmount).toBe(-10000);
  expect((await cleo.delete(`/api/v1/withdrawals/${secondWithdrawal._id}`)).status).toBe(200);
  // A deleted withdrawal can't be confirmed anymore.
  expect((await cleo.post(`/api/v2/withdrawals/${secondWithdrawal._id}`)).status).toBe(400);
});

// Each row holds the test's title, the player, the path, the request body and the expected code.
// The players differ because their accounts cause the rejection in some rows, such as Dan's
// expired card.
test.each([
  [
    'a deposit below the minimum',
    'ann',
    '/api/v1/deposit/card/charge/card-ann',
    {amount: '500'},
    'payments.111',
  ],
  [
    'a deposit above the maximum',
    'ann',
    '/api/v1/deposit/card/charge/card-ann',
    {amount: '900000'},
    'payments.112',
  ],
  [
    'a deposit with an expired card',
    'dan',
    '/api/v1/deposit/card/charge/card-dan',
    {amount: '5000'},
    'payments.6',
  ],
  [
    'a deposit before the identity check',
    'ben',
    '/api/v1/deposit/card/charge',
    {cardToken, amount: '5000'},
    'payments.32',
  ],
  [
    'a withdrawal of a deposit that was never played',
    'ann',
    '/api/v2/withdrawals',
    {amount: '5000', method: 'paypal'},
    'payments.71',
  ],
  [
    'a withdrawal that exceeds the balance',
    'dan',
    '/api/v2/withdrawals',
    {amount: '5000', method: 'paypal'},
    'payments.44',
  ],
])("%s is rejected and doesn't change the balance", async (_, name, path, body, code) => {
  const player = await logIn(name);
  // Read before the request, so the rows don't need to know each player's starting balance.
  const previousBalance = await player.balance();
  expect((await player.post(path, body)).body.code).toBe(code);
  expect(await player.balance()).toBe(previousBalance);
});
