import type {ComponentProps} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, Text, TextWrapper, stripMarkup} from '@/components';
import {t} from '@/i18n';
import {FeeField} from '@/screens/shared/review/FeeField';
import {FeeHeading} from '@/screens/shared/review/FeeHeading';
import {useFeeAnnouncement} from '@/screens/shared/review/useFeeAnnouncement';
import {selectMultiLineWheelsMaxMultiplier, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {multiplyPayout} from '@/utils';

import {FeeChips} from './FeeChips';
import {styles} from './review.styles';
import type {useWheelFee} from './useWheelFee';

const texts = 'wheels.reviewEntry';

type FeeChoice = ReturnType<typeof useWheelFee>;

/** Returns the translation key of the heading, which also says whether the fee is too high or too low. */
function getHeadingKey({fee, isTyping, exceededMax, belowMin}: FeeChoice) {
  if (!isTyping) return 'chooseAmount';
  if (fee && exceededMax) return 'chooseCustomAmountExceeded';
  if (fee && belowMin) return 'chooseCustomAmountMin';
  return 'chooseCustomAmount';
}

type HeaderProps = Pick<ComponentProps<typeof FeeHeading>, 'isHintOpen' | 'toggleHint'> & {
  feeChoice: FeeChoice;
  isLoading: boolean;
};

/** Heading of the fee panel. Render it outside the panel's scroll view, which would clip the hint above the heading. */
export function FeeHeader({feeChoice, isLoading, ...hintProps}: HeaderProps) {
  const {isTyping, hasNoChips, minEntryFee, maxEntryFee, setTyping} = feeChoice;
  const canReturnToChips = isTyping && !hasNoChips;
  return (
    <FeeHeading {...hintProps} onBack={canReturnToChips ? () => setTyping(false) : undefined}>
      <TextWrapper
        i18nKey={`${texts}.${isLoading ? 'chooseAmount' : getHeadingKey(feeChoice)}`}
        additionalOptions={{minEntryFee, maxEntryFee}}
        style={styles.heading}
        alternateStyle={styles.invalidFee}
        interceptTouch
      />
    </FeeHeading>
  );
}

type Props = {scope: ContestScope; feeChoice: FeeChoice; isLoading: boolean};

/** Lets the player choose the entry fee with a chip or enter a custom amount. */
export function FeePanel({scope, feeChoice, isLoading}: Props) {
  const {fee, isTyping, minEntryFee, maxEntryFee, exceededMax, belowMin, resetCount} = feeChoice;
  const maxMultiplier = useReduxSelector(selectMultiLineWheelsMaxMultiplier({...scope, prizeType: 'wheels'}));
  const payout =
    !isLoading && fee?.gt(0)
      ? t(`${texts}.customEntryFeePayout`, {maxPayout: multiplyPayout(maxMultiplier, fee).toNumber()})
      : undefined;
  const isInvalid = payout !== undefined && (exceededMax || belowMin);
  const heading = t(`${texts}.${getHeadingKey(feeChoice)}`, {minEntryFee, maxEntryFee});
  useFeeAnnouncement(feeChoice, isInvalid && stripMarkup(heading), payout);

  if (isLoading) {
    return (
      <View style={styles.loading}>
        <LoadingSpinner loading />
      </View>
    );
  }
  if (!isTyping) return <FeeChips scope={scope} feeChoice={feeChoice} maxMultiplier={maxMultiplier} />;
  // The input stores its own text, so a reset of the fee must remount it.
  return <CustomFeeInput key={resetCount} feeChoice={feeChoice} payout={payout} />;
}

function CustomFeeInput({feeChoice, payout}: {feeChoice: FeeChoice; payout?: string}) {
  const {fee, maxEntryFee, inputProps} = feeChoice;
  const isMaxSelected = fee?.eq(maxEntryFee);
  return (
    <>
      <FeeField
        {...inputProps}
        // Uses `autofocus`, because calling `focus()` in an effect doesn't open the keyboard on Android while the input
        // isn't visible yet.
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
