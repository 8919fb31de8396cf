import {sendRequest, prepareSandbox, type LoggedInPlayer} from './testing';
import {createToken} from './tokens';

const {logIn, sandbox} = prepareSandbox();

const cardToken = createToken({cardType: 'VI', lastDigits: '1111', month: 5, year: 2099});

async function settled(player: LoggedInPlayer, path: string) {
  for (let tries = 0; tries < 20; tries += 1) {
    const {status} = (await player.get(path)).body;
    if (status !== 'PENDING') return status;
    await new Promise(resolve => setTimeout(resolve, 50));
  }
  return 'PENDING';
}

test('a deposit by a new card is pending, then raises the balance, and the card is kept', async () => {
  const finn = await logIn('finn');
  const charge = {cardToken, amount: '10000', description: 'Card Deposit'};

  const {body} = await finn.post('/api/v1/deposit/card/charge', charge);
  expect(await finn.balance()).toBe(0);

  expect(await settled(finn, `/api/v1/transactions/${finn.userId}/${body._id}`)).toBe('COMPLETED');
  expect(await finn.balance()).toBe(10000);
  const {walletCards} = (await finn.get(`/api/v1/payments/deposit/user/${finn.userId}`)).body;
  expect(walletCards).toMatchObject([{cardType: 'VI', lastDigits: '1111'}]);
  expect((await finn.post('/api/v1/deposit/card/charge', charge)).body.code).toBe('payments.13');
});

test('a charge whose answer is lost has been carried out all the same', async () => {
  const ann = await logIn('ann');
  const path = '/api/v1/deposit/card/charge/card-ann';
  sandbox().control.mockNextResponse('POST', path, {dropAfter: true});

  await expect(ann.post(path, {amount: '5000'})).rejects.toThrow('socket hang up');

  sandbox().control.advanceClock({seconds: 1});
  expect(await ann.balance()).toBe(250_00 + 5000);
});

test('a deposit that the bank denies leaves the balance alone', async () => {
  const ann = await logIn('ann');
  sandbox().control.setBehavior({depositOutcome: 'DENIED'});

  const {body} = await ann.post('/api/v1/deposit/card/charge/card-ann', {amount: '5000'});

  expect(await settled(ann, `/api/v1/transactions/${ann.userId}/${body._id}`)).toBe('DENIED');
  expect(await ann.balance()).toBe(250_00);
});

test('deposits that are still on their way count towards the monthly limit', async () => {
  const ann = await logIn('ann');
  await ann.post(`/api/v1/restrictions/users/${ann.userId}/monthly-deposit-limit`, {limit: 3000});
  const charge = () => ann.post('/api/v1/deposit/card/charge/card-ann', {amount: '2000'});
  const replies = await Promise.all([charge(), charge()]);
  expect(replies.map(({body}) => body.code).filter(Boolean)).toEqual(['payments.25']);
});

test('a saved Mastercard is charged only with its security code', async () => {
  const ann = await logIn('ann');
  const card = {...sandbox().world.accounts.find(ann.userId)!.cards[0]!, _id: 'card-mc', cardType: 'MC'};
  sandbox().world.accounts.find(ann.userId)!.cards.push(card);
  const charge = (cvv?: string) => ann.post('/api/v1/deposit/card/charge/card-mc', {amount: '2000', cvv});
  expect((await charge()).body.code).toBe('payments.60');
  expect((await charge('123')).status).toBe(200);
});

test('a PayPal order is paid once, and only after it was approved on a page of another origin', async () => {
  const ann = await logIn('ann');
  const {approvalURL, successURL, cancelURL} = (
    await ann.post('/api/v1/deposit/paypal/order', {amount: '2500'})
  ).body;
  const approval = new URL(approvalURL);
  expect([successURL, cancelURL].map(url => new URL(url).origin)).not.toContain(approval.origin);

  const page = await sendRequest(approval.origin, 'GET', approval.pathname + approval.search);
  const [approve, cancel, fail] = [...page.body.matchAll(/href="([^"]+)"/g)].map(([, href]) => href);
  expect(cancel).toBe(cancelURL);
  expect(fail).toContain('/error');

  const orderId = approval.pathname.split('/').at(-1);
  const capture = () => ann.post(`/api/v1/deposit/paypal/order/${orderId}`);
  expect((await capture()).body.code).toBe('payments.9');
  const {headers} = await sendRequest(approval.origin, 'GET', approve!);
  expect(headers.location).toBe(`${successURL}?token=${orderId}`);

  const {_id} = (await capture()).body;
  expect((await capture()).body.code).toBe('payments.9');
  expect(await settled(ann, `/api/v1/transactions/${ann.userId}/${_id}`)).toBe('COMPLETED');
  expect(await ann.balance()).toBe(250_00 + 2500);
});

test('a bank deposit is followed by the identifier that the widget reports', async () => {
  const ann = await logIn('ann');
  const {secure_smart_token: token} = (await ann.post('/api/v1/deposit/moneyline/create', {amount: '2000'}))
    .body;
  const pay = () => ann.post(`/providers/bank/${token}`, {action: 'pay', method: 'ach'});
  const {payment} = (await pay()).body;
  expect((await pay()).body.code).toBe('payments.9');

  const path = `/api/v1/transactions/${ann.userId}/transactionId/${payment.pnm_payment_identifier}`;
  expect(await settled(ann, path)).toBe('COMPLETED');
  expect(await ann.balance()).toBe(250_00 + 2000);
});

test('a withdrawal first returns recent deposits, and leaves the wallet only when it is confirmed', async () => {
  const cleo = await logIn('cleo');
  const before = await cleo.balance();
  const request = {amount: '10000', method: 'paypal'};

  const {body} = await cleo.post('/api/v2/withdrawals', request);
  expect(body).toMatchObject({
    method: 'paypal',
    totalAmount: -10000,
    withdrawalAmount: -6000,
    refunds: {creditCards: [{lastDigits: '1881', amount: -4000}]},
  });
  expect((await cleo.post(`/api/v2/withdrawals/${body._id}`)).body.code).toBe('payments.44');

  const account = {emailAddress: 'cleo@example.test'};
  expect((await cleo.patch(`/api/v2/withdrawals/${body._id}/account`, account)).status).toBe(200);
  expect(await cleo.balance()).toBe(before);
  expect((await cleo.post(`/api/v2/withdrawals/${body._id}`)).status).toBe(200);
  expect(await cleo.balance()).toBe(before - 10000);
  expect((await cleo.patch(`/api/v2/withdrawals/${body._id}/account`, account)).status).toBe(400);

  const other = (await cleo.post('/api/v2/withdrawals', request)).body;
  expect(other.withdrawalAmount).toBe(-10000);
  expect((await cleo.delete(`/api/v1/withdrawals/${other._id}`)).status).toBe(200);
  expect((await cleo.post(`/api/v2/withdrawals/${other._id}`)).status).toBe(400);
});

test.each([
  ['below the minimum', 'ann', '/api/v1/deposit/card/charge/card-ann', {amount: '500'}, 'payments.111'],
  ['above the maximum', 'ann', '/api/v1/deposit/card/charge/card-ann', {amount: '900000'}, 'payments.112'],
  ['by an expired card', 'dan', '/api/v1/deposit/card/charge/card-dan', {amount: '5000'}, 'payments.6'],
  [
    'before the identity check',
    'ben',
    '/api/v1/deposit/card/charge',
    {cardToken, amount: '5000'},
    'payments.32',
  ],
  [
    'out of an unplayed deposit',
    'ann',
    '/api/v2/withdrawals',
    {amount: '5000', method: 'paypal'},
    'payments.71',
  ],
  ['of more than there is', 'dan', '/api/v2/withdrawals', {amount: '5000', method: 'paypal'}, 'payments.44'],
])('no money moves %s', async (_, name, path, body, code) => {
  const player = await logIn(name);
  const before = await player.balance();
  expect((await player.post(path, body)).body.code).toBe(code);
  expect(await player.balance()).toBe(before);
});
