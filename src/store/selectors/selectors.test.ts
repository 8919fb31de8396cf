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

const initialState = rootReducer(undefined, {type: 'start'});
const after = (...actions: Action[]) => actions.reduce(rootReducer, initialState);

const multiLine = {contestId: 'c1', contestRenderType: 'multiLine'} as const;
const wheels = {contestId: 'c1', contestRenderType: 'wheels'} as const;

test('signed out', () => {
  expect(selectors.selectAccessToken(initialState)).toBeNull();
  expect(selectors.selectUserId(initialState)).toBe('');
  expect(selectors.selectUserUsername(initialState)).toBeUndefined();
  expect(selectors.selectUserBalance(initialState)).toBeNull();
  expect(selectors.selectLobbyContestSections(initialState)).toEqual([]);
  expect(selectors.selectSortedRewards(initialState)).toEqual([]);
  expect(selectors.selectSortedGameLevels(initialState)).toEqual([]);
});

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
])('identity verification %j', (identityVerification, expected) => {
  const state = after(setUser({_id: 'u1', events: {identityVerification}}));
  expect({
    isVerified: selectors.selectIsVerified(state),
    isOutOfAttempts: selectors.selectIsOutOfVerificationAttempts(state),
    hasAttempted: selectors.selectHasUserAttemptedToVerify(state),
  }).toEqual(expected);
});

test.each([
  [null, null],
  [{}, null],
  [{currentBalance: 500}, {currentBalance: 500, bonusBalance: 0, withdrawableBalance: 0}],
])('the balance of the wallet %j', (wallet, balance) => {
  const state = {...initialState, user: {...initialState.user, wallet}};
  expect(selectors.selectUserBalance(state)).toEqual(balance);
});

test('stored moments come back as dates, their absence as it was stored', () => {
  const moment = '2030-05-01T12:00:00.000Z';
  const never = after(
    settings.setHasPlayed({hasPlayed: null}),
    settings.setHasDeposited({hasDeposited: false}),
  );
  const once = after(
    settings.setHasPlayed({hasPlayed: moment}),
    settings.setHasDeposited({hasDeposited: moment}),
    settings.setAskedAppReview(),
  );

  expect(selectors.selectHasPlayed(initialState)).toBeNull();
  expect(selectors.selectHasPlayed(never)).toBe(false);
  expect(selectors.selectHasPlayed(once)).toEqual(new Date(moment));
  expect(selectors.selectHasDeposited(initialState)).toBeNull();
  expect(selectors.selectHasDeposited(never)).toBe(false);
  expect(selectors.selectHasDeposited(once)).toEqual(new Date(moment));
  expect(selectors.selectAskedForAppReview(initialState)).toBe(false);
  expect(selectors.selectAskedForAppReview(once)).toBeInstanceOf(Date);
});

describe('rewards', () => {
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
  const ids = (rewards?: {_id: string}[]) => rewards?.map(({_id}) => _id);

  test('every known type is counted, unknown ones when there are some', () => {
    const none = Object.fromEntries(Object.values(RewardTypes).map(type => [type, 0]));
    expect(selectors.selectRewardCountByType(initialState)).toEqual(none);
    expect(selectors.selectRewardCountByType(after(...stored))).toEqual({
      ...none,
      payoutBoost: 2,
      newKind: 1,
    });
  });

  test('only the applicable ones are offered for an entry, and none until the server was asked', () => {
    const state = after(
      ...stored,
      pickEm.addPrizeData({...multiLine, applicableWallets: {default: {rewardIds: ['low', 'gone', 'high']}}}),
    );
    const offered = (prizeType: 'default' | 'flex') =>
      ids(selectors.selectAvailableRewards({...multiLine, prizeType})(state));

    expect(ids(selectors.selectSortedRewards(state))).toEqual(['other', 'high', 'low']);
    expect(offered('default')).toEqual(['high', 'low']);
    expect(offered('flex')).toBeUndefined();
  });

  test('some are expected until the server is heard, but not where it has just named none', () => {
    const areExpected = (...answers: Parameters<typeof after>) =>
      selectors.selectAreRewardsExpected({...multiLine, prizeType: 'default'})(after(...answers));
    const answer = (...rewardIds: string[]) =>
      pickEm.addPrizeData({...multiLine, applicableWallets: {default: {rewardIds}}, includesFeeLimits: true});
    const unasked = pickEm.addPrizeData({...multiLine, applicableWallets: {}});
    expect(areExpected(unasked)).toBe(false);
    expect(areExpected(...stored, unasked)).toBe(true);
    expect(areExpected(...stored, answer('low'))).toBe(false);
    expect(areExpected(...stored, answer('low'), unasked)).toBe(true);
    expect(areExpected(...stored, answer(), unasked)).toBe(false);
  });

  test.each([
    ['low', 'default', 'low'],
    ['low', 'flex', undefined],
    ['other', 'default', undefined],
    ['gone', 'default', undefined],
    ['', 'default', undefined],
  ] as const)('the chosen reward %j with prize type %s', (rewardId, prizeType, expected) => {
    const state = after(
      ...stored,
      pickEm.addPrizeData({
        ...multiLine,
        applicableWallets: {default: {rewardIds: ['low', 'gone', '']}, flex: {rewardIds: ['high']}},
      }),
      pickEm.setRewardId({...multiLine, rewardId}),
    );
    expect(selectors.selectPickEmReward({...multiLine, prizeType})(state)?._id).toBe(expected);
  });
});

test('game levels stand in order of priority', () => {
  const gameLevels = {
    squad: createLevelFixture({_id: 'squad', priority: 1}),
    wheels: createLevelFixture({_id: 'wheels', priority: 3}),
  };
  const state = after(setUserLevels({global: createLevelFixture({}), gameLevels, boostedXP: false}));
  expect(selectors.selectSortedGameLevels(state)).toEqual([gameLevels.wheels, gameLevels.squad]);
  expect(selectors.selectGameLevel({gameLevel: 'squad'})(state)).toBe(gameLevels.squad);
});

describe('limits of an entry', () => {
  test.each([
    [multiLine, 'default'],
    [wheels, 'wheels'],
  ])('of an unknown contest %j', (scope, prizeType) => {
    expect(selectors.selectMultiLinePrizeProperties(scope)(initialState)).toEqual({
      prizeType,
      minEntryFee: undefined,
      minLegs: 2,
      maxLegs: 5,
      minLegsPerPrizeType: {},
      maxEntryFee: 0,
      prizeTypes: [],
    });
    expect(selectors.selectPickEmPrizeType(scope)(initialState)).toBe('default');
  });

  test('come from the contest, and from the picks once they are priced', () => {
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
    const unpriced = after(setContest({contest}), pickEm.editPrizeType({...multiLine, prizeType: 'flex'}));
    const priced = rootReducer(
      unpriced,
      pickEm.addPrizeData({
        ...multiLine,
        maxEntryFeePerPrizeType: {flex: 5000},
        minEntryFeePerPrizeType: {flex: 200},
      }),
    );
    const limits = selectors.selectMultiLinePrizeProperties(multiLine);

    expect(limits(unpriced)).toMatchObject({minLegs: 3, maxLegs: 4, minEntryFee: 100, maxEntryFee: 0});
    expect(limits(priced)).toMatchObject({minLegs: 3, maxLegs: 4, minEntryFee: 200, maxEntryFee: 5000});
  });
});

describe('the state of the prices', () => {
  const pick = (questionId: string) => [
    pickEm.addSelection({...multiLine, questionId, choiceId: questionId, selectionData: questionGroup}),
    pickEm.addChoiceMultipliers({...multiLine, multipliers: {[questionId]: 2}}),
  ];
  const picks = [...pick('q1'), ...pick('q2')];
  const prices = pickEm.addPrizeData({...multiLine, prizeData: {}});
  const withLimits = pickEm.addPrizeData({...multiLine, prizeData: {}, includesFeeLimits: true});
  const oddsMove = pickEm.addChoiceMultipliers({...multiLine, multipliers: {q1: 3}});

  test.each<[string, string, Action[]]>([
    ['none', 'a single pick', pick('q1')],
    ['coming', 'picks that have not been priced', picks],
    ['failed', 'prices that can not be had', [...picks, pickEm.clearPrizeData({...multiLine, errorCode: 2})]],
    ['outdated', 'another pick', [...picks, withLimits, ...pick('q3')]],
    ['outdated', 'a reward', [...picks, withLimits, pickEm.setRewardId({...multiLine, rewardId: 'r1'})]],
    [
      'outdated',
      'prices that were refused as old ones',
      [...picks, withLimits, pickEm.refreshPrices(multiLine)],
    ],
    ['priced', 'a reply without limits', [...picks, prices]],
    ['priced', 'limits of other picks', [...picks, withLimits, ...pick('q3'), prices]],
    ['moving', 'odds that have moved', [...picks, withLimits, oddsMove]],
    ['moving', 'limits of earlier odds', [...picks, withLimits, oddsMove, prices]],
    ['moving', 'earlier odds that have come back', [...picks, withLimits, oddsMove, prices, ...picks]],
    ['current', 'a reply with limits', [...picks, prices, withLimits]],
    ['current', 'limits that were known, and a reply without', [...picks, withLimits, prices]],
  ])('%s: %s', (expected, _, actions) => {
    expect(selectors.selectQuoteState(multiLine)(after(...actions))).toBe(expected);
  });
});

test('entries of one player and of the asked statuses, newest first', () => {
  const entries = [
    createEntryFixture({_id: 'older', createdAt: '2030-05-01T10:00:00Z'}),
    createEntryFixture({_id: 'newer', createdAt: '2030-05-01T07:00:00-04:00'}),
    createEntryFixture({_id: 'closed', status: 'closed'}),
    createEntryFixture({_id: 'foreign', userId: 'u2', contestId: 'c9'}),
  ];
  const state = after(setEntries({entriesMap: Object.fromEntries(entries.map(entry => [entry._id, entry]))}));

  const found = selectors.selectEntries({statuses: ['active', 'pending'], userId: 'u1'})(state);
  expect(found.map(({_id}) => _id)).toEqual(['newer', 'older']);
  expect(selectors.selectContestEntry({contestId: 'c9'})(state)).toBe(entries[3]);
  expect(selectors.selectContestEntry({contestId: 'c0'})(state)).toBeNull();
  const signedIn = rootReducer(state, setUserId({userId: 'u1'}));
  expect(selectors.selectContestEntry({contestId: 'c9'})(signedIn)).toBeNull();
});

describe('squad', () => {
  const contestId = 'c2';
  const fallbacks = {minEntryFee: 1, maxEntryFee: 0, maxLegs: 3, minLegs: 3};
  const stored = setContest({contest: squadContest});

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
  ])('%s', (_, actions, league, properties) => {
    const state = after(...actions);
    expect(selectors.selectSquadActiveLeague({contestId})(state)).toBe(league);
    expect(selectors.selectSquadActiveStatisticProperties({contestId})(state)).toEqual(properties);
  });

  test('a statistic chosen in one league says nothing about another', () => {
    const state = after(
      squad.setActiveLeagueStatistic({contestId, leagueIndex: 1, statisticIndex: 2}),
      squad.setActiveLeague({contestId, leagueIndex: 0}),
    );
    expect(selectors.selectSquadActiveStatisticIndex({contestId})(state)).toBe(0);
    expect(selectors.selectSquadActiveStatistics({contestId})(state)).toEqual({1: 2});
  });

  test('picks are known from the first to the last', () => {
    const hasPicks = selectors.selectHasMadeSquadSelection({contestId});
    const picked = after(squad.addSelection({contestId, question: squadQuestion}));
    expect(hasPicks(initialState)).toBe(false);
    expect(hasPicks(picked)).toBe(true);
    expect(hasPicks(rootReducer(picked, squad.clearSelections({contestId})))).toBe(false);
  });
});
