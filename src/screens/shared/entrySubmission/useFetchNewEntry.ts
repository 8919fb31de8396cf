import {EntryStatus} from '@/constants/schema';
import {useFetchEntries} from '@/screens/entries/useFetchEntries';
import {NoResponseError} from '@/utils';

import {fetchWithRetry} from '../fetchWithRetry';

/** How long the client backend may still return the old status of an accepted entry, in milliseconds. */
const maxStatusDelay = 10 * 60_000;

type NewEntry = {
  contestId: string;
  entryId: string;
  /** Whether the server has accepted the entry. */
  isAccepted: boolean;
};

/** Fetches a new entry and adds it to the player's list of entries. */
export function useFetchNewEntry() {
  const {fetchEntry} = useFetchEntries();
  return {
    /**
     * Retries until the client backend returns the entry. Also retries while an accepted entry is still pending there,
     * because the list doesn't show pending entries. Resolves after the first attempt.
     */
    fetchNewEntry: ({isAccepted, ...ids}: NewEntry) => {
      const startedAt = Date.now();
      return fetchWithRetry(async () => {
        const result = await fetchEntry(ids);
        const isPending = result.status === EntryStatus.pending || result.status === EntryStatus.reserved;
        const mayBeOutdated = isAccepted && Date.now() - startedAt < maxStatusDelay;
        return isPending && mayBeOutdated ? {error: new NoResponseError()} : result;
      }, 1);
    },
  };
}
