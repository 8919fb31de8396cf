import {useContext} from 'react';
import {Keyboard, View, type StyleProp, type ViewStyle} from 'react-native';

import {FieldsLockedContext, PressableOpacity, RewardIcon, Text} from '@/components';
import type {PickEmPrizeTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {openDrawer} from '@/navigation';
import type {ContestScope} from '@/store/contests';
import {COLORS, scaledWidth} from '@/theme';

import {PromoSelectorItem} from './PromoSelectorItem';
import {styles} from './rewards.styles';
import {useShownReward} from './useShownReward';

type Props = ContestScope & {prizeType: PickEmPrizeTypes; containerStyle?: StyleProp<ViewStyle>};

/**
 * Lets the player apply one reward to the entry. Renders nothing if no rewards are available. Wrap it in a
 * `FieldsLockedContext` to prevent changes, for example during a payment.
 */
export function PromoSelector({contestId, contestRenderType, prizeType, containerStyle}: Props) {
  const scope = {contestId, contestRenderType};
  const isLocked = useContext(FieldsLockedContext);
  const {shownReward, rewardCount, areRewardsExpected, canChangeReward} = useShownReward(
    {...scope, prizeType},
    isLocked,
  );

  const openRewardDrawer = () => {
    Keyboard.dismiss();
    openDrawer({screen: NAVIGATION_SCREENS.PROMOS.PROMO_DRAWER, inputs: {...scope, prizeType}});
  };

  if (shownReward) {
    return (
      <PromoSelectorItem
        {...scope}
        reward={shownReward}
        minimal
        onOpen={canChangeReward ? openRewardDrawer : undefined}
        containerStyle={containerStyle}
      />
    );
  }
  if (!rewardCount) {
    // Reserve space until the rewards have loaded so that the layout doesn't shift.
    return areRewardsExpected ? <View style={[styles.placeholder, containerStyle]} /> : null;
  }
  return (
    <PressableOpacity
      disabled={isLocked}
      visualDisable={false}
      onPress={openRewardDrawer}
      style={[styles.row, styles.count, containerStyle]}
    >
      <View>
        <RewardIcon width={scaledWidth(24)} color={COLORS.PRIMARY_TEXT} />
        <View style={styles.badge}>
          <Text style={styles.badgeText}>{rewardCount}</Text>
        </View>
      </View>
      <Text style={styles.apply}>{t('promotions.drawer.applyReward')}</Text>
    </PressableOpacity>
  );
}
