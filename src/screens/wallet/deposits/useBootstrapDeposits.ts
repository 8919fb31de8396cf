import {useClientBackendService} from '@/services';
import {getSignedInUserId} from '@/store';
import {useOperation} from '@/utils';

import {toDepositOptions} from './depositOptions';

/** Fetches the player's deposit options: amounts, limits, payment methods, and saved cards. */
export function useBootstrapDeposits() {
  const clientBackendService = useClientBackendService();
  return useOperation({
    bootstrapDeposits: async () =>
      toDepositOptions(await clientBackendService.getDepositConfig({userId: getSignedInUserId()})),
  });
}
