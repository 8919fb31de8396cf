/*
 * Checks the colors that entries and picks get for their results. The expected values are plain
 * `COLORS`, which holds only in an edition with a dark background, where `getReadableTextColor`
 * changes nothing.
 */
import {COLORS} from './colors';
import {getColorForScoringResult, getColorsForIndicator} from './entryColors';

test('an entry that won because of a reward shows its amounts in the reward color, except the payout on its tile', () => {
  expect(getColorsForIndicator('safetyNetWin')).toMatchObject({
    backgroundColor: COLORS.SUCCESS,
    alternateTextStyle: {color: COLORS.REWARD_PRIMARY},
    tileTextStyle: {color: COLORS.SUCCESS},
  });
});

// 'toString' is inherited by every object literal, so a lookup without `Object.hasOwn` would find
// a function.
test.each(['none', 'newerThanThisApp', 'toString'])('the entry indicator "%s" has no colors', indicator => {
  expect(getColorsForIndicator(indicator)).toEqual({});
});

// The copy is shallow, so this covers only top-level properties, not nested styles.
test('changing the result of getColorsForIndicator does not affect later results', () => {
  getColorsForIndicator('win').backgroundColor = 'red';
  expect(getColorsForIndicator('win').backgroundColor).toBe(COLORS.SUCCESS);
});

test.each([
  ['correct', 'live', COLORS.SUCCESS],
  ['incorrect', 'live', COLORS.WARNING],
  ['incorrect', 'lose', COLORS.SECONDARY_TEXT],
  ['rescued', 'live', COLORS.SECONDARY_TEXT],
])(
  'a pick with the result "%s" in an entry with the indicator "%s" has the color %s',
  (result, indicator, color) => {
    expect(getColorForScoringResult(result, indicator)).toBe(color);
  },
);
