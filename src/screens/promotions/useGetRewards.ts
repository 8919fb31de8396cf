import {useCallback, useEffect} from 'react';

import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {useCatchUp} from '@/screens/shared/useCatchUp';
import {useRenewal} from '@/screens/shared/useRenewal';
import type {LoyaltyChange} from '@/services/records';
import {
  selectReachedLevels,
  selectSortedRewards,
  selectUserId,
  signedInUserId,
  useReduxSelector,
} from '@/store';
import {useOnChange} from '@/utils';

import {useReadRewards} from './useReadRewards';

/** The player's rewards, read as its owner appears. The primary instance also keeps them current by itself. */
export function useGetRewards({isPrimary = false}: {isPrimary?: boolean} = {}) {
  const reading = useReadRewards();
  const {getRewards} = reading;

  const userId = useReduxSelector(selectUserId);
  // The tab's badge counts them.
  const {renew} = useRenewal(getRewards, {isSeenElsewhere: true});
  useEffect(() => {
    if (userId) void (isPrimary ? renew() : getRewards());
  }, [userId, isPrimary, renew, getRewards]);

  const refresh = useCallback(() => {
    if (isPrimary && signedInUserId()) renew();
  }, [isPrimary, renew]);
  const refreshWhenEarned = useCallback(
    (loyalty: LoyaltyChange) => {
      if (loyalty?.hasEarnedRewards) refresh();
    },
    [refresh],
  );
  useCatchUp(refresh);
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', refreshWhenEarned);
  // New levels bring some.
  useOnChange(useReduxSelector(selectReachedLevels), refresh);

  return Object.assign(reading, {rewards: useReduxSelector(selectSortedRewards)});
}
