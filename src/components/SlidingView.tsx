import {memo, useEffect, useState, type ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import {getAppSize} from '@/platform/dimensions';

type Props = {
  isShown: boolean;
  /** The edge of the window that it comes across, in and out. */
  from: 'top' | 'right' | 'bottom';
  /** In milliseconds. */
  duration: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/**
 * Slides in, and away again before it goes. On its way out it is only a picture: it stays as it was last shown, and can be
 * neither pressed nor heard.
 */
export function SlidingView({isShown, from, duration, style, children}: Props) {
  const [isThere, setIsThere] = useState(isShown);
  // Also when the end of its way out is told late, and it is wanted back by then.
  if (isShown && !isThere) setIsThere(true);

  /** From its place; 1 is beyond the edge. */
  const distance = useSharedValue(1);
  useEffect(() => {
    const end = (hasArrived?: boolean) => {
      'worklet';
      if (hasArrived && !isShown) scheduleOnRN(setIsThere, false);
    };
    distance.set(withTiming(isShown ? 0 : 1, {duration}, end));
  }, [distance, isShown, duration]);

  const {width, height} = getAppSize();
  const slide = useAnimatedStyle(() => {
    if (from === 'right') return {transform: [{translateX: width * distance.get()}]};
    return {transform: [{translateY: (from === 'top' ? -height : height) * distance.get()}]};
  });

  return (
    isThere && (
      <Animated.View aria-hidden={!isShown} pointerEvents={isShown ? 'auto' : 'none'} style={[style, slide]}>
        <LastShown isShown={isShown}>{children}</LastShown>
      </Animated.View>
    )
  );
}

const LastShown = memo(
  ({children}: Pick<Props, 'isShown' | 'children'>) => children,
  (_, {isShown}) => !isShown,
);
