import {View} from 'react-native';

import {PressableOpacity, type PressableOpacityProps} from '@/components/buttons/PressableOpacity';
import {HorizontalGradient} from '@/components/HorizontalGradient';
import {Text} from '@/components/Text';
import type {RewardTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {RewardIcon} from '@/illustrations/rewards';
import {navigation} from '@/platform/navigation';
import {selectRewardCountByType, useReduxSelector} from '@/store';
import {scaledWidth} from '@/utils/scaling';

import {rewardColor, rewardFrame, themedStyles} from './navigationHeader.styles';

const {styles} = themedStyles;

type Props = Pick<PressableOpacityProps, 'hitSlop'> & {type: RewardTypes; parentComponentId: string};

/** How many rewards of a kind the player holds; a press explains the kind. */
export function RewardCounter({type, parentComponentId, hitSlop}: Props) {
  const count = useReduxSelector(state => selectRewardCountByType(state)[type]) ?? 0;
  const explain = () =>
    void navigation.showOverlay({
      name: NAVIGATION_SCREENS.PROMOS.PROMO_EXPLAINER_OVERLAY,
      inputs: {parentComponentId, type},
    });

  return (
    <PressableOpacity
      accessibilityLabel={`${count} ${t(`promotions.explainerOverlay.${type}.title`, {count})}`}
      hitSlop={hitSlop}
      onPress={explain}
    >
      <HorizontalGradient colors={rewardFrame} style={styles.counterFrame}>
        <View style={styles.counter}>
          <RewardIcon type={type} width={scaledWidth(16)} color={rewardColor} />
          {count > 0 && (
            <Text style={styles.counterText}>{t('loyalty.numRewards', {numRewards: count})}</Text>
          )}
        </View>
      </HorizontalGradient>
    </PressableOpacity>
  );
}
