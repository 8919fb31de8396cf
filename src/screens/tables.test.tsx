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

beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));

/** Whatever is looked up in it. */
const each = <Value,>(value: Value) => new Proxy<{[name: string]: Value}>({}, {get: () => value});
/** What a server says that has every method of every provider open, also those that come with the next row. */
const allOpen = each(each({isEnabled: true}));

const ids = {componentId: 'screen', instanceId: 'screen'};
const ignore = () => {};
const box = {isChosen: true, isEntryValid: true, isOutdated: false, lines: [], onPress: ignore};

const tables: {[name: string]: () => ReactElement[]} = {
  'ways to deposit': () =>
    getDepositMethods({...toDepositOptions({}), methods: allOpen}).map(method => (
      <PaymentMethodButton key={method.title} {...method} onPress={ignore} />
    )),
  'ways to withdraw': () =>
    getWithdrawalMethods({withdrawalMethods: allOpen}, true).map(method => (
      <PaymentMethodButton key={method.title} {...method} onPress={ignore} />
    )),
  'what withdrawn money is called': () =>
    Object.values(withdrawalMethodConfigs).flatMap(({getButtonConfigs, getRowTextKey}) =>
      getButtonConfigs().map(({paymentMethod, textKey}) => (
        <PaymentMethodButton key={textKey} title={t(getRowTextKey?.(paymentMethod) ?? '')} onPress={ignore} />
      )),
    ),
  promotions: () =>
    headerRewardTypes.flatMap(type => [
      <RewardCounter key={`${type} counter`} type={type} parentComponentId="screen" />,
      <PromoExplainerOverlay key={type} {...ids} type={type} parentComponentId="screen" />,
    ]),
  'prizes that a review offers': () =>
    offeredPrizeTypes.flatMap(prizeType =>
      [{picks: 1}, {hasReward: true}, {}].map((entry, index) => (
        <PrizeTypeBox
          key={`${prizeType} ${index}`}
          {...box}
          prizeType={prizeType}
          reason={getNoPayoutReason({prizeType, picks: 2, minLegs: 2, hasReward: false, ...entry})}
        />
      )),
    ),
  'what picks lack for a prize': () =>
    Object.values(PickEmPrizeTypes).flatMap(prizeType =>
      [2, 1, 0].map(missing => (
        <InvalidEntryInfo
          key={`${prizeType} ${missing}`}
          prizeType={prizeType}
          remainingLegs={missing}
          hasNoPayout={!missing}
          isLoading={false}
        />
      )),
    ),
  'games that can’t be played here': () => [
    <LocationDenied key="all" {...ids} />,
    <SquadLocationDenied key="squad" {...ids} />,
    <WheelsDenied key="wheels" {...ids} />,
  ],
};

/** Such as "wallet.paymentMethod.zap.button": what players read where a text is missing. */
const rawKey = /\b[a-z]\w*(\.\w+){2,}/;

test.each(Object.keys(tables))('no row of "%s" shows a raw key', name => {
  const rows = tables[name]!();
  expect(rows).not.toEqual([]);
  render(<>{rows}</>, {wrapper});
  const read = [...screen.queryAllByText(/\w/), ...screen.queryAllByLabelText(/\w/)].map(
    ({props}) => props.accessibilityLabel ?? props.children,
  );
  expect(read.length).toBeGreaterThanOrEqual(rows.length);
  expect(read.filter(text => rawKey.test(String(text)))).toEqual([]);
});
