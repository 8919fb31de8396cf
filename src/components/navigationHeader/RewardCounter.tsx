import {View} from 'react-native';

import {Text} from '@/components/Text';
import type {RewardTypes} from '@/constants/schema';
import {t} from '@/i18n';
import {RewardIcon} from '@/illustrations/rewards';
import {selectRewardCountByType, useReduxSelector} from '@/store';
import {scaledWidth} from '@/theme';

import {rewardColor, themedStyles} from './navigationHeader.styles';

const {styles} = themedStyles;

/** How many rewards of a kind the player holds. */
export function RewardCounter({type}: {type: RewardTypes}) {
  const count = useReduxSelector(state => selectRewardCountByType(state)[type]) ?? 0;
  return (
    <View
      accessible
      role="img"
      aria-label={`${count} ${t(`promotions.explainerOverlay.${type}.title`, {count})}`}
      style={styles.counter}
    >
      <RewardIcon type={type} width={scaledWidth(16)} color={rewardColor} />
      {count > 0 && <Text style={styles.counterText}>{t('loyalty.numRewards', {numRewards: count})}</Text>}
    </View>
  );
}
