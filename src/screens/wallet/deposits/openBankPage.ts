import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2} from '@/navigation';

import type {BankMethod} from './types';

export type BankPage = {
  method: BankMethod;
  /** HTML of the provider's page for this order. */
  html: string;
  /** Called with `true` when the player interacts with the page, and with `false` when they exit without paying. */
  onMayBePayingChange: (mayBePaying: boolean) => void;
  /** Called when the player retries after the OS has terminated the page. The modal then closes. */
  onTryAgain: () => void;
};

/**
 * The result of the bank's page:
 * - `complete`: the player has paid. The identifier is empty if the page didn't report one.
 * - `error`: the bank reported an error without details.
 * - `closed`: the player closed the page, possibly after paying.
 */
export type BankPageResult =
  {status: 'complete'; paymentIdentifier: string} | {status: 'error'} | {status: 'closed'};

/** Opens the provider's page for bank and Venmo payments, and resolves when it reports a result or closes. */
export const openBankPage = (page: BankPage) =>
  new Promise<BankPageResult>(resolve =>
    openModalV2({
      screen: NAVIGATION_SCREENS.WALLET.DEPOSIT_MODAL_MONEYLINE,
      inputs: {
        ...page,
        onSuccess: paymentIdentifier => resolve({status: 'complete', paymentIdentifier}),
        onError: () => resolve({status: 'error'}),
        onCancel: () => resolve({status: 'closed'}),
      },
    }),
  );
