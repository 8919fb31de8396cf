/*
 * Tests date formatting for valid input in several types, for invalid input, and for avoiding slow
 * `Intl` formatters.
 */
import {formatDateTime, formatRelativeDate} from './dates';

/**
 * Months count from 0, so this is March 7, in local time.
 */
const afternoon = new Date(2024, 2, 7, 14, 5);

test.each([
  ['MM/DD/YY - hh:mmA', '03/07/24 - 02:05PM'],
  ['MMM D, h:mm a', 'Mar 7, 2:05 pm'],
])("formatDateTime with the pattern '%s' returns '%s' in the device's time zone", (pattern, text) => {
  for (const date of [afternoon, afternoon.getTime(), afternoon.toISOString()]) {
    expect(formatDateTime(date, pattern)).toBe(text);
  }
});

// `undefined` needs care, because `dayjs(undefined)` means the current time. Converting it to text
// first makes it invalid.
test.each([undefined, null, '', 'soon', NaN])('the invalid date %p is formatted as an empty string', date => {
  expect(formatDateTime(date, 'MMM D')).toBe('');
  expect(formatRelativeDate(date, {today: 'h', thisWeek: 'ddd', otherwise: 'D'})).toBe('');
});

test('formatting dates does not create Intl.DateTimeFormat objects, which are slow on iOS and Android', () => {
  const formatters = jest.spyOn(Intl, 'DateTimeFormat');
  formatDateTime(afternoon, 'MM/DD/YY - hh:mmA');
  formatRelativeDate(afternoon, {today: 'h', thisWeek: 'ddd', otherwise: 'MMMM Do'});
  expect(formatters).not.toHaveBeenCalled();
});
