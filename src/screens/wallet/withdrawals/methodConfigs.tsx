import type {ReactElement} from 'react';

import {GenericCardIcon, Landmark, PayNearMeIcon, PayPalIcon, Venmo} from '@/components';
import {PaymentMethod, WithdrawalMethods} from '@/constants/payments';
import {PaymentAccountType, PaymentMethodType} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {ScreenLayout} from '@/platform/navigation/types';
import type {WalletCard, WithdrawalRequest} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';
import type {Decimal} from '@/utils';

import {renderBankIcons} from '../shared/renderBankIcons';
import type {WithdrawalInputs} from './types';

const {WALLET} = NAVIGATION_SCREENS;

export type MethodKey = {account: PaymentAccountType; paymentMethod: PaymentMethodType};

/** The button that selects a method on the withdrawal screen. */
export type MethodButton = MethodKey & {
  /** Translation key of the title. The optional subtitle has the same key with the suffix `Subtitle`. */
  textKey: string;
  icon?: ReactElement;
  extraIcons?: ReactElement[];
  /** Hides the button from players who haven't saved an account for the method. */
  requiresWithdrawalAccount?: boolean;
  disabled?: boolean;
};

type CreatedWithdrawal = {
  request: WithdrawalRequest;
  inputs: WithdrawalInputs;
  withdrawalAmount: Decimal;
  /** The method that the player selected. */
  paymentMethod: PaymentMethodType;
  /** Saved debit cards that can receive money. */
  accounts: WalletCard[];
};

type WithdrawalMethodConfig = {
  getButtons: () => MethodButton[];
  /** Returns the screen that opens after the server has created the withdrawal. */
  getScreen: (withdrawal: CreatedWithdrawal) => ScreenLayout;
  /** Returns the translation key for the payout's row in the confirmation table. */
  getRowTextKey?: (paymentMethodType?: string) => string | undefined;
};

/** The server selects one of these methods for each withdrawal. Buttons with the same priority appear in this order. */
export const withdrawalMethodConfigs: Record<WithdrawalMethods, WithdrawalMethodConfig> = {
  [WithdrawalMethods.MONEYLINE]: {
    getButtons: () => [
      {
        account: PaymentAccountType.MONEYLINE,
        paymentMethod: PaymentMethodType.ACH,
        textKey: 'wallet.withdrawals.ach.button',
        icon: <PayNearMeIcon width={scaledWidth(24)} />,
        extraIcons: renderBankIcons(),
      },
      {
        account: PaymentAccountType.MONEYLINE,
        paymentMethod: PaymentMethodType.VENMO,
        textKey: 'wallet.withdrawals.venmo.button',
        icon: <Venmo width={scaledWidth(24)} />,
      },
    ],
    getScreen: ({request: {smartToken}, inputs, paymentMethod}) => {
      // The provider's page supports only these two methods.
      const method = paymentMethod === PaymentMethodType.VENMO ? PaymentMethod.VENMO : PaymentMethod.ACH;
      return {name: WALLET.WITHDRAW_MODAL_MONEYLINE, inputs: {...inputs, method, smartToken}};
    },
    getRowTextKey: type => {
      if (type === PaymentMethodType.ACH) return 'wallet.withdrawals.table.withdrawalACH';
      if (type === PaymentMethodType.VENMO) return 'wallet.withdrawals.table.withdrawalVenmo';
      return undefined;
    },
  },
  [WithdrawalMethods.PAYPAL]: {
    getButtons: () => [
      {
        account: PaymentAccountType.PAYPAL,
        paymentMethod: PaymentMethodType.PAYPAL,
        textKey: 'wallet.withdrawals.paypal.button',
        icon: <PayPalIcon width={scaledWidth(24)} />,
      },
    ],
    getScreen: ({inputs}) => ({name: WALLET.WITHDRAWAL_PAYPAL, inputs}),
    getRowTextKey: () => 'wallet.withdrawals.table.withdrawalPaypal',
  },
  [WithdrawalMethods.INTERCHECKS]: {
    getButtons: () => [
      {
        account: PaymentAccountType.INTERCHECKS,
        paymentMethod: PaymentMethodType.ACH,
        textKey: 'wallet.withdrawals.interchecks.button',
        icon: <Landmark width={scaledWidth(24)} />,
      },
    ],
    getScreen: ({request: {interchecksPaymentUIUrl, interchecksSuccessUIUrl}, inputs, withdrawalAmount}) => ({
      name: WALLET.INTERCHECKS_WITHDRAWALS,
      inputs: {...inputs, withdrawalAmount, interchecksPaymentUIUrl, interchecksSuccessUIUrl},
    }),
    getRowTextKey: () => 'wallet.withdrawals.table.withdrawalInterchecks',
  },
  [WithdrawalMethods.PAYSAFE]: {
    getButtons: () => [
      {
        account: PaymentAccountType.PAYSAFE,
        paymentMethod: PaymentMethodType.DEBIT_CARD,
        textKey: 'wallet.withdrawals.paysafe.debitCard.button',
        icon: <GenericCardIcon width={scaledWidth(24)} color={COLORS.PRIMARY_TEXT} />,
        requiresWithdrawalAccount: true,
      },
      {
        account: PaymentAccountType.PAYSAFE,
        paymentMethod: PaymentMethodType.CREDIT_CARD,
        textKey: 'wallet.withdrawals.paysafe.button',
        // Players can't select this method. The server refunds credit cards automatically before the payout.
        disabled: true,
      },
    ],
    getScreen: ({inputs, withdrawalAmount, paymentMethod: method, accounts}) => ({
      name: WALLET.PAYSAFE_WITHDRAWAL,
      inputs: {...inputs, withdrawalAmount, method, accounts},
    }),
    getRowTextKey: () => 'wallet.withdrawals.table.withdrawalPushToDebit',
  },
  // The server selects this method when refunds of earlier deposits cover the whole amount.
  [WithdrawalMethods.FULLY_REFUNDED]: {
    getButtons: () => [],
    getScreen: ({request: {refunds}, inputs, withdrawalAmount}) => ({
      name: WALLET.WITHDRAWAL_REFUNDS,
      inputs: {...inputs, withdrawalAmount, withdrawalMethod: WithdrawalMethods.FULLY_REFUNDED, refunds},
    }),
  },
};

const isSupportedMethod = (method: string): method is WithdrawalMethods =>
  Object.hasOwn(withdrawalMethodConfigs, method);

/** Returns undefined for methods that this version of the app doesn't support. */
export const getMethodConfig = (method: string) =>
  isSupportedMethod(method) ? withdrawalMethodConfigs[method] : undefined;
