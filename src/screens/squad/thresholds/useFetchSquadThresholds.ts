/*
 * Loads the prize thresholds for the squad in the store and turns each outcome into state for the
 * screen. The picks are read when a request starts, and its response counts only while those picks
 * are unchanged, the request isn't stale and its controller isn't aborted. Accepted thresholds go
 * to the shown state, which adds the move directions, and a failure that still matters empties
 * that state and sets the error.
 */
import {useState} from 'react';

import {SquadPrizeTypes} from '@/constants/schema';
import {useConfigService, useContestService} from '@/services';
import {
  toError,
  formatSelections,
  getSquadSelectionIds,
  PlayerChangedError,
  useOperation,
  useRequestOrder,
  type OperationError,
} from '@/utils';

import {getSquadPicks} from '../picks/useValidateSquadSelections';
import {useShownThresholds} from './useShownThresholds';

type Options = {
  contestId: string;
  /** Identifies the current squad. Changing the key clears the thresholds. */
  squadKey: string;
};

/** Stores the current squad's thresholds, and fetches them on demand. Ignores responses for earlier squads. */
export function useFetchSquadThresholds({contestId, squadKey}: Options) {
  const contestService = useContestService();
  const configService = useConfigService();
  const startRequest = useRequestOrder();
  const {thresholds, showThresholds, removeThresholds} = useShownThresholds(squadKey);
  const [error, setError] = useState<OperationError | null>(null);

  const {getSquadEntryThresholds, isLoading} = useOperation({
    getSquadEntryThresholds: async (controller?: AbortController) => {
      const requestedPicks = getSquadPicks(contestId);
      const request = startRequest();
      const isOutdated = () => {
        if (controller?.signal.aborted) return true;
        // Compares by identity, so a new picks object counts as a change even if its contents are
        // equal.
        const havePicksChanged = getSquadPicks(contestId) !== requestedPicks;
        return havePicksChanged || request.isStale();
      };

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
        const groupThresholds = thresholdsPerGroup?.[groupId] ?? [];
        // An empty list becomes null, so callers have a single value for having no thresholds.
        const newThresholds = groupThresholds.length > 0 ? groupThresholds : null;
        showThresholds(newThresholds);
        setError(null);
        return {thresholds: newThresholds};
      } catch (cause) {
        // A failure that is outdated resolves with an empty object, so it neither removes newer
        // thresholds nor shows an error.
        if (isOutdated() || cause instanceof PlayerChangedError) return {};
        removeThresholds();
        setError(toError(cause));
        throw cause;
      }
    },
  });

  return {thresholds, isLoading, error, getSquadEntryThresholds};
}
