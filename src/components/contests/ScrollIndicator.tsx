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

/** Scroll bar that is always visible. */
export function ScrollIndicator({
  scrollAnimatedValue,
  contentSize,
  scrollViewSize,
  horizontal = false,
  indicatorThickness = 4,
  indicatorColor = COLORS.SECONDARY_TEXT,
}: Props) {
  const thumbLength = (scrollViewSize * scrollViewSize) / contentSize;
  const thumbPosition = useAnimatedStyle(() => {
    const offset = interpolate(
      scrollAnimatedValue.get(),
      [0, Math.max(1, contentSize - scrollViewSize)],
      [0, scrollViewSize - thumbLength],
      Extrapolation.CLAMP,
    );
    return {transform: [horizontal ? {translateX: offset} : {translateY: offset}]};
  });
  if (scrollViewSize <= 0) return null;

  const getSize = (length: number | `${number}%`) =>
    horizontal ? {width: length, height: indicatorThickness} : {width: indicatorThickness, height: length};
  return (
    <View style={[getSize('100%'), {overflow: 'hidden', pointerEvents: 'none'}]}>
      <Animated.View
        style={[
          getSize(thumbLength),
          {borderRadius: indicatorThickness / 2, backgroundColor: indicatorColor},
          thumbPosition,
        ]}
      />
    </View>
  );
}
