/*
 * Renders the rows of several tables that refer to their texts by translation key, and fails if a
 * key appears in place of its text. Each entry of `tables` builds the elements for one area of the
 * app. A single parameterised test renders them and scans both the visible texts and the
 * accessibility labels.
 */
import {render, screen} from '@testing-library/react-native';
import type {ReactElement} from 'react';

import {RewardCounter} from '@/components/navigationHeader/RewardCounter';
import {PickEmPrizeTypes} from '@/constants/schema';
import {i18nService, localResourceBundle, t} from '@/i18n';
import {headerRewardTypes} from '@/illustrations/rewardConfigs';
import {wrapper} from '@/testing/providers';

import {LocationDenied, SquadLocationDenied, WheelsDenied} from './compliance/location/locationDeniedScreens';
import {InvalidEntryInfo} from './pickem/bottomBar/InvalidEntryInfo';
import {offeredPrizeTypes, getNoPayoutReason} from './pickem/review/payouts';
import {PrizeTypeBox} from './pickem/review/PrizeTypeBox';
import {PromoExplainerOverlay} from './promotions/PromoExplainerOverlay';
import {getDepositMethods} from './wallet/deposits/methods';
import {toDepositOptions} from './wallet/deposits/depositOptions';
import {PaymentMethodButton} from './wallet/shared/PaymentMethodButton';
import {getWithdrawalMethods} from './wallet/withdrawals/methods';
import {withdrawalMethodConfigs} from './wallet/withdrawals/methodConfigs';

// Must finish before any rows are built, because some entries of `tables` call `t` while they
// create their elements. That is also why the entries are functions: they run inside the test, not
// when the module loads.
beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));

/** Creates an object that returns `value` for every property. */
const createUniformObject = <Value,>(value: Value) =>
  new Proxy<{[name: string]: Value}>({}, {get: () => value});
/** Enables every payment method of every provider, including methods that are added to the tables later. */
const allMethodsEnabled = createUniformObject(createUniformObject({isEnabled: true}));

/**
 * Both location screens and promotion overlays take these props, and no test depends on the
 * values.
 */
const screenIds = {componentId: 'screen', instanceId: 'screen'};
const noop = () => {};
const prizeTypeBoxProps = {
  isChosen: true,
  isEntryValid: true,
  arePayoutsOutdated: false,
  payoutRows: [],
  onPress: noop,
};

/** Functions that render all rows of a table with translation keys. */
const tables: {[name: string]: () => ReactElement[]} = {
  'deposit methods': () =>
    getDepositMethods({...toDepositOptions({}), methods: allMethodsEnabled}).map(method => (
      <PaymentMethodButton key={method.title} {...method} onPress={noop} />
    )),
  'withdrawal methods': () =>
    getWithdrawalMethods({withdrawalMethods: allMethodsEnabled}, true).map(method => (
      <PaymentMethodButton key={method.title} {...method} onPress={noop} />
    )),
  'rows of the withdrawal review': () =>
    Object.values(withdrawalMethodConfigs).flatMap(({getButtons, getRowTextKey}) =>
      getButtons().map(({paymentMethod, textKey}) => (
        <PaymentMethodButton key={textKey} title={t(getRowTextKey?.(paymentMethod) ?? '')} onPress={noop} />
      )),
    ),
  // Each type gives two elements in one list, so the counter's key has a suffix to keep the keys
  // unique.
  promotions: () =>
    headerRewardTypes.flatMap(type => [
      <RewardCounter key={`${type} counter`} type={type} parentComponentId="screen" />,
      <PromoExplainerOverlay key={type} {...screenIds} type={type} parentComponentId="screen" />,
    ]),
  "prize types of the pick'em review": () =>
    offeredPrizeTypes.flatMap(prizeType =>
      [{pickCount: 1}, {hasReward: true}, {}].map((entry, index) => (
        <PrizeTypeBox
          key={`${prizeType} ${index}`}
          {...prizeTypeBoxProps}
          prizeType={prizeType}
          noPayoutReason={getNoPayoutReason({
            prizeType,
            pickCount: 2,
            minLegs: 2,
            hasReward: false,
            ...entry,
          })}
        />
      )),
    ),
  'bottom bar messages for invalid entries': () =>
    Object.values(PickEmPrizeTypes).flatMap(prizeType =>
      [2, 1, 0].map(missing => (
        <InvalidEntryInfo
          key={`${prizeType} ${missing}`}
          prizeType={prizeType}
          remainingLegs={missing}
          isLoading={false}
        />
      )),
    ),
  'location denied screens': () => [
    <LocationDenied key="all" {...screenIds} />,
    <SquadLocationDenied key="squad" {...screenIds} />,
    <WheelsDenied key="wheels" {...screenIds} />,
  ],
};

/** Matches keys such as "wallet.paymentMethod.zap.button", which appear on the screen if a translation is missing. */
const translationKey = /\b[a-z]\w*(\.\w+){2,}/;

// Jest puts the table's name in place of `%s`, so a failure names the table that has the missing
// translation.
test.each(Object.keys(tables))('%s show translated texts instead of translation keys', name => {
  const rows = tables[name]!();
  // An empty table would pass the final check without testing anything.
  expect(rows).not.toEqual([]);
  render(<>{rows}</>, {wrapper});
  // Prefers an element's label to its children. An element can be found by both queries and appear
  // twice, which does no harm to the final check.
  const shownTexts = [...screen.queryAllByText(/\w/), ...screen.queryAllByLabelText(/\w/)].map(
    ({props}) => props.accessibilityLabel ?? props.children,
  );
  // Catches tables that render without text, which would also pass the final check. It compares
  // totals, so it doesn't prove that every single row has a text.
  expect(shownTexts.length).toBeGreaterThanOrEqual(rows.length);
  // `children` can be an array, which `String` joins with commas, so a key among its strings is
  // still found. The pattern needs at least three parts: "wallet.deposit.noMethods" matches, but
  // "wallet.deposit" doesn't.
  expect(shownTexts.filter(text => translationKey.test(String(text)))).toEqual([]);
});
