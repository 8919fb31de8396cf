import {Children, useEffect, type ReactNode} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import Animated, {
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';

/** Distance in points. Shorter horizontal movements count as taps or vertical scrolling. */
const MIN_SWIPE_DISTANCE = 10;
/**
 * In seconds. Extends each swipe by the distance that it would cover in this time at its final speed so that a short,
 * fast swipe also changes the page.
 */
const MOMENTUM_TIME = 0.5;
/** Scale of the current page in a loop. Neighboring pages are smaller (0.9² = 0.81). */
const LOOP_SCALE = 0.9;
/** Overlap in points. Moves the pages in a loop closer together so that the edges of neighboring pages are visible. */
const NEIGHBOR_OVERLAP = 50;

type Props = {
  children: ReactNode;
  pageWidth: number;
  height: number;
  /** Loops from the last page to the first. Neighboring pages are visible at a smaller size. */
  isLooping?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Horizontal pager for use inside a vertical list. */
export function SwipeablePages({children, pageWidth, height, isLooping = false, style}: Props) {
  const pages = Children.toArray(children);
  // Render the pages of a two-page loop twice so that each page has a neighbor on both sides.
  const slots = isLooping && pages.length === 2 ? [...pages, ...pages] : pages;
  const count = slots.length;

  const position = useSharedValue(0);
  const startPosition = useSharedValue(0);
  useEffect(() => {
    if (Math.round(position.get()) >= count) position.set(0);
  }, [count, position]);

  const clampPage = (page: number) => {
    'worklet';
    return isLooping ? page : Math.min(Math.max(page, 0), count - 1);
  };
  const pan = Gesture.Pan()
    .enabled(count > 1)
    .activeOffsetX([-MIN_SWIPE_DISTANCE, MIN_SWIPE_DISTANCE])
    .onStart(() => startPosition.set(position.get()))
    .onUpdate(({translationX}) => position.set(clampPage(startPosition.get() - translationX / pageWidth)))
    .onEnd(({translationX, velocityX}) => {
      const swipedPages = -(translationX + velocityX * MOMENTUM_TIME) / pageWidth;
      const pageChange = Math.round(Math.min(Math.max(swipedPages, -1), 1));
      const page = clampPage(Math.round(startPosition.get()) + pageChange);
      position.set(
        withTiming(page, {duration: 250}, isFinished => {
          // Wrap around to a position from 0 to `count - 1`.
          if (isFinished) position.set(((page % count) + count) % count);
        }),
      );
    });

  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <View style={[styles.viewport, {height}, style]}>
        {slots.map((page, index) => (
          <PageSlot
            key={index}
            index={index}
            position={position}
            width={pageWidth}
            loopLength={isLooping ? count : undefined}
          >
            {page}
          </PageSlot>
        ))}
      </View>
    </GestureDetector>
  );
}

type PageSlotProps = {
  children: ReactNode;
  index: number;
  position: SharedValue<number>;
  width: number;
  /** Number of pages in the loop. Undefined if the pages don't loop. */
  loopLength?: number;
};

function PageSlot({children, index, position, width, loopLength}: PageSlotProps) {
  const animatedStyle = useAnimatedStyle(() => {
    const distance = index - position.get();
    if (!loopLength) return {transform: [{translateX: distance * width}, {scale: 1}]};
    // Take the shorter way around the loop. Negative distances are to the left.
    const halfLoop = loopLength / 2;
    const loopDistance = ((((distance + halfLoop) % loopLength) + loopLength) % loopLength) - halfLoop;
    return {
      transform: [
        {translateX: loopDistance * (width - NEIGHBOR_OVERLAP)},
        {scale: interpolate(Math.abs(loopDistance), [0, 1], [LOOP_SCALE, LOOP_SCALE ** 2], 'clamp')},
      ],
    };
  });
  return <Animated.View style={[styles.slot, {width}, animatedStyle]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  viewport: {width: '100%', overflow: 'hidden'},
  slot: {position: 'absolute', top: 0, bottom: 0, left: 0},
});
