import {useCallback} from 'react';
import {
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
  type ScrollEvent,
} from 'react-native-reanimated';

/** Scroll offset and header visibility when the scroll direction last changed. */
type DirectionChange = {isDown?: boolean; offset: number; visibility?: number};

const clamp = (value: number) => {
  'worklet';
  return Math.max(0, Math.min(1, value));
};

/**
 * Hides a list's header on scroll down and shows it on scroll up. The header overlays the list, because resizing the
 * list would interrupt the gesture on iOS and Android.
 */
export function useHeaderHandler({defaultHeaderHeight, page}: {defaultHeaderHeight: number; page: number}) {
  const shownPage = useDerivedValue(() => page);
  /** From 0 (hidden) to 1 (fully visible). */
  const visibility = useSharedValue(1);
  const lastOffset = useSharedValue(0);
  const lastDirectionChange = useSharedValue<DirectionChange>({offset: 0});

  const handleListScroll = useCallback(
    (listPage: number, {contentOffset: {y}, contentSize, layoutMeasurement}: ScrollEvent) => {
      'worklet';
      // Ignore hidden pages. They scroll automatically when questions are added above.
      if (listPage !== shownPage.get()) return;

      // Near the top of the list, the header must cover the space that the list reserves for it.
      const minVisibility = 1 - y / defaultHeaderHeight;
      // At both ends of the list, the offset can change without a scroll gesture, for example when the list bounces.
      const isAtEnd = y <= 0 || y >= contentSize.height - layoutMeasurement.height;
      if (isAtEnd) {
        const isAtTop = y < defaultHeaderHeight / 5;
        visibility.set(isAtTop ? 1 : Math.max(visibility.get(), minVisibility));
        return;
      }

      // Browsers report each offset twice.
      if (y === lastOffset.get()) return;
      const isDown = y > lastOffset.get();
      if (isDown !== lastDirectionChange.get().isDown) {
        lastDirectionChange.set({isDown, offset: y, visibility: visibility.get()});
      }
      const {offset, visibility: startVisibility = isDown ? 1 : 0} = lastDirectionChange.get();
      const progress = clamp(Math.abs(y - offset) / defaultHeaderHeight);
      const newVisibility = isDown
        ? startVisibility * (1 - progress)
        : startVisibility + (1 - startVisibility) * progress;
      visibility.set(Math.max(newVisibility, minVisibility));
      lastOffset.set(y);
    },
    [defaultHeaderHeight, shownPage, visibility, lastOffset, lastDirectionChange],
  );

  const toggleHeader = useCallback(
    (isVisible: boolean, duration = 100) => {
      visibility.set(withTiming(isVisible ? 1 : 0, {duration}));
      // Reset the offset, because the player may have switched to a list with a different scroll position.
      lastDirectionChange.set({offset: 0});
    },
    [visibility, lastDirectionChange],
  );

  const headerStyle = useAnimatedStyle(() => ({
    transform: [{translateY: -defaultHeaderHeight * (1 - clamp(visibility.get()))}],
  }));
  return {toggleHeader, handleListScroll, headerStyle};
}
