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
  /** Shows "3 Days" instead of "73:05:09" if the hours exceed this value. */
  dayFormatHoursThreshold?: number;
  /** Called once, up to a second after `endDate`. */
  onEnd?: () => void;
};

/** Shows the time until `endDate`. Stops updating while it isn't visible, but still calls `onEnd`. */
export const CountdownTimer = memo(({endDate, textStyle, dayFormatHoursThreshold, onEnd}: Props) => {
  // A number, because callers can pass a new `Date` object on each render, which would restart the effect. Invalid
  // dates count as past.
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
  // Uses digits of equal width, so that the text doesn't shift each second.
  text: {fontVariant: ['tabular-nums']},
});
