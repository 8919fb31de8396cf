import {appState} from '@/platform/appState';

const SECOND = 1000;

const clockListeners = new Set<() => void>();
let lastTick = 0;
let tickTimer: ReturnType<typeof setTimeout> | undefined;

/** Timers fire slightly late. With a constant delay, the clock would drift and skip seconds. */
const getDelayToNextSecond = () => SECOND - (Date.now() % SECOND);

function tick() {
  lastTick = Date.now();
  tickTimer = setTimeout(tick, getDelayToNextSecond());
  clockListeners.forEach(notify => notify());
}

/** Shared by all countdowns to keep them in sync. */
export const clock = {
  /** Returns the time of the last tick, or the current time if nothing is subscribed. */
  now: () => (tickTimer ? lastTick : Date.now()),
  /** Calls the listener every second. Returns an unsubscribe function. */
  subscribe(listener: () => void) {
    if (!tickTimer) lastTick = Date.now();
    tickTimer ??= setTimeout(tick, getDelayToNextSecond());
    clockListeners.add(listener);
    return () => {
      clockListeners.delete(listener);
      if (clockListeners.size > 0) return;
      clearTimeout(tickTimer);
      tickTimer = undefined;
    };
  },
};

/** Longer timers would fire at the wrong time if the device sleeps or its clock changes. */
const MAX_CHECK_INTERVAL = 60 * SECOND;

type ScheduledCallback = {timestamp: number; callback: () => void};

/** All scheduled callbacks share one timer, because a list can schedule a hundred of them. */
const scheduledCallbacks = new Set<ScheduledCallback>();
let nextCheck: {time: number; timer: ReturnType<typeof setTimeout>} | undefined;
let unsubscribeAppState: (() => void) | undefined;

function clearNextCheck() {
  clearTimeout(nextCheck?.timer);
  nextCheck = undefined;
}

function runDueCallbacks() {
  clearNextCheck();
  for (const scheduled of scheduledCallbacks) {
    if (scheduled.timestamp >= Date.now()) continue;
    scheduledCallbacks.delete(scheduled);
    scheduled.callback();
  }
  scheduledCallbacks.forEach(scheduleCheck);
}

/** Schedules a check for this callback, unless an earlier one is already scheduled. */
function scheduleCheck({timestamp}: ScheduledCallback) {
  const now = Date.now();
  const delay = Math.max(SECOND, Math.min(timestamp + 1 - now, MAX_CHECK_INTERVAL));
  if (nextCheck && nextCheck.time <= now + delay) return;
  clearNextCheck();
  nextCheck = {time: now + delay, timer: setTimeout(runDueCallbacks, delay)};
}

/** Calls `callback` once, up to a second after `timestamp`. Returns a function that cancels the call. */
export function scheduleAt(timestamp: number, callback: () => void) {
  const scheduled = {timestamp, callback};
  const isValidDate = !Number.isNaN(timestamp);
  if (isValidDate) {
    scheduledCallbacks.add(scheduled);
    scheduleCheck(scheduled);
    // Run overdue callbacks when the app becomes active, because Android pauses timers while the device sleeps.
    unsubscribeAppState ??= appState.onChange(state => state === 'active' && runDueCallbacks());
  }
  return () => {
    scheduledCallbacks.delete(scheduled);
    if (scheduledCallbacks.size > 0) return;
    clearNextCheck();
    unsubscribeAppState?.();
    unsubscribeAppState = undefined;
  };
}
