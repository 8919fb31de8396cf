import {toTimestamp} from '@/utils/dates';

export type EndDate = Date | string | number;

const padToTwoDigits = (value: number) => String(value).padStart(2, '0');

/** Returns a time such as "73:05:09", or "3 Days" if the hours exceed `dayFormatHoursThreshold`. */
export function formatTimeLeft(endDate: EndDate, dayFormatHoursThreshold = 0, now = Date.now()) {
  const secondsLeft = Math.trunc((toTimestamp(endDate) - now) / 1000);
  // Invalid dates result in NaN and count as past.
  const seconds = Math.max(0, secondsLeft || 0);
  const hours = Math.trunc(seconds / 3600);
  if (dayFormatHoursThreshold && hours > dayFormatHoursThreshold) return `${Math.trunc(hours / 24)} Days`;
  return [hours, Math.trunc(seconds / 60) % 60, seconds % 60].map(padToTwoDigits).join(':');
}
