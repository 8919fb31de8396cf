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
/** Such multipliers need the room beside them. */
const LONG_MULTIPLIER = 1000;

type Props = {
  prizeType: PickEmPrizeTypes;
  isChosen: boolean;
  isEntryValid: boolean;
  lines: PaytableRow[];
  /** The lines are those of other picks, until the prices of these are there. */
  isOutdated: boolean;
  /** Stands in place of missing lines, once it is known that there are none. */
  reason?: TranslationKey;
  reward?: OpenEnum<RewardTypes>;
  onPress: () => void;
};

function colorOf({correctAnswers, eligibleAnswers}: PaytableRow, {prizeType, isChosen, reward}: Props) {
  const {boostedPayout, isCoverage} = getRewardConfig(reward);
  const isCovered = isCoverage && prizeConfigs[prizeType].isCoverage;
  if (boostedPayout === 'picks' || (isCovered && correctAnswers === eligibleAnswers))
    return COLORS.REWARD_PRIMARY;
  return isChosen || isCovered ? getReadableTextColor(COLORS.SUCCESS) : COLORS.PRIMARY_TEXT;
}

/** One of the two ways in which the entry can be paid out. */
export function PrizeTypeBox(props: Props) {
  const {prizeType, isChosen, isEntryValid, lines, isOutdated, reason, onPress} = props;
  const {Icon, chosen} = prizeConfigs[prizeType];
  const isLit = isChosen && isEntryValid;
  const isLocked = useContext(FieldsLockedContext);
  const isLong = lines.some(({multiplier}) => multiplier > LONG_MULTIPLIER);
  return (
    <PressableOpacity
      accessibilityRole="radio"
      aria-checked={isChosen}
      disabled={isLocked}
      visualDisable={false}
      onPress={onPress}
      style={[styles.box, isLong && styles.narrowInset, isLit && [styles.lit, chosen]]}
    >
      <View style={styles.boxTitle}>
        <View style={[styles.selector, isLit && {borderColor: chosen.borderColor}]}>
          {isChosen && <View style={styles.dot} />}
        </View>
        <Text style={styles.boxName}>{t(`${texts}.${prizeType}`)}</Text>
        {Icon && <Icon width={scaledWidth(16)} color={isLit ? chosen.borderColor : COLORS.PRIMARY_TEXT} />}
      </View>
      {isOutdated
        ? Array.from({length: lines.length || 1}, (_, i) => <View key={i} style={styles.awaited} />)
        : lines.map(line => (
            <TextWrapper
              key={line.correctAnswers}
              i18nKey={`${texts}.payout`}
              additionalOptions={{numCorrect: line.correctAnswers, multiplier: line.multiplier}}
              style={styles.payout}
              alternateStyle={[styles.multiplier, {color: colorOf(line, props)}]}
              interceptTouch
            />
          ))}
      {!lines.length && !isOutdated && reason && <Text style={styles.reason}>{t(reason)}</Text>}
    </PressableOpacity>
  );
}
