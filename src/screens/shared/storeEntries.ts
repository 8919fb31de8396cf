import {deepEqual} from 'fast-equals';

import {EntryStatus} from '@/constants/schema';
import {pendingEntryStatuses} from '@/services/entryDefaults';
import type {ContestEntry} from '@/services/records';
import {store} from '@/store';
import {setEntries, setEntry} from '@/store/entries';

/** Newer requests have higher IDs. */
let lastRequestId = 0;

/** ID of the request that last updated each entry. */
const latestRequestByEntry = new Map<string, number>();

/** ID of the latest request that replaced all stored entries. */
let latestOverwriteId = 0;

/** Returns whether a newer request has already updated the entry. Responses can arrive out of order. */
const hasNewerData = (entryId: string, requestId: number) =>
  (latestRequestByEntry.get(entryId) ?? 0) > requestId;

/** Returns false for pending entries, and for statuses that this version of the app doesn't know. */
const isDecided = (status = '') =>
  status in EntryStatus && !pendingEntryStatuses.some(pendingStatus => pendingStatus === status);

/**
 * Keeps the last known status if the response calls the entry pending, because the client backend may still do so after
 * the contest service has accepted the entry. Returns the stored object if the entry hasn't changed so that its tile
 * doesn't re-render.
 */
function mergeWithStoredEntry(response: ContestEntry, entryStatus?: string) {
  const storedEntry = store.getState().entries[response._id];
  const status = [response.status, storedEntry?.status, entryStatus].find(isDecided) ?? response.status;
  const entry = {...response, status};
  return storedEntry && deepEqual(storedEntry, entry) ? storedEntry : entry;
}

/** Creates an ID for `storeEntry`. Call this before you send the request for the entry. */
export const createRequestId = () => ++lastRequestId;

/**
 * Stores an entry unless a newer request has already updated it. Omit `requestId` for changes made by the player, which
 * always count as the newest data. For new entries, pass the status at the contest service as `entryStatus`.
 */
export function storeEntry(entry: ContestEntry, requestId = createRequestId(), entryStatus?: string) {
  if (hasNewerData(entry._id, requestId)) return;
  latestRequestByEntry.set(entry._id, requestId);
  store.dispatch(setEntry({entry: mergeWithStoredEntry(entry, entryStatus)}));
}

/** Stores the entries from a response, except those that a newer request has already updated. */
export function storeEntries(
  entries: ContestEntry[],
  {requestId, overwrite}: {requestId: number; overwrite: boolean},
) {
  // An older list may contain live entries that have settled since then.
  if (requestId < latestOverwriteId) return;
  if (overwrite) latestOverwriteId = requestId;

  const storedEntries = store.getState().entries;
  const newerEntries = Object.values(storedEntries).filter(({_id}) => hasNewerData(_id, requestId));

  const responseIds = entries.map(({_id}) => _id);
  // With `overwrite`, the request also affects stored entries that aren't in the response, because it removes them.
  const affectedIds = overwrite ? [...responseIds, ...Object.keys(storedEntries)] : responseIds;
  for (const id of affectedIds) {
    if (!hasNewerData(id, requestId)) latestRequestByEntry.set(id, requestId);
  }

  const mergedEntries = [...entries.map(entry => mergeWithStoredEntry(entry)), ...newerEntries];
  const entriesMap = Object.fromEntries(mergedEntries.map(entry => [entry._id, entry]));
  store.dispatch(setEntries({entriesMap, overwrite}));
}
