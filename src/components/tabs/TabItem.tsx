import type {ReactNode} from 'react';
import {View} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {Text} from '@/components/Text';
import {Product} from '@/constants/edition';
import {MIN_TOUCH_SIZE} from '@/platform/touchable/useTouchArea';

import {styles} from './tabs.styles';

/** Other sizes follow the window. */
const fingerHigh = {minHeight: MIN_TOUCH_SIZE};

const showsIcons = Product.select({default: true, sports_tessel: false});

type Props = {
  text: string;
  icon?: ReactNode;
  isActive?: boolean;
  onPress?: () => void;
  /** Looks like any other tab. */
  disabled?: boolean;
  showIcon?: boolean;
  /** Marks the tab in its own colour, in the editions that have one. */
  flexSelected?: boolean;
};

/** A tab of a screen's own bar; it takes an equal share of its row. */
export function TabItem({
  text,
  icon,
  isActive = false,
  onPress,
  disabled = false,
  showIcon = showsIcons,
  flexSelected = false,
}: Props) {
  return (
    <PressableOpacity
      role="tab"
      aria-selected={isActive}
      onPress={onPress}
      disabled={disabled}
      visualDisable={false}
      style={[fingerHigh, styles.tab, isActive && styles.activeTab, flexSelected && styles.flexSelected]}
    >
      {showIcon && <View style={styles.icon}>{icon}</View>}
      <Text numberOfLines={1} style={[styles.title, isActive && styles.activeTitle]}>
        {text}
      </Text>
    </PressableOpacity>
  );
}
