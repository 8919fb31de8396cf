/*
 * Checks what AppsFlyer and Adjust receive for deposits, entries, sign-ups and push opt-ins. The
 * sandbox records the calls in order, with AppsFlyer first, and both partners are activated before
 * each test. Deposit and entry events go through the hook, which picks the event and converts
 * cents to dollars, while the other tests call the service directly.
 */
import {act, renderHook} from '@testing-library/react-native';

import {configService} from '@/services/ConfigService';
import {mmpService} from '@/services/MMPService';
import {resetAllStateAction, store} from '@/store';
import {setHasDeposited} from '@/store/settings';
import {wrapper} from '@/testing/providers';

import {useMMPEvents} from './useMMPEvents';

const sandbox = globalThis.__sandbox!;

/** Returns the arguments passed to both ad partners, in order. */
async function getPartnerCalls(logEvent: () => Promise<unknown>) {
  sandbox.calls = [];
  await logEvent();
  // The service names are dropped. AppsFlyer calls are recognizable by their event name and
  // values, Adjust calls by their single event object.
  return sandbox.calls.map(({args}) => args);
}
/**
 * Renders the hook anew for each event, because the returned functions keep the deposit date from
 * their own render.
 */
const renderMMPEvents = () => renderHook(useMMPEvents, {wrapper}).result.current;

beforeEach(() => {
  sandbox.reset();
  store.dispatch(resetAllStateAction());
  jest.spyOn(configService, 'getValue').mockReturnValue(true);
  mmpService.setIsAppsFlyerActive();
  mmpService.setIsAdjustActive();
});

/**
 * Accepts any token of the right form, so these tests can't tell one Adjust event from another.
 */
const token = expect.stringMatching(/^[a-z0-9]{6}$/);

test('sendDepositEvent reports the first deposit and later deposits as different events', async () => {
  // 1250 cents are 12.5 dollars, which AppsFlyer gets as a string and Adjust as a number.
  expect(await getPartnerCalls(() => renderMMPEvents().sendDepositEvent(1250))).toEqual([
    ['af_purchase', {af_revenue: '12.5', af_currency: 'USD'}],
    [{token, revenue: {amount: 12.5, currency: 'USD'}}],
  ]);
  act(() => void store.dispatch(setHasDeposited({hasDeposited: new Date().toISOString()})));
  // Only the AppsFlyer call is compared, because its event name shows the difference between
  // 'af_purchase' and 'deposit'.
  expect((await getPartnerCalls(() => renderMMPEvents().sendDepositEvent(1000)))[0]).toEqual([
    'deposit',
    {af_revenue: '10', af_currency: 'USD'},
  ]);
});

test('sendEntryEvent reports the first entry both as a first entry and as a regular entry', async () => {
  const entry = {contestId: 'c1', entryId: 'e1', entryFee: 1000};
  const ids = {contest_id: 'c1', entry_id: 'e1'};
  const calls = await getPartnerCalls(() => renderMMPEvents().sendEntryEvent({...entry, isFirstEntry: true}));
  // The entry fee of 1000 cents becomes the number 10 here, but the string '10' in Adjust's
  // callback parameters.
  const appsFlyerValues = {af_price: 10, af_currency: 'USD', ...ids};
  const adjustEvent = {token, callbackParameters: {entry_price: '10', currency: 'USD', ...ids}};
  expect(calls).toEqual([
    ['first_entry', appsFlyerValues],
    [adjustEvent],
    ['entry_made', appsFlyerValues],
    [adjustEvent],
  ]);
  expect(
    await getPartnerCalls(() => renderMMPEvents().sendEntryEvent({...entry, isFirstEntry: false})),
  ).toHaveLength(2);
});

test('logSignUp sends unknown attribution data as null to AppsFlyer and omits it for Adjust', async () => {
  const unknown = {channel: null, campaign: null, referredBy: null};
  expect(await getPartnerCalls(() => mmpService.logSignUp({method: 'phone', ...unknown}))).toEqual([
    ['af_complete_registration', {af_registration_method: 'phone', ...unknown}],
    [{token, callbackParameters: {registration_method: 'phone'}}],
  ]);
});

test('logSignUp resolves after a timeout if an ad partner never responds', async () => {
  jest.useFakeTimers();
  // This promise never settles, so only the timeout can end the wait. It must fire within the 5000
  // ms that the fake clock advances.
  sandbox.setResult('appsFlyer.logEvent', () => new Promise(() => {}));
  const signUpLogged = mmpService.logSignUp({method: 'phone'});
  await jest.advanceTimersByTimeAsync(5000);
  await expect(signUpLogged).resolves.toBeUndefined();
  jest.useRealTimers();
});

test('the Tessel edition uses its own Adjust event tokens', async () => {
  const getPushOptInToken = async (edition: string) => {
    process.env.EXPO_PUBLIC_EDITION = edition;
    let service!: typeof mmpService;
    // Loads new copies of the modules, so that they read the edition again. The new service uses
    // the new `configService`, so the mock from `beforeEach` doesn't apply to it.
    jest.isolateModules(() => {
      const {configService: config} = require('@/services/ConfigService');
      jest.spyOn(config, 'getValue').mockReturnValue(true);
      service = require('@/services/MMPService').mmpService;
    });
    service.setIsAdjustActive();
    const [call] = await getPartnerCalls(() => service.logPushOptIn());
    return (call![0] as {token: string}).token;
  };
  // The calls run one after another, because each one changes the same environment variable.
  const [zarn, brisel, tessel] = [
    await getPushOptInToken('zarn_dfs'),
    await getPushOptInToken('brisel'),
    await getPushOptInToken('sports_tessel'),
  ];
  // Assigning `undefined` instead would leave the string 'undefined' in the environment.
  delete process.env.EXPO_PUBLIC_EDITION;
  expect(brisel).toBe(zarn);
  expect(tessel).not.toBe(zarn);
});
