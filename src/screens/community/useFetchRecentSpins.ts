import {useClientBackendService} from '@/services';
import {useAppDispatch} from '@/store';
import {setRecentSpins, setRecentSpinsContest} from '@/store/community';
import {createRequestOrder, useOperation} from '@/utils';

/** The list is read again by itself, and whenever a player pulls it. */
const beginRead = createRequestOrder();

/** Loads the wheel's luckiest spins, and the contest where others can try theirs. */
export function useFetchRecentSpins() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  return useOperation({
    fetchRecentSpins: async () => {
      const turn = beginRead();
      const {entries = [], contest} = await clientBackendService.getRecentSpins();
      if (!turn.accept()) return;
      dispatch(setRecentSpins({entries}));
      dispatch(setRecentSpinsContest({contest}));
    },
  });
}
