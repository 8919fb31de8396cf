import {EntryStatus, EntryTypes} from '@/constants/schema';
import {useClientBackendService} from '@/services';
import type {EntriesReply} from '@/services/records';
import {signedInUserId, useAppDispatch} from '@/store';
import {setEntry} from '@/store/entries';

const {upcoming, active} = EntryStatus;

/** Reads the player's entry in a free contest. Most editions don't list it with the others. */
export function useFindFreeEntry() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();

  const findIn = (read: (userId: string) => Promise<EntriesReply>) => async (contestId: string) => {
    const {entries = []} = await read(signedInUserId());
    const found = entries.find(entry => entry.contestId === contestId);
    if (found) dispatch(setEntry({entry: found}));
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
