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
import {getDigits, removeCountryCode} from './removeCountryCode';

/** Returns the caret position with `digitCount` digits after it. */
const findCaretPosition = (text: string, digitCount: number) =>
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
  /** Use the same text as the label above the field. */
  accessibilityLabel: string;
  /** Digits of the phone number. Omit this to make the field uncontrolled. */
  value?: string;
  onChangeText?: (digits: string) => void;
  error?: boolean;
  inputRef?: Ref<Field>;
  style?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Text field for a US phone number. Formats the number as the player types. */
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
  /** Caret position before the text is formatted. */
  const enteredCaretPosition = useRef<number>(undefined);
  // An object so that the effect also runs if the position stays the same.
  const [caret, setCaret] = useState<{position: number}>();
  useLayoutEffect(() => {
    if (field.current && caret) setInputSelection(field.current, caret.position);
  }, [caret]);

  const handleChangeText = (enteredText: string) => {
    const {masked} = applyMask(removeCountryCode(enteredText, text), Masks.PHONE);
    // The field's own `maxLength` would cut off pasted numbers before they are formatted.
    const newText = masked.slice(0, maxLength);
    setOwnText(newText);
    onChangeText?.(getDigits(newText));

    // Formatting moves the caret to the end, so restore its position relative to the digits.
    const textAfterCaret = enteredText.slice(enteredCaretPosition.current ?? enteredText.length);
    const digitCount = getDigits(textAfterCaret).length;
    const isReformatted = newText !== enteredText;
    if (digitCount > 0 && isReformatted) setCaret({position: findCaretPosition(newText, digitCount)});
  };

  return (
    <View style={[styles.phone, containerStyle]}>
      <TextInput
        placeholderTextColor={placeholderColor}
        {...props}
        ref={field}
        value={text}
        onChange={event => (enteredCaretPosition.current = getCaretPosition(event))}
        onChangeText={handleChangeText}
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
