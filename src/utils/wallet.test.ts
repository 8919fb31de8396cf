/*
 * Checks the card, deposit and withdrawal helpers, mostly at their limits: the last minute of a
 * month, amounts one cent outside the range, and half cents. Amounts go in as `Decimal` values or
 * typed text, and the expected values are plain numbers in cents.
 */
import {toDecimal} from './decimals';
import {
  checkCardExpiration,
  currencyStringToCents,
  getWithdrawalRequestMethodFromAccount,
  isValidCVV,
  obfuscateLastDigits,
  validateDeposits,
} from './wallet';

test('obfuscateLastDigits hides all but the last four digits of a card', () => {
  expect(obfuscateLastDigits({lastDigits: '4242', type: 'VI'})).toBe('**** 4242');
  expect(obfuscateLastDigits({lastDigits: '1005', type: 'AM'})).toBe('****** *1005');
  // A number can't keep leading zeros, so 42 stands for the digits 0042.
  expect(obfuscateLastDigits({lastDigits: 42, type: 'MC'})).toBe('**** 0042');
});

test('checkCardExpiration accepts cards until the end of their last month', () => {
  // Months count from 0 in `Date`, so this is the last minute of January 2026.
  jest.useFakeTimers({now: new Date(2026, 0, 31, 23, 59)});
  expect(checkCardExpiration({year: 2026, month: 1})).toBe(true);
  expect(checkCardExpiration({year: '2026', month: '01'})).toBe(true);
  // Months are compared as one count: 2025 * 12 + 12 = 24312 is just below the current 2026 * 12 +
  // 1 = 24313.
  expect(checkCardExpiration({year: 2025, month: 12})).toBe(false);
  // Month 13 would count as later than now, so only the check of the format rejects it.
  expect(checkCardExpiration({year: 2026, month: 13})).toBe(false);
  expect(checkCardExpiration({year: '', month: ''})).toBe(false);
  jest.useRealTimers();
});

test('isValidCVV requires four digits for American Express cards, and three for others', () => {
  const codes = ['', '123', '1234', '12a', undefined];
  expect(codes.filter(cvv => isValidCVV({cvv, cardType: 'VI'}))).toEqual(['123']);
  expect(codes.filter(cvv => isValidCVV({cvv, cardType: 'AM'}))).toEqual(['1234']);
});

const validResult = {
  isAmountBelowMin: false,
  isAmountAboveMax: false,
  isAmountAboveUserLimit: false,
  isValid: true,
};

// Both limits are inclusive. NaN counts as below the minimum, because comparing it with a limit
// would find no violation. Exceeding the player's own limit leaves `isValid` true, and a limit of
// 0 means that there is none.
test.each([
  [10000, {}, validResult],
  [1000, {}, validResult],
  [10001, {}, {...validResult, isAmountAboveMax: true, isValid: false}],
  [999, {}, {...validResult, isAmountBelowMin: true, isValid: false}],
  [NaN, {}, {...validResult, isAmountBelowMin: true, isValid: false}],
  [6000, {userDepositLimit: 5000}, {...validResult, isAmountAboveUserLimit: true}],
  [6000, {userDepositLimit: 0}, validResult],
  [1, {min: undefined}, validResult],
  [99999, {max: undefined}, validResult],
])(
  'validateDeposits returns which limits a deposit of %d cents violates, with the options %j',
  (amount, limits, result) => {
    // The options come last so that an explicit undefined removes a default limit.
    expect(validateDeposits({depositAmount: toDecimal(amount), min: 1000, max: 10000, ...limits})).toEqual(
      result,
    );
  },
);

// Half a cent rounds up: 12.345 dollars are 1234.5 cents and become 1235. Empty text counts as 0,
// but a lone "." reaches the parser and gives NaN.
test.each([
  ['12.345', 1235],
  ['0.005', 1],
  ['12.', 1200],
  ['', 0],
  [undefined, 0],
  ['.', NaN],
  ['1,000', NaN],
])('currencyStringToCents converts the typed amount %j to %d cents', (text, cents) => {
  // `toBe` compares with `Object.is`, so NaN equals NaN here.
  expect(currencyStringToCents(text).toNumber()).toBe(cents);
});

// Type names are case-sensitive. "toString" exists on every ordinary object by inheritance, so it
// checks that only own keys count.
test('getWithdrawalRequestMethodFromAccount returns undefined for accounts that do not support withdrawals', () => {
  const types = ['PAYPAL', 'MONEYLINE', 'FULLY_REFUNDED', 'paypal', 'toString'];
  expect(types.map(getWithdrawalRequestMethodFromAccount)).toEqual([
    'paypal',
    'moneyline',
    undefined,
    undefined,
    undefined,
  ]);
});
