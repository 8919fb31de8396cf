import {useFetchEntries} from '@/screens/entries/useFetchEntries';

import {fetchWithRetry} from '../fetchWithRetry';

/** Players are sent to their list next: there a new entry must be, also when a read fails. */
export function useFetchNewEntry() {
  const {fetchEntry} = useFetchEntries();
  return {
    fetchNewEntry: (ids: {contestId: string; entryId: string}) => fetchWithRetry(() => fetchEntry(ids)),
  };
}
