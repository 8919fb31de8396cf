import {getPayoutRows, getPresetFees, getNoPayoutReason} from './payouts';

test('getPayoutRows sorts the rows by correct picks and omits the row for zero correct picks', () => {
  const row = (correctAnswers: number) => ({correctAnswers, eligibleAnswers: 3, multiplier: correctAnswers});
  const prize = {payouts: [0, 2, 3].map(row), maxMultiple: 3, exceededMaxMultiplier: false};
  expect(getPayoutRows(prize).map(({correctAnswers}) => correctAnswers)).toEqual([3, 2]);
  expect(getPayoutRows(null)).toEqual([]);
});

const enoughPicks = {prizeType: 'flex', pickCount: 3, minLegs: 3, hasReward: false} as const;
test.each([
  ['flexLegs', 'there are too few picks', {...enoughPicks, pickCount: 2, hasReward: true}],
  ['flexLegs', 'the minimum number of picks is unknown', {...enoughPicks, minLegs: undefined}],
  ['flexReward', 'a reward is applied', {...enoughPicks, hasReward: true, errorCode: 'contest.251'}],
  [
    'invalidSeasonLong',
    'season-long and regular picks on a player are combined',
    {...enoughPicks, errorCode: 'contest.251'},
  ],
  ['defaultPayout', 'the odds are too low', {...enoughPicks, prizeType: 'default'}],
] as const)('getNoPayoutReason returns %s if %s', (reason, _, entry) => {
  expect(getNoPayoutReason(entry)).toBe(`pickSelection.multiLineReviewEntry.errors.${reason}`);
});

test.each([
  [1000, 5000, [1000, 2000, 5000]],
  [1000, 1500, []],
  [100, 2000, [1000, 2000]],
  [undefined, 5000, []],
  [100, 0, []],
])('getPresetFees with a minimum of %p and a maximum of %p cents returns %p', (min, max, fees) => {
  expect(getPresetFees([1000, 2000, 5000, 12.5], min, max)).toEqual(fees);
});
