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

/** How much the squad's picks may be played for, in cents. */
export function useGetSquadMaxEntryFee({contestId}: {contestId: string}) {
  const contestService = useContestService();
  const begin = useRequestOrder();
  const configService = useConfigService();
  const selections = useReduxSelector(selectSquadSelections({contestId})) ?? {};
  const {maxEntryFee: fallback} = useReduxSelector(selectSquadActiveStatisticProperties({contestId}));
  const [maxEntryFee, setMaxEntryFee] = useState(0);
  const [isAnswered, setIsAnswered] = useState(false);
  const [error, setError] = useState<OperationError>();

  const {getMaxEntryFee, isLoading} = useOperation({
    getMaxEntryFee: async (controller?: AbortController) => {
      const userId = getSignedInUserId();
      if (!userId) return {maxEntryFee: 0};
      const turn = begin();
      // Other picks are asked about by now.
      const isOutdated = () => controller?.signal.aborted || turn.isStale();
      setError(undefined);
      // Until there is an answer, the statistic's own limit stands.
      setMaxEntryFee(held => held || fallback);
      try {
        const reply = await contestService.getMaxEntryFee({
          contestId,
          userId,
          groupId: configService.getValue('defaults.groupId', ''),
          prizeType: PickEmPrizeTypes.default,
          selections: formatSelections(getSquadSelectionIds(selections)),
          controller,
        });
        if (isOutdated()) return {};
        turn.accept();
        // What is left of a limit that was lowered since may be negative.
        setMaxEntryFee(Math.max(reply.maxEntryFee ?? fallback, 0));
      } catch (cause) {
        if (isOutdated()) return {};
        setError(toError(cause));
        setMaxEntryFee(fallback);
        throw cause;
      } finally {
        if (!isOutdated()) setIsAnswered(true);
      }
      return {};
    },
  });

  const picks = Object.keys(selections).join();
  useEffect(() => {
    if (!picks) return undefined;
    const controller = new AbortController();
    void getMaxEntryFee(controller);
    return () => controller.abort();
  }, [picks, getMaxEntryFee]);
  // Players may have limited themselves on another device, and learn it by a refusal at the latest.
  const renew = () => void (picks && getMaxEntryFee());
  useRefetchOnReconnect(renew);
  useEmitterListener(internalEventEmitter, 'invalidQuestionForUser', renew);

  return {maxEntryFee, isNothingAllowed: isAnswered && !maxEntryFee, isLoading, getMaxEntryFee, error};
}
