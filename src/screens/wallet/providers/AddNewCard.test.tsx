/*
 * Renders the new card screen, plays the part of its web page by posting messages, and counts the
 * modals that open when two submissions arrive together.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {prepareBackend} from '@/testing/backend';
import {renderScreen} from '@/testing/screens';
import {Decimal} from '@/utils';

prepareBackend({signedInAs: 'ben'});

test('AddNewCard opens only one identity verification if the player presses Enter and the button at the same time', async () => {
  // The amount is in cents, so 25_00 gives the button its "DEPOSIT $25" label.
  await renderScreen({
    name: NAVIGATION_SCREENS.WALLET.ADD_NEW_CARD,
    inputs: {
      depositAmount: new Decimal(25_00),
      paySafeToken: 'a.merchant.key',
      paySafeEnv: 'TEST',
      cardCategory: 'debit_card',
      handleError: () => {},
      checkLocationAndSubmitDeposit: async () => {},
    },
  });
  // Finds the web view by a prop, to call its message handler directly.
  const {onMessage} = screen.UNSAFE_getByProps({textZoom: 100}).props;
  const post = (message: object) => onMessage({nativeEvent: {data: JSON.stringify(message)}});
  await act(async () => post({type: 'inputsValid'}));

  // Spies only now, so modals opened during setup aren't counted.
  const showModal = jest.spyOn(navigation, 'showModal');
  // A busy device can deliver both events before React re-renders.
  await act(async () => {
    // Both events share one `act`, so the press still sees the state from before the token
    // arrived.
    post({type: 'tokenSuccess', value: {token: 'a token', holderName: 'Ben'}});
    fireEvent.press(screen.getByRole('button', {name: 'DEPOSIT $25'}));
  });
  expect(showModal).toHaveBeenCalledTimes(1);
});
