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

type Fee = ReturnType<typeof useWheelFee>;

function headingOf({fee, isTyping, exceededMax, belowMin}: Fee) {
  if (!isTyping) return 'chooseAmount';
  if (fee && exceededMax) return 'chooseCustomAmountExceeded';
  return fee && belowMin ? 'chooseCustomAmountMin' : 'chooseCustomAmount';
}

type HeaderProps = Pick<ComponentProps<typeof FeeHeading>, 'isHintOpen' | 'toggleHint'> & {
  fee: Fee;
  isLoading: boolean;
};

/** Stands above what scrolls: its hint reaches further up. */
export function FeeHeader({fee, isLoading, ...hint}: HeaderProps) {
  const {isTyping, isFixed, minEntryFee, maxEntryFee, setTyping} = fee;
  return (
    <FeeHeading {...hint} onBack={isTyping && !isFixed ? () => setTyping(false) : undefined}>
      <TextWrapper
        i18nKey={`${texts}.${isLoading ? 'chooseAmount' : headingOf(fee)}`}
        additionalOptions={{minEntryFee, maxEntryFee}}
        style={styles.heading}
        alternateStyle={styles.wrongFee}
        interceptTouch
      />
    </FeeHeading>
  );
}

type Props = {scope: ContestScope; fee: Fee; isLoading: boolean};

/** Takes the amount that the wheel is spun for. */
export function FeePanel({scope, fee, isLoading}: Props) {
  const {isTyping, minEntryFee, maxEntryFee, exceededMax, belowMin} = fee;
  const bestMultiplier = useReduxSelector(
    selectMultiLineWheelsMaxMultiplier({...scope, prizeType: 'wheels'}),
  );
  const payout =
    !isLoading && fee.fee?.gt(0)
      ? t(`${texts}.customEntryFeePayout`, {maxPayout: multiplyPayout(bestMultiplier, fee.fee).toNumber()})
      : undefined;
  const isWrong = payout && (exceededMax || belowMin);
  const heading = t(`${texts}.${headingOf(fee)}`, {minEntryFee, maxEntryFee});
  useFeeAnnouncement(fee, isWrong && stripMarkup(heading), payout);
  return (
    <>
      {isLoading && (
        <View style={styles.loading}>
          <LoadingSpinner loading />
        </View>
      )}
      {!isLoading && !isTyping && <FeeChips scope={scope} fee={fee} maxMultiplier={bestMultiplier} />}
      {!isLoading && isTyping && <TypedFee key={fee.resetCount} fee={fee} payout={payout} />}
    </>
  );
}

/** Any amount between the limits. Where there is only one, there is nothing to type. */
function TypedFee({fee: {fee, maxEntryFee, inputProps}, payout}: {fee: Fee; payout?: string}) {
  return (
    <>
      <FeeField
        {...inputProps}
        // Android opens no keyboard for a field that is given the focus before it is in the window.
        autofocus={!fee?.eq(maxEntryFee)}
        style={styles.field}
        textStyle={styles.amount}
      />
      <Text role="status" style={styles.fieldPayout}>
        {payout ?? t(`${texts}.customEntryFeeNotSetPayout`)}
      </Text>
    </>
  );
}
