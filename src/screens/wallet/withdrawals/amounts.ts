import type {AmountLimits} from '@/services/records';
import type {Decimal} from '@/utils';

type Limits = {
  /** The part of the balance that can be withdrawn, in cents. */
  withdrawable?: number;
  /** Limits for a single withdrawal, in cents. A `max` of 0 means no maximum. */
  limits?: Partial<AmountLimits>;
};

export const isBelowMinimum = (amount: Decimal, {min}: Partial<AmountLimits> = {}) =>
  amount.isNaN() || (min !== undefined && amount.lt(min));

export function getAmountError(amount: Decimal, {withdrawable = 0, limits = {}}: Limits) {
  if (withdrawable <= 0 || amount.gt(withdrawable)) {
    return {i18nKey: 'wallet.withdrawals.errors.aboveLimit', additionalOptions: {max: withdrawable}};
  }
  if (limits.max && amount.gt(limits.max)) {
    return {
      i18nKey: 'wallet.withdrawals.errors.aboveTransactionLimit',
      additionalOptions: {max: limits.max},
    };
  }
  if (isBelowMinimum(amount, limits)) {
    return {i18nKey: 'wallet.withdrawals.errors.belowLimit', additionalOptions: {min: limits.min ?? 0}};
  }
  return undefined;
}
