import {PaymentMethod, WithdrawalMethods} from '@/constants/payments';
import {t} from '@/i18n';
import type {CardRefund, Refund, WalletCard, WithdrawalRefunds, WithdrawalRequest} from '@/services/records';
import {toDecimal, type Decimal} from '@/utils';

import type {DepositScreenMethod} from '../deposits/types';
import {getMethodConfig} from './methodConfigs';

export type Payout = {
  /** In cents. */
  withdrawalAmount: Decimal;
  withdrawalMethod: string;
  withdrawalPaymentMethodType?: string;
  /** The saved card that receives the payout. */
  withdrawalPaymentMethod?: WalletCard;
};

/** `text` names the recipient. `amount` is in cents. */
type RefundRow = {text: string; amount: Decimal};

/** The list with the refunds of each deposit method. `getRefundRows` must show all of them. */
type RefundLists = {
  [PaymentMethod.EXISTING_CARD]: 'creditCards';
  [PaymentMethod.PAYPAL]: 'paypal';
  [PaymentMethod.VENMO]: 'venmos';
  [PaymentMethod.ACH]: 'achs';
};

/** Ignores the signs, because the server sends negative amounts for money that leaves the wallet. */
const sumRefunds = (refunds: Refund[]) =>
  refunds.reduce((total, {amount}) => total.plus(toDecimal(amount).abs()), toDecimal(0));

/** Returns the total and the payout of a request. Calculates amounts that the server left out. */
export function getWithdrawalAmounts(
  {totalAmount, withdrawalAmount, refunds}: Partial<WithdrawalRequest>,
  requestedAmount: Decimal,
) {
  const total = toDecimal(totalAmount ?? requestedAmount);
  const refunded = sumRefunds(Object.values(refunds ?? {}).flat());
  return {
    totalAmount: total,
    withdrawalAmount: toDecimal(withdrawalAmount ?? total.abs().minus(refunded)),
  };
}

/** Returns one row for the payout, followed by the refunds of earlier deposits. */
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
  const payoutRow = {text: t(textKey, {lastDigits}), amount: withdrawalAmount.abs()};
  const isFullyRefunded = payout.withdrawalMethod === WithdrawalMethods.FULLY_REFUNDED;
  const refundRows: Record<keyof WithdrawalRefunds | RefundLists[DepositScreenMethod], RefundRow[]> = {
    creditCards: getCardRefundRows(creditCards),
    paypal: getTotalRefundRow('wallet.withdrawals.table.refundPaypal', paypal),
    venmos: getTotalRefundRow('wallet.withdrawals.table.refundVenmo', venmos),
    achs: achs.map(refund => ({
      text: t('wallet.withdrawals.table.refundACH'),
      amount: sumRefunds([refund]),
    })),
  };
  return [...(isFullyRefunded ? [] : [payoutRow]), ...Object.values(refundRows).flat()];
}

/** Combines refunds to the same card into one row. */
function getCardRefundRows(refunds: CardRefund[]): RefundRow[] {
  const refundsByCard = new Map<string, CardRefund[]>();
  for (const refund of refunds) {
    const previousRefunds = refundsByCard.get(refund.paymentMethodId) ?? [];
    refundsByCard.set(refund.paymentMethodId, [...previousRefunds, refund]);
  }
  return [...refundsByCard.values()].map(cardRefunds => ({
    text: t('wallet.withdrawals.table.refundCard', {lastDigits: cardRefunds[0]!.lastDigits}),
    amount: sumRefunds(cardRefunds),
  }));
}

function getTotalRefundRow(i18nKey: string, refunds: Refund[]): RefundRow[] {
  const amount = sumRefunds(refunds);
  return amount.gt(0) ? [{text: t(i18nKey), amount}] : [];
}
