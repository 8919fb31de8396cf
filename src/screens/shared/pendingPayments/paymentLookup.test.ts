import type {ContestEntry, WalletTransaction} from '@/services/records';
import {createEntryFixture} from '@/testing/fixtures';
import type {EntryDetails, PendingPayment} from '@/store/payments';

import {findEntry, findTransaction, isDuplicateRisk, isSettled, type PaymentLookup} from './paymentLookup';

const minute = 60_000;
const sentAt = Date.parse('2030-05-01T12:00:00Z');
const at = (minutes: number) => new Date(sentAt + minutes * minute).toISOString();

const note = {
  id: 'p1',
  playerId: 'u1',
  amount: 25_00,
  sentAt,
  existingIds: ['old'],
  hasAllExistingIds: true,
  processingDeadline: sentAt + minute,
  reportedStatus: 'unconfirmed' as const,
};
const deposit: PendingPayment = {...note, kind: 'deposit', method: 'walletCard'};
const withdrawal: PendingPayment = {...note, kind: 'withdrawal', method: 'paypal', withdrawalId: 'w1'};

const booking = (_id: string, amount: number, minutes = 0, description = ''): WalletTransaction => ({
  _id,
  amount,
  description,
  date: at(minutes),
});

test.each<[string, PendingPayment, WalletTransaction[], object]>([
  ['a new booking of its amount', deposit, [booking('new', 25_00)], {status: 'completed', recordId: 'new'}],
  [
    'one whose amount is written as text',
    deposit,
    [booking('new', '2500' as never)],
    {status: 'completed', recordId: 'new'},
  ],
  // Clocks differ by hours where somebody has set them.
  ['one of another time', deposit, [booking('new', 25_00, -300)], {status: 'completed', recordId: 'new'}],
  ['none but what was there', deposit, [booking('old', 25_00)], {status: 'notFound'}],
  ['another amount', deposit, [booking('new', 24_00), booking('newer', -25_00)], {status: 'notFound'}],
  ['winnings of that amount', deposit, [booking('new', 25_00, 0, "Pick 'Em Winnings")], {status: 'notFound'}],
  ['a bonus of that amount', deposit, [booking('new', 25_00, 0, 'Referral')], {status: 'notFound'}],
  ['money that has left', withdrawal, [booking('new', -25_00)], {status: 'completed', recordId: 'new'}],
  ['an entry of that fee', withdrawal, [booking('new', -25_00, 0, 'Whirlo Entry')], {status: 'notFound'}],
  [
    'bonus money that has gone',
    withdrawal,
    [booking('new', -25_00, 0, 'Expired Bonus Funds')],
    {status: 'notFound'},
  ],
  [
    'the older of two new ones',
    deposit,
    [booking('later', 25_00), booking('sooner', 25_00)],
    {status: 'completed', recordId: 'sooner'},
  ],
  [
    'nothing, without knowing what was there',
    {...deposit, hasAllExistingIds: false},
    [],
    {status: 'notFound'},
  ],
  [
    'one of the same minute, without knowing what was there',
    {...deposit, hasAllExistingIds: false},
    [booking('new', 25_00, 1)],
    {status: 'completed', recordId: 'new'},
  ],
  [
    'one that is known to be another, without knowing all',
    {...deposit, hasAllExistingIds: false},
    [booking('old', 25_00, 1)],
    {status: 'notFound'},
  ],
  [
    'one that was paid three seconds earlier, without knowing what was there',
    {...deposit, hasAllExistingIds: false},
    [booking('some', 25_00, -0.05)],
    {status: 'notFound'},
  ],
  [
    'one of the same minute by the clock of the server',
    {...deposit, hasAllExistingIds: false, sentAtServer: sentAt - 5 * minute},
    [booking('later', 25_00), booking('new', 25_00, -4.9)],
    {status: 'completed', recordId: 'new'},
  ],
  [
    'some of another time, though the clocks may differ',
    {...deposit, hasAllExistingIds: false, sentAtServer: 'unknown'},
    [booking('some', 25_00, -5)],
    {status: 'unavailable'},
  ],
  [
    'nothing that it could be, though the clocks may differ',
    {...deposit, hasAllExistingIds: false, sentAtServer: 'unknown'},
    [booking('old', 25_00), booking('other', 24_00)],
    {status: 'notFound'},
  ],
])('among the transactions: %s', (_, payment, transactions, finding) => {
  expect(findTransaction(payment, transactions, [])).toEqual(finding);
});

test.each<[PendingPayment['reportedStatus'], PendingPayment['reportedStatus'], PaymentLookup['status']]>([
  ['unconfirmed', 'completed', 'unavailable'],
  ['unconfirmed', 'inProgress', 'unavailable'],
  ['unconfirmed', 'failed', 'completed'],
  ['completed', 'unconfirmed', 'completed'],
  ['inProgress', 'unconfirmed', 'completed'],
])('one new booking, for a payment that is %s beside one that is %s: %s', (reportedStatus, other, state) => {
  const twin: PendingPayment = {...deposit, id: 'p2', reportedStatus: other};
  expect(findTransaction({...deposit, reportedStatus}, [booking('new', 25_00)], [twin]).status).toBe(state);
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
  return createEntryFixture({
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
  ['the same picks and fee', entryOf(same, {fee: 25_00}), 'completed'],
  ['a record that says less', entryOf({q1: undefined, q2: undefined}), 'completed'],
  ['an entry that was there before', entryOf(same, {fee: 25_00, _id: 'old'}), 'notFound'],
  ['another fee', entryOf(same, {fee: 10_00}), 'notFound'],
  ['another side', entryOf({q1: 'under', q2: 'under'}, {fee: 25_00}), 'notFound'],
  ['a pick more', entryOf({...same, q3: 'over'}, {fee: 25_00}), 'notFound'],
  ['another contest', entryOf(same, {fee: 25_00, contestId: 'c2'}), 'notFound'],
])('among the entries: %s', (_, entry, status) => {
  expect(findEntry(entryPayment, [entry], [])).toMatchObject({status});
});

const day = 24 * 60;
test.each<
  [string, PaymentLookup['status'], PendingPayment, number, {isOver: boolean; isAskedAbout: boolean}]
>([
  ['while a server may work on it', 'notFound', deposit, 0.9, {isOver: false, isAskedAbout: true}],
  ['when that time is over', 'notFound', deposit, 1, {isOver: true, isAskedAbout: false}],
  ['as long as nothing can be read', 'unavailable', deposit, 5, {isOver: false, isAskedAbout: false}],
  ['while a bank has it', 'pending', deposit, 3 * day, {isOver: false, isAskedAbout: true}],
  [
    'once it was asked about',
    'pending',
    {...deposit, wasPromptShown: true},
    3 * day,
    {isOver: false, isAskedAbout: false},
  ],
  [
    'after 400 days',
    'pending',
    {...deposit, wasPromptShown: true},
    400 * day,
    {isOver: true, isAskedAbout: false},
  ],
  ['after 400 days without a word', 'unavailable', deposit, 400 * day, {isOver: true, isAskedAbout: false}],
])('a payment %s (%s)', (_, status, payment, minutes, expected) => {
  const now = sentAt + minutes * minute;
  const found = {
    isOver: isSettled(payment, {status}, now),
    isAskedAbout: isDuplicateRisk(payment, {status}, now),
  };
  expect(found).toEqual(expected);
});
