import {addJitter} from '@/utils/timing';

/** Delays before the first and second retry, in milliseconds. Later delays double up to the maximum. */
const firstDelay = 300;
const secondDelay = 1000;
/** Maximum delay without jitter, in milliseconds. */
const maxDelay = 40_000;
/** In milliseconds. Connections that end within this time count as failures. */
const minConnectionTime = 5000;

/**
 * Computes the delay before each connection attempt. The delay grows with each failed attempt and each short
 * connection.
 */
export class RetryBackoff {
  /** Number of consecutive failures. Determines the next delay. */
  private failures = 0;
  /** Number of consecutive connections that ended within `minConnectionTime`. */
  private shortConnections = 0;

  reset() {
    this.failures = 0;
    this.shortConnections = 0;
  }

  /** Must be called when a connection ends, with its duration in milliseconds. */
  recordConnection(duration: number) {
    if (duration >= minConnectionTime) return this.reset();
    // The delay grows with the number of short connections, although each attempt succeeded.
    this.failures = this.shortConnections;
    this.shortConnections += 1;
  }

  /** Returns the delay before the next attempt, in milliseconds. Each call increases the following delay. */
  nextDelay() {
    const previousFailures = this.failures;
    this.failures += 1;
    if (previousFailures === 0) return firstDelay;
    const delay = secondDelay * 2 ** (previousFailures - 1);
    return addJitter(Math.min(delay, maxDelay));
  }
}
