import {memo, useEffect} from 'react';
import {StyleSheet, View, type TextStyle} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

import {Text} from '@/components/Text';

type Style = TextStyle & {lineHeight: number};

/** Rolls each of its digits to a new value. Its owner says the number to who can't see it. */
export const RollingNumber = memo(({value, style}: {value: number; style: Style}) => {
  const digits = [...String(value)];
  return (
    <View aria-hidden style={[styles.row, {height: style.lineHeight}]}>
      {digits.map((digit, index) => (
        // Counted from the right, a place keeps its digit when another one is added in front.
        <Digit key={digits.length - index} digit={Number(digit)} style={style} />
      ))}
    </View>
  );
});

function Digit({digit, style}: {digit: number; style: Style}) {
  const position = useSharedValue(digit);
  useEffect(() => position.set(withTiming(digit, {duration: 600})), [digit, position]);
  const roll = useAnimatedStyle(() => ({transform: [{translateY: -position.get() * style.lineHeight}]}));
  return (
    <Animated.View style={roll}>
      {Array.from({length: 10}, (_, each) => (
        // Some Android phones make each line a pixel higher than told: the nine would stand far too low.
        <Text key={each} style={[style, {height: style.lineHeight}]}>
          {each}
        </Text>
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({row: {flexDirection: 'row', overflow: 'hidden'}});
