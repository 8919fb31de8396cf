import {deepEqual} from 'fast-equals';

import {EntryStatus} from '@/constants/schema';
import {useClientBackendService} from '@/services';
import type {ContestEntry} from '@/services/records';
import {getSignedInUserId, store} from '@/store';
import {setEntries, setEntry} from '@/store/entries';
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

/** Increases with each request, so a higher ID belongs to a newer request. */
let lastRequestId = 0;

/** ID of the request that last updated each entry. */
const latestRequestByEntry = new Map<string, number>();

/** Checks whether a newer request has already updated the entry, because responses can arrive out of order. */
const hasNewerData = (entryId: string, requestId: number) =>
  (latestRequestByEntry.get(entryId) ?? 0) > requestId;

/** Returns the stored object if the entry hasn't changed, so that its tile doesn't re-render. */
function reuseStoredEntry(entry: ContestEntry) {
  const storedEntry = store.getState().entries[entry._id];
  return storedEntry && deepEqual(storedEntry, entry) ? storedEntry : entry;
}

/** Creates an ID for `storeEntry`. Call this before you send the request for the entry. */
export const createRequestId = () => ++lastRequestId;

/**
 * Stores an entry unless a newer request has already updated it. Omit `requestId` for changes by the player, which
 * always count as the newest data.
 */
export function storeEntry(entry: ContestEntry, requestId = createRequestId()) {
  if (hasNewerData(entry._id, requestId)) return;
  latestRequestByEntry.set(entry._id, requestId);
  store.dispatch(setEntry({entry: reuseStoredEntry(entry)}));
}

/** Stores the entries of a response, but keeps stored entries that a newer request has updated. */
function storeEntries(
  entries: ContestEntry[],
  {requestId, overwrite}: {requestId: number; overwrite: boolean},
) {
  const storedEntries = store.getState().entries;
  const newerEntries = Object.values(storedEntries).filter(({_id}) => hasNewerData(_id, requestId));

  const responseIds = entries.map(({_id}) => _id);
  // With `overwrite`, stored entries that are missing from the response are removed, so they change too.
  const affectedIds = overwrite ? [...responseIds, ...Object.keys(storedEntries)] : responseIds;
  for (const id of affectedIds) {
    if (!hasNewerData(id, requestId)) latestRequestByEntry.set(id, requestId);
  }

  const mergedEntries = [...entries.map(reuseStoredEntry), ...newerEntries];
  const entriesMap = Object.fromEntries(mergedEntries.map(entry => [entry._id, entry]));
  store.dispatch(setEntries({entriesMap, overwrite}));
}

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
    /** Fetches and stores an entry. `scheduleUpdate` can delay the store update, to combine it with others. */
    fetchEntry: async (
      {entryId, contestId}: {entryId: string; contestId: string},
      scheduleUpdate: (updateStore: () => void) => void = updateStore => updateStore(),
    ) => {
      const requestId = createRequestId();
      const response = await clientBackendService.getEntryRest({entryId, contestId});
      if (!response.entry) throw new NoResponseError();

      // The response can omit these fields. Keeps their stored values, because lists filter and sort by them.
      const {userId, type, contestRenderType, createdAt, status} = store.getState().entries[entryId] ?? {};
      const storedFields = {_id: entryId, contestId, userId, type, contestRenderType, createdAt, status};
      const entry = {...storedFields, ...response.entry};

      // Keeps the stored status if the server sends one that this version of the app doesn't know.
      const isKnownStatus = entry.status in EntryStatus;
      if (!isKnownStatus && status) entry.status = status;

      scheduleUpdate(() => storeEntry(entry, requestId));
      return {status: entry.status};
    },
  });
}
