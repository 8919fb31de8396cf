import {useFetchEntries} from '@/screens/entries/useFetchEntries';
import {signedInUserId} from '@/store';
import {sleep} from '@/utils';

/** When an accepted entry is read for the player's list, in milliseconds after the last try. */
const delays = [0, 1000, 5000, 20_000];

/** Players are sent to their list next: there a new entry must be, also when a read fails. */
export function useListEntry() {
  const {fetchEntry} = useFetchEntries();

  const listEntry = async (ids: {contestId: string; entryId: string}) => {
    const playerId = signedInUserId();
    for (const delay of delays) {
      await sleep(delay);
      if (signedInUserId() !== playerId || !(await fetchEntry(ids)).error) return;
    }
  };
  return {listEntry};
}
