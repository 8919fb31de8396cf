import {useCallback, useEffect, useRef} from 'react';

import {onBackOnline} from '@/platform/network';
import {REALTIME_EVENTS, useSSEListener} from '@/realtime';
import {useDebounced} from '@/utils';

import {useAppState} from './useAppState';

/** The signs of one gap come within this time. */
const settlingTime = 500;

/**
 * Reads again what its owner shows after every gap in which news may have been missed: the player was away, the device
 * offline, or a live stream broken.
 */
export function useCatchUp(read: () => void, quietTime = settlingTime) {
  const lastRead = useRef(-Infinity);
  const readSoon = useDebounced(() => {
    lastRead.current = performance.now();
    read();
  }, quietTime);

  useAppState({onReturnToForeground: readSoon});
  useEffect(() => onBackOnline(readSoon), [readSoon]);
  // What was read since the streams are open is complete.
  const readIfMissed = useCallback(
    (restored: number) => {
      if (restored > lastRead.current) readSoon();
    },
    [readSoon],
  );
  useSSEListener(REALTIME_EVENTS.RESTORED, readIfMissed);
}
