import {View} from 'react-native';

import {LevelsProgressBar} from '@/components/levels/LevelsProgressBar';
import {Text} from '@/components/Text';
import {RewardTypes} from '@/constants/schema';
import {t} from '@/i18n';
import {selectBoostedXP, selectGlobalLevel, useReduxSelector} from '@/store';

import {themedStyles} from './navigationHeader.styles';
import {RewardCounter} from './RewardCounter';

const {styles} = themedStyles;

/** Each reaches as far as a finger needs on the side where no other one stands. */
const countedRewards = [
  {type: RewardTypes.payoutBoost, hitSlop: {top: 10, bottom: 10, left: 12, right: 4}},
  {type: RewardTypes.riskFree, hitSlop: {top: 10, bottom: 10, left: 4, right: 12}},
];

export function GlobalLevelBar({
  parentComponentId,
  isPrimary = false,
}: {
  parentComponentId: string;
  isPrimary?: boolean;
}) {
  const globalLevel = useReduxSelector(selectGlobalLevel);
  const boostedXP = useReduxSelector(selectBoostedXP);
  if (!globalLevel) return null;

  return (
    <View style={styles.levelBlock}>
      <View style={styles.levelRow}>
        <LevelsProgressBar
          showLevel
          isGlobal
          isPrimary={isPrimary}
          level={globalLevel.level}
          progress={globalLevel.percentage}
          boostedXP={boostedXP}
        />
        {countedRewards.map(reward => (
          <RewardCounter key={reward.type} {...reward} parentComponentId={parentComponentId} />
        ))}
      </View>
      {boostedXP && (
        <View style={styles.boostStrip}>
          <Text style={styles.boostText}>{t('loyalty.boostedXP.title')}</Text>
        </View>
      )}
    </View>
  );
}
