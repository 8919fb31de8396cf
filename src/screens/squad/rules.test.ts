import type {SquadQuestion, SquadThreshold} from '@/services/records';

import {getSquadSlots} from './bottomBar/getSquadSlots';
import {checkSquadRequirements} from './picks/squadRules';
import {isFeeList, getAllowedFees} from './review/fees';
import {haveSameRanges, addMoveDirections} from './thresholds/thresholdMoves';

/** Creates one pick per letter. Each letter is a team ID. */
const createPicks = (teams: string) =>
  Object.fromEntries(
    [...teams].map((teamId, index) => {
      const _id = `q${index}`;
      return [_id, {_id, teamId, summaryTitle: {i18nKey: _id}} as SquadQuestion];
    }),
  );

test.each([
  ['', false, false],
  ['ab', false, true],
  ['aab', true, true],
  ['aaa', true, false],
  ['aabc', false, true],
])(
  'a squad with athletes from the teams "%s" has a valid size: %s, and enough teams: %s',
  (teams, satisfiedLegsRequirement, satisfiedTeamsRequirement) => {
    expect(checkSquadRequirements(createPicks(teams), {minLegs: 3, maxLegs: 3})).toEqual({
      isValidEntry: satisfiedLegsRequirement && satisfiedTeamsRequirement,
      satisfiedLegsRequirement,
      satisfiedTeamsRequirement,
    });
  },
);

test.each([
  ['a', ['q0', 'nextSelection', '3']],
  ['abc', ['q0', 'q1', 'q2']],
  ['abcd', ['q0', 'q1', 'q2']],
])('a squad of three with athletes from the teams "%s" shows the slots %j', (teams, expected) => {
  const slots = getSquadSlots(createPicks(teams), 3).map(
    ({questionId, highlight, bottomText: {i18nKey, additionalOptions}}) =>
      questionId ?? (highlight ? String(i18nKey).split('.').at(-1) : String(additionalOptions?.currentLeg)),
  );
  expect(slots).toEqual(expected);
});

describe('squad thresholds', () => {
  const createThresholds = (...starts: number[]): SquadThreshold[] =>
    starts.map((start, index) => ({tier: index, multiplier: 2, start, end: starts[index + 1]}));
  const [first, last] = createThresholds(20, 30) as [SquadThreshold, SquadThreshold];

  test('are marked as moved up or down, or as neutral if they are unchanged or new', () => {
    const thresholds = addMoveDirections(createThresholds(20, 30, 40), createThresholds(21, 30, 39, 50));
    const directions = thresholds.map(({directionMoved}) => directionMoved);
    expect(directions).toEqual(['up', 'neutral', 'down', 'neutral']);
  });

  test.each([
    ['equal ranges', true, createThresholds(20, 30)],
    ['another start', false, createThresholds(21, 30)],
    ['another end', false, [{...first, end: 31}, last]],
    ['an open end that is sent as 0', true, [first, {...last, end: 0}]],
    ['an additional range', false, createThresholds(20, 30, 40)],
    ['a missing range', false, createThresholds(20)],
    ['no ranges', false, []],
  ])('haveSameRanges for new thresholds with %s returns %s', (_, isSame, newThresholds) => {
    expect(haveSameRanges([first, last], newThresholds)).toBe(isSame);
  });
});

test('suggested squad fees must be a list of numbers, and fees above the limit are removed', () => {
  expect([[100, 500], [], ['100'], undefined, 100].map(isFeeList)).toEqual([
    true,
    false,
    false,
    false,
    false,
  ]);
  expect(getAllowedFees([100, 500, 1000, 2000], 1500)).toEqual([100, 500, 1000]);
  expect(getAllowedFees([100], 0)).toEqual([]);
});
