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
import {useShownThresholds} from './useShownThresholds';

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

  const {thresholds, showThresholds, removeThresholds} = useShownThresholds(squadKey);
  const [error, setError] = useState<OperationError | null>(null);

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
        const newThresholds = groupThresholds?.length ? groupThresholds : null;
        showThresholds(newThresholds);
        setError(null);
        return {thresholds: newThresholds};
      } catch (cause) {
        if (isOutdated() || cause instanceof PlayerChangedError) return {};
        removeThresholds();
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

  return {thresholds, isLoading, error, getSquadEntryThresholds};
}
