import {EntryStatus, EntryTypes} from '@/constants/schema';
import {createRequestId, storeEntry} from '@/screens/entries/useFetchEntries';
import {useClientBackendService} from '@/services';
import type {EntriesResponse} from '@/services/records';
import {getSignedInUserId} from '@/store';

const {upcoming, active} = EntryStatus;

/** Reads the player's entry in a free contest. Most editions don't list it with the others. */
export function useFindFreeEntry() {
  const clientBackendService = useClientBackendService();

  const findIn = (read: (userId: string) => Promise<EntriesResponse>) => async (contestId: string) => {
    const request = createRequestId();
    const {entries = []} = await read(getSignedInUserId());
    const found = entries.find(entry => entry.contestId === contestId);
    if (found) storeEntry(found, request);
    return found;
  };
  return {
    /** Before and while the contest is played. */
    findFreeEntry: findIn(userId =>
      clientBackendService.getLiveEntries({
        userId,
        statuses: [upcoming, active],
        entryTypes: [EntryTypes.pickEm],
      }),
    ),
    findSettledFreeEntry: findIn(userId => clientBackendService.getFTPEntryHistoryRest({userId})),
  };
}
