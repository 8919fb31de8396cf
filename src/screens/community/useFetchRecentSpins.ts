import {useClientBackendService} from '@/services';
import {useAppDispatch} from '@/store';
import {setRecentSpins, setRecentSpinsContest} from '@/store/community';
import {useOperation} from '@/utils';

/** Loads the wheel's luckiest spins, and the contest where others can try theirs. */
export function useFetchRecentSpins() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  return useOperation({
    fetchRecentSpins: async () => {
      const {entries = [], contest} = await clientBackendService.getRecentSpins();
      dispatch(setRecentSpins({entries}));
      dispatch(setRecentSpinsContest({contest}));
    },
  });
}
