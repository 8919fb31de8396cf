import {act, renderHook} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {savePendingPayment} from '@/screens/shared/pendingPayments/pendingPayments';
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
const requests = () => device.getCalls('storeReview.request').length;

/** Leaves the client in front, and long enough for whatever follows a return. */
async function leave(state: 'background' | 'inactive', duration: number) {
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now());
  act(() => device.emitEvent('appState.onChange', state));
  now.mockReturnValue(Date.now() + duration);
  act(() => device.emitEvent('appState.onChange', 'active'));
  now.mockRestore();
  await act(() => new Promise<void>(resolve => setTimeout(resolve, 1200)));
}

test('a rating is asked for when a player is back, and never above anything', async () => {
  await renderScreen({name: NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME});
  store.dispatch(setHasPlayed({hasPlayed: '2026-01-01T00:00:00Z'}));
  const nothing = async () => {};
  const {unmount} = renderHook(
    () => useBackgroundWork({loadAppData: nothing, updateConfiguration: nothing}),
    {wrapper},
  );

  await leave('background', 5 * minute);
  await act(() => navigation.dismissAllModals());
  await leave('inactive', 5 * minute);
  await leave('background', 3000);
  const playerId = store.getState().authentication.userId!;
  const payment = await savePendingPayment(
    {kind: 'withdrawal', method: 'paypal', withdrawalId: 'w1', playerId, amount: 500},
    Promise.resolve([]),
  );
  await leave('background', 5 * minute);
  store.dispatch(removePayment({id: payment!}));
  expect(requests()).toBe(0);

  await leave('background', 5 * minute);
  expect(requests()).toBe(1);
  unmount();
});
