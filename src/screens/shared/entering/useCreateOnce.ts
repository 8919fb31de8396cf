import {EntryStatus} from '@/constants/schema';
import {useContestService} from '@/services';
import type {CreatedEntry, CreatedEntryReply} from '@/services/records';
import {store} from '@/store';
import {noteMadeEntry} from '@/store/ui';
import {isRefusal, PlayerChangedError, readLimit, withinTime} from '@/utils';

import {giveUpPayment, identifyPayment, openPayment, refusePayment} from '../openPayments/notes';
import {useFindPayment} from '../openPayments/useFindPayment';

type Creation = {
  /** As which it was noted. */
  paymentId: string;
  contestId: string;
  /** In milliseconds, one before each search for an entry whose answer got lost. */
  delays: number[];
};

/**
 * Sends an entry so that it is never paid for twice. When the answer gets lost on its way, the player's entries tell
 * whether there is one; when they can't be read either, nobody knows, and nothing is given back.
 */
export function useCreateOnce() {
  const contestService = useContestService();
  const {waitForPayment, answerTo} = useFindPayment();

  const recognise = (paymentId: string, entry: CreatedEntry) => {
    identifyPayment(paymentId, {entryId: entry._id});
    store.dispatch(noteMadeEntry({entryId: entry._id}));
    return entry;
  };

  /** It is there and paid for, also when it can't be read. */
  const readFound = async (paymentId: string, ids: {contestId: string; entryId: string}) => {
    const stub = {
      _id: ids.entryId,
      entryStatus: EntryStatus.pending,
      entryFee: openPayment(paymentId)?.amount ?? 0,
    };
    const read = withinTime(contestService.getPendingEntry(ids), readLimit);
    return recognise(paymentId, await read.then(({entry}) => entry).catch(() => stub));
  };

  const createOnce = async (
    {paymentId, contestId, delays}: Creation,
    create: () => Promise<CreatedEntryReply>,
  ): Promise<CreatedEntry | undefined> => {
    let failure: unknown = new Error('The reply has no entry');
    try {
      const {createdEntry} = await answerTo(paymentId, create());
      if (createdEntry) return recognise(paymentId, createdEntry);
    } catch (cause) {
      if (isRefusal(cause)) refusePayment(paymentId);
      if (isRefusal(cause) || cause instanceof PlayerChangedError) throw cause;
      failure = cause;
    }

    const finding = await waitForPayment(paymentId, delays.length ? delays : [0]);
    if (finding.state === 'made' && finding.bookingId) {
      return readFound(paymentId, {contestId, entryId: finding.bookingId});
    }
    if (finding.state !== 'absent') return undefined;
    giveUpPayment(paymentId);
    throw failure;
  };

  return {createOnce, readFound};
}
