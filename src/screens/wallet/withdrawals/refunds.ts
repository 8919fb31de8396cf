import {WithdrawalMethods} from '@/constants/payments';
import {t} from '@/i18n';
import type {CardRefund, Refund, WalletCard, WithdrawalRefunds, WithdrawalRequest} from '@/services/records';
import {toDecimal, type Decimal} from '@/utils';

import {getMethodConfig} from './methodConfigs';

export type Payout = {
  /** In cents. */
  withdrawalAmount: Decimal;
  withdrawalMethod: string;
  withdrawalPaymentMethodType?: string;
  /** The saved card that is paid to. */
  withdrawalPaymentMethod?: WalletCard;
};

/** An amount in cents and where it goes. */
export type RefundRow = {text: string; amount: Decimal};

/** Servers sign what leaves the wallet; players read how much it is. */
const sum = (refunds: Refund[]) =>
  refunds.reduce((total, {amount}) => total.plus(toDecimal(amount).abs()), toDecimal(0));

/** What a server leaves out follows from the amount that was asked for. */
export function getWithdrawalAmounts(
  {totalAmount, withdrawalAmount, refunds}: Partial<WithdrawalRequest>,
  asked: Decimal,
) {
  const total = toDecimal(totalAmount ?? asked);
  const refunded = sum(Object.values(refunds ?? {}).flat());
  return {
    totalAmount: total,
    withdrawalAmount: toDecimal(withdrawalAmount ?? total.abs().minus(refunded)),
  };
}

/** All refunds to one card stand together. */
function cardRows(refunds: CardRefund[]): RefundRow[] {
  const cards = new Map<string, CardRefund[]>();
  for (const refund of refunds) {
    cards.set(refund.paymentMethodId, [...(cards.get(refund.paymentMethodId) ?? []), refund]);
  }
  return [...cards.values()].map(ofCard => ({
    text: t('wallet.withdrawals.table.refundCard', {lastDigits: ofCard[0]!.lastDigits}),
    amount: sum(ofCard),
  }));
}

function sumRow(i18nKey: string, refunds: Refund[]): RefundRow[] {
  const amount = sum(refunds);
  return amount.gt(0) ? [{text: t(i18nKey), amount}] : [];
}

/** Where the money of a withdrawal goes: what is paid out first, then what returns to where deposits came from. */
export function getRefundRows({
  withdrawalAmount,
  creditCards = [],
  paypal = [],
  achs = [],
  venmos = [],
  ...payout
}: Payout & WithdrawalRefunds): RefundRow[] {
  const {lastDigits} = payout.withdrawalPaymentMethod ?? {};
  const textKey =
    getMethodConfig(payout.withdrawalMethod)?.getRowTextKey?.(payout.withdrawalPaymentMethodType) ??
    'wallet.withdrawals.table.withdrawalFallback';
  const paidOut = {text: t(textKey, {lastDigits}), amount: withdrawalAmount.abs()};
  return [
    ...(payout.withdrawalMethod === WithdrawalMethods.FULLY_REFUNDED ? [] : [paidOut]),
    ...cardRows(creditCards),
    ...sumRow('wallet.withdrawals.table.refundPaypal', paypal),
    ...sumRow('wallet.withdrawals.table.refundVenmo', venmos),
    ...achs.map(refund => ({text: t('wallet.withdrawals.table.refundACH'), amount: sum([refund])})),
  ];
}
