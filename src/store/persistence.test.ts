import AsyncStorage from '@react-native-async-storage/async-storage';
import {configureStore} from '@reduxjs/toolkit';
import {Platform} from 'react-native';
import {credentialStorage} from '@/platform/credentials';
import {setAnonToken, setTokens, setUserId} from './authentication';
import {resetAllStateAction} from './globalActions';
import type {MarketingPopup} from '@/services/records';
import {sleep} from '@/utils/timing';
import {addPayment, type PendingPayment} from './payments';
import {persist, persistedReducer} from './persistence';
import * as registration from './registration';
import {
  addUnseenPopup,
  setDeviceLocation,
  setLastEnvironment,
  setReferralLink,
  setShownSquadFtue,
} from './settings';

jest.mock('@/platform/credentials', () => ({credentialStorage: {read: jest.fn(), write: jest.fn()}}));

const credentials = jest.mocked(credentialStorage);
const device = jest.mocked(AsyncStorage);
let storedSession: string | null;

const createSession = (accessToken: string | null) => ({
  accessToken,
  refreshToken: accessToken && `refresh ${accessToken}`,
  anonToken: null,
  userId: accessToken && 'u1',
});

beforeEach(async () => {
  await AsyncStorage.clear();
  storedSession = null;
  credentials.read.mockImplementation(async () => storedSession);
  credentials.write.mockImplementation(async text => void (storedSession = text));
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** Waits until all storage operations that don't use timers have finished. */
const waitForStorage = () => new Promise(resolve => setImmediate(resolve));

async function start() {
  const store = configureStore({reducer: persistedReducer});
  const persistor = persist(store);
  await waitForStorage();
  return {store, persistor};
}

async function storeSession() {
  const {store} = await start();
  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh access'}));
  store.dispatch(setUserId({userId: 'u1'}));
  store.dispatch(setAnonToken({anonToken: 'anonymous'}));
  store.dispatch(setReferralLink({url: 'https://zarn/r/1'}));
  await waitForStorage();
}

test('a restart restores the session and settings, but not the sign-up form', async () => {
  await storeSession();
  const {store: previousStore} = await start();
  previousStore.dispatch(registration.setEmail({email: 'somebody@zarn.test'}));
  await waitForStorage();

  const {store} = await start();

  const state = store.getState();
  expect(state.authentication).toEqual(createSession('access'));
  expect(state.settings).toMatchObject({referralLink: 'https://zarn/r/1', lastEnvironment: 'production'});
  expect(state.registration.email).toBe('');
});

test('credentials are never written to AsyncStorage', async () => {
  const {store} = await start();
  store.dispatch(setTokens({accessToken: 'secret', refreshToken: 'secret'}));
  store.dispatch(registration.setEmail({email: 'somebody@zarn.test'}));
  store.dispatch(registration.setPassword({password: 'secret'}));
  store.dispatch(registration.setPhoneCode({phoneCode: 'secret'}));
  store.dispatch(registration.setProviderToken({providerToken: 'secret'}));
  await waitForStorage();

  const allWrites = JSON.stringify(device.setItem.mock.calls);
  expect(allWrites).toContain('somebody@zarn.test');
  expect(allWrites).not.toContain('secret');
});

const failingReads: [string, () => Promise<string | null>][] = [
  ['fails', () => Promise.reject(new Error('locked'))],
  ['returns invalid JSON', async () => '{"authentic'],
  ['never responds', () => new Promise(() => {})],
];

test.each(failingReads)(
  'the app starts signed out and keeps the stored session if the credential storage %s',
  async (_, read) => {
    await storeSession();
    jest.useFakeTimers();
    credentials.read.mockImplementation(read);
    const store = configureStore({reducer: persistedReducer});
    const persistor = persist(store);
    await jest.advanceTimersByTimeAsync(10_000);

    expect(persistor.isRehydrated()).toBe(true);
    expect(store.getState().authentication.accessToken).toBeNull();
    expect(store.getState().settings.referralLink).toBe('https://zarn/r/1');

    // Each startup sets the anonymous token. This must not overwrite the stored session.
    store.dispatch(setAnonToken({anonToken: 'anonymous'}));
    await jest.advanceTimersByTimeAsync(10_000);
    expect(storedSession).toContain('refresh access');
  },
);

test.each(failingReads)('the player stays signed in if AsyncStorage %s', async (_, read) => {
  await storeSession();
  jest.useFakeTimers();
  device.getItem.mockImplementationOnce(read);
  const store = configureStore({reducer: persistedReducer});
  const persistor = persist(store);
  await jest.advanceTimersByTimeAsync(10_000);

  expect(persistor.isRehydrated()).toBe(true);
  expect(store.getState().authentication).toEqual(createSession('access'));
  expect(store.getState().settings.referralLink).toBeNull();
});

describe("persisted state that can't be read at startup", () => {
  const createPayment = (id: string): PendingPayment => ({
    id,
    playerId: 'u1',
    kind: 'deposit',
    method: 'walletCard',
    amount: 25_00,
    sentAt: 1,
    processingDeadline: 2,
    reportedStatus: 'inProgress',
    existingIds: [],
    hasAllExistingIds: true,
  });
  const createPopup = (id: string) => ({id, userId: 'u1', popup: {} as MarketingPopup});
  const readStoredRecord = async () => JSON.parse((await AsyncStorage.getItem('root')) ?? 'null');

  async function storePendingPayment() {
    await storeSession();
    const {store} = await start();
    store.dispatch(addPayment(createPayment('earlier')));
    store.dispatch(addUnseenPopup(createPopup('earlier')));
    store.dispatch(setShownSquadFtue());
    await waitForStorage();
    jest.useFakeTimers();
  }

  async function startWithFirstRead(read: () => Promise<string | null>) {
    device.getItem.mockImplementationOnce(read);
    const store = configureStore({reducer: persistedReducer});
    const persistor = persist(store);
    await jest.advanceTimersByTimeAsync(6000);
    return {store, persistor};
  }

  test.each(failingReads)(
    'is read again and merged with newer changes if AsyncStorage %s',
    async (_, read) => {
      await storePendingPayment();
      const {store} = await startWithFirstRead(read);
      store.dispatch(registration.setEmail({email: 'somebody@zarn.test'}));
      store.dispatch(addPayment(createPayment('later')));
      store.dispatch(addUnseenPopup(createPopup('later')));
      store.dispatch(setReferralLink({url: 'https://zarn/r/2'}));
      await jest.advanceTimersByTimeAsync(6000);

      const {settings, payments, registration: form} = store.getState();
      const mergedState = {
        payments: {earlier: {reportedStatus: 'unconfirmed'}, later: {reportedStatus: 'inProgress'}},
        settings: {
          referralLink: 'https://zarn/r/2',
          shownSquadFtue: true,
          unseenPopups: [{id: 'earlier'}, {id: 'later'}],
        },
      };
      expect({settings, payments}).toMatchObject(mergedState);
      expect(form.email).toBe('somebody@zarn.test');
      expect(await readStoredRecord()).toMatchObject(mergedState);
    },
  );

  test('is restored when a slow read finishes', async () => {
    await storePendingPayment();
    const text = await AsyncStorage.getItem('root');
    const {store} = await startWithFirstRead(() => sleep(8000).then(() => text));
    expect(store.getState().payments).toEqual({});
    await jest.advanceTimersByTimeAsync(3000);
    expect(store.getState().payments).toHaveProperty('earlier');
  });

  test.each([
    ['while every read fails', () => Promise.reject(new Error('locked'))],
    ['if later reads report that it is missing', async () => null],
  ])('is never overwritten %s', async (_, laterRead) => {
    await storePendingPayment();
    const read = device.getItem.getMockImplementation()!;
    device.getItem.mockImplementation(laterRead);
    const {store, persistor} = await startWithFirstRead(() => Promise.reject(new Error('locked')));
    store.dispatch(addPayment(createPayment('later')));
    const handleResolved = jest.fn();
    void persistor.rehydrate().then(handleResolved);
    await jest.advanceTimersByTimeAsync(60_000);
    expect(handleResolved).toHaveBeenCalled();

    device.getItem.mockImplementation(read);
    expect(Object.keys((await readStoredRecord()).payments)).toEqual(['earlier']);
  });

  test('is replaced by the current state after Android has deleted a damaged database', async () => {
    await storePendingPayment();
    jest.replaceProperty(Platform, 'OS', 'android');
    await AsyncStorage.clear();
    const {store} = await startWithFirstRead(() => Promise.reject(new Error('malformed')));
    store.dispatch(addPayment(createPayment('later')));
    await jest.advanceTimersByTimeAsync(6000);
    expect(await readStoredRecord()).toMatchObject({payments: {later: {reportedStatus: 'inProgress'}}});

    jest.useRealTimers();
    expect((await start()).store.getState().authentication).toEqual(createSession('access'));
  });

  test('restores only device settings and pending payments if another player has logged in', async () => {
    await storePendingPayment();
    const {store} = await startWithFirstRead(() => Promise.reject(new Error('locked')));
    device.getItem.mockRejectedValueOnce(new Error('locked'));
    store.dispatch(resetAllStateAction());
    store.dispatch(setTokens({accessToken: 'other', refreshToken: 'other'}));
    store.dispatch(setUserId({userId: 'u2'}));
    await jest.advanceTimersByTimeAsync(6000);
    expect(store.getState()).toMatchObject({
      settings: {referralLink: null, shownSquadFtue: true},
      payments: {earlier: {playerId: 'u1'}},
    });
  });
});

test("a login after a lost session resets the previous player's settings, but keeps the new location", async () => {
  await storeSession();
  const {store: previousStore} = await start();
  const location = {country: 'US', region: 'NJ', timestamp: ''};
  previousStore.dispatch(setDeviceLocation({location}));
  previousStore.dispatch(setShownSquadFtue());
  await waitForStorage();

  const logIn = async (region?: string) => {
    storedSession = null;
    const {store} = await start();
    if (region) store.dispatch(setDeviceLocation({location: {...location, region}}));
    store.dispatch(setTokens({accessToken: 'other', refreshToken: 'other'}));
    store.dispatch(setUserId({userId: 'u2'}));
    return store.getState().settings;
  };
  expect(await logIn()).toMatchObject({referralLink: null, deviceLocation: null, shownSquadFtue: true});
  expect(await logIn('CA')).toMatchObject({referralLink: null, deviceLocation: {region: 'CA'}});
});

test('after a reinstallation, the app starts signed out and clears the old credentials', async () => {
  await storeSession();
  await AsyncStorage.clear();

  const {store} = await start();
  expect(store.getState().authentication.accessToken).toBeNull();
  expect(storedSession).not.toContain('access ');

  // The second startup restores the credentials, because it is no longer a new installation.
  storedSession = JSON.stringify({authentication: createSession('later')});
  expect((await start()).store.getState().authentication).toEqual(createSession('later'));
});

test('a logout is written after an earlier slow write has finished, so that a restart does not restore the session', async () => {
  const {store} = await start();
  const finishWrite: (() => void)[] = [];
  credentials.write.mockImplementation(
    text =>
      new Promise(resolve => {
        finishWrite.push(() => {
          storedSession = text;
          resolve();
        });
      }),
  );

  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  store.dispatch(setUserId({userId: 'u1'}));
  await waitForStorage();
  store.dispatch(resetAllStateAction());
  await waitForStorage();
  expect(finishWrite).toHaveLength(1);

  finishWrite[0]!();
  await waitForStorage();
  expect(JSON.parse(storedSession ?? '')).toMatchObject({
    authentication: {accessToken: 'access', userId: 'u1'},
  });
  finishWrite[1]!();
  await waitForStorage();
  expect(JSON.parse(storedSession ?? '')).toMatchObject({authentication: {accessToken: null, userId: null}});
  expect(finishWrite).toHaveLength(2);
});

test('a logout that could not be saved is saved after the next action', async () => {
  await storeSession();
  const {store} = await start();
  credentials.write.mockRejectedValueOnce(new Error('locked'));
  store.dispatch(resetAllStateAction());
  await waitForStorage();
  expect(storedSession).toContain('access');

  store.dispatch(setLastEnvironment({environment: 'production'}));
  await waitForStorage();
  expect(JSON.parse(storedSession ?? '')).toMatchObject({authentication: {accessToken: null}});
});
