/*
 * Checks the text helpers with plain inputs and their edge cases, such as missing numbers, unknown
 * card codes and labels without a singular.
 */
import {
  convertMinimalToI18NType,
  formatAvailableCards,
  formatMyContestsBadge,
  getStatLabel,
  ordinalSuffixOf,
} from './texts';

test('ordinalSuffixOf returns English ordinals, and "n/a" for a missing number', () => {
  // 11 to 13 and 111 to 112 take "th" despite their last digit. In 122 the tens digit is 2, so the
  // last digit decides and gives "nd".
  const numbers = [1, 2, 3, 4, 10, 11, 12, 13, 21, 101, 111, 112, 122];
  expect(numbers.map(ordinalSuffixOf).join(' ')).toBe(
    '1st 2nd 3rd 4th 10th 11th 12th 13th 21st 101st 111th 112th 122nd',
  );
  expect(ordinalSuffixOf(undefined)).toBe('n/a');
});

// Only a last word of at least two letters or digits is converted. "3's" ends in a single letter
// after the apostrophe and "Time (seconds)" in a bracket, so neither matches. "POS" does match,
// but is registered as uncountable.
test.each([
  ['Points', 'Point'],
  ['Total Bases', 'Total Base'],
  ['Hits + Runs + RBIs', 'Hits + Runs + RBI'],
  ['Birdies', 'Birdie'],
  ['Strikeouts', 'Strikeout'],
  ['TOUCHDOWNS', 'TOUCHDOWN'],
  ['Player 180s', 'Player 180'],
  ["3's", "3's"],
  ['POS', 'POS'],
  ['Time (seconds)', 'Time (seconds)'],
])('getStatLabel converts the label "%s" to "%s" only for the value 1', (label, singular) => {
  expect(getStatLabel({value: 1, label})).toBe(`1 ${singular}`);
  expect(getStatLabel({value: 1, label, inclusive: false})).toBe(singular);
  expect(getStatLabel({value: 2.5, label})).toBe(`2.5 ${label}`);
  expect(getStatLabel({value: 2.5, label, inclusive: false})).toBe(label);
});

test('formatAvailableCards joins the names of the cards with commas and "&"', () => {
  expect(formatAvailableCards(['VI', 'MC', 'AM'])).toBe('Visa, Mastercard & American Express');
  // A code without a known name is shown as it is.
  expect(formatAvailableCards(['VI', 'XX'])).toBe('Visa & XX');
  // With one card, the part before the "&" is empty and gets filtered out, so no separator
  // appears.
  expect(formatAvailableCards(['VI'])).toBe('Visa');
  expect(formatAvailableCards([])).toBe('');
});

test('formatMyContestsBadge returns "99+" above 99 entries, and an empty string for 0', () => {
  const counts = [undefined, 0, 1, 99, 100];
  expect(counts.map(liveEntryCount => formatMyContestsBadge({liveEntryCount}))).toEqual([
    '',
    '',
    '1',
    '99',
    '99+',
  ]);
});

test('convertMinimalToI18NType expands the short form of a translation reference, and returns other values unchanged', () => {
  expect(convertMinimalToI18NType({k: 'a.b', o: {n: 1}})).toEqual({
    i18nKey: 'a.b',
    additionalOptions: {n: 1},
  });
  const reference = {i18nKey: 'a.b'};
  // `toBe` requires the same object, not an equal copy.
  expect(convertMinimalToI18NType(reference)).toBe(reference);
  expect(convertMinimalToI18NType(undefined)).toBeUndefined();
  expect(convertMinimalToI18NType('plain')).toBe('plain');
});
