import {useFetchEntries, type EntryRequest} from '@/screens/entries/useFetchEntries';

import {fetchWithRetry} from '../fetchWithRetry';

/** Fetches a new entry and adds it to the player's list of entries. */
export function useFetchNewEntry() {
  const {fetchEntry} = useFetchEntries();
  return {
    /** Retries until the client backend returns the entry. Resolves after the first attempt. */
    fetchNewEntry: (request: EntryRequest) => fetchWithRetry(() => fetchEntry(request), 1),
  };
}
