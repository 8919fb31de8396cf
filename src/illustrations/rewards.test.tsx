/*
 * Checks that a reward or prize gets the right icon by rendering the expected icon directly and
 * comparing the two JSON trees, so no snapshots are stored. The remaining tests look up the texts
 * of the top bar's reward types in the local bundle and make sure that the two wheel icons can be
 * told apart.
 */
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

/**
 * Gives null when a component renders nothing, so hidden icons can be tested through the same
 * helper.
 */
const renderToJson = (element: ReactElement) => render(element).toJSON();

// The last three rows expect the generic icon: 'payoutboost' shows that matching is
// case-sensitive, and undefined is a reward without a type. The hidden type 'another' matches no
// row, so hiding can't affect the result.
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
])('RewardIcon shows the icon of the reward type %s in the reward color', (type, Icon) => {
  const rewardIcon = renderToJson(<RewardIcon width={24} type={type} hiddenTypes={['another']} />);

  expect(rewardIcon).toEqual(renderToJson(<Icon width={24} color={COLORS.REWARD_PRIMARY} />));
});

test('RewardIcon renders nothing for a hidden type, and an icon for a reward without a type', () => {
  expect(
    renderToJson(<RewardIcon width={24} type="freeCoverage" hiddenTypes={['freeCoverage']} />),
  ).toBeNull();
  expect(renderToJson(<RewardIcon width={24} hiddenTypes={['freeCoverage', '']} />)).not.toBeNull();
});

// For a 'flex' prize, 'freeCoverage' is the reward that removes the shield; 'payoutBoost' leaves
// it in place.
test.each([
  ['a shield', 'flex', undefined],
  ['a shield', 'flex', 'payoutBoost'],
  ['nothing', 'flex', 'freeCoverage'],
  ['nothing', 'default', undefined],
  ['nothing', 'unknownType', undefined],
])('PrizeIcon shows %s for the prize type %j and the reward %j', (icon, entryPrizeType, appliedReward) => {
  const prizeIcon = renderToJson(<PrizeIcon width={24} entry={{entryPrizeType, appliedReward}} />);
  expect(prizeIcon).toEqual(
    icon === 'a shield' ? renderToJson(<ShieldIcon width={24} color={COLORS.COVERAGE_LIGHT} />) : null,
  );
});

test('each reward type with a counter in the top bar has a translated explanation', async () => {
  await i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}});
  const keys = headerRewardTypes.flatMap(type =>
    ['title', 'getMoreTitle', 'getMoreExplainer'].map(text => `promotions.explainerOverlay.${type}.${text}`),
  );
  // A key that `t` returns unchanged has no translation. Comparing the filtered list with an empty
  // array makes a failure print the missing keys.
  expect(keys.filter(key => t(key) === key)).toEqual([]);
});

test('WheelRewardIcon looks different from WheelIcon', () => {
  expect(renderToJson(<WheelRewardIcon width={24} color="#fff" />)).not.toEqual(
    renderToJson(<WheelIcon width={24} color="#fff" />),
  );
});
