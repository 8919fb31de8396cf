import {View} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {HorizontalGradient} from '@/components/HorizontalGradient';
import {Text} from '@/components/Text';
import type {RewardTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {RewardIcon} from '@/illustrations/rewards';
import {navigation} from '@/platform/navigation';
import {selectRewardCountByType, useReduxSelector} from '@/store';
import {COLORS} from '@/theme/colors';
import {scaledWidth} from '@/utils/scaling';

import {rewardFrame, themedStyles} from './navigationHeader.styles';

const {styles} = themedStyles;

/** How many rewards of a kind the player holds; a press explains the kind. */
export function RewardCounter({type, parentComponentId}: {type: RewardTypes; parentComponentId: string}) {
  const count = useReduxSelector(state => selectRewardCountByType(state)[type]) ?? 0;
  const explain = () =>
    void navigation.showOverlay({
      name: NAVIGATION_SCREENS.PROMOS.PROMO_EXPLAINER_OVERLAY,
      inputs: {parentComponentId, type},
    });

  return (
    <PressableOpacity
      accessibilityLabel={`${count} ${t(`promotions.explainerOverlay.${type}.title`, {count})}`}
      hitSlop={{top: 10, bottom: 10, left: 4, right: 4}}
      onPress={explain}
    >
      <HorizontalGradient colors={rewardFrame} style={styles.counterFrame}>
        <View style={styles.counter}>
          <RewardIcon type={type} width={scaledWidth(16)} color={COLORS.REWARD_PRIMARY} />
          {count > 0 && (
            <Text style={styles.counterText}>{t('loyalty.numRewards', {numRewards: count})}</Text>
          )}
        </View>
      </HorizontalGradient>
    </PressableOpacity>
  );
}
