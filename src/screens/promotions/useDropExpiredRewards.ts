/*
 * Waits for the earliest expiration date among the rewards, then removes everything that has
 * expired by then. The shorter list leads to a new earliest date, so the cycle repeats.
 */
import {useEffect} from 'react';

import {useHasPassed} from '@/components';
import type {Reward} from '@/services/records';
import {useAppDispatch} from '@/store';
import {dropRewards} from '@/store/rewards';
import {toTimestamp, isPast} from '@/utils';

export const hasExpired = ({expirationDate}: Reward) => Boolean(expirationDate) && isPast(expirationDate);

/** Removes rewards from the store as soon as they expire. */
export function useDropExpiredRewards(rewards: Reward[]) {
  const dispatch = useAppDispatch();
  const expirationTimes = rewards.map(({expirationDate}) => toTimestamp(expirationDate)).filter(Boolean);
  // Without any dated rewards, `Math.min()` returns `Infinity`, a time that never passes.
  const hasOneExpired = useHasPassed(Math.min(...expirationTimes));
  useEffect(() => {
    if (!hasOneExpired) return;
    dispatch(dropRewards({rewardIds: rewards.filter(hasExpired).map(({_id}) => _id)}));
  }, [hasOneExpired, rewards, dispatch]);
}
