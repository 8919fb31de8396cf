import {useState} from 'react';

import type {EntryStatus} from '@/constants/schema';
import {useClientBackendService} from '@/services';
import {selectUserId, store, useAppDispatch} from '@/store';
import {setEntries, setEntry} from '@/store/entries';
import {handleNetworkError} from '@/utils/errors';

type Request = {
  statuses: EntryStatus[];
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
  const [isLoading, setIsLoading] = useState(false);

  const fetchEntries = async ({statuses, userId, returnEntries, overwrite = false}: Request) => {
    setIsLoading(true);
    try {
      const {entries} = await clientBackendService.getLiveEntries({
        userId: userId ?? selectUserId(store.getState()),
        statuses,
      });
      if (returnEntries) return {entries, error: null};
      const entriesMap = Object.fromEntries(entries.map(entry => [entry._id, entry]));
      dispatch(setEntries({entriesMap, overwrite}));
      return {error: null};
    } catch (cause) {
      return handleNetworkError(cause);
    } finally {
      setIsLoading(false);
    }
  };

  const fetchEntry = async ({entryId, contestId}: {entryId: string; contestId: string}) => {
    setIsLoading(true);
    try {
      const {entry} = await clientBackendService.getEntryRest({entryId, contestId});
      dispatch(setEntry({entry}));
      return {status: entry.status, error: null};
    } catch (cause) {
      return handleNetworkError(cause);
    } finally {
      setIsLoading(false);
    }
  };

  return {fetchEntries, fetchEntry, isLoading};
}
