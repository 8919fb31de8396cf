import {deepEqual} from 'fast-equals';

import {EntryStatus} from '@/constants/schema';
import {useClientBackendService} from '@/services';
import type {ContestEntry} from '@/services/records';
import {getSignedInUserId, store, useAppDispatch} from '@/store';
import {setEntries, setEntry} from '@/store/entries';
import {NoResponseError, useOperation} from '@/utils';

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

/** Replies overtake each other: an entry stays as the newest request found it. */
let lastRequest = 0;
const storedBy = new Map<string, number>();
const isNewerThan = (request: number, entryId: string) => (storedBy.get(entryId) ?? 0) > request;

/** One that says the same as before stays the same object, so that its tile isn't drawn again. */
function keepEntry(entry: ContestEntry) {
  const stored = store.getState().entries[entry._id];
  return stored && deepEqual(stored, entry) ? stored : entry;
}

/** To be called before an entry is read that `storeEntry` is then given. */
export const createRequestId = () => ++lastRequest;

/** Stores an entry as a request found it, unless a newer one did; as the player has just changed it when none is named. */
export function storeEntry(entry: ContestEntry, request = createRequestId()) {
  if (isNewerThan(request, entry._id)) return;
  storedBy.set(entry._id, request);
  store.dispatch(setEntry({entry: keepEntry(entry)}));
}

/** An entry stays in its player's list when a reply leaves out what that asks for. */
function knownOf({entryId, contestId}: {entryId: string; contestId: string}): Partial<ContestEntry> {
  const {userId, type, contestRenderType, createdAt, status} = store.getState().entries[entryId] ?? {};
  return {_id: entryId, contestId, userId, type, contestRenderType, createdAt, status};
}

/** Loads a player's live entries, or a single one. */
export function useFetchEntries() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  return useOperation({
    fetchEntries: async ({
      statuses,
      userId = getSignedInUserId(),
      returnEntries,
      overwrite = false,
    }: Request) => {
      const request = createRequestId();
      const {entries = []} = await clientBackendService.getLiveEntries({userId, statuses});
      if (returnEntries) return {entries};
      const stored = store.getState().entries;
      const newer = Object.values(stored).filter(({_id}) => isNewerThan(request, _id));
      const answered = [...entries.map(({_id}) => _id), ...(overwrite ? Object.keys(stored) : [])];
      for (const id of answered) if (!isNewerThan(request, id)) storedBy.set(id, request);
      const entriesMap = Object.fromEntries(
        [...entries.map(keepEntry), ...newer].map(entry => [entry._id, entry]),
      );
      dispatch(setEntries({entriesMap, overwrite}));
      return {};
    },
    /** The store learns of the entry at once, or when `whenRead` has it told. */
    fetchEntry: async (
      ids: {entryId: string; contestId: string},
      whenRead: (tell: () => void) => void = tell => tell(),
    ) => {
      const request = createRequestId();
      const reply = await clientBackendService.getEntryRest(ids);
      if (!reply.entry) throw new NoResponseError();
      const known = knownOf(ids);
      const entry = {...known, ...reply.entry};
      // A state that is newer than this client says as little as none.
      if (!(entry.status in EntryStatus)) entry.status = known.status ?? entry.status;
      whenRead(() => storeEntry(entry, request));
      return {status: entry.status};
    },
  });
}
