/*
 * Runs the navigation functions against a fake platform module that records commands in the shared
 * array `issued` instead of carrying them out. Entries have the form `[name, ...arguments]`, so
 * `issued[0]?.[2]` is the second argument of the first command. The tests compare the names, order
 * and arguments of these entries. The array is emptied before each test, but the modules under
 * test stay loaded, so what they remember can carry over to the next test.
 */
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
  // Jest moves `jest.mock` above the imports, so the array has to be created inside the factory.
  // The tests reach it through the mocked module.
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
        // These queries need explicit entries. Without them the proxy would supply a command,
        // which returns a promise and adds an entry to `issued`.
        getScreenAbove: () => undefined,
        getRootScreenId: () => undefined,
        getTopScreen: () => undefined,
      },
      {get: (target, name: string) => Reflect.get(target, name) ?? command(name)},
    ),
  };
});

const {issued} = navigation as unknown as {issued: [string, ...any[]][]};
const getCommandNames = () => issued.map(([name]) => name);
/**
 * `setImmediate` fires after the pending promise callbacks. A chain of awaited commands, which
 * resolve at once here, has finished by then.
 */
const waitForCommands = () => new Promise(resolve => setImmediate(resolve));

beforeEach(() => {
  // Empties the array in place, because the mock keeps writing to this same array.
  issued.length = 0;
  __sandbox?.reset();
});

describe('goToLobby', () => {
  const now = jest.spyOn(performance, 'now');
  afterAll(() => now.mockRestore());

  test('ignores calls within a second of the previous call, even if that call was ignored too', () => {
    // The call at 10,000 shows the lobby and 10,300 is ignored. 11,200 is 1,200 ms after the shown
    // call but 900 ms after the ignored one, so it is ignored too. 12,300 is 1,100 ms after that
    // and shows the lobby again.
    for (const time of [10_000, 10_300, 11_200, 12_300]) {
      now.mockReturnValue(time);
      goToLobby();
    }
    expect(issued).toHaveLength(2);
  });

  test('shows the lobby again if another root has replaced it within a second', () => {
    // Far enough from the last call of the previous test (12,300) that the one-second limit can't
    // suppress the first call here.
    now.mockReturnValue(20_000);
    goToLobby();
    goToOnboarding();
    goToLobby();
    expect(issued.map(([, root]) => Object.keys(root)[0])).toEqual(['bottomTabs', 'stack', 'bottomTabs']);
  });

  test('shows the lobby again if a signed-out user logs in within a second', () => {
    now.mockReturnValue(30_000);
    goToLobby();
    // The clock stands still, so it must be the change of user that lets the second call through.
    store.dispatch(setUserId({userId: 'u1'}));
    goToLobby();
    expect(issued).toHaveLength(2);
  });
});

describe('pushing a screen onto the More Games tab', () => {
  test('closes everything and resets all tabs first if resetRootToLobby is set', async () => {
    goToDeposits({resetRootToLobby: true});
    await waitForCommands();
    expect(getCommandNames()).toEqual([
      'dismissAllModals',
      'dismissAllOverlays',
      ...Array(5).fill('popToRoot'),
      'mergeOptions',
      'push',
    ]);
    // The tab is selected before the push, so the new screen lands on the tab that the player
    // sees.
    expect(issued.at(-2)).toEqual([
      'mergeOptions',
      '@NavigationRoots/BottomTabs',
      {bottomTabs: {currentTabIndex: 1}},
    ]);
    expect(issued.at(-1)?.[1]).toBe('@NavigationRoots/MoreGames');
  });

  test("shows the contest's title in the top bar only if the contest has one", () => {
    // Without `resetRootToLobby` the push is issued synchronously and is the sole command, so
    // there is nothing to wait for.
    goToGameScoreContest({contestId: 'c1', title: ''});
    goToGameScoreContest({contestId: 'c1', title: 'Sunday'});
    const titles = issued.map(([, , screen]) => screen.options?.topBar.title.component.inputs.overrideText);
    expect(titles).toEqual([undefined, 'Sunday']);
  });
});

test('goToDeposits shows the success banner before it calls onSuccess', () => {
  // The expectation runs inside the callback, because afterwards the list of commands could no
  // longer show which came first.
  const onSuccess = jest.fn(() => expect(getCommandNames()).toEqual(['push', 'showOverlay']));
  goToDeposits({onSuccess});
  // No screen is mounted, so the test takes the callback from the pushed screen's inputs and calls
  // it in the screen's place.
  const handleSuccess: (result: DepositResult) => void = issued[0]?.[2].inputs.onSuccess;
  handleSuccess({amount: '1000', balanceUpdateFailure: true});

  expect(issued[1]?.[1].inputs).toMatchObject({
    type: 'success',
    i18nKey: 'wallet.deposit.successButBalanceFailure',
    additionalOptions: {depositAmount: '1000'},
  });
  expect(onSuccess).toHaveBeenCalledWith({amount: '1000', balanceUpdateFailure: true});
});

test('openModalV2 hides the top bar unless the options contain one', () => {
  const screen = '@helpCenter/contactSupport';
  openModalV2({screen});
  // The caller's `topBar` replaces the hidden default.
  openModalV2({screen, options: {topBar: {visible: true}}});
  const bars = issued.map(([, {children}]) => children[0].options.topBar);
  expect(bars).toEqual([{visible: false}, {visible: true}]);
  expect(issued[0]?.[1].id).toBe('modal-@helpCenter/contactSupport');
});

test('registerScreenViewAnalytics adds only one listener when the app launches twice in one process', () => {
  registerScreenViewAnalytics();
  registerScreenViewAnalytics();
  expect(getCommandNames()).toEqual(['addListener']);
});

test('popups and banners log a screen view that contains the translation key of their message', () => {
  // The logged name drops the `errorMessaging.` prefix and the last segment, so
  // `errorMessaging.usr.64.content` becomes `usr.64`. A literal title adds no suffix.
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

test('popups and banners appear even if analytics throws an error', () => {
  __sandbox?.setResult('analytics.logScreenView', () => {
    throw new Error('not configured');
  });
  showPopup({title: 'Device Info'});
  showNagAlert({type: 'error', i18nKey: 'errorMessaging.usr.64.title'});
  expect(getCommandNames()).toEqual(['showOverlay', 'showOverlay']);
});

describe('a marketing link', () => {
  const wheelsScreen = '@wheels/multiLinePickSelection';
  // Each row holds the path, the other link parameters and the expected commands. A link with a
  // missing ID or an unusable tab index, such as 5 or 1.5, must do nothing.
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
  test.each(cases)('to %j with params %j issues the navigation commands %j', (path, params, commands) => {
    branchDeeplinkHandler({$deeplink_path: path, ...params}, true);
    // The check runs without waiting, so it sees the commands issued synchronously. A push also
    // shows its screen's name.
    expect(issued.map(([name, , screen]) => (name === 'push' ? `push ${screen.name}` : name))).toEqual(
      commands,
    );
  });

  test('to a squad contest passes the league and statistic to the screen', async () => {
    branchDeeplinkHandler({$deeplink_path: 'contest/squad/c1/nba/POINTS'}, true);
    // The push comes after awaited commands, so it is the last entry once they have settled.
    await waitForCommands();
    expect(issued.at(-1)?.[2].inputs).toMatchObject({contestId: 'c1', league: 'nba', statistic: 'POINTS'});
  });

  test('opens the onboarding screen if the player is signed out', () => {
    branchDeeplinkHandler({$deeplink_path: 'nowhere'}, false);
    expect(issued[0]?.[1].stack.children[0].name).toBe('@onboarding/home');
  });
});
