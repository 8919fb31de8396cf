import type {ContestEntry, MultiLineChoiceType, WalletTransaction} from '@/services/records';
import {createEntryFixture} from '@/testing/fixtures';
import type {EntryDetails, PendingPayment} from '@/store/payments';

import {matchEntry, matchTransaction, isDuplicateRisk, isSettled, type PaymentLookup} from './paymentLookup';

const minute = 60_000;
const sentAt = Date.parse('2030-05-01T12:00:00Z');
const getDateAfter = (minutes: number) => new Date(sentAt + minutes * minute).toISOString();

const savedPayment = {
  id: 'p1',
  playerId: 'u1',
  amount: 25_00,
  sentAt,
  existingIds: ['old'],
  hasAllExistingIds: true,
  processingDeadline: sentAt + minute,
  reportedStatus: 'unconfirmed' as const,
};
const deposit: PendingPayment = {...savedPayment, kind: 'deposit', method: 'walletCard'};
const depositWithoutOlderIds: PendingPayment = {...deposit, hasAllExistingIds: false};
const withdrawal: PendingPayment = {
  ...savedPayment,
  kind: 'withdrawal',
  method: 'paypal',
  withdrawalId: 'w1',
};

const createTransaction = (
  _id: string,
  amount: number,
  minutes = 0,
  description = '',
): WalletTransaction => ({
  _id,
  amount,
  description,
  date: getDateAfter(minutes),
});

describe('matchTransaction', () => {
  test.each<[PaymentLookup['status'], string, PendingPayment, WalletTransaction[], string | undefined]>([
    [
      'completed',
      'a new transaction with the amount of the deposit',
      deposit,
      [createTransaction('new', 25_00)],
      'new',
    ],
    [
      'completed',
      'a transaction whose amount is a string',
      deposit,
      [createTransaction('new', '2500' as never)],
      'new',
    ],
    [
      'completed',
      'a new transaction even if the clocks differ by hours',
      deposit,
      [createTransaction('new', 25_00, -300)],
      'new',
    ],
    [
      'notFound',
      'a transaction that existed before the deposit',
      deposit,
      [createTransaction('old', 25_00)],
      undefined,
    ],
    [
      'notFound',
      'transactions with other amounts',
      deposit,
      [createTransaction('new', 24_00), createTransaction('newer', -25_00)],
      undefined,
    ],
    [
      'notFound',
      'winnings with the amount of the deposit',
      deposit,
      [createTransaction('new', 25_00, 0, "Pick 'Em Winnings")],
      undefined,
    ],
    [
      'notFound',
      'a bonus with the amount of the deposit',
      deposit,
      [createTransaction('new', 25_00, 0, 'Referral')],
      undefined,
    ],
    [
      'completed',
      'a new transaction with the negative amount of the withdrawal',
      withdrawal,
      [createTransaction('new', -25_00)],
      'new',
    ],
    [
      'notFound',
      'an entry fee with the amount of the withdrawal',
      withdrawal,
      [createTransaction('new', -25_00, 0, 'Whirlo Entry')],
      undefined,
    ],
    [
      'notFound',
      'expired bonus funds with the amount of the withdrawal',
      withdrawal,
      [createTransaction('new', -25_00, 0, 'Expired Bonus Funds')],
      undefined,
    ],
    [
      'completed',
      'the older of two new transactions',
      deposit,
      [createTransaction('later', 25_00), createTransaction('sooner', 25_00)],
      'sooner',
    ],
    [
      'notFound',
      'an empty list if the older transactions are unknown',
      depositWithoutOlderIds,
      [],
      undefined,
    ],
    [
      'completed',
      'a transaction from the minute after the deposit if the older transactions are unknown',
      depositWithoutOlderIds,
      [createTransaction('new', 25_00, 1)],
      'new',
    ],
    [
      'completed',
      'the first of two transactions from the minute after the deposit if the older transactions are unknown',
      depositWithoutOlderIds,
      [createTransaction('second', 25_00, 1), createTransaction('first', 25_00)],
      'first',
    ],
    [
      'notFound',
      'a transaction that existed before the deposit even if other older ones are unknown',
      depositWithoutOlderIds,
      [createTransaction('old', 25_00, 1)],
      undefined,
    ],
    [
      'notFound',
      'a transaction from three seconds before the deposit if the older transactions are unknown',
      depositWithoutOlderIds,
      [createTransaction('some', 25_00, -0.05)],
      undefined,
    ],
    [
      'completed',
      "a transaction with a matching time on the server's clock if the older transactions are unknown",
      {...depositWithoutOlderIds, sentAtServer: sentAt - 5 * minute},
      [createTransaction('later', 25_00), createTransaction('new', 25_00, -4.9)],
      'new',
    ],
    [
      'unavailable',
      "a transaction with another time if the older transactions and the server's clock are unknown",
      {...depositWithoutOlderIds, sentAtServer: 'unknown'},
      [createTransaction('some', 25_00, -5)],
      undefined,
    ],
    [
      'notFound',
      "an older transaction and one with another amount even if the server's clock is unknown",
      {...depositWithoutOlderIds, sentAtServer: 'unknown'},
      [createTransaction('old', 25_00), createTransaction('other', 24_00)],
      undefined,
    ],
  ])('returns the status %s for %s', (status, _, payment, transactions, recordId) => {
    expect(matchTransaction(payment, transactions, [])).toEqual({status, recordId});
  });

  test.each<[PaymentLookup['status'], PendingPayment['reportedStatus'], PendingPayment['reportedStatus']]>([
    ['unavailable', 'unconfirmed', 'completed'],
    ['unavailable', 'unconfirmed', 'inProgress'],
    ['completed', 'unconfirmed', 'failed'],
    ['completed', 'completed', 'unconfirmed'],
    ['completed', 'inProgress', 'unconfirmed'],
  ])(
    'returns the status %s for a transaction that matches both this %s deposit and another %s deposit',
    (expected, reportedStatus, otherReportedStatus) => {
      const otherDeposit: PendingPayment = {...deposit, id: 'p2', reportedStatus: otherReportedStatus};
      const transactions = [createTransaction('new', 25_00)];
      const lookup = matchTransaction({...deposit, reportedStatus}, transactions, [otherDeposit]);
      expect(lookup.status).toBe(expected);
    },
  );
});

test('a new transaction belongs to a deposit that the server has accepted, not to one that a screen is waiting for', () => {
  const waitingDeposit: PendingPayment = {...deposit, reportedStatus: 'inProgress'};
  const acceptedDeposit = {
    ...deposit,
    id: 'p2',
    transactionId: 't1',
    processingDeadline: Date.now() + minute,
  };
  const transactions = [createTransaction('new', 25_00)];
  expect(matchTransaction(waitingDeposit, transactions, [acceptedDeposit]).status).toBe('unavailable');
  expect(matchTransaction(acceptedDeposit, transactions, [waitingDeposit]).status).toBe('completed');
});

const entryDetails: EntryDetails = {
  kind: 'entry',
  contestId: 'c1',
  contestType: 'multiLine',
  contestRenderType: 'multiLine',
  prizeType: 'default',
  selections: {q1: 'q1-over', q2: 'q2-under'},
  sides: {q1: 'over', q2: 'under'},
};
const entryPayment = {...savedPayment, ...entryDetails};

const createEntry = (
  sides: {[questionId: string]: MultiLineChoiceType | undefined},
  {fee, ...fields}: Partial<ContestEntry> & {fee?: number} = {},
) => {
  const text = {i18nKey: 'text'};
  const entry = {i18nKey: 'entries.header.entry', additionalOptions: {entryFee: fee}};
  return createEntryFixture({
    _id: 'new',
    createdAt: getDateAfter(0),
    header: {title: text, entry, payout: text, payoutHeader: text},
    selections: Object.entries(sides).map(([_id, type]) => ({
      indicator: 'none',
      question: {
        _id,
        renderType: 'playerMultiLine',
        title: {i18nKey: 'title', additionalOptions: {type}},
      },
    })),
    ...fields,
  });
};
const sameSides = {q2: 'under', q1: 'over'} as const;

test.each<[PaymentLookup['status'], string, ContestEntry]>([
  ['completed', 'the same picks and fee', createEntry(sameSides, {fee: 25_00})],
  ['completed', 'the same sides, but other choice types', createEntry({q1: 'binaryOver', q2: 'binaryUnder'})],
  ['completed', 'the same questions, but without sides and fee', createEntry({q1: undefined, q2: undefined})],
  [
    'notFound',
    'the same picks and fee that was created before the payment',
    createEntry(sameSides, {fee: 25_00, _id: 'old'}),
  ],
  ['notFound', 'another fee', createEntry(sameSides, {fee: 10_00})],
  ['notFound', 'an opposite pick', createEntry({q1: 'under', q2: 'under'}, {fee: 25_00})],
  ['notFound', 'an opposite pick of another choice type', createEntry({q1: 'binaryUnder', q2: 'under'})],
  ['notFound', 'an additional pick', createEntry({...sameSides, q3: 'over'}, {fee: 25_00})],
  ['notFound', 'another contest', createEntry(sameSides, {fee: 25_00, contestId: 'c2'})],
])('matchEntry returns the status %s for an entry with %s', (status, _, entry) => {
  expect(matchEntry(entryPayment, [entry], [])).toMatchObject({status});
});

const day = 24 * 60;
const depositWithWarning = {...deposit, wasPromptShown: true};

test.each<{
  status: PaymentLookup['status'];
  condition: string;
  payment: PendingPayment;
  minutes: number;
  settled: boolean;
  duplicateRisk: boolean;
}>([
  {
    status: 'notFound',
    condition: 'within the processing time',
    payment: deposit,
    minutes: 0.9,
    settled: false,
    duplicateRisk: true,
  },
  {
    status: 'notFound',
    condition: 'after the processing time',
    payment: deposit,
    minutes: 1,
    settled: true,
    duplicateRisk: false,
  },
  {
    status: 'unavailable',
    condition: 'after the processing time',
    payment: deposit,
    minutes: 5,
    settled: false,
    duplicateRisk: true,
  },
  {
    status: 'pending',
    condition: 'after 3 days',
    payment: deposit,
    minutes: 3 * day,
    settled: false,
    duplicateRisk: true,
  },
  {
    status: 'pending',
    condition: 'after 3 days and a warning',
    payment: depositWithWarning,
    minutes: 3 * day,
    settled: false,
    duplicateRisk: false,
  },
  {
    status: 'pending',
    condition: 'after 400 days',
    payment: depositWithWarning,
    minutes: 400 * day,
    settled: true,
    duplicateRisk: false,
  },
  {
    status: 'unavailable',
    condition: 'after 400 days',
    payment: deposit,
    minutes: 400 * day,
    settled: true,
    duplicateRisk: false,
  },
])(
  'isSettled returns $settled and isDuplicateRisk returns $duplicateRisk for a deposit with the status $status $condition',
  ({status, payment, minutes, settled, duplicateRisk}) => {
    const now = sentAt + minutes * minute;
    expect(isSettled(payment, {status}, now)).toBe(settled);
    expect(isDuplicateRisk(payment, {status}, now)).toBe(duplicateRisk);
  },
);
