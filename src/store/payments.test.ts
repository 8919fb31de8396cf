import {addPayment, paymentsReducer, removePayment, type OpenPayment} from './payments';

const paymentOf = (id: string, change: Partial<OpenPayment> = {}) =>
  addPayment({
    kind: 'deposit',
    method: 'walletCard',
    id,
    playerId: 'u1',
    amount: 25_00,
    sentAt: 0,
    known: [],
    knowsAll: true,
    twins: 0,
    isAwaited: false,
    isGivenUp: false,
    searches: 0,
    ...change,
  } as OpenPayment);

const sent = [
  paymentOf('first'),
  paymentOf('second'),
  paymentOf('third'),
  paymentOf('larger', {amount: 50_00}),
  paymentOf('another player’s', {playerId: 'u2'}),
];

test('a payment that was made is not taken for another of its amount', () => {
  const open = sent.reduce(paymentsReducer, {});
  const others = (end: Parameters<typeof removePayment>[0]) =>
    Object.values(paymentsReducer(open, removePayment(end))).map(({id, known, twins}) => [id, known, twins]);

  expect(others({id: 'second', isMade: true, bookingId: 'b1'})).toEqual([
    ['first', ['b1'], 0],
    ['third', ['b1'], 0],
    ['larger', [], 0],
    ['another player’s', [], 0],
  ]);
  // Those after it may have known its booking already.
  expect(others({id: 'second', isMade: true}).map(([, , twins]) => twins)).toEqual([1, 0, 0, 0]);
  expect(others({id: 'second', isMade: false}).map(([, , twins]) => twins)).toEqual([0, 0, 0, 0]);
});
