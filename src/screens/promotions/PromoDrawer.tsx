import {View} from 'react-native';

import {
  getDrawerHeightLimits,
  DrawerSheet,
  ScrollView,
  SecondaryButton,
  useDrawerOverlay,
} from '@/components';
import type {PickEmPrizeTypes} from '@/constants/schema';
import type {ScreenProps} from '@/platform/navigation/types';
import {PromoSelectorItem} from '@/screens/shared/rewards/PromoSelectorItem';
import {selectAvailableRewards, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';
import {convertHexToRGBA} from '@/utils';

const backdrop = convertHexToRGBA(COLORS.BLACK, 0.3);

type Props = ScreenProps & ContestScope & {prizeType: PickEmPrizeTypes};

/** Drawer that lists all rewards that can be applied to an entry. */
export function PromoDrawer({instanceId, contestId, contestRenderType, prizeType}: Props) {
  const scope = {contestId, contestRenderType};
  const drawer = useDrawerOverlay({componentId: instanceId});
  const rewards = useReduxSelector(selectAvailableRewards({...scope, prizeType})) ?? [];

  return (
    <DrawerSheet drawer={drawer} titleKey="promotions.drawer.availableRewards" backdrop={backdrop}>
      <View style={[styles.sheet, getDrawerHeightLimits()]}>
        <ScrollView contentContainerStyle={styles.rewards}>
          {rewards.map(reward => (
            <PromoSelectorItem key={reward._id} {...scope} reward={reward} onPress={drawer.dismiss} />
          ))}
        </ScrollView>
        <SecondaryButton
          text={{i18nKey: 'promotions.drawer.cancel'}}
          onPress={drawer.dismiss}
          style={styles.cancel}
        />
      </View>
    </DrawerSheet>
  );
}

const {styles} = createThemedStyles({
  base: {
    sheet: {backgroundColor: COLORS.BASE_SURFACE},
    rewards: {padding: scaledWidth(16), rowGap: scaledWidth(8)},
    cancel: {marginHorizontal: scaledWidth(16), marginBottom: scaledWidth(16)},
  },
});
