import {useState} from 'react';
import {View} from 'react-native';

import {Text, TextInput, useFastTypingFix} from '@/components';

import {styles} from './CodeInput.styles';

const withoutGaps = (text: string) => text.replace(/[\s\p{P}]/gu, '');

/**
 * The code in what the field holds now. A pasted one comes behind what stood there, which it replaces, and perhaps
 * with the whole message that brought it, or with a gap in its middle. Behind one that has failed, the first digit
 * begins the next: most people type it anew instead of deleting it.
 */
function codeIn(text: string, previous: string, length: number, hasFailed: boolean) {
  const isBehind = text.startsWith(previous);
  const added = withoutGaps(isBehind ? text.slice(previous.length) : text);
  const replaces = added.length >= length || (hasFailed && isBehind && added !== '');
  const entered = replaces ? added : withoutGaps(text);
  const [code] = new RegExp(`(?<!\\d)\\d{${length}}(?!\\d)`).exec(entered) ?? [entered];
  return code.slice(0, length);
}

type Props = {
  accessibilityLabel: string;
  /** The number of cells. */
  length: number;
  value: string;
  onChangeText: (code: string) => void;
  /** What stands there was sent in vain. */
  hasFailed?: boolean;
  autoFocus?: boolean;
};

/** Shows each character of a code in a cell of its own. One invisible field over them takes typing, pasting and autofill. */
export function CodeInput({
  accessibilityLabel,
  length,
  value,
  onChangeText,
  hasFailed = false,
  autoFocus = false,
}: Props) {
  const [isFocused, setIsFocused] = useState(false);
  const asMeant = useFastTypingFix(value);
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
        // A limit of its own would cut what is pasted.
        onChangeText={text => onChangeText(codeIn(asMeant(text), value, length, hasFailed))}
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
