import {useState} from 'react';

import {useClientBackendService} from '@/services';
import {selectContestEntry, store} from '@/store';
import {errorOf, useOperation, type OperationError} from '@/utils';

/** Reads a free contest, with the answers that the player has given there. */
export function useGetPickEmContest({contestId}: {contestId: string}) {
  const clientBackendService = useClientBackendService();
  const [error, setError] = useState<OperationError>();

  const keepError = async <Result>(read: () => Promise<Result>) => {
    setError(undefined);
    try {
      return await read();
    } catch (cause) {
      setError(errorOf(cause));
      throw cause;
    }
  };

  const operation = useOperation({
    fetchMultiSportContest: () =>
      keepError(async () => {
        const reply = await clientBackendService.getMultiSportContest({id: contestId});
        const entry = selectContestEntry({contestId})(store.getState()) ?? undefined;
        const picks = entry?.multiSportSelections;
        return {
          contest: reply?.pickEmContest,
          entry,
          ...(picks && {
            existingSelections: Object.fromEntries(
              picks.map(({questionId, selection}) => [questionId, selection]),
            ),
          }),
        };
      }),
    fetchGameScoreContest: () =>
      keepError(async () => {
        const reply = await clientBackendService.getGameScoreContest({id: contestId});
        return {contest: reply?.pickEmContest};
      }),
  });
  return {...operation, error};
}
