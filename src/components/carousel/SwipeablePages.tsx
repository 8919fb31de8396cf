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

/** Shorter moves are taps, or belong to the list around the pages. */
const CLAIMED_AFTER = 10;
/** How far a flick carries a page on, in seconds at its last speed: as far as it carries a list. */
const MOMENTUM = 0.5;
const SMALLER = 0.9;
const NEIGHBOUR_SHOWS = 50;

type Props = {
  children: ReactNode;
  pageWidth: number;
  height: number;
  /** The first page follows the last one, and neighbours stand further back. */
  isLooping?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Pages that a finger turns, inside a list that scrolls up and down. */
export function SwipeablePages({children, pageWidth, height, isLooping = false, style}: Props) {
  const pages = Children.toArray(children);
  // Of two pages in a loop, each stands on both sides of the other.
  const places = isLooping && pages.length === 2 ? [...pages, ...pages] : pages;
  const count = places.length;

  const position = useSharedValue(0);
  const start = useSharedValue(0);
  useEffect(() => {
    if (Math.round(position.get()) >= count) position.set(0);
  }, [count, position]);

  const within = (page: number) => {
    'worklet';
    return isLooping ? page : Math.min(Math.max(page, 0), count - 1);
  };
  const pan = Gesture.Pan()
    .enabled(count > 1)
    .activeOffsetX([-CLAIMED_AFTER, CLAIMED_AFTER])
    .onStart(() => start.set(position.get()))
    .onUpdate(({translationX}) => position.set(within(start.get() - translationX / pageWidth)))
    .onEnd(({translationX, velocityX}) => {
      const turned = -(translationX + velocityX * MOMENTUM) / pageWidth;
      const page = within(Math.round(start.get()) + Math.round(Math.min(Math.max(turned, -1), 1)));
      position.set(
        withTiming(page, {duration: 250}, isFinished => {
          if (isFinished) position.set(((page % count) + count) % count);
        }),
      );
    });

  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <View style={[styles.window, {height}, style]}>
        {places.map((page, index) => (
          <Place
            key={index}
            index={index}
            position={position}
            width={pageWidth}
            loopOf={isLooping ? count : undefined}
          >
            {page}
          </Place>
        ))}
      </View>
    </GestureDetector>
  );
}

type PlaceProps = {
  children: ReactNode;
  index: number;
  position: SharedValue<number>;
  width: number;
  /** The number of pages in the loop. */
  loopOf?: number;
};

function Place({children, index, position, width, loopOf}: PlaceProps) {
  const look = useAnimatedStyle(() => {
    const distance = index - position.get();
    if (!loopOf) return {transform: [{translateX: distance * width}, {scale: 1}]};
    const half = loopOf / 2;
    const nearest = ((((distance + half) % loopOf) + loopOf) % loopOf) - half;
    return {
      transform: [
        {translateX: nearest * (width - NEIGHBOUR_SHOWS)},
        {scale: interpolate(Math.abs(nearest), [0, 1], [SMALLER, SMALLER ** 2], 'clamp')},
      ],
    };
  });
  return <Animated.View style={[styles.place, {width}, look]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  window: {width: '100%', overflow: 'hidden'},
  place: {position: 'absolute', top: 0, bottom: 0, left: 0},
});
