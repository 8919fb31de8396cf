import {useCallback, useEffect, useState} from 'react';

import {useEntry} from '@/components';
import {REALTIME_EVENTS} from '@/realtime';
import {useContestEvent} from '@/screens/shared/useContestEvent';
import {useRefetch} from '@/screens/shared/useRefetch';
import type {ContestEntry} from '@/services/records';
import {getSignedInUserId} from '@/store';
import {isAffectedByQuestion} from '@/utils';

import {useFetchEntries} from '../useFetchEntries';

/** Returns the entry from the store. After the entry is removed, returns its last version as `removedEntry`. */
function useStoredEntry(entryId: string) {
  const storedEntry = useEntry(entryId);
  const [lastStoredEntry, setLastStoredEntry] = useState(storedEntry);
  if (storedEntry && storedEntry !== lastStoredEntry) setLastStoredEntry(storedEntry);
  const removedEntry = storedEntry ? undefined : lastStoredEntry;
  return {storedEntry, removedEntry};
}

type Inputs = {entryId: string; contestId: string; overrideEntry?: ContestEntry; forHistory?: boolean};

/**
 * Returns the entry to show in the modal, or `undefined` until it has loaded. Live entries come from the store. For
 * entries from the history, returns `overrideEntry` until one of their questions changes.
 */
export function useShownEntry({entryId, contestId, overrideEntry, forHistory}: Inputs) {
  const {storedEntry, removedEntry} = useStoredEntry(entryId);
  const {fetchEntry} = useFetchEntries();
  const [isRefetched, setIsRefetched] = useState(false);
  const {refetch, refetchDebounced} = useRefetch(async () => {
    const result = await fetchEntry({entryId, contestId});
    if (!result.error) setIsRefetched(true);
    return result;
  });

  // Entries are removed from the store when they settle. Refetches the entry to show its result.
  const wasRemoved = removedEntry !== undefined;
  useEffect(() => {
    if (wasRemoved && getSignedInUserId()) void refetch();
  }, [wasRemoved, refetch]);

  const historyEntry = forHistory && !isRefetched ? overrideEntry : undefined;
  const currentEntry = historyEntry ?? storedEntry;
  const handleQuestionUpdate = useCallback(
    ({questionId}: {questionId?: string}) => {
      if (currentEntry && isAffectedByQuestion(currentEntry, questionId)) refetchDebounced();
    },
    [currentEntry, refetchDebounced],
  );
  // Also listens for question updates. If a question is canceled while others are open, the server sends no event about
  // the entry.
  useContestEvent(REALTIME_EVENTS.QUESTION_UPDATED, contestId, handleQuestionUpdate);

  return currentEntry ?? removedEntry ?? overrideEntry;
}
