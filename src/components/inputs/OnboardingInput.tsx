import type {Ref} from 'react';
import type {StyleProp, TextInput as Field, TextInputProps, TextStyle} from 'react-native';

import {TextInput} from '@/components/TextInput';

import {placeholderColor, styles} from './inputs.styles';

type Props = Omit<TextInputProps, 'style'> & {
  /** The text of the header above the field. */
  accessibilityLabel: string;
  error?: boolean;
  /** Asks for attention; wins over `error`. */
  highlight?: boolean;
  /** Lets the form move the focus from field to field. */
  inputRef?: Ref<Field>;
  style?: StyleProp<TextStyle>;
};

/** A form's text field. The form holds its text and judges it. */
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
      // On the way to the next field the keyboard stays, or the page would fold open and close again.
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
