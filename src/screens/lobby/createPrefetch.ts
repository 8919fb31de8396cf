import {createPlayerGuard, type PlayerGuard} from '@/store';

/** In milliseconds. What is older is read anew. */
const life = 15_000;

/**
 * What the first tab shows is read while the client starts, before the tab can be drawn. The tab's own first read is then
 * this one.
 */
export function createPrefetch(read: () => Promise<void>) {
  let early: {time: number; player: PlayerGuard; isDone: Promise<boolean>} | undefined;
  return {
    start() {
      const isDone = read().then(
        () => true,
        () => false,
      );
      early = {time: performance.now(), player: createPlayerGuard(), isDone};
    },
    /** Reads, unless that has begun already. */
    async awaitOrFetch() {
      const begun = early;
      early = undefined;
      const counts = begun && begun.player.isSignedIn() && performance.now() - begun.time < life;
      if (!counts || !(await begun.isDone)) await read();
    },
  };
}
