import {COLORS} from './colors';
import {getColorForScoringResult, getColorsForIndicator} from './entryColors';

test('a win that a reward saved shows its amounts in the reward colour, its payout as a win', () => {
  expect(getColorsForIndicator('safetyNetWin')).toMatchObject({
    backgroundColor: COLORS.SUCCESS,
    alternateTextStyle: {color: COLORS.REWARD_PRIMARY},
    tileTextStyle: {color: COLORS.SUCCESS},
  });
});

test.each(['none', 'newerThanThisClient', 'toString'])('"%s" has no look', indicator => {
  expect(getColorsForIndicator(indicator)).toEqual({});
});

test('whoever changes a look changes only their own', () => {
  getColorsForIndicator('win').backgroundColor = 'red';
  expect(getColorsForIndicator('win').backgroundColor).toBe(COLORS.SUCCESS);
});

test.each([
  ['correct', 'live', COLORS.SUCCESS],
  ['incorrect', 'live', COLORS.WARNING],
  ['incorrect', 'lose', COLORS.SECONDARY_TEXT],
  ['rescued', 'live', COLORS.SECONDARY_TEXT],
])('a pick that is %s in an entry that is %s', (result, indicator, color) => {
  expect(getColorForScoringResult(result, indicator)).toBe(color);
});
