import {useEffect} from 'react';

import {NagAlertTypes} from '@/constants/presentation';
import {showNagAlert} from '@/navigation';
import {useAppDispatch} from '@/store';
import type {ContestScope} from '@/store/contests';
import {setRewardId} from '@/store/pickEm';

/** A reward that went takes what it added to the entry along, and the player is told. */
export function useRemoveUnavailableReward({contestId, contestRenderType}: ContestScope, isGone: boolean) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!isGone) return;
    dispatch(setRewardId({contestId, contestRenderType}));
    showNagAlert({
      type: NagAlertTypes.INFO,
      i18nKey: 'promotions.pickSelection.rewardUnavailable',
      autoDismiss: true,
    });
  }, [isGone, contestId, contestRenderType, dispatch]);
}
