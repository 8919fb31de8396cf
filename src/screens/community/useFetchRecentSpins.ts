import {useClientBackendService} from '@/services';
import {useAppDispatch} from '@/store';
import {setRecentSpins, setRecentSpinsContest} from '@/store/community';
import {createReplyOrder, useOperation} from '@/utils';

/** The list is read again by itself, and whenever a player pulls it. */
const beginRead = createReplyOrder();

/** Loads the wheel's luckiest spins, and the contest where others can try theirs. */
export function useFetchRecentSpins() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  return useOperation({
    fetchRecentSpins: async () => {
      const turn = beginRead();
      const {entries = [], contest} = await clientBackendService.getRecentSpins();
      if (!turn.use()) return;
      dispatch(setRecentSpins({entries}));
      dispatch(setRecentSpinsContest({contest}));
    },
  });
}
