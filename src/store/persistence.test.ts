import AsyncStorage from '@react-native-async-storage/async-storage';
import {configureStore} from '@reduxjs/toolkit';
import {credentialStorage} from '@/platform/credentials';
import {setAnonToken, setTokens, setUserId} from './authentication';
import {resetAllStateAction} from './globalActions';
import {persist, persistedReducer} from './persistence';
import * as registration from './registration';
import {setLastEnvironment, setReferralLink} from './settings';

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
afterEach(() => jest.useRealTimers());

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

  expect(persistor.isRestored()).toBe(true);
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

  expect(persistor.isRestored()).toBe(true);
  expect(store.getState().authentication).toEqual(session('access'));
  expect(store.getState().settings.referralLink).toBeNull();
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
