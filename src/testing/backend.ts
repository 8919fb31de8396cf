import AsyncStorage from '@react-native-async-storage/async-storage';
import {act, renderHook} from '@testing-library/react-native';

import {startSandbox, type Sandbox} from '../../sandbox/server';
import type {SeededPlayer} from '../../sandbox/world/players';

import {useFetchRemoteConfig} from '@/main/startup/useFetchRemoteConfig';
import {getBuildEnvironment} from '@/constants/environments';
import {i18nService, localResourceBundle} from '@/i18n';
import {navigation} from '@/platform/navigation';
import type {RootLayout} from '@/platform/navigation/types';
import {endSession} from '@/screens/accounts/endSession';
import {clientBackendService} from '@/services/ClientBackendService';
import {userService} from '@/services/UserService';
import {resetAllStateAction, store} from '@/store';
import {rehydrated} from '@/store/globalActions';
import {setTokens, setUserId} from '@/store/authentication';
import type {PendingPayment} from '@/store/payments';
import {resetSettings} from '@/store/settings';
import {setUser, setUserBalance} from '@/store/user';

import {autoAdvanceTimers, startFakeTimers} from './fakeTimers';
import './testingLibrarySetup';
import {wrapper} from './providers';

/** Records calls to the fake vendor SDKs and sets their results. */
const vendors = globalThis.__sandbox!;

const getScreenNames = (root: RootLayout) =>
  'stack' in root ? root.stack.children.map(({name}) => name) : ['tabs'];

type Options = {
  /** Signs this player in before each test. */
  signedInAs?: SeededPlayer;
  /**
   * Skips delays with fake timers so that slow tests run fast. Animations and polling also run faster, so don't set
   * this for other tests.
   */
  advancesTimers?: boolean;
};

/**
 * Starts a sandbox for the test file. Resets the sandbox and the store before each test.
 *
 *     const backend = prepareBackend({signedInAs: 'ann'});
 *     backend.control.mockNextResponse('POST', '/api/v1/entries', {status: 500});
 */
export function prepareBackend({signedInAs, advancesTimers}: Options = {}) {
  let sandbox: Sandbox;
  let stopAdvancingTimers: (() => void) | undefined;
  const setRoot = jest.spyOn(navigation, 'setRoot');

  const backend = {
    /** Mocks responses, advances the clock, and so on. */
    get control() {
      return sandbox.control;
    },
    get world() {
      return sandbox.world;
    },
    get url() {
      return sandbox.url;
    },
    /** Returns the bodies of all requests to this path. */
    getRequestBodies: (method: string, path: string) =>
      sandbox.control.getRequests(method, path).map(({body}) => body),
    /** Returns the screen names of each `navigation.setRoot` call. */
    getRootHistory: () => setRoot.mock.calls.map(([root]) => getScreenNames(root)),

    /** Clears the store, signs the player in, and loads their user data and balance. */
    logIn: (name: SeededPlayer) =>
      act(async () => {
        const {userId, ...tokens} = sandbox.control.logIn(name);
        store.dispatch(resetAllStateAction());
        store.dispatch(setTokens(tokens));
        store.dispatch(setUserId({userId}));
        const [{user}, balance] = await Promise.all([
          userService.getUser(),
          clientBackendService.getUserBalance({userId}),
        ]);
        store.dispatch(setUser(user));
        store.dispatch(setUserBalance(balance));
      }),
    logOut: () => act(async () => endSession()),

    appRestartCount: 0,
    /**
     * Simulates an app restart by resetting the store to the persisted state and the session. Pending payments get new
     * IDs so that code from before the restart can't change them.
     */
    async restartApp() {
      backend.appRestartCount += 1;
      const persistedState = JSON.parse((await AsyncStorage.getItem('root')) ?? '{}');
      const payments = Object.entries<PendingPayment>(persistedState.payments ?? {}).map(([id, payment]) => {
        const newId = `${id} after restart ${backend.appRestartCount}`;
        return [newId, {...payment, id: newId}];
      });
      const {authentication} = store.getState();
      store.dispatch(resetAllStateAction());
      store.dispatch(rehydrated({...persistedState, authentication, payments: Object.fromEntries(payments)}));
    },

    /** Renders the hook, passes its result to `call`, and unmounts the hook afterward. */
    async runHook<Operation, Result>(useOperation: () => Operation, call: (operation: Operation) => Result) {
      const {result, unmount} = renderHook(useOperation, {wrapper});
      const callResult = await act(async () => call(result.current));
      unmount();
      return callResult;
    },
  };

  beforeAll(async () => {
    if (advancesTimers) startFakeTimers();
    // Load the translations first, as the app does at startup.
    await i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}});
    sandbox = await startSandbox();
    if (advancesTimers) stopAdvancingTimers = autoAdvanceTimers(sandbox.control);
    getBuildEnvironment().apiURL = `${sandbox.url}/production`;
    await backend.runHook(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
  });
  afterAll(() => {
    stopAdvancingTimers?.();
    return sandbox.close();
  });
  beforeEach(async () => {
    sandbox.control.reset();
    store.dispatch(resetAllStateAction());
    store.dispatch(resetSettings());
    store.dispatch(rehydrated({}));
    if (signedInAs) await backend.logIn(signedInAs);
    sandbox.control.requests = [];
    vendors.reset();
    setRoot.mockClear();
  });

  return backend;
}
