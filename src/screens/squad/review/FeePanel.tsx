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
import {Decimal, UNKNOWN_AMOUNT} from '@/utils';

import {styles} from './review.styles';
import type {useSquadFee} from './useSquadFee';

const texts = 'squad.reviewEntry';

type Props = {fee: ReturnType<typeof useSquadFee>};
type Hint = Pick<ComponentProps<typeof FeeHeading>, 'isHintOpen' | 'toggleHint'>;

/** Says how much may be played, and leads back from the field. */
export function FeeHeader({
  fee: {fee, minEntryFee, maxEntryFee, isTyping, setIsTyping},
  ...hint
}: Props & Hint) {
  const isTooLow = fee?.lt(minEntryFee);
  // The highest may have come after the choice.
  const isTooHigh = maxEntryFee > 0 && fee?.gt(maxEntryFee);
  const isWrong = isTooLow || isTooHigh;
  const title = isTooLow
    ? t('pickSelection.multiLineReviewEntry.entryFeeBelowMin', {minEntryFee})
    : t(`${texts}.entryFeeTitle`, {maxEntryFee: maxEntryFee || UNKNOWN_AMOUNT});
  useScreenReaderAnnouncement(isWrong ? title : '');
  return (
    <FeeHeading {...hint} onBack={isTyping ? () => setIsTyping(false) : undefined}>
      <Text style={[styles.title, isWrong && styles.wrongFee]}>{title}</Text>
    </FeeHeading>
  );
}

/** Any amount. */
export function CustomFeeInput({fee: {fee, setFee, minEntryFee, maxEntryFee, setIsTyping}}: Props) {
  const [isCut, setIsCut] = useState(false);
  useScreenReaderAnnouncement(isCut ? t(`${texts}.entryFeeTitle`, {maxEntryFee}) : '');
  return (
    <>
      <FeeField
        entryFee={fee}
        setEntryFee={setFee}
        setExceededMax={setIsCut}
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

/** Some amounts, one tap each. */
export function FeeChoice({fee: {fee, setFee, chips, isCustomFee, setIsTyping}}: Props) {
  const isLocked = useContext(FieldsLockedContext);
  const typeOther = () => {
    clearPageFailure();
    setIsTyping(true);
  };
  return (
    <>
      <PressableOpacity disabled={isLocked} visualDisable={false} onPress={typeOther}>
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
          onPress={typeOther}
          style={styles.chip}
        />
      </View>
    </>
  );
}
