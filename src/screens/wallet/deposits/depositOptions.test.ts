import {i18nService, localResourceBundle} from '@/i18n';
import {Decimal} from '@/utils';

import {getDepositMethods} from './methods';
import {toDepositOptions, getInitialAmount} from './depositOptions';

beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));

const limits = {min: 1000, max: 250_000};
const pills = [2500, 5000];

test.each([
  ['a shortfall with cents is rounded up', 1250, 10_000, 1300],
  ['a shortfall below the minimum becomes the minimum', 500, 10_000, 1000],
  ['a shortfall that only bonus money covers too', -1000, 10_000, 1000],
  ['too large a shortfall stays, to be corrected', 300_000, 10_000, 300_000],
  ['without a shortfall it is what operators chose', undefined, 7500, 7500],
  ['in whole dollars', undefined, 2549, 2500],
  ['or the first that is offered', undefined, 'much', 2500],
])('%s', (_, override, configured, cents) => {
  const start = getInitialAmount({limits, pills}, {override: override && new Decimal(override), configured});
  expect(start.toNumber()).toBe(cents);
});

test('everything that is offered is in whole dollars, as it is shown and charged', () => {
  const depositConfig = {
    depositLimit: {min: 1050, max: 250_099},
    defaultDepositAmounts: [2549, 2500, 5050],
  };
  expect(toDepositOptions({depositConfig})).toMatchObject({
    limits: {min: 1100, max: 250_000},
    pills: [2500, 5100],
  });
});

test('methods stand as the server ranks them, and only those that it opens', () => {
  const on = {isEnabled: true};
  const {methods, ...offer} = toDepositOptions({
    depositConfig: {
      depositMethods: {
        MONEYLINE: {ach: on, venmo: {...on, priority: 5}},
        PAYSAFE: {credit_card: {priority: 99}, debit_card: {...on, title: 'Any bank card'}},
        PAYPAL: {paypal: {...on, priority: 10}},
      },
    },
  });
  expect(getDepositMethods({methods, ...offer}).map(({title}) => title)).toEqual([
    'PayPal',
    'Venmo',
    'Online Banking',
    'Any bank card',
  ]);
  expect(getDepositMethods(toDepositOptions({}))).toEqual([]);
});
