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

/** What holds whatever the server says of a method. */
export type MethodOverrides = {
  /** Money goes only to accounts that were saved before. */
  requiresWithdrawalAccount?: boolean;
  disabled?: boolean;
};

/** A button by which players choose the way. */
type Choice = MethodKey & {
  /** Of the title; the subtitle's begins the same. */
  textKey: string;
  icon?: ReactElement;
  extraIcons?: ReactElement[];
  overrides?: MethodOverrides;
};

type Begun = {
  request: WithdrawalRequest;
  inputs: WithdrawalInputs;
  withdrawalAmount: Decimal;
  /** What the player has pressed. */
  paymentMethod: PaymentMethodType;
  /** The cards that money can be sent to. */
  accounts: WalletCard[];
};

type WithdrawalWay = {
  getButtonConfigs: () => Choice[];
  /** The page on which the withdrawal goes on. */
  getScreen: (begun: Begun) => ScreenLayout;
  /** What the review calls the money that goes this way. */
  getRowTextKey?: (paymentMethodType?: string) => string | undefined;
};

/** Each way to withdraw, in the order of those to which the server gives the same priority. */
export const withdrawalMethodConfigs: Record<WithdrawalMethods, WithdrawalWay> = {
  [WithdrawalMethods.MONEYLINE]: {
    getButtonConfigs: () => [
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
      // The provider's page knows these two only.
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
    getButtonConfigs: () => [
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
    getButtonConfigs: () => [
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
    getButtonConfigs: () => [
      {
        account: PaymentAccountType.PAYSAFE,
        paymentMethod: PaymentMethodType.DEBIT_CARD,
        textKey: 'wallet.withdrawals.paysafe.debitCard.button',
        icon: <GenericCardIcon width={scaledWidth(24)} color={COLORS.PRIMARY_TEXT} />,
        overrides: {requiresWithdrawalAccount: true},
      },
      {
        account: PaymentAccountType.PAYSAFE,
        paymentMethod: PaymentMethodType.CREDIT_CARD,
        textKey: 'wallet.withdrawals.paysafe.button',
        // Refunds to credit cards are made before any payout; nobody asks for them.
        overrides: {disabled: true},
      },
    ],
    getScreen: ({inputs, withdrawalAmount, paymentMethod: method, accounts}) => ({
      name: WALLET.PAYSAFE_WITHDRAWAL,
      inputs: {...inputs, withdrawalAmount, method, accounts},
    }),
    getRowTextKey: () => 'wallet.withdrawals.table.withdrawalPushToDebit',
  },
  // Only the server chooses it, where all of the money returns to where deposits came from.
  [WithdrawalMethods.FULLY_REFUNDED]: {
    getButtonConfigs: () => [],
    getScreen: ({request: {refunds}, inputs, withdrawalAmount}) => ({
      name: WALLET.WITHDRAWAL_REFUNDS,
      inputs: {...inputs, withdrawalAmount, withdrawalMethod: WithdrawalMethods.FULLY_REFUNDED, refunds},
    }),
  },
};

const isKnown = (method: string): method is WithdrawalMethods =>
  Object.hasOwn(withdrawalMethodConfigs, method);

/** Servers may name one that this client doesn't know. */
export const getMethodConfig = (method: string) =>
  isKnown(method) ? withdrawalMethodConfigs[method] : undefined;
