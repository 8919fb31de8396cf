import type {Ref} from 'react';
import type {StyleProp, TextInput as Field, TextInputProps, TextStyle} from 'react-native';

import {TextInput} from '@/components/TextInput';

import {placeholderColor, styles} from './inputs.styles';

type Props = Omit<TextInputProps, 'style'> & {
  /** Use the same text as the `OnboardingInputHeader` above the field. */
  accessibilityLabel: string;
  error?: boolean;
  /** Shows the border in the warning color, even if `error` is set. */
  highlight?: boolean;
  inputRef?: Ref<Field>;
  style?: StyleProp<TextStyle>;
};

/** Controlled text field. The form stores and validates the text. */
export function OnboardingInput({
  value = '',
  autoCapitalize = 'none',
  autoCorrect = false,
  error = false,
  highlight = false,
  inputRef,
  style,
  ...props
}: Props) {
  return (
    <TextInput
      placeholderTextColor={placeholderColor}
      // Keeps the keyboard open when the focus moves to the next field so that the layout doesn't jump.
      submitBehavior={props.returnKeyType === 'next' ? 'submit' : undefined}
      {...props}
      ref={inputRef}
      value={value}
      autoCapitalize={autoCapitalize}
      autoCorrect={autoCorrect}
      aria-invalid={error}
      style={[styles.field, style, error && styles.error, highlight && styles.highlight]}
    />
  );
}
