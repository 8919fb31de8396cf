import {useImperativeHandle, useLayoutEffect, useRef, useState, type Ref} from 'react';
import {
  View,
  type StyleProp,
  type TextInput as Field,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import {TextInput} from '@/components/TextInput';
import {Masks} from '@/constants/masks';
import {applyMask} from '@/utils/mask';

import {getCaretPosition, setInputSelection} from './caret';
import {placeholderColor, styles} from './inputs.styles';

const digitsOf = (text: string) => text.replace(/\D/g, '');

/**
 * The digits of a number that may have come with its country code. One of another country is none here: its first ten
 * digits would be somebody else's.
 */
function withoutCountryCode(text: string, previous: string) {
  const [, international] = /^(?:\+|0{2}|011)(\d{2,})/.exec(text.replace(/[^\d+]/g, '')) ?? [];
  const digits = international ?? digitsOf(text);
  // No number itself begins with it.
  if (digits.startsWith('1') && (international || digits.length > 10)) return digits.slice(1);
  if (international) return previous;
  if (digits.length !== 11) return digits;
  // One digit too many was typed into a full field.
  const isPreviousWithout = (_digit: string, at: number) =>
    digits.slice(0, at) + digits.slice(at + 1) === digitsOf(previous);
  return [...digits].some(isPreviousWithout) ? previous : digits;
}

/** Right behind the digit that comes before that many others. */
const placeBefore = (digitCount: number, text: string) =>
  Math.max(1, text.search(new RegExp(`\\D*(\\d\\D*){${digitCount}}$`)));

type Props = Pick<
  TextInputProps,
  | 'autoCapitalize'
  | 'autoComplete'
  | 'autoCorrect'
  | 'autoFocus'
  | 'editable'
  | 'maxLength'
  | 'onSubmitEditing'
  | 'placeholder'
  | 'returnKeyType'
  | 'testID'
> & {
  /** The text of the header above the field. */
  accessibilityLabel: string;
  /** The digits to show, for a form that keeps them; without them the field keeps its own text. */
  value?: string;
  /** Given the digits alone. */
  onChangeText?: (digits: string) => void;
  error?: boolean;
  inputRef?: Ref<Field>;
  style?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

export function PhoneInput({
  value,
  onChangeText,
  autoCapitalize = 'none',
  autoCorrect = false,
  autoComplete = 'tel',
  maxLength,
  error = false,
  inputRef,
  style,
  containerStyle,
  ...props
}: Props) {
  const [ownText, setOwnText] = useState('');
  const text = value === undefined ? ownText : applyMask(value, Masks.PHONE).masked;

  const field = useRef<Field>(null);
  useImperativeHandle(inputRef, () => field.current!, []);
  const enteredCaret = useRef<number>(undefined);
  const [caret, setCaret] = useState<{place: number}>();
  useLayoutEffect(() => {
    if (field.current && caret) setInputSelection(field.current, caret.place);
  }, [caret]);

  const change = (entered: string) => {
    const {masked} = applyMask(withoutCountryCode(entered, text), Masks.PHONE);
    // The platform's own limit would cut a pasted number before its other characters are dropped.
    const kept = masked.slice(0, maxLength);
    setOwnText(kept);
    onChangeText?.(digitsOf(kept));
    // A text that was formatted anew would take the caret to its end.
    const digitsBehind = digitsOf(entered.slice(enteredCaret.current ?? entered.length)).length;
    if (digitsBehind > 0 && kept !== entered) setCaret({place: placeBefore(digitsBehind, kept)});
  };

  return (
    <View style={[styles.phone, containerStyle]}>
      <TextInput
        placeholderTextColor={placeholderColor}
        {...props}
        ref={field}
        value={text}
        onChange={event => (enteredCaret.current = getCaretPosition(event))}
        onChangeText={change}
        keyboardType="phone-pad"
        textContentType="telephoneNumber"
        autoCapitalize={autoCapitalize}
        autoCorrect={autoCorrect}
        autoComplete={autoComplete}
        aria-invalid={error}
        style={[styles.field, style, error && styles.phoneError]}
      />
    </View>
  );
}
