/*
 * Checks which navigation commands a push notification link causes, without rendering screens. The
 * navigation module is replaced by a recorder, `openLink` passes a link to the handler and returns
 * the recorded commands, and the tests compare them including their order. Each test starts signed
 * in and with an empty record.
 */
import {resetAllStateAction, store} from '@/store';
import {setTokens} from '@/store/authentication';

import {PushNavigationRef} from './pushNotificationLinks';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables if their names
 * start with `mock`. Both variables are read when a navigation method is called, after they have
 * been initialized.
 */
const mockCommands: unknown[][] = [];
let mockTopScreen: {name: string; inputs: object} | undefined;
jest.mock('@/platform/navigation', () => ({
  navigation: new Proxy(
    {getScreenAbove: () => undefined, getRootScreenId: () => undefined, getTopScreen: () => mockTopScreen},
    {
      // The three getters above answer without being recorded. Any other method name yields an
      // async function that records its name and arguments and resolves to undefined.
      get: (target, name) =>
        Reflect.get(target, name) ??
        (async (...values: unknown[]) => void mockCommands.push([name, ...values])),
    },
  ),
}));

const tabs = ['Lobby', 'MoreGames', 'MyContests', 'Community', 'Promos'].map(
  name => `@NavigationRoots/${name}`,
);
const resetCommands = [['dismissAllModals'], ['dismissAllOverlays'], ...tabs.map(tab => ['popToRoot', tab])];
const selectTab = (currentTabIndex: number) => [
  'mergeOptions',
  '@NavigationRoots/BottomTabs',
  {bottomTabs: {currentTabIndex}},
];
/**
 * Further inputs are tolerated here, whereas `showModal` compares the inputs as a whole.
 */
const push = (name: string, inputs: object) => [
  'push',
  '@NavigationRoots/MoreGames',
  expect.objectContaining({name, inputs: expect.objectContaining(inputs)}),
];
const showModal = (name: string, inputs: object) => [
  'showModal',
  expect.objectContaining({children: [expect.objectContaining({name, inputs})]}),
];

beforeEach(() => {
  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  // Emptied in place, since the mock keeps writing to this same array.
  mockCommands.length = 0;
});

async function openLink(path: string, params: object) {
  PushNavigationRef.handleDeepLink(path, params);
  // Lets pending promise callbacks run first, so that commands sent after an `await` are recorded
  // too.
  await new Promise(setImmediate);
  return mockCommands;
}

const squad = {contestId: 'c1', renderType: 'squad', league: 'mlb', statistic: 'hits'};

// The order of commands is part of the expectation: the evergreen contest is pushed before modals
// are dismissed, the squad contest after a full reset. In the last row `currentTabIndex` wins over
// `destinationTabNumber`, and ' 2 ' is read as 2.
test.each([
  [
    'pastEntries',
    {contestId: 'c1', entryId: 'e1'},
    [showModal('@entries/modal', {contestId: 'c1', entryId: 'e1', user: null})],
  ],
  ['deposits', {}, [...resetCommands, selectTab(1), push('@wallet/depositFunds', {})]],
  [
    'contest',
    {contestId: 'c1', renderType: 'evergreen'},
    [push('@wheels/multiLinePickSelection', {contestId: 'c1'}), ['dismissAllModals'], selectTab(1)],
  ],
  [
    'contest',
    squad,
    [
      ...resetCommands,
      selectTab(1),
      push('@squad/contest', {contestId: 'c1', league: 'mlb', statistic: 'hits'}),
    ],
  ],
  ['openWebView', {webViewData: {source: '/terms'}}, [showModal('@general/webview', {source: '/terms'})]],
  ['toTab', {destinationTabNumber: '0', currentTabIndex: ' 2 '}, [...resetCommands, selectTab(2)]],
])(
  'a push notification with the path "%s" and params %j opens the linked screen',
  async (path, params, commands) => {
    expect(await openLink(path, params)).toEqual(commands);
  },
);

// An unusable `currentTabIndex` doesn't fall back to `destinationTabNumber`, and null must not be
// converted to 0. With five tabs the valid indexes are 0 to 4, so 5 is rejected.
test.each([
  ['pastEntries', {contestId: 'c1'}],
  ['contest', {contestId: 'c1', renderType: 'multiLine'}],
  ['contest', {...squad, statistic: undefined}],
  ['contest', {renderType: 'wheels'}],
  ['openWebView', {}],
  ['toTab', {currentTabIndex: 2}],
  ['toTab', {destinationTabNumber: 1, currentTabIndex: null}],
  ['toTab', {destinationTabNumber: 1, currentTabIndex: 'abc'}],
  ['toTab', {destinationTabNumber: 1, currentTabIndex: 5}],
  ['toTab', {destinationTabNumber: 1, currentTabIndex: 1.5}],
  ['elsewhere', {contestId: 'c1'}],
])(
  'a push notification with an incomplete or unknown link opens nothing: path "%s", params %j',
  async (path, params) => {
    // An empty list also rules out the reset commands, so a bad link leaves open modals alone.
    expect(await openLink(path, params)).toEqual([]);
  },
);

test('a push notification opens the onboarding screen if the player is signed out', async () => {
  store.dispatch(resetAllStateAction());
  expect(await openLink('deposits', {})).toEqual([
    ['setRoot', {stack: {children: [{name: '@onboarding/home'}]}}],
  ]);
});

test("a push notification doesn't open an entry that is already open", async () => {
  mockTopScreen = {name: '@entries/modal', inputs: {entryId: 'e1'}};
  expect(await openLink('pastEntries', {contestId: 'c1', entryId: 'e1'})).toEqual([]);
  // The record still includes the previous call, so a length of 1 means that e1 added nothing and
  // e2 opened one modal.
  expect(await openLink('pastEntries', {contestId: 'c1', entryId: 'e2'})).toHaveLength(1);
  mockTopScreen = undefined;
});
