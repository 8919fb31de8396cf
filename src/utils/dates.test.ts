import {formatMoment, formatRelativeMoment} from './dates';

const afternoon = new Date(2024, 2, 7, 14, 5);

test.each([
  ['MM/DD/YY - hh:mmA', '03/07/24 - 02:05PM'],
  ['MMM D, h:mm a', 'Mar 7, 2:05 pm'],
])("%s writes a moment in the device's time zone", (pattern, text) => {
  for (const moment of [afternoon, afternoon.getTime(), afternoon.toISOString()]) {
    expect(formatMoment(moment, pattern)).toBe(text);
  }
});

test.each([undefined, null, '', 'soon', NaN])('a date that is %j shows nothing', moment => {
  expect(formatMoment(moment, 'MMM D')).toBe('');
  expect(formatRelativeMoment(moment, {today: 'h', thisWeek: 'ddd', otherwise: 'D'})).toBe('');
});

test('a list of thousands is written without the slow formatters of the engine', () => {
  const formatters = jest.spyOn(Intl, 'DateTimeFormat');
  formatMoment(afternoon, 'MM/DD/YY - hh:mmA');
  formatRelativeMoment(afternoon, {today: 'h', thisWeek: 'ddd', otherwise: 'MMMM Do'});
  expect(formatters).not.toHaveBeenCalled();
});
