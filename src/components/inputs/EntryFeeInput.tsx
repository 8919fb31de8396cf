import {useImperativeHandle, useState, type Ref} from 'react';
import {View, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';
import type {TextInput as NativeTextInput} from 'react-native';

import {Text} from '@/components/Text';
import {TextInput} from '@/components/TextInput';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';
import type {Decimal} from '@/utils/decimals';

import {cleanDollars, dollarsOf, longestText, readFee, type FeeRange} from './entryFee';

const {styles} = createThemedStyles({
  base: {
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      marginBottom: scaledWidth(8),
    },
    sign: {...Typography.INPUT, fontSize: scaledWidth(32)},
    field: {
      ...Typography.INPUT,
      fontSize: scaledWidth(60),
      flexShrink: 1,
      minWidth: scaledWidth(100),
      padding: 0,
    },
  },
});

export type EntryFeeHandle = {
  /** Shows other dollars. The fee itself stays its host's to change. */
  updateEntryFeeRaw: (text: string) => void;
};

type Props = FeeRange & {
  ref?: Ref<EntryFeeHandle>;
  entryFeeRef?: Ref<NativeTextInput>;
  /** In cents. */
  entryFee?: Decimal;
  setEntryFee: (fee?: Decimal) => void;
  setExceededMax?: (isExceeded: boolean) => void;
  setBelowMin?: (isBelow: boolean) => void;
  accessibilityLabel?: string;
  autofocus?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Of the amount and its sign. */
  textStyle?: StyleProp<TextStyle>;
  prependStyle?: StyleProp<TextStyle>;
};

/** Takes dollars and hands on cents. What is wrong with an amount, its host says. */
export function EntryFeeInput({
  ref,
  entryFeeRef,
  entryFee,
  setEntryFee,
  setExceededMax,
  setBelowMin,
  minEntryFee,
  maxEntryFee,
  accessibilityLabel,
  autofocus,
  disabled = false,
  style,
  textStyle,
  prependStyle,
}: Props) {
  const [raw, setRaw] = useState(entryFee ? dollarsOf(entryFee) : '');
  useImperativeHandle(ref, () => ({updateEntryFeeRaw: setRaw}), []);

  const change = (typed: string) => {
    const text = cleanDollars(typed);
    if (text === undefined) return;
    const reading = readFee(text, {minEntryFee, maxEntryFee});
    setRaw(reading.text);
    setEntryFee(reading.fee);
    setExceededMax?.(reading.exceedsMax);
    setBelowMin?.(reading.isBelowMin);
  };

  /** The field is full then, so the key itself changes nothing. */
  const noticeKeyAtMaximum = () => {
    if (Number(maxEntryFee) && entryFee?.eq(maxEntryFee!)) setExceededMax?.(true);
  };

  return (
    <View style={[styles.row, style]}>
      <Text style={[styles.sign, textStyle, prependStyle]}>$</Text>
      <TextInput
        ref={entryFeeRef}
        accessibilityLabel={accessibilityLabel}
        value={raw}
        onChangeText={change}
        onKeyPress={noticeKeyAtMaximum}
        maxLength={longestText(raw, entryFee, maxEntryFee)}
        keyboardType="numeric"
        autoFocus={autofocus}
        editable={!disabled}
        style={[styles.field, textStyle]}
      />
    </View>
  );
}
