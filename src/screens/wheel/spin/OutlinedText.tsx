import type {StyleProp, TextStyle} from 'react-native';
import {StyleSheet, View} from 'react-native';

import {Text} from '@/components';

const shadowOffsets = [
  {width: 2, height: 2},
  {width: -2, height: -2},
  {width: -2, height: 2},
  {width: 2, height: -2},
];

type Props = {text: string; style?: StyleProp<TextStyle>; shadowColor?: string};

/** Outlines text with four shadows. A `Text` can have only one shadow, so the text is rendered four times. */
export const OutlinedText = ({text, style, shadowColor = '#000'}: Props) => (
  <View>
    {shadowOffsets.map((textShadowOffset, index) => (
      <Text
        key={index}
        aria-hidden={index > 0}
        style={[
          style,
          {textShadowColor: shadowColor, textShadowOffset, textShadowRadius: 1},
          index > 0 && StyleSheet.absoluteFill,
        ]}
      >
        {text}
      </Text>
    ))}
  </View>
);
