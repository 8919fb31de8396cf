import {useState} from 'react';

import {useClientBackendService} from '@/services';
import type {PickEmContestType} from '@/services/records';
import {selectContestEntry, getSignedInUserId, store} from '@/store';
import {toError, isPast, createNotFoundError, useOperation, type OperationError} from '@/utils';

import {useFindFreeEntry} from './useFindFreeEntry';

type Reply = {pickEmContest?: PickEmContestType | null} | null | undefined;

/** Reads a free contest, with the answers that the player has given there. */
export function useGetPickEmContest({contestId}: {contestId: string}) {
  const clientBackendService = useClientBackendService();
  const {findFreeEntry, findSettledFreeEntry} = useFindFreeEntry();
  const [error, setError] = useState<OperationError>();

  const storedEntry = () => selectContestEntry({contestId})(store.getState()) ?? undefined;

  /** Without the entry, a contest would look as if the player had never entered it. */
  const readEntry = async (find = findFreeEntry) => {
    if (!getSignedInUserId()) return undefined;
    try {
      return await find(contestId);
    } catch (cause) {
      if (!storedEntry()) throw cause;
    }
    return undefined;
  };

  const read = async (ask: () => Promise<Reply>) => {
    try {
      const [reply, entry] = await Promise.all([ask(), readEntry()]);
      const contest = reply?.pickEmContest;
      if (!contest) throw createNotFoundError('contest');
      if (!entry && isPast(contest.scheduled)) await readEntry(findSettledFreeEntry);
      setError(undefined);
      return contest;
    } catch (cause) {
      setError(toError(cause));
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
  return Object.assign(operation, {error});
}
