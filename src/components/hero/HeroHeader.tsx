/*
 * Animates a header between its full height and `offset` as the keyboard opens and closes.
 * Keyboard events drive one shared progress value from 0 (open header) to 1 (collapsed), and both
 * animated styles derive from it, so they cannot drift apart.
 */
import {useEffect, type ReactNode} from 'react';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

import {keyboard} from '@/platform/keyboard';
import {wp} from '@/theme';

import {styles} from './hero.styles';

type Props = {
  children: ReactNode;
  /** Height of the header while the keyboard is open, in points. */
  offset?: number;
  duration?: number;
  disableKeyboardAnimation?: boolean;
  /** Reduces the height on short screens. */
  dynamicAspectRatio?: boolean;
  /**
   * Takes precedence over the ratio from the styles, even when `dynamicAspectRatio` is set.
   */
  aspectRatio?: number;
};

/** Form header that collapses while the keyboard is open. */
export function HeroHeader({
  children,
  offset = 0,
  duration = 250,
  disableKeyboardAnimation = false,
  dynamicAspectRatio = true,
  aspectRatio,
}: Props) {
  const {aspectRatio: defaultAspectRatio} = dynamicAspectRatio ? styles.header : styles.fixedHeader;
  // A larger ratio gives a lower header.
  const height = wp(100) / (aspectRatio ?? defaultAspectRatio);
  const collapseProgress = useSharedValue(0);

  useEffect(() => {
    if (disableKeyboardAnimation) return undefined;
    const unsubscribers = [
      keyboard.onShow(() => collapseProgress.set(withTiming(1, {duration}))),
      keyboard.onHide(() => collapseProgress.set(withTiming(0, {duration}))),
    ];
    // Removes both listeners on unmount and before the effect runs again, so a changed duration
    // does not leave old handlers behind.
    return () => unsubscribers.forEach(unsubscribe => unsubscribe());
  }, [disableKeyboardAnimation, duration, collapseProgress]);

  // With a height of 200, an offset of 40 and a progress of 0.5, this gives 200 - 160 × 0.5 = 120.
  const heightStyle = useAnimatedStyle(() => ({height: height + (offset - height) * collapseProgress.get()}));
  // Moves the content up by the height lost, 80 in the same example, so its bottom edge stays at
  // the container's and the top is clipped.
  const shiftStyle = useAnimatedStyle(() => ({
    transform: [{translateY: (offset - height) * collapseProgress.get()}],
  }));

  return (
    <Animated.View style={[styles.collapsible, heightStyle]}>
      <Animated.View style={[styles.content, {height}, shiftStyle]}>{children}</Animated.View>
    </Animated.View>
  );
}
