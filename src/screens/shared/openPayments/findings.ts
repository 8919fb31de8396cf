import type {ContestEntry, WalletTransaction} from '@/services/records';
import type {EntryDetails, OpenPayment} from '@/store/payments';
import {questionIdsOf} from '@/utils';

/** What the backend's lists say of a payment whose answer nobody has. */
export type Finding =
  {state: 'made'; bookingId?: string} | {state: 'failed' | 'absent' | 'unclear' | 'unread'};

type Listed = {id: string; date: string};

const second = 1000;
const minute = 60 * second;
const day = 24 * 60 * minute;

/** As far as the clock of a device that sets itself may be ahead. An earlier payment of the same amount is older. */
const clockDifference = 5 * second;
/** Until a payment is booked that was sent. */
const bookingTime = 2 * minute;

/**
 * Which of these, the newest first, is the payment. Only what was there before can tell: the device's clock may be
 * wrong, so that it is asked for nothing but to confirm.
 */
function findAmong({known, knowsAll, twins, sentAt}: OpenPayment, fitting: Listed[]): Finding {
  const others = fitting.filter(({id}) => !known.includes(id));
  if (knowsAll) {
    const own = others.reverse()[twins];
    return own ? {state: 'made', bookingId: own.id} : {state: 'absent'};
  }
  if (!others.length) return {state: 'absent'};
  const own = others.find(({date}) => {
    const delay = Date.parse(date) - sentAt;
    return -clockDifference < delay && delay < bookingTime;
  });
  return own ? {state: 'made', bookingId: own.id} : {state: 'unclear'};
}

/** Fees, prizes and refunds of games may have any amount. */
const isOfGame = (description = '') => /\b(entry|winnings|refund|correction)\b/i.test(description);

/** A deposit or a withdrawal among the player's transactions. */
export function findTransaction(payment: OpenPayment, transactions: WalletTransaction[]) {
  const amount = payment.kind === 'deposit' ? payment.amount : -payment.amount;
  const fitting = transactions.filter(
    transaction => transaction.amount === amount && !isOfGame(transaction.description),
  );
  return findAmong(
    payment,
    fitting.map(({_id, date}) => ({id: _id, date})),
  );
}

/** What a record leaves out contradicts nothing. */
function fits({contestId, selections, sides}: EntryDetails, fee: number, entry: ContestEntry) {
  if (entry.contestId !== contestId) return false;
  if (String(questionIdsOf(entry).sort()) !== String(Object.keys(selections).sort())) return false;
  const listedFee = Number(entry.header?.entry?.additionalOptions?.entryFee ?? fee);
  if (listedFee !== fee) return false;
  return (entry.selections ?? []).every(({questionId, question}) => {
    const side = sides[questionId ?? question?._id ?? ''];
    const listedSide = question?.title?.additionalOptions?.type;
    return !side || !listedSide || listedSide === side;
  });
}

/** A paid entry among the player's: picks, sides and fee must be the same. */
export const findEntry = (payment: OpenPayment & EntryDetails, entries: ContestEntry[]) =>
  findAmong(
    payment,
    entries
      .filter(entry => fits(payment, payment.amount, entry))
      .sort((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt))
      .map(({_id, createdAt}) => ({id: _id, date: createdAt})),
  );

const leastSearches = 3;

/** Until a payment that nobody finds counts as never made. */
function patienceFor(payment: OpenPayment) {
  // It was accepted, and may take a bank days.
  if ('transactionId' in payment || 'entryId' in payment) return 7 * day;
  if (payment.kind !== 'deposit') return 2 * minute;
  return payment.isGivenUp ? minute : 10 * minute;
}

/** Several searches must have failed as well: the device's clock may have been moved. */
export const isLost = (payment: OpenPayment, now: number) =>
  payment.searches >= leastSearches && now - payment.sentAt >= patienceFor(payment);
