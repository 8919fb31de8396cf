import {useClientBackendService} from '@/services';
import {useAppDispatch} from '@/store';
import {setRecentSpins, setRecentSpinsContest} from '@/store/community';
import {createRequestOrder, useOperation} from '@/utils';

/** Drops stale responses, because automatic refreshes and pull-to-refresh can overlap. */
const startRequest = createRequestOrder();

/** Fetches the recent spins of all players, and the wheel contest that the screen promotes. */
export function useFetchRecentSpins() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  return useOperation({
    fetchRecentSpins: async () => {
      const request = startRequest();
      const {entries = [], contest} = await clientBackendService.getRecentSpins();
      if (!request.accept()) return;
      dispatch(setRecentSpins({entries}));
      dispatch(setRecentSpinsContest({contest}));
    },
  });
}
