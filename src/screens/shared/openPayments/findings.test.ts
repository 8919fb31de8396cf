import type {ContestEntry, WalletTransaction} from '@/services/records';
import {contestEntry} from '@/testing/records';
import type {EntryDetails, OpenPayment} from '@/store/payments';

import {findEntry, findTransaction, isLost} from './findings';

const minute = 60_000;
const sentAt = Date.parse('2030-05-01T12:00:00Z');
const at = (minutes: number) => new Date(sentAt + minutes * minute).toISOString();

const note = {
  id: 'p1',
  playerId: 'u1',
  amount: 25_00,
  sentAt,
  known: ['old'],
  knowsAll: true,
  twins: 0,
  isAwaited: false,
  isGivenUp: false,
  searches: 0,
};
const deposit: OpenPayment = {...note, kind: 'deposit', method: 'walletCard'};
const withdrawal: OpenPayment = {...note, kind: 'withdrawal', method: 'paypal'};

const booking = (_id: string, amount: number, minutes = 0, description = ''): WalletTransaction => ({
  _id,
  amount,
  description,
  date: at(minutes),
});

test.each<[string, OpenPayment, WalletTransaction[], object]>([
  ['a new booking of its amount', deposit, [booking('new', 25_00)], {state: 'made', bookingId: 'new'}],
  // Clocks differ by hours where somebody has set them.
  ['one of another time', deposit, [booking('new', 25_00, -300)], {state: 'made', bookingId: 'new'}],
  ['none but what was there', deposit, [booking('old', 25_00)], {state: 'absent'}],
  ['another amount', deposit, [booking('new', 24_00), booking('newer', -25_00)], {state: 'absent'}],
  ['winnings of that amount', deposit, [booking('new', 25_00, 0, "Pick 'Em Winnings")], {state: 'absent'}],
  ['money that has left', withdrawal, [booking('new', -25_00)], {state: 'made', bookingId: 'new'}],
  ['an entry of that fee', withdrawal, [booking('new', -25_00, 0, 'Whirlo Entry')], {state: 'absent'}],
  [
    'the older of two new ones',
    deposit,
    [booking('later', 25_00), booking('sooner', 25_00)],
    {state: 'made', bookingId: 'sooner'},
  ],
  [
    'a booking that is the next payment’s',
    {...deposit, twins: 1},
    [booking('new', 25_00)],
    {state: 'absent'},
  ],
  ['nothing, without knowing what was there', {...deposit, knowsAll: false}, [], {state: 'absent'}],
  [
    'one of the same minute, without knowing what was there',
    {...deposit, knowsAll: false},
    [booking('new', 25_00, 1)],
    {state: 'made', bookingId: 'new'},
  ],
  [
    'one that is known to be another, without knowing all',
    {...deposit, knowsAll: false},
    [booking('old', 25_00, 1)],
    {state: 'absent'},
  ],
  [
    'one that may be older, without knowing what was there',
    {...deposit, knowsAll: false},
    [booking('some', 25_00, -0.5)],
    {state: 'unclear'},
  ],
])('among the transactions: %s', (_, payment, transactions, finding) => {
  expect(findTransaction(payment, transactions)).toEqual(finding);
});

const picks: EntryDetails = {
  kind: 'entry',
  contestId: 'c1',
  contestType: 'multiLine',
  contestRenderType: 'multiLine',
  prizeType: 'default',
  selections: {q1: 'q1-over', q2: 'q2-under'},
  sides: {q1: 'over', q2: 'under'},
};
const entryPayment = {...note, ...picks};

type Listed = Partial<ContestEntry> & {fee?: number};

const entryOf = (
  sides: {[questionId: string]: 'over' | 'under' | undefined},
  {fee, ...rest}: Listed = {},
) => {
  const text = {i18nKey: 'text'};
  const entry = {i18nKey: 'entries.header.entry', additionalOptions: {entryFee: fee}};
  return contestEntry({
    _id: 'new',
    createdAt: at(0),
    header: {title: text, entry, payout: text, payoutHeader: text},
    selections: Object.entries(sides).map(([_id, type]) => ({
      indicator: 'none',
      question: {
        _id,
        renderType: 'playerMultiLine',
        title: {i18nKey: 'title', additionalOptions: {type}},
      },
    })),
    ...rest,
  });
};
const same = {q2: 'under', q1: 'over'} as const;

test.each<[string, ContestEntry, string]>([
  ['the same picks and fee', entryOf(same, {fee: 25_00}), 'made'],
  ['a record that says less', entryOf({q1: undefined, q2: undefined}), 'made'],
  ['an entry that was there before', entryOf(same, {fee: 25_00, _id: 'old'}), 'absent'],
  ['another fee', entryOf(same, {fee: 10_00}), 'absent'],
  ['another side', entryOf({q1: 'under', q2: 'under'}, {fee: 25_00}), 'absent'],
  ['a pick more', entryOf({...same, q3: 'over'}, {fee: 25_00}), 'absent'],
  ['another contest', entryOf(same, {fee: 25_00, contestId: 'c2'}), 'absent'],
])('among the entries: %s', (_, entry, state) => {
  expect(findEntry(entryPayment, [entry])).toMatchObject({state});
});

test.each<[string, OpenPayment, number, boolean]>([
  ['an entry that several searches have missed', {...entryPayment, searches: 3}, 2, true],
  ['one that was hardly looked for', {...entryPayment, searches: 2}, 60, false],
  ['a deposit after some minutes', {...deposit, searches: 9}, 5, false],
  ['a deposit after many', {...deposit, searches: 9}, 10, true],
  ['a deposit that its player has called off', {...deposit, searches: 9, isGivenUp: true}, 1, true],
  ['one that a bank has accepted', {...deposit, searches: 99, transactionId: 't1'}, 24 * 60, false],
  ['one sent by a clock that was ahead', {...deposit, searches: 9}, -60, false],
])('no longer looked for: %s', (_, payment, minutes, isOver) => {
  expect(isLost(payment, sentAt + minutes * minute)).toBe(isOver);
});
