import {EntryStatus} from '@/constants/schema';
import {createRequestId, storeEntries, storeEntry} from '@/screens/shared/storeEntries';
import {useClientBackendService} from '@/services';
import {getSignedInUserId, store} from '@/store';
import {NoResponseError, useOperation} from '@/utils';

type EntriesRequest = {
  /** Defaults to the statuses of live entries. */
  statuses?: EntryStatus[];
  /** Defaults to the signed-in player. */
  userId?: string;
  /** Returns the entries without storing them. */
  returnEntries?: boolean;
  /** Removes all other entries from the store. */
  overwrite?: boolean;
};

export function useFetchEntries() {
  const clientBackendService = useClientBackendService();
  return useOperation({
    /** Fetches and stores a player's live entries. */
    fetchEntries: async ({
      statuses,
      userId = getSignedInUserId(),
      returnEntries,
      overwrite = false,
    }: EntriesRequest) => {
      const requestId = createRequestId();
      const {entries = []} = await clientBackendService.getLiveEntries({userId, statuses});
      if (returnEntries) return {entries};
      storeEntries(entries, {requestId, overwrite});
      return {};
    },
    /** Fetches and stores an entry. Pass `scheduleUpdate` to batch store updates. */
    fetchEntry: async (
      {entryId, contestId}: {entryId: string; contestId: string},
      scheduleUpdate: (updateStore: () => void) => void = updateStore => updateStore(),
    ) => {
      const requestId = createRequestId();
      const response = await clientBackendService.getEntryRest({entryId, contestId});
      if (!response.entry) throw new NoResponseError();

      // Lists filter and sort by these fields. Keep the stored values if the response omits them.
      const {userId, type, contestRenderType, createdAt, status} = store.getState().entries[entryId] ?? {};
      const storedFields = {_id: entryId, contestId, userId, type, contestRenderType, createdAt, status};
      const entry = {...storedFields, ...response.entry};

      // Ignore statuses that this version of the app doesn't know.
      const isKnownStatus = entry.status in EntryStatus;
      if (!isKnownStatus && status) entry.status = status;

      scheduleUpdate(() => storeEntry(entry, requestId));
      return {status: entry.status};
    },
  });
}
