import {useEffect, useRef, type PropsWithChildren} from 'react';
import {StyleSheet} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

/** In milliseconds, as long as the keyboard takes. */
const RISE = 250;

type Props = PropsWithChildren<{
  /** The height of the system's own bar. */
  edge: number;
  /** How much the keyboard covers. */
  keyboard: number;
}>;

/** Leaves the higher of both free below, and moves there together with the keyboard. */
export function BottomInsetView({edge, keyboard, children}: Props) {
  const lastKeyboard = useRef(keyboard);
  const covered = useSharedValue(keyboard);
  useEffect(() => {
    // Every screen has a room, and nothing to animate as it opens.
    if (keyboard === lastKeyboard.current) return;
    lastKeyboard.current = keyboard;
    covered.set(withTiming(keyboard, {duration: RISE}));
  }, [covered, keyboard]);
  const style = useAnimatedStyle(() => ({paddingBottom: Math.max(edge, covered.get())}));
  return <Animated.View style={[styles.room, style]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({room: {flex: 1}});
