/*
 * Shows a formatted amount while the caller keeps the unformatted one. Each change of the text is
 * traced back to the state it was made from, turned into a new state and reported, and the field
 * then shows whatever `amount` the caller passes back. `useAmountSelection` manages the selection,
 * which typing has to end first.
 */
import {useImperativeHandle, useRef, type ComponentProps, type Ref} from 'react';
import type {TextInput as NativeTextInput} from 'react-native';

import {TextInput} from '@/components/TextInput';

import {applyEdit, findEditedState, type InputState} from './dollars';
import {useAmountSelection} from './useAmountSelection';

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
  // The component needs the field itself, so the caller's ref is pointed at the same element.
  // React attaches `field` before this runs, so `current` is set.
  useImperativeHandle(inputRef, () => field.current!, []);
  const formattedAmount = formatAmount(amount);
  const {handleFocus, stopSelecting, handleSelectionChange} = useAmountSelection(field, {
    text: formattedAmount,
    isFormatted: formattedAmount !== amount,
  });

  const shownState: InputState = {visibleText: formattedAmount, typedAmount: amount, amount};
  // Holds the result of the latest edit, which can be ahead of the last render. That's why both
  // states are passed to `findEditedState`.
  const lastState = useRef(shownState);
  const handleChangeText = (text: string) => {
    stopSelecting();
    const editedState = findEditedState(lastState.current, shownState, text);
    // Saved before the caller decides, so this state stays even if the amount is rejected.
    lastState.current = applyEdit(editedState, text, allowsCents);
    onChangeAmount(lastState.current.amount);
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
        // Drops typed text that the caller didn't accept, so the next edit starts from the amount
        // on display.
        lastState.current = shownState;
        onBlur?.(event);
      }}
      onKeyPress={event => {
        stopSelecting();
        onKeyPress?.(event);
      }}
      onSelectionChange={handleSelectionChange}
      keyboardType={allowsCents ? 'decimal-pad' : 'number-pad'}
    />
  );
}
