import {PaymentMethod} from '@/constants/payments';
import {EntryStatus, PaymentTransactionStatuses} from '@/constants/schema';
import {contestService} from '@/services/ContestService';
import {paymentService} from '@/services/PaymentService';
import type {CreatedEntry} from '@/services/records';
import type {EntryDetails, PendingPayment} from '@/store/payments';
import {readTimeout, withTimeout} from '@/utils';

import {findEntry, findTransaction, type PaymentLookup} from './paymentLookup';
import {fetchActiveEntries, fetchSettledEntries, fetchRecordsSince, fetchTransactions} from './fetchRecords';
import {getPendingPayments} from './pendingPayments';

const {pending, completed, failed, denied} = PaymentTransactionStatuses;

/** Only what is known to be good counts as accepted. */
const accepted: string[] = [EntryStatus.active, EntryStatus.open, EntryStatus.upcoming, EntryStatus.closed];
const refused: string[] = [EntryStatus.rejected, EntryStatus.canceled];

const othersThan = (payment: PendingPayment) =>
  getPendingPayments(payment.kind).filter(({id}) => id !== payment.id);

async function askForEntry(
  {contestId}: EntryDetails,
  amount: number,
  entryId: string,
): Promise<PaymentLookup> {
  // It is there and paid for, also when it can't be read.
  const stub: CreatedEntry = {_id: entryId, entryStatus: EntryStatus.pending, entryFee: amount};
  const read = withTimeout(contestService.getPendingEntry({contestId, entryId}), readTimeout);
  const entry = (await read.catch(() => undefined))?.entry ?? stub;
  if (refused.includes(entry.entryStatus)) return {status: 'rejected', recordId: entryId};
  return {status: accepted.includes(entry.entryStatus) ? 'completed' : 'pending', recordId: entryId, entry};
}

async function findPaidEntry(payment: PendingPayment & EntryDetails): Promise<PaymentLookup> {
  if (payment.entryId) return askForEntry(payment, payment.amount, payment.entryId);
  let finding = findEntry(payment, await fetchActiveEntries(), othersThan(payment));
  // Its games may be over by now.
  if (finding.status === 'notFound') {
    finding = findEntry(payment, await fetchRecordsSince(payment, fetchSettledEntries), othersThan(payment));
  }
  return finding.recordId ? askForEntry(payment, payment.amount, finding.recordId) : finding;
}

/** Nothing when the id leads nowhere, or the payment service is down. */
async function askProvider(playerId: string, method: PaymentMethod, id: string) {
  const read =
    method === PaymentMethod.MONEYLINE
      ? paymentService.getTransactionByTransactionId({userId: playerId, pnmPaymentIdentifier: id})
      : paymentService.getTransaction({userId: playerId, transactionId: id});
  return (await withTimeout(read, readTimeout).catch(() => undefined))?.status;
}

async function findMovedMoney(payment: PendingPayment): Promise<PaymentLookup> {
  const transactionId = payment.kind === 'deposit' ? payment.transactionId : undefined;
  // Of one that is known to be made, only the booking is looked for.
  if (payment.kind === 'deposit' && transactionId && payment.reportedStatus !== 'completed') {
    const status = await askProvider(payment.playerId, payment.method, transactionId);
    if (status === completed) return {status: 'completed'};
    if (status === failed || status === denied) return {status: 'rejected'};
    if (status === pending) return {status: 'pending'};
  }
  const transactions = await fetchRecordsSince(payment, fetchTransactions);
  const finding = findTransaction(payment, transactions, othersThan(payment));
  return transactionId && finding.status === 'notFound' ? {status: 'pending'} : finding;
}

/** Asks the backend what has become of a payment. A failure is a finding as well. */
export async function findPayment(payment: PendingPayment): Promise<PaymentLookup> {
  try {
    return await (payment.kind === 'entry' ? findPaidEntry(payment) : findMovedMoney(payment));
  } catch {
    return {status: 'unavailable'};
  }
}
