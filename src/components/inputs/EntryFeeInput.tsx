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
      // Hides the browser's focus ring, which would overlap the content around the field.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
  },
});

export type EntryFeeHandle = {
  /** Changes the displayed dollars without calling `setEntryFee`. */
  updateEntryFeeRaw: (text: string) => void;
};

type Props = FeeRange & {
  ref?: Ref<EntryFeeHandle>;
  entryFeeRef?: Ref<NativeTextInput>;
  /** Initial fee, in cents. */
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
  /** Style for the amount and dollar sign. */
  textStyle?: StyleProp<TextStyle>;
  /** Additional style for the dollar sign. */
  prependStyle?: StyleProp<TextStyle>;
};

/** Entry fee field that shows dollars and reports cents. Callers show errors for invalid fees. */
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
  const [dollars, setDollars] = useState(entryFee ? toDollars(entryFee) : '');
  useImperativeHandle(ref, () => ({updateEntryFeeRaw: setDollars}), []);

  // Close the failure banner on focus, because it can cover the field on small phones. Keep it open on autofocus so
  // that the player can read it.
  const isAutofocusPending = useRef(autofocus);
  const handleFocus = () => {
    if (!isAutofocusPending.current) clearPageFailure();
    isAutofocusPending.current = false;
  };

  const handleChangeAmount = (amount: string) => {
    clearPageFailure();
    const {text, fee, exceedsMax, isBelowMin} = parseEntryFee(amount, {minEntryFee, maxEntryFee});
    if (text.length > getMaxFeeLength(maxEntryFee)) return;
    setDollars(text);
    setEntryFee(fee);
    setExceededMax?.(exceedsMax);
    setBelowMin?.(isBelowMin);
  };

  return (
    <View style={[styles.row, style]} onFocus={handleFocus}>
      <Text style={[styles.sign, textStyle, prependStyle]}>$</Text>
      <DollarInput
        inputRef={entryFeeRef}
        accessibilityLabel={accessibilityLabel}
        amount={dollars}
        onChangeAmount={handleChangeAmount}
        allowsCents
        onPressIn={onPressIn}
        // Use `onPress` here, because `onPressIn` also fires when the player starts to scroll.
        onPress={clearPageFailure}
        onBlur={onBlur}
        autoFocus={autofocus}
        editable={!disabled}
        style={[styles.field, textStyle]}
      />
    </View>
  );
}
