/*
 * Body of the fee panel: a spinner while loading, then the chips or a text field, depending on
 * `isTyping`. The fee state belongs to the caller; from it this code derives a payout text and an
 * error text, passes both to the announcement hook and shows the payout below the field.
 */
import {View} from 'react-native';

import {LoadingSpinner, Text, stripMarkup} from '@/components';
import {t} from '@/i18n';
import {FeeField} from '@/screens/shared/review/FeeField';
import {useFeeAnnouncement} from '@/screens/shared/review/useFeeAnnouncement';
import {selectMultiLineWheelsMaxMultiplier, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {multiplyPayout} from '@/utils';

import {FeeChips} from './FeeChips';
import {getHeadingKey} from './FeeHeader';
import {styles} from './review.styles';
import type {useWheelFee} from './useWheelFee';

const texts = 'wheels.reviewEntry';

type FeeChoice = ReturnType<typeof useWheelFee>;

type Props = {scope: ContestScope; feeChoice: FeeChoice; isLoading: boolean};

/** Lets the player choose the entry fee with a chip or enter a custom amount. */
export function FeePanel({scope, feeChoice, isLoading}: Props) {
  const {fee, isTyping, minEntryFee, maxEntryFee, exceededMax, belowMin, resetCount} = feeChoice;
  const maxMultiplier = useReduxSelector(selectMultiLineWheelsMaxMultiplier({...scope, prizeType: 'wheels'}));

  // A fee that is already set is ignored while loading, so no payout or error is derived from it.
  // An undefined fee and a fee of 0 both count as none.
  const hasFee = !isLoading && fee?.gt(0);
  const payout = hasFee
    ? t(`${texts}.customEntryFeePayout`, {maxPayout: multiplyPayout(maxMultiplier, fee).toNumber()})
    : undefined;
  // The error reuses the heading's message. Its markup is stripped because the result is used as a
  // plain string.
  const isFeeInvalid = hasFee && (exceededMax || belowMin);
  const feeError = isFeeInvalid
    ? stripMarkup(t(getHeadingKey(feeChoice), {minEntryFee, maxEntryFee}))
    : undefined;
  // Keep this call above the early returns below, because hooks must run in the same order on each
  // render.
  useFeeAnnouncement(feeChoice, feeError, payout);

  if (isLoading) {
    return (
      <View style={styles.loading}>
        <LoadingSpinner loading />
      </View>
    );
  }
  if (!isTyping) return <FeeChips scope={scope} feeChoice={feeChoice} maxMultiplier={maxMultiplier} />;
  // Remount the input when the fee is reset, because it stores its own text.
  return <CustomFeeInput key={resetCount} feeChoice={feeChoice} payout={payout} />;
}

function CustomFeeInput({feeChoice, payout}: {feeChoice: FeeChoice; payout?: string}) {
  const {fee, maxEntryFee, inputProps} = feeChoice;
  // Holds for a preselected maximum, such as the `initialFee` of 500 that `getFeeOptions` returns
  // when both limits are 500. The field then doesn't ask for focus. With no fee, this is undefined
  // and the field does.
  const isMaxSelected = fee?.eq(maxEntryFee);
  return (
    <>
      <FeeField
        {...inputProps}
        // Don't call `focus()` in an effect instead, because that doesn't open the keyboard on Android.
        autofocus={!isMaxSelected}
        style={styles.field}
        textStyle={styles.amount}
      />
      <Text role="status" style={styles.fieldPayout}>
        {payout ?? t(`${texts}.customEntryFeeNotSetPayout`)}
      </Text>
    </>
  );
}
