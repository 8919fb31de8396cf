/*
 * Checks how raw amounts in cents and server settings turn into what the deposit screen offers.
 * The amount tests pass limits and presets straight to `getInitialAmount`, while the method test
 * sends a partial configuration through `toDepositOptions` first, so its defaults are covered too.
 */
import {i18nService, localResourceBundle} from '@/i18n';
import {Decimal} from '@/utils';

import {getDepositMethods} from './methods';
import {toDepositOptions, getInitialAmount} from './depositOptions';

// The method test compares English titles, which `t` looks up when `getDepositMethods` runs, so
// translations must be loaded first.
beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));

const limits = {min: 1000, max: 250_000};
const presetAmounts = [2500, 5000];

test.each([
  ['the shortfall, rounded up to whole dollars', 1250, 10_000, 1300],
  ['the minimum deposit if the shortfall is lower', 500, 10_000, 1000],
  ['the minimum deposit if the shortfall is negative', -1000, 10_000, 1000],
  ['the shortfall even if it exceeds the maximum deposit', 300_000, 10_000, 300_000],
  ['the configured amount if there is no shortfall', undefined, 7500, 7500],
  ['the configured amount, rounded to whole dollars', undefined, 2549, 2500],
  ['the first preset amount if the configured amount is not a number', undefined, 'much', 2500],
])('getInitialAmount returns %s', (_, shortfall, configuredAmount, expectedAmount) => {
  // `&&` passes an undefined shortfall on unchanged, which selects the configured amount.
  const amount = getInitialAmount(
    {limits, presetAmounts},
    {shortfall: shortfall && new Decimal(shortfall), configuredAmount},
  );
  expect(amount.toNumber()).toBe(expectedAmount);
});

test('toDepositOptions rounds limits and preset amounts to whole dollars', () => {
  const depositConfig = {
    depositLimit: {min: 1050, max: 250_099},
    defaultDepositAmounts: [2549, 2500, 5050],
  };
  // 1050 goes up to 1100 and 250,099 down to 250,000, so the rounded limits stay within the
  // configured ones. 2549 becomes 2500 and merges with the existing 2500.
  expect(toDepositOptions({depositConfig})).toMatchObject({
    limits: {min: 1100, max: 250_000},
    presetAmounts: [2500, 5100],
  });
});

test('getDepositMethods returns the enabled methods, sorted by priority', () => {
  const enabled = {isEnabled: true};
  const depositOptions = toDepositOptions({
    depositConfig: {
      depositMethods: {
        MONEYLINE: {ach: enabled, venmo: {...enabled, priority: 5}},
        PAYSAFE: {credit_card: {priority: 99}, debit_card: {...enabled, title: 'Any bank card'}},
        PAYPAL: {paypal: {...enabled, priority: 10}},
      },
    },
  });
  // Priorities 10 and 5 come first. The other two have none, count as 0 and keep their declared
  // order. The credit card lacks `isEnabled`, so its 99 doesn't matter.
  expect(getDepositMethods(depositOptions).map(({title}) => title)).toEqual([
    'PayPal',
    'Venmo',
    'Online Banking',
    'Any bank card',
  ]);
  expect(getDepositMethods(toDepositOptions({}))).toEqual([]);
});
