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

const vendors = globalThis.__sandbox!;

const screensOf = (root: RootLayout) =>
  'stack' in root ? root.stack.children.map(({name}) => name) : ['tabs'];

type Options = {signedInAs?: SeededPlayer; advancesTimers?: boolean};

/**
 * A backend of its own for a test file. Before each test it is as new, the device too, and the player is signed in who
 * is named here; nobody unless one is.
 *
 *     const backend = prepareBackend({signedInAs: 'ann'});
 *     backend.control.next('POST', '/api/v1/entries', {status: 500});
 *
 * With `skipsWaiting`, delays and time limits pass at once, however long they are. That is for tests in which much is
 * waited for: whatever moves or polls meanwhile does so at once, too.
 */
export function prepareBackend({signedInAs, advancesTimers}: Options = {}) {
  let sandbox: Sandbox;
  let stopSkipping: (() => void) | undefined;
  const setRoot = jest.spyOn(navigation, 'setRoot');

  const backend = {
    /** Steers the sandbox: the answers of its routes, its clock, what it was asked. */
    get control() {
      return sandbox.control;
    },
    get world() {
      return sandbox.world;
    },
    get url() {
      return sandbox.url;
    },
    /** The bodies that a route was sent. */
    getRequestBodies: (method: string, path: string) =>
      sandbox.control.getRequests(method, path).map(({body}) => body),
    /** The screens of each root that was set, from the lowest to the one on top. */
    getRootHistory: () => setRoot.mock.calls.map(([root]) => screensOf(root)),

    /** From here on the client is this player's; resolves when it also knows who that is and what they own. */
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
    /** As a press on "Log Out" does it. */
    logOut: () => act(async () => endSession()),

    appRestartCount: 0,
    /**
     * The system has ended the client, and the player starts it again: it knows what the device has kept. The old one
     * still waits for its answers here, but has no hold on what it had noted.
     */
    async restartApp() {
      backend.appRestartCount += 1;
      const kept = JSON.parse((await AsyncStorage.getItem('root')) ?? '{}');
      const payments = Object.entries<PendingPayment>(kept.payments ?? {}).map(([id, payment]) => {
        const nextId = `${id} of start ${backend.appRestartCount}`;
        return [nextId, {...payment, id: nextId}];
      });
      const {authentication} = store.getState();
      store.dispatch(resetAllStateAction());
      store.dispatch(rehydrated({...kept, authentication, payments: Object.fromEntries(payments)}));
    },

    /** Runs one call of an operation as a screen would. */
    async runHook<Operation, Result>(useOperation: () => Operation, call: (operation: Operation) => Result) {
      const {result, unmount} = renderHook(useOperation, {wrapper});
      const outcome = await act(async () => call(result.current));
      unmount();
      return outcome;
    },
  };

  beforeAll(async () => {
    if (advancesTimers) {
      startFakeTimers();
      // So much goes on by itself then that React would warn all the time.
      Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', false);
    }
    // Whoever is signed in has read something already.
    await i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}});
    sandbox = await startSandbox();
    if (advancesTimers) stopSkipping = autoAdvanceTimers(sandbox.control);
    getBuildEnvironment().apiURL = `${sandbox.url}/production`;
    await backend.runHook(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
  });
  afterAll(() => {
    stopSkipping?.();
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
