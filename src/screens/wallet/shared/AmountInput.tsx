import {useImperativeHandle, useRef, type ComponentProps, type Ref} from 'react';
import type {TextInput as Field} from 'react-native';

import {placeCaret, TextInput} from '@/components';
import type {Mask} from '@/constants/masks';
import {createThemedStyles, Inputs, scaledWidth, Typography} from '@/theme';
import {applyMask} from '@/utils';

const {styles} = createThemedStyles({
  base: {
    field: {
      ...Typography.INPUT,
      ...Inputs.BASE,
      alignSelf: 'center',
      minWidth: scaledWidth(250),
      maxWidth: '100%',
      paddingVertical: scaledWidth(4),
      fontSize: scaledWidth(60),
      textAlign: 'center',
      // A browser's mark for the focus would cover the border, and with it an error.
      outlineOffset: 2,
    },
    error: Inputs.ERROR,
  },
});

type Own = 'value' | 'onChangeText' | 'onSelectionChange' | 'keyboardType' | 'ref';

type Props = Omit<ComponentProps<typeof TextInput>, Own> & {
  /** The text of the label above the field. */
  accessibilityLabel: string;
  /** Dollars as plain decimal text: "1234.5". */
  amount: string;
  onChangeAmount: (amount: string) => void;
  mask: Mask;
  hasError?: boolean;
  inputRef?: Ref<Field>;
};

/** An amount in large figures. It is read and handed on without its sign and commas. */
export function AmountInput({
  amount,
  onChangeAmount,
  mask,
  hasError = false,
  inputRef,
  style,
  ...props
}: Props) {
  const field = useRef<Field>(null);
  useImperativeHandle(inputRef, () => field.current!, []);
  const {masked} = applyMask(amount, mask);
  const end = masked.length;
  return (
    <TextInput
      {...props}
      ref={field}
      value={masked}
      // Where a comma parts the decimals, the keyboard has no point.
      onChangeText={text => onChangeAmount(applyMask(text.replace(/,$/, '.'), mask).unmasked)}
      // Digits belong behind the others, not before the sign. What is marked may be typed over.
      onSelectionChange={({nativeEvent: {selection}}) => {
        if (selection.start === selection.end && selection.end < end) placeCaret(field.current!, end);
      }}
      keyboardType="numeric"
      aria-invalid={hasError}
      style={[styles.field, style, hasError && styles.error]}
    />
  );
}
