import {clock} from './clock';
import {formatTimeLeft} from './timeLeft';
import {useTimeBasedValue} from './useTimeBasedValue';

export type CountdownTextProps = {end: number; dayFormatHoursThreshold?: number};

/** Separate component so that only the text re-renders each second. */
export const CountdownText = ({end, dayFormatHoursThreshold}: CountdownTextProps) =>
  useTimeBasedValue(() => formatTimeLeft(end, dayFormatHoursThreshold, clock.now()));
