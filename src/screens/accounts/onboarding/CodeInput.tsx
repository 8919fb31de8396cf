import {useState} from 'react';
import {View} from 'react-native';

import {Text, TextInput} from '@/components';

import {themedStyles} from './CodeInput.styles';

const {styles} = themedStyles;

type Props = {
  accessibilityLabel: string;
  /** The number of cells. */
  length: number;
  value: string;
  onChangeText: (code: string) => void;
  autoFocus?: boolean;
};

/** Shows each character of a code in a cell of its own. One invisible field over them takes typing, pasting and autofill. */
export function CodeInput({accessibilityLabel, length, value, onChangeText, autoFocus = false}: Props) {
  const [isFocused, setIsFocused] = useState(false);
  const current = Math.min(value.length, length - 1);

  return (
    <View>
      <View aria-hidden style={styles.cells}>
        {Array.from({length}, (_, index) => {
          const isCurrent = isFocused && index === current;
          return (
            <View key={index} style={[styles.cell, isCurrent && styles.currentCell]}>
              <Text style={styles.character}>{value[index] ?? (isCurrent && '|')}</Text>
            </View>
          );
        })}
      </View>
      <TextInput
        accessibilityLabel={accessibilityLabel}
        value={value}
        // Codes are often pasted with a blank or a dash in the middle, which a limit of the field would count.
        onChangeText={text => onChangeText(text.replace(/[\s\p{P}]/gu, '').slice(0, length))}
        keyboardType="number-pad"
        textContentType="oneTimeCode"
        autoComplete="one-time-code"
        autoFocus={autoFocus}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        caretHidden
        style={styles.field}
      />
    </View>
  );
}
