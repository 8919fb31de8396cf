/*
 * Tests the entry tile together with its results bars, against the real store and translations.
 * Navigation is replaced by spies, so a tap is judged by the layouts passed to `showModal` and
 * `push`. Tests derive their entries from one base entry and override just the fields that matter
 * to them. The helpers behind the bars, `getTilePicks` and `findLastAchievedLevel`, are also
 * called directly, because their edge cases are hard to see in a rendered tile.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';

import {i18nService, localResourceBundle} from '@/i18n';
import {navigation} from '@/platform/navigation';
import {services} from '@/services/registry';
import type {ContestEntry} from '@/services/records';
import {resetAllStateAction, store} from '@/store';
import {setUserId} from '@/store/authentication';
import {setEntry} from '@/store/entries';
import {wrapper} from '@/testing/providers';
import {COLORS} from '@/theme';

import {EntryTile} from './EntryTile';
import {getTilePicks} from './ResultsBars';
import {findLastAchievedLevel, SquadProgressBar} from './SquadProgressBar';

const createTitle = (title: string) => ({i18nKey: 'entries.header.title', additionalOptions: {title}});

/**
 * Belongs to "ann", who is also the signed-in user, so the tile treats it as the player's own
 * entry unless a test changes `userId`.
 */
const entry = {
  _id: 'e1',
  contestId: 'c1',
  userId: 'ann',
  type: 'multiLine',
  contestRenderType: 'multiLine',
  status: 'active',
  indicator: 'live',
  createdAt: '2026-01-01T12:00:00Z',
  header: {
    title: createTitle('Stored'),
    entry: createTitle('$5'),
    payout: createTitle('$20'),
    payoutHeader: createTitle('PAYOUT'),
  },
} satisfies ContestEntry;

const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();
const push = jest.spyOn(navigation, 'push').mockResolvedValue();
const logEvent = jest.spyOn(services.googleAnalyticsService, 'logEvent');

beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));
beforeEach(() => {
  // Clears the recorded calls but keeps the mocked return values, so `showModal` and `push` still
  // resolve in later tests.
  jest.clearAllMocks();
  store.dispatch(resetAllStateAction());
  store.dispatch(setUserId({userId: 'ann'}));
});

const renderTile = (props: Partial<Parameters<typeof EntryTile>[0]>) =>
  render(<EntryTile entryId="e1" {...props} />, {wrapper});

test('EntryTile prefers the stored entry over overrideEntry, except in the history', () => {
  const givenEntry = {...entry, header: {...entry.header, title: createTitle('Given')}};
  // Neither the store nor the props contain an entry yet, so nothing is drawn.
  renderTile({});
  expect(screen.toJSON()).toBeNull();
  renderTile({overrideEntry: givenEntry});
  expect(screen.getByText('Given')).toBeOnTheScreen();

  // Earlier tiles are still mounted and listen to the store, so the dispatch needs `act`. From
  // here on, `screen` refers to the tile rendered last.
  act(() => void store.dispatch(setEntry({entry})));
  renderTile({overrideEntry: givenEntry});
  expect(screen.getByText('Stored')).toBeOnTheScreen();
  renderTile({overrideEntry: givenEntry, forHistory: true});
  expect(screen.getByText('Given')).toBeOnTheScreen();
});

/**
 * The view is "self" because the signed-in user owns the entry.
 */
const entryModal = {name: '@entries/modal', inputs: {entryId: 'e1', contestId: 'c1', view: 'self'}};
const contestInputs = {contestId: 'c1', title: 'Stored'};

// Only a "pickEm" entry that is still upcoming leads to a contest. The last row has such an entry
// with a render type that has no contest screen, so the tap opens nothing.
test.each([
  ['an upcoming paid entry', 'its details', 'multiLine', 'multiLine', 'upcoming', [entryModal]],
  ['a closed free entry', 'its details', 'pickEm', 'gameScore', 'closed', [entryModal]],
  [
    'an upcoming score prediction',
    'its contest',
    'pickEm',
    'gameScore',
    'upcoming',
    [{name: '@gameScore/contest', inputs: contestInputs}],
  ],
  [
    'an upcoming multi-sport entry',
    'its contest',
    'pickEm',
    'multiSport',
    'upcoming',
    [{name: '@multiSport/contest', inputs: contestInputs}],
  ],
  ['an upcoming entry of an unknown free contest', 'nothing', 'pickEm', 'evergreen', 'upcoming', []],
])('a tap on %s opens %s', (_entry, _screen, type, contestRenderType, status, openedScreens) => {
  renderTile({overrideEntry: {...entry, type, contestRenderType, status}, componentId: 'here'});
  fireEvent.press(screen.getByRole('button'));
  // `showModal` gets a stack, whose first child is the screen itself. `push` gets the layout as
  // its second argument, after the component ID.
  const modals = showModal.mock.calls.map(([{children}]) => children[0]);
  const pushes = push.mock.calls.map(([, layout]) => layout);
  // Extra fields in a layout are ignored, but the arrays must have the same length. An empty list
  // therefore proves that no screen was opened.
  expect([...modals, ...pushes]).toMatchObject(openedScreens);
});

test('opening a recent win is logged only if it belongs to another player', async () => {
  const user = {username: 'Ben'};
  // Both entries carry the same `user`, so only `userId` decides whether the win counts as the
  // player's own.
  for (const userId of ['ann', 'ben']) {
    renderTile({overrideEntry: {...entry, userId, user}, forRecentWins: true});
    await act(async () => void fireEvent.press(screen.getByRole('button')));
  }
  expect(screen.getByText('Ben')).toBeOnTheScreen();
  // Two taps but one event: the tap on ann's own entry is not logged.
  expect(logEvent.mock.calls).toEqual([['view_recent_wins_entry', {entryId: 'e1'}]]);
});

test('getTilePicks returns the picked athlete of each pick and leaves out questions without athletes', () => {
  // Gives each pick two athletes, "first" and "second", so that the jersey number in the result
  // tells which one was taken.
  const createPick = (renderType: string, selectionIndex?: number) => ({
    indicator: 'win',
    question: {_id: 'q1', renderType, selectionIndex, title: createTitle('')},
    elements: ['first', 'second'].map(jerseyNumber => ({player: {jerseyNumber}})),
  });
  const selections = [
    createPick('matchups', 1),
    createPick('playerMultiLine', 1),
    createPick('overUnder'),
    createPick('gameScore'),
    {...createPick('overUnder'), elements: []},
    {...createPick('overUnder'), elements: [null, {player: {jerseyNumber: 'only'}}]},
    {...createPick('matchups', 0), elements: [null, {player: {jerseyNumber: 'other'}}]},
  ] as unknown as ContestEntry['selections'];
  // Seven picks give five results. Only "matchups" uses `selectionIndex`, so "playerMultiLine"
  // returns "first" despite its index of 1. The "gameScore" pick and the one with no elements are
  // dropped. A null element is skipped for "overUnder", but the "matchups" pick that points at one
  // stays in the list without a player.
  expect(getTilePicks(selections).map(({player}) => player?.jerseyNumber)).toEqual([
    'second',
    'first',
    'first',
    'only',
    undefined,
  ]);
});

// The base type "multiLine" sends these picks through `getTilePicks`, so a crash there would take
// down the whole tile.
test('EntryTile renders an entry whose picks lack a player or a question', () => {
  const question = {_id: 'q1', renderType: 'overUnder', title: createTitle('')};
  const selections = [
    {indicator: 'win', question, elements: [{}]},
    {indicator: 'win', elements: [{}]},
  ] as unknown as ContestEntry['selections'];
  render(<EntryTile entryId="e1" overrideEntry={{...entry, selections}} />, {wrapper});
  expect(screen.getByText('Stored')).toBeOnTheScreen();
});

test('SquadProgressBar highlights the highest reached level, and hides the levels of canceled entries', () => {
  // Only the first level, 999 for 2x, is reached. The second is at 0.4 and the third at 0.
  const levels = [1, 0.4, 0].map((progress, index) => ({
    progress,
    threshold: [999, 1000, 1500][index]!,
    multiplier: index + 2,
  }));
  const renderBar = (props: object) =>
    render(
      <SquadProgressBar
        title={createTitle('')}
        levels={levels}
        indicator="live"
        entryStatus="active"
        {...props}
      />,
      {wrapper},
    );
  // Styles can be nested arrays, so they are flattened to get the color that takes effect.
  const getTextColor = (label: string) => StyleSheet.flatten(screen.getByText(label).props.style).color;

  renderBar({});
  expect(screen.getByText((1500).toLocaleString())).toBeOnTheScreen();
  expect(['2x', '3x', '4x'].map(getTextColor)).toEqual([
    COLORS.SUCCESS,
    COLORS.SECONDARY_TEXT,
    COLORS.SECONDARY_TEXT,
  ]);
  // The status label needs `showIndicator`, even for a live entry.
  expect(screen.queryByText('LIVE')).toBeNull();

  renderBar({indicator: 'canceled', showIndicator: true});
  expect(screen.getByText('CANCEL')).toBeOnTheScreen();
  expect(screen.queryByText('2x')).toBeNull();
  // A canceled entry hides its levels, so without the label nothing is left to draw.
  renderBar({indicator: 'canceled'});
  expect(screen.toJSON()).toBeNull();

  const findLastAchieved = (...progress: number[]) =>
    findLastAchievedLevel(progress.map(value => ({progress: value, threshold: 1, multiplier: 1})));
  // The result is an index, or undefined if no level counts as achieved. Progress of 1, 0.4, 0
  // gives index 0, while 1.2 is expected not to count.
  expect([findLastAchieved(1, 1, 1), findLastAchieved(1, 0.4, 0), findLastAchieved(1.2, 0)]).toEqual([
    2,
    0,
    undefined,
  ]);
});
