import {useSyncExternalStore} from 'react';

import {appState} from '../appState';

const MINUTE = 60_000;
/** No two places on earth are further apart, in minutes. */
const furthest = 26 * 60;

/**
 * Dates on phones stay in the time zone that the client began in: their engine never looks again. After a flight the
 * system's own clock tells how far they are off.
 */
let clock: Intl.DateTimeFormat | undefined;
let minutesAheadNow = 0;

function minutesAhead(date: Date, systemClock: Intl.DateTimeFormat) {
  const shown = systemClock.format(date);
  const [month = NaN, day, year = NaN, hour = NaN, minute] = shown.match(/\d+/g)?.map(Number) ?? [];
  // Players choose between 12 and 24 hours, and iPhones go by that whatever is asked for.
  const [half] = /[ap]\.?m/i.exec(shown) ?? [];
  const hours = half ? (hour % 12) + (/p/i.test(half) ? 12 : 0) : hour % 24;
  const system = Date.UTC(year, month - 1, day, hours, minute) / MINUTE;
  const engine = Math.floor(date.getTime() / MINUTE) - date.getTimezoneOffset();
  const minutes = system - engine;
  // Some phones count their years otherwise.
  return Math.abs(minutes) <= furthest ? minutes : 0;
}

function compareClocks() {
  clock = undefined;
  try {
    const systemClock = new Intl.DateTimeFormat('en-US', {
      year: 'numeric',
      month: 'numeric',
      day: 'numeric',
      hour: 'numeric',
      minute: 'numeric',
    });
    minutesAheadNow = minutesAhead(new Date(), systemClock);
    if (minutesAheadNow) clock = systemClock;
  } catch {
    // The engine doesn't know every place that a system can name.
    minutesAheadNow = 0;
  }
}

// Android also tells of a client that has just started, which has better things to do.
let wasAway = false;
appState.onChange(state => {
  if (state === 'active' && wasAway) compareClocks();
  wasAway = state !== 'active';
});

/** By how many minutes a date has to be moved to be written as the phone's own clock shows it. */
export const minutesToMove = (date: Date) => (clock ? minutesAhead(date, clock) : 0);

const minutesFromUTC = () => new Date().getTimezoneOffset() - minutesAheadNow;

/**
 * Players come back to the client in another time zone. Draws the caller anew then, as all times do with it: for where
 * drawing begins, and for whatever with a time in it is drawn again only when its props change.
 */
export const useTimeZone = () => useSyncExternalStore(appState.onChange, minutesFromUTC, minutesFromUTC);
