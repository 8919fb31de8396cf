import dayjs from 'dayjs';
import {memo, useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, type StyleProp, type TextStyle} from 'react-native';

import {Text} from '@/components/Text';

import {clock} from './clock';
import {formatTimeLeft, type EndDate} from './timeLeft';

type Props = {
  endDate: EndDate;
  textStyle?: StyleProp<TextStyle>;
  /** Above this many whole hours only days are shown. */
  dayFormatHoursThreshold?: number;
  onEnd?: () => void;
};

/** Counts down once a second. A date that has passed already ends after the first second. */
export const CountdownTimer = memo(({endDate, textStyle, dayFormatHoursThreshold, onEnd}: Props) => {
  const [text, setText] = useState(() => formatTimeLeft(endDate, dayFormatHoursThreshold, clock.now()));

  const tellEnd = useEffectEvent(() => onEnd?.());

  // Callers may make a new date of the same moment at every drawing, which must not hold the count up.
  const end = dayjs(endDate).valueOf();
  useEffect(() => {
    const showTimeLeft = () => setText(formatTimeLeft(end, dayFormatHoursThreshold, clock.now()));
    // A list may have drawn another date here before.
    showTimeLeft();
    const stop = clock.follow(() => {
      showTimeLeft();
      if (end >= Date.now()) return;
      stop();
      tellEnd();
    });
    return stop;
  }, [end, dayFormatHoursThreshold]);

  return <Text style={[styles.steady, textStyle]}>{text}</Text>;
});

const styles = StyleSheet.create({steady: {fontVariant: ['tabular-nums']}});
