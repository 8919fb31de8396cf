import {useImperativeHandle, useRef, type ComponentProps, type Ref} from 'react';
import type {TextInput as NativeTextInput} from 'react-native';

import {TextInput} from '@/components/TextInput';

import {setInputSelection} from './caret';
import {applyDollarInput, isSingleKeystroke} from './dollars';

/** For so long the tap that enters a field may place its caret once more, in milliseconds. */
const ENTERING = 300;

type Own = 'value' | 'onChangeText' | 'onSelectionChange' | 'keyboardType' | 'maxLength' | 'ref';

export type DollarInputProps = Omit<ComponentProps<typeof TextInput>, Own> & {
  /** Dollars as plain decimal text: "1234.5". */
  amount: string;
  /** A host that doesn't take the new amount keeps the old one in the field. */
  onChangeAmount: (amount: string) => void;
  allowsCents: boolean;
  /** How the amount is written in the field. */
  formatAmount?: (amount: string) => string;
  inputRef?: Ref<NativeTextInput>;
};

/** Takes a dollar amount, typed or pasted in any usual form. Who enters the field types over what stands there. */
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
  const shown = formatAmount(amount);
  const latest = useRef({amount, typed: amount, text: shown});

  // The system's own way comes late in browsers and, on iOS, for no tap at all.
  const enteredAt = useRef(-Infinity);
  const isEntering = () => performance.now() - enteredAt.current < ENTERING;
  const markAll = () => {
    if (field.current && isEntering()) setInputSelection(field.current, 0, shown.length);
  };

  const change = (text: string) => {
    enteredAt.current = -Infinity;
    const last = latest.current;
    // Phones drop what is to be shown after one key when the next key comes before it.
    const isAhead = !isSingleKeystroke(shown, text) && isSingleKeystroke(last.text, text);
    const typed = isAhead || last.amount === amount ? last.typed : amount;
    const entered = applyDollarInput({shown: isAhead ? last.text : shown, typed}, text);
    const next = allowsCents ? entered.exact : entered.whole;
    latest.current = {amount: next, typed: entered.typed, text};
    onChangeAmount(next);
  };

  return (
    <TextInput
      {...props}
      ref={field}
      value={shown}
      onChangeText={change}
      onFocus={event => {
        enteredAt.current = performance.now();
        markAll();
        // In a browser the press that has led here places the caret only now.
        setTimeout(markAll);
        onFocus?.(event);
      }}
      onBlur={event => {
        latest.current = {amount, typed: amount, text: shown};
        onBlur?.(event);
      }}
      onKeyPress={event => {
        enteredAt.current = -Infinity;
        onKeyPress?.(event);
      }}
      // What is marked may be typed over. Where a sign and commas come with the amount, digits belong behind them all.
      onSelectionChange={({nativeEvent: {selection}}) => {
        if (selection.start !== selection.end) return;
        if (isEntering()) markAll();
        else if (shown !== amount && selection.end < shown.length)
          setInputSelection(field.current!, shown.length);
      }}
      keyboardType={allowsCents ? 'decimal-pad' : 'number-pad'}
    />
  );
}
