/*
 * Pins the membership of the list of errors that drop the selected reward, so an accidental edit
 * fails.
 */
import {refreshRewardsErrors} from './errorCodes';

test('refreshRewardsErrors contains only errors that make the selected reward unusable', () => {
  // The exact length catches any added or removed code, including ones that the lines below don't
  // name.
  expect(refreshRewardsErrors).toHaveLength(9);
  expect(refreshRewardsErrors).toContain('contest.229');
  expect(refreshRewardsErrors).not.toContain('contest.242');
  expect(refreshRewardsErrors).not.toContain('contest.249');
});
