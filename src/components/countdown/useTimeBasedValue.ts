import {useCallback, useSyncExternalStore} from 'react';

import {useVisibility} from '@/platform/visibility';
import {toTimestamp, isPast} from '@/utils/dates';

import {clock, scheduleAt} from './clock';

/** Returns a `subscribe` function that calls its listener every second while the component is visible. */
export function useClockSubscription() {
  const visibility = useVisibility();
  return useCallback(
    (listener: () => void) => {
      let unsubscribeClock: (() => void) | undefined;
      const updateSubscription = () => {
        const isSubscribed = Boolean(unsubscribeClock);
        if (visibility.isVisible() === isSubscribed) return;
        unsubscribeClock?.();
        unsubscribeClock = visibility.isVisible() ? clock.subscribe(listener) : undefined;
        // Update immediately when the component becomes visible again.
        listener();
      };
      const unsubscribeVisibility = visibility.onChange(updateSubscription);
      updateSubscription();
      return () => {
        unsubscribeVisibility();
        unsubscribeClock?.();
      };
    },
    [visibility],
  );
}

/** Calls `getValue` every second while the component is visible, and re-renders when the value changes. */
export function useTimeBasedValue<Value extends string | number | boolean | undefined>(
  getValue: () => Value,
) {
  return useSyncExternalStore(useClockSubscription(), getValue, getValue);
}

/** Returns whether the date has passed, and re-renders when it does. Also works in hidden components. */
export function useHasPassed(date?: Date | string | number) {
  const timestamp = toTimestamp(date);
  const subscribe = useCallback(
    (listener: () => void) => (isPast(timestamp) ? () => {} : scheduleAt(timestamp, listener)),
    [timestamp],
  );
  const hasPassed = () => isPast(timestamp);
  return useSyncExternalStore(subscribe, hasPassed, hasPassed);
}
