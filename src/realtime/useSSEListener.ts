import {useEffect, useRef} from 'react';

import {jitter} from '@/utils/timing';

import {sseEventEmitter} from './emitters';
import type {RealtimeEvents} from './events';

const maximumDelay = 500;

/**
 * Hands each live event of that name to the handler while the caller is mounted. Every delivery waits a random
 * moment first, since an event reaches all players at once and most handlers go on to ask the backend.
 */
export function useSSEListener<Name extends keyof RealtimeEvents>(
  name: Name,
  handler?: (data: RealtimeEvents[Name][0]) => void,
) {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  useEffect(() => {
    const listener = async (...[data]: RealtimeEvents[Name]) => {
      await jitter(maximumDelay);
      if (isMounted.current) handler?.(data);
    };
    sseEventEmitter.addListener(name, listener);
    return () => sseEventEmitter.removeListener(name, listener);
  }, [name, handler]);
}
