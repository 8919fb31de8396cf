import {View, type DimensionValue} from 'react-native';

import {HorizontalGradient} from '@/components/HorizontalGradient';
import {Text} from '@/components/Text';
import {t, tSSR} from '@/i18n';
import type {ContestEntry, EntryProgressBar, EntryProgressLevel} from '@/services/records';
import {formatCount} from '@/utils/digits';

import {Indicator} from './Indicator';
import {styles} from './SquadProgressBar.styles';

/** Where the numbers of each level stand: about the end of its segment. */
const besidePill: DimensionValue[] = ['29%', '62.5%', '92%'];
const acrossAll: DimensionValue[] = ['30%', '63%', '93%'];

const stillRising = ['#FF9900', '#FFC634', '#FFDE88'];

/** The position of the last level that was reached, if any was. */
export function findLastAchievedLevel(levels: EntryProgressLevel[]) {
  const position = levels.map(({progress}) => progress).lastIndexOf(1);
  return position < 0 ? undefined : position;
}

type FillProps = {progress: number; entryStatus: ContestEntry['status']};

export function LevelProgressFill({progress, entryStatus}: FillProps) {
  const width: DimensionValue = `${progress * 100}%`;
  if (entryStatus === 'closed') return <View style={[styles.fill, styles.reached, {width}]} />;
  return <HorizontalGradient colors={stillRising} style={[styles.fill, {width}]} />;
}

type Props = EntryProgressBar & {
  entryStatus: ContestEntry['status'];
  /** Names the result beside the bar. */
  showIndicator?: boolean;
};

/** How far a squad has climbed towards the levels that pay. */
export function SquadProgressBar({entryStatus, levels = [], indicator, showIndicator = false, title}: Props) {
  if (indicator === 'canceled') {
    return showIndicator ? (
      <View style={styles.canceled}>
        <Indicator indicator={indicator} />
      </View>
    ) : null;
  }

  const places = showIndicator ? besidePill : acrossAll;
  const lastAchieved = findLastAchievedLevel(levels);
  return (
    <View style={styles.row}>
      <View style={styles.bar}>
        <View style={styles.titleRow}>
          <Text numberOfLines={1} style={styles.title}>
            {tSSR(title)}
          </Text>
          {levels.map(({threshold}, index) => {
            const text = threshold === undefined ? '' : formatCount(threshold);
            return (
              <View
                key={index}
                style={[styles.label, text.length > 3 && styles.wideLabel, {left: places[index]}]}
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
                progress === 1 && styles.reached,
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
            <View key={index} style={[styles.multiplierLabel, {left: places[index]}]}>
              <Text style={[styles.multiplier, index === lastAchieved && styles.lastAchieved]}>
                {t('entries.squad.progressBar.multiplier', {multiplier})}
              </Text>
            </View>
          ))}
        </View>
      </View>
      {showIndicator && (
        <View style={styles.pill}>
          <Indicator indicator={indicator} />
        </View>
      )}
    </View>
  );
}
