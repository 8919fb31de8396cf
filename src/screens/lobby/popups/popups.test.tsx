/*
 * Checks when the deposit invitation and the marketing popup open. The setup before each test
 * makes the invitation due, and the tests then change one condition at a time, such as the deposit
 * state, the clock, the image or a touch. Modals are never really opened; the tests read the
 * recorded `showModal` calls.
 */
import {act, renderHook, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {showNextPopup} from '@/navigation';
import {images} from '@/platform/images';
import {navigation} from '@/platform/navigation';
import {touchState} from '@/platform/navigation/touches';
import {store} from '@/store';
import {setHasDeposited, setShownMultilineFtue} from '@/store/settings';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';
import {sleep} from '@/utils';

import {useDepositCallToAction} from './useDepositCallToAction';
import {useMarketingPopup} from './useMarketingPopup';

const backend = prepareBackend({signedInAs: 'ben'});

const prefetch = jest.spyOn(images, 'prefetch');
jest.spyOn(images, 'getSize').mockResolvedValue({width: 3, height: 2});
const showModal = jest.spyOn(navigation, 'showModal');
// These three stubs present the tab as open and on top, so that the state of the navigation
// doesn't hold back a popup.
jest.spyOn(navigation, 'getRootScreenId').mockReturnValue('tab');
jest.spyOn(navigation, 'isOpen').mockReturnValue(true);
jest.spyOn(navigation, 'isOnTop').mockReturnValue(true);
const getOpenedModals = () => showModal.mock.calls.map(([{children}]) => children[0]?.name);

const hourInMs = 60 * 60 * 1000;

beforeEach(() => {
  // Set again before each test, because a test below makes the prefetch report a failure, and that
  // would carry over.
  prefetch.mockResolvedValue(true);
  showModal.mockReset().mockResolvedValue();
  // The deposit invitation is due only for players who have never deposited and have seen the tutorial.
  store.dispatch(setHasDeposited({hasDeposited: false}));
  store.dispatch(setShownMultilineFtue());
});
// Restores the real clock even if a test fails halfway.
afterEach(() => jest.useRealTimers());

const isInvitationDue = () =>
  backend.runHook(useDepositCallToAction, ({shouldShowDepositCTA}) => shouldShowDepositCTA);

test('the deposit invitation is due only if the player is known to have never deposited', async () => {
  expect(await isInvitationDue()).toBe(true);
  // `null` stands for an unknown state and the timestamp for a past deposit. Only an explicit
  // `false` makes the invitation due.
  for (const hasDeposited of [null, '2026-12-01T10:00:00Z']) {
    act(() => void store.dispatch(setHasDeposited({hasDeposited})));
    expect(await isInvitationDue()).toBe(false);
  }
});

test('the deposit invitation is due again after three days, even if its image failed to load', async () => {
  prefetch.mockResolvedValue(false);
  await backend.runHook(useDepositCallToAction, ({showDepositCTAModal}) => showDepositCTAModal());
  // The modal doesn't open without its image, but the attempt still starts the waiting period that
  // is checked below.
  expect(getOpenedModals()).toEqual([]);

  const firstInvitationAt = Date.now();
  const isDueAfter = async (hours: number) => {
    // Moves the clock to the given hour. `advanceTimers` keeps it running with real time, so
    // pending waits can still finish.
    jest.useFakeTimers({now: firstInvitationAt + hours * hourInMs, advanceTimers: true});
    return isInvitationDue();
  };
  // Three days are 72 hours, so the checks at 71 and 73 hours lie on either side of the limit.
  expect([await isDueAfter(71), await isDueAfter(73)]).toEqual([false, true]);
});

test('the deposit invitation does not open if the player makes a deposit first', async () => {
  // The touch holds the invitation back. The deposit is recorded during that wait, so the player's
  // state has to be checked again after the touch ends.
  touchState.isTouching = true;
  const invitation = backend.runHook(useDepositCallToAction, ({showDepositCTAModal}) =>
    showDepositCTAModal(),
  );
  await sleep(300);
  store.dispatch(setHasDeposited({hasDeposited: '2026-12-01T10:00:00Z'}));
  touchState.isTouching = false;
  await invitation;
  expect(getOpenedModals()).toEqual([]);
});

test('the deposit invitation opens if the server has no marketing popup, unless only certain popup types are requested', async () => {
  await backend.runHook(
    () => useMarketingPopup({popupTypes: ['levelTakeover']}),
    ({fetchPopup}) => fetchPopup(),
  );
  expect(getOpenedModals()).toEqual([]);
  // Without popup types, rendering the hook is enough to request a popup, so `fetchPopup` isn't
  // called here.
  renderHook(() => useMarketingPopup(), {wrapper});
  await waitFor(() => expect(getOpenedModals()).toEqual([NAVIGATION_SCREENS.WALLET.DEPOSIT_CTA]));
  // The second request must leave out `popupTypes` entirely, which asks for a popup of any type.
  expect(backend.getRequestBodies('POST', '/api/v1/communication/popups/next')).toEqual([
    expect.objectContaining({popupTypes: ['levelTakeover']}),
    expect.not.objectContaining({popupTypes: expect.anything()}),
  ]);
});

test.each([
  ['null', {status: 200, body: null}],
  ['an empty object', {status: 200, body: {}}],
  ['an object without a popup', {status: 200, body: {popup: null}}],
  ['an empty string', {status: 200, body: ''}],
  ['missing', {status: 204}],
])('there is no next popup if the response body is %s', async (_, response) => {
  backend.control.mockNextResponse('POST', '/api/v1/communication/popups/next', response);
  expect(await showNextPopup()).toBe(false);
});
