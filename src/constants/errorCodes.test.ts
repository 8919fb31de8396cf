import {refreshRewardsErrors} from './errorCodes';

test('only errors about the reward itself drop the chosen reward', () => {
  expect(refreshRewardsErrors).toHaveLength(9);
  expect(refreshRewardsErrors).toContain('contest.229');
  expect(refreshRewardsErrors).not.toContain('contest.242');
  expect(refreshRewardsErrors).not.toContain('contest.249');
});
