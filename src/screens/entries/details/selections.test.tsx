import {act, fireEvent, render, screen} from '@testing-library/react-native';

import {EntryTile, GameScoreQuestion} from '@/components';
import {i18nService, localResourceBundle} from '@/i18n';
import {GameScoreEntrySelections} from '@/screens/shared/freePicks/GameScoreEntrySelections';
import {MultiSportSelections} from '@/screens/shared/freePicks/MultiSportSelections';
import type {ContestEntry, ContestEntrySelection, GameScorePick, SelectionElement} from '@/services/records';
import {wrapper} from '@/testing/providers';
import {press} from '@/testing/screens';

import {EntryModalHeader} from './EntryModalHeader';
import {EntryModalSelection} from './EntryModalSelection';
import {PickEmEntryModalHeader} from './PickEmEntryModalHeader';
import {getPickRows} from './pickRows';

beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));

const createText = (title: string) => ({i18nKey: 'entries.header.title', additionalOptions: {title}});
const renderWithProviders = (element: React.ReactElement) => render(element, {wrapper});

const createElement = (name: string, count = 12): SelectionElement => ({
  player: {name: createText(name)},
  team: {league: 'nba', color: '#123456', secondaryColor: '#fff', accentColor: '#000', abbreviation: 'PAG'},
  game: {info: {i18nKey: 'entries.game.info.home', additionalOptions: {opponentAbbreviation: 'cin'}}},
  scoring: {
    result: 'none',
    value: {i18nKey: 'entries.scoring.value', additionalOptions: {value: count}},
    unit: createText('Points'),
    clock: createText('Q3'),
  },
  indicator: 'live',
});

const createPick = (
  renderType: string,
  indicator: string,
  elements = [createElement('First'), createElement('Second')],
  selectionIndex?: number,
): ContestEntrySelection => ({
  questionId: 'q1',
  indicator,
  question: {_id: 'q1', renderType, selectionIndex, title: createText('Over 11.5 Points')},
  elements,
});

const createEntry = (type: string, selections: ContestEntrySelection[] = []): ContestEntry => ({
  _id: 'e1',
  contestId: 'c1',
  userId: 'cleo',
  type,
  contestRenderType: type,
  status: 'active',
  indicator: 'win',
  createdAt: '2026-01-01T12:00:00Z',
  header: {
    title: createText('Trekline'),
    entry: createText('$10'),
    payout: createText('$500'),
    payoutHeader: createText('PAYOUT'),
  },
  selections,
});

test('getPickRows returns the picked player of each pick and omits unknown question types', () => {
  const picks = [
    createPick('matchups', 'live', undefined, 1),
    createPick('squad', 'live'),
    createPick('gameScore', 'live'),
  ];
  const getPlayerNames = (type: string) =>
    getPickRows(createEntry(type, picks)).map(({selectedElement}) => selectedElement.player?.name);
  expect(getPlayerNames('multiLine')).toEqual([createText('Second'), createText('First')]);
  expect(getPlayerNames('pickEm')).toEqual([]);
});

test.each([
  ['multiLine', 'live', ['LIVE']],
  ['squad', 'live', ['LIVE']],
  ['squad', 'canceled', ['CANCEL']],
  ['multiLine', 'win', ['WIN']],
  ['squad', 'win', []],
  ['multiLine', 'lose', ['LOSS']],
  ['evergreen', 'rescueWin', ['RESCUE']],
  ['multiLine', 'redemptionWin', []],
])('for the entry type %s, a pick with the indicator %s shows the labels %j', (type, indicator, labels) => {
  const [selection] = getPickRows(createEntry(type, [createPick('playerMultiLine', indicator)]));
  renderWithProviders(<EntryModalSelection selection={selection!} entryType={type} />);
  const allLabels = ['LIVE', 'CANCEL', 'WIN', 'LOSS', 'RESCUE', 'TIE'];
  expect(allLabels.filter(label => screen.queryByText(label))).toEqual(labels);
  expect(screen.getByText('12 Points')).toBeOnTheScreen();
  expect(screen.queryByText(/vs CIN/) !== null).toBe(indicator !== 'live');
});

test.each(['matchups', 'playerMultiLine'])(
  'a pick of the type %s renders without data about the team and the game',
  async renderType => {
    const {player, indicator} = createElement('First');
    const entry = createEntry('multiLine', [
      createPick(renderType, 'canceled', [{player, indicator}], 0),
      {...createPick(renderType, 'canceled'), elements: undefined},
    ]);
    const [selection, ...otherRows] = getPickRows(entry);
    expect(otherRows).toEqual([]);
    renderWithProviders(
      <>
        <EntryTile entryId="e1" overrideEntry={entry} />
        <EntryModalSelection selection={selection!} entryType="multiLine" />
      </>,
    );
    await act(async () => void fireEvent.press(screen.getAllByText('First').at(-1)!));
    expect(screen.getAllByText('CANCEL').length).toBeGreaterThan(0);
  },
);

test('tapping a matchup shows all of its players, and tapping it again shows only the picked one', async () => {
  const elements = [createElement('First', 1), createElement('Second')];
  const [selection] = getPickRows(
    createEntry('evergreen', [createPick('matchups', 'rescueWin', elements, 0)]),
  );
  renderWithProviders(<EntryModalSelection selection={selection!} entryType="evergreen" />);
  const tapMatchup = () => act(async () => void fireEvent.press(screen.getByRole('button')));
  expect(screen.getByText('1 Point')).toBeOnTheScreen();
  expect(screen.queryByText('Second')).toBeNull();

  await tapMatchup();
  expect(screen.getByText('Second')).toBeOnTheScreen();
  expect(screen.getByText('WIN')).toBeOnTheScreen();
  await tapMatchup();
  expect(screen.getByText('RESCUE')).toBeOnTheScreen();
});

test('the header of a paid entry shows the payout range, and a reward only if its value is known', () => {
  const {header, ...rest} = createEntry('squad');
  const headerWithoutReward = {
    ...header,
    payoutRange: createText('$18 - $200'),
    rewardTitle: createText('BOOST'),
  };
  const {rerender} = renderWithProviders(<EntryModalHeader entry={{...rest, header: headerWithoutReward}} />);
  expect(screen.getByText('$18 - $200')).toBeOnTheScreen();
  expect(screen.queryByText('BOOST')).toBeNull();
  rerender(
    <EntryModalHeader entry={{...rest, header: {...headerWithoutReward, rewardInfo: createText('10%')}}} />,
  );
  expect(screen.getByText('BOOST')).toBeOnTheScreen();
});

test.each([
  ['gameScore', false, 'My Score: 8 pts ($500)'],
  ['multiSport', false, 'My Score*: 20 / 80 pts ($500)'],
  ['multiSport', true, 'My Score: 20 / 80 pts ($500)'],
])('the header of a %s entry (final: %s) shows "%s"', (contestRenderType, isEntryFinal, score) => {
  const entry: ContestEntry = {
    ...createEntry('pickEm'),
    contestRenderType,
    header: {
      ...createEntry('pickEm').header,
      title: createText('The Daily Eight'),
      subtitle: createText('Eight questions'),
      score: createText('8 pts'),
      scoreMax: createText('20 / 80 pts'),
      winnings: createText('($500)'),
    },
  };
  const {rerender} = renderWithProviders(
    <PickEmEntryModalHeader entry={entry} isEntryFinal={isEntryFinal} />,
  );
  expect(screen.getByText('The Daily Eight - Eight questions')).toBeOnTheScreen();
  expect(screen.getByText(score)).toBeOnTheScreen();
  expect(screen.queryByText(/^Place/)).toBeNull();
  rerender(<PickEmEntryModalHeader entry={entry} isEntryFinal={isEntryFinal} view="others" />);
  expect(screen.getByText('8 pts ($500)')).toBeOnTheScreen();
});

test('a free entry shows no separators or labels for empty texts', () => {
  const emptyText = {i18nKey: 'entries.header.none'};
  const header = {
    ...createEntry('pickEm').header,
    title: createText('Final Whistle'),
    subtitle: emptyText,
    score: createText('8 pts'),
    standing: emptyText,
  };
  const entry = {...createEntry('pickEm'), contestRenderType: 'gameScore', header};
  renderWithProviders(<PickEmEntryModalHeader entry={entry} isEntryFinal={false} />);
  expect(screen.getByText('Final Whistle')).toBeOnTheScreen();
  expect(screen.queryByText(/^Place/)).toBeNull();

  renderWithProviders(<EntryTile entryId="e1" overrideEntry={entry} />);
  expect(screen.getByText('8 pts')).toBeOnTheScreen();
  expect(screen.queryByText('·')).toBeNull();
  expect(screen.queryByText('')).toBeNull();
});

const game = {
  league: 'epl',
  scheduled: '2099-03-06T12:00:00',
  homeTeam: {_id: 'home', name: 'Oxley'},
  awayTeam: {_id: 'away', name: 'Westmere'},
};

test.each([
  ['the date before the game', {}, 'Mar 6', 'Mar 6'],
  ['the score or the points after the game has started', {scoreboard: {status: 'live'}}, '4 - 2', '3 pts'],
  ['that the question was canceled', {indicator: 'canceled'}, 'CANCELED', 'CANCELED'],
])(
  'a score prediction shows %s',
  (_, {scoreboard, ...change}: {scoreboard?: object; indicator?: string}, ownText, otherText) => {
    const pick = {
      questionId: 'q1',
      indicator: 'none',
      selection: {away: 0, home: 1},
      scoreboard: {home: 4, away: 2},
      scoring: createText('3 pts'),
      clock: createText('88%'),
      game: {...game, scoreboard},
      ...change,
    } as GameScorePick;
    const {rerender} = renderWithProviders(<GameScoreEntrySelections selections={[pick]} />);
    for (const text of ['1 - 0', 'MY PICK', '88%', ownText]) expect(screen.getByText(text)).toBeOnTheScreen();
    rerender(<GameScoreEntrySelections selections={[pick]} view="others" />);
    expect(screen.getByText(otherText)).toBeOnTheScreen();
    expect(screen.queryByText('MY PICK')).toBeNull();
  },
);

test('the arrow buttons change a predicted score by one and keep it within the allowed range', async () => {
  const setScore = jest.fn();
  renderWithProviders(
    <GameScoreQuestion
      question={{
        __typename: 'GameScoreQuestionType',
        _id: 'q1',
        scheduled: game.scheduled,
        range: {start: 0, end: 9},
        game,
      }}
      setGameScoreAnswer={setScore}
      selections={{home: 9, away: 0}}
    />,
  );
  for (const name of ['Oxley up', 'Oxley down', 'Westmere up', 'Westmere down']) await press(name);
  expect(setScore.mock.calls).toEqual([
    ['home', 8],
    ['away', 1],
  ]);
});

test('tapping a quiz answer shows its details, and a canceled answer shows no points', () => {
  const answer = {
    questionId: 'q7',
    selection: {choiceId: 'c1'},
    indicator: 'canceled',
    scoring: createText('0 pts'),
    trackingTitle: 'First points',
    selectionTitle: 'Port Alder',
    points: createText('+0 pts'),
  };
  renderWithProviders(<MultiSportSelections selections={[answer]} />);
  // The CANCELED label replaces the points.
  expect(screen.queryByText('0 pts')).toBeNull();
  fireEvent.press(screen.getByText('First points: Port Alder'));
  expect(screen.getByText('First points')).toBeOnTheScreen();
  expect(screen.getAllByText('CANCELED')).toHaveLength(2);
  expect(screen.getByRole('button')).toBeExpanded();
});
