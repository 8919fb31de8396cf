import {useCallback, useEffect, useLayoutEffect, useRef, useState} from 'react';

import {useViewChange} from '@/navigation';
import {useDebounced, useIsMounted} from '@/utils';

import {RefetchScheduler, type Read} from './RefetchScheduler';

export type RenewalOptions = {
  /** Other screens show it as well, so it doesn't wait until somebody looks at its owner's. */
  isSeenElsewhere?: boolean;
  /** News of one change come within this time, in milliseconds. */
  quietTime?: number;
};

/**
 * Keeps up to date what its owner shows: `renewSoon` is for news, `renewPaced` for those that may go on all evening and
 * cost much to follow, `renew` for what can't wait, such as the end of a gap. All read until it succeeds, as long as the
 * owner is there; whoever waits for that may do so for a few tries only.
 */
export function useRefetch(read: Read, {isSeenElsewhere = false, quietTime = 500}: RenewalOptions = {}) {
  const [reading] = useState(() => new RefetchScheduler(read));
  useLayoutEffect(() => reading.readBy(read), [reading, read]);
  useEffect(() => () => reading.stop(), [reading]);
  useViewChange(
    useCallback(isInView => reading.hold(!isInView && !isSeenElsewhere), [reading, isSeenElsewhere]),
  );

  const isMounted = useIsMounted();
  const [renew] = useState(() => async (tries?: number) => {
    // Who has logged out meanwhile isn't asked for by what was still to come.
    if (isMounted.current) await reading.askNow(tries);
  });

  const isPressing = useRef(false);
  const renewPaced = useDebounced(() => {
    if (isPressing.current) reading.ask();
    else reading.askPaced();
    isPressing.current = false;
  }, quietTime);
  const renewSoon = useCallback(() => {
    isPressing.current = true;
    renewPaced();
  }, [renewPaced]);
  return {renew, renewSoon, renewPaced};
}
