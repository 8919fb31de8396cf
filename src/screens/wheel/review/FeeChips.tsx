/*
 * Shows the entry fees as a wrapping grid of chips with the payout each could yield, plus a last
 * chip that switches to typing an amount. The chosen fee isn't stored here: taps go to `chooseFee`
 * or `setTyping` of the `feeChoice` passed in, and the selection is read back from it.
 */
import {useContext} from 'react';
import {View, type StyleProp, type TextStyle} from 'react-native';

import {FieldsLockedContext, PressableOpacity, getRewardConfig, TextWrapper} from '@/components';
import type {TranslationKey} from '@/i18n';
import {clearPageFailure} from '@/navigation';
import {selectMultiLineWheelsPayoutBoost, selectPickEmReward, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {multiplyPayout} from '@/utils';

import {styles} from './review.styles';
import type {useWheelFee} from './useWheelFee';

const texts = 'wheels.reviewEntry';

type Props = {scope: ContestScope; feeChoice: ReturnType<typeof useWheelFee>; maxMultiplier: number};

/** Shows the suggested entry fees with their maximum payouts, and a chip for a custom fee. */
export function FeeChips({scope, feeChoice, maxMultiplier}: Props) {
  // `fee` is a decimal object or undefined, so it's compared with `eq`, not `===`. A missing fee
  // leaves the amount chips unselected.
  const {chips, fee, isCustomFee, chooseFee, setTyping} = feeChoice;
  // `as const` keeps `prizeType` as the literal type 'wheels' instead of `string`.
  const prizeScope = {...scope, prizeType: 'wheels'} as const;
  const payoutBoost = useReduxSelector(selectMultiLineWheelsPayoutBoost(prizeScope));
  const reward = useReduxSelector(selectPickEmReward(prizeScope));
  // Either a nonzero payout boost or a reward that boosts the wheel payout is enough. This changes
  // only the text style; the amounts depend on `maxMultiplier`.
  const isBoosted = payoutBoost !== 0 || getRewardConfig(reward?.type).boostedPayout === 'wheel';
  const payoutStyle = [styles.chipPayout, isBoosted && styles.boosted];

  const getAmounts = (amount: number) => ({
    entryFee: amount,
    maxPayout: multiplyPayout(maxMultiplier, amount).toNumber(),
  });
  // Two chips fit in a row, and the custom chip comes last. With 4 amounts it would start a third
  // row alone, so it gets the wide style; with 3 it fills the second row at normal width.
  const isCustomChipAloneInRow = chips.length % 2 === 0;
  return (
    <View style={styles.chips}>
      {chips.map(amount => (
        <FeeChip
          key={amount}
          i18nKey={`${texts}.defaultEntryFee`}
          amounts={getAmounts(amount)}
          isSelected={Boolean(fee?.eq(amount))}
          onPress={() => chooseFee(amount)}
          payoutStyle={payoutStyle}
        />
      ))}
      <FeeChip
        i18nKey={isCustomFee ? `${texts}.customEntryFeeAmount` : `${texts}.customEntryFee`}
        amounts={isCustomFee && fee ? getAmounts(fee.toNumber()) : undefined}
        isSelected={isCustomFee}
        onPress={() => {
          clearPageFailure();
          setTyping(true);
        }}
        isWide={isCustomChipAloneInRow}
        payoutStyle={payoutStyle}
      />
    </View>
  );
}

type FeeChipProps = {
  i18nKey: TranslationKey;
  /** Values for the translation, in cents. */
  amounts?: {entryFee: number; maxPayout: number};
  isSelected: boolean;
  onPress: () => void;
  isWide?: boolean;
  payoutStyle: StyleProp<TextStyle>;
};

function FeeChip({i18nKey, amounts, isSelected, onPress, isWide, payoutStyle}: FeeChipProps) {
  // The review screen sets this while an entry is being submitted, so that the fee can't be
  // changed during a payment.
  const isLocked = useContext(FieldsLockedContext);
  return (
    <PressableOpacity
      aria-selected={isSelected}
      disabled={isLocked}
      visualDisable={false}
      onPress={onPress}
      style={[styles.chip, isSelected && styles.selectedChip, isWide && styles.wideChip]}
    >
      <TextWrapper
        i18nKey={i18nKey}
        additionalOptions={amounts}
        style={styles.chipText}
        alternateStyle={payoutStyle}
        interceptTouch
      />
    </PressableOpacity>
  );
}
