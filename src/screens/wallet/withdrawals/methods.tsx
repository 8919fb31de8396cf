import type {ReactElement} from 'react';

import {GenericCardIcon, Landmark, PayNearMeIcon, PayPalIcon, Venmo} from '@/components';
import {PaymentAccountType, PaymentMethodType} from '@/constants/schema';
import {t} from '@/i18n';
import type {WithdrawalConfiguration, WithdrawalMethodSettings} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';

import {bankIcons} from '../shared/bankIcons';
import {AcceptedCreditCards} from '../shared/cardBrands';

type Account = {account: PaymentAccountType; paymentMethod: PaymentMethodType};

/** What holds whatever the server says of a method. */
type Fixed = {
  /** Money goes only to accounts that were saved before. */
  requiresWithdrawalAccount?: boolean;
  disabled?: boolean;
};

type Row = Account & {
  /** Of the title; the subtitle's begins the same. */
  textKey: string;
  icon?: ReactElement;
  extraIcons?: ReactElement[];
  fixed?: Fixed;
};

export type OfferedMethod = Account &
  Fixed &
  Partial<WithdrawalMethodSettings> & {
    title: string;
    subtitle: string;
    icon?: ReactElement;
    extraIcons?: ReactElement[];
    isVisible: boolean;
  };

const {INTERCHECKS, MONEYLINE, PAYPAL, PAYSAFE} = PaymentAccountType;

/** In the order of methods to which the server gives the same priority. */
const allRows = (): Row[] => [
  {
    account: MONEYLINE,
    paymentMethod: PaymentMethodType.ACH,
    textKey: 'wallet.withdrawals.ach.button',
    icon: <PayNearMeIcon width={scaledWidth(24)} />,
    extraIcons: bankIcons(),
  },
  {
    account: MONEYLINE,
    paymentMethod: PaymentMethodType.VENMO,
    textKey: 'wallet.withdrawals.venmo.button',
    icon: <Venmo width={scaledWidth(24)} />,
  },
  {
    account: PAYPAL,
    paymentMethod: PaymentMethodType.PAYPAL,
    textKey: 'wallet.withdrawals.paypal.button',
    icon: <PayPalIcon width={scaledWidth(24)} />,
  },
  {
    account: INTERCHECKS,
    paymentMethod: PaymentMethodType.ACH,
    textKey: 'wallet.withdrawals.interchecks.button',
    icon: <Landmark width={scaledWidth(24)} />,
  },
  {
    account: PAYSAFE,
    paymentMethod: PaymentMethodType.DEBIT_CARD,
    textKey: 'wallet.withdrawals.paysafe.debitCard.button',
    icon: <GenericCardIcon width={scaledWidth(24)} color={COLORS.PRIMARY_TEXT} />,
    fixed: {requiresWithdrawalAccount: true},
  },
  {
    account: PAYSAFE,
    paymentMethod: PaymentMethodType.CREDIT_CARD,
    textKey: 'wallet.withdrawals.paysafe.button',
    // Refunds to credit cards are made before any payout; nobody asks for them.
    fixed: {disabled: true},
  },
];

const brandsOf = (acceptedCards: WithdrawalMethodSettings['acceptedCards']) =>
  acceptedCards && [<AcceptedCreditCards key="brands" acceptedCards={acceptedCards.slice(0, 4)} />];

export const settingsOf = ({withdrawalMethods}: Partial<WithdrawalConfiguration>, row: Account) =>
  withdrawalMethods?.[row.account]?.[row.paymentMethod];

const accountsOf = ({withdrawalAccounts}: Partial<WithdrawalConfiguration>, row: Account) =>
  withdrawalAccounts?.[row.account]?.[row.paymentMethod] ?? [];

/** Those that money can be sent to. */
export const debitCardsOf = ({withdrawalAccounts}: Partial<WithdrawalConfiguration>) =>
  withdrawalAccounts?.PAYSAFE?.debit_card ?? [];

/** Every method as the server describes it, the preferred ones first. Those that this player can't use are hidden. */
export function sortMethods(configuration: Partial<WithdrawalConfiguration>, isVerified: boolean) {
  const methods = allRows().map(({textKey, fixed, ...row}): OfferedMethod => {
    const settings = settingsOf(configuration, row);
    const method = {
      title: t(textKey),
      // Most have none yet. One that is added to the texts needs no new client.
      subtitle: t(`${textKey}Subtitle`, ''),
      extraIcons: brandsOf(settings?.acceptedCards),
      ...row,
      ...settings,
      ...fixed,
    };
    const isVisible =
      method.isEnabled === true &&
      (isVerified || !method.requiresVerification) &&
      (!method.requiresWithdrawalAccount || accountsOf(configuration, row).length > 0);
    return {...method, isVisible};
  });
  return methods.sort((one, other) => (other.priority ?? 0) - (one.priority ?? 0));
}
