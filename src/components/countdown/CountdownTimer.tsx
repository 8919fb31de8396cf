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
  /** Above this number of hours, shows "3 Days" instead of "73:05:09". */
  dayFormatHoursThreshold?: number;
  /** Called once, up to a second after `endDate`. */
  onEnd?: () => void;
};

/** Counts down to `endDate`. Pauses while hidden, but still calls `onEnd`. */
export const CountdownTimer = memo(({endDate, textStyle, dayFormatHoursThreshold, onEnd}: Props) => {
  // Use a number, because a new `Date` on each render would restart the effect. Invalid dates count as past.
  const end = toTimestamp(endDate) || 0;

  const callOnEnd = useEffectEvent(() => onEnd?.());
  const hasOnEnd = Boolean(onEnd);
  useEffect(() => (hasOnEnd ? scheduleAt(end, () => callOnEnd()) : undefined), [end, hasOnEnd]);

  return (
    <Text style={[styles.text, textStyle]}>
      <CountdownText end={end} dayFormatHoursThreshold={dayFormatHoursThreshold} />
    </Text>
  );
});

const styles = StyleSheet.create({
  // Prevents the text from shifting each second.
  text: {fontVariant: ['tabular-nums']},
});
