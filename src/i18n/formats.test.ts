/*
 * Tests the formatters through a real `TranslationEngine`, so that parsing the placeholder and
 * converting the result to text are covered too. Each case writes a text with a single placeholder
 * into the shared engine and translates it. The date cases run with a fixed clock.
 */
import {formats} from './formats';
import {TranslationEngine} from './translationEngine';

/**
 * `other` is the target for the translation reference in the first `joinArray` case: with the mark
 * "!", it becomes "b !".
 */
const engine = new TranslationEngine(formats, {other: 'b {{mark}}'});

/**
 * Overwrites the same key on each call, so the merge has to come before `t`. For `addSign`, the
 * text is "{{value, addSign}}", and the value 5 gives "+5".
 */
const formatValue = (format: string, value: unknown) => {
  engine.mergeTranslations({text: `{{value, ${format}}}`});
  return engine.t('text', {value});
};

// 1.005 needs decimal arithmetic: as a binary number it is slightly below 1.005 and would round to
// 1. Currency amounts are in cents.
test.each<[format: string, value: unknown, text: string]>([
  ['joinArray', [', ', 'a', {i18nKey: 'other', additionalOptions: {mark: '!'}}, 3], 'a, b !, 3'],
  ['joinArray', [', ', 'a', null, 'b'], 'a, b'],
  ['joinArray', 'alone', 'alone'],
  ['lowercase', 'Total Hits', 'total hits'],
  ['uppercase', 'nba', 'NBA'],
  ['capitalize', 'over', 'Over'],
  ['firstInitial', 'Émile', 'É.'],
  ['addSign', 5, '+5'],
  ['addSign', 0, '0'],
  ['addSign', -2, '-2'],
  ['ordinalSuffix', 11, '11th'],
  ['formatNumber', 1234.5, '1,235'],
  ['formatNumberAtMostTwoDecimals', 1.005, '1.01'],
  ['formatNumberAtMostTwoDecimals', 2.5, '2.5'],
  ['formatNumberAtMostTwoDecimals', 3, '3'],
  ['formatCurrency', 1200, '$12'],
  ['formatCurrency', 1250, '$12.50'],
  ['formatAvailableCards', ['VI', 'MC', 'AM'], 'Visa, Mastercard & American Express'],
  ['noSuchFormat', 'as it is', 'as it is'],
])('the format %s converts %j to %j', (format, value, text) => {
  expect(formatValue(format, value)).toBe(text);
});

describe('on Tuesday, March 5, at noon', () => {
  // Months count from zero, so 2 is March. The dates are in local time, which keeps the expected
  // hours independent of the machine's time zone.
  beforeAll(() => jest.useFakeTimers({now: new Date(2024, 2, 5, 12)}));
  afterAll(() => jest.useRealTimers());

  const laterToday = new Date(2024, 2, 5, 19, 5);
  const inThreeDays = new Date(2024, 2, 8, 19, 5);
  // One minute short of seven days still shows a weekday, even though it is the same weekday as
  // today. The next date, exactly seven days ahead, switches to the calendar date.
  const justUnderAWeek = new Date(2024, 2, 12, 11, 59);
  const inAWeek = new Date(2024, 2, 12, 12);
  // A past time gets the full date, even on the same day.
  const tenMinutesAgo = new Date(2024, 2, 5, 11, 50);

  test.each<[format: string, date: Date, text: string]>([
    ['formatDate', laterToday, 'Today 7:05 PM'],
    ['formatDate', inThreeDays, 'Fri 7:05 PM'],
    ['formatDate', justUnderAWeek, 'Tue 11:59 AM'],
    ['formatDate', inAWeek, 'Mar 12 - 12:00 PM'],
    ['formatDate', tenMinutesAgo, 'Mar 5 - 11:50 AM'],
    ['formatShortDate', laterToday, '7:05 PM'],
    ['formatShortDate', inThreeDays, 'Fri 7:05 PM'],
    ['formatShortDate', inAWeek, 'Mar 12'],
    ['formatLongDate', laterToday, 'Today 7:05 PM'],
    ['formatLongDate', inThreeDays, 'Friday, 7:05 PM'],
    ['formatLongDate', inAWeek, 'March 12, 12:00 PM'],
    ['formatPromoDate', laterToday, '7:05 PM'],
    ['formatPromoDate', inThreeDays, 'Fri 3/8'],
    ['formatPromoDate', inAWeek, '3/12'],
    ['formatDateFull', laterToday, 'March 5th - 7:05 PM'],
    ['formatDatetimeShort', laterToday, '03/05 • 07:05PM'],
  ])('the format %s converts the date %s to %j', (format, date, text) => {
    expect(formatValue(format, date.toISOString())).toBe(text);
  });
});
