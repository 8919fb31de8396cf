import {useState} from 'react';
import {View} from 'react-native';

import {Text, TextInput, useFastTypingFix} from '@/components';

import {styles} from './CodeInput.styles';

const removeSeparators = (text: string) => text.replace(/[\s\p{P}]/gu, '');

/**
 * Extracts the code from the field's new text. Examples for a code with 6 digits:
 *
 *     previousText   text                              result
 *     '12'           '123'                             '123'
 *     '12'           '12123-456'                       '123456'  a pasted code replaces the previous text
 *     '000000'       '0000001'                         '1'       a digit after a rejected code starts a new one
 *     ''             'Your code is 123456. Hurry up!'  '123456'  a pasted message contains the code
 */
function parseCode(text: string, previousText: string, length: number, isPreviousCodeRejected: boolean) {
  const appendedText = text.startsWith(previousText) ? removeSeparators(text.slice(previousText.length)) : '';
  const isPastedCode = appendedText.length >= length;
  const startsNewCode = isPastedCode || (isPreviousCodeRejected && appendedText !== '');
  const newText = startsNewCode ? appendedText : removeSeparators(text);
  const codeInMessage = new RegExp(`(?<!\\d)\\d{${length}}(?!\\d)`).exec(newText)?.[0];
  return (codeInMessage ?? newText).slice(0, length);
}

type Props = {
  accessibilityLabel: string;
  /** Number of characters in a complete code. */
  length: number;
  value: string;
  onChangeText: (code: string) => void;
  /** Whether the backend rejected `value`. If so, the next character starts a new code. */
  isRejected?: boolean;
  autoFocus?: boolean;
};

/** Shows each character of a code in its own cell. An invisible text field on top receives the input. */
export function CodeInput({
  accessibilityLabel,
  length,
  value,
  onChangeText,
  isRejected = false,
  autoFocus = false,
}: Props) {
  const [isFocused, setIsFocused] = useState(false);
  const fixFastTyping = useFastTypingFix(value);
  const activeIndex = Math.min(value.length, length - 1);

  return (
    <View>
      <View aria-hidden style={styles.cells}>
        {Array.from({length}, (_, index) => {
          const isActive = isFocused && index === activeIndex;
          return (
            <View key={index} style={[styles.cell, isActive && styles.activeCell]}>
              <Text style={styles.character}>{value[index] ?? (isActive && '|')}</Text>
            </View>
          );
        })}
      </View>
      <TextInput
        accessibilityLabel={accessibilityLabel}
        value={value}
        // Don't set `maxLength`. It would truncate pasted messages.
        onChangeText={text => onChangeText(parseCode(fixFastTyping(text), value, length, isRejected))}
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
