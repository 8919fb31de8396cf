import {useClientBackendService} from '@/services';
import {useAppDispatch} from '@/store';
import {setRecentWins} from '@/store/community';
import {useOperation} from '@/utils';

/** Loads what others have won with their picks lately. */
export function useFetchRecentWins() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  return useOperation({
    fetchRecentWins: async () => {
      const {entries = []} = await clientBackendService.getRecentWins();
      dispatch(setRecentWins({entries}));
    },
  });
}
