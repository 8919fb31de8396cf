/*
 * Shows the player's global level with its progress, followed by a counter for each header reward
 * type and, during an XP boost, a strip below them. The level, boost and loading state come from
 * the store, and the level decides whether the full bar, an empty placeholder or nothing appears.
 */
import {View} from 'react-native';

import {LevelsProgressBar} from '@/components/levels/LevelsProgressBar';
import {Text} from '@/components/Text';
import {t} from '@/i18n';
import {headerRewardTypes} from '@/illustrations/rewardConfigs';
import {selectAreLevelsLoading, selectBoostedXP, selectGlobalLevel, useReduxSelector} from '@/store';

import {styles} from './navigationHeader.styles';
import {RewardCounter} from './RewardCounter';

type Props = {parentComponentId: string; isPrimary?: boolean};

export function GlobalLevelBar({parentComponentId, isPrimary = false}: Props) {
  const globalLevel = useReduxSelector(selectGlobalLevel);
  const boostedXP = useReduxSelector(selectBoostedXP);
  const isLoading = useReduxSelector(selectAreLevelsLoading);

  // The loading flag matters only while there is no level, so a reload keeps the known level on
  // screen. With no level and no loading, the block takes up no space.
  if (!globalLevel) {
    if (!isLoading) return null;
    // Reserve space so that the content below doesn't jump when the level appears.
    return (
      <View style={styles.levelBlock}>
        <View style={styles.levelRow} />
      </View>
    );
  }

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
        {headerRewardTypes.map(type => (
          <RewardCounter key={type} type={type} parentComponentId={parentComponentId} />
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
