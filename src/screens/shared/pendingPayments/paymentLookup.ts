import {PaymentTransactionStatuses} from '@/constants/schema';
import type {ContestEntry, CreatedEntry, WalletTransaction} from '@/services/records';
import type {EntryDetails, PendingPayment} from '@/store/payments';
import {getQuestionIds} from '@/utils';

import {getSide} from '../entrySubmission/getPickedSides';

type LookupStatus =
  /** The payment went through. */
  | 'completed'
  /** The server accepted the payment and is still processing it. */
  | 'pending'
  /** The server accepted the payment but declined it later. */
  | 'rejected'
  /** The backend has no record of the payment yet. */
  | 'notFound'
  /** The lookup failed, or it's unclear whether the record belongs to this payment. */
  | 'unavailable';

/**
 * The result of looking up a payment on the backend. The tables show what the player sees in each case.
 *
 * **While a screen waits for `payOnce`,** the outcome depends on the server's response and the lookup.
 * "Settled" means that `isSettled` returns true.
 *
 * | Response or lookup                        | Outcome       | Saved payment         | Player sees         |
 * | ----------------------------------------- | ------------- | --------------------- | ------------------- |
 * | response: completed                       | `completed`   | removed (1)           | success message     |
 * | response: declined, or device offline (2) | `failed`      | removed               | error               |
 * | lookup: `completed`                       | `completed`   | removed (1)           | success message     |
 * | lookup: `rejected`                        | `rejected`    | removed               | error               |
 * | lookup: `pending`                         | `pending`     | kept as `unconfirmed` | pending message     |
 * | response: accepted, lookup: no result (3) | `pending`     | kept as `unconfirmed` | pending message     |
 * | lookup: `notFound`, settled               | `failed`      | removed               | error (4)           |
 * | lookup: no result (3)                     | `unconfirmed` | kept as `unconfirmed` | pending message (4) |
 *
 * 1. Deposits and withdrawals are kept as `completed` until their transaction is listed. See `resolvePendingPayment`.
 * 2. If the player confirms a withdrawal again, the app looks it up instead, because the first attempt may have gone
 *    through.
 * 3. The lookup returned `notFound` or `unavailable`.
 * 4. If the player closed the bank's page, they see nothing, and an unconfirmed payment is kept as `abandoned`. If that
 *    page reported an error, they see the error, and an unconfirmed payment is kept as `failed`.
 *
 * **Later,** `useTrackPendingPayments` repeats the lookup until `isSettled` returns true. Then it removes the payment
 * (1) and shows a banner if the player last saw a different status:
 *
 * | `reportedStatus`      | Lookup                            | Banner  |
 * | --------------------- | --------------------------------- | ------- |
 * | `unconfirmed`         | `completed`                       | success |
 * | `unconfirmed`         | `rejected`, `notFound`, `pending` | warning |
 * | `unconfirmed`         | `unavailable`                     | none    |
 * | `abandoned`, `failed` | `completed`                       | success |
 * | `abandoned`, `failed` | any other                         | none    |
 * | `completed`           | any                               | none    |
 *
 * The second table also applies if the player logs out or pays again while a screen is waiting. When the player pays
 * again, `useDuplicatePaymentCheck` removes settled payments too, but shows a banner only for completed ones.
 */
export type PaymentLookup = {
  status: LookupStatus;
  /** ID of the transaction or entry that the payment created. */
  recordId?: string;
  entry?: CreatedEntry;
};

/** Converts the status of a deposit at the payment service. Returns undefined if it's unknown. */
export function toLookupStatus(depositStatus?: string) {
  switch (depositStatus) {
    case PaymentTransactionStatuses.completed:
      return 'completed';
    case PaymentTransactionStatuses.pending:
      return 'pending';
    case PaymentTransactionStatuses.failed:
    case PaymentTransactionStatuses.denied:
      return 'rejected';
    default:
      return undefined;
  }
}

type DatedRecord = {id: string; date: string};

const second = 1000;
const minute = 60 * second;
const day = 24 * 60 * minute;

/**
 * Maximum difference between the clocks of two servers. With a higher value, a payment could be matched with the record
 * of an earlier payment of the same amount.
 */
const maxClockDifference = 2 * second;
/** Maximum time between sending a payment and the date of its transaction or entry. */
const maxRecordDelay = 2 * minute;
/** Maximum time that a payment can be pending. Banks may take days. */
const maxPendingTime = 7 * day;
/** How long to look up a payment if the backend never returns a clear result. */
const maxLookupTime = 60 * day;

/** Returns when the payment was sent. Prefers the server's clock, because record dates use it too. */
export const getSentAt = ({sentAt, sentAtServer}: PendingPayment) =>
  typeof sentAtServer === 'number' ? sentAtServer : sentAt;

const haveSameIds = (ids: string[], otherIds: string[]) =>
  String([...ids].sort()) === String([...otherIds].sort());

/** Returns whether the record of one payment could be mistaken for the record of the other one. */
export function areSimilar(payment: PendingPayment, other: PendingPayment) {
  if (payment.kind === 'entry' && other.kind === 'entry') {
    return haveSameIds(Object.keys(payment.selections), Object.keys(other.selections));
  }
  return payment.kind === other.kind && payment.amount === other.amount;
}

/**
 * Returns how certain it is that the payment has a record. If several payments match the same record, it belongs to the
 * one with the highest number, or else to the one that finds it first.
 */
function getCertainty(payment: PendingPayment) {
  if (payment.reportedStatus === 'completed') return 2;
  // Deposits that the server has accepted usually have a transaction soon. Bank deposits can take days.
  if (payment.kind === 'deposit' && payment.transactionId && mayStillArrive(payment)) return 2;
  // The player has sent this payment last, and is waiting for it.
  return payment.reportedStatus === 'inProgress' ? 1 : 0;
}

/**
 * Finds the payment's record among records with the same amount or the same picks. `records` must be sorted from newest
 * to oldest.
 */
function matchRecord(
  payment: PendingPayment,
  records: DatedRecord[],
  similarPayments: PendingPayment[],
): PaymentLookup {
  const {existingIds, hasAllExistingIds, sentAtServer} = payment;
  const candidates = records.filter(({id}) => !existingIds.includes(id));
  const isDateClose = ({date}: DatedRecord) => {
    const delay = Date.parse(date) - getSentAt(payment);
    return -maxClockDifference < delay && delay < maxRecordDelay;
  };
  // The oldest new record belongs to the payment. If not all older records are known, the date has to match too.
  const newRecords = hasAllExistingIds ? candidates : candidates.filter(isDateClose);
  const record = newRecords.at(-1);
  if (record) {
    const belongsToOther = similarPayments.some(other => getCertainty(other) > getCertainty(payment));
    return belongsToOther ? {status: 'unavailable'} : {status: 'completed', recordId: record.id};
  }
  // Without the server's time, the dates can't be compared, so any candidate may be the payment's record.
  const isAmbiguous = !hasAllExistingIds && sentAtServer === 'unknown' && candidates.length > 0;
  return {status: isAmbiguous ? 'unavailable' : 'notFound'};
}

const isContestOrBonusTransaction = ({description = ''}: WalletTransaction) =>
  /\b(entry|winnings|refund|correction|bonus|referral|adjustment|expir\w+|reject\w+)\b/i.test(description);

/** Looks for a deposit or withdrawal in the player's transactions. */
export function matchTransaction(
  payment: PendingPayment,
  transactions: WalletTransaction[],
  similarPayments: PendingPayment[],
): PaymentLookup {
  const signedAmount = payment.kind === 'deposit' ? payment.amount : -payment.amount;
  const matchingTransactions = transactions.filter(
    transaction => Number(transaction.amount) === signedAmount && !isContestOrBonusTransaction(transaction),
  );
  const records = matchingTransactions.map(({_id, date}) => ({id: _id, date}));
  return matchRecord(payment, records, similarPayments);
}

/** Returns whether the entry matches the payment's contest, picks, and fee. Ignores missing fields. */
function isEntryOfPayment(entry: ContestEntry, payment: PendingPayment & EntryDetails) {
  const {contestId, selections, sides, amount} = payment;
  if (entry.contestId !== contestId) return false;
  if (!haveSameIds(getQuestionIds(entry), Object.keys(selections))) return false;
  const entryFee = Number(entry.header?.entry?.additionalOptions?.entryFee ?? amount);
  if (entryFee !== amount) return false;
  return (entry.selections ?? []).every(({questionId, question}) => {
    const side = sides[questionId ?? question?._id ?? ''];
    const entrySide = getSide(question?.title?.additionalOptions?.type);
    return !side || !entrySide || entrySide === side;
  });
}

/** Looks for a paid entry in the player's entries. */
export function matchEntry(
  payment: PendingPayment & EntryDetails,
  entries: ContestEntry[],
  similarPayments: PendingPayment[],
): PaymentLookup {
  const records = entries
    .filter(entry => isEntryOfPayment(entry, payment))
    .sort((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt))
    .map(({_id, createdAt}) => ({id: _id, date: createdAt}));
  return matchRecord(payment, records, similarPayments);
}

/** Returns whether the server may still be processing the payment. */
export const mayStillArrive = ({processingDeadline}: PendingPayment, now = Date.now()) =>
  now < processingDeadline;

/** Returns whether the lookup result is final. */
export function isSettled(payment: PendingPayment, {status}: PaymentLookup, now = Date.now()) {
  const age = now - payment.sentAt;
  switch (status) {
    case 'completed':
    case 'rejected':
      return true;
    case 'notFound':
      return !mayStillArrive(payment, now);
    case 'pending':
      return age > maxPendingTime;
    case 'unavailable':
      return age > maxLookupTime;
  }
}

/** Returns whether to warn the player before the next payment. */
export function isDuplicateRisk(payment: PendingPayment, lookup: PaymentLookup, now = Date.now()) {
  if (isSettled(payment, lookup, now)) return false;
  // The player saw an error, or has already chosen to pay again.
  if (payment.reportedStatus === 'failed') return false;
  // Payments can be pending for days. After the processing time, warn about them only once.
  const isPendingForLong = lookup.status === 'pending' && !mayStillArrive(payment, now);
  return !(isPendingForLong && payment.wasPromptShown);
}
