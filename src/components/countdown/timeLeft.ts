import {toTimestamp} from '@/utils/dates';

export type EndDate = Date | string | number;

const pad = (value: number) => String(value).padStart(2, '0');

/** "72:05:09", or whole days when more than that many whole hours are left. */
export function formatTimeLeft(endDate: EndDate, dayFormatHoursThreshold = 0, now = Date.now()) {
  // A date that can't be read counts as past.
  const seconds = Math.max(0, Math.trunc((toTimestamp(endDate) - now) / 1000) || 0);
  const hours = Math.trunc(seconds / 3600);
  if (dayFormatHoursThreshold && hours > dayFormatHoursThreshold) return `${Math.trunc(hours / 24)} Days`;
  return [hours, Math.trunc(seconds / 60) % 60, seconds % 60].map(pad).join(':');
}
