import {useHasPassed} from '@/components';
import {toTimestamp} from '@/utils';

/** In milliseconds. Countdowns start this long before the end. */
const COUNTDOWN_TIME = 5 * 3_600_000;

/** Returns whether it's time to show a countdown to `endTime`. Invalid dates never get one. */
export const useEndsSoon = (endTime: string) => useHasPassed(toTimestamp(endTime) - COUNTDOWN_TIME);
