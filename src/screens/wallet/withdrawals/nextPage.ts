/*
 * Turns the server's answer to a withdrawal request into the screen that continues it, along with
 * that screen's inputs. The request ID, the total and the handlers are gathered once and go to
 * every screen, while the payout amount, saved cards, page URLs or token are added only in the
 * cases that pass them on. The result is undefined when the request has no ID or its method
 * matches no case, so callers must check it before they navigate.
 */
import {PaymentMethod, WithdrawalMethods} from '@/constants/payments';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {ScreenLayout} from '@/platform/navigation/types';
import type {WalletCard, WithdrawalRequest} from '@/services/records';
import type {Decimal} from '@/utils';

import type {OfferedMethod} from './methods';
import {amountsOf} from './refunds';
import type {WithdrawalHandlers} from './types';

const {WALLET} = NAVIGATION_SCREENS;

/** The page on which a withdrawal goes on. The server decides how it pays, whatever the player has pressed. */
export function nextPage(
  request: WithdrawalRequest,
  {paymentMethod}: Pick<OfferedMethod, 'paymentMethod'>,
  accounts: WalletCard[],
  asked: Decimal,
  handlers: WithdrawalHandlers,
): ScreenLayout | undefined {
  const {_id: withdrawalRequestId, method, smartToken, refunds} = request;
  if (!withdrawalRequestId) return undefined;
  const {totalAmount, withdrawalAmount} = amountsOf(request, asked);
  const inputs = {withdrawalRequestId, totalAmount, ...handlers};

  switch (method) {
    case WithdrawalMethods.FULLY_REFUNDED:
      return {
        name: WALLET.WITHDRAWAL_REFUNDS,
        inputs: {...inputs, withdrawalAmount, withdrawalMethod: method, refunds},
      };
    case WithdrawalMethods.PAYPAL:
      return {name: WALLET.WITHDRAWAL_PAYPAL, inputs};
    case WithdrawalMethods.INTERCHECKS: {
      const {interchecksPaymentUIUrl, interchecksSuccessUIUrl} = request;
      return {
        name: WALLET.INTERCHECKS_WITHDRAWALS,
        inputs: {...inputs, withdrawalAmount, interchecksPaymentUIUrl, interchecksSuccessUIUrl},
      };
    }
    // The player's own choice matters again here: Venmo stays Venmo, and any other pressed method,
    // such as a debit card, goes on as ACH.
    case WithdrawalMethods.MONEYLINE: {
      // The provider's page knows these two only.
      const bankMethod = paymentMethod === PaymentMethod.VENMO ? PaymentMethod.VENMO : PaymentMethod.ACH;
      return {name: WALLET.WITHDRAW_MODAL_MONEYLINE, inputs: {...inputs, method: bankMethod, smartToken}};
    }
    case WithdrawalMethods.PAYSAFE:
      return {
        name: WALLET.PAYSAFE_WITHDRAWAL,
        inputs: {...inputs, withdrawalAmount, method: paymentMethod, accounts},
      };
    default:
      return undefined;
  }
}
