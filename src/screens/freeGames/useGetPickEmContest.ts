import {useState} from 'react';

import {useClientBackendService} from '@/services';
import type {PickEmContestType} from '@/services/records';
import {selectContestEntry, signedInUserId, store} from '@/store';
import {errorOf, missingInReply, useOperation, type OperationError} from '@/utils';

import {useFindFreeEntry} from './useFindFreeEntry';

type Reply = {pickEmContest?: PickEmContestType | null} | null | undefined;

/** Reads a free contest, with the answers that the player has given there. */
export function useGetPickEmContest({contestId}: {contestId: string}) {
  const clientBackendService = useClientBackendService();
  const findFreeEntry = useFindFreeEntry();
  const [error, setError] = useState<OperationError>();

  const storedEntry = () => selectContestEntry({contestId})(store.getState()) ?? undefined;

  /** Without the entry, a contest would look as if the player had never entered it. */
  const readEntry = async () => {
    if (!signedInUserId()) return;
    try {
      await findFreeEntry(contestId);
    } catch (cause) {
      if (!storedEntry()) throw cause;
    }
  };

  const read = async (ask: () => Promise<Reply>) => {
    setError(undefined);
    try {
      const [reply] = await Promise.all([ask(), readEntry()]);
      if (!reply?.pickEmContest) throw missingInReply('contest');
      return reply.pickEmContest;
    } catch (cause) {
      setError(errorOf(cause));
      throw cause;
    }
  };

  const operation = useOperation({
    fetchMultiSportContest: async () => {
      const contest = await read(() => clientBackendService.getMultiSportContest({id: contestId}));
      const entry = storedEntry();
      const picks = entry?.multiSportSelections;
      return {
        contest,
        entry,
        ...(picks && {
          existingSelections: Object.fromEntries(
            picks.map(({questionId, selection}) => [questionId, selection]),
          ),
        }),
      };
    },
    fetchGameScoreContest: async () => ({
      contest: await read(() => clientBackendService.getGameScoreContest({id: contestId})),
    }),
  });
  return {...operation, error};
}
