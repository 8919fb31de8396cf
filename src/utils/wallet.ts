import {Masks} from '@/constants/masks';
import {WithdrawalMethods} from '@/constants/payments';
import {PaymentAccountType, PaymentCardTypes} from '@/constants/schema';

import {toDecimal} from './decimals';
import type {Decimal} from './decimals';
import {isDefined} from './nullish';

/** A saved card's number as it is shown: stars, then the last four digits. */
export function obfuscateLastDigits({lastDigits, type}: {lastDigits: string | number; type: string}) {
  const stars = type === PaymentCardTypes.AM ? '****** *' : '**** ';
  return stars + String(lastDigits).padStart(4, '0').slice(-4);
}

/** Whether the card is still valid: it is until the end of its last month. */
export function checkCardExpiration({year, month}: {year: number | string; month: number | string}) {
  if (!/^\d{4}$/.test(String(year)) || !/^(0?[1-9]|1[0-2])$/.test(String(month))) return false;
  const now = new Date();
  return Number(year) * 12 + Number(month) >= now.getFullYear() * 12 + now.getMonth() + 1;
}

export const isValidCVV = ({cvv, cardType}: {cvv?: string; cardType: string}) =>
  (cardType === PaymentCardTypes.AM ? /^\d{4}$/ : /^\d{3}$/).test(cvv ?? '');

/** All amounts in cents. The player's own limit is reported apart: the amount stays valid. */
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
  return {
    isAmountBelowMin,
    isAmountAboveMax,
    isAmountAboveUserLimit: Boolean(userDepositLimit) && depositAmount.gt(userDepositLimit ?? 0),
    isValid: !isAmountBelowMin && !isAmountAboveMax,
  };
}

/** A typed dollar amount in whole cents; not a number when the text is none. */
export const currencyStringToCents = (dollars?: string): Decimal =>
  toDecimal(dollars || 0)
    .times(100)
    .round();

/** The mask of an amount that is typed with its cents. */
export const currencyInputMask = Masks.CURRENCY_CENTS;

const isAccountType = (type: string): type is PaymentAccountType => Object.hasOwn(PaymentAccountType, type);

/** How a withdrawal to that account is asked for. */
export const getWithdrawalRequestMethodFromAccount = (accountType: string) =>
  isAccountType(accountType) ? WithdrawalMethods[accountType] : undefined;
