import {useEffect, useEffectEvent} from 'react';

import {appState, type AppStateName} from '@/platform/appState';
import {onBackOnline} from '@/platform/network';
import {REALTIME_EVENTS, sseEventEmitter} from '@/realtime';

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
  const callLatestRefetch = useEffectEvent(refetch);

  useEffect(() => {
    let wasInBackground = appState.current() === 'background';
    /**
     * Whether the player has just returned to the app or come back online. If so, the refetch skips the random delay,
     * because the player is waiting for current data.
     */
    let isPlayerWaiting = false;
    let lastRefetchAt = -Infinity;
    let timer: ReturnType<typeof setTimeout>;

    function handleAppStateChange(state: AppStateName) {
      // System dialogs cause this state, but don't interrupt the streams.
      if (state === 'inactive') return;
      if (state === 'active' && wasInBackground) refetchAfterReturn();
      wasInBackground = state === 'background';
    }

    function refetchAfterReturn() {
      isPlayerWaiting = true;
      refetchAfter(maxWaitForStreams);
    }

    function handleStreamsRestored(restoredAt: number) {
      const hasRefetchedSince = restoredAt <= lastRefetchAt;
      if (hasRefetchedSince) return;
      const randomDelay = isPlayerWaiting ? 0 : Math.random() * maxRandomDelay;
      refetchAfter(debounceTime + randomDelay);
    }

    function refetchAfter(delay: number) {
      clearTimeout(timer);
      timer = setTimeout(() => {
        lastRefetchAt = performance.now();
        isPlayerWaiting = false;
        callLatestRefetch();
      }, delay);
    }

    const unsubscribeAppState = appState.onChange(handleAppStateChange);
    const unsubscribeNetwork = onBackOnline(refetchAfterReturn);
    sseEventEmitter.on(REALTIME_EVENTS.RESTORED, handleStreamsRestored);
    return () => {
      unsubscribeAppState();
      unsubscribeNetwork();
      sseEventEmitter.off(REALTIME_EVENTS.RESTORED, handleStreamsRestored);
      clearTimeout(timer);
    };
  }, [debounceTime]);
}
