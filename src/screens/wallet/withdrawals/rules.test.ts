/*
 * Pins down the rules of withdrawals: which typed amounts are accepted, which methods are visible
 * and in what order, how refunds become rows, and how missing amounts are filled in. The functions
 * run against the local English texts, so expected titles and rows are real translations and
 * change with them.
 */
import {i18nService, localResourceBundle} from '@/i18n';
import type {WithdrawalConfiguration} from '@/services/records';
import {currencyStringToCents, toDecimal} from '@/utils';

import {getAmountError} from './amounts';
import {getWithdrawalMethods} from './methods';
import {getWithdrawalAmounts, getRefundRows} from './refunds';

// Must run before the tests, because titles and row texts are looked up through `t`.
beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));

const limits = {min: 10_00, max: 500_00};

// Each row holds the typed dollars, the withdrawable cents, the limits and the expected error.
// Both limits are inclusive: 10 and 500 pass, 9.99 and 500.01 fail. For 500.01 the balance decides
// which error appears: `aboveLimit` with 500_00 withdrawable, `aboveTransactionLimit` with 600_00.
// A `max` of 0 sets no maximum, and an unknown balance doesn't cover even 1 dollar.
test.each([
  ['10', 600_00, limits, undefined],
  ['9.99', 600_00, limits, 'belowLimit'],
  ['500', 500_00, limits, undefined],
  ['500.01', 500_00, limits, 'aboveLimit'],
  ['500.01', 600_00, limits, 'aboveTransactionLimit'],
  ['550', 600_00, {min: 10_00, max: 0}, undefined],
  ['.', 600_00, limits, 'belowLimit'],
  ['.', 600_00, {}, 'belowLimit'],
  ['', 600_00, limits, 'belowLimit'],
  ['0', 0, limits, 'aboveLimit'],
  ['1', undefined, {}, 'aboveLimit'],
  ['1', 600_00, {}, undefined],
])('$%s of %p cents within %j', (typed, withdrawable, bounds, fault) => {
  const {i18nKey} = getAmountError(currencyStringToCents(typed), {withdrawable, limits: bounds}) ?? {};
  expect(i18nKey?.split('.').at(-1)).toBe(fault);
});

describe('the methods', () => {
  const card = {_id: 'c1', cardType: 'VD', lastDigits: '0341', cardExpiry: {month: 8, year: 2030}};
  const configuration = (change: Partial<WithdrawalConfiguration> = {}) => ({
    withdrawalMethods: {
      MONEYLINE: {ach: {isEnabled: true}, venmo: {isEnabled: true, priority: 5}},
      PAYPAL: {paypal: {isEnabled: false, priority: 9}},
      INTERCHECKS: {ach: {isEnabled: true, requiresVerification: true}},
      PAYSAFE: {debit_card: {isEnabled: true, priority: 7}, credit_card: {isEnabled: true}},
    },
    ...change,
  });
  const titles = (given: Partial<WithdrawalConfiguration>, isVerified = true) =>
    getWithdrawalMethods(given, isVerified).flatMap(({isVisible, title}) => (isVisible ? [title] : []));

  test('stand in the order of the server, then in their own', () => {
    // The saved card makes the debit card visible. PayPal has the highest priority, 9, but is
    // disabled and must not appear. The last three have no priority here.
    const withCard = configuration({withdrawalAccounts: {PAYSAFE: {debit_card: [card]}}});
    expect(titles(withCard)).toEqual([
      'Debit Card',
      'Venmo',
      'Online Banking',
      'Direct Deposit',
      'Card Refunds',
    ]);
  });

  test('are hidden without a saved card, an identity that is asked for, or settings', () => {
    expect(titles(configuration(), false)).toEqual(['Venmo', 'Online Banking', 'Card Refunds']);
    // Without settings `isEnabled` is undefined, and only `true` makes a method visible.
    expect(titles({})).toEqual([]);
  });

  test('have no way to press for the refunds to cards', () => {
    const disabled = getWithdrawalMethods(configuration(), true).filter(method => method.disabled);
    expect(disabled.map(({title}) => title)).toEqual(['Card Refunds']);
  });
});

test('refunds to one card stand together, and every amount is what reaches the player', () => {
  const toCard = (paymentMethodId: string, amount: number) => ({
    paymentMethodId,
    lastDigits: `${paymentMethodId}${paymentMethodId}`,
    amount,
  });
  // Signs are dropped before adding, so -300 and 200 to card 22 make 500. Venmo refunds that total
  // 0 get no row, while each bank refund keeps its own, even at 0.
  const rows = getRefundRows({
    withdrawalAmount: toDecimal(-2500),
    withdrawalMethod: 'moneyline',
    withdrawalPaymentMethodType: 'venmo',
    creditCards: [toCard('22', -300), toCard('11', -100), toCard('22', 200)],
    paypal: [{amount: -500}, {amount: -300}],
    venmos: [{amount: 0}],
    achs: [{amount: -70}, {amount: 0}],
  });
  expect(rows.map(({text, amount}) => [text, amount.toNumber()])).toEqual([
    ['Withdrawal to Venmo:', 2500],
    ['Refund to Card 2222:', 500],
    ['Refund to Card 1111:', 100],
    ['Refund to PayPal:', 800],
    ['Refund to Bank Account:', 70],
    ['Refund to Bank Account:', 0],
  ]);
  expect(getRefundRows({withdrawalAmount: toDecimal(0), withdrawalMethod: 'fullyRefunded'})).toEqual([]);
});

test('amounts that a server leaves out follow from what was asked for', () => {
  const refunds = {creditCards: [{paymentMethodId: 'c1', lastDigits: '1881', amount: -3000}]};
  const read = (request: Parameters<typeof getWithdrawalAmounts>[0]) =>
    Object.values(getWithdrawalAmounts(request, toDecimal(100_00))).map(amount => amount.toNumber());
  // The payout is the total less the refunds: 100_00 - 30_00 = 70_00.
  expect(read({refunds})).toEqual([100_00, 70_00]);
  expect(read({})).toEqual([100_00, 100_00]);
  // Amounts from the server are kept as sent, including the minus sign and a payout of 0.
  expect(read({totalAmount: -90_00, withdrawalAmount: 0, refunds})).toEqual([-90_00, 0]);
});
