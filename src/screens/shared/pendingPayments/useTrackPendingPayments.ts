import {useEffect, useEffectEvent, useRef, useState} from 'react';

import {selectPendingPayments, useReduxSelector, type RootState} from '@/store';
import {maxProcessingTime} from '@/store/payments';
import {sleep} from '@/utils';

import {useRefetchOnReconnect} from '../useRefetchOnReconnect';
import {clearPicksOfFoundEntry} from './clearPicksOfFoundEntry';
import {findAndClaimRecord} from './findAndClaimRecord';
import {isSettled} from './paymentLookup';
import {getPendingPayment, updatePayment} from './pendingPayments';
import {useSettlePayment} from './useSettlePayment';

/** Delays before each round of lookups, in milliseconds. The last delay repeats. */
const lookupDelays = [1000, 3000, 5000, 10_000, 20_000, 25_000, 60_000];

/** Minimum time between two banners, in milliseconds, because a new banner covers the previous one. */
const bannerInterval = 5000;

/**
 * Returns the IDs of payments that no screen is waiting for. `useReduxSelector` keeps the previous array until an ID
 * changes, so other changes of the payments don't restart the effect below.
 */
const selectUnwatchedPaymentIds = (state: RootState) =>
  selectPendingPayments(state)
    .filter(({reportedStatus}) => reportedStatus !== 'inProgress')
    .map(({id}) => id);

/**
 * Repeatedly looks up payments that no screen is waiting for, and shows their outcomes. The delays between lookups grow.
 * They are short again after such a payment is added or removed, and after the app reconnects or returns to the
 * foreground.
 */
export function useTrackPendingPayments() {
  const {settlePayment} = useSettlePayment();
  const ids = useReduxSelector(selectUnwatchedPaymentIds);

  const [reconnectCount, setReconnectCount] = useState(0);
  useRefetchOnReconnect(() => setReconnectCount(count => count + 1));

  const bannerDelay = useRef(Promise.resolve());
  const trackPayment = useEffectEvent(async (id: string) => {
    const now = Date.now();
    // If the device's clock was set back, the timestamps are in the future. Reset them to avoid delaying the outcome.
    if ((getPendingPayment(id)?.sentAt ?? 0) > now) {
      updatePayment(id, {sentAt: now, processingDeadline: now + maxProcessingTime});
    }
    const payment = getPendingPayment(id);
    if (!payment || payment.reportedStatus === 'inProgress') return;

    const lookup = await findAndClaimRecord(payment);
    if (!isSettled(payment, lookup, now)) {
      clearPicksOfFoundEntry(payment, lookup);
      return;
    }
    await bannerDelay.current;
    const wasBannerShown = settlePayment(payment, lookup);
    if (wasBannerShown) bannerDelay.current = sleep(bannerInterval);
  });

  useEffect(() => {
    if (!ids.length) return;
    let isCanceled = false;
    const trackPayments = async () => {
      for (let round = 0; !isCanceled; round += 1) {
        await sleep(lookupDelays[Math.min(round, lookupDelays.length - 1)]!);
        for (const id of ids) {
          if (!isCanceled) await trackPayment(id);
        }
      }
    };
    void trackPayments();
    return () => {
      isCanceled = true;
    };
  }, [ids, reconnectCount]);
}
