import {useClientBackendService} from '@/services';
import {useAppDispatch} from '@/store';
import {setRecentWins} from '@/store/community';
import {createRequestOrder, useOperation} from '@/utils';

/** Automatic refreshes and pull-to-refresh can overlap, so stale responses are dropped. */
const startRequest = createRequestOrder();

/** Fetches the recent winning entries of all players. */
export function useFetchRecentWins() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  return useOperation({
    fetchRecentWins: async () => {
      const request = startRequest();
      const {entries = []} = await clientBackendService.getRecentWins();
      if (!request.accept()) return;
      dispatch(setRecentWins({entries}));
    },
  });
}
