/*
 * Lays out a title bar with a back button, the game's logo and a help button, using the same row
 * and cell styles as the lobby's title bar. Going back pops `parentComponentId`, while help opens
 * a modal for the given contest.
 */
import {View} from 'react-native';

import {IconButton} from '@/components/buttons/IconButton';
import {RasterImage} from '@/components/images/RasterImage';
import {ContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {ChevronLeftIcon, InfoIcon} from '@/icons';
import {openModalV2} from '@/navigation/modals';
import {navigation} from '@/platform/navigation';
import {scaledWidth} from '@/theme';

import {barColor, styles} from './navigationHeader.styles';

type Props = {parentComponentId: string; contestId: string};

export function WheelsTitleBar({parentComponentId, contestId}: Props) {
  // The modal gets the contest's id along with the fixed wheels render type, because this bar is
  // used for that type only.
  const openHowToPlay = () =>
    openModalV2({
      screen: NAVIGATION_SCREENS.WHEELS.HOW_TO_PLAY,
      inputs: {showRules: true, contestId, contestRenderType: ContestRenderTypes.wheels},
    });

  // The chevron is just 14 units wide, so `hitSlop` adds 20 units of touch area around it. A
  // rejected pop is ignored and leaves the player on the current screen.
  return (
    <View style={styles.titleBar}>
      <View style={styles.leftCell}>
        <IconButton
          accessibilityLabel="Back"
          icon={<ChevronLeftIcon width={scaledWidth(14)} color={barColor} />}
          hitSlop={scaledWidth(20)}
          onPress={() => void navigation.pop(parentComponentId).catch(() => {})}
        />
      </View>
      <RasterImage source={require('@/assets/whirloLogo.png')} alt="Whirlo" style={styles.wheelsLogo} />
      <View style={styles.rightCell}>
        <IconButton
          accessibilityLabel="How to play"
          icon={<InfoIcon width={scaledWidth(24)} color={barColor} />}
          onPress={openHowToPlay}
        />
      </View>
    </View>
  );
}
