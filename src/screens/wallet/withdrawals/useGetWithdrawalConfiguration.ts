import {useClientBackendService} from '@/services';
import {getSignedInUserId} from '@/store';
import {useOperation} from '@/utils';

/** The ways out for the player's money, with their limits and saved accounts. */
export function useGetWithdrawalConfiguration() {
  const clientBackendService = useClientBackendService();
  return useOperation({
    getWithdrawalConfiguration: () => clientBackendService.getWithdrawalConfig({userId: getSignedInUserId()}),
  });
}
