import {Masks} from '@/constants/masks';
import {WithdrawalMethods} from '@/constants/payments';
import {PaymentAccountType, PaymentCardTypes} from '@/constants/schema';

import {toDecimal} from './decimals';
import type {Decimal} from './decimals';
import {isDefined} from './nullish';

/** Returns the number of a saved card for display: asterisks and the last four digits. */
export function obfuscateLastDigits({lastDigits, type}: {lastDigits: string | number; type: string}) {
  const hiddenDigits = type === PaymentCardTypes.AM ? '****** *' : '**** ';
  const visibleDigits = String(lastDigits).padStart(4, '0').slice(-4);
  return hiddenDigits + visibleDigits;
}

/** Returns whether the card is still valid. A card expires at the end of the month. */
export function checkCardExpiration({year, month}: {year: number | string; month: number | string}) {
  if (!/^\d{4}$/.test(String(year)) || !/^(0?[1-9]|1[0-2])$/.test(String(month))) return false;
  const now = new Date();
  const lastValidMonth = Number(year) * 12 + Number(month);
  const currentMonth = now.getFullYear() * 12 + now.getMonth() + 1;
  return lastValidMonth >= currentMonth;
}

export const isValidCVV = ({cvv, cardType}: {cvv?: string; cardType: string}) =>
  (cardType === PaymentCardTypes.AM ? /^\d{4}$/ : /^\d{3}$/).test(cvv ?? '');

/** Checks the amount of a deposit. All amounts are in cents. `isValid` ignores the player's own deposit limit. */
export function validateDeposits({
  depositAmount,
  min,
  max,
  userDepositLimit,
}: {
  depositAmount: Decimal;
  min?: number;
  max?: number;
  userDepositLimit?: number | null;
}) {
  const isAmountBelowMin = depositAmount.isNaN() || (isDefined(min) && depositAmount.lt(min));
  const isAmountAboveMax = isDefined(max) && depositAmount.gt(max);
  const isWithinMinAndMax = !isAmountBelowMin && !isAmountAboveMax;
  return {
    isAmountBelowMin,
    isAmountAboveMax,
    isAmountAboveUserLimit: Boolean(userDepositLimit) && depositAmount.gt(userDepositLimit ?? 0),
    isValid: isWithinMinAndMax,
  };
}

/** Converts a typed dollar amount to whole cents. Returns a NaN `Decimal` for invalid text. */
export const currencyStringToCents = (dollars?: string): Decimal =>
  toDecimal(dollars || 0)
    .times(100)
    .round();

export const currencyInputMask = Masks.CURRENCY_CENTS;

const isAccountType = (type: string): type is PaymentAccountType => Object.hasOwn(PaymentAccountType, type);

/** Returns the method for the withdrawal request, or undefined if the account doesn't support withdrawals. */
export const getWithdrawalRequestMethodFromAccount = (accountType: string) =>
  isAccountType(accountType) ? WithdrawalMethods[accountType] : undefined;
