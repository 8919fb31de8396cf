import {memo, useEffect, useEffectEvent} from 'react';
import {StyleSheet, type StyleProp, type TextStyle} from 'react-native';

import {Text} from '@/components/Text';
import {toTimestamp} from '@/utils/dates';

import {scheduleAt} from './clock';
import type {EndDate} from './timeLeft';
import {CountdownText} from './CountdownText';

type Props = {
  endDate: EndDate;
  textStyle?: StyleProp<TextStyle>;
  /** Above this many whole hours only days are shown. */
  dayFormatHoursThreshold?: number;
  onEnd?: () => void;
};

/** Counts down once a second while it is in sight. A date that has passed already ends after the first second. */
export const CountdownTimer = memo(({endDate, textStyle, dayFormatHoursThreshold, onEnd}: Props) => {
  // Callers may make a new date of the same moment at every drawing. One that can't be read counts as past.
  const end = toTimestamp(endDate) || 0;

  const tellEnd = useEffectEvent(() => onEnd?.());
  const hasEnd = Boolean(onEnd);
  useEffect(() => (hasEnd ? scheduleAt(end, () => tellEnd()) : undefined), [end, hasEnd]);

  return (
    <Text style={[styles.steady, textStyle]}>
      <CountdownText end={end} dayFormatHoursThreshold={dayFormatHoursThreshold} />
    </Text>
  );
});

const styles = StyleSheet.create({steady: {fontVariant: ['tabular-nums']}});
