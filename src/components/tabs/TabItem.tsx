import type {ReactNode} from 'react';
import {View} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {Text} from '@/components/Text';
import {Product} from '@/constants/edition';
import {MIN_TOUCH_SIZE} from '@/platform/touchable/useTouchArea';

import {styles} from './tabs.styles';

/** Keeps tabs large enough to tap. Lengths in `tabs.styles` shrink in small windows, so this isn't defined there. */
const touchHeight = {minHeight: MIN_TOUCH_SIZE};

const showsIconByDefault = Product.select({default: true, sports_tessel: false});

type Props = {
  text: string;
  icon?: ReactNode;
  isActive?: boolean;
  onPress?: () => void;
  /** Ignores presses, but looks like an enabled tab. */
  disabled?: boolean;
  showIcon?: boolean;
  /** Underlines the tab in the color of the `flex` prize type. Only affects `sports_tessel`. */
  flexSelected?: boolean;
};

/** Tab within a screen. All tabs in a row have the same width. */
export function TabItem({
  text,
  icon,
  isActive = false,
  onPress,
  disabled = false,
  showIcon = showsIconByDefault,
  flexSelected = false,
}: Props) {
  return (
    <PressableOpacity
      role="tab"
      aria-selected={isActive}
      onPress={onPress}
      disabled={disabled}
      visualDisable={false}
      style={[touchHeight, styles.tab, isActive && styles.activeTab, flexSelected && styles.flexSelected]}
    >
      {showIcon && <View style={styles.icon}>{icon}</View>}
      <Text numberOfLines={1} style={[styles.title, isActive && styles.activeTitle]}>
        {text}
      </Text>
    </PressableOpacity>
  );
}
