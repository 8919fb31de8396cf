import {useCallback} from 'react';
import {
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
  type ScrollEvent,
} from 'react-native-reanimated';

/** Where the scrolling turned last, and how much of the header was shown there. */
type Turn = {isDown?: boolean; offset: number; position?: number};

const clamp = (value: number) => {
  'worklet';
  return Math.max(0, Math.min(1, value));
};

/**
 * A header that lies over lists, makes way as they are scrolled down and comes back on the way up. It only moves: lists
 * that changed their own size or place meanwhile would lose hold of the finger, which phones follow within the list.
 */
export function useHeaderHandler({defaultHeaderHeight, page}: {defaultHeaderHeight: number; page: number}) {
  const shownPage = useDerivedValue(() => page);
  /** From 0, hidden, to 1. */
  const position = useSharedValue(1);
  const lastOffset = useSharedValue(0);
  const turn = useSharedValue<Turn>({offset: 0});

  const handleListScroll = useCallback(
    (listPage: number, {contentOffset: {y}, contentSize, layoutMeasurement}: ScrollEvent) => {
      'worklet';
      // Others move too, to stay with what was read there as questions come in above it.
      if (listPage !== shownPage.get()) return;
      // Near its top a list still has the room that it keeps for the header.
      const leastShown = 1 - y / defaultHeaderHeight;
      // Beyond its ends a list bounces, which is no scrolling. A short one may come to its end as a keyboard goes.
      if (y <= 0 || y >= contentSize.height - layoutMeasurement.height) {
        position.set(y < defaultHeaderHeight / 5 ? 1 : Math.max(position.get(), leastShown));
        return;
      }
      // A browser tells everything twice.
      if (y === lastOffset.get()) return;
      const isDown = y > lastOffset.get();
      if (isDown !== turn.get().isDown) turn.set({isDown, offset: y, position: position.get()});
      const {offset, position: start = isDown ? 1 : 0} = turn.get();
      const share = clamp(Math.abs(y - offset) / defaultHeaderHeight);
      const shown = isDown ? start * (1 - share) : start + (1 - start) * share;
      position.set(Math.max(shown, leastShown));
      lastOffset.set(y);
    },
    [defaultHeaderHeight, shownPage, position, lastOffset, turn],
  );

  const toggleHeader = useCallback(
    (isVisible: boolean, duration = 100) => {
      position.set(withTiming(isVisible ? 1 : 0, {duration}));
      // The next list stands elsewhere.
      turn.set({offset: 0});
    },
    [position, turn],
  );

  const headerStyle = useAnimatedStyle(() => ({
    transform: [{translateY: -defaultHeaderHeight * (1 - clamp(position.get()))}],
  }));
  return {toggleHeader, handleListScroll, headerStyle};
}
