import {useEffect, useEffectEvent, useState} from 'react';

import {ContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {useNavigation} from '@/navigation';
import {getSignedInUserId, isSignedInAs, useAppDispatch} from '@/store';
import {clearPicks} from '@/store/pickEm';
import {waitForPaint} from '@/utils';

import {showSpinResult} from '../entrySubmission/showSpinResult';
import type {Spin} from '../entrySubmission/useWheelEntry';

/**
 * If the player leaves during a spin or a payment, clears the picks and closes the review screen to prevent a second
 * payment. Shows the result of an unfinished spin in a banner.
 */
export function useHandleEarlyExit(
  spin: Spin,
  {isSpinning, isPaying}: {isSpinning: boolean; isPaying: boolean},
) {
  const dispatch = useAppDispatch();
  const {dismissModal} = useNavigation(NAVIGATION_SCREENS.WHEELS.REVIEW_ENTRY);
  const [playerId] = useState(getSignedInUserId);
  const handleExit = useEffectEvent(() => {
    if (!isSignedInAs(playerId)) return spin.onResultShown();
    if (!isSpinning && !isPaying) return;
    dispatch(clearPicks({contestId: spin.contestId, contestRenderType: ContestRenderTypes.wheels}));
    void dismissModal();
    // The player may have left by opening a notification, which closes all banners. Show the result after that.
    if (isSpinning) void waitForPaint().then(() => showSpinResult(spin));
  });
  useEffect(() => handleExit, []);
}
