import {useImperativeHandle, useRef, useState, type Ref} from 'react';
import {View, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';
import type {TextInput as NativeTextInput} from 'react-native';

import {Text} from '@/components/Text';
import {clearPageFailure} from '@/navigation/messages';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';
import type {Decimal} from '@/utils/decimals';

import {DollarInput} from './DollarInput';
import {toDollars, getMaxFeeLength, parseEntryFee, type FeeRange} from './entryFee';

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
      // The caret shows the focus: a browser's ring would lie over what stands around the amount.
      outlineStyle: 'solid',
      outlineWidth: 0,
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
  onPressIn?: () => void;
  onBlur?: () => void;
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
  onPressIn,
  onBlur,
  minEntryFee,
  maxEntryFee,
  accessibilityLabel,
  autofocus,
  disabled = false,
  style,
  textStyle,
  prependStyle,
}: Props) {
  const [raw, setRaw] = useState(entryFee ? toDollars(entryFee) : '');
  useImperativeHandle(ref, () => ({updateEntryFeeRaw: setRaw}), []);

  // Above the keyboard of a small phone the field would lie beneath the banner that asks for another amount. One that takes
  // the focus by itself, as when it is drawn anew, leaves the banner to be read.
  const isDueToFocus = useRef(autofocus);
  const noteFocus = () => {
    if (!isDueToFocus.current) clearPageFailure();
    isDueToFocus.current = false;
  };

  const change = (typed: string) => {
    clearPageFailure();
    const reading = parseEntryFee(typed, {minEntryFee, maxEntryFee});
    if (reading.text.length > getMaxFeeLength(maxEntryFee)) return;
    setRaw(reading.text);
    setEntryFee(reading.fee);
    setExceededMax?.(reading.exceedsMax);
    setBelowMin?.(reading.isBelowMin);
  };

  return (
    <View style={[styles.row, style]} onFocus={noteFocus}>
      <Text style={[styles.sign, textStyle, prependStyle]}>$</Text>
      <DollarInput
        inputRef={entryFeeRef}
        accessibilityLabel={accessibilityLabel}
        amount={raw}
        onChangeAmount={change}
        allowsCents
        onPressIn={onPressIn}
        // Unlike `onPressIn`, for no scroll that begins there.
        onPress={clearPageFailure}
        onBlur={onBlur}
        autoFocus={autofocus}
        editable={!disabled}
        style={[styles.field, textStyle]}
      />
    </View>
  );
}
