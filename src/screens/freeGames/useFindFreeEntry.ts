import {EntryStatus, EntryTypes} from '@/constants/schema';
import {useClientBackendService} from '@/services';
import {signedInUserId, useAppDispatch} from '@/store';
import {setEntry} from '@/store/entries';

/** Reads the player's entry in a free contest, which can still be changed. Most editions don't list it with the others. */
export function useFindFreeEntry() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();

  return async (contestId: string) => {
    const {entries = []} = await clientBackendService.getLiveEntries({
      userId: signedInUserId(),
      statuses: [EntryStatus.upcoming],
      entryTypes: [EntryTypes.pickEm],
    });
    const found = entries.find(entry => entry.contestId === contestId);
    if (found) dispatch(setEntry({entry: found}));
    return found;
  };
}
