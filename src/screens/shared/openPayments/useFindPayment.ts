import {PaymentMethod} from '@/constants/payments';
import {EntryStatus, PaymentTransactionStatuses} from '@/constants/schema';
import {useTransaction} from '@/screens/wallet/deposits/useTransaction';
import {useContestService} from '@/services';
import {isSignedInAs} from '@/store';
import type {DepositDetails, EntryDetails, OpenPayment} from '@/store/payments';
import {answerTime, askTwice, readLimit, sleep, withinTime} from '@/utils';

import {findEntry, findTransaction, type Finding} from './findings';
import {openPayment, readEntries, readSettledEntries, readTransactions} from './notes';

const {completed, failed, denied} = PaymentTransactionStatuses;
const {pending, reserved, rejected} = EntryStatus;

/** Asks the backend what has become of a payment whose answer nobody has. */
export function useFindPayment() {
  const contestService = useContestService();
  const {getTransaction, getTransactionByTransactionId} = useTransaction();

  const askProvider = async ({method}: DepositDetails, id: string): Promise<Finding> => {
    const read =
      method === PaymentMethod.MONEYLINE
        ? getTransactionByTransactionId({pnmPaymentIdentifier: id})
        : getTransaction({transactionId: id});
    const {status, error} = await withinTime(read, readLimit);
    if (error) throw error;
    if (status === completed) return {state: 'made'};
    return {state: status === failed || status === denied ? 'failed' : 'unclear'};
  };

  const askForEntry = async ({contestId}: EntryDetails, entryId: string): Promise<Finding> => {
    const {entry} = await withinTime(contestService.getPendingEntry({contestId, entryId}), readLimit);
    if (entry.entryStatus === rejected) return {state: 'failed'};
    const isDecided = entry.entryStatus !== pending && entry.entryStatus !== reserved;
    return isDecided ? {state: 'made', bookingId: entryId} : {state: 'unclear'};
  };

  const lookForEntry = async (payment: OpenPayment & EntryDetails): Promise<Finding> => {
    const finding = findEntry(payment, await readEntries());
    if (finding.state !== 'absent') return finding;
    // Its games may be over by now.
    return findEntry(payment, await readSettledEntries());
  };

  /** A failure is a finding as well. */
  const findPayment = async (payment: OpenPayment): Promise<Finding> => {
    if (payment.isRefused) return {state: 'failed'};
    try {
      if (payment.kind === 'entry') {
        return await (payment.entryId ? askForEntry(payment, payment.entryId) : lookForEntry(payment));
      }
      if (payment.kind === 'deposit' && payment.transactionId) {
        return await askProvider(payment, payment.transactionId);
      }
      return findTransaction(payment, await readTransactions());
    } catch {
      return {state: 'unread'};
    }
  };

  /** Looks after each delay until the payment is found. */
  const waitForPayment = async (id: string, delays: number[]): Promise<Finding> => {
    let finding: Finding = {state: 'unread'};
    for (const delay of delays) {
      await sleep(delay);
      const payment = openPayment(id);
      if (!payment || !isSignedInAs(payment.playerId)) return {state: 'unread'};
      finding = await askTwice(() => findPayment(payment));
      if (finding.state === 'made') break;
    }
    return finding;
  };

  /**
   * The answer to a payment that was sent. Fails as soon as the payment turns out to be made without one: a server that
   * falls silent may have carried it out.
   */
  const answerTo = <Answer>(id: string, sent: Promise<Answer>) =>
    new Promise<Answer>((resolve, reject) => {
      let isAnswered = false;
      sent.then(resolve, reject).finally(() => (isAnswered = true));
      const search = async () => {
        for (;;) {
          await sleep(answerTime);
          const payment = openPayment(id);
          if (isAnswered || !payment || !isSignedInAs(payment.playerId)) return;
          if ((await findPayment(payment)).state === 'made') {
            return reject(new Error('The payment was made, and its answer got lost'));
          }
        }
      };
      void search();
    });

  return {findPayment, waitForPayment, answerTo};
}
