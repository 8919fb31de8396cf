import {clock} from './clock';
import {formatTimeLeft} from './timeLeft';
import {useTimeBasedValue} from './useTimeBasedValue';

export type CountdownTextProps = {end: number; dayFormatHoursThreshold?: number};

/** Nothing but the words themselves, which are all that each second draws anew. */
export const CountdownText = ({end, dayFormatHoursThreshold}: CountdownTextProps) =>
  useTimeBasedValue(() => formatTimeLeft(end, dayFormatHoursThreshold, clock.now()));
