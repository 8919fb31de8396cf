import {useState} from 'react';
import {View} from 'react-native';

import {
  ChevronLeftIcon,
  EntryFeeInput,
  IconButton,
  InfoIcon,
  PillButton,
  PressableOpacity,
  PrimaryButton,
  Text,
  Tooltip,
} from '@/components';
import {t} from '@/i18n';
import {COLORS, scaledWidth} from '@/theme';
import {Decimal} from '@/utils';

import {themedStyles} from './review.styles';
import type {useSquadFee} from './useSquadFee';

const {styles} = themedStyles;

const texts = 'squad.reviewEntry';

type Props = {fee: ReturnType<typeof useSquadFee>};
type HeaderProps = Props & {isHintOpen: boolean; toggleHint: () => void};

/** Says how much may be played, and leads back from the field. */
export function FeeHeader({
  fee: {fee, minEntryFee, maxEntryFee, isTyping, setIsTyping},
  isHintOpen,
  toggleHint,
}: HeaderProps) {
  const [iconPlace, setIconPlace] = useState(0);
  const isTooLow = fee?.lt(minEntryFee);
  return (
    <View style={styles.header}>
      {isTyping && (
        <View style={styles.back}>
          <IconButton
            accessibilityLabel="Back"
            hitSlop={scaledWidth(12)}
            icon={<ChevronLeftIcon width={scaledWidth(12)} color={COLORS.PRIMARY_TEXT} />}
            onPress={() => setIsTyping(false)}
          />
        </View>
      )}
      <Text style={[styles.title, isTooLow && styles.tooLow]}>
        {isTooLow
          ? t('pickSelection.multiLineReviewEntry.entryFeeBelowMin', {minEntryFee})
          : t(`${texts}.entryFeeTitle`, {maxEntryFee})}
      </Text>
      <View onLayout={({nativeEvent}) => setIconPlace(nativeEvent.layout.x)}>
        <IconButton
          accessibilityLabel="About payouts"
          hitSlop={scaledWidth(12)}
          icon={<InfoIcon width={scaledWidth(20)} color={COLORS.SECONDARY_TEXT} />}
          onPress={toggleHint}
        />
      </View>
      {isHintOpen && (
        <View style={[styles.hint, {left: iconPlace - scaledWidth(132)}]}>
          <Tooltip text={t('pickSelection.review.info')} />
        </View>
      )}
    </View>
  );
}

/** Any amount. */
export const TypedFee = ({fee: {fee, setFee, minEntryFee, maxEntryFee, setIsTyping}}: Props) => (
  <>
    <EntryFeeInput
      entryFee={fee}
      setEntryFee={setFee}
      minEntryFee={minEntryFee}
      maxEntryFee={maxEntryFee}
      accessibilityLabel={t('pickSelection.multiLineReviewEntry.entryFee')}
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

/** Some amounts, one tap each. */
export const FeeChoice = ({fee: {fee, setFee, chips, isOther, setIsTyping}}: Props) => (
  <>
    <PressableOpacity onPress={() => setIsTyping(true)}>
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
        isSelected={isOther}
        onPress={() => setIsTyping(true)}
        style={styles.chip}
      />
    </View>
  </>
);
