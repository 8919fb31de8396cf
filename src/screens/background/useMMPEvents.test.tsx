import {act, renderHook} from '@testing-library/react-native';

import {configService} from '@/services/ConfigService';
import {mmpService} from '@/services/MMPService';
import {resetAllStateAction, store} from '@/store';
import {setHasDeposited} from '@/store/settings';
import {wrapper} from '@/testing/providers';

import {useMMPEvents} from './useMMPEvents';

const sandbox = globalThis.__sandbox!;

/** What either partner was told, in the order of the telling. */
async function told(report: () => Promise<unknown>) {
  sandbox.calls = [];
  await report();
  return sandbox.calls.map(({args}) => args);
}
const events = () => renderHook(useMMPEvents, {wrapper}).result.current;

beforeEach(() => {
  sandbox.reset();
  store.dispatch(resetAllStateAction());
  jest.spyOn(configService, 'getValue').mockReturnValue(true);
  mmpService.setIsAppsFlyerActive();
  mmpService.setIsAdjustActive();
});

const token = expect.stringMatching(/^[a-z0-9]{6}$/);

test('the first deposit is told from the others', async () => {
  expect(await told(() => events().sendDepositEvent(1250))).toEqual([
    ['af_purchase', {af_revenue: '12.5', af_currency: 'USD'}],
    [{token, revenue: {amount: 12.5, currency: 'USD'}}],
  ]);
  act(() => void store.dispatch(setHasDeposited({hasDeposited: new Date().toISOString()})));
  expect((await told(() => events().sendDepositEvent(1000)))[0]).toEqual([
    'deposit',
    {af_revenue: '10', af_currency: 'USD'},
  ]);
});

test('a first entry counts as an entry as well', async () => {
  const entry = {contestId: 'c1', entryId: 'e1', entryFee: 1000};
  const ids = {contest_id: 'c1', entry_id: 'e1'};
  const told1 = await told(() => events().sendEntryEvent({...entry, isFirstEntry: true}));
  const forAppsFlyer = {af_price: 10, af_currency: 'USD', ...ids};
  const forAdjust = {token, callbackParameters: {entry_price: '10', currency: 'USD', ...ids}};
  expect(told1).toEqual([
    ['first_entry', forAppsFlyer],
    [forAdjust],
    ['entry_made', forAppsFlyer],
    [forAdjust],
  ]);
  expect(await told(() => events().sendEntryEvent({...entry, isFirstEntry: false}))).toHaveLength(2);
});

test('a sign-up says where the player came from, as far as that is known', async () => {
  const unknown = {channel: null, campaign: null, referredBy: null};
  expect(await told(() => mmpService.logSignUp({method: 'phone', ...unknown}))).toEqual([
    ['af_complete_registration', {af_registration_method: 'phone', ...unknown}],
    [{token, callbackParameters: {registration_method: 'phone'}}],
  ]);
});

test('a partner that never answers holds nobody up', async () => {
  jest.useFakeTimers();
  sandbox.setResult('appsFlyer.logEvent', () => new Promise(() => {}));
  const reported = mmpService.logSignUp({method: 'phone'});
  await jest.advanceTimersByTimeAsync(5000);
  await expect(reported).resolves.toBeUndefined();
  jest.useRealTimers();
});

test('the Tessel edition reports under tokens of its own', async () => {
  const tokenIn = async (edition: string) => {
    process.env.EXPO_PUBLIC_EDITION = edition;
    let service!: typeof mmpService;
    jest.isolateModules(() => {
      const {configService: config} = require('@/services/ConfigService');
      jest.spyOn(config, 'getValue').mockReturnValue(true);
      service = require('@/services/MMPService').mmpService;
    });
    service.setIsAdjustActive();
    const [call] = await told(() => service.logPushOptIn());
    return (call![0] as {token: string}).token;
  };
  const [zarn, brisel, tessel] = [
    await tokenIn('zarn_dfs'),
    await tokenIn('brisel'),
    await tokenIn('sports_tessel'),
  ];
  delete process.env.EXPO_PUBLIC_EDITION;
  expect(brisel).toBe(zarn);
  expect(tessel).not.toBe(zarn);
});
