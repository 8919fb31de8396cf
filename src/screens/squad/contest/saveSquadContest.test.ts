import {nanoid} from '@reduxjs/toolkit';

import {LeagueStatus} from '@/constants/schema';
import type {SquadContestType, SquadQuestion, SquadSectionType} from '@/services/records';
import {
  selectSquadActiveLeagueIndex,
  selectSquadActiveStatistics,
  selectSquadSelections,
  store,
} from '@/store';
import {addSelection, setActiveLeague, setActiveLeagueStatistic} from '@/store/squad';

import {saveSquadContest} from './saveSquadContest';

/** A new ID for each test, because contests stay in the store. */
let contestId: string;
beforeEach(() => {
  contestId = nanoid();
});

/**
 * Saves a contest with the given leagues and statistics, such as "nba: PTS REB, -nfl: YDS". A minus marks an inactive
 * league. The tab of a league can have a title, such as "nba/half". Returns the selected league, and the selected
 * statistic of each league.
 */
function save(text: string, options: Partial<Parameters<typeof saveSquadContest>[1]> = {}) {
  const sections = text.split(', ').map(section => {
    const [tab = '', statistics] = section.split(': ');
    const [league = '', title = ''] = tab.replace('-', '').split('/');
    return {
      league,
      tabTitle: {i18nKey: title},
      status: tab.startsWith('-') ? LeagueStatus.inactive : LeagueStatus.active,
      statistics: statistics?.split(' ').map(statistic => ({statistic})),
    } as SquadSectionType;
  });
  const contest = {sections} as SquadContestType;
  saveSquadContest(contest, {contestId, isFirstLoad: false, initialTab: {}, ...options});

  const state = store.getState();
  const statisticIndexes = selectSquadActiveStatistics({contestId})(state);
  return {
    league: sections[selectSquadActiveLeagueIndex({contestId})(state)]?.league,
    statistics: sections.map(({statistics}, index) => statistics?.[statisticIndexes[index] ?? 0]?.statistic),
  };
}

test.each([
  ['nba', 'REB', 'nba', 'REB'],
  ['nfl', 'YDS', 'nfl', 'PTS'],
  ['nba', undefined, 'mlb', 'PTS'],
  ['nba', 'YDS', 'mlb', 'PTS'],
  ['nhl', 'GOALS', 'mlb', 'PTS'],
  ['tennis', 'ACES', 'mlb', 'PTS'],
])(
  'a link to the league %s and the statistic %s opens the league %s, and selects %s in the NBA',
  (league, statistic, openedLeague, nbaStatistic) => {
    const options = {isFirstLoad: true, initialTab: {league, statistic}};
    expect(save('mlb, nba: PTS REB, nfl: YDS, -nhl: GOALS', options)).toEqual({
      league: openedLeague,
      statistics: [undefined, nbaStatistic, 'YDS', 'GOALS'],
    });
  },
);

test.each([
  ['reorders the tabs', 'nfl: YDS, nba: REB PTS', 'nba', ['YDS', 'REB']],
  ['removes the selected statistic', 'nba: PTS, nfl: YDS', 'nba', ['PTS', 'YDS']],
  ['removes the selected league', 'nfl: YDS, mlb', 'nfl', ['YDS', undefined]],
  ['removes another league', 'nba: PTS REB, nfl: YDS', 'nba', ['REB', 'YDS']],
])('a refetch that %s ("%s") selects the league %s and the statistics %j', (_, text, league, statistics) => {
  save('nba: PTS REB, nfl: YDS, mlb', {isFirstLoad: true});
  store.dispatch(setActiveLeagueStatistic({contestId, statisticIndex: 1}));
  expect(save(text)).toEqual({league, statistics});
});

describe('if a league has several tabs', () => {
  const getSelectedIndex = () => selectSquadActiveLeagueIndex({contestId})(store.getState());

  test.each([
    ['nba/full: PTS REB, nba/half: PTS REB', 'nba/full: PTS REB, nba/half: PTS REB', 1, ['PTS', 'REB']],
    ['nba: PTS REB, nba: PTS REB', 'nba: PTS REB, nba: PTS REB', 1, ['PTS', 'REB']],
    ['nba: PTS REB, nba: PTS REB', 'nfl: YDS, nba: PTS REB, nba: PTS REB', 2, ['YDS', 'PTS', 'REB']],
    ['nba/full: PTS REB, nba/half: PTS REB', 'nba/half: PTS REB, nba/full: PTS REB', 0, ['REB', 'PTS']],
    ['nba/full: PTS REB, nba/half: PTS REB', 'nba/full: PTS REB, nba/1H: PTS REB', 1, ['PTS', 'REB']],
    ['nba/full: PTS REB, nba/half: PTS REB', 'nfl: YDS, nba/full: PTS REB', 1, ['YDS', 'PTS']],
  ])(
    'with the second tab selected, a refetch that changes "%s" to "%s" selects the tab with the index %d and the statistics %j',
    (oldContest, newContest, selectedIndex, statistics) => {
      save(oldContest, {isFirstLoad: true});
      store.dispatch(setActiveLeague({contestId, leagueIndex: 1}));
      store.dispatch(setActiveLeagueStatistic({contestId, statisticIndex: 1}));
      expect(save(newContest).statistics).toEqual(statistics);
      expect(getSelectedIndex()).toBe(selectedIndex);
    },
  );

  test('a link opens the first active tab with the statistic', () => {
    const initialTab = {league: 'nba', statistic: 'REB'};
    const contest = 'nfl: YDS, -nba/full: PTS REB, nba/quarter: PTS, nba/half: PTS REB, nba/live: PTS REB';
    const {statistics} = save(contest, {isFirstLoad: true, initialTab});
    expect(statistics).toEqual(['YDS', 'PTS', 'PTS', 'REB', 'PTS']);
    expect(getSelectedIndex()).toBe(3);
  });
});

test('a refetch that reorders the leagues keeps the picks of a squad', () => {
  save('nba: PTS, nfl: YDS', {isFirstLoad: true});
  store.dispatch(setActiveLeague({contestId, leagueIndex: 1}));
  store.dispatch(addSelection({contestId, question: {_id: 'q1'} as SquadQuestion}));
  const initialTab = {league: 'nba', statistic: 'PTS'};
  expect(save('nfl: YDS, nba: PTS', {isFirstLoad: true, initialTab}).league).toBe('nfl');
  expect(Object.keys(selectSquadSelections({contestId})(store.getState()) ?? {})).toEqual(['q1']);
});
