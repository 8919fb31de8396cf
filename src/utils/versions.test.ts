/*
 * Covers both ways in which `isVersionLower` compares: as decimal numbers, or part by part.
 */
import {isVersionLower} from './versions';

// "5.12.0" has three parts, so 5.12 is compared as 5.12.0 and is equal. "1.10" and "1.9" are
// compared as 1.1 and 1.9.
test.each<[string, string | number, boolean]>([
  ['5.12.0', '5.9.3', false],
  ['5.9.3', '5.12.0', true],
  ['5.12.0', 5.12, false],
  ['5.12.0', 6, true],
  ['5.12.1', '5.12.1', false],
  ['5.12', '5.12.1', true],
  ['1.10', '1.9', true],
  ['2', 1, false],
  ['1.0.0', 0, false],
  ['1.0.0', '', false],
  ['', 5, false],
  ['1.0.0', 'latest', false],
])(
  'for the installed version "%s" and the minimum version "%s", isVersionLower returns %s',
  (installed, minimum, isLower) => {
    expect(isVersionLower(installed, minimum)).toBe(isLower);
  },
);
