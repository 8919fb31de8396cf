import {View} from 'react-native';

import {Text, Triangle} from '@/components';
import {ThresholdDirection} from '@/constants/presentation';
import {t} from '@/i18n';
import type {SquadThreshold} from '@/services/records';
import {selectSquadActiveStatisticProperties, useReduxSelector} from '@/store';
import {COLORS, scaledWidth} from '@/theme';
import {multiplyPayout, UNKNOWN_AMOUNT, type Decimal} from '@/utils';

import {hasMoved} from './thresholdMoves';
import {styles} from './SquadThresholdTable.styles';

const texts = 'squad.payoutTable';

type Props = {
  contestId: string;
  thresholds: SquadThreshold[];
  highlightColumn?: 'thresholds' | 'payouts';
  /** In cents. Adds a column with payouts, or with placeholders until the player chooses a fee. */
  entryFee?: Decimal | 'notChosen';
  /** Hides the arrows and the color that mark moved thresholds. */
  disableDirection?: boolean;
};

function getPayout(multiplier: number, entryFee: Decimal | 'notChosen') {
  if (entryFee === 'notChosen') return UNKNOWN_AMOUNT;
  return multiplyPayout(multiplier, entryFee).toNumber();
}

/** Lists the squad's thresholds, such as "20-29 points", and their multipliers. */
export function SquadThresholdTable({
  contestId,
  thresholds,
  highlightColumn,
  entryFee,
  disableDirection = false,
}: Props) {
  const {statLabel} = useReduxSelector(selectSquadActiveStatisticProperties({contestId}));
  const isThresholdHighlighted = highlightColumn === 'thresholds';
  const getRangeText = ({start, end}: SquadThreshold) => {
    if (!end) return t(`${texts}.lastThreshold`, {start, statLabel: statLabel.i18nKey});
    return t(`${texts}.threshold`, {start, end: end - 1, statLabel: statLabel.i18nKey});
  };

  return (
    <View style={styles.table}>
      <Text style={styles.title}>{t(`${texts}.title`)}</Text>
      {thresholds.map((threshold, index) => {
        const {multiplier, directionMoved} = threshold;
        const isMoved = !disableDirection && hasMoved(threshold);
        return (
          <View key={index} style={[styles.row, index === thresholds.length - 1 && styles.lastRow]}>
            <View
              style={[
                styles.threshold,
                !entryFee && styles.thresholdWithoutPayout,
                isThresholdHighlighted && styles.highlighted,
              ]}
            >
              {isMoved && (
                <View
                  accessibilityLabel={directionMoved}
                  style={directionMoved === ThresholdDirection.UP && styles.upwards}
                >
                  <Triangle width={scaledWidth(8)} height={scaledWidth(8)} color={COLORS.WARNING} />
                </View>
              )}
              <Text
                numberOfLines={1}
                adjustsFontSizeToFit
                style={[
                  styles.thresholdText,
                  isThresholdHighlighted && styles.highlightedText,
                  isMoved && styles.movedText,
                ]}
              >
                {getRangeText(threshold)}
              </Text>
            </View>
            <View style={styles.multiplier}>
              <Text style={styles.multiplierText}>{t(`${texts}.multiplier`, {value: multiplier})}</Text>
            </View>
            {entryFee && (
              <View style={[styles.payout, highlightColumn === 'payouts' && styles.highlighted]}>
                <Text numberOfLines={1} adjustsFontSizeToFit style={styles.payoutText}>
                  {t(`${texts}.payout`, {amount: getPayout(multiplier, entryFee)})}
                </Text>
              </View>
            )}
          </View>
        );
      })}
    </View>
  );
}
