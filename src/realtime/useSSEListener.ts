import {useCallback} from 'react';

import {recordFailure} from '@/utils/errors';
import {jitter} from '@/utils/timing';
import {useIsMounted} from '@/utils/useIsMounted';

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
  const isMounted = useIsMounted();

  const deliver = useCallback(
    (...[data]: RealtimeEvents[Name]) =>
      void jitter(maximumDelay)
        .then(() => isMounted.current && handler?.(data))
        .catch(recordFailure),
    [handler, isMounted],
  );
  useEmitterListener(sseEventEmitter, name, deliver);
}
