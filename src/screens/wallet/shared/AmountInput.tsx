import type {ComponentProps, Ref} from 'react';
import type {TextInput as Field} from 'react-native';

import {TextInput} from '@/components';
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

type Props = Omit<ComponentProps<typeof TextInput>, 'value' | 'onChangeText' | 'keyboardType' | 'ref'> & {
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
  const {masked} = applyMask(amount, mask);
  return (
    <TextInput
      {...props}
      ref={inputRef}
      value={masked}
      // Where a comma parts the decimals, the keyboard has no point.
      onChangeText={text => onChangeAmount(applyMask(text.replace(/,$/, '.'), mask).unmasked)}
      keyboardType="numeric"
      aria-invalid={hasError}
      style={[styles.field, style, hasError && styles.error]}
    />
  );
}
