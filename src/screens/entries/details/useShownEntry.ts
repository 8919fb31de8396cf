import {useEffect, useState} from 'react';

import {useEntry} from '@/components';
import {REALTIME_EVENTS} from '@/realtime';
import {useContestEvent} from '@/screens/shared/useContestEvent';
import {useRefetch} from '@/screens/shared/useRefetch';
import type {ContestEntry} from '@/services/records';
import {getSignedInUserId} from '@/store';
import {isAffectedByQuestion} from '@/utils';

import {useFetchEntries} from '../useFetchEntries';

type Inputs = {entryId: string; contestId: string; overrideEntry?: ContestEntry; forHistory?: boolean};

/**
 * Returns the entry to show in the modal, or `undefined` until it has loaded. Live entries come from the store. For
 * entries from the history, returns `overrideEntry` until one of their questions changes.
 */
export function useShownEntry({entryId, contestId, overrideEntry, forHistory}: Inputs) {
  const storedEntry = useEntry(entryId);
  const [lastStoredEntry, setLastStoredEntry] = useState(storedEntry);
  if (storedEntry && storedEntry !== lastStoredEntry) setLastStoredEntry(storedEntry);

  const [isRefetched, setIsRefetched] = useState(false);
  const historyEntry = forHistory && !isRefetched ? overrideEntry : undefined;
  const {fetchEntry} = useFetchEntries();
  const {refetch, refetchDebounced} = useRefetch(async () => {
    const result = await fetchEntry({entryId, contestId});
    if (!result.error) setIsRefetched(true);
    return result;
  });

  // Settled entries are removed from the store, so the entry is refetched to show its result.
  const wasRemovedFromStore = !storedEntry && lastStoredEntry !== undefined;
  useEffect(() => {
    if (wasRemovedFromStore && getSignedInUserId()) void refetch();
  }, [wasRemovedFromStore, refetch]);

  // Listen for question updates, because the server sends no event for the entry if a question is canceled while others
  // are still open.
  useContestEvent(REALTIME_EVENTS.QUESTION_UPDATED, contestId, ({questionId}) => {
    const currentEntry = historyEntry ?? storedEntry;
    if (currentEntry && isAffectedByQuestion(currentEntry, questionId)) refetchDebounced();
  });

  return historyEntry ?? lastStoredEntry ?? overrideEntry;
}
