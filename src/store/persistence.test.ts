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

const session = (accessToken: string | null) => ({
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

/** Lets everything run that waits for nothing but storages that answer at once. */
const settle = () => new Promise(resolve => setImmediate(resolve));

async function start() {
  const store = configureStore({reducer: persistedReducer});
  const persistor = persist(store);
  await settle();
  return {store, persistor};
}

async function leaveSessionBehind() {
  const {store} = await start();
  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh access'}));
  store.dispatch(setUserId({userId: 'u1'}));
  store.dispatch(setAnonToken({anonToken: 'anonymous'}));
  store.dispatch(setReferralLink({url: 'https://zarn/r/1'}));
  await settle();
}

test('session and settings come back after a restart, the sign-up form does not', async () => {
  await leaveSessionBehind();
  const {store: lastRun} = await start();
  lastRun.dispatch(registration.setEmail({email: 'somebody@zarn.test'}));
  await settle();

  const {store} = await start();

  const state = store.getState();
  expect(state.authentication).toEqual(session('access'));
  expect(state.settings).toMatchObject({referralLink: 'https://zarn/r/1', lastEnvironment: 'production'});
  expect(state.registration.email).toBe('');
});

test('no credential reaches the ordinary storage of the device', async () => {
  const {store} = await start();
  store.dispatch(setTokens({accessToken: 'secret', refreshToken: 'secret'}));
  store.dispatch(registration.setEmail({email: 'somebody@zarn.test'}));
  store.dispatch(registration.setPassword({password: 'secret'}));
  store.dispatch(registration.setPhoneCode({phoneCode: 'secret'}));
  store.dispatch(registration.setProviderToken({providerToken: 'secret'}));
  await settle();

  const everythingWritten = JSON.stringify(device.setItem.mock.calls);
  expect(everythingWritten).toContain('somebody@zarn.test');
  expect(everythingWritten).not.toContain('secret');
});

const waysToFail: [string, () => Promise<string | null>][] = [
  ['fails', () => Promise.reject(new Error('locked'))],
  ['holds no record', async () => '{"authentic'],
  ['never answers', () => new Promise(() => {})],
];

test.each(waysToFail)('restoring ends when the credential storage %s', async (_, read) => {
  await leaveSessionBehind();
  jest.useFakeTimers();
  credentials.read.mockImplementation(read);
  const store = configureStore({reducer: persistedReducer});
  const persistor = persist(store);
  await jest.advanceTimersByTimeAsync(10_000);

  expect(persistor.isRehydrated()).toBe(true);
  expect(store.getState().authentication.accessToken).toBeNull();
  expect(store.getState().settings.referralLink).toBe('https://zarn/r/1');

  // As every start does.
  store.dispatch(setAnonToken({anonToken: 'anonymous'}));
  await jest.advanceTimersByTimeAsync(10_000);
  expect(storedSession).toContain('refresh access');
});

test.each(waysToFail)('the player stays signed in when the settings storage %s', async (_, read) => {
  await leaveSessionBehind();
  jest.useFakeTimers();
  device.getItem.mockImplementationOnce(read);
  const store = configureStore({reducer: persistedReducer});
  const persistor = persist(store);
  await jest.advanceTimersByTimeAsync(10_000);

  expect(persistor.isRehydrated()).toBe(true);
  expect(store.getState().authentication).toEqual(session('access'));
  expect(store.getState().settings.referralLink).toBeNull();
});

describe('what could not be read at the start', () => {
  const note = (id: string): PendingPayment => ({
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
  const popup = (id: string) => ({id, userId: 'u1', popup: {} as MarketingPopup});
  const keptRecord = async () => JSON.parse((await AsyncStorage.getItem('root')) ?? 'null');

  async function leaveNotesBehind() {
    await leaveSessionBehind();
    const {store} = await start();
    store.dispatch(addPayment(note('earlier')));
    store.dispatch(addUnseenPopup(popup('earlier')));
    store.dispatch(setShownSquadFtue());
    await settle();
    jest.useFakeTimers();
  }

  async function startUnread(read: () => Promise<string | null>) {
    device.getItem.mockImplementationOnce(read);
    const store = configureStore({reducer: persistedReducer});
    const persistor = persist(store);
    await jest.advanceTimersByTimeAsync(6000);
    return {store, persistor};
  }

  test.each(waysToFail)('is read again before anything takes its place: the storage %s', async (_, read) => {
    await leaveNotesBehind();
    const {store} = await startUnread(read);
    store.dispatch(registration.setEmail({email: 'somebody@zarn.test'}));
    store.dispatch(addPayment(note('later')));
    store.dispatch(addUnseenPopup(popup('later')));
    store.dispatch(setReferralLink({url: 'https://zarn/r/2'}));
    await jest.advanceTimersByTimeAsync(6000);

    const {settings, payments, registration: form} = store.getState();
    const joined = {
      payments: {earlier: {reportedStatus: 'unconfirmed'}, later: {reportedStatus: 'inProgress'}},
      settings: {
        referralLink: 'https://zarn/r/2',
        shownSquadFtue: true,
        unseenPopups: [{id: 'earlier'}, {id: 'later'}],
      },
    };
    expect({settings, payments}).toMatchObject(joined);
    expect(form.email).toBe('somebody@zarn.test');
    expect(await keptRecord()).toMatchObject(joined);
  });

  test('comes back with an answer that took too long', async () => {
    await leaveNotesBehind();
    const text = await AsyncStorage.getItem('root');
    const {store} = await startUnread(() => sleep(8000).then(() => text));
    expect(store.getState().payments).toEqual({});
    await jest.advanceTimersByTimeAsync(3000);
    expect(store.getState().payments).toHaveProperty('earlier');
  });

  test.each([
    ['as long as nobody can read it', () => Promise.reject(new Error('locked'))],
    ['when it seems to be missing since then', async () => null],
  ])('is left alone %s, and is there at the next start', async (_, readLater) => {
    await leaveNotesBehind();
    const read = device.getItem.getMockImplementation()!;
    device.getItem.mockImplementation(readLater);
    const {store, persistor} = await startUnread(() => Promise.reject(new Error('locked')));
    store.dispatch(addPayment(note('later')));
    const answered = jest.fn();
    void persistor.rehydrate().then(answered);
    await jest.advanceTimersByTimeAsync(60_000);
    expect(answered).toHaveBeenCalled();

    device.getItem.mockImplementation(read);
    expect(Object.keys((await keptRecord()).payments)).toEqual(['earlier']);
  });

  test('is replaced by the current state on Android when the damaged database was deleted', async () => {
    await leaveNotesBehind();
    jest.replaceProperty(Platform, 'OS', 'android');
    await AsyncStorage.clear();
    const {store} = await startUnread(() => Promise.reject(new Error('malformed')));
    store.dispatch(addPayment(note('later')));
    await jest.advanceTimersByTimeAsync(6000);
    expect(await keptRecord()).toMatchObject({payments: {later: {reportedStatus: 'inProgress'}}});

    jest.useRealTimers();
    expect((await start()).store.getState().authentication).toEqual(session('access'));
  });

  test('gives the next player nothing of the last one but the notes', async () => {
    await leaveNotesBehind();
    const {store} = await startUnread(() => Promise.reject(new Error('locked')));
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

test('a log-in finds nothing of a player whose session was lost, but where its visitor is', async () => {
  await leaveSessionBehind();
  const {store: lastRun} = await start();
  const location = {country: 'US', region: 'NJ', timestamp: ''};
  lastRun.dispatch(setDeviceLocation({location}));
  lastRun.dispatch(setShownSquadFtue());
  await settle();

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

test('credentials that outlived a deleted app are cleared', async () => {
  await leaveSessionBehind();
  await AsyncStorage.clear();

  const {store} = await start();
  expect(store.getState().authentication.accessToken).toBeNull();
  expect(storedSession).not.toContain('access ');

  // The installation is known from now on, though nothing was changed in it.
  storedSession = JSON.stringify({authentication: session('later')});
  expect((await start()).store.getState().authentication).toEqual(session('later'));
});

test('a log-out is the last thing written, however slow the writes before it are', async () => {
  const {store} = await start();
  const endWrite: (() => void)[] = [];
  credentials.write.mockImplementation(
    text =>
      new Promise(resolve => {
        endWrite.push(() => {
          storedSession = text;
          resolve();
        });
      }),
  );

  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  store.dispatch(setUserId({userId: 'u1'}));
  await settle();
  store.dispatch(resetAllStateAction());
  await settle();
  expect(endWrite).toHaveLength(1);

  endWrite[0]!();
  await settle();
  expect(JSON.parse(storedSession ?? '')).toMatchObject({
    authentication: {accessToken: 'access', userId: 'u1'},
  });
  endWrite[1]!();
  await settle();
  expect(JSON.parse(storedSession ?? '')).toMatchObject({authentication: {accessToken: null, userId: null}});
  expect(endWrite).toHaveLength(2);
});

test('a log-out that could not be written is written at the next chance', async () => {
  await leaveSessionBehind();
  const {store} = await start();
  credentials.write.mockRejectedValueOnce(new Error('locked'));
  store.dispatch(resetAllStateAction());
  await settle();
  expect(storedSession).toContain('access');

  store.dispatch(setLastEnvironment({environment: 'production'}));
  await settle();
  expect(JSON.parse(storedSession ?? '')).toMatchObject({authentication: {accessToken: null}});
});
