import dayjs, {type Dayjs} from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';

import {getTimeZoneCorrection} from '@/platform/timeZone';

dayjs.extend(advancedFormat);

const parseDate = (date: unknown) =>
  dayjs(date instanceof Date || typeof date === 'number' ? date : String(date));

/** Corrects the time zone, because the JavaScript engine doesn't notice when it changes while the app is running. */
export function toDeviceTime(date: Dayjs) {
  const minutes = date.isValid() ? getTimeZoneCorrection(date.toDate()) : 0;
  return minutes ? date.add(minutes, 'minute') : date;
}

const formatInDeviceTime = (date: Dayjs, pattern: string) =>
  date.isValid() ? toDeviceTime(date).format(pattern) : '';

/**
 * Formats a date in the device's time zone with a pattern such as "MM/DD/YY - hh:mmA". Returns an empty string for
 * missing and invalid dates. Doesn't use `Intl`, which is too slow for long lists on iOS and Android.
 */
export const formatDateTime = (date: unknown, pattern: string) =>
  formatInDeviceTime(parseDate(date), pattern);

type Patterns = {today: string; thisWeek: string; otherwise: string};

/**
 * Formats a date with one of the patterns, depending on how soon it is. Past dates always use `otherwise`, because a
 * time without a date, such as "7:05 PM", would look like a future one.
 */
export function formatRelativeDate(value: unknown, {today, thisWeek, otherwise}: Patterns) {
  const now = dayjs();
  const date = parseDate(value);
  if (date.isBefore(now)) return formatInDeviceTime(date, otherwise);
  if (toDeviceTime(date).isSame(toDeviceTime(now), 'day')) return formatInDeviceTime(date, today);
  return formatInDeviceTime(date, date.diff(now, 'day') < 7 ? thisWeek : otherwise);
}

/** Returns the milliseconds since 1970, or NaN for an invalid date. */
export const toTimestamp = (date: unknown) => (typeof date === 'number' ? date : parseDate(date).valueOf());

export const isPast = (date: unknown) => toTimestamp(date) < Date.now();
