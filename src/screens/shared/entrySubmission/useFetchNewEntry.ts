import {useFetchEntries} from '@/screens/entries/useFetchEntries';

import {fetchWithRetry} from '../fetchWithRetry';

/** Fetches a new entry with retries, and adds it to the player's list of entries. */
export function useFetchNewEntry() {
  const {fetchEntry} = useFetchEntries();
  return {
    fetchNewEntry: (ids: {contestId: string; entryId: string}) => fetchWithRetry(() => fetchEntry(ids)),
  };
}
