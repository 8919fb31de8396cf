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

const permit = (status: PermissionStatus) => vendors.setResult('locationPermission.check', status);

beforeEach(() => {
  showModal.mockClear();
  showOverlay.mockClear();
  permit('granted');
});

const modals = () => showModal.mock.calls.map(([{children}]) => children[0]!);
const banners = () => showOverlay.mock.calls.map(([{inputs}]) => (inputs as {i18nKey: string[]}).i18nKey[0]);
const saves = () => backend.control.getRequests('POST', '/api/v1/users/initial-location').length;
const located = () => store.getState().settings.deviceLocation;

/** What the caller was told by the end of the check. */
async function check({silent = false} = {}) {
  const told: string[] = [];
  await backend.runHook(useXpoint, ({xpointCheck}) =>
    xpointCheck({
      silent,
      onSuccess: ({xpointResult}) => told.push(xpointResult.status),
      onError: () => told.push('error'),
    }),
  );
  return told;
}

const failed = ['errorMessaging.localErrors.unableToGeolocate.title'];

test.each<{
  service: Behavior['locationStatus'];
  told: string[];
  toldSilently?: string[];
  opens?: string[];
  says?: string[];
  saysSilently?: string[];
}>([
  {service: 'ALLOWED', told: ['ALLOWED'], toldSilently: ['ALLOWED']},
  {service: 'DENIED', told: ['error'], opens: [LOCATION_DENIED]},
  {service: 'IDLE', told: [], says: failed},
  {service: 'WAITING', told: [], says: failed},
  {service: 'FAILURE', told: [], says: failed, saysSilently: failed},
])(
  'the service says $service',
  async ({service, told, toldSilently = [], opens = [], says = [], saysSilently = []}) => {
    backend.control.setBehavior({locationStatus: service});
    expect(await check({silent: true})).toEqual(toldSilently);
    expect(modals()).toEqual([]);
    expect(banners()).toEqual(saysSilently);

    expect(await check()).toEqual(told);
    expect(modals().map(({name}) => name)).toEqual(opens);
    expect(banners()).toEqual([...saysSilently, ...says]);
  },
);

test('a check that gets lost is made again before anybody hears of it', async () => {
  backend.control.mockNextResponse('POST', '/providers/location', {drop: true});
  expect(await check({silent: true})).toEqual(['ALLOWED']);
  expect(banners()).toEqual([]);
});

test('without a connection that is what is told', async () => {
  backend.control.setBehavior({locationStatus: 'FAILURE'});
  const connection = jest.replaceProperty(network, 'isOffline', true);
  await check();
  connection.restore();
  expect(banners()).toEqual(['errorMessaging.localErrors.offline.title']);
});

test.each<{status: PermissionStatus; opens: string}>([
  {status: 'blocked', opens: LOCATION_ACCESS_DENIED},
  {status: 'limited', opens: LOCATION_ACCESS_DENIED},
  {status: 'unavailable', opens: LOCATION_ACCESS_DENIED},
])('a permission that is $status leads to the settings, but never silently', async ({status, opens}) => {
  permit(status);
  expect(await check({silent: true})).toEqual(['error']);
  expect(modals()).toEqual([]);
  expect(await check()).toEqual(['error']);
  expect(modals()).toMatchObject([{name: opens, inputs: {status}}]);
  expect(vendors.getCalls('xpoint.prepare')).toEqual([]);
});

test('a permission that may be asked for is, and the check goes on with the first answer', async () => {
  permit('denied');
  expect(await check({silent: true})).toEqual(['error']);
  for (const [answer, told] of [
    ['granted', 'ALLOWED'],
    ['denied', 'error'],
    ['blocked', 'error'],
  ] as const) {
    showModal.mockImplementationOnce(async ({children: [screen]}) => {
      expect(screen!.name).toBe(LOCATION_NEEDED);
      const {resolve} = screen!.inputs as {resolve: (status: PermissionStatus) => void};
      resolve(answer);
      resolve('denied');
    });
    expect(await check()).toEqual([told]);
  }
});

test('a device that cannot be asked for its permission leaves nobody without a word', async () => {
  vendors.setResult('locationPermission.check', () => Promise.reject(new Error('broken')));
  expect(await check()).toEqual(['error']);
  expect(banners()).toEqual(failed);
});

test('a service that never answers ends the check all the same', async () => {
  vendors.setResult('xpoint.liteCheck', () => new Promise(() => {}));
  jest.useFakeTimers();
  const checking = check();
  await jest.advanceTimersByTimeAsync(30_000);
  jest.useRealTimers();
  expect(await checking).toEqual([]);
  expect(banners()).toEqual(failed);
});

test('the service is prepared once, and asked for a fresh place when the known one is about to expire', async () => {
  await check();
  expect(vendors.calls.filter(({service}) => service === 'xpoint').map(({method}) => method)).toEqual([
    'setSafetyNetKey',
    'prepare',
    'login',
    'liteCheck',
  ]);
  expect(vendors.getCalls('xpoint.login')).toEqual([[store.getState().authentication.userId]]);
  await check();
  store.dispatch(setXpointToken({xpointToken: createLocationToken('NJ', 1)}));
  await check();
  expect(vendors.getCalls('xpoint.prepare')).toHaveLength(1);
  expect(vendors.getCalls('xpoint.liteCheck')).toEqual([[true], [false], [true]]);
});

test('a clock that is behind does not make a token hold longer', async () => {
  const hour = 3600;
  const ahead = (length: number) =>
    createToken({
      exp: Date.now() / 1000 + hour + length,
      data: {jurisdictionArea: {id: 'US,NJ'}, timestamp: new Date(Date.now() + hour * 1000).toISOString()},
    });
  for (const [length, needsFresh] of [
    [600, false],
    [1, true],
  ] as const) {
    store.dispatch(setXpointToken({xpointToken: ''}));
    vendors.setResult('xpoint.liteCheck', async () => ({status: 'ALLOWED', errors: [], jwt: ahead(length)}));
    await check();
    await check();
    expect(vendors.getCalls('xpoint.liteCheck').slice(-2)).toEqual([[true], [needsFresh]]);
  }
});

test('a place that servers refuse is asked for afresh', async () => {
  const send = () =>
    networkingService.post({url: '/pay', headers: {xpoint: store.getState().ui.xpointToken}}).catch(() => {});
  await check();
  backend.control.mockNextResponse('POST', '/pay', {status: 400, body: {code: 'core.6', status: 400}});
  backend.control.mockNextResponse('POST', '/pay', {status: 400, body: {code: 'payments.34', status: 400}});
  for (const needsFresh of [false, true]) {
    await send();
    await check();
    expect(vendors.getCalls('xpoint.liteCheck').at(-1)).toEqual([needsFresh]);
  }
});

test('the place is told when it changes, also by a refusal, and saved only once', async () => {
  const moved = jest.fn();
  internalEventEmitter.on(InternalEventTypes.deviceLocationChanged, moved);
  await check();
  await check();
  expect(moved.mock.calls).toEqual([[expect.objectContaining({country: 'US', region: 'NJ'})]]);
  expect(saves()).toBe(1);

  const {xpointToken} = store.getState().ui;
  backend.control.setBehavior({locationStatus: 'DENIED', locationState: 'WA'});
  await check();
  expect(moved).toHaveBeenCalledTimes(2);
  expect(located()).toMatchObject({region: 'WA'});
  expect(store.getState().ui.xpointToken).toBe(xpointToken);
  internalEventEmitter.off(InternalEventTypes.deviceLocationChanged, moved);
});

test('the first place is saved again after a failure, until the servers hold one', async () => {
  const path = '/api/v1/users/initial-location';
  backend.control.mockNextResponse('POST', path, {status: 500});
  await check();
  expect(store.getState().settings.savedXpointLocation).toBe(false);
  backend.control.mockNextResponse('POST', path, {
    status: 400,
    body: {code: 'usr.85', message: '', status: 400},
  });
  await check();
  await check();
  expect(saves()).toBe(2);
});

test('what no longer concerns the player is not told', async () => {
  const answerLate = (locationStatus: Behavior['locationStatus']) => {
    backend.control.setBehavior({locationStatus});
    backend.control.mockNextResponse('POST', '/providers/location', {delay: 200});
  };
  const paid = jest.fn();
  await backend.runHook(useXpoint, async ({xpointCheck}) => {
    answerLate('ALLOWED');
    const opening = xpointCheck({silent: true});
    await new Promise(resolve => setTimeout(resolve, 100));
    await xpointCheck({onSuccess: paid});
    backend.control.setBehavior({locationStatus: 'FAILURE'});
    await opening;
  });
  expect(paid).toHaveBeenCalled();

  for (const status of ['DENIED', 'WAITING', 'FAILURE'] as const) {
    answerLate(status);
    let checking: Promise<void> | undefined;
    // Its screen is closed at once.
    await backend.runHook(useXpoint, ({xpointCheck}) => void (checking = xpointCheck()));
    await checking;
  }
  expect([...modals(), ...banners()]).toEqual([]);
});

test('an answer is for nobody but the player who asked', async () => {
  backend.control.mockNextResponse('POST', '/providers/location', {delay: 300});
  const checking = check();
  await new Promise(resolve => setTimeout(resolve, 100));
  await backend.logIn('cleo');
  expect(await checking).toEqual([]);
  expect(store.getState().ui.xpointToken).toBe('');
  expect([located(), ...banners()]).toEqual([null]);
});

test('the next player is not located under the name of the one before', async () => {
  let prepared = () => {};
  vendors.setResult('xpoint.login', () => new Promise<void>(resolve => void (prepared = resolve)));
  const checking = check();
  await waitFor(() => expect(vendors.getCalls('xpoint.login')).toHaveLength(1));
  await backend.logIn('cleo');
  prepared();
  await checking;
  vendors.setResult('xpoint.login', undefined);
  expect(await check()).toEqual(['ALLOWED']);
  expect(vendors.getCalls('xpoint.login').at(-1)).toEqual([getSignedInUserId()]);
});

test('who tests for us plays anywhere, and the servers decide; without roles for it nobody does', async () => {
  vendors.setResult('locationPermission.check', 'blocked');
  await backend.logIn('hal');
  expect(await check()).toEqual(['DENIED']);
  expect(vendors.getCalls('xpoint.liteCheck')).toEqual([]);

  backend.control.changeConfiguration({defaults: {internalTesterRoles: []}});
  await backend.runHook(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
  expect(await check()).toEqual(['error']);
});
