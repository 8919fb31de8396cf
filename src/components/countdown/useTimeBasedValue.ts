import {useCallback, useSyncExternalStore} from 'react';

import {useVisibility} from '@/platform/visibility';
import {toTimestamp, isPast} from '@/utils/dates';

import {clock, scheduleAt} from './clock';

/** Follows the clock for its reader for as long as the caller is in sight. */
export function useClockSubscription() {
  const part = useVisibility();
  return useCallback(
    (reader: () => void) => {
      let stopClock: (() => void) | undefined;
      const adapt = () => {
        if (part.isVisible() === Boolean(stopClock)) return;
        stopClock?.();
        stopClock = part.isVisible() ? clock.subscribe(reader) : undefined;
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
export function useTimeBasedValue<Value extends string | number | boolean | undefined>(read: () => Value) {
  return useSyncExternalStore(useClockSubscription(), read, read);
}

/** Also where nobody sees it: what ends may have to go from elsewhere too. */
export function useHasPassed(moment?: Date | string | number) {
  const end = toTimestamp(moment);
  const subscribe = useCallback(
    (reader: () => void) => (isPast(end) ? () => {} : scheduleAt(end, reader)),
    [end],
  );
  const read = () => isPast(end);
  return useSyncExternalStore(subscribe, read, read);
}
