import {useEffect} from 'react';

import {NagAlertTypes} from '@/constants/presentation';
import {showNagAlert} from '@/navigation';
import {useAppDispatch} from '@/store';
import type {ContestScope} from '@/store/contests';
import {setRewardId} from '@/store/pickEm';

/** Removes the selected reward from the entry when it becomes unavailable, and shows a banner. */
export function useRemoveUnavailableReward(
  {contestId, contestRenderType}: ContestScope,
  isUnavailable: boolean,
) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!isUnavailable) return;
    dispatch(setRewardId({contestId, contestRenderType}));
    showNagAlert({
      type: NagAlertTypes.INFO,
      i18nKey: 'promotions.pickSelection.rewardUnavailable',
      autoDismiss: true,
    });
  }, [isUnavailable, contestId, contestRenderType, dispatch]);
}
