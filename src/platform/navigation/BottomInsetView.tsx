import {useEffect, useRef, type PropsWithChildren} from 'react';
import {StyleSheet} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

/** Duration of the keyboard's own animation, in milliseconds. */
const KEYBOARD_ANIMATION_TIME = 250;

type Props = PropsWithChildren<{
  /** Bottom safe area inset, in points. */
  barHeight: number;
  /** How much of this view the keyboard covers, in points. */
  keyboardOverlap: number;
}>;

/**
 * Adds bottom padding for the safe area or the keyboard, whichever is larger. The padding animates with the keyboard.
 */
export function BottomInsetView({barHeight, keyboardOverlap, children}: Props) {
  const lastOverlap = useRef(keyboardOverlap);
  const animatedOverlap = useSharedValue(keyboardOverlap);
  useEffect(() => {
    // Animate only when the keyboard changes, not when a new screen mounts.
    if (keyboardOverlap === lastOverlap.current) return;
    lastOverlap.current = keyboardOverlap;
    animatedOverlap.set(withTiming(keyboardOverlap, {duration: KEYBOARD_ANIMATION_TIME}));
  }, [animatedOverlap, keyboardOverlap]);
  const style = useAnimatedStyle(() => ({paddingBottom: Math.max(barHeight, animatedOverlap.get())}));
  return <Animated.View style={[styles.view, style]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({view: {flex: 1}});
