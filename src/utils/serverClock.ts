/** How far the servers are ahead of this device, in milliseconds, by each of the latest replies. */
const ahead: number[] = [];
const memory = 10;

/** From the `Date` of a reply, which leaves the milliseconds out. */
export function updateServerClock(date: string | undefined) {
  const time = Date.parse(date ?? '');
  if (time && ahead.unshift(time + 1000 - Date.now()) > memory) ahead.pop();
}

/**
 * In milliseconds, up to a second late. Nothing until a server has told. Of the latest replies the quickest is right: a slow one
 * is old, and one that the system has kept is older.
 */
export const getServerTime = () => (ahead.length ? Date.now() + Math.max(...ahead) : undefined);
