import {View} from 'react-native';

import {FixedShadow, Indicator, Text} from '@/components';
import {tSSR} from '@/i18n';
import type {ContestEntry} from '@/services/records';
import {getColorsForIndicator} from '@/theme';

import {styles} from './EntryModal.styles';

/** Shows the result of a squad entry, once there is one. */
export function SquadSummary({title, indicator}: NonNullable<ContestEntry['summary']>) {
  if (indicator === 'none') return null;
  const {shadowStyle} = getColorsForIndicator(indicator);
  const Frame = shadowStyle ? FixedShadow : View;
  return (
    <Frame style={[styles.summary, shadowStyle]}>
      <View style={styles.summaryBox}>
        <Text style={styles.summaryText}>{tSSR(title)}</Text>
        {indicator === 'win' && <Indicator indicator={indicator} textStyle={styles.summaryPill} />}
      </View>
    </Frame>
  );
}
