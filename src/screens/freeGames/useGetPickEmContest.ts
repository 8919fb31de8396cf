import {useState} from 'react';

import {useClientBackendService} from '@/services';
import type {PickEmContestType} from '@/services/records';
import {selectContestEntry, getSignedInUserId, store} from '@/store';
import {toError, isPast, createNotFoundError, useOperation, type OperationError} from '@/utils';

import {getAnswersByQuestion} from './getAnswersByQuestion';
import {useFindFreeEntry} from './useFindFreeEntry';

type ContestResponse = {pickEmContest?: PickEmContestType | null} | null | undefined;

/** Returns functions that fetch a free contest together with the player's entry. */
export function useGetPickEmContest({contestId}: {contestId: string}) {
  const clientBackendService = useClientBackendService();
  const {findFreeEntry, findSettledFreeEntry} = useFindFreeEntry();
  const [error, setError] = useState<OperationError>();

  const getStoredEntry = () => selectContestEntry({contestId})(store.getState()) ?? undefined;

  /**
   * Ignores errors only if the entry is already in the store. Without an entry, the contest would look as if the
   * player hadn't entered it.
   */
  const fetchEntry = async (findEntry: typeof findFreeEntry) => {
    if (!getSignedInUserId()) return undefined;
    try {
      return await findEntry(contestId);
    } catch (cause) {
      if (!getStoredEntry()) throw cause;
      return undefined;
    }
  };

  const fetchContestAndEntry = async (fetchContest: () => Promise<ContestResponse>) => {
    try {
      const [response, liveEntry] = await Promise.all([fetchContest(), fetchEntry(findFreeEntry)]);
      const contest = response?.pickEmContest;
      if (!contest) throw createNotFoundError('contest');
      const isEntryPossiblySettled = !liveEntry && isPast(contest.scheduled);
      if (isEntryPossiblySettled) await fetchEntry(findSettledFreeEntry);
      setError(undefined);
      return contest;
    } catch (cause) {
      setError(toError(cause));
      throw cause;
    }
  };

  const operation = useOperation({
    fetchMultiSportContest: async () => {
      const contest = await fetchContestAndEntry(() =>
        clientBackendService.getMultiSportContest({id: contestId}),
      );
      const entry = getStoredEntry();
      const picks = entry?.multiSportSelections;
      return {contest, entry, ...(picks && {existingSelections: getAnswersByQuestion(picks)})};
    },
    fetchGameScoreContest: async () => ({
      contest: await fetchContestAndEntry(() => clientBackendService.getGameScoreContest({id: contestId})),
    }),
  });
  return Object.assign(operation, {error});
}
