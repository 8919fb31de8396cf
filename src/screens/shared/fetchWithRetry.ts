import {RefetchScheduler, retryDelays, type FetchFunction} from './RefetchScheduler';

export {retryDelays} from './RefetchScheduler';

const readings = new WeakMap<FetchFunction, RefetchScheduler>();

/**
 * Reads until it succeeds, for players whose connection comes and goes. It ends with their session. Who waits for the
 * answer doesn't do so for ever: only for so many tries. Calls with the same function share one reading, and each
 * component that uses an operation has functions of its own.
 */
export function fetchWithRetry(read: FetchFunction, tries = retryDelays.length + 1) {
  const reading = readings.get(read) ?? new RefetchScheduler(read);
  readings.set(read, reading);
  return reading.fetchNow(tries);
}
