import type {EntryStatus} from '@/constants/schema';
import {createRequestId, storeEntries, storeEntry} from '@/screens/shared/storeEntries';
import {useClientBackendService} from '@/services';
import {liveEntryStatuses, pendingEntryStatuses} from '@/services/entryDefaults';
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

export type EntryRequest = {
  entryId: string;
  contestId: string;
  /** Status of a new entry at the contest service. The client backend may still call an accepted entry pending. */
  entryStatus?: string;
};

export function useFetchEntries() {
  const clientBackendService = useClientBackendService();
  return useOperation({
    /** Fetches and stores a player's live entries. */
    fetchEntries: async ({
      statuses = liveEntryStatuses,
      userId = getSignedInUserId(),
      returnEntries,
      overwrite = false,
    }: EntriesRequest) => {
      if (returnEntries) {
        const {entries = []} = await clientBackendService.getLiveEntries({userId, statuses});
        return {entries};
      }
      const requestId = createRequestId();
      const {entries = []} = await clientBackendService.getLiveEntries({
        userId,
        // The client backend may still call accepted entries pending.
        statuses: [...statuses, ...pendingEntryStatuses],
      });
      storeEntries(entries, {requestId, overwrite});
      return {};
    },
    /** Fetches and stores an entry. Pass `scheduleUpdate` to batch store updates. */
    fetchEntry: async (
      {entryId, contestId, entryStatus}: EntryRequest,
      scheduleUpdate: (updateStore: () => void) => void = updateStore => updateStore(),
    ) => {
      const requestId = createRequestId();
      const response = await clientBackendService.getEntryRest({entryId, contestId});
      if (!response.entry) throw new NoResponseError();

      // Lists filter and sort by these fields. Keep the stored values if the response omits them.
      const {userId, type, contestRenderType, createdAt, status} = store.getState().entries[entryId] ?? {};
      const storedFields = {_id: entryId, contestId, userId, type, contestRenderType, createdAt, status};
      const entry = {...storedFields, ...response.entry};
      scheduleUpdate(() => storeEntry(entry, requestId, entryStatus));
      return {status: entry.status};
    },
  });
}
