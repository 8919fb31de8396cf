/**
 * The life cycle of a payment (a deposit, a withdrawal, or an entry fee):
 *
 * 1. `payOnce` saves the payment on the device and sends it to the server once.
 * 2. If the response is lost or doesn't contain the final outcome, `payOnce` looks up the payment on the backend.
 * 3. The screen shows the outcome. If it is final, the saved payment is removed.
 * 4. Otherwise, `useTrackPendingPayments` repeats the lookup until the outcome is final, and shows it in a banner. This
 *    also works after the player restarts the app or logs in again.
 * 5. If the player pays again in the meantime, `useDuplicatePaymentCheck` warns that both payments may go through.
 *
 * Each transaction or entry belongs to one payment. As soon as a payment has found its own, `claimRecord` saves that,
 * and lookups of other payments ignore it.
 *
 * The tables above `PaymentLookup` show what happens in each case.
 */
import {isConnected} from '@/platform/network';
import type {CreatedEntry} from '@/services/records';
import {isUnconfirmedBankDeposit, maxProcessingTime} from '@/store/payments';
import {
  responseTimeout,
  retryOnce,
  toError,
  reportError,
  sleep,
  NoResponseError,
  isDefiniteFailure,
  type OperationError,
} from '@/utils';

import {findAndClaimRecord} from './findAndClaimRecord';
import {isSettled, type PaymentLookup} from './paymentLookup';
import type {ExistingIdsRequest} from './fetchRecords';
import {claimRecord, getPendingPayment, getPendingWithdrawal, updatePayment} from './pendingPayments';
import {resolvePendingPayment} from './resolvePendingPayment';
import {savePendingPayment, type NewPayment} from './savePendingPayment';

/** Information about a payment from the server's response or the bank's page. */
type PaymentResponse = {
  /** ID of an accepted deposit. Used for lookups. */
  transactionId?: string;
  /** The created entry. The server may still reject it. */
  entry?: CreatedEntry;
  /** Set this if the outcome is already known. Otherwise, `payOnce` looks up the payment. */
  lookup?: PaymentLookup;
};

/** The outcome that the player sees after a payment. It may not be final. */
export type PaymentOutcome =
  /** The payment went through. */
  | {status: 'completed'; entry?: CreatedEntry; recordId?: string}
  /** The server accepted the payment and is still processing it. */
  | {status: 'pending'; entry?: CreatedEntry}
  /** The server declined the payment or never received it. The player wasn't charged. */
  | {status: 'failed'; error: OperationError}
  /** The server accepted the payment but declined it later. The player was refunded. */
  | {status: 'rejected'; recordId?: string}
  /** The payment may have gone through, or may still go through. */
  | {status: 'unconfirmed'};

type PaymentSteps = {
  /** The result of calling `fetchExistingIds` before the payment. */
  existingIds: ExistingIdsRequest;
  /** The delay before each lookup, in milliseconds. */
  delays: number[];
  /** Sends the payment. `id` identifies the saved payment. */
  send: (id: string) => Promise<PaymentResponse>;
  /**
   * Shows the outcome and resolves when the player has seen it. If the outcome isn't final, the payment is saved with
   * the returned status, or as `unconfirmed` by default.
   */
  showOutcome: (outcome: PaymentOutcome) => Promise<'abandoned' | 'failed' | void>;
};

/** Makes a payment without ever charging the player twice. Used for all deposits, withdrawals, and paid entries. */
export async function payOnce(payment: NewPayment, {existingIds, delays, send, showOutcome}: PaymentSteps) {
  // If the player confirms a withdrawal again after a lost response, reuse the saved payment. The server pays out each
  // withdrawal only once.
  const previousAttempt =
    payment.kind === 'withdrawal' ? getPendingWithdrawal(payment.withdrawalId) : undefined;
  const id = previousAttempt?.id ?? (await savePendingPayment(payment, existingIds));
  if (!id) return;
  if (previousAttempt) {
    updatePayment(id, {reportedStatus: 'inProgress', processingDeadline: Date.now() + maxProcessingTime});
  }

  const outcome = await sendPayment(id, () => send(id), delays, Boolean(previousAttempt));
  const isInProgress = () => getPendingPayment(id)?.reportedStatus === 'inProgress';
  if (!isInProgress()) {
    // The player logged out or paid again. `useTrackPendingPayments` will show the outcome. A deadline of 0 makes it
    // report the failure immediately.
    if (outcome.status === 'failed') updatePayment(id, {processingDeadline: 0});
    return;
  }

  try {
    const reportedStatus = await showOutcome(outcome);
    if (!isInProgress()) return;
    switch (outcome.status) {
      case 'completed':
      case 'rejected':
        resolvePendingPayment(id, outcome);
        break;
      case 'failed':
        resolvePendingPayment(id, {status: 'rejected'});
        break;
      case 'pending':
      case 'unconfirmed':
        updatePayment(id, {
          reportedStatus: reportedStatus ?? 'unconfirmed',
          isKnownToPlayer: outcome.status === 'pending',
        });
        break;
    }
  } catch (cause) {
    reportError(cause);
    updatePayment(id, {reportedStatus: 'unconfirmed'});
  }
}

/** Sends the payment and waits for its outcome. Set `isRetry` if the same payment was sent before. */
async function sendPayment(
  id: string,
  send: () => Promise<PaymentResponse>,
  delays: number[],
  isRetry: boolean,
): Promise<PaymentOutcome> {
  let response: PaymentResponse = {};
  let error: OperationError = new NoResponseError();
  const wasConnected = await isConnected();
  const sentAt = Date.now();
  try {
    response = await waitForResponse(send(), id);
  } catch (cause) {
    error = toError(cause);
    // Check the connection again, because devices may briefly appear offline while they switch networks.
    const wasOffline = !wasConnected && !(await isConnected());
    const hasAttemptFailed = wasOffline || isCertainFailure(error);
    // If a retry fails, the first attempt may still have gone through.
    if (hasAttemptFailed && !isRetry) return {status: 'failed', error};
    // The server may have only just received the request. Assume that requests arrive within `maxProcessingTime`.
    const latestProcessingStart = Math.min(Date.now(), sentAt + maxProcessingTime);
    updatePayment(id, {
      processingDeadline: latestProcessingStart + maxProcessingTime,
      ...(isPendingError(error) && {wasReportedPending: true}),
    });
  }

  if (response.transactionId) updatePayment(id, {transactionId: response.transactionId});
  if (response.entry) claimRecord(id, response.entry._id, {isCertain: true});

  const lookupStart = Date.now();
  const lookup = response.lookup ?? (await waitForDecision(id, delays));
  return getOutcome(id, lookup, lookupStart, response, error);
}

/**
 * Waits for the response. If it takes long, also looks up the payment, because the server may have processed it without
 * responding.
 */
async function waitForResponse(request: Promise<PaymentResponse>, id: string): Promise<PaymentResponse> {
  for (;;) {
    const response = await Promise.race([request, sleep(responseTimeout)]);
    if (response) return response;

    const payment = getPendingPayment(id);
    if (payment?.reportedStatus !== 'inProgress') return request;
    // Don't look up bank deposits. A long wait is normal while the player is on the bank's page.
    if (isUnconfirmedBankDeposit(payment)) return request;

    const lookup = await Promise.race([request.then(() => undefined), findAndClaimRecord(payment)]);
    if (lookup?.status === 'completed') return {lookup};
    // The server has accepted the payment, so stop waiting for the response.
    if (lookup?.status === 'pending') return {};
  }
}

/** Returns whether the payment service has accepted the payment, but not processed it yet. */
const isPendingError = ({errorCode}: OperationError) => errorCode === 'payments.0';

/**
 * Returns whether the server declined or never processed the payment. After other errors, the payment may have gone
 * through.
 */
function isCertainFailure(error: OperationError) {
  if (isPendingError(error)) return false;
  return isDefiniteFailure(error) || String(error.errorCode).startsWith('payments.');
}

/** Looks up the payment after each delay until the server has made a final decision. */
async function waitForDecision(id: string, delays: number[]) {
  let lookup: PaymentLookup = {status: 'unavailable'};
  for (const delay of delays.length ? delays : [0]) {
    await sleep(delay);
    const payment = getPendingPayment(id);
    if (payment?.reportedStatus !== 'inProgress') break;
    lookup = await retryOnce(() => findAndClaimRecord(payment));
    if (lookup.status === 'completed' || lookup.status === 'rejected') break;
  }
  return lookup;
}

/** Combines the lookup result with the server's response. `error` is returned if the payment failed. */
function getOutcome(
  id: string,
  lookup: PaymentLookup,
  lookupStart: number,
  response: PaymentResponse,
  error: OperationError,
): PaymentOutcome {
  // Merge both entries, because the one from the lookup may lack fields, such as the spin result.
  const entry = lookup.entry ? {...response.entry, ...lookup.entry} : response.entry;
  if (lookup.status === 'completed') return {status: 'completed', entry, recordId: lookup.recordId};
  if (lookup.status === 'rejected') return {status: 'rejected', recordId: lookup.recordId};

  const isAccepted = lookup.status === 'pending' || response.transactionId || response.entry;
  if (isAccepted) return {status: 'pending', entry};

  const payment = getPendingPayment(id);
  // Use the time before the lookup, because the server may have processed the payment during a slow one.
  const hasFailed = payment && isSettled(payment, lookup, lookupStart);
  return hasFailed ? {status: 'failed', error} : {status: 'unconfirmed'};
}
