/*
 * Provides the heading, the typed input and the suggested amounts for the entry fee of a squad.
 * They work on the same feeChoice object, so a fee that one of them sets is the fee the others
 * show. isTyping links them: FeeChoice turns it on, and the heading's back action or the accept
 * button turns it off.
 */
import {useContext, useState, type ComponentProps} from 'react';
import {View} from 'react-native';

import {
  FieldsLockedContext,
  PillButton,
  PressableOpacity,
  PrimaryButton,
  Text,
  useScreenReaderAnnouncement,
} from '@/components';
import {t} from '@/i18n';
import {clearPageFailure} from '@/navigation';
import {FeeField} from '@/screens/shared/review/FeeField';
import {FeeHeading} from '@/screens/shared/review/FeeHeading';
import {PricesFailure} from '@/screens/shared/review/PricesFailure';
import {Decimal, UNKNOWN_AMOUNT} from '@/utils';

import {styles} from './review.styles';
import type {useSquadFee} from './useSquadFee';

const texts = 'squad.reviewEntry';

type Props = {feeChoice: ReturnType<typeof useSquadFee>};
type HintProps = Pick<ComponentProps<typeof FeeHeading>, 'isHintOpen' | 'toggleHint'>;

/** Shows the maximum entry fee, or the minimum if the selected fee is too low. */
export function FeeHeader({
  feeChoice: {fee, minEntryFee, maxEntryFee, isTyping, setIsTyping},
  ...hintProps
}: Props & HintProps) {
  // Without a fee, this is undefined and the heading isn't marked as invalid. A fee equal to the
  // minimum is accepted.
  const isTooLow = fee?.lt(minEntryFee);
  // The limit may have been lowered after the player selected the fee.
  const isTooHigh = maxEntryFee > 0 && fee?.gt(maxEntryFee);
  const isInvalid = isTooLow || isTooHigh;
  // A fee of 0.5 with a minimum of 1 gives the text about the minimum. A fee that is too high
  // keeps the text about the maximum and only changes its style. A maximum of 0 is shown as
  // UNKNOWN_AMOUNT.
  const title = isTooLow
    ? t('pickSelection.multiLineReviewEntry.entryFeeBelowMin', {minEntryFee})
    : t(`${texts}.entryFeeTitle`, {maxEntryFee: maxEntryFee || UNKNOWN_AMOUNT});
  useScreenReaderAnnouncement(isInvalid ? title : '');
  return (
    <FeeHeading {...hintProps} onBack={isTyping ? () => setIsTyping(false) : undefined}>
      <Text style={[styles.title, isInvalid && styles.invalidFee]}>{title}</Text>
    </FeeHeading>
  );
}

export function CustomFeeInput({feeChoice: {fee, setFee, minEntryFee, maxEntryFee, setIsTyping}}: Props) {
  /** True if the input lowered the typed amount to the maximum. */
  const [hasExceededMax, setHasExceededMax] = useState(false);
  // The field has already replaced the typed amount, so the fee alone doesn't tell the player why
  // it changed. With a limit of 8, for example, typing 12 leaves 8.
  useScreenReaderAnnouncement(hasExceededMax ? t(`${texts}.entryFeeTitle`, {maxEntryFee}) : '');
  return (
    <>
      <FeeField
        entryFee={fee}
        setEntryFee={setFee}
        setExceededMax={setHasExceededMax}
        minEntryFee={minEntryFee}
        maxEntryFee={maxEntryFee}
        autofocus
        textStyle={[styles.amount, styles.typedAmount]}
      />
      <PrimaryButton
        text={{i18nKey: `${texts}.acceptCustomEntryFee`}}
        onPress={() => setIsTyping(false)}
        style={styles.submit}
      />
    </>
  );
}

/**
 * Shows the selected fee, chips for suggested fees, and a chip for a custom fee. If the limits don't allow any fee,
 * shows an error message instead.
 */
export function FeeChoice({feeChoice}: Props) {
  const {fee, setFee, chips, isCustomFee, setIsTyping} = feeChoice;
  const isLocked = useContext(FieldsLockedContext);
  // This return must stay below the hooks, because React needs the same hooks to run in each
  // render.
  if (feeChoice.hasNoAllowedFee) {
    const {isLoading, refetchMaxEntryFee} = feeChoice;
    return <PricesFailure hasNoAllowedFee isLoading={isLoading} retry={refetchMaxEntryFee} />;
  }

  // Shared by the large amount and the last chip, so both clear an earlier failure before typing
  // starts.
  const openCustomFeeInput = () => {
    clearPageFailure();
    setIsTyping(true);
  };
  return (
    <>
      <PressableOpacity disabled={isLocked} visualDisable={false} onPress={openCustomFeeInput}>
        <Text style={styles.amount}>{t(`${texts}.entryFee`, {entryFee: fee?.toNumber() ?? NaN})}</Text>
      </PressableOpacity>
      <View style={styles.chips}>
        {chips.map(amount => (
          <PillButton
            key={amount}
            title={t(`${texts}.defaultEntryFee`, {amount})}
            isSelected={fee?.eq(amount)}
            onPress={() => setFee(new Decimal(amount))}
            style={styles.chip}
          />
        ))}
        <PillButton
          title={t(`${texts}.otherEntryFee`)}
          isSelected={isCustomFee}
          onPress={openCustomFeeInput}
          style={styles.chip}
        />
      </View>
    </>
  );
}
