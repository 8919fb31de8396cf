/*
 * Reads the count for one reward type from the store and shows it beside the reward's icon in a
 * gradient frame. The same count feeds the visible number and the accessibility label, and a press
 * opens a drawer that receives the type and the parent screen's id.
 */
import {View} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {HorizontalGradient} from '@/components/HorizontalGradient';
import {Text} from '@/components/Text';
import type {RewardTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {RewardIcon} from '@/illustrations/rewardConfigs';
import {openDrawer} from '@/navigation/modals';
import {selectRewardCountByType, useReduxSelector} from '@/store';
import {scaledWidth} from '@/theme';

import {counterFrameColors, rewardColor, styles} from './navigationHeader.styles';

type Props = {type: RewardTypes; parentComponentId: string};

/** Shows how many rewards of one type the player has. Opens an explanation when pressed. */
export function RewardCounter({type, parentComponentId}: Props) {
  // A type without an entry in the store counts as 0.
  const count = useReduxSelector(state => selectRewardCountByType(state)[type]) ?? 0;
  const openExplanation = () =>
    openDrawer({
      screen: NAVIGATION_SCREENS.PROMOS.PROMO_EXPLAINER_OVERLAY,
      inputs: {type, parentComponentId},
    });
  // At 0 the icon stays and can still be pressed, but the number is hidden. The label still
  // includes it, as in "0 RISK-FREE TOKENS", and `count` also lets the translation choose singular
  // or plural.
  return (
    <PressableOpacity
      accessibilityLabel={`${count} ${t(`promotions.explainerOverlay.${type}.title`, {count})}`}
      onPress={openExplanation}
    >
      <HorizontalGradient colors={counterFrameColors} style={styles.counterFrame}>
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
