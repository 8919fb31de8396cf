import {appState} from '@/platform/appState';
import {createPlayerGuard} from '@/store';
import {addJitter, handleNetworkError, isClientError, type RequestResult} from '@/utils';

export type FetchFunction = () => Promise<RequestResult>;

/** Delays between a failed fetch and its retry, in milliseconds. The last delay repeats. */
export const retryDelays = [1000, 5000, 20_000];

/** Minimum intervals between throttled fetches, in milliseconds. The last interval repeats. */
const throttleIntervals = [0, 4000, 8000, 10_000];

/** Timeout in milliseconds. After this time, another fetch can start even if the previous one is still running. */
const responseTimeout = 10_000;

type Caller = {remainingTries: number; resolve: () => void};

/**
 * Schedules and retries a fetch function. Only one fetch runs at a time. Fetches that are scheduled in the meantime are
 * merged into one. Retries stop after a success, a logout, or several client errors in a row.
 */
export class RefetchScheduler {
  private player = createPlayerGuard();
  /** Start time of the next fetch, or Infinity if none is scheduled. */
  private dueAt = Infinity;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private isPaused = false;

  private latestFetchId = 0;
  private lastFetchAt = -Infinity;
  /** When the running fetch times out and another one can start. */
  private busyUntil = -Infinity;
  /** Number of consecutive failures. `fetchNow` resets it. */
  private failureCount = 0;

  private isThrottledFetchScheduled = false;
  /** Number of throttled fetches since the last long break. Determines the next interval. */
  private throttledFetchCount = 0;

  /** Callers of `fetchNow` whose promise is still pending. */
  private callers: Caller[] = [];

  constructor(private fetch: FetchFunction) {}

  setFetchFunction(fetch: FetchFunction) {
    this.fetch = fetch;
  }

  /** Fetches as soon as possible, but doesn't start a scheduled retry early. */
  schedule() {
    this.scheduleAt(performance.now());
  }

  /** Like `schedule`, but throttled for frequent events. The interval between fetches grows to ten seconds. */
  scheduleThrottled() {
    const timeSinceLastFetch = performance.now() - this.lastFetchAt;
    const maxInterval = throttleIntervals.at(-1)!;
    if (timeSinceLastFetch > maxInterval) this.throttledFetchCount = 0;
    this.isThrottledFetchScheduled = true;
    this.scheduleAt(this.lastFetchAt + (throttleIntervals[this.throttledFetchCount] ?? maxInterval));
  }

  /**
   * Fetches now instead of waiting for the next retry. The promise resolves after a success, after `tries` failures, or
   * when the scheduler gives up or stops.
   */
  fetchNow(tries = Infinity) {
    this.failureCount = 0;
    this.clearTimer();
    const settled = new Promise<void>(resolve => this.callers.push({remainingTries: tries, resolve}));
    this.schedule();
    return settled;
  }

  /** Pauses or resumes fetches. On resume, a scheduled fetch starts immediately. */
  setPaused(isPaused: boolean) {
    if (isPaused === this.isPaused) return;
    this.isPaused = isPaused;
    if (this.dueAt < Infinity) this.dueAt = performance.now();
    this.startWhenDue();
  }

  /** Cancels the scheduled fetch, ignores the response to the current one, and resolves all pending promises. */
  stop() {
    this.clearTimer();
    this.dueAt = Infinity;
    this.latestFetchId += 1;
    this.busyUntil = -Infinity;
    this.resolveCallers(this.callers);
  }

  private scheduleAt(time: number) {
    this.player = createPlayerGuard();
    const isRetryScheduled = this.timer !== undefined && this.failureCount > 0;
    if (isRetryScheduled) return;
    this.dueAt = Math.min(this.dueAt, time);
    this.startWhenDue();
  }

  private startWhenDue() {
    this.clearTimer();
    if (this.dueAt === Infinity || this.isPaused) return;
    if (!this.player.isSignedIn()) {
      this.stop();
      return;
    }
    const delay = Math.max(this.busyUntil, this.dueAt) - performance.now();
    if (delay > 0) this.startAfter(delay);
    else void this.runFetch();
  }

  /** Starts the next fetch after the delay, but not while the app is in the background. */
  private startAfter(delay: number) {
    this.timer = setTimeout(() => {
      this.timer = undefined;
      if (appState.current() === 'background') this.startAfter(Math.max(delay, retryDelays[0]!));
      else this.startWhenDue();
    }, delay);
  }

  private async runFetch() {
    this.latestFetchId += 1;
    const fetchId = this.latestFetchId;
    this.dueAt = Infinity;
    this.lastFetchAt = performance.now();
    this.busyUntil = this.lastFetchAt + responseTimeout;
    if (this.isThrottledFetchScheduled) this.throttledFetchCount += 1;
    this.isThrottledFetchScheduled = false;
    // Copy the list, because callers that are added during this fetch must wait for the next one.
    const callers = [...this.callers];

    const {error} = await this.fetch().catch(handleNetworkError);
    const isStale = fetchId !== this.latestFetchId;
    if (isStale) return;
    this.busyUntil = -Infinity;

    this.failureCount = error ? this.failureCount + 1 : 0;
    // After several client errors in a row, more retries are unlikely to help.
    const hasGivenUp = isClientError(error) && this.failureCount > retryDelays.length;
    if (!error || hasGivenUp) {
      this.resolveCallers(callers);
      this.startWhenDue();
      return;
    }

    for (const caller of callers) caller.remainingTries -= 1;
    this.resolveCallers(callers.filter(({remainingTries}) => remainingTries <= 0));
    const retryDelay = retryDelays[this.failureCount - 1] ?? retryDelays.at(-1)!;
    this.dueAt = performance.now() + addJitter(retryDelay);
    this.startWhenDue();
  }

  private resolveCallers(callers: Caller[]) {
    this.callers = this.callers.filter(caller => !callers.includes(caller));
    callers.forEach(({resolve}) => resolve());
  }

  private clearTimer() {
    clearTimeout(this.timer);
    this.timer = undefined;
  }
}
