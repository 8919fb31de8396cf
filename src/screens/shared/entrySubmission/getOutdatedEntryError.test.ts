import {getOutdatedEntryError} from './getOutdatedEntryError';

const selections = {q1: 'over', q2: 'under'};
const tables = (multiplier: number) => ({
  g1: {default: {2: {correctAnswers: 2, eligibleAnswers: 2, multiplier}}},
});
const tiers = (start: number) => [{tier: 1, multiplier: 2, start}];
const pickEm = {selections, prizesPerGroup: tables(3.9)};
const squad = {selections, thresholds: tiers(40)};

test.each([
  ['the same', pickEm, {selections: {...selections}, prizesPerGroup: tables(3.9)}, undefined],
  ['other odds', pickEm, {selections, prizesPerGroup: tables(5.1)}, 'contest.195'],
  ['a pick that has closed', pickEm, {selections: {q1: 'over'}}, 'contest.18'],
  ['prices that are under way', pickEm, {selections}, undefined],
  ['other milestones', squad, {selections, thresholds: tiers(41)}, 'contest.184'],
  ['the same milestones', squad, {selections, thresholds: tiers(40)}, undefined],
])('an entry meets %s', (_, pressed, shown, errorCode) => {
  expect(getOutdatedEntryError(pressed, shown)?.errorCode).toBe(errorCode);
});
