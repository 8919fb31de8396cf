import {useEffect, useEffectEvent} from 'react';
import {Keyboard} from 'react-native';

import {useIsScreenInView} from '@/navigation';
import {useXpoint} from '@/screens/compliance/location/useXpoint';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import {useAppDispatch} from '@/store';
import {setFetchRewardsWithMultiplier} from '@/store/ui';

/**
 * Prepares a review screen for a payment: fetches the balance, checks the player's location, and includes the
 * applicable rewards in price requests while the screen is visible.
 */
export function useFetchReviewData({isEntryValid}: {isEntryValid: boolean}) {
  const dispatch = useAppDispatch();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const {xpointCheck} = useXpoint();

  const isInView = useIsScreenInView();
  useEffect(() => {
    dispatch(setFetchRewardsWithMultiplier({fetchRewardsWithMultiplier: isInView}));
  }, [isInView, dispatch]);

  const fetchOnMount = useEffectEvent(() => {
    void fetchWalletBalance();
    if (isEntryValid) void xpointCheck({silent: true});
  });
  useEffect(() => {
    fetchOnMount();
    return () => {
      Keyboard.dismiss();
      dispatch(setFetchRewardsWithMultiplier({fetchRewardsWithMultiplier: false}));
    };
  }, [dispatch]);
}
