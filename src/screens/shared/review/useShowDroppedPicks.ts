import {useEffect} from 'react';

import {ContestRenderTypes} from '@/constants/schema';
import {useIsScreenInView} from '@/navigation';
import {selectDroppedPicks, selectDroppedPlayers, useAppDispatch, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {clearDroppedPicks} from '@/store/pickEm';
import {clearDroppedPlayers} from '@/store/squad';

import {showDroppedPicks} from './showDroppedPicks';

/** Shows a banner about picks that became unavailable, as soon as the caller's screen is visible. */
export function useShowDroppedPicks({contestId, contestRenderType}: ContestScope) {
  const dispatch = useAppDispatch();
  const isInView = useIsScreenInView();
  const isSquad = contestRenderType === ContestRenderTypes.squad;
  const droppedPicks = useReduxSelector(selectDroppedPicks({contestId, contestRenderType}));
  const droppedPlayers = useReduxSelector(selectDroppedPlayers({contestId}));
  const dropped = isSquad ? droppedPlayers : droppedPicks;
  useEffect(() => {
    if (!isInView || !dropped?.length) return;
    dispatch(isSquad ? clearDroppedPlayers({contestId}) : clearDroppedPicks({contestId, contestRenderType}));
    showDroppedPicks(isSquad ? 'squad' : 'pickSelection', dropped);
  }, [isInView, dropped, isSquad, contestId, contestRenderType, dispatch]);
}
