import {addJitter} from '@/utils/timing';

/** Delays before the first two retries, in milliseconds. After that, the delay doubles each time. */
const firstDelay = 300;
const secondDelay = 1000;
/** In milliseconds, before jitter is added. */
const maxDelay = 40_000;
/** Time in milliseconds. Shorter connections count as failures. */
const minConnectionTime = 5000;

/** Exponential backoff for reconnects. */
export class RetryBackoff {
  private failures = 0;
  /** Consecutive connections shorter than `minConnectionTime`. */
  private shortConnections = 0;

  reset() {
    this.failures = 0;
    this.shortConnections = 0;
  }

  /** Call this when a connection ends. `duration` is in milliseconds. */
  recordConnection(duration: number) {
    if (duration >= minConnectionTime) return this.reset();
    // Keep backing off if connections succeed but end right away.
    this.failures = this.shortConnections;
    this.shortConnections += 1;
  }

  /** Returns the delay before the next retry, in milliseconds. It grows with each call. */
  nextDelay() {
    const previousFailures = this.failures;
    this.failures += 1;
    if (previousFailures === 0) return firstDelay;
    const delay = secondDelay * 2 ** (previousFailures - 1);
    return addJitter(Math.min(delay, maxDelay));
  }
}
