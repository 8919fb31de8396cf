/*
 * Draws a checkbox that keeps no checked state of its own: a press calls `onChange`, and the tick
 * changes once the caller passes a new `isChecked`. The bounce follows the finger going down and
 * up, independently of that state.
 */
import {useContext} from 'react';
import Animated, {useAnimatedStyle, useSharedValue, withSpring} from 'react-native-reanimated';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {SuccessIcon} from '@/icons';
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

import {FieldsLockedContext} from './FieldsLockedContext';

const {styles} = createThemedStyles({
  base: {
    area: {width: scaledWidth(24)},
    box: {
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 3,
      borderColor: COLORS.BASE_BORDER,
      backgroundColor: COLORS.BASE_SURFACE,
    },
  },
});

/**
 * Damping of 8 is far below the critical value of about 29 (2 × √(350 × 0.6)), so the box
 * overshoots its target before it settles.
 */
const BOUNCE = {damping: 8, stiffness: 350, mass: 0.6};

type Props = {
  /** Use the same text as the label beside the box. */
  accessibilityLabel: string;
  isChecked?: boolean;
  /** Update `isChecked` in this callback. */
  onChange?: () => void;
  /**
   * Side of the square. Smaller boxes get a larger `hitSlop`: 24 gives `scaledWidth(16)`, while 40
   * or more gives 0.
   */
  size: number;
  /** Makes the box bounce when the player presses it. */
  animate?: boolean;
};

export function Checkbox({accessibilityLabel, isChecked = false, onChange, size, animate = false}: Props) {
  // False outside a provider, so a checkbox that isn't part of a form stays enabled.
  const isLocked = useContext(FieldsLockedContext);
  const scale = useSharedValue(1);
  const scaleStyle = useAnimatedStyle(() => ({transform: [{scale: scale.get()}]}));
  // Without `animate` the scale stays at 1, so the press handlers have no visible effect.
  const animateScale = (target: number) => {
    if (animate) scale.set(withSpring(target, BOUNCE));
  };

  return (
    <PressableOpacity
      accessibilityRole="checkbox"
      aria-checked={isChecked}
      aria-label={accessibilityLabel}
      hitSlop={Math.max(0, scaledWidth(40 - size))}
      android_disableSound
      disabled={isLocked}
      visualDisable={false}
      activeOpacity={1}
      countsDoubleTapOnce
      onPress={onChange}
      onPressIn={() => animateScale(0.9)}
      onPressOut={() => animateScale(1)}
      style={styles.area}
    >
      <Animated.View style={[styles.box, {width: size, height: size}, scaleStyle]}>
        {isChecked && <SuccessIcon width={scaledWidth((18 / size) * 18)} color={COLORS.PRIMARY_TEXT} />}
      </Animated.View>
    </PressableOpacity>
  );
}
