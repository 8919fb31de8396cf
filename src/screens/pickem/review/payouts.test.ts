import {getPayoutRows, getPresetFees, getNoPayoutReason} from './payouts';

test('only rows that are reached by a correct pick are shown, the best first', () => {
  const row = (correctAnswers: number) => ({correctAnswers, eligibleAnswers: 3, multiplier: correctAnswers});
  const prize = {payouts: [0, 2, 3].map(row), maxMultiple: 3, exceededMaxMultiplier: false};
  expect(getPayoutRows(prize).map(({correctAnswers}) => correctAnswers)).toEqual([3, 2]);
  expect(getPayoutRows(null)).toEqual([]);
});

const enough = {prizeType: 'flex', picks: 3, minLegs: 3, hasReward: false} as const;
test.each([
  ['too few picks', {...enough, picks: 2, hasReward: true}, 'flexLegs'],
  ['no known minimum', {...enough, minLegs: undefined}, 'flexLegs'],
  ['a reward that does not fit', {...enough, hasReward: true, errorCode: 'contest.251'}, 'flexReward'],
  ['a season-long pick of the same player', {...enough, errorCode: 'contest.251'}, 'invalidSeasonLong'],
  ['odds that are too low', {...enough, prizeType: 'default'}, 'defaultPayout'],
] as const)('%s', (_, entry, reason) => {
  expect(getNoPayoutReason(entry)).toBe(`pickSelection.multiLineReviewEntry.errors.${reason}`);
});

test.each([
  [1000, 5000, [1000, 2000, 5000]],
  [1000, 1500, []],
  [100, 2000, [1000, 2000]],
  [undefined, 5000, []],
  [100, 0, []],
])('from %p to %p cents one tap chooses %p', (min, max, fees) => {
  expect(getPresetFees([1000, 2000, 5000, 12.5], min, max)).toEqual(fees);
});
