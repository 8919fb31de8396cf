/*
 * Draws one selectable prize type together with its payouts. The box handles selection, locking
 * and highlighting, and forwards the remaining props to a list that shows placeholders, a reason
 * for missing payouts, or one line per payout row. The colour of each multiplier depends on the
 * active reward, the prize type and whether the box is chosen.
 */
import {useContext} from 'react';
import {View} from 'react-native';

import {
  FieldsLockedContext,
  PressableOpacity,
  prizeConfigs,
  getRewardConfig,
  Text,
  TextWrapper,
} from '@/components';
import type {PickEmPrizeTypes, RewardTypes} from '@/constants/schema';
import {t, type TranslationKey} from '@/i18n';
import type {OpenEnum, PaytableRow} from '@/services/records';
import {COLORS, getReadableTextColor, scaledWidth} from '@/theme';

import {styles} from './review.styles';

const texts = 'pickSelection.multiLineReviewEntry.buttons';
/** Boxes with a larger multiplier have less horizontal padding so that the payout fits. */
const LONG_MULTIPLIER = 1000;

/**
 * Shared by the box and its payout list. The box reads a few of these fields itself and passes the
 * whole set on, so a field added here reaches the list without further wiring.
 */
type PayoutsProps = {
  prizeType: PickEmPrizeTypes;
  isChosen: boolean;
  payoutRows: PaytableRow[];
  /** True if `payoutRows` are for previous picks. Placeholders replace them until the new prices arrive. */
  arePayoutsOutdated: boolean;
  /** Shown if there are no payouts. */
  noPayoutReason?: TranslationKey;
  reward?: OpenEnum<RewardTypes>;
};

/**
 * The checks run from strongest to weakest: a reward that boosts picks, then a coverage reward,
 * then being chosen. Reordering them changes the colours when several apply.
 */
function getMultiplierColor(
  {correctAnswers, eligibleAnswers}: PaytableRow,
  {prizeType, isChosen, reward}: Pick<PayoutsProps, 'prizeType' | 'isChosen' | 'reward'>,
) {
  const rewardConfig = getRewardConfig(reward);
  const isBoostedByReward = rewardConfig.boostedPayout === 'picks';
  // Applies to every row, whatever the prize type and whether or not the box is chosen.
  if (isBoostedByReward) return COLORS.REWARD_PRIMARY;

  // Both the reward and the prize type must be coverage, so a coverage reward leaves other types
  // unaffected.
  const isCoveredByReward = rewardConfig.isCoverage && prizeConfigs[prizeType].isCoverage;
  const areAllPicksCorrect = correctAnswers === eligibleAnswers;
  // For a covered entry of 5 picks, the row for 5 correct gets the reward colour and the row for 4
  // correct gets the success colour below, even in a box that isn't chosen.
  if (isCoveredByReward && areAllPicksCorrect) return COLORS.REWARD_PRIMARY;
  if (isCoveredByReward || isChosen) return getReadableTextColor(COLORS.SUCCESS);
  return COLORS.PRIMARY_TEXT;
}

function PayoutList({
  prizeType,
  isChosen,
  payoutRows,
  arePayoutsOutdated,
  noPayoutReason,
  reward,
}: PayoutsProps) {
  // Comes first so that neither old payouts nor a reason is shown for changed picks. Three old
  // rows give three placeholders, and no rows still give one.
  if (arePayoutsOutdated) {
    return Array.from({length: payoutRows.length || 1}, (_, i) => (
      <View key={i} style={styles.payoutPlaceholder} />
    ));
  }
  // The reason is left undefined while prices load, and then nothing is drawn under the title.
  if (!payoutRows.length) return noPayoutReason && <Text style={styles.noPayout}>{t(noPayoutReason)}</Text>;
  // Rows are keyed by their number of correct answers, so that number must be unique within a
  // prize type.
  return payoutRows.map(row => (
    <TextWrapper
      key={row.correctAnswers}
      i18nKey={`${texts}.payout`}
      additionalOptions={{numCorrect: row.correctAnswers, multiplier: row.multiplier}}
      style={styles.payout}
      alternateStyle={[styles.multiplier, {color: getMultiplierColor(row, {prizeType, isChosen, reward})}]}
      interceptTouch
    />
  ));
}

type Props = PayoutsProps & {isEntryValid: boolean; onPress: () => void};

/** Radio button for a prize type, with the payouts for the current picks. */
export function PrizeTypeBox({isEntryValid, onPress, ...payouts}: Props) {
  const {prizeType, isChosen, payoutRows} = payouts;
  const {Icon, chosen: highlightStyle} = prizeConfigs[prizeType];
  // An invalid entry removes the highlight but not the selection: the dot and `aria-checked`
  // depend on `isChosen` alone.
  const isHighlighted = isChosen && isEntryValid;
  const isLocked = useContext(FieldsLockedContext);
  // One row above the limit narrows the whole box; a multiplier of exactly 1000 doesn't. Outdated
  // rows count too, so the padding holds while placeholders are shown.
  const hasLongMultiplier = payoutRows.some(({multiplier}) => multiplier > LONG_MULTIPLIER);
  return (
    <PressableOpacity
      accessibilityRole="radio"
      aria-checked={isChosen}
      disabled={isLocked}
      visualDisable={false}
      onPress={onPress}
      style={[
        styles.box,
        hasLongMultiplier && styles.narrowPadding,
        isHighlighted && [styles.highlightedBox, highlightStyle],
      ]}
    >
      <View style={styles.boxTitle}>
        <View style={[styles.radioButton, isHighlighted && {borderColor: highlightStyle.borderColor}]}>
          {isChosen && <View style={styles.dot} />}
        </View>
        <Text style={styles.boxName}>{t(`${texts}.${prizeType}`)}</Text>
        {Icon && (
          <Icon
            width={scaledWidth(16)}
            color={isHighlighted ? highlightStyle.borderColor : COLORS.PRIMARY_TEXT}
          />
        )}
      </View>
      <PayoutList {...payouts} />
    </PressableOpacity>
  );
}
