import {Reading, retryDelays, type Read} from './Reading';

export {retryDelays} from './Reading';

const readings = new WeakMap<Read, Reading>();

/**
 * Reads until it succeeds, for players whose connection comes and goes. It ends with their session. Who waits for the
 * answer doesn't do so for ever: only for so many tries. Calls with the same function share one reading, and each
 * component that uses an operation has functions of its own.
 */
export function untilAnswered(read: Read, tries = retryDelays.length + 1) {
  const reading = readings.get(read) ?? new Reading(read);
  readings.set(read, reading);
  return reading.askNow(tries);
}
