import {useCallback, useEffect, useLayoutEffect, useRef, useState} from 'react';

import {useScreenInViewListener} from '@/navigation';
import {useDebouncedCallback, useIsMounted} from '@/utils';

import {RefetchScheduler, type FetchFunction} from './RefetchScheduler';

export type RefetchOptions = {
  /** Other screens show it as well, so it doesn't wait until somebody looks at its owner's. */
  refetchWhenHidden?: boolean;
  /** News of one change come within this time, in milliseconds. */
  debounceTime?: number;
};

/**
 * Keeps up to date what its owner shows: `renewSoon` is for news, `renewPaced` for those that may go on all evening and
 * cost much to follow, `renew` for what can't wait, such as the end of a gap. All read until it succeeds, as long as the
 * owner is there; whoever waits for that may do so for a few tries only.
 */
export function useRefetch(
  read: FetchFunction,
  {refetchWhenHidden = false, debounceTime = 500}: RefetchOptions = {},
) {
  const [reading] = useState(() => new RefetchScheduler(read));
  useLayoutEffect(() => reading.setFetchFunction(read), [reading, read]);
  useEffect(() => () => reading.stop(), [reading]);
  useScreenInViewListener(
    useCallback(isInView => reading.setPaused(!isInView && !refetchWhenHidden), [reading, refetchWhenHidden]),
  );

  const isMounted = useIsMounted();
  const [refetch] = useState(() => async (tries?: number) => {
    // Who has logged out meanwhile isn't asked for by what was still to come.
    if (isMounted.current) await reading.fetchNow(tries);
  });

  const isPressing = useRef(false);
  const refetchThrottled = useDebouncedCallback(() => {
    if (isPressing.current) reading.schedule();
    else reading.scheduleThrottled();
    isPressing.current = false;
  }, debounceTime);
  const refetchDebounced = useCallback(() => {
    isPressing.current = true;
    refetchThrottled();
  }, [refetchThrottled]);
  return {refetch, refetchDebounced, refetchThrottled};
}
