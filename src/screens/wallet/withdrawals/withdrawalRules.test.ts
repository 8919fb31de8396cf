/*
 * Pins down the rules behind the withdrawal screens without rendering them: which amounts are
 * accepted, which methods are offered and in what order, and how refunds are split into rows and
 * totals. Amounts are in cents, and the refunds in the test data are negative. The expected values
 * include the edge cases that the functions must keep, such as zero, missing and empty input.
 */
import {i18nService, localResourceBundle} from '@/i18n';
import type {AmountLimits, WithdrawalConfiguration} from '@/services/records';
import {currencyStringToCents, toDecimal} from '@/utils';

import {getAmountError} from './amounts';
import {getWithdrawalMethods} from './methods';
import {getWithdrawalAmounts, getRefundRows} from './refunds';

// The method titles and row labels below are compared as English text, so the local English bundle
// has to be loaded first.
beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));

const limits = {min: 10_00, max: 500_00};

// Both limits are inclusive: 10 and 500 dollars pass. At 500.01 with a balance of 500, the amount
// breaks both the balance and the maximum, and the balance error wins. A maximum of 0 means no
// maximum, so 550 passes. Input without digits is below the limit even if no limits are given,
// while an unknown balance counts as too small for 1 dollar.
test.each<[string, number | undefined, Partial<AmountLimits>, string | undefined]>([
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
])(
  'getAmountError for "%s" dollars, a withdrawable balance of %p cents, and the limits %j returns %s',
  (dollars, withdrawable, transactionLimits, expectedError) => {
    const amount = currencyStringToCents(dollars);
    const error = getAmountError(amount, {withdrawable, limits: transactionLimits});
    // Compares the last part of the key, and `undefined` stands for an accepted amount.
    expect(error?.i18nKey.split('.').at(-1)).toBe(expectedError);
  },
);

describe('withdrawal methods', () => {
  const card = {_id: 'c1', cardType: 'VD', lastDigits: '0341', cardExpiry: {month: 8, year: 2030}};
  const createConfiguration = (change: Partial<WithdrawalConfiguration> = {}) => ({
    withdrawalMethods: {
      MONEYLINE: {ach: {isEnabled: true}, venmo: {isEnabled: true, priority: 5}},
      PAYPAL: {paypal: {isEnabled: false, priority: 9}},
      INTERCHECKS: {ach: {isEnabled: true, requiresVerification: true}},
      PAYSAFE: {debit_card: {isEnabled: true, priority: 7}, credit_card: {isEnabled: true}},
    },
    ...change,
  });
  // Hidden methods are dropped but the order is kept, so the tests can check sorting and
  // visibility together.
  const getVisibleTitles = (configuration: Partial<WithdrawalConfiguration>, isVerified = true) =>
    getWithdrawalMethods(configuration, isVerified).flatMap(({isVisible, title}) =>
      isVisible ? [title] : [],
    );

  // Debit Card (7) comes before Venmo (5), and the methods without a priority follow. PayPal has
  // the highest priority, 9, but is disabled and so doesn't appear.
  test('are sorted by the priority from the server, then by their order in the app', () => {
    const withCard = createConfiguration({withdrawalAccounts: {PAYSAFE: {debit_card: [card]}}});
    expect(getVisibleTitles(withCard)).toEqual([
      'Debit Card',
      'Venmo',
      'Online Banking',
      'Direct Deposit',
      'Card Refunds',
    ]);
  });

  // Compared with the list above, Debit Card is gone because no card is saved, and Direct Deposit
  // because the player isn't verified.
  test('are hidden when a required card, identity verification, or server setting is missing', () => {
    expect(getVisibleTitles(createConfiguration(), false)).toEqual([
      'Venmo',
      'Online Banking',
      'Card Refunds',
    ]);
    expect(getVisibleTitles({})).toEqual([]);
  });

  test('include a disabled button for card refunds', () => {
    const disabled = getWithdrawalMethods(createConfiguration(), true).filter(method => method.disabled);
    expect(disabled.map(({title}) => title)).toEqual(['Card Refunds']);
  });
});

// Refunds are added up by their absolute values: card 22 has -300 and 200, which gives 500 and not
// 100. PayPal refunds share one row, whereas bank refunds keep a row each, even for 0. The Venmo
// refund of 0 gets no row.
test('getRefundRows combines refunds to the same card and returns positive amounts', () => {
  const createCardRefund = (paymentMethodId: string, amount: number) => ({
    paymentMethodId,
    lastDigits: `${paymentMethodId}${paymentMethodId}`,
    amount,
  });
  const rows = getRefundRows({
    withdrawalAmount: toDecimal(-2500),
    withdrawalMethod: 'moneyline',
    withdrawalPaymentMethodType: 'venmo',
    creditCards: [createCardRefund('22', -300), createCardRefund('11', -100), createCardRefund('22', 200)],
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

test('getWithdrawalAmounts uses the requested amount to calculate amounts that the server left out', () => {
  const refunds = {creditCards: [{paymentMethodId: 'c1', lastDigits: '1881', amount: -3000}]};
  const getAmounts = (request: Parameters<typeof getWithdrawalAmounts>[0]) =>
    Object.values(getWithdrawalAmounts(request, toDecimal(100_00))).map(amount => amount.toNumber());
  // The missing total becomes the requested 10000, and the missing withdrawal amount is what
  // remains after the refunds: 10000 - 3000 = 7000.
  expect(getAmounts({refunds})).toEqual([100_00, 70_00]);
  expect(getAmounts({})).toEqual([100_00, 100_00]);
  // Amounts from the server are kept as they are, including the negative sign and a withdrawal
  // amount of 0, which must not be mistaken for a missing one.
  expect(getAmounts({totalAmount: -90_00, withdrawalAmount: 0, refunds})).toEqual([-90_00, 0]);
});
