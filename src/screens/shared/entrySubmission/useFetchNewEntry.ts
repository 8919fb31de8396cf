import {EntryStatus} from '@/constants/schema';
import {useFetchEntries} from '@/screens/entries/useFetchEntries';
import {NoResponseError} from '@/utils';

import {fetchWithRetry} from '../fetchWithRetry';

type NewEntry = {
  contestId: string;
  entryId: string;
  /** Whether the server has accepted the entry. */
  isAccepted: boolean;
};

/** Fetches a new entry with retries, and adds it to the player's list of entries. */
export function useFetchNewEntry() {
  const {fetchEntry} = useFetchEntries();
  return {
    fetchNewEntry: ({isAccepted, ...ids}: NewEntry) =>
      fetchWithRetry(async () => {
        const result = await fetchEntry(ids);
        // The client backend may still return the old status, and the list doesn't show pending entries.
        const isOutdated =
          isAccepted && (result.status === EntryStatus.pending || result.status === EntryStatus.reserved);
        return isOutdated ? {error: new NoResponseError()} : result;
      }),
  };
}
