/*
 * Checks how the attribution SDKs start and how their data reaches the registration state. Each
 * test sets the configuration and the sandbox results first, then mounts the hook and lets
 * bootstrapping finish. After that, install data and links arrive as sandbox events, and
 * `getAttribution` shows what was stored. Links from AppsFlyer can also open the onboarding, which
 * is mocked here.
 */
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
const waitForPromises = () => new Promise(setImmediate);
const getAttribution = () => {
  const {channel, campaign, attributionPartner} = store.getState().registration;
  return [channel, campaign, attributionPartner];
};

const appsFlyer = {isActive: true, devKey: 'key', appId: 'app'};
const adjust = {isActive: true, devKey: 'token'};
/**
 * Replaces the whole configuration of the shared service, so both partners have to be passed each
 * time.
 */
const setConfiguration = (defaults: object) => Object.assign(configService, {currentConfig: {defaults}});

const mountBootstrapped = async () => {
  // The hook mounts with false and then gets true, just as bootstrapping ends while the app is
  // already mounted.
  const {rerender, unmount} = renderHook(useMMPSubscription, {wrapper, initialProps: false});
  rerender(true);
  // The launch URL is read asynchronously, so its result is available only after this wait.
  await waitForPromises();
  return unmount;
};

beforeEach(() => {
  jest.clearAllMocks();
  sandbox.reset();
  store.dispatch(resetAllStateAction());
  setConfiguration({appsFlyer, adjust});
});

test('useMMPSubscription starts both attribution SDKs after bootstrapping, and passes the launch URL to Adjust', async () => {
  const launchLink = 'zarndfs://open?adj_t=1&adj_adgroup=tv&adj_campaign=spring';
  sandbox.setResult('links.getInitialURL', launchLink);
  renderHook(useMMPSubscription, {wrapper, initialProps: false});
  expect(sandbox.calls).toEqual([]);

  const unmount = await mountBootstrapped();
  // The order matters: the AppsFlyer listeners are registered before `start`, so that data
  // arriving during the start isn't lost.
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
  // `adj_adgroup` is stored as the channel and `adj_campaign` as the campaign.
  expect(getAttribution()).toEqual(['tv', 'spring', 'adjust']);
  unmount();
});

test('useMMPSubscription stores attribution data from the ad partners until it unmounts', async () => {
  const unmount = await mountBootstrapped();
  const install = {is_first_launch: 'true', af_status: 'Non-organic', media_source: 'radio', campaign: 'may'};
  const emitInstallData = (data: object) => sandbox.emitEvent('appsFlyer.onInstallConversionData', data);

  // Each of these four events fails one condition: not the first launch, an organic install, and
  // two links without `adj_t`.
  emitInstallData({...install, is_first_launch: false});
  emitInstallData({...install, af_status: 'Organic'});
  sandbox.emitEvent('links.subscribe', 'zarndfs://open?adj_adgroup=tv');
  sandbox.emitEvent('links.subscribe', 'zarndfs://open');
  expect(getAttribution()).toEqual([null, null, null]);

  emitInstallData(install);
  expect(getAttribution()).toEqual(['radio', 'may', 'appsflyer']);
  sandbox.emitEvent('links.subscribe', 'zarndfs://open?adj_t=1');
  // The link has `adj_t` but no ad group or campaign, so empty strings replace 'radio' and 'may'.
  expect(getAttribution()).toEqual(['', '', 'adjust']);

  unmount();
  // If the listener were still active, this would bring back 'radio', 'may' and 'appsflyer'.
  emitInstallData(install);
  expect(getAttribution()).toEqual(['', '', 'adjust']);
});

test('an AppsFlyer link opens the onboarding only if the player is signed out when it arrives', async () => {
  const unmount = await mountBootstrapped();
  const emitDeepLink = (data: object, status = 'success') =>
    sandbox.emitEvent('appsFlyer.onDeepLink', {status, data});

  // A campaign alone isn't enough, and a failed status rules out even a link with a media source.
  emitDeepLink({campaign: 'may'});
  emitDeepLink({media_source: 'radio'}, 'failure');
  expect(getAttribution()).toEqual([null, null, null]);
  emitDeepLink({af_channel: 'radio'});
  // `af_channel` is enough for the link to count, but the stored channel stays null.
  expect(getAttribution()).toEqual([null, null, 'appsflyer']);
  expect(goToOnboarding).toHaveBeenCalledTimes(1);

  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  // The hook stays mounted during the sign-in, so this shows that the sign-in state is read when
  // the link arrives. The attribution data is still stored, but the onboarding doesn't open a
  // second time.
  emitDeepLink({media_source: 'radio'});
  expect(getAttribution()).toEqual(['radio', null, 'appsflyer']);
  expect(goToOnboarding).toHaveBeenCalledTimes(1);
  unmount();
});

test('disabled ad partners receive no events, and Adjust receives no tester links', async () => {
  // AppsFlyer is active but has no app ID, and Adjust is inactive. Either is enough to disable a
  // partner.
  setConfiguration({appsFlyer: {...appsFlyer, appId: undefined}, adjust: {...adjust, isActive: false}});
  sandbox.setResult('links.getInitialURL', 'zarndfs://open?adj_t=1');
  (await mountBootstrapped())();
  await mmpService.logFirstDeposit(10);
  await mmpService.logPushOptIn();
  mmpService.setUserId('u1');
  expect(sandbox.calls.filter(({service}) => ['adjust', 'appsFlyer'].includes(service))).toEqual([]);
  // The attribution data of an Adjust link is stored even while Adjust itself is disabled.
  expect(getAttribution()).toEqual(['', '', 'adjust']);

  setConfiguration({appsFlyer, adjust});
  sandbox.setResult('links.getInitialURL', 'zarndfs://zurodizeroreruz?environment=qa1');
  (await mountBootstrapped())();
  // Adjust did start this time, so the missing `processDeepLink` call is due to the link and not
  // to the configuration.
  expect(sandbox.getCalls('adjust.start')).toHaveLength(1);
  expect(sandbox.getCalls('adjust.processDeepLink')).toEqual([]);
});
