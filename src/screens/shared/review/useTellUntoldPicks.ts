import {useEffect} from 'react';

import {useIsInView} from '@/navigation';
import {selectUntoldPicks, useAppDispatch, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {clearUntold} from '@/store/pickEm';

import {tellDropped} from './tellDropped';

/** Whoever comes back to fewer picks is told which have closed, where they see them first. */
export function useTellUntoldPicks({contestId, contestRenderType}: ContestScope) {
  const dispatch = useAppDispatch();
  const isInView = useIsInView();
  const untold = useReduxSelector(selectUntoldPicks({contestId, contestRenderType}));
  useEffect(() => {
    if (!isInView || !untold?.length) return;
    dispatch(clearUntold({contestId, contestRenderType}));
    tellDropped('pickSelection', untold);
  }, [isInView, untold, contestId, contestRenderType, dispatch]);
}
