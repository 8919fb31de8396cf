import {EntryStatus, EntryTypes} from '@/constants/schema';
import {createRequestId, storeEntry} from '@/screens/shared/storeEntries';
import {useClientBackendService} from '@/services';
import {pendingEntryStatuses} from '@/services/entryDefaults';
import type {EntriesResponse} from '@/services/records';
import {getSignedInUserId} from '@/store';

const {upcoming, open, active} = EntryStatus;
const unsettledStatuses = [...pendingEntryStatuses, upcoming, open, active];

/**
 * Returns functions that fetch and store the player's entry in a free contest. Most editions don't load free entries
 * together with paid ones.
 */
export function useFindFreeEntry() {
  const clientBackendService = useClientBackendService();

  const findAndStoreEntry = async (
    contestId: string,
    fetchFreeEntries: (userId: string) => Promise<EntriesResponse>,
    entryStatus?: EntryStatus,
  ) => {
    const requestId = createRequestId();
    const {entries = []} = await fetchFreeEntries(getSignedInUserId());
    const contestEntry = entries.find(entry => entry.contestId === contestId);
    if (contestEntry) storeEntry(contestEntry, requestId, entryStatus);
    return contestEntry;
  };

  return {
    /** Finds the entry in a contest that hasn't ended. */
    findFreeEntry: (contestId: string) =>
      findAndStoreEntry(
        contestId,
        userId =>
          clientBackendService.getLiveEntries({
            userId,
            statuses: unsettledStatuses,
            entryTypes: [EntryTypes.pickEm],
          }),
        // The server accepts free entries as soon as they are submitted.
        upcoming,
      ),
    /** Finds the entry in a contest that has ended. */
    findSettledFreeEntry: (contestId: string) =>
      findAndStoreEntry(contestId, userId => clientBackendService.getFTPEntryHistoryRest({userId})),
  };
}
