import {useSyncExternalStore} from 'react';

import {appState, type AppStateName} from '../appState';

const MINUTE = 60_000;
/** No two places on earth are further apart, in minutes. */
const furthest = 26 * 60;

/**
 * Dates on phones stay in the time zone that the client began in: their engine never looks again. After a flight the
 * system's own clock tells how far they are off.
 */
let clockElsewhere: Intl.DateTimeFormat | undefined;
let minutesAheadNow = 0;
/** By how much the clocks differed when the player first left the client: hardly ever, and for no flight. */
let usualDifference = NaN;

const openClock = () =>
  new Intl.DateTimeFormat('en-US', {
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
  });

/** In minutes, if the clock can be read. */
function readDifference(date: Date, clock: Intl.DateTimeFormat) {
  const shown = clock.format(date);
  const [month = NaN, day, year = NaN, hour = NaN, minute] = shown.match(/\d+/g)?.map(Number) ?? [];
  // Players choose between 12 and 24 hours, and iPhones go by that whatever is asked for.
  const [half] = /[ap]\.?m/i.exec(shown) ?? [];
  const hours = half ? (hour % 12) + (/p/i.test(half) ? 12 : 0) : hour % 24;
  const system = Date.UTC(year, month - 1, day, hours, minute) / MINUTE;
  return system - Math.floor(date.getTime() / MINUTE) + date.getTimezoneOffset();
}

function minutesAhead(date: Date, clock: Intl.DateTimeFormat) {
  const minutes = readDifference(date, clock) - usualDifference;
  return Math.abs(minutes) <= furthest ? minutes : 0;
}

function compareClocks(state: AppStateName) {
  const isBack = state === 'active';
  // Android also tells of a client that has just started.
  if (isBack === Number.isNaN(usualDifference)) return;
  const clock = openClock();
  if (!isBack) usualDifference = readDifference(new Date(), clock);
  minutesAheadNow = minutesAhead(new Date(), clock);
  clockElsewhere = minutesAheadNow ? clock : undefined;
}

appState.onChange(state => {
  try {
    compareClocks(state);
  } catch {
    // The engine doesn't know every place that a system can name.
  }
});

/** By how many minutes a date has to be moved to be written as the phone's own clock shows it. */
export const getTimeZoneCorrection = (date: Date) =>
  clockElsewhere ? minutesAhead(date, clockElsewhere) : 0;

const minutesFromUTC = () => new Date().getTimezoneOffset() - minutesAheadNow;

/**
 * Players come back to the client in another time zone. Draws the caller anew then, as all times do with it: for where
 * drawing begins, and for whatever with a time in it is drawn again only when its props change.
 */
export const useRerenderOnTimeZoneChange = () =>
  useSyncExternalStore(appState.onChange, minutesFromUTC, minutesFromUTC);
