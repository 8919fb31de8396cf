import {useSyncExternalStore} from 'react';

import {appState, type AppStateName} from '../appState';
import {createDeviceFormatter, getMinutesAhead} from './deviceTime';

// On iOS and Android, the JavaScript engine keeps the time zone in which the app started, so `Date` displays wrong
// times after a flight. `Intl.DateTimeFormat` uses the device's current time zone. This module compares the two
// whenever the player returns to the app.

/** In minutes. The largest difference between two time zones. */
const maxCorrection = 26 * 60;

/** Formats dates in the device's time zone. Undefined while `Date` uses the same time zone. */
let deviceFormatter: Intl.DateTimeFormat | undefined;
/** Minutes to add to the current date. Other dates may need a different correction because of daylight saving time. */
let currentCorrection = 0;
/**
 * Minutes between the device's time and `Date` when the player first left the app. Usually 0, and NaN until then.
 * `getCorrection` subtracts this value.
 */
let initialDifference = NaN;

/** Returns 0 if the result is impossible, because the device uses an unexpected date format or calendar. */
function getCorrection(date: Date, formatter: Intl.DateTimeFormat) {
  const minutes = getMinutesAhead(date, formatter) - initialDifference;
  return Math.abs(minutes) <= maxCorrection ? minutes : 0;
}

function updateCorrection(state: AppStateName) {
  const hasLeftApp = !Number.isNaN(initialDifference);
  if (state !== 'active') {
    if (!hasLeftApp) initialDifference = getMinutesAhead(new Date(), createDeviceFormatter());
    return;
  }
  // Android also reports `active` when the app starts.
  if (!hasLeftApp) return;

  const formatter = createDeviceFormatter();
  currentCorrection = getCorrection(new Date(), formatter);
  deviceFormatter = currentCorrection ? formatter : undefined;
}

appState.onChange(state => {
  try {
    updateCorrection(state);
  } catch {
    // The engine throws if it doesn't know the device's time zone.
  }
});

/** Returns the minutes to add to a date, so that it is displayed in the device's current time zone. */
export const getTimeZoneCorrection = (date: Date) =>
  deviceFormatter ? getCorrection(date, deviceFormatter) : 0;

const getDeviceTimeZoneOffset = () => new Date().getTimezoneOffset() - currentCorrection;

/**
 * Re-renders the caller when the player returns to the app in another time zone. Call it in root components, and in
 * memoized components that display times, because they don't re-render with their parents.
 */
export const useRerenderOnTimeZoneChange = () =>
  useSyncExternalStore(appState.onChange, getDeviceTimeZoneOffset, getDeviceTimeZoneOffset);
