/*
 * Draws one dot per page. Size and opacity follow the shared scroll position in an animated style,
 * so they change without a React render. The accessibility label and the choice of color use
 * `currentPosition`, a plain prop that needs one.
 */
import {View, type StyleProp, type ViewStyle} from 'react-native';
import Animated, {interpolate, useAnimatedStyle, type SharedValue} from 'react-native-reanimated';

import {COLORS, createThemedStyles, wp} from '@/theme';

/**
 * Touches pass through the row, because the carousel lays it over its pages.
 */
const {styles} = createThemedStyles({
  base: {row: {flexDirection: 'row', justifyContent: 'center', width: '100%', pointerEvents: 'none'}},
});

export type DotProps = {
  dotColor?: string;
  activeDotColor?: string;
  inactiveDotOpacity?: number;
  dotSize?: number;
  /** Width of the active dot relative to the others. */
  activeDotMultiplier?: number;
  dotContainerStyle?: StyleProp<ViewStyle>;
};

type Props = DotProps & {
  /** Scroll position in pages. 1.5 is halfway between the second and third pages. */
  position: SharedValue<number>;
  length: number;
  currentPosition: number;
};

/** Pagination dots. Each dot grows and brightens while its page scrolls into view. */
export function CarouselIndicators({
  position,
  length,
  currentPosition,
  dotColor = COLORS.CAROUSEL_INDICATOR,
  activeDotColor = dotColor,
  inactiveDotOpacity = 0.3,
  dotSize = wp(3),
  activeDotMultiplier = 2,
  dotContainerStyle,
}: Props) {
  return (
    <View
      accessible
      role="img"
      aria-label={`Page ${currentPosition + 1} of ${length}`}
      style={[styles.row, dotContainerStyle]}
    >
      {Array.from({length}, (_, index) => (
        <AnimatedDot
          key={index}
          index={index}
          position={position}
          size={dotSize}
          activeSizeFactor={activeDotMultiplier}
          inactiveOpacity={inactiveDotOpacity}
          color={index === currentPosition ? activeDotColor : dotColor}
        />
      ))}
    </View>
  );
}

type AnimatedDotProps = Pick<Props, 'position'> & {
  index: number;
  size: number;
  activeSizeFactor: number;
  inactiveOpacity: number;
  color: string;
};

function AnimatedDot({index, position, size, activeSizeFactor, inactiveOpacity, color}: AnimatedDotProps) {
  const animatedStyle = useAnimatedStyle(() => {
    // Falls from 1 at the dot's own page to 0 one page away. At position 1.25, dot 1 gets 0.75 and
    // dot 2 gets 0.25, so with the default settings dot 1 is 1.75 times `size` wide and has an
    // opacity of 0.825. Clamping keeps distant dots at 0.
    const visibleShare = interpolate(position.get(), [index - 1, index, index + 1], [0, 1, 0], 'clamp');
    return {
      width: interpolate(visibleShare, [0, 1], [size, size * activeSizeFactor]),
      opacity: interpolate(visibleShare, [0, 1], [inactiveOpacity, 1]),
    };
  });
  // A size of 12 gives a bar 4 points high with round ends and a margin of 6.
  const baseStyle = {height: size / 3, borderRadius: size / 6, margin: size / 2, backgroundColor: color};
  return <Animated.View style={[baseStyle, animatedStyle]} />;
}
