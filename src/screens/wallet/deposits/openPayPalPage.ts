import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2} from '@/navigation';
import type {PayPalOrder} from '@/services/records';
import {sleep} from '@/utils';

import type {DepositFailure} from './types';

type PayPalPageResult =
  | {status: 'approved'; orderId: string}
  | {status: 'failed'; error: DepositFailure['error']}
  | {status: 'closed'};

/**
 * In milliseconds. The PayPal screen calls `onCancel` whenever it closes, so we wait briefly for `onSuccess` or
 * `onError`.
 */
const cancelDelay = 100;

/** Opens the PayPal page where the player approves the order, and resolves when it closes. */
export const openPayPalPage = ({approvalURL, successURL, cancelURL}: PayPalOrder) =>
  new Promise<PayPalPageResult>(resolve =>
    openModalV2({
      screen: NAVIGATION_SCREENS.WALLET.PAYPAL,
      inputs: {
        paypalAuthURI: approvalURL,
        successURL,
        cancelURL,
        onSuccess: ({orderId}) => resolve({status: 'approved', orderId}),
        onError: error => resolve({status: 'failed', error}),
        onCancel: () => void sleep(cancelDelay).then(() => resolve({status: 'closed'})),
      },
    }),
  );
