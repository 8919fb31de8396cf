import {useEffect} from 'react';

import {useClock} from '@/components';
import type {Reward} from '@/services/records';
import {useAppDispatch} from '@/store';
import {dropRewards} from '@/store/rewards';
import {isPast} from '@/utils';

export const hasExpired = ({expirationDate}: Reward) => Boolean(expirationDate) && isPast(expirationDate);

/** What can't be used any more isn't offered, counted or priced, wherever rewards are shown. */
export function useDropExpiredRewards(rewards: Reward[]) {
  const dispatch = useAppDispatch();
  const expired = useClock(() =>
    rewards
      .filter(hasExpired)
      .map(({_id}) => _id)
      .join(' '),
  );
  useEffect(() => {
    if (expired) dispatch(dropRewards({rewardIds: expired.split(' ')}));
  }, [expired, dispatch]);
}
