import {useContext, useState} from 'react';
import {Keyboard, View, type StyleProp, type ViewStyle} from 'react-native';

import {FieldsLockedContext, PressableOpacity, RewardIcon, Text} from '@/components';
import type {PickEmPrizeTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {openDrawer} from '@/navigation';
import {
  selectAreRewardsExpected,
  selectAvailableRewards,
  selectPickEmRewardId,
  useReduxSelector,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {COLORS, scaledWidth} from '@/theme';

import {PromoSelectorItem} from './PromoSelectorItem';
import {styles} from './rewards.styles';
import {useRemoveUnavailableReward} from './useRemoveUnavailableReward';

type Props = ContestScope & {prizeType: PickEmPrizeTypes; containerStyle?: StyleProp<ViewStyle>};

/**
 * Lets the player apply one reward to the entry that is being built. It shows nothing while none can be, and keeps its
 * place until that is known. A `FieldLock` around it holds the choice as it is.
 */
export function PromoSelector({contestId, contestRenderType, prizeType, containerStyle}: Props) {
  const scope = {contestId, contestRenderType};
  const isLocked = useContext(FieldsLockedContext);
  const rewardId = useReduxSelector(selectPickEmRewardId(scope));
  const available = useReduxSelector(selectAvailableRewards({...scope, prizeType}));
  const areExpected = useReduxSelector(selectAreRewardsExpected({...scope, prizeType}));
  const chosen = available?.find(({_id}) => _id === rewardId);
  // The entry that is being paid for uses it up before its player hears of that.
  const [held, setHeld] = useState(chosen);
  if (!isLocked && held?._id !== chosen?._id) setHeld(chosen);

  useRemoveUnavailableReward(scope, Boolean(rewardId && available && !chosen) && !isLocked);

  const open = () => {
    Keyboard.dismiss();
    openDrawer({screen: NAVIGATION_SCREENS.PROMOS.PROMO_DRAWER, inputs: {...scope, prizeType}});
  };

  const isOnly = available?.length === 1;
  const shown = (isLocked ? held : chosen) ?? (isOnly ? available[0] : undefined);
  if (shown) {
    return (
      <PromoSelectorItem
        {...scope}
        reward={shown}
        minimal
        onOpen={isOnly || isLocked ? undefined : open}
        containerStyle={containerStyle}
      />
    );
  }
  // What stands above must not move away from under a finger.
  if (!available?.length) return areExpected ? <View style={[styles.place, containerStyle]} /> : null;
  return (
    <PressableOpacity
      disabled={isLocked}
      visualDisable={false}
      onPress={open}
      style={[styles.row, styles.count, containerStyle]}
    >
      <View>
        <RewardIcon width={scaledWidth(24)} color={COLORS.PRIMARY_TEXT} />
        <View style={styles.badge}>
          <Text style={styles.badgeText}>{available.length}</Text>
        </View>
      </View>
      <Text style={styles.apply}>{t('promotions.drawer.applyReward')}</Text>
    </PressableOpacity>
  );
}
