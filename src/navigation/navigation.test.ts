import {
  branchDeeplinkHandler,
  goToDeposits,
  goToGameScoreContest,
  goToLobby,
  goToOnboarding,
  openModalV2,
  registerScreenViewAnalytics,
  showNagAlert,
  showPopup,
  type DepositResult,
} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {store} from '@/store';
import {setUserId} from '@/store/authentication';

jest.mock('@/platform/navigation', () => {
  const issued: [string, ...unknown[]][] = [];
  const command =
    (name: string) =>
    (...inputs: unknown[]) => {
      issued.push([name, ...inputs]);
      return Promise.resolve();
    };
  return {
    navigation: new Proxy(
      {
        issued,
        getScreenAbove: () => undefined,
        getRootScreenId: () => undefined,
        getTopScreen: () => undefined,
      },
      {get: (target, name: string) => Reflect.get(target, name) ?? command(name)},
    ),
  };
});

const {issued} = navigation as unknown as {issued: [string, ...any[]][]};
const namesOf = (commands: typeof issued) => commands.map(([name]) => name);
const settle = () => new Promise(resolve => setImmediate(resolve));

beforeEach(() => {
  issued.length = 0;
  __sandbox?.reset();
});

describe('the way to the lobby', () => {
  const now = jest.spyOn(performance, 'now');
  afterAll(() => now.mockRestore());

  test('is taken once for calls less than a second apart, ignored ones included', () => {
    for (const at of [10_000, 10_300, 11_200, 12_300]) {
      now.mockReturnValue(at);
      goToLobby();
    }
    expect(issued).toHaveLength(2);
  });

  test('is free again as soon as another root was set', () => {
    now.mockReturnValue(20_000);
    goToLobby();
    goToOnboarding();
    goToLobby();
    expect(issued.map(([, root]) => Object.keys(root)[0])).toEqual(['bottomTabs', 'stack', 'bottomTabs']);
  });

  test('is free again for a visitor whose log-in ends just after they went there', () => {
    now.mockReturnValue(30_000);
    goToLobby();
    store.dispatch(setUserId({userId: 'u1'}));
    goToLobby();
    expect(issued).toHaveLength(2);
  });
});

describe('a push from the lobby', () => {
  test('first closes everything and returns each tab to its root', async () => {
    goToDeposits({resetRootToLobby: true});
    await settle();
    expect(namesOf(issued)).toEqual([
      'dismissAllModals',
      'dismissAllOverlays',
      ...Array(5).fill('popToRoot'),
      'mergeOptions',
      'push',
    ]);
    expect(issued.at(-2)).toEqual([
      'mergeOptions',
      '@NavigationRoots/BottomTabs',
      {bottomTabs: {currentTabIndex: 1}},
    ]);
    expect(issued.at(-1)?.[1]).toBe('@NavigationRoots/MoreGames');
  });

  test('shows a title only when there is one', () => {
    goToGameScoreContest({contestId: 'c1', title: ''});
    goToGameScoreContest({contestId: 'c1', title: 'Sunday'});
    const titles = issued.map(([, , screen]) => screen.options?.topBar.title.component.inputs.overrideText);
    expect(titles).toEqual([undefined, 'Sunday']);
  });
});

test('a deposit is confirmed to the player before whoever asked for it goes on', () => {
  const onSuccess = jest.fn(() => expect(namesOf(issued)).toEqual(['push', 'showOverlay']));
  goToDeposits({onSuccess});
  const report: (result: DepositResult) => void = issued[0]?.[2].inputs.onSuccess;
  report({amount: '1000', balanceUpdateFailure: true});

  expect(issued[1]?.[1].inputs).toMatchObject({
    type: 'success',
    i18nKey: 'wallet.deposit.successButBalanceFailure',
    additionalOptions: {depositAmount: '1000'},
  });
  expect(onSuccess).toHaveBeenCalledWith({amount: '1000', balanceUpdateFailure: true});
});

test('a modal hides its top bar unless it brings options for one', () => {
  const screen = '@helpCenter/contactSupport';
  openModalV2({screen});
  openModalV2({screen, options: {topBar: {visible: true}}});
  const bars = issued.map(([, {children}]) => children[0].options.topBar);
  expect(bars).toEqual([{visible: false}, {visible: true}]);
  expect(issued[0]?.[1].id).toBe('modal-@helpCenter/contactSupport');
});

test('views are counted once, however often the client is launched in one process', () => {
  registerScreenViewAnalytics();
  registerScreenViewAnalytics();
  expect(namesOf(issued)).toEqual(['addListener']);
});

test('messages are counted under the message that they show', () => {
  const error = 'errorMessaging.usr.64';
  showPopup({title: 'Device Info'});
  showPopup({title: {i18nKey: 'pickSelection.review.insufficientFunds.title'}});
  showPopup({content: {i18nKey: `${error}.content`}});
  showNagAlert({type: 'error', i18nKey: [`${error}.title`, `${error}.content`]});

  const views = __sandbox
    ?.getCalls('analytics.logScreenView')
    .map(([view]) => (view as {screenName: string}).screenName);
  expect(views).toEqual([
    '@general/popup',
    '@general/popup-pickSelection.review.insufficientFunds',
    '@general/popup-usr.64',
    '@general/nagAlert-error-usr.64',
  ]);
});

test('a message shows although analytics throws', () => {
  __sandbox?.setResult('analytics.logScreenView', () => {
    throw new Error('not configured');
  });
  showPopup({title: 'Device Info'});
  showNagAlert({type: 'error', i18nKey: 'errorMessaging.usr.64.title'});
  expect(namesOf(issued)).toEqual(['showOverlay', 'showOverlay']);
});

describe('a marketing link', () => {
  const wheelsScreen = '@wheels/multiLinePickSelection';
  const cases: [string, object, string[]][] = [
    ['contest/wheels/c1', {}, [`push ${wheelsScreen}`, 'dismissAllModals', 'mergeOptions']],
    ['contest/wheels', {}, []],
    ['contest/multiLine/c1', {}, []],
    ['pastEntries', {contestId: 'c1', entryId: 'e1'}, ['showModal']],
    ['pastEntries', {entryId: 'e1'}, []],
    ['toTab', {tabSwitchNumber: 'x', currentTabIndex: '2'}, ['mergeOptions']],
    ['toTab', {tabSwitchNumber: 'x', currentTabIndex: ''}, ['mergeOptions']],
    ['toTab', {currentTabIndex: '2'}, []],
    ['toTab', {tabSwitchNumber: 'x', currentTabIndex: '5'}, []],
    ['toTab', {tabSwitchNumber: 'x', currentTabIndex: '1.5'}, []],
    ['/deposits', {}, []],
  ];
  test.each(cases)('to %j with %j issues %j', (path, parameters, commands) => {
    branchDeeplinkHandler({$deeplink_path: path, ...parameters}, true);
    expect(issued.map(([name, , screen]) => (name === 'push' ? `push ${screen.name}` : name))).toEqual(
      commands,
    );
  });

  test('to a squad contest hands on its league and statistic', async () => {
    branchDeeplinkHandler({$deeplink_path: 'contest/squad/c1/nba/POINTS'}, true);
    await settle();
    expect(issued.at(-1)?.[2].inputs).toMatchObject({contestId: 'c1', league: 'nba', statistic: 'POINTS'});
  });

  test('asks a visitor to sign in, wherever it leads', () => {
    branchDeeplinkHandler({$deeplink_path: 'nowhere'}, false);
    expect(issued[0]?.[1].stack.children[0].name).toBe('@onboarding/home');
  });
});
