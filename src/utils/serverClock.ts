let ahead: number | undefined;

/** From the `Date` of a reply, which leaves the milliseconds out. Players set their clocks as they like. */
export function noteServerTime(date: string | undefined) {
  const time = Date.parse(date ?? '');
  if (time) ahead = time + 1000 - Date.now();
}

/** In milliseconds, up to a second late. Nothing until a server has told. */
export const serverNow = () => (ahead === undefined ? undefined : Date.now() + ahead);
