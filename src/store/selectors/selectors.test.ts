/*
 * Checks the selectors against states built by the real root reducer, so the cases also exercise
 * the actions that fill the slices. `reduce` replays actions from the shared initial state, and
 * the results are compared with hand-written expectations. The order of the actions matters, above
 * all for the quote states, where a later action decides whether earlier prices and limits still
 * count.
 */
import {RewardTypes} from '@/constants/schema';
import {setUserId} from '../authentication';
import {setContest} from '../contests';
import {setEntries} from '../entries';
import {setUserLevels} from '../loyalty';
import * as pickEm from '../pickEm';
import {setRewards, setRewardsSortOrder} from '../rewards';
import {rootReducer} from '../rootReducer';
import * as settings from '../settings';
import * as squad from '../squad';
import {
  createEntryFixture,
  createLevelFixture,
  questionGroup,
  createRewardFixture,
  squadContest,
  squadQuestion,
} from '@/testing/fixtures';
import {setUser} from '../user';
import * as selectors from './index';

type Action = Parameters<typeof rootReducer>[1];

/**
 * An undefined state makes the root reducer build its initial values. The tests share this object,
 * so they must copy it rather than change it.
 */
const initialState = rootReducer(undefined, {type: 'start'});
/**
 * Applies the actions from left to right, so each one sees what the earlier ones stored. Without
 * actions it returns the initial state itself.
 */
const reduce = (...actions: Action[]) => actions.reduce(rootReducer, initialState);

/**
 * `as const` keeps the render type a literal instead of widening it to string, so the scope can be
 * spread into payloads and selector arguments.
 */
const multiLine = {contestId: 'c1', contestRenderType: 'multiLine'} as const;
const wheels = {contestId: 'c1', contestRenderType: 'wheels'} as const;

test('selectors return empty values when no player is signed in', () => {
  expect(selectors.selectAccessToken(initialState)).toBeNull();
  expect(selectors.selectUserId(initialState)).toBe('');
  expect(selectors.selectUserUsername(initialState)).toBeUndefined();
  expect(selectors.selectUserBalance(initialState)).toBeNull();
  expect(selectors.selectLobbyContestSections(initialState)).toEqual([]);
  expect(selectors.selectSortedRewards(initialState)).toEqual([]);
  expect(selectors.selectSortedGameLevels(initialState)).toEqual([]);
});

// Attempts that remain count as a sign of an earlier attempt, but an explicit
// `hasAttemptedToVerify: false` comes with a negative result. Null attempts mean that none are
// left, whereas a missing number doesn't: compare the `null` row with the `undefined` row. A
// verified player also counts as having attempted.
test.each([
  [undefined, {isVerified: false, isOutOfAttempts: false, hasAttempted: false}],
  [{attemptsRemaining: 2}, {isVerified: false, isOutOfAttempts: false, hasAttempted: true}],
  [
    {attemptsRemaining: 0, hasAttemptedToVerify: false},
    {isVerified: false, isOutOfAttempts: true, hasAttempted: false},
  ],
  [{attemptsRemaining: null}, {isVerified: false, isOutOfAttempts: true, hasAttempted: false}],
  [{hasAttemptedToVerify: true}, {isVerified: false, isOutOfAttempts: false, hasAttempted: true}],
  [{verified: true}, {isVerified: true, isOutOfAttempts: false, hasAttempted: true}],
])('selectors convert the identity verification %j to %j', (identityVerification, expected) => {
  const state = reduce(setUser({_id: 'u1', events: {identityVerification}}));
  expect({
    isVerified: selectors.selectIsVerified(state),
    isOutOfAttempts: selectors.selectIsOutOfVerificationAttempts(state),
    hasAttempted: selectors.selectHasUserAttemptedToVerify(state),
  }).toEqual(expected);
});

// Without a current balance the result is null, not zeros. Once there is one, the missing amounts
// are filled in: a wallet with only 500 gets a bonus and a withdrawable balance of 0.
test.each([
  [null, null],
  [{}, null],
  [{currentBalance: 500}, {currentBalance: 500, bonusBalance: 0, withdrawableBalance: 0}],
])('selectUserBalance converts the wallet %j to %j', (wallet, balance) => {
  // Puts the wallet straight into a copy of the state instead of dispatching an action, so null
  // and the empty object reach the selector unchanged.
  const state = {...initialState, user: {...initialState.user, wallet}};
  expect(selectors.selectUserBalance(state)).toEqual(balance);
});

test('settings selectors convert stored dates, and return false and null unchanged', () => {
  const date = '2030-05-01T12:00:00.000Z';
  const withoutDates = reduce(
    settings.setHasPlayed({hasPlayed: null}),
    settings.setHasDeposited({hasDeposited: false}),
  );
  const withDates = reduce(
    settings.setHasPlayed({hasPlayed: date}),
    settings.setHasDeposited({hasDeposited: date}),
    settings.setAskedAppReview(),
  );

  expect(selectors.selectHasPlayed(initialState)).toBeNull();
  // Setting null ends up as false, while the untouched state above still gives null. This keeps
  // "not known yet" apart from "has not played".
  expect(selectors.selectHasPlayed(withoutDates)).toBe(false);
  expect(selectors.selectHasPlayed(withDates)).toEqual(new Date(date));
  expect(selectors.selectHasDeposited(initialState)).toBeNull();
  expect(selectors.selectHasDeposited(withoutDates)).toBe(false);
  expect(selectors.selectHasDeposited(withDates)).toEqual(new Date(date));
  // Unlike the two selectors above, this one has no null result: an unset value becomes false.
  expect(selectors.selectAskedForAppReview(initialState)).toBe(false);
  // The action takes no date, so the test can't know the exact moment and checks only the type.
  expect(selectors.selectAskedForAppReview(withDates)).toBeInstanceOf(Date);
});

describe('rewards', () => {
  // The priorities 1, 2 and 3 with a descending order give other, high, low, the reverse of the
  // order in which they could be read by priority. The type `newKind` is deliberately absent from
  // RewardTypes.
  const stored = [
    setRewards({
      rewardsMap: {
        low: createRewardFixture({_id: 'low', sortPriority: [1]}),
        high: createRewardFixture({_id: 'high', sortPriority: [2]}),
        other: createRewardFixture({_id: 'other', type: 'newKind', sortPriority: [3]}),
      },
    }),
    setRewardsSortOrder({sortOrder: ['desc']}),
  ];
  // Passes undefined through, so a list that hasn't arrived stays distinguishable from an empty
  // one.
  const getIds = (rewards?: {_id: string}[]) => rewards?.map(({_id}) => _id);

  test('selectRewardCountByType counts all known types, and unknown types that the player has', () => {
    // Built from RewardTypes, so the expectation follows when a type is added there.
    const emptyCounts = Object.fromEntries(Object.values(RewardTypes).map(type => [type, 0]));
    expect(selectors.selectRewardCountByType(initialState)).toEqual(emptyCounts);
    // The fixtures low and high keep the default type payoutBoost, which gives 2. The unknown type
    // appears only because a reward has it.
    expect(selectors.selectRewardCountByType(reduce(...stored))).toEqual({
      ...emptyCounts,
      payoutBoost: 2,
      newKind: 1,
    });
  });

  test('selectAvailableRewards returns the rewards for the prize type, or undefined before the first response', () => {
    // The response lists an id that isn't in the store and omits a stored one, to cover both
    // mismatches between the two sources.
    const state = reduce(
      ...stored,
      pickEm.addPrizeData({...multiLine, applicableWallets: {default: {rewardIds: ['low', 'gone', 'high']}}}),
    );
    const getAvailableIds = (prizeType: 'default' | 'flex') =>
      getIds(selectors.selectAvailableRewards({...multiLine, prizeType})(state));

    expect(getIds(selectors.selectSortedRewards(state))).toEqual(['other', 'high', 'low']);
    // `gone` has no stored reward and is dropped, and `other` isn't listed for this prize type.
    // The rest is sorted, so high comes first although the response named low first.
    expect(getAvailableIds('default')).toEqual(['high', 'low']);
    // The response has no wallet for flex, which must give undefined rather than an empty list.
    expect(getAvailableIds('flex')).toBeUndefined();
  });

  test('selectAreRewardsExpected returns true until rewards arrive, unless the last response had none', () => {
    const areExpected = (...actions: Parameters<typeof reduce>) =>
      selectors.selectAreRewardsExpected({...multiLine, prizeType: 'default'})(reduce(...actions));
    // An empty call still sends a reward list, just one without ids. That is a different answer
    // from the response below, which has no wallet for the prize type.
    const respondWith = (...rewardIds: string[]) =>
      pickEm.addPrizeData({...multiLine, applicableWallets: {default: {rewardIds}}, includesFeeLimits: true});
    const responseWithoutRewards = pickEm.addPrizeData({...multiLine, applicableWallets: {}});
    // The four checks follow the selector's branches. With no remembered wallets, owning rewards
    // decides: false here, true with the stored rewards. A list that has arrived ends the wait.
    // After that, the remembered list decides: one with `low` predicts rewards again, and an empty
    // one predicts none even though the player owns some.
    expect(areExpected(responseWithoutRewards)).toBe(false);
    expect(areExpected(...stored, responseWithoutRewards)).toBe(true);
    expect(areExpected(...stored, respondWith('low'))).toBe(false);
    expect(areExpected(...stored, respondWith('low'), responseWithoutRewards)).toBe(true);
    expect(areExpected(...stored, respondWith(), responseWithoutRewards)).toBe(false);
  });

  // A reward is returned only if the prize type's wallet lists it and the store holds it. `other`
  // is stored but not listed, and `gone` is listed but not stored.
  test.each([
    ['low', 'default', 'low'],
    ['low', 'flex', undefined],
    ['other', 'default', undefined],
    ['gone', 'default', undefined],
    ['', 'default', undefined],
  ] as const)(
    'with the applied reward %j and the prize type %j, selectPickEmReward returns the reward %j',
    (rewardId, prizeType, expected) => {
      // Flex has a wallet of its own, so the row for low with flex fails on the missing id and not
      // on a missing wallet.
      const state = reduce(
        ...stored,
        pickEm.addPrizeData({
          ...multiLine,
          applicableWallets: {default: {rewardIds: ['low', 'gone', '']}, flex: {rewardIds: ['high']}},
        }),
        pickEm.setRewardId({...multiLine, rewardId}),
      );
      expect(selectors.selectPickEmReward({...multiLine, prizeType})(state)?._id).toBe(expected);
    },
  );
});

test('selectSortedGameLevels sorts the levels by descending priority', () => {
  // Stored with the lower priority first, so returning the insertion order would fail the check.
  const gameLevels = {
    squad: createLevelFixture({_id: 'squad', priority: 1}),
    wheels: createLevelFixture({_id: 'wheels', priority: 3}),
  };
  const state = reduce(setUserLevels({global: createLevelFixture({}), gameLevels, boostedXP: false}));
  expect(selectors.selectSortedGameLevels(state)).toEqual([gameLevels.wheels, gameLevels.squad]);
  expect(selectors.selectGameLevel({gameLevel: 'squad'})(state)).toBe(gameLevels.squad);
});

describe('selectMultiLinePrizeProperties', () => {
  test.each([
    [multiLine, 'default'],
    [wheels, 'wheels'],
  ])('returns default limits for the unknown contest %j', (scope, prizeType) => {
    expect(selectors.selectMultiLinePrizeProperties(scope)(initialState)).toEqual({
      prizeType,
      minEntryFee: undefined,
      minLegs: 2,
      maxLegs: 5,
      minLegsPerPrizeType: {},
      maxEntryFee: 0,
      prizeTypes: [],
    });
    // This selector ignores the render type: without stored picks it gives default even for
    // wheels, where the properties above report wheels.
    expect(selectors.selectPickEmPrizeType(scope)(initialState)).toBe('default');
  });

  test('returns the limits of the contest, and replaces its fee limits when prices arrive', () => {
    // The leg limits differ per prize type, so choosing flex must give 3 to 4 legs instead of 2 to
    // 6. The contest has a minimum fee but no maximum.
    const contest = {
      _id: 'c1',
      type: 'multiLine',
      renderType: 'multiLine',
      contestData: {
        minLegsPerPrizeType: {default: 2, flex: 3},
        maxLegsPerPrizeType: {default: 6, flex: 4},
        minEntryFee: 100,
      },
    };
    const unpriced = reduce(setContest({contest}), pickEm.editPrizeType({...multiLine, prizeType: 'flex'}));
    // Continues from the unpriced state, so the two states differ only by the price response.
    const priced = rootReducer(
      unpriced,
      pickEm.addPrizeData({
        ...multiLine,
        maxEntryFeePerPrizeType: {flex: 5000},
        minEntryFeePerPrizeType: {flex: 200},
      }),
    );
    const limits = selectors.selectMultiLinePrizeProperties(multiLine);

    // Before prices arrive, the minimum of 100 comes from the contest and the missing maximum is
    // 0. The response then supplies 200 and 5000 for flex, while the leg limits stay as they were.
    expect(limits(unpriced)).toMatchObject({minLegs: 3, maxLegs: 4, minEntryFee: 100, maxEntryFee: 0});
    expect(limits(priced)).toMatchObject({minLegs: 3, maxLegs: 4, minEntryFee: 200, maxEntryFee: 5000});
  });
});

describe('selectQuoteState', () => {
  // A pick needs both actions, because selectQuoteState counts the multipliers and not the
  // selections. Using the question id as the choice id gives each pick its own multiplier key.
  const pick = (questionId: string) => [
    pickEm.addSelection({...multiLine, questionId, choiceId: questionId, selectionData: questionGroup}),
    pickEm.addChoiceMultipliers({...multiLine, multipliers: {[questionId]: 2}}),
  ];
  const picks = [...pick('q1'), ...pick('q2')];
  const prices = pickEm.addPrizeData({...multiLine, prizeData: {}});
  const withLimits = pickEm.addPrizeData({...multiLine, prizeData: {}, includesFeeLimits: true});
  // Raises q1 from 2 to 3 without touching the selections, so only the odds differ from the quoted
  // ones.
  const oddsMove = pickEm.addChoiceMultipliers({...multiLine, multipliers: {q1: 3}});

  // After `withLimits, oddsMove, prices`, the prices match the new odds but the limits belong to
  // the old ones, so the state is moving. Replaying the picks sets q1 back to 2, yet the limits
  // don't become current again. A third pick makes the quote outdated, and prices that follow it
  // without limits give priced, because the limits of other picks don't carry over.
  test.each<[string, string, Action[]]>([
    ['none', 'a single pick', pick('q1')],
    ['coming', 'picks without prices', picks],
    [
      'failed',
      'picks whose price request failed',
      [...picks, pickEm.clearPrizeData({...multiLine, errorCode: 2})],
    ],
    ['outdated', 'prices of other picks', [...picks, withLimits, ...pick('q3')]],
    [
      'outdated',
      'prices without the applied reward',
      [...picks, withLimits, pickEm.setRewardId({...multiLine, rewardId: 'r1'})],
    ],
    ['outdated', 'prices that must be refreshed', [...picks, withLimits, pickEm.refreshPrices(multiLine)]],
    ['priced', 'prices without fee limits', [...picks, prices]],
    ['priced', 'prices with fee limits of other picks', [...picks, withLimits, ...pick('q3'), prices]],
    ['moving', 'odds that have changed since the request', [...picks, withLimits, oddsMove]],
    ['moving', 'new prices with fee limits of previous odds', [...picks, withLimits, oddsMove, prices]],
    [
      'moving',
      'odds that have changed back to a previous value',
      [...picks, withLimits, oddsMove, prices, ...picks],
    ],
    ['current', 'prices with fee limits', [...picks, prices, withLimits]],
    ['current', 'new prices with the known fee limits of the same odds', [...picks, withLimits, prices]],
  ])('returns %j for %s', (expected, _, actions) => {
    expect(selectors.selectQuoteState(multiLine)(reduce(...actions))).toBe(expected);
  });
});

test('entry selectors filter by player and status, and return the newest entry first', () => {
  // `newer` was created at 07:00 with an offset of -04:00, which is 11:00 UTC and so an hour after
  // `older`. Comparing the texts instead of the parsed times would reverse the two.
  const entries = [
    createEntryFixture({_id: 'older', createdAt: '2030-05-01T10:00:00Z'}),
    createEntryFixture({_id: 'newer', createdAt: '2030-05-01T07:00:00-04:00'}),
    createEntryFixture({_id: 'closed', status: 'closed'}),
    createEntryFixture({_id: 'otherPlayer', userId: 'u2', contestId: 'c9'}),
  ];
  const state = reduce(
    setEntries({entriesMap: Object.fromEntries(entries.map(entry => [entry._id, entry]))}),
  );

  const activeEntries = selectors.selectEntries({statuses: ['active', 'pending'], userId: 'u1'})(state);
  expect(activeEntries.map(({_id}) => _id)).toEqual(['newer', 'older']);
  // Nobody is signed in yet, so another player's entry matches. After u1 signs in below, the same
  // contest gives null.
  expect(selectors.selectContestEntry({contestId: 'c9'})(state)).toBe(entries[3]);
  expect(selectors.selectContestEntry({contestId: 'c0'})(state)).toBeNull();
  const signedIn = rootReducer(state, setUserId({userId: 'u1'}));
  expect(selectors.selectContestEntry({contestId: 'c9'})(signedIn)).toBeNull();
});

describe('squad', () => {
  const contestId = 'c2';
  // What the selector returns for each limit that the statistic, or the whole contest, doesn't
  // provide.
  const fallbacks = {minEntryFee: 1, maxEntryFee: 0, maxLegs: 3, minLegs: 3};
  const stored = setContest({contest: squadContest});

  // The first section is nba without statistics, and the second is nfl with at least two. Only the
  // last case selects the second statistic, whose own limits replace all four fallbacks.
  test.each<[string, Action[], string | undefined, object]>([
    ['an unknown contest', [], undefined, {...fallbacks, statLabel: {}}],
    ['a league without statistics', [stored], 'nba', {...fallbacks, statLabel: {}}],
    [
      'a statistic without limits',
      [stored, squad.setActiveLeague({contestId, leagueIndex: 1})],
      'nfl',
      {...fallbacks, statLabel: {i18nKey: 'statNames.a'}},
    ],
    [
      'a statistic with limits',
      [stored, squad.setActiveLeagueStatistic({contestId, leagueIndex: 1, statisticIndex: 1})],
      'nfl',
      {statLabel: {i18nKey: 'statNames.b'}, minEntryFee: 500, maxEntryFee: 10000, maxLegs: 6, minLegs: 2},
    ],
  ])('selectors return the league and the limits for %s', (_, actions, league, properties) => {
    const state = reduce(...actions);
    expect(selectors.selectSquadActiveLeague({contestId})(state)).toBe(league);
    expect(selectors.selectSquadActiveStatisticProperties({contestId})(state)).toEqual(properties);
  });

  test("selecting a statistic in one league doesn't change the other leagues", () => {
    // The index 2 is stored under league 1. Switching to league 0 makes the active index 0,
    // because nothing is stored under that league, while the choice for league 1 survives.
    const state = reduce(
      squad.setActiveLeagueStatistic({contestId, leagueIndex: 1, statisticIndex: 2}),
      squad.setActiveLeague({contestId, leagueIndex: 0}),
    );
    expect(selectors.selectSquadActiveStatisticIndex({contestId})(state)).toBe(0);
    expect(selectors.selectSquadActiveStatistics({contestId})(state)).toEqual({1: 2});
  });

  test('selectHasMadeSquadSelection returns true only while the squad has picks', () => {
    const hasPicks = selectors.selectHasMadeSquadSelection({contestId});
    const picked = reduce(squad.addSelection({contestId, question: squadQuestion}));
    expect(hasPicks(initialState)).toBe(false);
    expect(hasPicks(picked)).toBe(true);
    // Clearing must count as having no picks, which is why the selector counts keys.
    expect(hasPicks(rootReducer(picked, squad.clearSelections({contestId})))).toBe(false);
  });
});
