import {PaymentTransactionStatuses} from '@/constants/schema';
import type {PaymentTransaction} from '@/services/records';
import {sleep, withinTime, type Outcome} from '@/utils';

/** Reads that take longer count as failed. */
const readLimit = 15_000;

type Poll = {
  /** In milliseconds, one before each read. */
  delays: number[];
  read: (controller: AbortController) => Promise<Outcome<PaymentTransaction>>;
  /** Aborted when the player no longer waits. */
  controller: AbortController;
};

/** Whether the deposit was seen completed. Otherwise nobody knows yet: a refused one may still be paid. */
export async function pollTransaction({delays, read, controller}: Poll) {
  for (const delay of delays) {
    if (controller.signal.aborted) return false;
    await sleep(delay);
    const transaction = await withinTime(read(controller), readLimit).catch(() => undefined);
    if (!transaction || transaction.error) return false;
    if (transaction.status === PaymentTransactionStatuses.completed) return true;
  }
  return false;
}
