import dayjs, {type Dayjs} from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';

import {getTimeZoneCorrection} from '@/platform/timeZone';

dayjs.extend(advancedFormat);

const read = (moment: unknown) =>
  dayjs(moment instanceof Date || typeof moment === 'number' ? moment : String(moment));

/** So that it is read and written as the phone's own clock shows it. */
export function toDeviceTime(date: Dayjs) {
  const minutes = date.isValid() ? getTimeZoneCorrection(date.toDate()) : 0;
  return minutes ? date.add(minutes, 'minute') : date;
}

const write = (date: Dayjs, pattern: string) => (date.isValid() ? toDeviceTime(date).format(pattern) : '');

/**
 * A moment of server data in the device's time zone, as in "MM/DD/YY - hh:mmA"; nothing for one that is missing or
 * can't be read. Quick enough for the rows of long lists, which `Intl` is not on phones.
 */
export const formatDateTime = (moment: unknown, pattern: string) => write(read(moment), pattern);

type Patterns = {today: string; thisWeek: string; otherwise: string};

/** What is over is told by its date, so that "7:05 PM" never names a time that has passed. */
export function formatRelativeDate(moment: unknown, {today, thisWeek, otherwise}: Patterns) {
  const now = dayjs();
  const date = read(moment);
  if (date.isBefore(now)) return write(date, otherwise);
  if (toDeviceTime(date).isSame(toDeviceTime(now), 'day')) return write(date, today);
  return write(date, date.diff(now, 'day') < 7 ? thisWeek : otherwise);
}

/** In milliseconds since 1970; `NaN` where it can't be read. */
export const toTimestamp = (moment: unknown) =>
  typeof moment === 'number' ? moment : read(moment).valueOf();

export const isPast = (moment: unknown) => toTimestamp(moment) < Date.now();
