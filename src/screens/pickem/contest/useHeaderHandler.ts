import {useCallback} from 'react';
import {
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

/** Where the scrolling turned last, and how much of the header was shown there. */
type Turn = {isDown?: boolean; offset: number; position?: number};

const clamp = (value: number) => {
  'worklet';
  return Math.max(0, Math.min(1, value));
};

/** A header that makes way as lists are scrolled down and comes back on the way up, all in the animation layer. */
export function useHeaderHandler({defaultHeaderHeight}: {defaultHeaderHeight: number}) {
  /** From 0, hidden, to 1. */
  const position = useSharedValue(1);
  const lastOffset = useSharedValue(0);
  const turn = useSharedValue<Turn>({offset: 0});

  const handleScroll = useAnimatedScrollHandler(({contentOffset: {y}, contentSize, layoutMeasurement}) => {
    // Beyond its ends a list bounces, which is no scrolling.
    if (y <= 0 || y >= contentSize.height - layoutMeasurement.height) {
      if (y < defaultHeaderHeight / 5) position.set(1);
      return;
    }
    // A browser tells everything twice.
    if (y === lastOffset.get()) return;
    const isDown = y > lastOffset.get();
    if (isDown !== turn.get().isDown) turn.set({isDown, offset: y, position: position.get()});
    const {offset, position: start = isDown ? 1 : 0} = turn.get();
    const share = clamp(Math.abs(y - offset) / defaultHeaderHeight);
    position.set(isDown ? start * (1 - share) : start + (1 - start) * share);
    lastOffset.set(y);
  });

  const toggleHeader = useCallback(
    (isVisible: boolean, duration = 100) => position.set(withTiming(isVisible ? 1 : 0, {duration})),
    [position],
  );

  const clipStyle = useAnimatedStyle(() => ({height: defaultHeaderHeight * clamp(position.get())}));
  const headerStyle = useAnimatedStyle(() => ({
    transform: [{translateY: -defaultHeaderHeight * (1 - clamp(position.get()))}],
  }));
  return {toggleHeader, handleScroll, clipStyle, headerStyle};
}
