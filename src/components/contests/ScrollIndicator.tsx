import {View} from 'react-native';
import Animated, {
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  type SharedValue,
} from 'react-native-reanimated';

import {COLORS} from '@/theme';

type Props = {
  scrollAnimatedValue: SharedValue<number>;
  contentSize: number;
  scrollViewSize: number;
  horizontal?: boolean;
  indicatorThickness?: number;
  indicatorColor?: string;
};

/** Where a scroll view stands, and how much of its content it shows. */
export function ScrollIndicator({
  scrollAnimatedValue,
  contentSize,
  scrollViewSize,
  horizontal = false,
  indicatorThickness = 4,
  indicatorColor = COLORS.SECONDARY_TEXT,
}: Props) {
  const length = (scrollViewSize * scrollViewSize) / contentSize;
  const move = useAnimatedStyle(() => {
    const place = interpolate(
      scrollAnimatedValue.get(),
      [0, Math.max(1, contentSize - scrollViewSize)],
      [0, scrollViewSize - length],
      Extrapolation.CLAMP,
    );
    return {transform: [horizontal ? {translateX: place} : {translateY: place}]};
  });
  if (scrollViewSize <= 0) return null;

  const sized = (along: number | `${number}%`) =>
    horizontal ? {width: along, height: indicatorThickness} : {width: indicatorThickness, height: along};
  return (
    <View style={[sized('100%'), {overflow: 'hidden', pointerEvents: 'none'}]}>
      <Animated.View
        style={[sized(length), {borderRadius: indicatorThickness / 2, backgroundColor: indicatorColor}, move]}
      />
    </View>
  );
}
