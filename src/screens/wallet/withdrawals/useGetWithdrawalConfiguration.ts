import {useClientBackendService} from '@/services';
import {getSignedInUserId} from '@/store';
import {useOperation} from '@/utils';

/** Fetches the player's withdrawal methods, limits, and saved accounts. */
export function useGetWithdrawalConfiguration() {
  const clientBackendService = useClientBackendService();
  return useOperation({
    getWithdrawalConfiguration: () => clientBackendService.getWithdrawalConfig({userId: getSignedInUserId()}),
  });
}
