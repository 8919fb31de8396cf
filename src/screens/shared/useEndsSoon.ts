import {useHasPassed} from '@/components';
import {toTimestamp} from '@/utils';

/** Less than that away, in milliseconds, or over: time to count down. Without a time that can be read, never. */
const COUNTDOWN_TIME = 5 * 3_600_000;

export const useEndsSoon = (time: string) => useHasPassed(toTimestamp(time) - COUNTDOWN_TIME);
