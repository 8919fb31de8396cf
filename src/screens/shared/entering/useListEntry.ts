import {useFetchEntries} from '@/screens/entries/useFetchEntries';

import {untilAnswered} from '../untilAnswered';

/** Players are sent to their list next: there a new entry must be, also when a read fails. */
export function useListEntry() {
  const {fetchEntry} = useFetchEntries();
  return {
    listEntry: (ids: {contestId: string; entryId: string}) => untilAnswered(() => fetchEntry(ids)),
  };
}
