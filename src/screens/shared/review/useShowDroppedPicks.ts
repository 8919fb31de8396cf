import {useEffect} from 'react';

import {ContestRenderTypes} from '@/constants/schema';
import {useIsScreenInView} from '@/navigation';
import {selectDroppedPicks, selectDroppedPlayers, useAppDispatch, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {clearDroppedPicks} from '@/store/pickEm';
import {clearDroppedPlayers} from '@/store/squad';

import {showDroppedPicks} from './showDroppedPicks';

/** Whoever comes back to fewer picks is told which have closed, where they see them first. */
export function useShowDroppedPicks({contestId, contestRenderType}: ContestScope) {
  const dispatch = useAppDispatch();
  const isInView = useIsScreenInView();
  const isSquad = contestRenderType === ContestRenderTypes.squad;
  const untoldPicks = useReduxSelector(selectDroppedPicks({contestId, contestRenderType}));
  const untoldPlayers = useReduxSelector(selectDroppedPlayers({contestId}));
  const untold = isSquad ? untoldPlayers : untoldPicks;
  useEffect(() => {
    if (!isInView || !untold?.length) return;
    dispatch(isSquad ? clearDroppedPlayers({contestId}) : clearDroppedPicks({contestId, contestRenderType}));
    showDroppedPicks(isSquad ? 'squad' : 'pickSelection', untold);
  }, [isInView, untold, isSquad, contestId, contestRenderType, dispatch]);
}
