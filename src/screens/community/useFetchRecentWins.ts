import {useClientBackendService} from '@/services';
import {useAppDispatch} from '@/store';
import {setRecentWins} from '@/store/community';
import {createRequestOrder, useOperation} from '@/utils';

/** Drops stale responses, because automatic refreshes and pull-to-refresh can overlap. */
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
