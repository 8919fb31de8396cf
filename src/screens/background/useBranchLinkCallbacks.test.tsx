/*
 * Checks the marketing link handlers together with their subscription. A link emitted through the
 * sandbox runs through the handlers of the mounted screen, and the tests read the outcome from the
 * registration state, `goToOnboarding` and `mockHandleDeepLink`. The store outlives a test, so it
 * is reset before each one, and each test unmounts its screens so that their subscriptions don't
 * receive later links.
 */
import {act, renderHook} from '@testing-library/react-native';

import {goToOnboarding} from '@/navigation';
import {resetAllStateAction, store} from '@/store';
import {setTokens} from '@/store/authentication';
import {wrapper} from '@/testing/providers';

import {useBranchLinkCallbacks} from './useBranchLinkCallbacks';
import {useBranchSubscription} from './useBranchSubscription';

jest.mock('@/navigation/roots', () => ({goToOnboarding: jest.fn()}));
/**
 * The prefix `mock` is required, because Jest moves `jest.mock` calls to the top and rejects
 * factories that use other outside variables.
 */
const mockHandleDeepLink = jest.fn();
jest.mock('@/navigation/marketingLinks', () => ({
  // The wrapper function reads `mockHandleDeepLink` only when a link opens. The factory itself
  // runs during the imports, before that constant has a value.
  branchDeeplinkHandler: (...link: unknown[]) => mockHandleDeepLink(...link),
}));

const sandbox = globalThis.__sandbox!;
let clickCount = 0;

/** The lobby handles deep links before referrals. Onboarding handles referrals first. */
function mountScreen(screen: 'lobby' | 'onboarding') {
  return renderHook(
    () => {
      const {marketingDeepLinkCallback, referralCallback, appInstallAdvertisingCallback} =
        useBranchLinkCallbacks();
      const firstHandlers =
        screen === 'lobby'
          ? [marketingDeepLinkCallback, referralCallback]
          : [referralCallback, marketingDeepLinkCallback];
      useBranchSubscription([...firstHandlers, appInstallAdvertisingCallback]);
    },
    {wrapper},
  );
}

async function emitLink(params: object, extraFields: object = {}) {
  // `params` comes last, so a test can switch off `+clicked_branch_link` or send a returned link
  // again with its old timestamp.
  const link = {'+clicked_branch_link': true, '+click_timestamp': clickCount++, ...params};
  await act(async () => sandbox.emitEvent('marketingLinks.subscribe', {params: link, ...extraFields}));
  return link;
}

beforeEach(() => {
  jest.clearAllMocks();
  store.dispatch(resetAllStateAction());
});

const referral = {'~feature': 'referral', '~campaign': 'friends', $deeplink_path: 'deposits'};

// A referral without a channel gets 'app', but an advertising link without one gets null. The
// second row has no feature, because `referredBy` alone makes a link a referral.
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
])(
  'a marketing link with the parameters %j opens the onboarding for a signed-out visitor and stores the attribution data',
  async (params, attribution) => {
    const {unmount} = mountScreen('onboarding');
    await emitLink(params);
    expect(store.getState().registration).toMatchObject({...attribution, attributionPartner: 'branch'});
    expect(goToOnboarding).toHaveBeenCalledTimes(1);
    unmount();
  },
);

test('a referral link opens its deep link for a signed-in player and stores no attribution data', async () => {
  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  const {unmount} = mountScreen('lobby');
  const link = await emitLink(referral);
  // No handler accepts this link: it has no path, and the other two handlers turn down links for
  // signed-in players.
  await emitLink({'~feature': 'referral', referredBy: 'ann'});
  expect(mockHandleDeepLink.mock.calls).toEqual([[link, true]]);
  expect(store.getState().registration).toMatchObject({referredBy: null, attributionPartner: null});
  unmount();
});

test('a marketing link is handled only once if the next root screen receives it again', async () => {
  const lobby = mountScreen('lobby');
  // Neither an event with an error nor a link that wasn't clicked may reach a handler.
  await emitLink(referral, {error: 'offline'});
  await emitLink({...referral, '+clicked_branch_link': false});
  expect(mockHandleDeepLink).not.toHaveBeenCalled();

  const link = await emitLink(referral);
  lobby.unmount();
  const onboarding = mountScreen('onboarding');
  await emitLink(link);
  expect(mockHandleDeepLink).toHaveBeenCalledTimes(1);
  expect(goToOnboarding).not.toHaveBeenCalled();

  // This link differs from the last one only in its timestamp, so it counts as a new click.
  await emitLink(referral);
  expect(goToOnboarding).toHaveBeenCalledTimes(1);
  onboarding.unmount();
});
