import {createPlayerGuard, type PlayerGuard} from '@/store';

/** Age in milliseconds. Older prefetches are ignored. */
const maxAge = 15_000;

/**
 * Fetches a tab's data early. Call `start` during startup, and `awaitOrFetch` whenever the tab needs its data. The
 * first call waits for the prefetch instead of sending another request.
 */
export function createPrefetch(fetchData: () => Promise<void>) {
  let prefetch: {startedAt: number; player: PlayerGuard; hasSucceeded: Promise<boolean>} | undefined;
  return {
    start() {
      const hasSucceeded = fetchData().then(
        () => true,
        () => false,
      );
      prefetch = {startedAt: performance.now(), player: createPlayerGuard(), hasSucceeded};
    },
    async awaitOrFetch() {
      const unusedPrefetch = prefetch;
      prefetch = undefined;
      const isUsable =
        unusedPrefetch &&
        unusedPrefetch.player.isSignedIn() &&
        performance.now() - unusedPrefetch.startedAt < maxAge;
      if (isUsable && (await unusedPrefetch.hasSucceeded)) return;
      await fetchData();
    },
  };
}
