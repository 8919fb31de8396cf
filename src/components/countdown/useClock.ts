import {useSyncExternalStore} from 'react';

import {isPast} from '@/utils/dates';

import {clock} from './clock';

/** What time makes of something: the caller is drawn anew within a second after it reads differently. */
export const useClock = <Value extends string | number | boolean | undefined>(read: () => Value) =>
  useSyncExternalStore(clock.follow, read, read);

export const useHasPassed = (moment?: Date | string | number) =>
  useClock(() => moment !== undefined && isPast(moment));
