import {useEffect, useRef} from 'react';
import {Keyboard} from 'react-native';

import {useIsScreenInView} from '@/navigation';
import {useXpoint} from '@/screens/compliance/location/useXpoint';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import {useAppDispatch} from '@/store';
import {setFetchRewardsWithMultiplier} from '@/store/ui';

/**
 * What players need who are about to pay: their balance, a fresh word on where they are, and, as long as they look at
 * the entry, the rewards that go with it.
 */
export function useFetchReviewData({isEntryValid}: {isEntryValid: boolean}) {
  const dispatch = useAppDispatch();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const {xpointCheck} = useXpoint();

  const isInView = useIsScreenInView();
  useEffect(() => {
    dispatch(setFetchRewardsWithMultiplier({fetchRewardsWithMultiplier: isInView}));
  }, [isInView, dispatch]);

  const opening = useRef({fetchWalletBalance, xpointCheck, isEntryValid});
  useEffect(() => {
    const {fetchWalletBalance, xpointCheck, isEntryValid} = opening.current;
    void fetchWalletBalance();
    if (isEntryValid) void xpointCheck({silent: true});
    return () => {
      Keyboard.dismiss();
      dispatch(setFetchRewardsWithMultiplier({fetchRewardsWithMultiplier: false}));
    };
  }, [dispatch]);
}
