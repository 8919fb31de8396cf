import {useCallback, useEffect, useState} from 'react';

import {SquadPrizeTypes} from '@/constants/schema';
import {REALTIME_EVENTS} from '@/realtime';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useContestEvent} from '@/screens/shared/useContestEvent';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useConfigService, useContestService} from '@/services';
import type {SquadThreshold} from '@/services/records';
import {selectSquadSelections, useReduxSelector} from '@/store';
import {
  toError,
  formatSelections,
  getSquadSelectionIds,
  PlayerChangedError,
  useOperation,
  useRequestOrder,
  type OperationError,
} from '@/utils';

import {useSquadSelectionQualifiers} from '../picks/useSquadSelectionQualifiers';
import {getSquadPicks} from '../picks/useValidateSquadSelections';
import {hasMoved, addMoveDirections} from './thresholdMoves';

/** How long thresholds are marked as moved, in milliseconds. */
const directionDisplayTime = 3000;

type ThresholdsState = {
  /** Identifies the squad that the thresholds belong to. */
  squadKey: string;
  /** Null until the squad's thresholds are loaded, and after an error. */
  thresholds: SquadThreshold[] | null;
  /** The thresholds that were shown before the squad changed. The next response is compared with them. */
  previousThresholds: SquadThreshold[] | null;
  /** Incremented when a threshold moves, to restart the timer that clears `directionMoved`. */
  moveCount: number;
};

function updateThresholds(state: ThresholdsState, newThresholds: SquadThreshold[] | null): ThresholdsState {
  const oldThresholds = state.thresholds ?? state.previousThresholds;
  if (!newThresholds || !oldThresholds) {
    return {...state, thresholds: newThresholds, previousThresholds: null};
  }
  const thresholds = addMoveDirections(oldThresholds, newThresholds);
  const moveCount = thresholds.some(hasMoved) ? state.moveCount + 1 : state.moveCount;
  return {...state, thresholds, previousThresholds: null, moveCount};
}

function clearMoveDirections(state: ThresholdsState): ThresholdsState {
  const {thresholds} = state;
  if (!thresholds) return state;
  return {...state, thresholds: addMoveDirections(thresholds, thresholds)};
}

/**
 * Fetches the thresholds of the current squad and keeps them up to date. After a change, `directionMoved` is set for a
 * few seconds.
 */
export function useGetSquadEntryThresholds({
  contestId,
  isForPayment = false,
}: {
  contestId: string;
  /** Keeps refetching while another screen is open on top, because a payment may still be in progress. */
  isForPayment?: boolean;
}) {
  const contestService = useContestService();
  const configService = useConfigService();
  const startRequest = useRequestOrder();

  const picks = useReduxSelector(selectSquadSelections({contestId})) ?? {};
  const {isValidEntry} = useSquadSelectionQualifiers({contestId});
  const squadKey = [isValidEntry, ...Object.keys(picks)].join();

  const [state, setState] = useState<ThresholdsState>({
    squadKey,
    thresholds: null,
    previousThresholds: null,
    moveCount: 0,
  });
  const [error, setError] = useState<OperationError | null>(null);
  // Clears the thresholds during the render, so that they never appear with another squad.
  if (state.squadKey !== squadKey) {
    setState({...state, squadKey, thresholds: null, previousThresholds: state.thresholds});
  }

  const {getSquadEntryThresholds, isLoading} = useOperation({
    getSquadEntryThresholds: async (
      controller?: AbortController,
    ): Promise<{thresholds?: SquadThreshold[] | null}> => {
      const requestedPicks = getSquadPicks(contestId);
      const request = startRequest();
      const isOutdated = () =>
        controller?.signal.aborted || getSquadPicks(contestId) !== requestedPicks || request.isStale();
      try {
        const groupId = configService.getValue('defaults.groupId', '');
        const {thresholdsPerGroup} = await contestService.getSquadEntryThresholds({
          contestId,
          groupId,
          prizeType: SquadPrizeTypes.default,
          selections: formatSelections(getSquadSelectionIds(requestedPicks)),
          controller,
        });
        if (isOutdated()) return {};
        request.accept();
        const groupThresholds = thresholdsPerGroup?.[groupId];
        const thresholds = groupThresholds?.length ? groupThresholds : null;
        setState(current => updateThresholds(current, thresholds));
        setError(null);
        return {thresholds};
      } catch (cause) {
        if (isOutdated() || cause instanceof PlayerChangedError) return {};
        setState(current => ({...current, thresholds: null, previousThresholds: null}));
        setError(toError(cause));
        throw cause;
      }
    },
  });

  useEffect(() => {
    if (!isValidEntry) return undefined;
    const controller = new AbortController();
    void getSquadEntryThresholds(controller);
    return () => controller.abort();
  }, [squadKey, isValidEntry, getSquadEntryThresholds]);

  const {refetch, refetchDebounced} = useRefetch(
    async () => (isValidEntry ? getSquadEntryThresholds() : {error: null}),
    {refetchWhenHidden: isForPayment},
  );
  useRefetchOnReconnect(refetch);
  const handleQuestionUpdate = useCallback(
    ({questionId}: {questionId?: string}) => {
      const mayAffectSquad = !questionId || questionId in getSquadPicks(contestId);
      if (mayAffectSquad) refetchDebounced();
    },
    [contestId, refetchDebounced],
  );
  useContestEvent(REALTIME_EVENTS.QUESTION_UPDATED, contestId, handleQuestionUpdate);

  const {thresholds, moveCount} = state;
  useEffect(() => {
    if (!moveCount) return undefined;
    const timer = setTimeout(() => setState(clearMoveDirections), directionDisplayTime);
    return () => clearTimeout(timer);
  }, [moveCount]);

  return {thresholds, isLoading, error, getSquadEntryThresholds};
}
