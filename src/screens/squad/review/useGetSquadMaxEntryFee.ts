import {useEffect, useState} from 'react';

import {PickEmPrizeTypes} from '@/constants/schema';
import {internalEventEmitter, useEmitterListener} from '@/realtime';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useConfigService, useContestService} from '@/services';
import {
  selectSquadActiveStatisticProperties,
  selectSquadSelections,
  getSignedInUserId,
  useReduxSelector,
} from '@/store';
import {
  toError,
  formatSelections,
  getSquadSelectionIds,
  useOperation,
  useRequestOrder,
  type OperationError,
} from '@/utils';

type FeeLimit = {
  /** In cents. */
  maxEntryFee: number;
  /** False until the first request finishes. */
  isLoaded: boolean;
  error?: OperationError;
};

/** Fetches the maximum entry fee for the player's current picks, and refetches it when the picks change. */
export function useGetSquadMaxEntryFee({contestId}: {contestId: string}) {
  const contestService = useContestService();
  const configService = useConfigService();
  const startRequest = useRequestOrder();
  const picks = useReduxSelector(selectSquadSelections({contestId})) ?? {};
  const {maxEntryFee: defaultLimit} = useReduxSelector(selectSquadActiveStatisticProperties({contestId}));
  const [limit, setLimit] = useState<FeeLimit>({maxEntryFee: 0, isLoaded: false});

  const {getMaxEntryFee, isLoading} = useOperation({
    getMaxEntryFee: async (controller?: AbortController) => {
      const userId = getSignedInUserId();
      if (!userId) return {maxEntryFee: 0};

      const request = startRequest();
      const isOutdated = () => controller?.signal.aborted || request.isStale();
      setLimit(({maxEntryFee, isLoaded}) => ({maxEntryFee: maxEntryFee || defaultLimit, isLoaded}));
      try {
        const response = await contestService.getMaxEntryFee({
          contestId,
          userId,
          groupId: configService.getValue('defaults.groupId', ''),
          prizeType: PickEmPrizeTypes.default,
          selections: formatSelections(getSquadSelectionIds(picks)),
          controller,
        });
        if (isOutdated()) return {};
        request.accept();
        // The server sends a negative limit if the player has already spent more than allowed.
        const maxEntryFee = Math.max(response.maxEntryFee ?? defaultLimit, 0);
        setLimit({maxEntryFee, isLoaded: true});
        return {maxEntryFee};
      } catch (cause) {
        if (isOutdated()) return {};
        setLimit({maxEntryFee: defaultLimit, isLoaded: true, error: toError(cause)});
        throw cause;
      }
    },
  });

  const questionIds = Object.keys(picks).join();
  useEffect(() => {
    if (!questionIds) return undefined;
    const controller = new AbortController();
    void getMaxEntryFee(controller);
    return () => controller.abort();
  }, [questionIds, getMaxEntryFee]);

  const refetch = () => {
    if (questionIds) void getMaxEntryFee();
  };
  // The player may have changed their own entry fee limit on another device.
  useRefetchOnReconnect(refetch);
  useEmitterListener(internalEventEmitter, 'invalidQuestionForUser', refetch);

  const {maxEntryFee, isLoaded, error} = limit;
  return {maxEntryFee, isLoaded, isLoading, getMaxEntryFee, error};
}
