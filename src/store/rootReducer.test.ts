import {setAnonToken, setTokens, setUserId} from './authentication';
import {setLastUpdated} from './community';
import {setContest} from './contests';
import {setEntries, setEntry} from './entries';
import {resetAllStateAction, rehydrated} from './globalActions';
import {setLobby} from './lobby';
import {setUserLevels} from './loyalty';
import {persistedReducer} from './persistence';
import * as pickEm from './pickEm';
import * as registration from './registration';
import {setRewards, setRewardsSortOrder} from './rewards';
import {rootReducer, type RootState} from './rootReducer';
import * as settings from './settings';
import * as squad from './squad';
import {
  createEntryFixture,
  createLevelFixture,
  questionGroup,
  createRewardFixture,
  squadContest,
  squadQuestion,
} from '@/testing/fixtures';
import * as ui from './ui';
import * as user from './user';

type Action = Parameters<typeof rootReducer>[1];

const initialState = rootReducer(undefined, {type: 'start'});
const after = (...actions: Action[]) => actions.reduce(rootReducer, initialState);

const NOW = '2030-05-01T12:00:00.000Z';
beforeAll(() => void jest.useFakeTimers({now: new Date(NOW)}));
afterAll(() => void jest.useRealTimers());

const multiLine = {contestId: 'c1', contestRenderType: 'multiLine'} as const;
const wheels = {contestId: 'c1', contestRenderType: 'wheels'} as const;

test('a log-out clears what belongs to the player and keeps what belongs to the device', () => {
  const used = after(
    setTokens({accessToken: 'a', refreshToken: 'r'}),
    setAnonToken({anonToken: 'anonymous'}),
    setUserId({userId: 'u1'}),
    user.setUser({_id: 'u1', roles: ['admin']}),
    user.setUserBalance({currentBalance: 500}),
    registration.setEmail({email: 'somebody@zarn.test'}),
    setLastUpdated(),
    ui.setLaunchURL({initialURL: '{}'}),
    ui.setPreparedXpoint(),
    ui.setXpointToken({xpointToken: 'token'}),
    ui.setIsLoadingGlobal({isLoading: false}),
    ui.setViewedWin({entryId: 'e1'}),
    settings.setReferralLink({url: 'https://zarn/r/1'}),
    settings.setSavedXpointLocation(),
    settings.setDeviceLocation({location: {country: 'US', region: 'NJ', timestamp: NOW}}),
    settings.setAskedNotifications(),
    settings.setAskedDeposit(),
    settings.setAskedAppReview(),
    settings.setHasDeposited({hasDeposited: NOW}),
    settings.setHasPlayed({hasPlayed: NOW}),
    settings.setHasRequestedWithdrawal(),
    settings.setLastEnvironment({environment: 'qa1'}),
    settings.setShowAdminFeatures({showAdminFeatures: true}),
    settings.setShownWheelsFtue(),
    settings.setShownSquadFtue(),
    settings.setShownMultilineFtue(),
    pickEm.setCurrentTab({...multiLine, tab: 1}),
    squad.setActiveLeague({contestId: 'c2', leagueIndex: 1}),
    setContest({contest: squadContest}),
    setEntry({entry: createEntryFixture({_id: 'e1'})}),
    setLobby({contests: [], heroes: [], sections: []}),
    setRewards({rewardsMap: {r1: createRewardFixture({_id: 'r1'})}}),
    setRewardsSortOrder({sortOrder: ['asc']}),
    setUserLevels({global: createLevelFixture({_id: 'global'}), gameLevels: {}, boostedXP: true}),
  );

  const signedOut = rootReducer(used, resetAllStateAction());

  expect(signedOut).toEqual({
    ...initialState,
    authentication: {...initialState.authentication, anonToken: 'anonymous'},
    ui: {...initialState.ui, launchURL: '{}'},
    settings: {
      ...initialState.settings,
      askedNotifications: NOW,
      askedAppReview: NOW,
      hasPlayedPersisted: NOW,
      hasRequestedWithdrawal: NOW,
      lastEnvironment: 'qa1',
      shownWheelsFtue: true,
      shownSquadFtue: true,
      shownMultiLineFtue: NOW,
    },
    community: used.community,
    contests: used.contests,
    lobby: used.lobby,
  });
  expect(rootReducer(signedOut, resetAllStateAction())).toEqual(signedOut);
});

test('a change makes new records along its path and shares the rest', () => {
  const before = after(
    setEntry({entry: createEntryFixture({_id: 'e1'})}),
    setEntry({entry: createEntryFixture({_id: 'e2'})}),
  );
  const changed = rootReducer(before, setEntry({entry: createEntryFixture({_id: 'e2', status: 'closed'})}));

  expect(changed.entries).not.toBe(before.entries);
  expect(changed.entries.e2).not.toBe(before.entries.e2);
  expect(changed.entries.e1).toBe(before.entries.e1);
  expect(changed.user).toBe(before.user);
});

describe('user', () => {
  test('amounts that a reply lacks keep their last value', () => {
    const first = after(user.setUserBalance({bonusBalance: 300}));
    expect(first.user.wallet).toEqual({currentBalance: 0, bonusBalance: 300, withdrawableBalance: 0});

    const second = rootReducer(first, user.setUserBalance({currentBalance: 900, bonusBalance: undefined}));
    expect(second.user.wallet).toEqual({currentBalance: 900, bonusBalance: 300, withdrawableBalance: 0});
  });

  test('a fetched user replaces everything but wallet and push token', () => {
    const {user: state} = after(
      user.setUser({_id: 'u1', roles: ['admin'], profile: {username: 'one'}}),
      user.setUserBalance({currentBalance: 900}),
      user.setUserFCMToken({token: 'push'}),
      user.setUser({_id: 'u2'}),
    );
    expect(state).toMatchObject({
      userId: 'u2',
      profile: {},
      details: {},
      events: {},
      roles: [],
      fcmToken: 'push',
    });
    expect(state.wallet?.currentBalance).toBe(900);
  });

  const partialChanges = [
    user.setUsername({username: 'two'}),
    user.setProfileImage({path: 'https://zarn/2.png'}),
    user.setEmail({email: 'two@zarn.test'}),
    user.setPhone({phone: '5550100', verified: true}),
    user.setVerificationStatus({verificationStatus: true}),
    user.setIsOutOfVerificationAttempts(),
    user.setHasAttemptedToVerify(),
  ];

  test('changed parts join the user record', () => {
    const image = {path: 'https://zarn/1.png', visible: 'false', status: 'hidden'};
    const {profile, events} = after(
      user.setUser({_id: 'u1', profile: {username: 'one', image, consent: {marketingPush: true}}}),
      ...partialChanges,
    ).user;
    expect(profile).toEqual({
      username: 'two',
      image: {path: 'https://zarn/2.png', visible: 'true'},
      email: {address: 'two@zarn.test', verified: false},
      phone: {number: '5550100', verified: true},
      consent: {marketingPush: true},
    });
    expect(events).toEqual({
      identityVerification: {verified: true, attemptsRemaining: 0, hasAttemptedToVerify: true},
    });
  });

  test('changed parts of nobody change nothing', () => {
    expect(after(...partialChanges)).toEqual(initialState);
  });
});

describe('settings', () => {
  test('the last date of play outlives an empty one', () => {
    const {settings: state} = after(
      settings.setHasPlayed({hasPlayed: NOW}),
      settings.setHasPlayed({hasPlayed: null}),
    );
    expect(state).toMatchObject({hasPlayed: false, hasPlayedPersisted: NOW});
  });

  test.each<[unknown, string | false | null]>([
    [NOW, NOW],
    [false, false],
    [null, null],
    [Date.parse(NOW), new Date(NOW).toISOString()],
    [0, null],
    [1e300, null],
    [true, null],
    [{}, null],
  ])(
    'a date of %p is kept as %p, whether a reply brings it or an earlier client has stored it',
    (sent, kept) => {
      const ofReply = after(
        settings.setHasDeposited({hasDeposited: sent as string}),
        settings.setHasPlayed({hasPlayed: sent as string}),
      ).settings;
      expect([ofReply.hasDeposited, ofReply.hasPlayed || null]).toEqual([kept, kept || null]);

      const stored = {hasDeposited: sent, hasPlayed: sent, hasPlayedPersisted: sent, shownSquadFtue: true};
      expect(persistedReducer(undefined, rehydrated({settings: stored})).settings).toEqual({
        ...initialState.settings,
        hasDeposited: kept,
        hasPlayed: kept,
        hasPlayedPersisted: kept || null,
        shownSquadFtue: true,
      });
    },
  );

  test('stored popups that are no list are none', () => {
    const restore = (unseenPopups: unknown) =>
      persistedReducer(undefined, rehydrated({settings: {unseenPopups}})).settings.unseenPopups;
    expect([restore('p1'), restore({id: 'p1'}), restore([{id: 'p1'}])]).toEqual([[], [], [{id: 'p1'}]]);
  });

  test('a check without a location keeps the last one', () => {
    const location = {country: 'US', region: 'NJ', timestamp: NOW};
    const {settings: state} = after(
      settings.setDeviceLocation({location}),
      settings.setDeviceLocation({location: null}),
    );
    expect(state.deviceLocation).toEqual(location);
  });

  test('forgotten settings keep the environment', () => {
    const {settings: state} = after(
      settings.setLastEnvironment({environment: 'qa1'}),
      settings.setShownWheelsFtue(),
      settings.resetSettings(),
    );
    expect(state).toEqual({...initialState.settings, lastEnvironment: 'qa1'});
  });
});

describe('picks', () => {
  const pick = (
    questionId: string,
    sportdataKeys: string[],
    scope: typeof multiLine | typeof wheels = multiLine,
  ) =>
    pickEm.addSelection({
      ...scope,
      questionId,
      choiceId: `choice of ${questionId}`,
      sportdataKeys,
      selectionData: questionGroup,
    });
  const player = pickEm.getSportDataKey({gameId: 'g1', playerId: 'p1'});

  test('a slot is held by one pick at a time, and a removed pick frees all of its slots', () => {
    const promo = after(pick('q1', [player, 'promoQuestion']), pick('q2', ['g1:p2']));
    expect(promo.pickEm['c1:multiLine']?.sportDataSelections).toEqual({
      'g1:p1': 'q1',
      promoQuestion: 'q1',
      'g1:p2': 'q2',
    });

    const removed = rootReducer(promo, pickEm.removeSelection({...multiLine, questionId: 'q1'}));
    expect(removed.pickEm['c1:multiLine']).toMatchObject({
      sportDataSelections: {'g1:p2': 'q2'},
      selections: {q2: 'choice of q2'},
      selectionsData: {q2: questionGroup},
    });
    expect(removed.pickEm['c1:multiLine']?.selections).not.toHaveProperty('q1');

    const takenOver = [
      pickEm.removeSelection({...multiLine, questionId: 'q2', sportdataKeys: [player]}),
      pick('q3', [player]),
    ].reduce<RootState>(rootReducer, promo);
    expect(takenOver.pickEm['c1:multiLine']?.sportDataSelections).toEqual({
      'g1:p1': 'q3',
      promoQuestion: 'q1',
    });
  });

  test('the wheel game and the multi-line game keep their own picks and prize types', () => {
    const {pickEm: state} = after(pick('q1', []), pick('q1', [], wheels));
    expect(state['c1:multiLine']?.prizeType).toBe('default');
    expect(state['c1:wheels']?.prizeType).toBe('wheels');
  });

  test('a pick without slots harms nothing', () => {
    const {pickEm: state} = after(
      pickEm.addSelection({...multiLine, questionId: 'q1', choiceId: 'x', selectionData: questionGroup}),
    );
    expect(state['c1:multiLine']).toMatchObject({selections: {q1: 'x'}, sportDataSelections: {}});
  });

  const prices = {
    prizeData: {default: {payouts: [], maxMultiple: 3, exceededMaxMultiplier: false}},
    rawMultipliers: {group: {default: {}}},
  };

  test('the next entry starts with the tab, prize type and limits of this one', () => {
    const entered = after(
      pick('q1', [player]),
      pickEm.setCurrentTab({...multiLine, tab: 2}),
      pickEm.editPrizeType({...multiLine, prizeType: 'flex'}),
      pickEm.addChoiceMultipliers({...multiLine, multipliers: {x: 2}}),
      pickEm.addPrizeData({
        ...multiLine,
        ...prices,
        applicableWallets: {flex: {rewardIds: ['r1']}},
        maxEntryFeePerPrizeType: {flex: 5000},
      }),
      pickEm.setRewardId({...multiLine, rewardId: 'r1'}),
    );
    const next = rootReducer(entered, pickEm.clearPicks({...multiLine, preserveCurrentTab: true}));
    expect(next.pickEm['c1:multiLine']).toStrictEqual({
      selections: {},
      selectionsData: {},
      sportDataSelections: {},
      prizeType: 'flex',
      currentTab: 2,
      applicableWallets: {flex: {rewardIds: ['r1']}},
      maxEntryFeePerPrizeType: {flex: 5000},
    });

    const forgotten = [
      pickEm.clearPicks(multiLine),
      pickEm.setCurrentTab({...multiLine, tab: 0}),
    ].reduce<RootState>(rootReducer, entered);
    expect(forgotten.pickEm).toEqual({'c1:multiLine': {currentTab: 0}});
  });

  test('new prices replace wallets and limits only when they bring some', () => {
    const priced = after(
      pickEm.addPrizeData({...multiLine, ...prices, applicableWallets: {default: {rewardIds: ['r1']}}}),
      pickEm.addPrizeData({...multiLine, ...prices, minEntryFeePerPrizeType: {default: 100}}),
      pickEm.setRewardId({...multiLine, rewardId: 'r1'}),
    );
    expect(priced.pickEm['c1:multiLine']).toMatchObject({
      applicableWallets: {default: {rewardIds: ['r1']}},
      minEntryFeePerPrizeType: {default: 100},
    });
    // A reward that is taken back takes its lowest fee along.
    const asked = rootReducer(
      priced,
      pickEm.addPrizeData({...multiLine, ...prices, includesFeeLimits: true}),
    );
    expect(asked.pickEm['c1:multiLine']).not.toHaveProperty('minEntryFeePerPrizeType');

    const unpriced = rootReducer(priced, pickEm.clearPrizeData(multiLine));
    expect(Object.keys(unpriced.pickEm['c1:multiLine']!)).toEqual([
      'applicableWallets',
      'minEntryFeePerPrizeType',
      'sportDataSelections',
    ]);
  });

  test('the promo slot stays marked after the reward was taken back', () => {
    const {pickEm: state} = after(
      pickEm.setRewardId({...multiLine, rewardId: 'r1'}),
      pickEm.setRewardId({...multiLine, rewardId: ''}),
    );
    expect(state['c1:multiLine']).toEqual({
      rewardId: '',
      sportDataSelections: {promoQuestion: 'boostApplied'},
    });
  });

  test('multipliers are merged and leave one by one', () => {
    const {pickEm: state} = after(
      pickEm.addChoiceMultipliers({...multiLine, multipliers: {x: 2, y: 3}}),
      pickEm.addChoiceMultipliers({...multiLine, multipliers: {y: 4}}),
      pickEm.clearChoiceMultipliers({...multiLine, choiceId: 'x'}),
    );
    expect(state['c1:multiLine']?.multipliersByChoice).toEqual({y: 4});
  });
});

describe('squad', () => {
  const contestId = 'c2';
  const tabs = (activeLeague: number, activeStatistic: object) => ({
    activeLeague,
    activeStatistic,
    selections: {},
  });
  const pick = squad.addSelection({contestId, question: squadQuestion});

  test.each<[string, Action[], object | undefined]>([
    ['a league', [squad.setActiveLeague({contestId, leagueIndex: 3})], tabs(3, {3: 0})],
    [
      'another league, whose statistic was never chosen',
      [
        squad.setActiveLeague({contestId, leagueIndex: 3}),
        squad.setActiveLeague({contestId, leagueIndex: 0}),
      ],
      tabs(0, {3: 0}),
    ],
    [
      'a statistic of a named league',
      [squad.setActiveLeagueStatistic({contestId, statisticIndex: 2, leagueIndex: 1})],
      tabs(1, {1: 2}),
    ],
    [
      'a statistic of the league shown',
      [
        squad.setActiveLeague({contestId, leagueIndex: 3}),
        squad.setActiveLeagueStatistic({contestId, statisticIndex: 2, leagueIndex: 1}),
        squad.setActiveLeagueStatistic({contestId, statisticIndex: 4}),
      ],
      tabs(3, {1: 2, 3: 4}),
    ],
    ['a pick', [pick], {selections: {[squadQuestion._id]: squadQuestion}}],
    [
      'a pick and its removal',
      [pick, squad.removeSelection({contestId, questionId: squadQuestion._id})],
      {selections: {}},
    ],
    ['all picks cleared', [pick, squad.clearSelections({contestId})], {selections: {}}],
    ['clearing where nothing was picked', [squad.clearSelections({contestId})], undefined],
  ])('%s', (_, actions, expected) => {
    expect(after(...actions).squad[contestId]).toEqual(expected);
  });
});

test('entries are merged by id unless they replace the whole list', () => {
  const [first, second] = [createEntryFixture({_id: 'e1'}), createEntryFixture({_id: 'e2'})];
  const merged = after(setEntries({entriesMap: {e1: first}}), setEntries({entriesMap: {e2: second}}));
  expect(merged.entries).toEqual({e1: first, e2: second});
  expect(rootReducer(merged, setEntries({entriesMap: {e2: second}, overwrite: true})).entries).toEqual({
    e2: second,
  });
});

test('rewards without a sort order keep the last order', () => {
  const {rewards} = after(
    setRewardsSortOrder({sortOrder: ['asc']}),
    setRewardsSortOrder({sortOrder: undefined}),
  );
  expect(rewards.sortOrder).toEqual(['asc']);
});

test.each([
  ['zarn_dfs', 'phone', true],
  ['sports_tessel', 'emailPassword', false],
])('%s starts with its own sign-in method and tab', (edition, method, viewingPickEmLobby) => {
  process.env.EXPO_PUBLIC_EDITION = edition;
  jest.isolateModules(() => {
    const {rootReducer: ofEdition}: typeof import('./rootReducer') = require('./rootReducer');
    const state = ofEdition(undefined, {type: 'start'});
    expect(state.registration.method).toBe(method);
    expect(state.ui.viewingPickEmLobby).toBe(viewingPickEmLobby);
  });
  delete process.env.EXPO_PUBLIC_EDITION;
});
