import {useEffect, useRef, type PropsWithChildren} from 'react';
import {StyleSheet} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

/** In milliseconds, as long as the keyboard takes. */
const RISE = 250;

/** Leaves so much free below, and moves there together with the keyboard. */
export function Room({below, children}: PropsWithChildren<{below: number}>) {
  const lastHeight = useRef(below);
  const paddingBottom = useSharedValue(below);
  useEffect(() => {
    // Every screen has a room, and nothing to animate as it opens.
    if (below === lastHeight.current) return;
    lastHeight.current = below;
    paddingBottom.set(withTiming(below, {duration: RISE}));
  }, [paddingBottom, below]);
  const style = useAnimatedStyle(() => ({paddingBottom: paddingBottom.get()}));
  return <Animated.View style={[styles.room, style]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({room: {flex: 1}});
