import {render} from '@testing-library/react-native';
import type {ReactElement} from 'react';
import {i18nService, localResourceBundle, t} from '@/i18n';
import {COLORS} from '@/theme';

import {ShieldIcon, WheelIcon} from './interface';
import {PrizeIcon} from './prizeConfigs';
import {headerRewardTypes, RewardIcon} from './rewardConfigs';
import {
  BoostIcon,
  GenericRewardIcon,
  RiskFreeIcon,
  SafetyNetIcon,
  WheelRewardIcon,
  ZarnTokenIcon,
} from './rewards';

const drawing = (element: ReactElement) => render(element).toJSON();

test.each([
  ['payoutBoost', BoostIcon],
  ['riskFree', RiskFreeIcon],
  ['genericToken', ZarnTokenIcon],
  ['freeCoverage', ShieldIcon],
  ['wheelModifier', WheelRewardIcon],
  ['safetyNet', SafetyNetIcon],
  ['prizeOverride', GenericRewardIcon],
  ['payoutboost', GenericRewardIcon],
  [undefined, GenericRewardIcon],
])('a reward of kind %s has its own icon in the colour of rewards', (type, Icon) => {
  const shown = drawing(<RewardIcon width={24} type={type} hiddenTypes={['another']} />);

  expect(shown).toEqual(drawing(<Icon width={24} color={COLORS.REWARD_PRIMARY} />));
});

test('a hidden kind takes no room; without a kind nothing is hidden', () => {
  expect(drawing(<RewardIcon width={24} type="freeCoverage" hiddenTypes={['freeCoverage']} />)).toBeNull();
  expect(drawing(<RewardIcon width={24} hiddenTypes={['freeCoverage', '']} />)).not.toBeNull();
});

test.each([
  ['flex', undefined, true],
  ['flex', 'payoutBoost', true],
  ['flex', 'freeCoverage', false],
  ['default', undefined, false],
  ['of tomorrow', undefined, false],
])('an entry of kind %j with the reward %j has a shield: %j', (entryPrizeType, appliedReward, isMarked) => {
  const shown = drawing(<PrizeIcon width={24} entry={{entryPrizeType, appliedReward}} />);
  expect(shown).toEqual(isMarked ? drawing(<ShieldIcon width={24} color={COLORS.COVERAGE_LIGHT} />) : null);
});

test('a kind that the top bar counts is explained by texts of its own', async () => {
  await i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}});
  const keys = headerRewardTypes.flatMap(type =>
    ['title', 'getMoreTitle', 'getMoreExplainer'].map(text => `promotions.explainerOverlay.${type}.${text}`),
  );
  expect(keys.filter(key => t(key) === key)).toEqual([]);
});

test('only the reward has a dot in the hub of its wheel', () => {
  expect(drawing(<WheelRewardIcon width={24} color="#fff" />)).not.toEqual(
    drawing(<WheelIcon width={24} color="#fff" />),
  );
});
