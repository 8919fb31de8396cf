import {useEffect, useEffectEvent, useRef, useState} from 'react';

import {selectPendingPayments, useReduxSelector, type RootState} from '@/store';
import {maxProcessingTime} from '@/store/payments';
import {sleep} from '@/utils';

import {useRefetchOnReconnect} from '../useRefetchOnReconnect';
import {findPayment} from './findPayment';
import {isSettled} from './paymentLookup';
import {getPendingPayment, updatePayment} from './pendingPayments';
import {useSettlePayment} from './useSettlePayment';

/** Between two searches, in milliseconds; the last one stays. */
const pauses = [1000, 3000, 5000, 10_000, 20_000, 25_000, 60_000];

/** A banner would cover the one before it. */
const readingTime = 5000;

/** As one text, so that a search that changes its note begins nothing anew. */
const selectLeftIds = (state: RootState) =>
  selectPendingPayments(state)
    .filter(({reportedStatus}) => reportedStatus !== 'inProgress')
    .map(({id}) => id)
    .join();

/**
 * Looks for payments that no page waits for: after a start, a log-in, a return to the client or of the connection, and
 * from time to time until each has been found, or can't arrive any more.
 */
export function useTrackPendingPayments() {
  const {settlePayment, linkFoundEntry} = useSettlePayment();
  const ids = useReduxSelector(selectLeftIds);

  const [occasion, setOccasion] = useState(0);
  useRefetchOnReconnect(() => setOccasion(count => count + 1));

  const reading = useRef(Promise.resolve());
  const follow = useEffectEvent(async (id: string) => {
    const now = Date.now();
    // A clock that was set back would count from the future.
    if ((getPendingPayment(id)?.sentAt ?? 0) > now)
      updatePayment(id, {sentAt: now, processingDeadline: now + maxProcessingTime});
    const payment = getPendingPayment(id);
    if (!payment || payment.reportedStatus === 'inProgress') return;

    const finding = await findPayment(payment);
    if (isSettled(payment, finding, now)) {
      await reading.current;
      if (settlePayment(payment, finding)) reading.current = sleep(readingTime);
    } else {
      linkFoundEntry(payment, finding);
    }
  });

  useEffect(() => {
    if (!ids) return;
    let isOver = false;
    const run = async () => {
      for (let turn = 0; !isOver; turn += 1) {
        await sleep(pauses[Math.min(turn, pauses.length - 1)]!);
        for (const id of ids.split(',')) if (!isOver) await follow(id);
      }
    };
    void run();
    return () => void (isOver = true);
  }, [ids, occasion]);
}
