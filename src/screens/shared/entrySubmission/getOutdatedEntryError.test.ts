import {getOutdatedEntryError} from './getOutdatedEntryError';

const selections = {q1: 'over', q2: 'under'};
const createPaytables = (multiplier: number) => ({
  g1: {default: {2: {correctAnswers: 2, eligibleAnswers: 2, multiplier}}},
});
const createMilestones = (start: number) => [{tier: 1, multiplier: 2, start}];
const pickEm = {selections, prizesPerGroup: createPaytables(3.9)};
const squad = {selections, thresholds: createMilestones(40)};

test.each([
  [
    'accepts unchanged picks and odds',
    pickEm,
    {selections: {...selections}, prizesPerGroup: createPaytables(3.9)},
    undefined,
  ],
  ['rejects changed odds', pickEm, {selections, prizesPerGroup: createPaytables(5.1)}, 'contest.195'],
  ['rejects a pick that was removed', pickEm, {selections: {q1: 'over'}}, 'contest.18'],
  ['accepts the entry while the odds are loading', pickEm, {selections}, undefined],
  ['rejects changed milestones', squad, {selections, thresholds: createMilestones(41)}, 'contest.184'],
  ['accepts unchanged milestones', squad, {selections, thresholds: createMilestones(40)}, undefined],
])('getOutdatedEntryError %s', (_, submitted, current, errorCode) => {
  expect(getOutdatedEntryError(submitted, current)?.errorCode).toBe(errorCode);
});
