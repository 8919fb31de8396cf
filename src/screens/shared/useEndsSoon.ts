import {useHasPassed} from '@/components';
import {toTimestamp} from '@/utils';

/** Time in milliseconds. Countdowns start this long before the end. */
const COUNTDOWN_TIME = 5 * 3_600_000;

/** Returns whether to show a countdown to `endTime`. Returns false for invalid dates. */
export const useEndsSoon = (endTime: string) => useHasPassed(toTimestamp(endTime) - COUNTDOWN_TIME);
