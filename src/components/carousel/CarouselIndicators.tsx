import {View, type StyleProp, type ViewStyle} from 'react-native';
import Animated, {interpolate, useAnimatedStyle, type SharedValue} from 'react-native-reanimated';

import {COLORS, createThemedStyles, wp} from '@/theme';

const {styles} = createThemedStyles({
  base: {row: {flexDirection: 'row', justifyContent: 'center', width: '100%', pointerEvents: 'none'}},
});

export type DotProps = {
  dotColor?: string;
  activeDotColor?: string;
  inactiveDotOpacity?: number;
  dotSize?: number;
  /** How many times as wide the dot of a page in place is. */
  activeDotMultiplier?: number;
  dotContainerStyle?: StyleProp<ViewStyle>;
};

type Props = DotProps & {
  /** The page in view, with the share of the next one that shows already. */
  position: SharedValue<number>;
  length: number;
  currentPosition: number;
};

/** One dot for each page, which grow and brighten while their page moves into place. */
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
        <Dot
          key={index}
          index={index}
          position={position}
          size={dotSize}
          growth={activeDotMultiplier}
          dimmed={inactiveDotOpacity}
          color={index === currentPosition ? activeDotColor : dotColor}
        />
      ))}
    </View>
  );
}

type DotStyle = Pick<Props, 'position'> & {
  index: number;
  size: number;
  growth: number;
  dimmed: number;
  color: string;
};

function Dot({index, position, size, growth, dimmed, color}: DotStyle) {
  const look = useAnimatedStyle(() => {
    const nearness = interpolate(position.get(), [index - 1, index, index + 1], [0, 1, 0], 'clamp');
    return {
      width: interpolate(nearness, [0, 1], [size, size * growth]),
      opacity: interpolate(nearness, [0, 1], [dimmed, 1]),
    };
  });
  const shape = {height: size / 3, borderRadius: size / 6, margin: size / 2, backgroundColor: color};
  return <Animated.View style={[shape, look]} />;
}
