import type {EntryStatus} from '@/constants/schema';
import {useClientBackendService} from '@/services';
import type {ContestEntry} from '@/services/records';
import {signedInUserId, useAppDispatch} from '@/store';
import {setEntries, setEntry} from '@/store/entries';
import {type Outcome, useRequest} from '@/utils';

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
  const {request, isLoading} = useRequest();

  const fetchEntries = ({
    statuses,
    userId,
    returnEntries,
    overwrite = false,
  }: Request): Promise<Outcome<{entries?: ContestEntry[]}>> =>
    request(async () => {
      const player = signedInUserId();
      const {entries} = await clientBackendService.getLiveEntries({userId: userId ?? player, statuses});
      if (returnEntries) return {entries, error: null};
      if (signedInUserId() === player) {
        const entriesMap = Object.fromEntries(entries.map(entry => [entry._id, entry]));
        dispatch(setEntries({entriesMap, overwrite}));
      }
      return {error: null};
    });

  const fetchEntry = (ids: {
    entryId: string;
    contestId: string;
  }): Promise<Outcome<Pick<ContestEntry, 'status'>>> =>
    request(async () => {
      const player = signedInUserId();
      const {entry} = await clientBackendService.getEntryRest(ids);
      if (signedInUserId() === player) dispatch(setEntry({entry}));
      return {status: entry.status, error: null};
    });

  return {fetchEntries, fetchEntry, isLoading};
}
