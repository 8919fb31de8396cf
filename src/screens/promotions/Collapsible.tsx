import {useEffect, useState, type ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

type Props = {
  isOpen: boolean;
  /** Height of `children` in points. */
  height: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Animates its height when it opens or closes. Unmounts `children` after closing so that screen readers skip them. */
export function Collapsible({isOpen, height, style, children}: Props) {
  /** Stays true during the closing animation. */
  const [wasFullyOpen, setWasFullyOpen] = useState(false);
  const animatedHeight = useSharedValue(0);
  useEffect(() => {
    const animation = withTiming(isOpen ? height : 0, {duration: 250}, isFinished => {
      if (isFinished) scheduleOnRN(setWasFullyOpen, isOpen);
    });
    animatedHeight.set(animation);
  }, [isOpen, height, animatedHeight]);
  const animatedStyle = useAnimatedStyle(() => ({height: animatedHeight.get()}));
  const isClosing = !isOpen && wasFullyOpen;
  if (!isOpen && !isClosing) return null;
  return <Animated.View style={[style, animatedStyle]}>{children}</Animated.View>;
}
