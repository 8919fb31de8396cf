/*
 * Simulates leaving and reopening the app and counts the store review requests. The test runs
 * through four returns that must not ask, each with a different obstacle, and ends with one that
 * must. The order matters, because the screen opened first has to be dismissed and the payment
 * removed before the last return can succeed.
 */
import {act, renderHook} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {savePendingPayment} from '@/screens/shared/pendingPayments/savePendingPayment';
import {store} from '@/store';
import {removePayment} from '@/store/payments';
import {setHasPlayed} from '@/store/settings';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';
import {renderScreen} from '@/testing/screens';

import {useBackgroundWork} from './useBackgroundWork';

prepareBackend({signedInAs: 'ann'});
const device = globalThis.__sandbox!;

const minute = 60_000;
const countReviewRequests = () => device.getCalls('storeReview.request').length;

/** Returns to the app after `duration`, and waits until the debounced callbacks have run. */
async function leaveAndReturn(state: 'background' | 'inactive', duration: number) {
  // Freezes the clock, so the absence is exactly `duration`: 5 minutes is 300,000 ms, without
  // waiting that long.
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now());
  act(() => device.emitEvent('appState.onChange', state));
  now.mockReturnValue(Date.now() + duration);
  act(() => device.emitEvent('appState.onChange', 'active'));
  now.mockRestore();
  // Waits in real time, since only `Date.now` was mocked, not the timers.
  await act(() => new Promise<void>(resolve => setTimeout(resolve, 1200)));
}

test('useAppReviewPrompt asks for a review after a long absence, unless a screen is open or a payment is pending', async () => {
  await renderScreen({name: NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME});
  store.dispatch(setHasPlayed({hasPlayed: '2026-01-01T00:00:00Z'}));
  const doNothing = async () => {};
  const {unmount} = renderHook(
    () => useBackgroundWork({loadAppData: doNothing, updateConfiguration: doNothing}),
    {wrapper},
  );

  // The username screen is still open here.
  await leaveAndReturn('background', 5 * minute);
  await act(() => navigation.dismissAllModals());
  // The app only becomes `inactive`, not `background`, so these five minutes don't count.
  await leaveAndReturn('inactive', 5 * minute);
  // Three seconds is too short an absence.
  await leaveAndReturn('background', 3000);
  const playerId = store.getState().authentication.userId!;
  const paymentId = await savePendingPayment(
    {kind: 'withdrawal', method: 'paypal', withdrawalId: 'w1', playerId, amount: 500},
    Promise.resolve([]),
  );
  await leaveAndReturn('background', 5 * minute);
  store.dispatch(removePayment({id: paymentId!}));
  // Covers all four returns above.
  expect(countReviewRequests()).toBe(0);

  await leaveAndReturn('background', 5 * minute);
  expect(countReviewRequests()).toBe(1);
  unmount();
});
