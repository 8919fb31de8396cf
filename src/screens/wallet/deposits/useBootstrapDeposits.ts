import {useClientBackendService} from '@/services';
import {signedInUserId} from '@/store';
import {useOperation} from '@/utils';

/** Reads all that the deposit screen offers: amounts, limits, methods and saved cards. */
export function useBootstrapDeposits() {
  const clientBackendService = useClientBackendService();
  return useOperation({
    bootstrapDeposits: () => clientBackendService.getDepositConfig({userId: signedInUserId()}),
  });
}
