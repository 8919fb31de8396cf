import {useEffect, useEffectEvent, useRef, useState} from 'react';

import {selectOpenPayments, useAppDispatch, useReduxSelector, type RootState} from '@/store';
import {changePayment} from '@/store/payments';
import {sleep} from '@/utils';

import {useCatchUp} from '../useCatchUp';
import {isLost} from './findings';
import {openPayment} from './notes';
import {useFindPayment} from './useFindPayment';
import {useSettlePayment} from './useSettlePayment';

/** Between two searches, in milliseconds; the last one stays. */
const pauses = [1000, 3000, 5000, 10_000, 20_000, 40_000, 60_000];

/** A banner would cover the one before it. */
const readingTime = 5000;

/** As one text, so that a search that changes its note begins nothing anew. */
const selectLeftIds = (state: RootState) =>
  selectOpenPayments(state)
    .filter(({isAwaited}) => !isAwaited)
    .map(({id}) => id)
    .join();

/**
 * Looks for payments that no page waits for: after a start, a log-in, a return to the client or of the connection, and
 * from time to time until each has been found and told.
 */
export function useFollowPayments() {
  const dispatch = useAppDispatch();
  const {findPayment} = useFindPayment();
  const {settlePayment} = useSettlePayment();
  const ids = useReduxSelector(selectLeftIds);

  const [occasion, setOccasion] = useState(0);
  useCatchUp(() => setOccasion(count => count + 1));

  const reading = useRef(Promise.resolve());
  const follow = useEffectEvent(async (id: string) => {
    const payment = openPayment(id);
    if (!payment || payment.isAwaited) return;
    const finding = await findPayment(payment);
    let isOver = finding.state === 'made' || finding.state === 'failed';
    if (finding.state === 'absent' || finding.state === 'unclear') {
      const now = Date.now();
      // A clock that was set back would count from the future.
      const change = {searches: payment.searches + 1, sentAt: Math.min(payment.sentAt, now)};
      dispatch(changePayment({id, change}));
      isOver = isLost({...payment, ...change}, now);
    }
    if (!isOver) return;
    await reading.current;
    if (settlePayment(payment, finding)) reading.current = sleep(readingTime);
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
