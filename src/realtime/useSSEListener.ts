import {reportError} from '@/utils/reportError';
import {jitter} from '@/utils/timing';
import {useIsMounted} from '@/utils/useIsMounted';

import {sseEventEmitter} from './emitters';
import type {RealtimeEvents} from './events';
import {useEmitterListener} from './useEmitterListener';

/** In milliseconds. */
const maxRandomDelay = 500;

/**
 * Calls the handler for live events with this name, after a random delay. All players receive an event at the same
 * time, so the delay spreads out their requests. If the handler changes during the delay, the previous one is called.
 */
export function useSSEListener<Name extends keyof RealtimeEvents>(
  name: Name,
  handler?: (data: RealtimeEvents[Name][0]) => void,
) {
  const isMounted = useIsMounted();
  useEmitterListener(sseEventEmitter, name, async (...[data]: RealtimeEvents[Name]) => {
    await jitter(maxRandomDelay);
    if (!isMounted.current) return;
    try {
      await handler?.(data);
    } catch (cause) {
      reportError(cause);
    }
  });
}
