/*
 * Tests the contest helpers: the wheel result, segment labels, thresholds, team order and the
 * athlete behind a pick. The wheel tests share one layout and an entry factory. The draw passed to
 * the factory decides which segments match, while individual tests replace prizes, layout or
 * rewards to reach the other outcomes.
 */
import {
  formatMultiplierForWheelSegment,
  formatThresholds,
  getGameIdAndPlayerInfo,
  getWheelSpinPropsFromMultiLineEntry,
  sortGameTeams,
} from './contests';

/**
 * The last two segments both contain 89 and have the same boost, so a draw of 89 with boost 2
 * matches both. A draw of 50 matches only the segment at index 1.
 */
const wheelLayout = [
  {start: 0, end: 49, boost: 1, weight: 50},
  {start: 50, end: 89, boost: 2, weight: 40},
  {start: 89, end: 99, boost: 2, weight: 10, color: '#fff'},
];

/**
 * The highest multiplier of each group counts: 3 from `default` is the base for the segment
 * values, and 3.3 from `wheels` gives the payout. Each call builds a new object, so a test can
 * change its prizes without affecting others.
 */
const createEntry = ({rngNumber, boost}: {rngNumber: number; boost: number}) => ({
  _id: 'e1',
  contestId: 'c1',
  entryFee: 1000,
  selections: ['picks for display'],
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

// The second row sends the draw as strings. It must give the same result, because both values are
// converted to numbers before they are compared with the layout.
test.each([
  {rngNumber: 50, boost: 2},
  {rngNumber: '50' as never, boost: '2' as never},
])('getWheelSpinPropsFromMultiLineEntry selects the segment that matches the result %j', draw => {
  const entry = createEntry(draw);
  // Segment values are boost times base multiplier, so 1 × 3 = 3 and 2 × 3 = 6. The payout uses
  // the wheel's multiplier instead: 1000 × 3.3 = 3300 cents.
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

test('getWheelSpinPropsFromMultiLineEntry selects one of several matching segments at random', () => {
  const random = jest.spyOn(Math, 'random');
  // Two segments match, so the position is the fraction times 2, rounded down: 0 and 0.49 give the
  // first match (index 1), 0.5 and 0.99 the second (index 2).
  const segmentIndexes = [0, 0.49, 0.5, 0.99].map(fraction => {
    random.mockReturnValue(fraction);
    const entry = createEntry({rngNumber: 89, boost: 2});
    return getWheelSpinPropsFromMultiLineEntry({entry, wheelLayout})?.winningSegmentIndex;
  });
  // Restored before the assertion, so that a failure here doesn't leave later tests with a fixed
  // `Math.random`.
  random.mockRestore();
  expect(segmentIndexes).toEqual([1, 1, 2, 2]);
});

test('getWheelSpinPropsFromMultiLineEntry returns null if no segment matches or the entry lacks its prizes', () => {
  const entry = createEntry({rngNumber: 50, boost: 2});
  const {default: defaultPrizes, wheels} = entry.prizeData.g1.prizes;
  const wheelsWithoutMultiplier = {...wheels, prizes: {low: {} as typeof defaultPrizes.low}};
  // In order: no prize data, no prize group, no default prizes, no wheel, and a wheel whose only
  // row has no multiplier.
  const incompletePrizeData = [
    undefined,
    {},
    {g1: {prizes: {wheels}}},
    {g1: {prizes: {default: defaultPrizes}}},
    {g1: {prizes: {default: defaultPrizes, wheels: wheelsWithoutMultiplier}}},
  ];
  // In the first spin, 50 lies within a segment, but no segment has boost 5. The number and the
  // boost must both match.
  const spins = [
    getWheelSpinPropsFromMultiLineEntry({entry: createEntry({rngNumber: 50, boost: 5}), wheelLayout}),
    getWheelSpinPropsFromMultiLineEntry({entry, wheelLayout: undefined}),
    ...incompletePrizeData.map(prizeData =>
      getWheelSpinPropsFromMultiLineEntry({entry: {...entry, prizeData}, wheelLayout}),
    ),
  ];
  expect(spins).toEqual(spins.map(() => null));
});

// In floating point, 0.29 × 1 × 100 is 28.999999999999996, which rounds down to 28 and gives 0.28.
// Exact decimals would give 0.29.
test('getWheelSpinPropsFromMultiLineEntry rounds the values of the segments down like the server', () => {
  const entry = createEntry({rngNumber: 0, boost: 0.29});
  entry.prizeData.g1.prizes.default = {low: {multiplier: 1}, high: {multiplier: 1}};
  const layout = [{start: 0, end: 99, boost: 0.29, weight: 1}];
  expect(getWheelSpinPropsFromMultiLineEntry({entry, wheelLayout: layout})?.wheelSegments[0]?.value).toBe(
    0.28,
  );
});

test('getWheelSpinPropsFromMultiLineEntry returns a payout boost only if it is the first reward', () => {
  const getSpinWithRewards = (rewards: {type: string; details?: {boost?: number}}[]) =>
    getWheelSpinPropsFromMultiLineEntry({
      entry: {...createEntry({rngNumber: 50, boost: 2}), appliedWallets: {rewards}},
      wheelLayout,
    });
  // A factor of 1.1 becomes (1.1 − 1) × 100 = 10 percent. Behind another reward it is ignored, and
  // the key is then left out rather than set to undefined.
  const boost = {type: 'payoutBoost', details: {boost: 1.1}};
  expect(getSpinWithRewards([boost])?.payoutBoost).toBe(10);
  expect(getSpinWithRewards([{type: 'riskFree'}, boost])).not.toHaveProperty('payoutBoost');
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
])('formatMultiplierForWheelSegment formats %j as "%s"', (value, label) => {
  expect(formatMultiplierForWheelSegment(value)).toBe(label);
});

test('formatThresholds removes the fields that only the app uses, and `end` if it is null', () => {
  const tier = {tier: 1, multiplier: 2, start: 0};
  expect(
    formatThresholds([
      {...tier, end: 0, directionMoved: 'up'},
      {...tier, end: null},
    ]),
  ).toEqual([{...tier, end: 0}, tier]);
});

test('sortGameTeams returns the home team first for soccer, and last for other sports', () => {
  const teams = {homeTeam: 'home', awayTeam: 'away'};
  expect(sortGameTeams({league: 'epl', ...teams})).toEqual(['home', 'away']);
  expect(sortGameTeams({league: 'nfl', ...teams})).toEqual(['away', 'home']);
});

test('getGameIdAndPlayerInfo returns the athlete of the picked choice in matchups, and of the question in over/under questions', () => {
  const createSubject = (name: string) => ({
    game: {_id: `game of ${name}`},
    player: {_id: name, team: {_id: `team of ${name}`}},
  });
  // The question itself refers to "cal", so the returned name shows whether the choice or the
  // question was read.
  const choices = ['ann', 'bob'].map(name => ({_id: `c-${name}`, ...createSubject(name)}));
  const getPickInfo = (__typename: string, choiceId: string) =>
    getGameIdAndPlayerInfo({question: {__typename, choices, ...createSubject('cal')}, choiceId});

  const bob = {gameId: 'game of bob', playerId: 'bob', teamId: 'team of bob'};
  expect(getPickInfo('MatchupQuestionType', 'c-bob')).toEqual(bob);
  // The function returns three undefined fields here, which `toEqual` treats like an empty object.
  expect(getPickInfo('MatchupQuestionType', 'unknown')).toEqual({});
  expect(getPickInfo('OverUnderQuestionType', 'c-bob').playerId).toBe('cal');
  expect(getPickInfo('SquadQuestion', 'c-bob')).toEqual({});
});
