import type {EntryStatus} from '@/constants/schema';
import {useClientBackendService} from '@/services';
import {signedInUserId, useAppDispatch} from '@/store';
import {setEntries, setEntry} from '@/store/entries';
import {useOperation} from '@/utils';

type Request = {
  /** All that count as live when left out. */
  statuses?: EntryStatus[];
  /** The signed-in player when left out. */
  userId?: string;
  /** Hands the entries to the caller and leaves the store alone. */
  returnEntries?: boolean;
  /** The store then holds these entries only. */
  overwrite?: boolean;
};

/** Loads a player's live entries, or a single one. */
export function useFetchEntries() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  return useOperation({
    fetchEntries: async ({
      statuses,
      userId = signedInUserId(),
      returnEntries,
      overwrite = false,
    }: Request) => {
      const {entries} = await clientBackendService.getLiveEntries({userId, statuses});
      if (returnEntries) return {entries};
      const entriesMap = Object.fromEntries(entries.map(entry => [entry._id, entry]));
      dispatch(setEntries({entriesMap, overwrite}));
      return {};
    },
    fetchEntry: async (ids: {entryId: string; contestId: string}) => {
      const {entry} = await clientBackendService.getEntryRest(ids);
      dispatch(setEntry({entry}));
      return {status: entry.status};
    },
  });
}
