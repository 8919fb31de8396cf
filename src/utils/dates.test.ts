import {formatDateTime, formatRelativeDate} from './dates';

const afternoon = new Date(2024, 2, 7, 14, 5);

test.each([
  ['MM/DD/YY - hh:mmA', '03/07/24 - 02:05PM'],
  ['MMM D, h:mm a', 'Mar 7, 2:05 pm'],
])("%s writes a moment in the device's time zone", (pattern, text) => {
  for (const moment of [afternoon, afternoon.getTime(), afternoon.toISOString()]) {
    expect(formatDateTime(moment, pattern)).toBe(text);
  }
});

test.each([undefined, null, '', 'soon', NaN])('a date that is %j shows nothing', moment => {
  expect(formatDateTime(moment, 'MMM D')).toBe('');
  expect(formatRelativeDate(moment, {today: 'h', thisWeek: 'ddd', otherwise: 'D'})).toBe('');
});

test('a list of thousands is written without the slow formatters of the engine', () => {
  const formatters = jest.spyOn(Intl, 'DateTimeFormat');
  formatDateTime(afternoon, 'MM/DD/YY - hh:mmA');
  formatRelativeDate(afternoon, {today: 'h', thisWeek: 'ddd', otherwise: 'MMMM Do'});
  expect(formatters).not.toHaveBeenCalled();
});
