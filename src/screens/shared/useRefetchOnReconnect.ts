import {useCallback, useEffect, useLayoutEffect, useRef} from 'react';

import {appState} from '@/platform/appState';
import {onBackOnline} from '@/platform/network';
import {REALTIME_EVENTS, sseEventEmitter, useEmitterListener} from '@/realtime';

import {useAppState} from './useAppState';

/** The signs of one gap come within this time. */
const settlingTime = 500;
/** What was read before the streams are open may have to be read again. */
const longestWaitForStreams = 3000;
/** A stream server that starts again brings all its clients back at once. */
const spread = 4000;

/**
 * Reads again what its owner shows after every gap in which news may have been missed: the player was away, the device
 * offline, or a live stream broken.
 */
export function useRefetchOnReconnect(read: () => void, quietTime = settlingTime) {
  const latest = useRef(read);
  useLayoutEffect(() => {
    latest.current = read;
  });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const lastRead = useRef(-Infinity);
  /** Who was away is waiting for it; who only lost a stream has noticed nothing. */
  const isAwaited = useRef(false);

  const readIn = useCallback((pause: number) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      lastRead.current = performance.now();
      isAwaited.current = false;
      latest.current();
    }, pause);
  }, []);

  const handleReturn = useCallback(() => {
    isAwaited.current = true;
    readIn(longestWaitForStreams);
  }, [readIn]);
  /** Who has only answered a dialog of the system has missed nothing. */
  const wasAway = useRef(appState.current() === 'background');
  useAppState({
    onBackground: () => {
      wasAway.current = true;
    },
    onReturnToForeground: () => {
      if (wasAway.current) handleReturn();
      wasAway.current = false;
    },
  });
  useEffect(() => onBackOnline(handleReturn), [handleReturn]);

  const handleRestored = useCallback(
    (restored: number) => {
      // What was read since the streams are open is complete.
      if (restored <= lastRead.current) return;
      readIn(quietTime + (isAwaited.current ? 0 : Math.random() * spread));
    },
    [quietTime, readIn],
  );
  useEmitterListener(sseEventEmitter, REALTIME_EVENTS.RESTORED, handleRestored);
}
