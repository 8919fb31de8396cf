/** Latest estimates of how far the server's clock is ahead of the device's clock, in milliseconds. */
const recentOffsets: number[] = [];
const maxOffsets = 10;

/** Updates the estimated server time with the `Date` header of a response. */
export function updateServerClock(date: string | undefined) {
  const time = Date.parse(date ?? '');
  if (!time) return;

  // The header has no milliseconds, so round up to the next second.
  recentOffsets.unshift(time + 1000 - Date.now());
  if (recentOffsets.length > maxOffsets) recentOffsets.pop();
}

/**
 * Returns the estimated server time in milliseconds, or undefined before the first response. The estimate can be up to
 * a second ahead. Uses the largest offset, because slow and cached responses make offsets too small.
 */
export const getServerTime = () =>
  recentOffsets.length ? Date.now() + Math.max(...recentOffsets) : undefined;
