import {useEffect} from 'react';

import {REALTIME_EVENTS} from '@/realtime';
import {useContestEvent} from '@/screens/shared/useContestEvent';
import {useRefetch} from '@/screens/shared/useRefetch';
import type {ContestEntry} from '@/services/records';
import {getSignedInUserId} from '@/store';
import {isAffectedByQuestion} from '@/utils';

import {useFetchEntries} from '../useFetchEntries';

type Options = {
  entryId: string;
  contestId: string;
  currentEntry?: ContestEntry;
  /** Settled entries are removed from the store, so the entry is refetched to show its result. */
  isSettled: boolean;
  onRefetched: () => void;
};

/** Refetches an entry when it settles or when one of its questions changes. */
export function useRefetchEntry({entryId, contestId, currentEntry, isSettled, onRefetched}: Options) {
  const {fetchEntry} = useFetchEntries();
  const {refetch, refetchDebounced} = useRefetch(async () => {
    const result = await fetchEntry({entryId, contestId});
    if (!result.error) onRefetched();
    return result;
  });

  useEffect(() => {
    if (isSettled && getSignedInUserId()) void refetch();
  }, [isSettled, refetch]);

  // Listen for question updates, because the server sends no event for the entry if a question is canceled while others
  // are still open.
  useContestEvent(REALTIME_EVENTS.QUESTION_UPDATED, contestId, ({questionId}) => {
    if (currentEntry && isAffectedByQuestion(currentEntry, questionId)) refetchDebounced();
  });
}
