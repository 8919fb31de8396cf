import {useEffect, useRef, type PropsWithChildren} from 'react';
import {StyleSheet} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

/** Duration of the keyboard's own animation, in milliseconds. */
const KEYBOARD_ANIMATION_TIME = 250;

type Props = PropsWithChildren<{
  /** Height of the OS's bottom bar, in points. */
  barHeight: number;
  /** How many points of this view the keyboard covers. */
  keyboardOverlap: number;
}>;

/** Adds bottom padding for the OS's bar or the keyboard, whichever is higher. Moves together with the keyboard. */
export function BottomInsetView({barHeight, keyboardOverlap, children}: Props) {
  const lastOverlap = useRef(keyboardOverlap);
  const animatedOverlap = useSharedValue(keyboardOverlap);
  useEffect(() => {
    // Every screen contains this view, so don't start an animation when a screen opens.
    if (keyboardOverlap === lastOverlap.current) return;
    lastOverlap.current = keyboardOverlap;
    animatedOverlap.set(withTiming(keyboardOverlap, {duration: KEYBOARD_ANIMATION_TIME}));
  }, [animatedOverlap, keyboardOverlap]);
  const style = useAnimatedStyle(() => ({paddingBottom: Math.max(barHeight, animatedOverlap.get())}));
  return <Animated.View style={[styles.view, style]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({view: {flex: 1}});
