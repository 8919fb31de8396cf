import {useEffect, useRef, type PropsWithChildren} from 'react';
import {StyleSheet} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

/** Duration of the keyboard's own animation, in milliseconds. */
const KEYBOARD_ANIMATION_TIME = 250;

type Props = PropsWithChildren<{
  /** Height of the OS's bottom bar, in points. */
  barHeight: number;
  /** Height of the part of this view that the keyboard covers, in points. */
  keyboardOverlap: number;
}>;

/**
 * Adds bottom padding for the OS's bottom bar or the keyboard, whichever is higher. Animates the padding together with
 * the keyboard.
 */
export function BottomInsetView({barHeight, keyboardOverlap, children}: Props) {
  const lastOverlap = useRef(keyboardOverlap);
  const animatedOverlap = useSharedValue(keyboardOverlap);
  useEffect(() => {
    // Animates the padding only when the keyboard changes, not when a new screen mounts.
    if (keyboardOverlap === lastOverlap.current) return;
    lastOverlap.current = keyboardOverlap;
    animatedOverlap.set(withTiming(keyboardOverlap, {duration: KEYBOARD_ANIMATION_TIME}));
  }, [animatedOverlap, keyboardOverlap]);
  const style = useAnimatedStyle(() => ({paddingBottom: Math.max(barHeight, animatedOverlap.get())}));
  return <Animated.View style={[styles.view, style]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({view: {flex: 1}});
