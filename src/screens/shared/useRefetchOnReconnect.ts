import {useCallback, useEffect, useLayoutEffect, useRef} from 'react';

import {appState} from '@/platform/appState';
import {onBackOnline} from '@/platform/network';
import {REALTIME_EVENTS, sseEventEmitter, useEmitterListener} from '@/realtime';

import {useAppState} from './useAppState';

/** Time in milliseconds. One interruption can trigger several events within this time. */
const defaultDebounceTime = 500;
/** Duration in milliseconds. The refetch waits for the streams to reopen, because events can be missed until then. */
const maxWaitForStreams = 3000;
/** Delay in milliseconds. Prevents all players from refetching at once after the stream server restarts. */
const maxRandomDelay = 4000;

/**
 * Calls `refetch` when live events may have been missed, because the app was in the background, the device was offline,
 * or the event streams were disconnected.
 */
export function useRefetchOnReconnect(refetch: () => void, debounceTime = defaultDebounceTime) {
  const latestRefetch = useRef(refetch);
  useLayoutEffect(() => {
    latestRefetch.current = refetch;
  });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const lastRefetchAt = useRef(-Infinity);
  /**
   * Whether the player has just returned to the app or come back online. If so, the refetch skips the random delay,
   * because the player is waiting for current data.
   */
  const isPlayerWaiting = useRef(false);

  const refetchAfter = useCallback((delay: number) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      lastRefetchAt.current = performance.now();
      isPlayerWaiting.current = false;
      latestRefetch.current();
    }, delay);
  }, []);

  const refetchAfterReturn = useCallback(() => {
    isPlayerWaiting.current = true;
    refetchAfter(maxWaitForStreams);
  }, [refetchAfter]);
  // Ignore the `inactive` state. System dialogs cause it, but don't interrupt the streams.
  const wasInBackground = useRef(appState.current() === 'background');
  useAppState({
    onBackground: () => {
      wasInBackground.current = true;
    },
    onReturnToForeground: () => {
      if (wasInBackground.current) refetchAfterReturn();
      wasInBackground.current = false;
    },
  });
  useEffect(() => onBackOnline(refetchAfterReturn), [refetchAfterReturn]);

  const handleStreamsRestored = useCallback(
    (restoredAt: number) => {
      const hasRefetchedSince = restoredAt <= lastRefetchAt.current;
      if (hasRefetchedSince) return;
      const randomDelay = isPlayerWaiting.current ? 0 : Math.random() * maxRandomDelay;
      refetchAfter(debounceTime + randomDelay);
    },
    [debounceTime, refetchAfter],
  );
  useEmitterListener(sseEventEmitter, REALTIME_EVENTS.RESTORED, handleStreamsRestored);
}
