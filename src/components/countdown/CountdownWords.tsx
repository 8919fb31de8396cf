import {clock} from './clock';
import {formatTimeLeft} from './timeLeft';
import {useClock} from './useClock';

export type CountdownWordsProps = {end: number; dayFormatHoursThreshold?: number};

/** Nothing but the words themselves, which are all that each second draws anew. */
export const CountdownWords = ({end, dayFormatHoursThreshold}: CountdownWordsProps) =>
  useClock(() => formatTimeLeft(end, dayFormatHoursThreshold, clock.now()));
