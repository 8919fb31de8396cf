/** How far the server's clock is ahead of the device's clock, in milliseconds, according to the latest responses. */
const recentOffsets: number[] = [];
const maxOffsets = 10;

/** Updates the server time with the `Date` header of a response. */
export function updateServerClock(date: string | undefined) {
  const time = Date.parse(date ?? '');
  if (!time) return;

  // The header has no milliseconds, so the server's clock may be almost a second ahead of it.
  recentOffsets.unshift(time + 1000 - Date.now());
  if (recentOffsets.length > maxOffsets) recentOffsets.pop();
}

/**
 * Returns the estimated server time in milliseconds, which can be up to a second fast. Returns undefined before the
 * first response. Uses the largest recent offset, because slow and cached responses have smaller ones.
 */
export const getServerTime = () =>
  recentOffsets.length ? Date.now() + Math.max(...recentOffsets) : undefined;
