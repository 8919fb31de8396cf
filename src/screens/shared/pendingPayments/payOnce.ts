import {isConnected} from '@/platform/network';
import type {CreatedEntry} from '@/services/records';
import {isUnconfirmedBankDeposit, maxProcessingTime} from '@/store/payments';
import {
  responseTimeout,
  retryOnce,
  toError,
  recordFailure,
  sleep,
  NoResponseError,
  isDefiniteFailure,
  type OperationError,
} from '@/utils';

import {findPayment} from './findPayment';
import {isSettled, type PaymentLookup} from './paymentLookup';
import type {ExistingIds} from './fetchRecords';
import {
  resolvePendingPayment,
  linkPaymentToEntry,
  savePendingPayment,
  getPendingPayment,
  getPendingWithdrawal,
  updatePayment,
  type NewPayment,
} from './pendingPayments';

/** What a server answers to a payment. */
export type PaymentResponse = {
  isCompleted?: boolean;
  /** It has been taken, and has yet to be decided. By this it is asked for. */
  transactionId?: string;
  entry?: CreatedEntry;
  /** The player has closed the page on which they might have paid, and waits for nothing. */
  hasClosedPage?: boolean;
};

/** What has become of a payment by the time its player wants to know. */
export type PaymentOutcome =
  | {status: 'completed'; entry?: CreatedEntry; recordId?: string}
  /** Its server has it, and has yet to decide. */
  | {status: 'pending'; entry?: CreatedEntry}
  /** Refused, or never arrived. */
  | {status: 'failed'; error: OperationError}
  /** Taken first, refused later, and given back. */
  | {status: 'rejected'}
  /** Nobody knows: it may have been made, or may be at any moment. */
  | {status: 'unconfirmed'};

type Road = {
  /** The player's payments at the press. */
  existingIds: ExistingIds;
  /** In milliseconds, one before each look at what has become of it. */
  delays: number[];
  send: (id: string) => Promise<PaymentResponse>;
  /**
   * Says it in words, and resolves when the player has seen them. Where nobody knows the outcome, it may give back what
   * the player believes all the same.
   */
  showOutcome: (ending: PaymentOutcome) => Promise<'abandoned' | 'failed' | void>;
};

/**
 * The one road for money. Every deposit, withdrawal and entry is noted on the device, sent once, and looked for when its
 * answer gets lost. The note stays until the player knows the outcome: what can't be told here, because nobody knows it
 * yet or the player has left, is found out and told by `useFollowPayments`.
 */
export async function payOnce(payment: NewPayment, {existingIds, delays, send, showOutcome}: Road) {
  // However often a player says yes to a withdrawal, it is the same one.
  const unanswered =
    payment.kind === 'withdrawal' ? getPendingWithdrawal(payment.withdrawalId)?.id : undefined;
  const id = unanswered ?? (await savePendingPayment(payment, existingIds));
  if (!id) return;
  if (unanswered)
    updatePayment(id, {reportedStatus: 'inProgress', processingDeadline: Date.now() + maxProcessingTime});

  const ending = await make(id, () => send(id), delays, Boolean(unanswered));
  const isAwaited = () => getPendingPayment(id)?.reportedStatus === 'inProgress';
  if (!isAwaited()) {
    // The player has logged out or paid again meanwhile, and hears of it as news.
    if (ending.status === 'failed') updatePayment(id, {processingDeadline: 0});
    return;
  }
  try {
    const reportedStatus = await showOutcome(ending);
    if (!isAwaited()) return;
    if (ending.status === 'completed') resolvePendingPayment(id, ending);
    else if (ending.status === 'failed' || ending.status === 'rejected')
      resolvePendingPayment(id, {status: 'rejected'});
    else updatePayment(id, {reportedStatus: reportedStatus ?? 'unconfirmed'});
  } catch (cause) {
    recordFailure(cause);
    updatePayment(id, {reportedStatus: 'unconfirmed'});
  }
}

/** The backend has said no, and why. After any other failure it may have done what it was asked. */
const isRejectionError = (error: OperationError) =>
  error.errorCode !== 'payments.0' &&
  (isDefiniteFailure(error) || String(error.errorCode).startsWith('payments.'));

async function make(
  id: string,
  send: () => Promise<PaymentResponse>,
  delays: number[],
  isRepeated: boolean,
): Promise<PaymentOutcome> {
  let answer: PaymentResponse = {};
  let failure: OperationError = new NoResponseError();
  let finding: PaymentLookup | undefined;
  const wasConnected = await isConnected();
  const sentAt = Date.now();
  try {
    const sent = send();
    finding = await findBefore(sent, id);
    if (!finding) answer = await sent;
  } catch (cause) {
    failure = toError(cause);
    // A phone that changes networks takes itself for offline while its requests already arrive.
    const neverLeft = !wasConnected && !(await isConnected());
    // Of a repeated one, the first may have been carried out.
    if (!isRepeated && (neverLeft || isRejectionError(failure))) return {status: 'failed', error: failure};
    // A server that was silent until now may be at work still; not after a phone has slept for long.
    updatePayment(id, {
      processingDeadline: Math.min(Date.now(), sentAt + maxProcessingTime) + maxProcessingTime,
    });
  }
  if (answer.isCompleted) return {status: 'completed'};
  if (answer.transactionId) updatePayment(id, {transactionId: answer.transactionId});
  if (answer.entry) linkPaymentToEntry(id, answer.entry._id);

  if (finding?.status !== 'completed')
    finding = answer.hasClosedPage ? {status: 'notFound'} : await lookFor(id, delays);
  const {status, recordId} = finding;
  // One that can't be read yet is found without its spin.
  const entry = finding.entry ? {...answer.entry, ...finding.entry} : answer.entry;
  if (status === 'completed') return {status, entry, recordId};
  if (status === 'rejected') return {status: 'rejected'};
  if (status === 'pending' || answer.transactionId || answer.entry) return {status: 'pending', entry};
  const payment = getPendingPayment(id);
  return payment && isSettled(payment, finding)
    ? {status: 'failed', error: failure}
    : {status: 'unconfirmed'};
}

/**
 * A server that falls silent may have carried a payment out, so it is looked for beside the wait for its answer. Nothing
 * when the answer comes first.
 */
async function findBefore(sent: Promise<unknown>, id: string): Promise<PaymentLookup | undefined> {
  const answered = sent.then(
    () => undefined,
    () => undefined,
  );
  let isAnswered = false;
  void answered.then(() => (isAnswered = true));
  for (;;) {
    await Promise.race([answered, sleep(responseTimeout)]);
    const payment = getPendingPayment(id);
    // At the bank, its page answers.
    if (isAnswered || payment?.reportedStatus !== 'inProgress' || isUnconfirmedBankDeposit(payment))
      return answered;
    const finding = await Promise.race([answered, findPayment(payment)]);
    if (finding?.status === 'completed' || finding?.status === 'pending') return finding;
  }
}

/** Looks after each delay until it is decided. */
async function lookFor(id: string, delays: number[]) {
  let finding: PaymentLookup = {status: 'unavailable'};
  for (const delay of delays.length ? delays : [0]) {
    await sleep(delay);
    const payment = getPendingPayment(id);
    if (payment?.reportedStatus !== 'inProgress') break;
    finding = await retryOnce(() => findPayment(payment));
    if (finding.entry) linkPaymentToEntry(id, finding.entry._id);
    if (finding.status === 'completed' || finding.status === 'rejected') break;
  }
  return finding;
}
