import {useClientBackendService} from '@/services';
import {useAppDispatch} from '@/store';
import {setRecentWins} from '@/store/community';
import {createRequestOrder, useOperation} from '@/utils';

/** The list is read again by itself, and whenever a player pulls it. */
const beginRead = createRequestOrder();

/** Loads what others have won with their picks lately. */
export function useFetchRecentWins() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  return useOperation({
    fetchRecentWins: async () => {
      const turn = beginRead();
      const {entries = []} = await clientBackendService.getRecentWins();
      if (!turn.accept()) return;
      dispatch(setRecentWins({entries}));
    },
  });
}
