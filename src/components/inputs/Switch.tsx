/*
 * Draws a controlled on/off switch: a press only reports the opposite of `value`, and both the
 * track color and the thumb follow the prop. The thumb's place is a shared value between 0 (off)
 * and 1 (on), which an effect animates when `value` changes. If the parent ignores the callback,
 * nothing moves.
 */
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
  /** Name of the setting. */
  accessibilityLabel: string;
  value: boolean;
  /** Update `value` in this callback. */
  onValueChange: (value: boolean) => void;
  /** Track color while the switch is on. */
  color?: string;
};

/** Replaces React Native's `Switch`, which is too small to tap on some devices and looks different on each platform. */
export function Switch({accessibilityLabel, value, onValueChange, color = COLORS.SUCCESS}: Props) {
  const isLocked = useContext(FieldsLockedContext);
  // Starts at the current value, so a switch that mounts as on has its thumb on the right without
  // sliding there.
  const position = useSharedValue(Number(value));
  useEffect(() => position.set(withTiming(Number(value), {duration: 150})), [value, position]);
  // Free space within the track's padding. Before scaling, that's 50 - 2 * 3 - 22 = 22, so the
  // thumb moves by 22 when `position` is 1.
  const slideDistance = styles.track.width - 2 * styles.track.padding - styles.thumb.width;
  const slideStyle = useAnimatedStyle(() => ({transform: [{translateX: position.get() * slideDistance}]}));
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
      <Animated.View style={[styles.thumb, slideStyle]} />
    </PressableOpacity>
  );
}
