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

const text = (title: string) => ({i18nKey: 'entries.header.title', additionalOptions: {title}});
const show = (element: React.ReactElement) => render(element, {wrapper});

const elementOf = (name: string, count = 12): SelectionElement => ({
  player: {name: text(name)},
  team: {league: 'nba', color: '#123456', secondaryColor: '#fff', accentColor: '#000', abbreviation: 'PAG'},
  game: {info: {i18nKey: 'entries.game.info.home', additionalOptions: {opponentAbbreviation: 'cin'}}},
  scoring: {
    result: 'none',
    value: {i18nKey: 'entries.scoring.value', additionalOptions: {value: count}},
    unit: text('Points'),
    clock: text('Q3'),
  },
  indicator: 'live',
});

const pickOf = (
  renderType: string,
  indicator: string,
  elements = [elementOf('First'), elementOf('Second')],
  selectionIndex?: number,
): ContestEntrySelection => ({
  questionId: 'q1',
  indicator,
  question: {_id: 'q1', renderType, selectionIndex, title: text('Over 11.5 Points')},
  elements,
});

const entryOf = (type: string, selections: ContestEntrySelection[] = []): ContestEntry => ({
  _id: 'e1',
  contestId: 'c1',
  userId: 'cleo',
  type,
  contestRenderType: type,
  status: 'active',
  indicator: 'win',
  createdAt: '2026-01-01T12:00:00Z',
  header: {title: text('Trekline'), entry: text('$10'), payout: text('$500'), payoutHeader: text('PAYOUT')},
  selections,
});

test('each pick has a row about the picked player, kinds that we do not know have none', () => {
  const picks = [
    pickOf('matchups', 'live', undefined, 1),
    pickOf('squad', 'live'),
    pickOf('gameScore', 'live'),
  ];
  const names = (type: string) =>
    getPickRows(entryOf(type, picks)).map(({selectedElement}) => selectedElement.player?.name);
  expect(names('multiLine')).toEqual([text('Second'), text('First')]);
  expect(names('pickEm')).toEqual([]);
});

test.each([
  ['multiLine', 'live', 'LIVE'],
  ['squad', 'live', 'LIVE'],
  ['squad', 'canceled', 'CANCEL'],
  ['multiLine', 'win', 'WIN'],
  ['squad', 'win', undefined],
  ['multiLine', 'lose', 'LOSS'],
  ['evergreen', 'rescueWin', 'RESCUE'],
  ['multiLine', 'redemptionWin', undefined],
])('a pick of a %s entry that is "%s" is called %s', (type, indicator, name) => {
  const [selection] = getPickRows(entryOf(type, [pickOf('playerMultiLine', indicator)]));
  show(<EntryModalSelection selection={selection!} entryType={type} />);
  const pills = ['LIVE', 'CANCEL', 'WIN', 'LOSS', 'RESCUE', 'TIE'].filter(pill => screen.queryByText(pill));
  expect(pills).toEqual(name ? [name] : []);
  expect(screen.getByText('12 Points')).toBeOnTheScreen();
  expect(screen.queryByText(/vs CIN/) !== null).toBe(indicator !== 'live');
});

test.each(['matchups', 'playerMultiLine'])(
  'a pick of %s is shown although its player has no team and no game yet',
  async renderType => {
    const {player, indicator} = elementOf('First');
    const entry = entryOf('multiLine', [
      pickOf(renderType, 'canceled', [{player, indicator}], 0),
      {...pickOf(renderType, 'canceled'), elements: undefined},
    ]);
    const [selection, ...others] = getPickRows(entry);
    expect(others).toEqual([]);
    show(
      <>
        <EntryTile entryId="e1" overrideEntry={entry} />
        <EntryModalSelection selection={selection!} entryType="multiLine" />
      </>,
    );
    await act(async () => void fireEvent.press(screen.getAllByText('First').at(-1)!));
    expect(screen.getAllByText('CANCEL').length).toBeGreaterThan(0);
  },
);

test('a tap on a matchup shows everybody in it, and another one the pick again', async () => {
  const elements = [elementOf('First', 1), elementOf('Second')];
  const [selection] = getPickRows(entryOf('evergreen', [pickOf('matchups', 'rescueWin', elements, 0)]));
  show(<EntryModalSelection selection={selection!} entryType="evergreen" />);
  const press = () => act(async () => void fireEvent.press(screen.getByRole('button')));
  expect(screen.getByText('1 Point')).toBeOnTheScreen();
  expect(screen.queryByText('Second')).toBeNull();

  await press();
  expect(screen.getByText('Second')).toBeOnTheScreen();
  expect(screen.getByText('WIN')).toBeOnTheScreen();
  await press();
  expect(screen.getByText('RESCUE')).toBeOnTheScreen();
});

test('the header of a paid entry has its reward only in full, and the range before the payout', () => {
  const {header, ...rest} = entryOf('squad');
  const half = {...header, payoutRange: text('$18 - $200'), rewardTitle: text('BOOST')};
  const {rerender} = show(<EntryModalHeader entry={{...rest, header: half}} />);
  expect(screen.getByText('$18 - $200')).toBeOnTheScreen();
  expect(screen.queryByText('BOOST')).toBeNull();
  rerender(<EntryModalHeader entry={{...rest, header: {...half, rewardInfo: text('10%')}}} />);
  expect(screen.getByText('BOOST')).toBeOnTheScreen();
});

test.each([
  ['gameScore', false, 'My Score: 8 pts ($500)'],
  ['multiSport', false, 'My Score*: 20 / 80 pts ($500)'],
  ['multiSport', true, 'My Score: 20 / 80 pts ($500)'],
])("the player's score in a %s contest, final: %s", (contestRenderType, isEntryFinal, score) => {
  const entry: ContestEntry = {
    ...entryOf('pickEm'),
    contestRenderType,
    header: {
      ...entryOf('pickEm').header,
      title: text('The Daily Eight'),
      subtitle: text('Eight questions'),
      score: text('8 pts'),
      scoreMax: text('20 / 80 pts'),
      winnings: text('($500)'),
    },
  };
  const {rerender} = show(<PickEmEntryModalHeader entry={entry} isEntryFinal={isEntryFinal} />);
  expect(screen.getByText('The Daily Eight - Eight questions')).toBeOnTheScreen();
  expect(screen.getByText(score)).toBeOnTheScreen();
  expect(screen.queryByText(/^Place/)).toBeNull();
  rerender(<PickEmEntryModalHeader entry={entry} isEntryFinal={isEntryFinal} view="others" />);
  expect(screen.getByText('8 pts ($500)')).toBeOnTheScreen();
});

const game = {
  league: 'epl',
  scheduled: '2099-03-06T15:00:00Z',
  homeTeam: {_id: 'home', name: 'Oxley'},
  awayTeam: {_id: 'away', name: 'Westmere'},
};

test.each([
  ['before the game', {}, 'Mar 6', 'Mar 6'],
  ['since its start', {scoreboard: {status: 'live'}}, '4 - 2', '3 pts'],
  ['when it is off', {indicator: 'canceled'}, 'CANCELED', 'CANCELED'],
])(
  'a predicted score %s',
  (_, {scoreboard, ...change}: {scoreboard?: object; indicator?: string}, own, others) => {
    const pick = {
      questionId: 'q1',
      indicator: 'none',
      selection: {away: 0, home: 1},
      scoreboard: {home: 4, away: 2},
      scoring: text('3 pts'),
      clock: text('88%'),
      game: {...game, scoreboard},
      ...change,
    } as GameScorePick;
    const {rerender} = show(<GameScoreEntrySelections selections={[pick]} />);
    for (const shown of ['1 - 0', 'MY PICK', '88%', own]) expect(screen.getByText(shown)).toBeOnTheScreen();
    rerender(<GameScoreEntrySelections selections={[pick]} view="others" />);
    expect(screen.getByText(others)).toBeOnTheScreen();
    expect(screen.queryByText('MY PICK')).toBeNull();
  },
);

test('scores are set step by step, within their range', async () => {
  const setScore = jest.fn();
  show(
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

test('a tap on an answer shows what was right', () => {
  const answer = {
    questionId: 'q7',
    selection: {choiceId: 'c1'},
    indicator: 'canceled',
    scoring: text('0 pts'),
    trackingTitle: 'First points',
    selectionTitle: 'Port Alder',
    points: text('+0 pts'),
  };
  show(<MultiSportSelections selections={[answer]} />);
  // They would stand beneath what says that the question is off.
  expect(screen.queryByText('0 pts')).toBeNull();
  fireEvent.press(screen.getByText('First points: Port Alder'));
  expect(screen.getByText('First points')).toBeOnTheScreen();
  expect(screen.getAllByText('CANCELED')).toHaveLength(2);
  expect(screen.getByRole('button')).toBeExpanded();
});
