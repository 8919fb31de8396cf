import {memo, useEffect, useState, type ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import {getAppSize} from '@/platform/dimensions';

type Props = {
  isShown: boolean;
  /** Edge of the window where the view slides in and out. */
  from: 'top' | 'right' | 'bottom';
  /** In milliseconds. */
  duration: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/**
 * Slides its children in and out, and unmounts them when they are off-screen. While they slide out, they ignore touches
 * and don't re-render.
 */
export function SlidingView({isShown, from, duration, style, children}: Props) {
  const [isMounted, setIsMounted] = useState(isShown);
  // Checked on every render, because the previous slide-out can still call `setIsMounted(false)`.
  if (isShown && !isMounted) setIsMounted(true);

  /** 0 is in place, 1 is off-screen. */
  const distance = useSharedValue(1);
  useEffect(() => {
    distance.set(
      withTiming(isShown ? 0 : 1, {duration}, isFinished => {
        if (isFinished && !isShown) scheduleOnRN(setIsMounted, false);
      }),
    );
  }, [distance, isShown, duration]);

  const {width, height} = getAppSize();
  const slideStyle = useAnimatedStyle(() => {
    if (from === 'right') return {transform: [{translateX: width * distance.get()}]};
    const hiddenOffset = from === 'top' ? -height : height;
    return {transform: [{translateY: hiddenOffset * distance.get()}]};
  });

  if (!isMounted) return null;
  return (
    <Animated.View
      aria-hidden={!isShown}
      pointerEvents={isShown ? 'auto' : 'none'}
      style={[style, slideStyle]}
    >
      <FrozenWhileHidden isShown={isShown}>{children}</FrozenWhileHidden>
    </Animated.View>
  );
}

/** Skips re-renders while `isShown` is false. */
const FrozenWhileHidden = memo(
  ({children}: Pick<Props, 'isShown' | 'children'>) => children,
  (_previousProps, {isShown}) => !isShown,
);
