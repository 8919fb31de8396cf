/*
 * Draws a squad entry's levels as a segmented bar with a threshold above and a multiplier below
 * each segment. The three rows map over the same `levels` array, so an index means the same level
 * in all of them and also selects its horizontal position. A canceled entry skips the bar and
 * shows at most its result label.
 */
import {View, type DimensionValue} from 'react-native';

import {HorizontalGradient} from '@/components/HorizontalGradient';
import {Text} from '@/components/Text';
import {t, tSSR} from '@/i18n';
import type {ContestEntry, EntryProgressBar, EntryProgressLevel} from '@/services/records';
import {formatCount} from '@/utils/digits';

import {Indicator} from './Indicator';
import {styles} from './SquadProgressBar.styles';

/** Horizontal positions of the numbers, near the end of each level's segment. */
const threeLevelPositions: DimensionValue[] = ['30%', '63%', '93%'];
/** For the narrower bar beside the entry's result. */
const threeLevelPositionsBesideIndicator: DimensionValue[] = ['29%', '62.5%', '92%'];

/**
 * Gradient for a partly filled level while the entry is not closed.
 */
const unfinishedColors = ['#FF9900', '#FFC634', '#FFDE88'];

/** Returns the index of the highest completed level, or undefined if there is none. */
export function findLastAchievedLevel(levels: EntryProgressLevel[]) {
  // Only a progress of exactly 1 counts as completed. Progress values of 1, 1 and 0.4 give index
  // 1, and a gap does not matter: 1, 0 and 1 give index 2.
  const index = levels.map(({progress}) => progress).lastIndexOf(1);
  return index < 0 ? undefined : index;
}

type FillProps = {progress: number; entryStatus: ContestEntry['status']};

/**
 * Fills the left part of a segment, so a progress of 0.4 becomes a width of 40%. Expects a value
 * between 0 and 1; the bar colors full segments itself and leaves empty ones without a fill.
 */
export function LevelProgressFill({progress, entryStatus}: FillProps) {
  const width: DimensionValue = `${progress * 100}%`;
  if (entryStatus === 'closed') return <View style={[styles.fill, styles.finalColor, {width}]} />;
  return <HorizontalGradient colors={unfinishedColors} style={[styles.fill, {width}]} />;
}

type Props = EntryProgressBar & {
  entryStatus: ContestEntry['status'];
  /** Shows the entry's result beside the bar. */
  showIndicator?: boolean;
};

/** Shows a squad's progress toward each level, with thresholds and payout multipliers. */
export function SquadProgressBar({entryStatus, levels = [], indicator, showIndicator = false, title}: Props) {
  // Without the indicator there is nothing to show for a canceled entry, so the component renders
  // nothing at all.
  if (indicator === 'canceled') {
    if (!showIndicator) return null;
    return (
      <View style={styles.canceled}>
        <Indicator indicator={indicator} />
      </View>
    );
  }

  // The result label takes a fixed width from the row, so the percentages refer to a narrower bar
  // and need slightly different values. Both lists have one position for each of three levels.
  const positions = showIndicator ? threeLevelPositionsBesideIndicator : threeLevelPositions;
  // Stays undefined if no level is completed. No index equals undefined, so no multiplier is
  // highlighted then.
  const lastAchieved = findLastAchievedLevel(levels);
  return (
    <View style={styles.row}>
      <View style={styles.bar}>
        <View style={styles.titleRow}>
          <Text numberOfLines={1} style={styles.title}>
            {tSSR(title)}
          </Text>
          {levels.map(({threshold}, index) => {
            // Only a missing threshold is left blank; a threshold of 0 is still formatted. A text
            // of four or more characters gets the wider label.
            const text = threshold === undefined ? '' : formatCount(threshold);
            return (
              <View
                key={index}
                style={[styles.label, text.length > 3 && styles.wideLabel, {left: positions[index]}]}
              >
                <Text style={styles.threshold}>{text}</Text>
              </View>
            );
          })}
        </View>
        <View style={styles.segments}>
          {levels.map(({progress = 0}, index) => (
            <View
              key={index}
              style={[
                styles.segment,
                index === 0 && styles.firstSegment,
                index === levels.length - 1 && styles.lastSegment,
                progress === 1 && styles.finalColor,
              ]}
            >
              {progress > 0 && progress < 1 && (
                <LevelProgressFill progress={progress} entryStatus={entryStatus} />
              )}
            </View>
          ))}
        </View>
        <View style={styles.multipliers}>
          {levels.map(({multiplier}, index) => (
            <View key={index} style={[styles.multiplierLabel, {left: positions[index]}]}>
              <Text style={[styles.multiplier, index === lastAchieved && styles.lastAchieved]}>
                {t('entries.squad.progressBar.multiplier', {multiplier})}
              </Text>
            </View>
          ))}
        </View>
      </View>
      {showIndicator && (
        <View style={styles.indicator}>
          <Indicator indicator={indicator} />
        </View>
      )}
    </View>
  );
}
