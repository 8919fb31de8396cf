const MINUTE = 60_000;

/** Returns a formatter that uses the device's current time zone. */
export const createDeviceFormatter = () =>
  new Intl.DateTimeFormat('en-US', {
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
  });

/** Accepts both formats, because iOS uses the player's 12-hour or 24-hour setting, not the locale's default. */
function to24Hours(hour: number, dayPeriod: string | undefined) {
  if (!dayPeriod) return hour % 24;
  const isAfternoon = /p/i.test(dayPeriod);
  return isAfternoon ? (hour % 12) + 12 : hour % 12;
}

/** Returns how many minutes the formatter's time is ahead of `Date`, or NaN if the text can't be parsed. */
export function getMinutesAhead(date: Date, formatter: Intl.DateTimeFormat) {
  const text = formatter.format(date);
  const [month = NaN, day, year = NaN, hour = NaN, minute] = text.match(/\d+/g)?.map(Number) ?? [];
  const dayPeriod = /[ap]\.?m/i.exec(text)?.[0];

  const deviceTime = Date.UTC(year, month - 1, day, to24Hours(hour, dayPeriod), minute) / MINUTE;
  const engineTime = Math.floor(date.getTime() / MINUTE) - date.getTimezoneOffset();
  return deviceTime - engineTime;
}
