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
import {toShownPicks} from './ResultsBars';
import {findLastAchievedLevel, SquadProgressBar} from './SquadProgressBar';

const text = (title: string) => ({i18nKey: 'entries.header.title', additionalOptions: {title}});

const entry = {
  _id: 'e1',
  contestId: 'c1',
  userId: 'ann',
  type: 'multiLine',
  contestRenderType: 'multiLine',
  status: 'active',
  indicator: 'live',
  createdAt: '2026-01-01T12:00:00Z',
  header: {title: text('Stored'), entry: text('$5'), payout: text('$20'), payoutHeader: text('PAYOUT')},
} satisfies ContestEntry;

const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();
const push = jest.spyOn(navigation, 'push').mockResolvedValue();
const logEvent = jest.spyOn(services.googleAnalyticsService, 'logEvent');

beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));
beforeEach(() => {
  jest.clearAllMocks();
  store.dispatch(resetAllStateAction());
  store.dispatch(setUserId({userId: 'ann'}));
});

const show = (props: Partial<Parameters<typeof EntryTile>[0]>) =>
  render(<EntryTile entryId="e1" {...props} />, {wrapper});

test('open lists show what the store has, lists of what is over what they were given', () => {
  const given = {...entry, header: {...entry.header, title: text('Given')}};
  show({});
  expect(screen.toJSON()).toBeNull();
  show({overrideEntry: given});
  expect(screen.getByText('Given')).toBeOnTheScreen();

  act(() => void store.dispatch(setEntry({entry})));
  show({overrideEntry: given});
  expect(screen.getByText('Stored')).toBeOnTheScreen();
  show({overrideEntry: given, forHistory: true});
  expect(screen.getByText('Given')).toBeOnTheScreen();
});

const modal = {name: '@entries/modal', inputs: {entryId: 'e1', contestId: 'c1', view: 'self'}};
const contest = {contestId: 'c1', title: 'Stored'};

test.each([
  ['multiLine', 'multiLine', 'upcoming', [modal]],
  ['pickEm', 'gameScore', 'closed', [modal]],
  ['pickEm', 'gameScore', 'upcoming', [{name: '@gameScore/contest', inputs: contest}]],
  ['pickEm', 'multiSport', 'upcoming', [{name: '@multiSport/contest', inputs: contest}]],
  ['pickEm', 'evergreen', 'upcoming', []],
])('a tap on a %s entry of %s that is %s opens what shows it', (type, contestRenderType, status, opened) => {
  show({overrideEntry: {...entry, type, contestRenderType, status}, componentId: 'here'});
  fireEvent.press(screen.getByRole('button'));
  const modals = showModal.mock.calls.map(([{children}]) => children[0]);
  const pushes = push.mock.calls.map(([, layout]) => layout);
  expect([...modals, ...pushes]).toMatchObject(opened);
});

test('only looking at the wins of others is counted', async () => {
  const user = {username: 'Ben'};
  for (const userId of ['ann', 'ben']) {
    show({overrideEntry: {...entry, userId, user}, forRecentWins: true});
    await act(async () => void fireEvent.press(screen.getByRole('button')));
  }
  expect(screen.getByText('Ben')).toBeOnTheScreen();
  expect(logEvent.mock.calls).toEqual([['view_recent_wins_entry', {entryId: 'e1'}]]);
});

test('each pick is shown by the player it is about, and kinds without one by none', () => {
  const pick = (renderType: string, selectionIndex?: number) => ({
    indicator: 'win',
    question: {_id: 'q1', renderType, selectionIndex, title: text('')},
    elements: ['first', 'second'].map(jerseyNumber => ({player: {jerseyNumber}})),
  });
  const selections = [
    pick('matchups', 1),
    pick('playerMultiLine', 1),
    pick('overUnder'),
    pick('gameScore'),
    {...pick('overUnder'), elements: []},
    {...pick('overUnder'), elements: [null, {player: {jerseyNumber: 'only'}}]},
    {...pick('matchups', 0), elements: [null, {player: {jerseyNumber: 'other'}}]},
  ] as unknown as ContestEntry['selections'];
  expect(toShownPicks(selections).map(({player}) => player?.jerseyNumber)).toEqual([
    'second',
    'first',
    'first',
    'only',
    undefined,
  ]);
});

test('an entry is shown although its picks lack a player or a question', () => {
  const question = {_id: 'q1', renderType: 'overUnder', title: text('')};
  const selections = [
    {indicator: 'win', question, elements: [{}]},
    {indicator: 'win', elements: [{}]},
  ] as unknown as ContestEntry['selections'];
  render(<EntryTile entryId="e1" overrideEntry={{...entry, selections}} />, {wrapper});
  expect(screen.getByText('Stored')).toBeOnTheScreen();
});

test('a squad climbs from level to level', () => {
  const levels = [1, 0.4, 0].map((progress, index) => ({
    progress,
    threshold: [999, 1000, 1500][index]!,
    multiplier: index + 2,
  }));
  const bar = (props: object) =>
    render(
      <SquadProgressBar title={text('')} levels={levels} indicator="live" entryStatus="active" {...props} />,
      {wrapper},
    );
  const colorOf = (label: string) => StyleSheet.flatten(screen.getByText(label).props.style).color;

  bar({});
  expect(screen.getByText((1500).toLocaleString())).toBeOnTheScreen();
  expect(['2x', '3x', '4x'].map(colorOf)).toEqual([
    COLORS.SUCCESS,
    COLORS.SECONDARY_TEXT,
    COLORS.SECONDARY_TEXT,
  ]);
  expect(screen.queryByText('LIVE')).toBeNull();

  bar({indicator: 'canceled', showIndicator: true});
  expect(screen.getByText('CANCEL')).toBeOnTheScreen();
  expect(screen.queryByText('2x')).toBeNull();
  bar({indicator: 'canceled'});
  expect(screen.toJSON()).toBeNull();

  const reached = (...progress: number[]) =>
    findLastAchievedLevel(progress.map(value => ({progress: value, threshold: 1, multiplier: 1})));
  expect([reached(1, 1, 1), reached(1, 0.4, 0), reached(1.2, 0)]).toEqual([2, 0, undefined]);
});
