import {act, renderHook} from '@testing-library/react-native';

import {goToOnboarding} from '@/navigation';
import {resetAllStateAction, store} from '@/store';
import {setTokens} from '@/store/authentication';
import {wrapper} from '@/testing/providers';

import {useBranchLinkCallbacks} from './useBranchLinkCallbacks';
import {useBranchSubscription} from './useBranchSubscription';

jest.mock('@/navigation/roots', () => ({goToOnboarding: jest.fn()}));
const mockFollow = jest.fn();
jest.mock('@/navigation/marketingLinks', () => ({
  branchDeeplinkHandler: (...link: unknown[]) => mockFollow(...link),
}));

const sandbox = globalThis.__sandbox!;
let clicks = 0;

/** The onboarding looks for referrals before it follows a link; the lobby does it the other way round. */
function open(screen: 'lobby' | 'onboarding') {
  return renderHook(
    () => {
      const {marketingDeepLinkCallback, referralCallback, appInstallAdvertisingCallback} =
        useBranchLinkCallbacks();
      const first =
        screen === 'lobby'
          ? [marketingDeepLinkCallback, referralCallback]
          : [referralCallback, marketingDeepLinkCallback];
      useBranchSubscription([...first, appInstallAdvertisingCallback]);
    },
    {wrapper},
  );
}

async function report(params: object, more: object = {}) {
  const link = {'+clicked_branch_link': true, '+click_timestamp': clicks++, ...params};
  await act(async () => sandbox.emitEvent('marketingLinks.subscribe', {params: link, ...more}));
  return link;
}

beforeEach(() => {
  jest.clearAllMocks();
  store.dispatch(resetAllStateAction());
});

const referral = {'~feature': 'referral', '~campaign': 'friends', $deeplink_path: 'deposits'};

test.each([
  [referral, {campaign: 'friends', channel: 'app', referredBy: null}],
  [
    {referredBy: 'ann', '~channel': 'sms'},
    {campaign: null, channel: 'sms', referredBy: 'ann'},
  ],
  [{'~feature': 'paid advertising'}, {campaign: null, channel: null, referredBy: null}],
  [
    {'~feature': 'marketing', '~channel': 'tv'},
    {campaign: null, channel: 'tv', referredBy: null},
  ],
])('a visitor who comes by %j is welcomed as such', async (params, attribution) => {
  const {unmount} = open('onboarding');
  await report(params);
  expect(store.getState().registration).toMatchObject({...attribution, attributionPartner: 'branch'});
  expect(goToOnboarding).toHaveBeenCalledTimes(1);
  unmount();
});

test('a player is taken to where the link leads, and credited to nobody', async () => {
  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  const {unmount} = open('lobby');
  const link = await report(referral);
  await report({'~feature': 'referral', referredBy: 'ann'});
  expect(mockFollow.mock.calls).toEqual([[link, true]]);
  expect(store.getState().registration).toMatchObject({referredBy: null, attributionPartner: null});
  unmount();
});

test('an opening is acted on once, though each new root is told of it again', async () => {
  const lobby = open('lobby');
  await report(referral, {error: 'offline'});
  await report({...referral, '+clicked_branch_link': false});
  expect(mockFollow).not.toHaveBeenCalled();

  const link = await report(referral);
  lobby.unmount();
  const onboarding = open('onboarding');
  await report(link);
  expect(mockFollow).toHaveBeenCalledTimes(1);
  expect(goToOnboarding).not.toHaveBeenCalled();

  await report(referral);
  expect(goToOnboarding).toHaveBeenCalledTimes(1);
  onboarding.unmount();
});
