import {useCallback, useEffect, useRef} from 'react';

import {recordFailure} from '@/utils/errors';
import {jitter} from '@/utils/timing';

import {sseEventEmitter} from './emitters';
import type {RealtimeEvents} from './events';
import {useEmitterListener} from './useEmitterListener';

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

  const deliver = useCallback(
    (...[data]: RealtimeEvents[Name]) =>
      void jitter(maximumDelay)
        .then(() => isMounted.current && handler?.(data))
        .catch(recordFailure),
    [handler],
  );
  useEmitterListener(sseEventEmitter, name, deliver);
}
