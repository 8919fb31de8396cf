/*
 * Tests the root reducer by running sequences of actions through it and comparing the resulting
 * state, without creating a store. `reduce` starts from the shared initial state, and tests that
 * continue from an earlier result call `rootReducer` themselves. The clock is frozen at `NOW`, so
 * dates recorded by the reducers can be compared with a constant. Restoring saved settings goes
 * through `persistedReducer`, and the last test loads the reducers again because the edition
 * affects their initial state.
 */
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

/**
 * With an undefined state, each slice returns its initial value. The tests can share this object
 * because the reducers return new objects instead of changing it.
 */
const initialState = rootReducer(undefined, {type: 'start'});
/**
 * Applies the actions from left to right. `Array.reduce` also passes an index and the array, which
 * a combined reducer ignores.
 */
const reduce = (...actions: Action[]) => actions.reduce(rootReducer, initialState);

/**
 * Has the same format as the output of `toISOString`, including the milliseconds, so that recorded
 * dates match it exactly.
 */
const NOW = '2030-05-01T12:00:00.000Z';
// `void` discards the returned `jest` object, since a hook may only return a promise or undefined.
beforeAll(() => void jest.useFakeTimers({now: new Date(NOW)}));
afterAll(() => void jest.useRealTimers());

/**
 * Both scopes use the same contest ID and differ only in the render type, which leads to the
 * separate keys `c1:multiLine` and `c1:wheels` in the state.
 */
const multiLine = {contestId: 'c1', contestRenderType: 'multiLine'} as const;
const wheels = {contestId: 'c1', contestRenderType: 'wheels'} as const;

test("logout clears the player's data and keeps the data of the device", () => {
  // Sets data that must be cleared next to data that must survive, so that the comparison below
  // catches mistakes in both directions.
  const signedIn = reduce(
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

  const signedOut = rootReducer(signedIn, resetAllStateAction());

  // Because the expectation starts from `initialState`, everything that isn't listed must be
  // cleared, such as the tokens, the entries, and the picks. `hasPlayedPersisted` survives
  // although `hasPlayed` is reset. The community, contests, and lobby are kept in full, so they
  // are compared with the state before the logout.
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
    community: signedIn.community,
    contests: signedIn.contests,
    lobby: signedIn.lobby,
  });
  // Resetting twice must give the same result as resetting once, so nothing that survives the
  // first logout may get lost in the second.
  expect(rootReducer(signedOut, resetAllStateAction())).toEqual(signedOut);
});

test('updating an entry does not create new objects for the rest of the state', () => {
  const before = reduce(
    setEntry({entry: createEntryFixture({_id: 'e1'})}),
    setEntry({entry: createEntryFixture({_id: 'e2'})}),
  );
  // The status of `e2` changes, so new objects are expected for this entry and for the map around
  // it. `toBe` compares references, which is what tells a component or memoized selector whether
  // its input has changed.
  const changed = rootReducer(before, setEntry({entry: createEntryFixture({_id: 'e2', status: 'closed'})}));

  expect(changed.entries).not.toBe(before.entries);
  expect(changed.entries.e2).not.toBe(before.entries.e2);
  expect(changed.entries.e1).toBe(before.entries.e1);
  expect(changed.user).toBe(before.user);
});

describe('user', () => {
  test('setUserBalance keeps the amounts that are missing in the response', () => {
    // Amounts that were never received are 0, hence the two zeros next to 300.
    const first = reduce(user.setUserBalance({bonusBalance: 300}));
    expect(first.user.wallet).toEqual({currentBalance: 0, bonusBalance: 300, withdrawableBalance: 0});

    // An amount that is explicitly undefined counts as missing too, so the bonus stays at 300
    // instead of being overwritten.
    const second = rootReducer(first, user.setUserBalance({currentBalance: 900, bonusBalance: undefined}));
    expect(second.user.wallet).toEqual({currentBalance: 900, bonusBalance: 300, withdrawableBalance: 0});
  });

  test('setUser replaces all user data except the wallet and the push token', () => {
    // The wallet and the push token are set between the two `setUser` calls, so the second call
    // shows whether they survive a change from `u1` to `u2`.
    const {user: state} = reduce(
      user.setUser({_id: 'u1', roles: ['admin'], profile: {username: 'one'}}),
      user.setUserBalance({currentBalance: 900}),
      user.setUserFCMToken({token: 'push'}),
      user.setUser({_id: 'u2'}),
    );
    // `toMatchObject` ignores additional keys such as the wallet, but compares the length of
    // arrays, so the admin role of `u1` must be gone.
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

  // Used by the next two tests, once on a loaded user and once on the initial state. Actions are
  // plain objects, so they can be applied repeatedly.
  const partialUpdates = [
    user.setUsername({username: 'two'}),
    user.setProfileImage({path: 'https://zarn/2.png'}),
    user.setEmail({email: 'two@zarn.test'}),
    user.setPhone({phone: '5550100', verified: true}),
    user.setVerificationStatus({verificationStatus: true}),
    user.setIsOutOfVerificationAttempts(),
    user.setHasAttemptedToVerify(),
  ];

  test('partial updates are merged into the loaded user', () => {
    // The image starts out hidden to show that setting a new path makes it visible again and drops
    // the old `status`. `visible` is a string here, not a boolean.
    const image = {path: 'https://zarn/1.png', visible: 'false', status: 'hidden'};
    const {profile, events} = reduce(
      user.setUser({_id: 'u1', profile: {username: 'one', image, consent: {marketingPush: true}}}),
      ...partialUpdates,
    ).user;
    // The email payload has no `verified` flag, and the new address ends up unverified, whereas
    // the phone takes the flag from its payload. None of the updates mentions `consent`, so it
    // must remain.
    expect(profile).toEqual({
      username: 'two',
      image: {path: 'https://zarn/2.png', visible: 'true'},
      email: {address: 'two@zarn.test', verified: false},
      phone: {number: '5550100', verified: true},
      consent: {marketingPush: true},
    });
    // Three of the updates write to the same object, so each has to keep what the others have set.
    // Being out of attempts is stored as 0 remaining attempts.
    expect(events).toEqual({
      identityVerification: {verified: true, attemptsRemaining: 0, hasAttemptedToVerify: true},
    });
  });

  test('partial updates are ignored before the user is loaded', () => {
    // Compares the whole state, so that an early update can't leave a partial profile behind or
    // affect another slice.
    expect(reduce(...partialUpdates)).toEqual(initialState);
  });
});

describe('settings', () => {
  test('hasPlayedPersisted keeps the last date when hasPlayed is cleared', () => {
    const {settings: state} = reduce(
      settings.setHasPlayed({hasPlayed: NOW}),
      settings.setHasPlayed({hasPlayed: null}),
    );
    // Clearing with null stores false in `hasPlayed`, while the date from the first action stays
    // in `hasPlayedPersisted`.
    expect(state).toMatchObject({hasPlayed: false, hasPlayedPersisted: NOW});
  });

  // Each row has an input and the value that is stored for it. The ISO string, false, and null
  // stay as they are, and a timestamp in milliseconds becomes an ISO string. The other values
  // become null: 0 doesn't count as a date, and 1e300 is outside the range of `Date`, for which
  // `toISOString` would throw an error.
  test.each<[unknown, string | false | null]>([
    [NOW, NOW],
    [false, false],
    [null, null],
    [Date.parse(NOW), new Date(NOW).toISOString()],
    [0, null],
    [1e300, null],
    [true, null],
    [{}, null],
  ])('the received or persisted date %p is stored as %p', (received, expected) => {
    // The casts let through values that the action types forbid, because types aren't checked at
    // runtime.
    const fromResponse = reduce(
      settings.setHasDeposited({hasDeposited: received as string}),
      settings.setHasPlayed({hasPlayed: received as string}),
    ).settings;
    // `hasPlayed` is false after it was set to null, so `|| null` on both sides treats false and
    // null as equal for this field.
    expect([fromResponse.hasDeposited, fromResponse.hasPlayed || null]).toEqual([expected, expected || null]);

    // The valid flag next to the dates shows that an unusable date doesn't stop the other settings
    // from being restored.
    const persisted = {
      hasDeposited: received,
      hasPlayed: received,
      hasPlayedPersisted: received,
      shownSquadFtue: true,
    };
    // Settings that are missing in the record get their initial values. A persisted false is kept
    // in the first two date fields but becomes null in `hasPlayedPersisted`.
    expect(persistedReducer(undefined, rehydrated({settings: persisted})).settings).toEqual({
      ...initialState.settings,
      hasDeposited: expected,
      hasPlayed: expected,
      hasPlayedPersisted: expected || null,
      shownSquadFtue: true,
    });
  });

  test('restoring the settings ignores `unseenPopups` if it is not an array', () => {
    // The parameter is `unknown` because persisted data can have any shape. Each call starts from
    // an undefined state, so the results don't influence each other.
    const restorePopups = (unseenPopups: unknown) =>
      persistedReducer(undefined, rehydrated({settings: {unseenPopups}})).settings.unseenPopups;
    expect([restorePopups('p1'), restorePopups({id: 'p1'}), restorePopups([{id: 'p1'}])]).toEqual([
      [],
      [],
      [{id: 'p1'}],
    ]);
  });

  test('setDeviceLocation keeps the previous location if the new one is null', () => {
    const location = {country: 'US', region: 'NJ', timestamp: NOW};
    const {settings: state} = reduce(
      settings.setDeviceLocation({location}),
      settings.setDeviceLocation({location: null}),
    );
    expect(state.deviceLocation).toEqual(location);
  });

  test('resetSettings resets everything except the environment', () => {
    const {settings: state} = reduce(
      settings.setLastEnvironment({environment: 'qa1'}),
      settings.setShownWheelsFtue(),
      settings.resetSettings(),
    );
    // This reset clears more than a logout, which also keeps `shownWheelsFtue`.
    expect(state).toEqual({...initialState.settings, lastEnvironment: 'qa1'});
  });
});

describe('picks', () => {
  // Creates the action for a pick with a predictable choice, such as `choice of q2` for `q2`.
  // `sportdataKeys` are the slots that the pick occupies.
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
  // Evaluates to `g1:p1`. The expectations spell the key out, so they also check its format.
  const player = pickEm.getSportDataKey({gameId: 'g1', playerId: 'p1'});

  test('removing a pick frees all of its slots, so that another pick can take them', () => {
    // `q1` takes two slots, the player and `promoQuestion`, while `q2` takes one. The state maps
    // each slot to the question that holds it.
    const withPromoPick = reduce(pick('q1', [player, 'promoQuestion']), pick('q2', ['g1:p2']));
    expect(withPromoPick.pickEm['c1:multiLine']?.sportDataSelections).toEqual({
      'g1:p1': 'q1',
      promoQuestion: 'q1',
      'g1:p2': 'q2',
    });

    // The action names only the question, yet both slots of `q1` have to be freed.
    const removed = rootReducer(withPromoPick, pickEm.removeSelection({...multiLine, questionId: 'q1'}));
    expect(removed.pickEm['c1:multiLine']).toMatchObject({
      sportDataSelections: {'g1:p2': 'q2'},
      selections: {q2: 'choice of q2'},
      selectionsData: {q2: questionGroup},
    });
    // `toMatchObject` accepts additional keys, so the absence of `q1` needs its own check.
    expect(removed.pickEm['c1:multiLine']?.selections).not.toHaveProperty('q1');

    // The removal of `q2` also passes a slot that belongs to `q1`. Afterwards `g1:p2` is free,
    // `g1:p1` goes to `q3`, and `promoQuestion` still belongs to `q1` because the action didn't
    // name it.
    const replaced = [
      pickEm.removeSelection({...multiLine, questionId: 'q2', sportdataKeys: [player]}),
      pick('q3', [player]),
    ].reduce<RootState>(rootReducer, withPromoPick);
    expect(replaced.pickEm['c1:multiLine']?.sportDataSelections).toEqual({
      'g1:p1': 'q3',
      promoQuestion: 'q1',
    });
  });

  test('the wheel game and the multi-line game store separate picks and prize types for a contest', () => {
    // The question is the same in both picks, so only the scope keeps them apart. Neither action
    // names a prize type, so the initial one follows from the render type.
    const {pickEm: state} = reduce(pick('q1', []), pick('q1', [], wheels));
    expect(state['c1:multiLine']?.prizeType).toBe('default');
    expect(state['c1:wheels']?.prizeType).toBe('wheels');
  });

  test('addSelection accepts a pick without slots', () => {
    // Leaves out `sportdataKeys` instead of passing an empty array. The map of slots must still be
    // created.
    const {pickEm: state} = reduce(
      pickEm.addSelection({...multiLine, questionId: 'q1', choiceId: 'x', selectionData: questionGroup}),
    );
    expect(state['c1:multiLine']).toMatchObject({selections: {q1: 'x'}, sportDataSelections: {}});
  });

  // Spread into the `addPrizeData` actions below, so that each test only spells out the rewards
  // and limits that it is about.
  const prices = {
    prizeData: {default: {payouts: [], maxMultiple: 3, exceededMaxMultiplier: false}},
    rawMultipliers: {group: {default: {}}},
  };

  test('clearPicks keeps the tab, prize type, and limits only if preserveCurrentTab is set', () => {
    // Besides the values to keep, this sets a pick, multipliers, prices, and a reward, so that
    // clearing has something to remove.
    const picked = reduce(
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
    const cleared = rootReducer(picked, pickEm.clearPicks({...multiLine, preserveCurrentTab: true}));
    // `toStrictEqual` also rejects keys with the value undefined, so the cleared fields must be
    // absent.
    expect(cleared.pickEm['c1:multiLine']).toStrictEqual({
      selections: {},
      selectionsData: {},
      sportDataSelections: {},
      prizeType: 'flex',
      currentTab: 2,
      applicableWallets: {flex: {rewardIds: ['r1']}},
      maxEntryFeePerPrizeType: {flex: 5000},
    });

    // Setting a tab afterwards shows that the contest can be used again and that nothing from
    // `picked`, such as the `flex` prize type, comes back.
    const clearedCompletely = [
      pickEm.clearPicks(multiLine),
      pickEm.setCurrentTab({...multiLine, tab: 0}),
    ].reduce<RootState>(rootReducer, picked);
    expect(clearedCompletely.pickEm).toEqual({'c1:multiLine': {currentTab: 0}});
  });

  test('addPrizeData keeps the previous rewards and fee limits if the request did not ask for them', () => {
    // The second action has a minimum fee but no wallets, so the wallets from the first one must
    // remain.
    const priced = reduce(
      pickEm.addPrizeData({...multiLine, ...prices, applicableWallets: {default: {rewardIds: ['r1']}}}),
      pickEm.addPrizeData({...multiLine, ...prices, minEntryFeePerPrizeType: {default: 100}}),
      pickEm.setRewardId({...multiLine, rewardId: 'r1'}),
    );
    expect(priced.pickEm['c1:multiLine']).toMatchObject({
      applicableWallets: {default: {rewardIds: ['r1']}},
      minEntryFeePerPrizeType: {default: 100},
    });
    // `includesFeeLimits` says that the limits were requested. A missing minimum then means that
    // there is none, so the earlier 100 has to go.
    const withoutMinFee = rootReducer(
      priced,
      pickEm.addPrizeData({...multiLine, ...prices, includesFeeLimits: true}),
    );
    expect(withoutMinFee.pickEm['c1:multiLine']).not.toHaveProperty('minEntryFeePerPrizeType');

    const unpriced = rootReducer(priced, pickEm.clearPrizeData(multiLine));
    // Checks the key names in insertion order. The prices, multipliers, and selected reward are
    // gone, while the available rewards and fee limits stay. `sportDataSelections` comes from
    // `setRewardId`, as the next test shows.
    expect(Object.keys(unpriced.pickEm['c1:multiLine']!)).toEqual([
      'applicableWallets',
      'minEntryFeePerPrizeType',
      'sportDataSelections',
    ]);
  });

  test('removing a reward does not free the slot that it shares with promo picks', () => {
    const {pickEm: state} = reduce(
      pickEm.setRewardId({...multiLine, rewardId: 'r1'}),
      pickEm.setRewardId({...multiLine, rewardId: ''}),
    );
    // `boostApplied` was stored by the first action and must outlast the reward ID, since a promo
    // pick can use the same slot.
    expect(state['c1:multiLine']).toEqual({
      rewardId: '',
      sportDataSelections: {promoQuestion: 'boostApplied'},
    });
  });

  test('addChoiceMultipliers keeps existing multipliers, and clearChoiceMultipliers removes a single one', () => {
    // The second action changes `y` from 3 to 4 and leaves `x` at 2. The third one removes `x`, so
    // only `y` is left.
    const {pickEm: state} = reduce(
      pickEm.addChoiceMultipliers({...multiLine, multipliers: {x: 2, y: 3}}),
      pickEm.addChoiceMultipliers({...multiLine, multipliers: {y: 4}}),
      pickEm.clearChoiceMultipliers({...multiLine, choiceId: 'x'}),
    );
    expect(state['c1:multiLine']?.multipliersByChoice).toEqual({y: 4});
  });
});

describe('squad', () => {
  const contestId = 'c2';
  // `activeStatistic` maps a league index to the statistic selected there. For example, `{1: 2, 3:
  // 4}` means statistic 2 in league 1 and statistic 4 in league 3, so each league remembers its
  // own choice.
  const createTabState = (activeLeague: number, activeStatistic: object) => ({
    activeLeague,
    activeStatistic,
    selections: {},
  });
  const pick = squad.addSelection({contestId, question: squadQuestion});

  // Each row has a title, the actions to apply, and the expected state of the contest. Undefined
  // means that the actions must not create a state for it.
  test.each<[string, Action[], object | undefined]>([
    [
      'setActiveLeague selects the first statistic of the league',
      [squad.setActiveLeague({contestId, leagueIndex: 3})],
      createTabState(3, {3: 0}),
    ],
    [
      'setActiveLeague keeps the statistics that are selected in other leagues',
      [
        squad.setActiveLeague({contestId, leagueIndex: 3}),
        squad.setActiveLeague({contestId, leagueIndex: 0}),
      ],
      createTabState(0, {3: 0}),
    ],
    [
      'setActiveLeagueStatistic selects the league if none is selected',
      [squad.setActiveLeagueStatistic({contestId, statisticIndex: 2, leagueIndex: 1})],
      createTabState(1, {1: 2}),
    ],
    [
      'setActiveLeagueStatistic applies to the selected league by default',
      [
        squad.setActiveLeague({contestId, leagueIndex: 3}),
        squad.setActiveLeagueStatistic({contestId, statisticIndex: 2, leagueIndex: 1}),
        squad.setActiveLeagueStatistic({contestId, statisticIndex: 4}),
      ],
      createTabState(3, {1: 2, 3: 4}),
    ],
    ['addSelection stores the pick', [pick], {selections: {[squadQuestion._id]: squadQuestion}}],
    [
      'removeSelection removes the pick',
      [pick, squad.removeSelection({contestId, questionId: squadQuestion._id})],
      {selections: {}},
    ],
    ['clearSelections removes all picks', [pick, squad.clearSelections({contestId})], {selections: {}}],
    ['clearSelections ignores a contest without picks', [squad.clearSelections({contestId})], undefined],
  ])('%s', (_, actions, expected) => {
    expect(reduce(...actions).squad[contestId]).toEqual(expected);
  });
});

test('setEntries merges entries by ID, but replaces all of them if `overwrite` is set', () => {
  const [first, second] = [createEntryFixture({_id: 'e1'}), createEntryFixture({_id: 'e2'})];
  const merged = reduce(setEntries({entriesMap: {e1: first}}), setEntries({entriesMap: {e2: second}}));
  expect(merged.entries).toEqual({e1: first, e2: second});
  // Only `e2` is in the payload, so `e1` must disappear, whereas the merge above kept it.
  expect(rootReducer(merged, setEntries({entriesMap: {e2: second}, overwrite: true})).entries).toEqual({
    e2: second,
  });
});

test('setRewardsSortOrder keeps the previous order if the response has none', () => {
  // The first action replaces the default of four directions, so that keeping the previous order
  // can't be confused with returning to the default.
  const {rewards} = reduce(
    setRewardsSortOrder({sortOrder: ['asc']}),
    setRewardsSortOrder({sortOrder: undefined}),
  );
  expect(rewards.sortOrder).toEqual(['asc']);
});

test.each([
  ['zarn_dfs', 'phone', true],
  ['sports_tessel', 'emailPassword', false],
])(
  'in the edition %s, the initial sign-up method is %s, and viewingPickEmLobby is %s',
  (edition, method, viewingPickEmLobby) => {
    // Has to be set before the reducers are loaded, since they compute their initial state at that
    // time. The `rootReducer` imported at the top would not notice the change.
    process.env.EXPO_PUBLIC_EDITION = edition;
    // Gives the callback its own module registry, so that the slices are evaluated again instead
    // of coming from the cache.
    jest.isolateModules(() => {
      // `require` loads the module synchronously inside the callback, which a static import can't
      // do. The annotation restores the types.
      const {rootReducer: editionReducer}: typeof import('./rootReducer') = require('./rootReducer');
      const state = editionReducer(undefined, {type: 'start'});
      expect(state.registration.method).toBe(method);
      expect(state.ui.viewingPickEmLobby).toBe(viewingPickEmLobby);
    });
    // Values in `process.env` are strings, so assigning undefined would store the text "undefined"
    // instead of removing the variable.
    delete process.env.EXPO_PUBLIC_EDITION;
  },
);
