import {useCallback, useSyncExternalStore} from 'react';

import {usePart} from '@/platform/inSight';
import {toTimestamp, isPast} from '@/utils/dates';

import {clock, whenPassed} from './clock';

/** Follows the clock for its reader for as long as the caller is in sight. */
export function useTicks() {
  const part = usePart();
  return useCallback(
    (reader: () => void) => {
      let stopClock: (() => void) | undefined;
      const adapt = () => {
        if (part.isInSight() === Boolean(stopClock)) return;
        stopClock?.();
        stopClock = part.isInSight() ? clock.follow(reader) : undefined;
        // Much time may have passed out of sight.
        reader();
      };
      const stopPart = part.onChange(adapt);
      adapt();
      return () => {
        stopPart();
        stopClock?.();
      };
    },
    [part],
  );
}

/** What time makes of something: the caller is drawn anew within a second after it reads differently, if it is in sight. */
export function useClock<Value extends string | number | boolean | undefined>(read: () => Value) {
  return useSyncExternalStore(useTicks(), read, read);
}

/** Also where nobody sees it: what ends may have to go from elsewhere too. */
export function useHasPassed(moment?: Date | string | number) {
  const end = toTimestamp(moment);
  const subscribe = useCallback(
    (reader: () => void) => (isPast(end) ? () => {} : whenPassed(end, reader)),
    [end],
  );
  const read = () => isPast(end);
  return useSyncExternalStore(subscribe, read, read);
}
