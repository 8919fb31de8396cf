import {memo, useEffect} from 'react';
import {StyleSheet, View, type TextStyle} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

import {Text} from '@/components/Text';

type Style = TextStyle & {lineHeight: number};

/** Rolls each digit to its new value. Hidden from screen readers, so the parent needs an accessibility label. */
export const RollingNumber = memo(({value, style}: {value: number; style: Style}) => {
  const digits = [...String(value)];
  return (
    <View aria-hidden style={[styles.row, {height: style.lineHeight}]}>
      {digits.map((digit, index) => (
        // Keys count from the right so that each digit keeps its component when the number gets longer.
        <Digit key={digits.length - index} digit={Number(digit)} style={style} />
      ))}
    </View>
  );
});

function Digit({digit, style}: {digit: number; style: Style}) {
  const position = useSharedValue(digit);
  useEffect(() => position.set(withTiming(digit, {duration: 600})), [digit, position]);
  const scrollStyle = useAnimatedStyle(() => ({
    transform: [{translateY: -position.get() * style.lineHeight}],
  }));
  return (
    <Animated.View style={scrollStyle}>
      {Array.from({length: 10}, (_, value) => (
        // Some Android devices render lines a pixel taller than `lineHeight`, which would misalign the lower lines.
        <Text key={value} style={[style, {height: style.lineHeight}]}>
          {value}
        </Text>
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({row: {flexDirection: 'row', overflow: 'hidden'}});
