/*
 * Tests the location check from the permission to the stored result, with a simulated backend and
 * simulated device services. Most tests set a permission or a backend behavior, run
 * `checkLocation` and compare three things: the callbacks that ran, the modals that opened and the
 * banners that appeared. Modals and banners are only recorded, not rendered. The later tests cover
 * the reuse of tokens, the saved location and responses that arrive too late.
 */
import {waitFor} from '@testing-library/react-native';

import {createLocationToken} from '../../../../sandbox/location';
import {createToken} from '../../../../sandbox/tokens';
import type {Behavior} from '../../../../sandbox/world/behavior';

import {useFetchRemoteConfig} from '@/main/startup/useFetchRemoteConfig';
import {InternalEventTypes} from '@/constants/events';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {network} from '@/platform/network';
import type {PermissionStatus} from '@/platform/permissions';
import {internalEventEmitter} from '@/realtime';
import {networkingService} from '@/services/networking';
import {getSignedInUserId, store} from '@/store';
import {setXpointToken} from '@/store/ui';
import {prepareBackend} from '@/testing/backend';

import {useXpoint} from './useXpoint';

const {LOCATION_ACCESS_DENIED, LOCATION_DENIED, LOCATION_NEEDED} = NAVIGATION_SCREENS.LOCATION;
const backend = prepareBackend({signedInAs: 'ann'});
const vendors = globalThis.__sandbox!;
const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue(undefined);
const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');

const setPermission = (status: PermissionStatus) => vendors.setResult('locationPermission.check', status);

beforeEach(() => {
  showModal.mockClear();
  showOverlay.mockClear();
  setPermission('granted');
});

const getOpenedModals = () => showModal.mock.calls.map(([{children}]) => children[0]!);
/**
 * Reduces each banner to its first translation key, which is enough to tell the errors apart.
 */
const getBanners = () =>
  showOverlay.mock.calls.map(([{inputs}]) => (inputs as {i18nKey: string[]}).i18nKey[0]);
const countSaveRequests = () => backend.control.getRequests('POST', '/api/v1/users/initial-location').length;
const getDeviceLocation = () => store.getState().settings.deviceLocation;

/** Runs a location check and returns the results that its callbacks received, with 'error' for `onError`. */
async function checkLocation({silent = false} = {}) {
  const results: string[] = [];
  await backend.runHook(useXpoint, ({xpointCheck}) =>
    xpointCheck({
      silent,
      // `onSuccess` adds the status and `onError` adds 'error', so an empty array means that
      // neither callback ran.
      onSuccess: ({xpointResult}) => results.push(xpointResult.status),
      onError: () => results.push('error'),
    }),
  );
  return results;
}

const locationError = ['errorMessaging.localErrors.unableToGeolocate.title'];

test.each<{
  status: Behavior['locationStatus'];
  outcome: string;
  results: string[];
  /**
   * The optional fields default to empty arrays in the test. A denied silent check, for example,
   * calls neither callback and opens nothing.
   */
  silentResults?: string[];
  modals?: string[];
  banners?: string[];
  silentBanners?: string[];
}>([
  {status: 'ALLOWED', outcome: 'calls onSuccess', results: ['ALLOWED'], silentResults: ['ALLOWED']},
  {
    status: 'DENIED',
    outcome: 'opens the denied screen and calls onError, unless the check is silent',
    results: ['error'],
    modals: [LOCATION_DENIED],
  },
  {
    status: 'IDLE',
    outcome: 'shows an error, unless the check is silent',
    results: [],
    banners: locationError,
  },
  {
    status: 'WAITING',
    outcome: 'shows an error, unless the check is silent',
    results: [],
    banners: locationError,
  },
  {
    status: 'FAILURE',
    outcome: 'shows an error, even if the check is silent',
    results: [],
    banners: locationError,
    silentBanners: locationError,
  },
])(
  'a location check with the result $status $outcome',
  async ({status, results, silentResults = [], modals = [], banners = [], silentBanners = []}) => {
    backend.control.setBehavior({locationStatus: status});
    // The silent check comes first, so that the empty list of modals can't be confused with the
    // effect of the normal check.
    expect(await checkLocation({silent: true})).toEqual(silentResults);
    expect(getOpenedModals()).toEqual([]);
    expect(getBanners()).toEqual(silentBanners);

    expect(await checkLocation()).toEqual(results);
    expect(getOpenedModals().map(({name}) => name)).toEqual(modals);
    // Banners add up over both checks. For 'FAILURE' that makes two: one from the silent check and
    // one from the normal check.
    expect(getBanners()).toEqual([...silentBanners, ...banners]);
  },
);

test('a location check retries a dropped request before it reports an error', async () => {
  // Only one request is dropped, so the retry reaches the backend and gets its usual answer.
  backend.control.mockNextResponse('POST', '/providers/location', {drop: true});
  expect(await checkLocation({silent: true})).toEqual(['ALLOWED']);
  expect(getBanners()).toEqual([]);
});

test('a failed location check shows the offline error when the device is offline', async () => {
  backend.control.setBehavior({locationStatus: 'FAILURE'});
  const connection = jest.replaceProperty(network, 'isOffline', true);
  await checkLocation();
  // Restored before the assertion, so a failing test doesn't leave the other tests offline.
  connection.restore();
  expect(getBanners()).toEqual(['errorMessaging.localErrors.offline.title']);
});

test.each<{status: PermissionStatus; opens: string}>([
  {status: 'blocked', opens: LOCATION_ACCESS_DENIED},
  {status: 'limited', opens: LOCATION_ACCESS_DENIED},
  {status: 'unavailable', opens: LOCATION_ACCESS_DENIED},
])(
  'a location check with the permission "$status" opens the modal that links to the settings, unless it is silent',
  async ({status, opens}) => {
    setPermission(status);
    expect(await checkLocation({silent: true})).toEqual(['error']);
    expect(getOpenedModals()).toEqual([]);
    expect(await checkLocation()).toEqual(['error']);
    expect(getOpenedModals()).toMatchObject([{name: opens, inputs: {status}}]);
    // The permission is checked before the location service is prepared, so a missing permission
    // never reaches the service.
    expect(vendors.getCalls('xpoint.prepare')).toEqual([]);
  },
);

test('a location check asks for a denied permission and uses the first response, but a silent check does not ask', async () => {
  setPermission('denied');
  // No modal handler is set up yet. The silent check has to end with the stored permission alone.
  expect(await checkLocation({silent: true})).toEqual(['error']);
  for (const [response, result] of [
    ['granted', 'ALLOWED'],
    ['denied', 'error'],
    ['blocked', 'error'],
  ] as const) {
    // Stands in for the explanation modal: it receives `resolve` through its inputs and answers
    // right away.
    showModal.mockImplementationOnce(async ({children: [screen]}) => {
      expect(screen!.name).toBe(LOCATION_NEEDED);
      const {resolve} = screen!.inputs as {resolve: (status: PermissionStatus) => void};
      resolve(response);
      // A modal may answer again when it closes. The promise keeps its first value, so 'granted'
      // still leads to 'ALLOWED'.
      resolve('denied');
    });
    expect(await checkLocation()).toEqual([result]);
  }
});

test('a location check shows an error when the device fails to report the permission', async () => {
  vendors.setResult('locationPermission.check', () => Promise.reject(new Error('broken')));
  // Here `onError` runs and a banner appears, whereas a failed location request shows only the
  // banner.
  expect(await checkLocation()).toEqual(['error']);
  expect(getBanners()).toEqual(locationError);
});

test('a location check shows an error after 30 seconds without a response', async () => {
  // This promise never settles, so only the timeout can end the check.
  vendors.setResult('xpoint.liteCheck', () => new Promise(() => {}));
  // Must come before the check starts, or its timeout would use the real clock and the test would
  // have to wait for it.
  jest.useFakeTimers();
  const checkPromise = checkLocation();
  await jest.advanceTimersByTimeAsync(30_000);
  jest.useRealTimers();
  expect(await checkPromise).toEqual([]);
  expect(getBanners()).toEqual(locationError);
});

test('location checks prepare the location service once, and request a new location when the token is about to expire', async () => {
  await checkLocation();
  // The order matters: the service is prepared before the player logs in to it, and the location
  // is requested last.
  expect(vendors.calls.filter(({service}) => service === 'xpoint').map(({method}) => method)).toEqual([
    'setSafetyNetKey',
    'prepare',
    'login',
    'liteCheck',
  ]);
  expect(vendors.getCalls('xpoint.login')).toEqual([[store.getState().authentication.userId]]);
  await checkLocation();
  // Replaces the stored token with one that is about to expire, so the third check can't reuse it.
  store.dispatch(setXpointToken({xpointToken: createLocationToken('NJ', 1)}));
  await checkLocation();
  expect(vendors.getCalls('xpoint.prepare')).toHaveLength(1);
  // The argument is true if a new location is needed. The first check has no token, the second
  // reuses a valid one and the third finds one that is about to expire.
  expect(vendors.getCalls('xpoint.liteCheck')).toEqual([[true], [false], [true]]);
});

test('the location token is refreshed on time when the clock of the device is an hour behind', async () => {
  const hour = 3600;
  // Builds a token as a server would whose clock is an hour ahead of the device. With a lifetime
  // of 1, the device clock suggests 3601 seconds until expiry, but the token's own timestamp shows
  // that only 1 second is left.
  const createTokenAhead = (lifetime: number) =>
    createToken({
      exp: Date.now() / 1000 + hour + lifetime,
      data: {jurisdictionArea: {id: 'US,NJ'}, timestamp: new Date(Date.now() + hour * 1000).toISOString()},
    });
  for (const [lifetime, needsFreshLocation] of [
    [600, false],
    [1, true],
  ] as const) {
    // Clears the token of the previous round, so the first check of each round has to request a
    // new location.
    store.dispatch(setXpointToken({xpointToken: ''}));
    vendors.setResult('xpoint.liteCheck', async () => ({
      status: 'ALLOWED',
      errors: [],
      jwt: createTokenAhead(lifetime),
    }));
    await checkLocation();
    await checkLocation();
    // The first value of each pair belongs to the check without a token. The second shows whether
    // the token it received was still good enough: yes for 600 seconds, no for 1.
    expect(vendors.getCalls('xpoint.liteCheck').slice(-2)).toEqual([[true], [needsFreshLocation]]);
  }
});

test('a location check requests a new location after a server rejected the token', async () => {
  // The rejection is expected and ignored here. What counts is how the app treats its stored token
  // afterwards.
  const sendToken = () =>
    networkingService.post({url: '/pay', headers: {xpoint: store.getState().ui.xpointToken}}).catch(() => {});
  await checkLocation();
  backend.control.mockNextResponse('POST', '/pay', {status: 400, body: {code: 'core.6', status: 400}});
  backend.control.mockNextResponse('POST', '/pay', {status: 400, body: {code: 'payments.34', status: 400}});
  // The two mocked responses are used in order. After the first error code the token is kept, and
  // after the second the next check asks for a new location.
  for (const needsFreshLocation of [false, true]) {
    await sendToken();
    await checkLocation();
    expect(vendors.getCalls('xpoint.liteCheck').at(-1)).toEqual([needsFreshLocation]);
  }
});

test('location checks emit an event for each new region, but save only the first location', async () => {
  const onLocationChanged = jest.fn();
  internalEventEmitter.on(InternalEventTypes.deviceLocationChanged, onLocationChanged);
  await checkLocation();
  await checkLocation();
  // Two checks in the same region emit one event and send one save request.
  expect(onLocationChanged.mock.calls).toEqual([[expect.objectContaining({country: 'US', region: 'NJ'})]]);
  expect(countSaveRequests()).toBe(1);

  const {xpointToken} = store.getState().ui;
  // A denied result still tells where the device is, so the stored location moves to the new
  // region.
  backend.control.setBehavior({locationStatus: 'DENIED', locationState: 'WA'});
  await checkLocation();
  expect(onLocationChanged).toHaveBeenCalledTimes(2);
  expect(getDeviceLocation()).toMatchObject({region: 'WA'});
  // The token of a denied check isn't stored. The one from the last allowed check remains.
  expect(store.getState().ui.xpointToken).toBe(xpointToken);
  // The emitter is shared with the rest of the app, so the listener would otherwise outlive this
  // test.
  internalEventEmitter.off(InternalEventTypes.deviceLocationChanged, onLocationChanged);
});

test('saving the first location is retried after a server error, but not once the backend has a location', async () => {
  const path = '/api/v1/users/initial-location';
  backend.control.mockNextResponse('POST', path, {status: 500});
  await checkLocation();
  expect(store.getState().settings.savedXpointLocation).toBe(false);
  // This error says that the backend already has a location. The app then counts it as saved,
  // although the request failed.
  backend.control.mockNextResponse('POST', path, {
    status: 400,
    body: {code: 'usr.85', message: '', status: 400},
  });
  await checkLocation();
  await checkLocation();
  // The first two checks each send a request, and the third sends none.
  expect(countSaveRequests()).toBe(2);
});

test('a location check shows no error after its screen has closed or a newer check has succeeded', async () => {
  const delayNextResult = (locationStatus: Behavior['locationStatus']) => {
    backend.control.setBehavior({locationStatus});
    backend.control.mockNextResponse('POST', '/providers/location', {delay: 200});
  };
  const onSuccess = jest.fn();
  await backend.runHook(useXpoint, async ({xpointCheck}) => {
    delayNextResult('ALLOWED');
    const silentCheck = xpointCheck({silent: true});
    // Gives the silent check time to send its request, so that it takes the delayed response and
    // the newer check doesn't.
    await new Promise(resolve => setTimeout(resolve, 100));
    await xpointCheck({onSuccess});
    // Makes the older check fail after the newer one has succeeded. A failure shows a banner even
    // for a silent check, so a missing banner proves that the outdated result was ignored.
    backend.control.setBehavior({locationStatus: 'FAILURE'});
    await silentCheck;
  });
  expect(onSuccess).toHaveBeenCalled();

  for (const status of ['DENIED', 'WAITING', 'FAILURE'] as const) {
    delayNextResult(status);
    let checkPromise: Promise<void> | undefined;
    // `runHook` unmounts the hook before the response arrives, as if the player had closed the screen.
    await backend.runHook(useXpoint, ({xpointCheck}) => {
      // The braces keep the promise from being returned, so `runHook` doesn't wait for the check.
      checkPromise = xpointCheck();
    });
    // Waits for the late response before the next round, so anything it opened would be recorded
    // by the final assertion.
    await checkPromise;
  }
  expect([...getOpenedModals(), ...getBanners()]).toEqual([]);
});

test('a location check ignores a response that arrives after another player has signed in', async () => {
  backend.control.mockNextResponse('POST', '/providers/location', {delay: 300});
  const checkPromise = checkLocation();
  // The request has been sent for Ann by now, and its response is still about 200 ms away when
  // Cleo starts to sign in.
  await new Promise(resolve => setTimeout(resolve, 100));
  await backend.logIn('cleo');
  expect(await checkPromise).toEqual([]);
  // Ann's token must not end up in Cleo's session.
  expect(store.getState().ui.xpointToken).toBe('');
  // The single null is the device location. Any banner would add another entry.
  expect([getDeviceLocation(), ...getBanners()]).toEqual([null]);
});

test('a location check uses the ID of a player who signed in while the location service was being prepared', async () => {
  let finishLogin = () => {};
  // Keeps the login to the location service pending until the test calls `finishLogin`.
  vendors.setResult('xpoint.login', () => new Promise<void>(resolve => void (finishLogin = resolve)));
  const checkPromise = checkLocation();
  // Signing in earlier could let the first login already use Cleo's ID, and the test would prove
  // nothing.
  await waitFor(() => expect(vendors.getCalls('xpoint.login')).toHaveLength(1));
  await backend.logIn('cleo');
  finishLogin();
  await checkPromise;
  // Removes the pending mock, or the login of the next check would never finish.
  vendors.setResult('xpoint.login', undefined);
  expect(await checkLocation()).toEqual(['ALLOWED']);
  expect(vendors.getCalls('xpoint.login').at(-1)).toEqual([getSignedInUserId()]);
});

test('internal testers skip the location check, unless the configuration has no tester roles', async () => {
  // With this permission a normal check ends in 'error', so any other result shows that the check
  // was skipped.
  vendors.setResult('locationPermission.check', 'blocked');
  await backend.logIn('hal');
  // The status 'DENIED' comes from `onSuccess`. For a skipped check, the status doesn't decide
  // which callback runs.
  expect(await checkLocation()).toEqual(['DENIED']);
  expect(vendors.getCalls('xpoint.liteCheck')).toEqual([]);

  backend.control.changeConfiguration({defaults: {internalTesterRoles: []}});
  // The new configuration exists only on the backend until the app fetches it.
  await backend.runHook(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
  expect(await checkLocation()).toEqual(['error']);
});
