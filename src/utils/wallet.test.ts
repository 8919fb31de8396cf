import {toDecimal} from './decimals';
import {
  checkCardExpiration,
  currencyStringToCents,
  getWithdrawalRequestMethodFromAccount,
  isValidCVV,
  obfuscateLastDigits,
  validateDeposits,
} from './wallet';

test('saved cards show their last digits only', () => {
  expect(obfuscateLastDigits({lastDigits: '4242', type: 'VI'})).toBe('**** 4242');
  expect(obfuscateLastDigits({lastDigits: '1005', type: 'AM'})).toBe('****** *1005');
  expect(obfuscateLastDigits({lastDigits: 42, type: 'MC'})).toBe('**** 0042');
});

test('a card is valid until its month is over', () => {
  jest.useFakeTimers({now: new Date(2026, 0, 31, 23, 59)});
  expect(checkCardExpiration({year: 2026, month: 1})).toBe(true);
  expect(checkCardExpiration({year: '2026', month: '01'})).toBe(true);
  expect(checkCardExpiration({year: 2025, month: 12})).toBe(false);
  expect(checkCardExpiration({year: 2026, month: 13})).toBe(false);
  expect(checkCardExpiration({year: '', month: ''})).toBe(false);
  jest.useRealTimers();
});

test('security codes have three digits, on American Express four', () => {
  const codes = ['', '123', '1234', '12a', undefined];
  expect(codes.filter(cvv => isValidCVV({cvv, cardType: 'VI'}))).toEqual(['123']);
  expect(codes.filter(cvv => isValidCVV({cvv, cardType: 'AM'}))).toEqual(['1234']);
});

const fine = {isAmountBelowMin: false, isAmountAboveMax: false, isAmountAboveUserLimit: false, isValid: true};

test.each([
  [10000, {}, fine],
  [1000, {}, fine],
  [10001, {}, {...fine, isAmountAboveMax: true, isValid: false}],
  [999, {}, {...fine, isAmountBelowMin: true, isValid: false}],
  [NaN, {}, {...fine, isAmountBelowMin: true, isValid: false}],
  [6000, {userDepositLimit: 5000}, {...fine, isAmountAboveUserLimit: true}],
  [6000, {userDepositLimit: 0}, fine],
  [1, {min: undefined}, fine],
  [99999, {max: undefined}, fine],
])('a deposit of %d cents with %j', (amount, limits, result) => {
  expect(validateDeposits({depositAmount: toDecimal(amount), min: 1000, max: 10000, ...limits})).toEqual(
    result,
  );
});

test.each([
  ['12.345', 1235],
  ['0.005', 1],
  ['12.', 1200],
  ['', 0],
  [undefined, 0],
  ['.', NaN],
  ['1,000', NaN],
])('%j typed is %d cents', (text, cents) => {
  expect(currencyStringToCents(text).toNumber()).toBe(cents);
});

test('only accounts that take money have a way to withdraw', () => {
  const types = ['PAYPAL', 'MONEYLINE', 'FULLY_REFUNDED', 'paypal', 'toString'];
  expect(types.map(getWithdrawalRequestMethodFromAccount)).toEqual([
    'paypal',
    'moneyline',
    undefined,
    undefined,
    undefined,
  ]);
});
