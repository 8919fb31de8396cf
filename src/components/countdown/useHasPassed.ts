import {useSyncExternalStore} from 'react';

import {isPast} from '@/utils/dates';

import {clock} from './clock';

const nothingToWaitFor = () => () => {};

/** Whether a moment is over, told within a second after it. */
export function useHasPassed(moment?: Date | string | number) {
  const hasPassed = () => moment !== undefined && isPast(moment);
  const isAhead = moment !== undefined && !hasPassed();
  return useSyncExternalStore(isAhead ? clock.follow : nothingToWaitFor, hasPassed, hasPassed);
}
