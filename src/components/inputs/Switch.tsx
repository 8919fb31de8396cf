import {useContext, useEffect} from 'react';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

import {FieldsLockedContext} from './FieldsLockedContext';

const {styles} = createThemedStyles({
  base: {
    track: {
      width: scaledWidth(50),
      padding: scaledWidth(3),
      borderRadius: scaledWidth(22),
      backgroundColor: COLORS.BASE_BORDER,
    },
    thumb: {
      width: scaledWidth(22),
      height: scaledWidth(22),
      borderRadius: scaledWidth(11),
      backgroundColor: COLORS.WHITE,
    },
  },
});

type Props = {
  /** What it turns on. */
  accessibilityLabel: string;
  value: boolean;
  /** The caller holds the state, so the switch moves only with `value`. */
  onValueChange: (value: boolean) => void;
  /** Of the track, while it is on. */
  color?: string;
};

/** On or off, alike on every phone and large enough for a finger, which not all of their own are. */
export function Switch({accessibilityLabel, value, onValueChange, color = COLORS.SUCCESS}: Props) {
  const isLocked = useContext(FieldsLockedContext);
  const position = useSharedValue(Number(value));
  useEffect(() => position.set(withTiming(Number(value), {duration: 150})), [value, position]);
  const way = styles.track.width - 2 * styles.track.padding - styles.thumb.width;
  const slide = useAnimatedStyle(() => ({transform: [{translateX: position.get() * way}]}));
  return (
    <PressableOpacity
      accessibilityRole="switch"
      aria-checked={value}
      aria-label={accessibilityLabel}
      disabled={isLocked}
      visualDisable={false}
      activeOpacity={1}
      countsDoubleTapOnce
      onPress={() => onValueChange(!value)}
      style={[styles.track, value && {backgroundColor: color}]}
    >
      <Animated.View style={[styles.thumb, slide]} />
    </PressableOpacity>
  );
}
