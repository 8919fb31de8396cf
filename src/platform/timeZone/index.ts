import {useSyncExternalStore} from 'react';

import {appState, type AppStateName} from '../appState';
import {createDeviceFormatter, getMinutesAhead} from './deviceTime';

// On iOS and Android, `Date` keeps using the time zone from when the app started, so it shows the wrong time after a
// flight. `Intl.DateTimeFormat` uses the device's current time zone. This module compares the two whenever the player
// returns to the app.

/** The largest difference between two time zones, in minutes. */
const maxCorrection = 26 * 60;

/** Undefined while `Date` uses the device's time zone. */
let deviceFormatter: Intl.DateTimeFormat | undefined;
/** Minutes to add to the current date. Other dates may need a different correction because of daylight saving time. */
let currentCorrection = 0;
/**
 * Minutes between the device's time and `Date` when the player first leaves the app. NaN until then, and usually 0
 * afterward.
 */
let initialDifference = NaN;

/** Returns 0 if the device uses an unexpected date format or calendar. */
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
  // Ignore the `active` state that Android reports on startup.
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

/** Returns the minutes to add to a date to display it in the device's current time zone. */
export const getTimeZoneCorrection = (date: Date) =>
  deviceFormatter ? getCorrection(date, deviceFormatter) : 0;

const getDeviceTimeZoneOffset = () => new Date().getTimezoneOffset() - currentCorrection;

/**
 * Re-renders the caller when the player returns to the app in another time zone. Needed in root components and in
 * memoized components, which don't re-render with their parents.
 */
export const useRerenderOnTimeZoneChange = () =>
  useSyncExternalStore(appState.onChange, getDeviceTimeZoneOffset, getDeviceTimeZoneOffset);
