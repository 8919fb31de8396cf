import type {AmountLimits} from '@/services/records';
import type {Decimal} from '@/utils';

type Bounds = {
  /** What the player could withdraw at most. */
  withdrawable?: number;
  /** For one withdrawal; each may be missing. */
  limits?: Partial<AmountLimits>;
};

/** A withdrawal needs an amount of at least so many cents. */
export const isBelowMinimum = (amount: Decimal, {min}: Partial<AmountLimits> = {}) =>
  amount.isNaN() || (min !== undefined && amount.lt(min));

/** Why that many cents can't be withdrawn, as a text for the player; nothing when they can. */
export function getAmountError(amount: Decimal, {withdrawable = 0, limits = {}}: Bounds) {
  if (withdrawable <= 0 || amount.gt(withdrawable)) {
    return {i18nKey: 'wallet.withdrawals.errors.aboveLimit', additionalOptions: {max: withdrawable}};
  }
  if (limits.max && amount.gt(limits.max)) {
    return {
      i18nKey: 'wallet.withdrawals.errors.aboveTransactionLimit',
      additionalOptions: {max: limits.max},
    };
  }
  if (!isBelowMinimum(amount, limits)) return undefined;
  return {i18nKey: 'wallet.withdrawals.errors.belowLimit', additionalOptions: {min: limits.min ?? 0}};
}
