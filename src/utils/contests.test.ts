import {
  formatMultiplierForWheelSegment,
  formatThresholds,
  getGameIdAndPlayerInfo,
  getWheelSpinPropsFromMultiLineEntry,
  sortGameTeams,
} from './contests';

const wheelLayout = [
  {start: 0, end: 49, boost: 1, weight: 50},
  {start: 50, end: 89, boost: 2, weight: 40},
  {start: 89, end: 99, boost: 2, weight: 10, color: '#fff'},
];

const entryWith = ({rngNumber, boost}: {rngNumber: number; boost: number}) => ({
  _id: 'e1',
  contestId: 'c1',
  entryFee: 1000,
  selections: ['shown picks'],
  rawSelections: {q1: 'a'},
  prizeData: {
    g1: {
      prizes: {
        default: {low: {multiplier: 1.5}, high: {multiplier: 3}},
        wheels: {rngNumber, boost, prizes: {low: {multiplier: 3}, high: {multiplier: 3.3}}},
      },
    },
  },
});

test.each([
  {rngNumber: 50, boost: 2},
  {rngNumber: '50' as never, boost: '2' as never},
])('a spin stops on a slice of the drawn number and boost: %j', draw => {
  const entry = entryWith(draw);
  expect(getWheelSpinPropsFromMultiLineEntry({entry, wheelLayout})).toEqual({
    entryId: 'e1',
    winningSegmentIndex: 1,
    contestId: 'c1',
    entryFee: 1000,
    multiplier: 3.3,
    potentialPayout: 3300,
    wheelSegments: [
      {...wheelLayout[0], value: 3},
      {...wheelLayout[1], value: 6},
      {...wheelLayout[2], value: 6},
    ],
    entrySelections: entry.selections,
    rawSelections: entry.rawSelections,
  });
});

test('slices that share the number take turns', () => {
  const random = jest.spyOn(Math, 'random');
  const stops = [0, 0.49, 0.5, 0.99].map(fraction => {
    random.mockReturnValue(fraction);
    const entry = entryWith({rngNumber: 89, boost: 2});
    return getWheelSpinPropsFromMultiLineEntry({entry, wheelLayout})?.winningSegmentIndex;
  });
  random.mockRestore();
  expect(stops).toEqual([1, 1, 2, 2]);
});

test('an entry that names no slice or lacks its prizes gives no spin', () => {
  const entry = entryWith({rngNumber: 50, boost: 2});
  const {default: table, wheels} = entry.prizeData.g1.prizes;
  const unpriced = {...wheels, prizes: {low: {} as typeof table.low}};
  const incomplete = [
    undefined,
    {},
    {g1: {prizes: {wheels}}},
    {g1: {prizes: {default: table}}},
    {g1: {prizes: {default: table, wheels: unpriced}}},
  ];
  const spins = [
    getWheelSpinPropsFromMultiLineEntry({entry: entryWith({rngNumber: 50, boost: 5}), wheelLayout}),
    getWheelSpinPropsFromMultiLineEntry({entry, wheelLayout: undefined}),
    ...incomplete.map(prizeData =>
      getWheelSpinPropsFromMultiLineEntry({entry: {...entry, prizeData}, wheelLayout}),
    ),
  ];
  expect(spins).toEqual(spins.map(() => null));
});

test('the values on the slices are cut as the servers cut them', () => {
  const entry = entryWith({rngNumber: 0, boost: 0.29});
  entry.prizeData.g1.prizes.default = {low: {multiplier: 1}, high: {multiplier: 1}};
  const layout = [{start: 0, end: 99, boost: 0.29, weight: 1}];
  expect(getWheelSpinPropsFromMultiLineEntry({entry, wheelLayout: layout})?.wheelSegments[0]?.value).toBe(
    0.28,
  );
});

test('only a payout boost in the first place counts', () => {
  const boostWith = (rewards: {type: string; details?: {boost?: number}}[]) =>
    getWheelSpinPropsFromMultiLineEntry({
      entry: {...entryWith({rngNumber: 50, boost: 2}), appliedWallets: {rewards}},
      wheelLayout,
    });
  const boost = {type: 'payoutBoost', details: {boost: 1.1}};
  expect(boostWith([boost])?.payoutBoost).toBe(10);
  expect(boostWith([{type: 'riskFree'}, boost])).not.toHaveProperty('payoutBoost');
});

test.each([
  [3, '3x'],
  [2.5, '2.5x'],
  [1.999, '1.99x'],
  [4.35, '4.35x'],
  [10, '10x'],
  [0, '0x'],
  ['12.30', '12.3x'],
  ['', '-x'],
  ['  ', '-x'],
  ['abc', '-x'],
])('a slice of %j reads %s', (value, label) => {
  expect(formatMultiplierForWheelSegment(value)).toBe(label);
});

test("tiers go back without the client's marks, and with an end only if they have one", () => {
  const tier = {tier: 1, multiplier: 2, start: 0};
  expect(
    formatThresholds([
      {...tier, end: 0, directionMoved: 'up'},
      {...tier, end: null},
    ]),
  ).toEqual([{...tier, end: 0}, tier]);
});

test('soccer shows the home team first', () => {
  const teams = {homeTeam: 'home', awayTeam: 'away'};
  expect(sortGameTeams({league: 'epl', ...teams})).toEqual(['home', 'away']);
  expect(sortGameTeams({league: 'nfl', ...teams})).toEqual(['away', 'home']);
});

test('a pick is about the chosen player of a matchup, or the one of an over/under question', () => {
  const subject = (name: string) => ({
    game: {_id: `game of ${name}`},
    player: {_id: name, team: {_id: `team of ${name}`}},
  });
  const choices = ['ann', 'bob'].map(name => ({_id: `c-${name}`, ...subject(name)}));
  const about = (__typename: string, choiceId: string) =>
    getGameIdAndPlayerInfo({question: {__typename, choices, ...subject('cal')}, choiceId});

  const bob = {gameId: 'game of bob', playerId: 'bob', teamId: 'team of bob'};
  expect(about('MatchupQuestionType', 'c-bob')).toEqual(bob);
  expect(about('MatchupQuestionType', 'gone')).toEqual({});
  expect(about('OverUnderQuestionType', 'c-bob').playerId).toBe('cal');
  expect(about('SquadQuestion', 'c-bob')).toEqual({});
});
