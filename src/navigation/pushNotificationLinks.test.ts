import {resetAllStateAction, store} from '@/store';
import {setTokens} from '@/store/authentication';

import {PushNavigationRef} from './pushNotificationLinks';

const mockCommands: unknown[][] = [];
let mockTop: {name: string; inputs: object} | undefined;
jest.mock('@/platform/navigation', () => ({
  navigation: new Proxy(
    {getScreenAbove: () => undefined, getRootScreenId: () => undefined, getTopScreen: () => mockTop},
    {
      get: (target, name) =>
        Reflect.get(target, name) ??
        (async (...values: unknown[]) => void mockCommands.push([name, ...values])),
    },
  ),
}));

const tabs = ['Lobby', 'MoreGames', 'MyContests', 'Community', 'Promos'].map(
  name => `@NavigationRoots/${name}`,
);
const dismissals = [['dismissAllModals'], ['dismissAllOverlays']];
const clearing = [...dismissals, ...tabs.map(tab => ['popToRoot', tab])];
const selection = (currentTabIndex: number) => [
  'mergeOptions',
  '@NavigationRoots/BottomTabs',
  {bottomTabs: {currentTabIndex}},
];
const pushed = (name: string, inputs: object) => [
  'push',
  '@NavigationRoots/MoreGames',
  expect.objectContaining({name, inputs: expect.objectContaining(inputs)}),
];
const modal = (name: string, inputs: object) => [
  'showModal',
  expect.objectContaining({children: [expect.objectContaining({name, inputs})]}),
];

beforeEach(() => {
  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  mockCommands.length = 0;
});

async function follow(path: string, params: object) {
  PushNavigationRef.handleDeepLink(path, params);
  await new Promise(setImmediate);
  return mockCommands;
}

const squad = {contestId: 'c1', renderType: 'squad', league: 'mlb', statistic: 'hits'};

test.each([
  [
    'pastEntries',
    {contestId: 'c1', entryId: 'e1'},
    [modal('@entries/modal', {contestId: 'c1', entryId: 'e1', user: null})],
  ],
  ['deposits', {}, [...clearing, selection(1), pushed('@wallet/depositFunds', {})]],
  [
    'contest',
    {contestId: 'c1', renderType: 'evergreen'},
    [pushed('@wheels/multiLinePickSelection', {contestId: 'c1'}), ['dismissAllModals'], selection(1)],
  ],
  [
    'contest',
    squad,
    [
      ...clearing,
      selection(1),
      pushed('@squad/contest', {contestId: 'c1', league: 'mlb', statistic: 'hits'}),
    ],
  ],
  ['openWebView', {webViewData: {source: '/terms'}}, [modal('@general/webview', {source: '/terms'})]],
  ['toTab', {destinationTabNumber: '0', currentTabIndex: ' 2 '}, [...clearing, selection(2)]],
])('a tapped notification for "%s" with %j opens it', async (path, params, commands) => {
  expect(await follow(path, params)).toEqual(commands);
});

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
])('"%s" with %j opens nothing', async (path, params) => {
  expect(await follow(path, params)).toEqual([]);
});

test('a visitor is asked to sign in, wherever the notification leads', async () => {
  store.dispatch(resetAllStateAction());
  expect(await follow('deposits', {})).toEqual([
    ['setRoot', {stack: {children: [{name: '@onboarding/home'}]}}],
  ]);
});

test('notifications of one entry open it once', async () => {
  mockTop = {name: '@entries/modal', inputs: {entryId: 'e1'}};
  expect(await follow('pastEntries', {contestId: 'c1', entryId: 'e1'})).toEqual([]);
  expect(await follow('pastEntries', {contestId: 'c1', entryId: 'e2'})).toHaveLength(1);
  mockTop = undefined;
});
