import {useEffect} from 'react';

import {ContestRenderTypes} from '@/constants/schema';
import {useIsScreenInView} from '@/navigation';
import {selectDroppedPicks, selectUntoldPlayers, useAppDispatch, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {clearUntold} from '@/store/pickEm';
import {clearDroppedPlayers} from '@/store/squad';

import {tellDropped} from './tellDropped';

/** Whoever comes back to fewer picks is told which have closed, where they see them first. */
export function useTellUntoldPicks({contestId, contestRenderType}: ContestScope) {
  const dispatch = useAppDispatch();
  const isInView = useIsScreenInView();
  const isSquad = contestRenderType === ContestRenderTypes.squad;
  const untoldPicks = useReduxSelector(selectDroppedPicks({contestId, contestRenderType}));
  const untoldPlayers = useReduxSelector(selectUntoldPlayers({contestId}));
  const untold = isSquad ? untoldPlayers : untoldPicks;
  useEffect(() => {
    if (!isInView || !untold?.length) return;
    dispatch(isSquad ? clearDroppedPlayers({contestId}) : clearUntold({contestId, contestRenderType}));
    tellDropped(isSquad ? 'squad' : 'pickSelection', untold);
  }, [isInView, untold, isSquad, contestId, contestRenderType, dispatch]);
}
