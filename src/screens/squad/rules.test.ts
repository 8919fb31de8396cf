import {LeagueStatus} from '@/constants/schema';
import type {SquadQuestion, SquadSectionType, SquadThreshold} from '@/services/records';

import {getSquadSlots} from './bottomBar/getSquadSlots';
import {findSquadTab, remapActiveTabs} from './contest/activeTabs';
import {checkSquadRequirements} from './picks/squadRules';
import {isFeeList, getAllowedFees} from './review/fees';
import {haveSameRanges, addMoveDirections} from './thresholds/thresholdMoves';

/** A player for each letter, who names the team. */
const squadOf = (teams: string) =>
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
])('a squad of the teams "%s"', (teams, satisfiedLegsRequirement, satisfiedTeamsRequirement) => {
  expect(checkSquadRequirements(squadOf(teams), {minLegs: 3, maxLegs: 3})).toEqual({
    isValidEntry: satisfiedLegsRequirement && satisfiedTeamsRequirement,
    satisfiedLegsRequirement,
    satisfiedTeamsRequirement,
  });
});

test.each([
  ['a', ['q0', 'nextSelection', '3']],
  ['abc', ['q0', 'q1', 'q2']],
  ['abcd', ['q0', 'q1', 'q2']],
])('the places of "%s" in a squad of three', (teams, expected) => {
  const places = getSquadSlots(squadOf(teams), 3).map(
    ({questionId, highlight, bottomText: {i18nKey, additionalOptions}}) =>
      questionId ?? (highlight ? String(i18nKey).split('.').at(-1) : String(additionalOptions?.currentLeg)),
  );
  expect(places).toEqual(expected);
});

describe('leagues and their statistics', () => {
  /** "nba: PTS REB, -nfl: YDS", of which the second is inactive. */
  const sectionsOf = (text: string) =>
    text.split(', ').map(section => {
      const [league = '', names] = section.split(': ');
      return {
        league: league.replace('-', ''),
        status: league.startsWith('-') ? LeagueStatus.inactive : LeagueStatus.active,
        statistics: names?.split(' ').map(statistic => ({statistic})),
      } as SquadSectionType;
    });
  const sections = sectionsOf('nba: PTS REB, -nfl: YDS, mlb');

  test.each([
    ['nba', 'REB', {leagueIndex: 0, statisticIndex: 1}],
    ['nba', undefined, undefined],
    ['nba', 'YDS', undefined],
    ['nfl', 'YDS', undefined],
    ['mlb', 'HITS', undefined],
    ['nhl', 'GOALS', undefined],
  ])('a link to %s and %s', (league, statistic, place) => {
    expect(findSquadTab(sections, {league, statistic})).toEqual(place);
  });

  test.each([
    ['follows them', 'nfl: YDS, nba: REB PTS', 1, [0, 0]],
    ['begins a league anew whose statistic is gone', 'nba: PTS, nfl: YDS', 0, [0, 0]],
    ['goes to the first league when its own is gone', 'nfl: YDS, mlb', 0, [0, 0]],
    ['stays', 'nba: PTS REB, nfl: YDS', 0, [1, 0]],
  ])('the place of the player %s', (_, after, league, statistics) => {
    const place = {league: 0, statistics: {0: 1}};
    expect(remapActiveTabs(sections, sectionsOf(after), place)).toEqual({
      league,
      statistics: {...statistics},
    });
  });
});

describe('milestones', () => {
  const tiers = (...starts: number[]): SquadThreshold[] =>
    starts.map((start, index) => ({tier: index, multiplier: 2, start, end: starts[index + 1]}));

  test('are marked by how they have moved; a new one is neutral', () => {
    const marks = addMoveDirections(tiers(20, 30, 40), tiers(21, 30, 39, 50)).map(
      tier => tier.directionMoved,
    );
    expect(marks).toEqual(['up', 'neutral', 'down', 'neutral']);
  });

  test.each([
    ['the same', tiers(20, 30), true],
    ['another start', tiers(21, 30), false],
    ['another end', [{...tiers(20, 30)[0]!, end: 31}, tiers(20, 30)[1]!], false],
    ['an open end that is written out', [tiers(20, 30)[0]!, {...tiers(20, 30)[1]!, end: 0}], true],
    ['one more', tiers(20, 30, 40), false],
    ['fewer', tiers(20), false],
    ['none', [], false],
  ])('%s', (_, now, isSame) => {
    expect(haveSameRanges(tiers(20, 30), now)).toBe(isSame);
  });
});

test('only a list of amounts is taken for the chips, and of those what may be played', () => {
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
