import {useCallback, useEffect, useLayoutEffect, useRef, useState} from 'react';

import {useScreenInViewListener} from '@/navigation';
import {useDebouncedCallback, useIsMounted} from '@/utils';

import {RefetchScheduler, type FetchFunction} from './RefetchScheduler';

export type RefetchOptions = {
  /** Set this if other screens show the data too. By default, fetches wait until the caller's screen is visible. */
  refetchWhenHidden?: boolean;
  /** Time in milliseconds. Events that arrive within this time of each other trigger only one fetch. */
  debounceTime?: number;
};

/**
 * Returns functions that refetch a component's data. Failed fetches are retried as in `fetchWithRetry`, but only until
 * the component unmounts.
 * - `refetch` fetches immediately. Its promise resolves after a success or after `tries` failures.
 * - `refetchDebounced` fetches once for several events that arrive together.
 * - `refetchThrottled` also limits how often it fetches. Use it for events that can continue for hours.
 */
export function useRefetch(
  fetch: FetchFunction,
  {refetchWhenHidden = false, debounceTime = 500}: RefetchOptions = {},
) {
  const [scheduler] = useState(() => new RefetchScheduler(fetch));
  useLayoutEffect(() => scheduler.setFetchFunction(fetch), [scheduler, fetch]);
  useEffect(() => () => scheduler.stop(), [scheduler]);
  useScreenInViewListener(
    useCallback(
      isInView => scheduler.setPaused(!isInView && !refetchWhenHidden),
      [scheduler, refetchWhenHidden],
    ),
  );

  const isMounted = useIsMounted();
  const [refetch] = useState(() => async (tries?: number) => {
    if (isMounted.current) await scheduler.fetchNow(tries);
  });

  /** Whether the next fetch skips the throttle. */
  const skipsThrottle = useRef(false);
  const refetchThrottled = useDebouncedCallback(() => {
    if (skipsThrottle.current) scheduler.schedule();
    else scheduler.scheduleThrottled();
    skipsThrottle.current = false;
  }, debounceTime);
  const refetchDebounced = useCallback(() => {
    skipsThrottle.current = true;
    refetchThrottled();
  }, [refetchThrottled]);

  return {refetch, refetchDebounced, refetchThrottled};
}
