import {RefetchScheduler, retryDelays, type FetchFunction} from './RefetchScheduler';

const schedulers = new WeakMap<FetchFunction, RefetchScheduler>();

/**
 * Fetches now, and retries until a fetch succeeds, the player logs out, or several client errors occur in a row. The
 * promise also resolves after `tries` failures, but the retries continue.
 *
 * Calls with the same function share their fetches.
 */
export function fetchWithRetry(fetch: FetchFunction, tries = retryDelays.length + 1) {
  const scheduler = schedulers.get(fetch) ?? new RefetchScheduler(fetch);
  schedulers.set(fetch, scheduler);
  return scheduler.fetchNow(tries);
}
