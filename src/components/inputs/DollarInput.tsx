import {useImperativeHandle, useRef, type ComponentProps, type Ref} from 'react';
import type {TextInput as NativeTextInput} from 'react-native';

import {TextInput} from '@/components/TextInput';

import {placeCaret} from './caret';
import {enterDollars} from './dollars';

/** So long a tap that enters the field may go on placing the caret, in milliseconds. */
const ENTERING = 300;

type Own =
  'value' | 'onChangeText' | 'onSelectionChange' | 'selectTextOnFocus' | 'keyboardType' | 'maxLength' | 'ref';

export type DollarInputProps = Omit<ComponentProps<typeof TextInput>, Own> & {
  /** Dollars as plain decimal text: "1234.5". */
  amount: string;
  /** A host that doesn't take the new amount keeps the old one in the field. */
  onChangeAmount: (amount: string) => void;
  hasCents: boolean;
  /** How the amount is written in the field. */
  write?: (amount: string) => string;
  inputRef?: Ref<NativeTextInput>;
};

/** Takes a dollar amount, typed or pasted in any usual form. Who enters the field types over what stands there. */
export function DollarInput({
  amount,
  onChangeAmount,
  hasCents,
  write = String,
  inputRef,
  onFocus,
  onBlur,
  ...props
}: DollarInputProps) {
  const field = useRef<NativeTextInput>(null);
  useImperativeHandle(inputRef, () => field.current!, []);
  const shown = write(amount);
  const latest = useRef({amount, typed: amount});
  const enteredAt = useRef(-Infinity);

  const change = (text: string) => {
    enteredAt.current = -Infinity;
    const typed = latest.current.amount === amount ? latest.current.typed : amount;
    const {whole, exact, typed: typedNow} = enterDollars({shown, typed}, text);
    const next = hasCents ? exact : whole;
    latest.current = {amount: next, typed: typedNow};
    onChangeAmount(next);
  };

  return (
    <TextInput
      {...props}
      ref={field}
      value={shown}
      onChangeText={change}
      selectTextOnFocus
      onFocus={event => {
        enteredAt.current = performance.now();
        onFocus?.(event);
      }}
      onBlur={event => {
        latest.current = {amount, typed: amount};
        onBlur?.(event);
      }}
      // Digits belong behind the others, not before the sign. What is marked may be typed over.
      onSelectionChange={({nativeEvent: {selection}}) => {
        if (selection.start !== selection.end || selection.end >= shown.length) return;
        // On iOS the tap that enters a field puts the caret where it fell.
        const isEntering = performance.now() - enteredAt.current < ENTERING;
        placeCaret(field.current!, isEntering ? 0 : shown.length, shown.length);
      }}
      keyboardType={hasCents ? 'decimal-pad' : 'number-pad'}
    />
  );
}
