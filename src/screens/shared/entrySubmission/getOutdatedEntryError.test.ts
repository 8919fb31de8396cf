/*
 * Compares submitted terms with current ones, one table row per case, and checks only the code of
 * the resulting error.
 */
import {getOutdatedEntryError} from './getOutdatedEntryError';

const selections = {q1: 'over', q2: 'under'};
/**
 * Each call builds a new object, so equal multipliers match by content, not by reference.
 */
const createPaytables = (multiplier: number) => ({
  g1: {default: {2: {correctAnswers: 2, eligibleAnswers: 2, multiplier}}},
});
const createMilestones = (start: number) => [{tier: 1, multiplier: 2, start}];
const pickEm = {selections, prizesPerGroup: createPaytables(3.9)};
const squad = {selections, thresholds: createMilestones(40)};

// Current odds that are left out count as not loaded, so they raise no error.
test.each([
  [
    undefined,
    'unchanged picks and odds',
    pickEm,
    {selections: {...selections}, prizesPerGroup: createPaytables(3.9)},
  ],
  ['contest.195', 'changed odds', pickEm, {selections, prizesPerGroup: createPaytables(5.1)}],
  ['contest.18', 'a pick that was removed', pickEm, {selections: {q1: 'over'}}],
  [undefined, 'odds that are still loading', pickEm, {selections}],
  ['contest.184', 'changed milestones', squad, {selections, thresholds: createMilestones(41)}],
  [undefined, 'unchanged milestones', squad, {selections, thresholds: createMilestones(40)}],
])('getOutdatedEntryError returns the error code %s for %s', (errorCode, _, submitted, current) => {
  // Without an error, `?.` yields undefined, which is what the rows without a code expect.
  expect(getOutdatedEntryError(submitted, current)?.errorCode).toBe(errorCode);
});
