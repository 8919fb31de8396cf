import {appState} from '@/platform/appState';

/** One clock for all countdowns, so that those to the same moment always say the same. */
const readers = new Set<() => void>();
let lastTick = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

const second = 1000;

/** Phones repeat nothing on time: each turn comes a frame later than the last, and every minute lost a second. */
const untilNextSecond = () => second - (Date.now() % second);

function tick() {
  lastTick = Date.now();
  timer = setTimeout(tick, untilNextSecond());
  readers.forEach(reader => reader());
}

export const clock = {
  now: () => (timer ? lastTick : Date.now()),
  /** Calls the reader once a second, until what is given back is called. */
  subscribe(reader: () => void) {
    if (!timer) lastTick = Date.now();
    timer ??= setTimeout(tick, untilNextSecond());
    readers.add(reader);
    return () => {
      readers.delete(reader);
      if (readers.size) return;
      clearTimeout(timer);
      timer = undefined;
    };
  },
};

/** Phones sleep, and players set their clock: what is far off is looked at again meanwhile. */
const longestWait = 60 * second;

/** All moments share one timer: a list may wait for a hundred of them. */
const alarms = new Set<{moment: number; react: () => void}>();
let bell: {time: number; timer: ReturnType<typeof setTimeout>} | undefined;
let unsubscribeAppState: (() => void) | undefined;

function ring() {
  clearTimeout(bell?.timer);
  bell = undefined;
  for (const alarm of alarms) {
    if (alarm.moment >= Date.now()) continue;
    alarms.delete(alarm);
    alarm.react();
  }
  alarms.forEach(setBell);
}

function setBell({moment}: {moment: number}) {
  const now = Date.now();
  const time = now + Math.max(second, Math.min(moment + 1 - now, longestWait));
  if (bell && bell.time <= time) return;
  clearTimeout(bell?.timer);
  bell = {time, timer: setTimeout(ring, time - now)};
}

/** Calls once when the moment has passed, within a second, until what is given back is called. */
export function scheduleAt(moment: number, react: () => void) {
  const alarm = {moment, react};
  // There is no waiting for one that can't be read.
  if (!Number.isNaN(moment)) {
    alarms.add(alarm);
    setBell(alarm);
    // Android's timers stand still while the phone sleeps.
    unsubscribeAppState ??= appState.onChange(state => state === 'active' && ring());
  }
  return () => {
    alarms.delete(alarm);
    if (alarms.size) return;
    clearTimeout(bell?.timer);
    bell = undefined;
    unsubscribeAppState?.();
    unsubscribeAppState = undefined;
  };
}
