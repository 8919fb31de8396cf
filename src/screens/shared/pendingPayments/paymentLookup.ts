import type {ContestEntry, CreatedEntry, WalletTransaction} from '@/services/records';
import type {EntryDetails, PendingPayment} from '@/store/payments';
import {getQuestionIds} from '@/utils';

/** What the backend says of a payment. */
export type PaymentLookup = {
  /** A `pending` one is there, and its server has yet to decide. An `absent` one may only be late. */
  status: 'completed' | 'pending' | 'rejected' | 'notFound' | 'unavailable';
  /** The transaction or entry that it has become. */
  recordId?: string;
  entry?: CreatedEntry;
};

type Listed = {id: string; date: string};

const second = 1000;
const minute = 60 * second;
const day = 24 * 60 * minute;

/** Servers tell their time by the second, and not all have the same. An earlier payment of the same amount is older. */
const clockDifference = 2 * second;
/** Until a payment is booked that was sent. */
const bookingTime = 2 * minute;
/** A bank may take days. */
const longestWait = 7 * day;
/** Even where nothing can be read about it, a payment is not looked for longer. */
const longestSearch = 60 * day;

/** By the clock of those who book it, as far as that is known. */
export const getSentAt = ({sentAt, sentAtServer}: PendingPayment) =>
  typeof sentAtServer === 'number' ? sentAtServer : sentAt;

/** Which of these, the newest first, is the payment. What was there before tells best; else the time has to. */
function findAmong(payment: PendingPayment, fitting: Listed[]): PaymentLookup {
  const {existingIds, hasAllExistingIds, sentAtServer} = payment;
  const others = fitting.filter(({id}) => !existingIds.includes(id));
  const isClose = ({date}: Listed) => {
    const delay = Date.parse(date) - getSentAt(payment);
    return -clockDifference < delay && delay < bookingTime;
  };
  const own = hasAllExistingIds ? others.at(-1) : others.find(isClose);
  if (own) return {status: 'completed', recordId: own.id};
  // Any of them may be the payment.
  const isUntold = !hasAllExistingIds && sentAtServer === 'unknown' && others.length > 0;
  return {status: isUntold ? 'unavailable' : 'notFound'};
}

/** Fees, prizes and refunds of games may have any amount, and so may what the house gives and takes back. */
const isOther = (description = '') =>
  /\b(entry|winnings|refund|correction|bonus|referral|adjustment|expir\w+|reject\w+)\b/i.test(description);

/** Its booking is there, or about to be: no other payment of its amount may take it for its own. */
const isCertain = (payment: PendingPayment) =>
  payment.reportedStatus === 'completed' ||
  payment.reportedStatus === 'inProgress' ||
  (payment.kind === 'deposit' && Boolean(payment.transactionId));

/** Whether what was found may have come of another payment, which is surer to be there. */
const mayBeAnothers = (payment: PendingPayment, others: PendingPayment[]) =>
  !isCertain(payment) &&
  others.some(other => other.kind === payment.kind && other.amount === payment.amount && isCertain(other));

/** A deposit or a withdrawal among the player's transactions. `others` are the other open payments. */
export function findTransaction(
  payment: PendingPayment,
  transactions: WalletTransaction[],
  others: PendingPayment[],
): PaymentLookup {
  const amount = payment.kind === 'deposit' ? payment.amount : -payment.amount;
  const fitting = transactions.filter(
    transaction => Number(transaction.amount) === amount && !isOther(transaction.description),
  );
  const finding = findAmong(
    payment,
    fitting.map(({_id, date}) => ({id: _id, date})),
  );
  return finding.status === 'completed' && mayBeAnothers(payment, others) ? {status: 'unavailable'} : finding;
}

const pickedIn = ({selections}: EntryDetails) => String(Object.keys(selections).sort());

/** What a record leaves out contradicts nothing. */
function fits(payment: EntryDetails, fee: number, entry: ContestEntry) {
  const {contestId, sides} = payment;
  if (entry.contestId !== contestId) return false;
  if (String(getQuestionIds(entry).sort()) !== pickedIn(payment)) return false;
  const listedFee = Number(entry.header?.entry?.additionalOptions?.entryFee ?? fee);
  if (listedFee !== fee) return false;
  return (entry.selections ?? []).every(({questionId, question}) => {
    const side = sides[questionId ?? question?._id ?? ''];
    const listedSide = question?.title?.additionalOptions?.type;
    return !side || !listedSide || listedSide === side;
  });
}

/** A paid entry among the player's: picks, sides and fee must be the same. `others` are the other open payments. */
export function findEntry(
  payment: PendingPayment & EntryDetails,
  entries: ContestEntry[],
  others: PendingPayment[],
): PaymentLookup {
  const twins = others
    .filter(other => other.kind === 'entry')
    .filter(other => pickedIn(other) === pickedIn(payment));
  const identified = twins.flatMap(({entryId}) => entryId ?? []);
  const finding = findAmong(
    {...payment, existingIds: [...payment.existingIds, ...identified]},
    entries
      .filter(entry => fits(payment, payment.amount, entry))
      .sort((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt))
      .map(({_id, createdAt}) => ({id: _id, date: createdAt})),
  );
  const unidentified = twins.filter(({entryId}) => !entryId);
  return finding.status === 'completed' && mayBeAnothers(payment, unidentified)
    ? {status: 'unavailable'}
    : finding;
}

export const mayStillArrive = ({processingDeadline}: PendingPayment, now = Date.now()) =>
  now < processingDeadline;

/** Whether there is nothing more to find out about it. */
export function isSettled(payment: PendingPayment, {status}: PaymentLookup, now = Date.now()) {
  if (status === 'completed' || status === 'rejected') return true;
  if (status === 'notFound') return !mayStillArrive(payment, now);
  return now - payment.sentAt > (status === 'pending' ? longestWait : longestSearch);
}

/** Whether its player is to be asked before the next payment. */
export function isDuplicateRisk(payment: PendingPayment, {status}: PaymentLookup, now = Date.now()) {
  return mayStillArrive(payment, now) || (status === 'pending' && !payment.wasPromptShown);
}
