import {useState} from 'react';

import {useEntry} from '@/components';
import type {ContestEntry} from '@/services/records';

import {useRefetchEntry} from './useRefetchEntry';

type Inputs = {entryId: string; contestId: string; overrideEntry?: ContestEntry; forHistory?: boolean};

/**
 * Returns the entry to show in the modal, or `undefined` until it has loaded. Live entries come from the store. For
 * entries from the history, returns `overrideEntry` until one of their questions changes.
 */
export function useShownEntry({entryId, contestId, overrideEntry, forHistory}: Inputs) {
  const storedEntry = useEntry(entryId);
  const [lastStoredEntry, setLastStoredEntry] = useState(storedEntry);
  if (storedEntry && storedEntry !== lastStoredEntry) setLastStoredEntry(storedEntry);
  const wasRemovedFromStore = !storedEntry && lastStoredEntry !== undefined;

  const [isRefetched, setIsRefetched] = useState(false);
  const historyEntry = forHistory && !isRefetched ? overrideEntry : undefined;
  useRefetchEntry({
    entryId,
    contestId,
    currentEntry: historyEntry ?? storedEntry,
    isSettled: wasRemovedFromStore,
    onRefetched: () => setIsRefetched(true),
  });

  return historyEntry ?? lastStoredEntry ?? overrideEntry;
}
