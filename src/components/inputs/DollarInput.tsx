import {useImperativeHandle, useRef, type ComponentProps, type Ref} from 'react';
import type {TextInput as NativeTextInput} from 'react-native';

import {TextInput} from '@/components/TextInput';

import {setInputSelection} from './caret';
import {applyDollarInput, isSingleKeystroke} from './dollars';
import {useSelectAllOnFocus} from './useSelectAllOnFocus';

type OwnProps = 'value' | 'onChangeText' | 'onSelectionChange' | 'keyboardType' | 'maxLength' | 'ref';

export type DollarInputProps = Omit<ComponentProps<typeof TextInput>, OwnProps> & {
  /** Unformatted dollars, such as "1234.5". */
  amount: string;
  /** To reject the new amount, leave `amount` unchanged. */
  onChangeAmount: (amount: string) => void;
  allowsCents: boolean;
  formatAmount?: (amount: string) => string;
  inputRef?: Ref<NativeTextInput>;
};

/** Text field for a dollar amount. Accepts pasted amounts in all common formats. */
export function DollarInput({
  amount,
  onChangeAmount,
  allowsCents,
  formatAmount = String,
  inputRef,
  onFocus,
  onBlur,
  onKeyPress,
  ...props
}: DollarInputProps) {
  const field = useRef<NativeTextInput>(null);
  useImperativeHandle(inputRef, () => field.current!, []);
  const formattedAmount = formatAmount(amount);
  const {handleFocus, isJustFocused, selectAll, stopSelecting} = useSelectAllOnFocus(field, formattedAmount);
  const lastChange = useRef({amount, typedAmount: amount, visibleText: formattedAmount});

  const handleChangeText = (text: string) => {
    stopSelecting();
    const last = lastChange.current;
    // If the player types fast, iOS and Android append the next key to the unformatted text.
    const isFormattingSkipped =
      !isSingleKeystroke(formattedAmount, text) && isSingleKeystroke(last.visibleText, text);
    // The typed text is outdated if the caller has rejected or replaced the last amount.
    const isLastAmountValid = isFormattingSkipped || last.amount === amount;
    const previous = {
      visibleText: isFormattingSkipped ? last.visibleText : formattedAmount,
      typedAmount: isLastAmountValid ? last.typedAmount : amount,
    };
    const {typedAmount, amount: newAmount} = applyDollarInput(previous, text, allowsCents);
    lastChange.current = {amount: newAmount, typedAmount, visibleText: text};
    onChangeAmount(newAmount);
  };

  return (
    <TextInput
      {...props}
      ref={field}
      value={formattedAmount}
      onChangeText={handleChangeText}
      onFocus={event => {
        handleFocus();
        onFocus?.(event);
      }}
      onBlur={event => {
        lastChange.current = {amount, typedAmount: amount, visibleText: formattedAmount};
        onBlur?.(event);
      }}
      onKeyPress={event => {
        stopSelecting();
        onKeyPress?.(event);
      }}
      onSelectionChange={({nativeEvent: {selection}}) => {
        const isTextSelected = selection.start !== selection.end;
        if (isTextSelected) return;
        if (isJustFocused()) return selectAll();
        // Keep the caret at the end of formatted amounts, such as "$ 1,234".
        const isFormatted = formattedAmount !== amount;
        if (isFormatted && selection.end < formattedAmount.length) {
          setInputSelection(field.current!, formattedAmount.length);
        }
      }}
      keyboardType={allowsCents ? 'decimal-pad' : 'number-pad'}
    />
  );
}
