import {renderHook} from '@testing-library/react-native';

import {goToOnboarding} from '@/navigation';
import {configService} from '@/services/ConfigService';
import {mmpService} from '@/services/MMPService';
import {resetAllStateAction, store} from '@/store';
import {setTokens} from '@/store/authentication';
import {wrapper} from '@/testing/providers';

import {useMMPSubscription} from './useMMPSubscription';

jest.mock('@/navigation/roots', () => ({goToOnboarding: jest.fn()}));

const sandbox = globalThis.__sandbox!;
const settled = () => new Promise(setImmediate);
const attribution = () => {
  const {channel, campaign, attributionPartner} = store.getState().registration;
  return [channel, campaign, attributionPartner];
};

const appsFlyer = {isActive: true, devKey: 'key', appId: 'app'};
const adjust = {isActive: true, devKey: 'token'};
const configure = (defaults: object) => Object.assign(configService, {currentConfig: {defaults}});

const start = async () => {
  const {rerender, unmount} = renderHook(useMMPSubscription, {wrapper, initialProps: false});
  rerender(true);
  await settled();
  return unmount;
};

beforeEach(() => {
  jest.clearAllMocks();
  sandbox.reset();
  store.dispatch(resetAllStateAction());
  configure({appsFlyer, adjust});
});

test('both partners start once the client is ready, with all listeners in place, and hear of the launching link', async () => {
  const launchLink = 'zarndfs://open?adj_t=1&adj_adgroup=tv&adj_campaign=spring';
  sandbox.setResult('links.getInitialURL', launchLink);
  renderHook(useMMPSubscription, {wrapper, initialProps: false});
  expect(sandbox.calls).toEqual([]);

  const unmount = await start();
  expect(sandbox.calls.map(({service, method}) => `${service}.${method}`)).toEqual([
    'appsFlyer.onInstallConversionData',
    'appsFlyer.onDeepLink',
    'appsFlyer.start',
    'adjust.start',
    'links.subscribe',
    'links.getInitialURL',
    'adjust.processDeepLink',
  ]);
  expect(sandbox.getCalls('appsFlyer.start')).toEqual([
    [{devKey: 'key', appId: 'app', isDebug: false, secondsToWaitForTrackingAnswer: 30}],
  ]);
  expect(sandbox.getCalls('adjust.start')).toEqual([
    [expect.objectContaining({appToken: 'token', environment: 'production', logLevel: 'error'})],
  ]);
  expect(sandbox.getCalls('adjust.processDeepLink')).toEqual([[launchLink]]);
  expect(attribution()).toEqual(['tv', 'spring', 'adjust']);
  unmount();
});

test('what the partners find out is kept for the sign-up', async () => {
  const unmount = await start();
  const install = {is_first_launch: 'true', af_status: 'Non-organic', media_source: 'radio', campaign: 'may'};
  const deliverInstall = (data: object) => sandbox.emitEvent('appsFlyer.onInstallConversionData', data);

  deliverInstall({...install, is_first_launch: false});
  deliverInstall({...install, af_status: 'Organic'});
  sandbox.emitEvent('links.subscribe', 'zarndfs://open?adj_adgroup=tv');
  sandbox.emitEvent('links.subscribe', 'zarndfs://open');
  expect(attribution()).toEqual([null, null, null]);

  deliverInstall(install);
  expect(attribution()).toEqual(['radio', 'may', 'appsflyer']);
  sandbox.emitEvent('links.subscribe', 'zarndfs://open?adj_t=1');
  expect(attribution()).toEqual(['', '', 'adjust']);

  unmount();
  deliverInstall(install);
  expect(attribution()).toEqual(['', '', 'adjust']);
});

test("an advert's link opens the onboarding for those who are signed out when it arrives", async () => {
  const unmount = await start();
  const deliver = (data: object, status = 'success') =>
    sandbox.emitEvent('appsFlyer.onDeepLink', {status, data});

  deliver({campaign: 'may'});
  deliver({media_source: 'radio'}, 'failure');
  expect(attribution()).toEqual([null, null, null]);
  deliver({af_channel: 'radio'});
  expect(attribution()).toEqual([null, null, 'appsflyer']);
  expect(goToOnboarding).toHaveBeenCalledTimes(1);

  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  deliver({media_source: 'radio'});
  expect(attribution()).toEqual(['radio', null, 'appsflyer']);
  expect(goToOnboarding).toHaveBeenCalledTimes(1);
  unmount();
});

test("partners that are off hear nothing, a tester's link goes to none, and links are credited all the same", async () => {
  configure({appsFlyer: {...appsFlyer, appId: undefined}, adjust: {...adjust, isActive: false}});
  sandbox.setResult('links.getInitialURL', 'zarndfs://open?adj_t=1');
  (await start())();
  await mmpService.logFirstDeposit(10);
  await mmpService.logPushOptIn();
  mmpService.setUserId('u1');
  expect(sandbox.calls.filter(({service}) => ['adjust', 'appsFlyer'].includes(service))).toEqual([]);
  expect(attribution()).toEqual(['', '', 'adjust']);

  configure({appsFlyer, adjust});
  sandbox.setResult('links.getInitialURL', 'zarndfs://zurodizeroreruz?environment=qa1');
  (await start())();
  expect(sandbox.getCalls('adjust.start')).toHaveLength(1);
  expect(sandbox.getCalls('adjust.processDeepLink')).toEqual([]);
});
