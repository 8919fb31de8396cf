import {useClientBackendService} from '@/services';
import {getSignedInUserId} from '@/store';
import {useOperation} from '@/utils';

import {toDepositOptions} from './depositOptions';

/** Reads all that the deposit screen offers: amounts, limits, methods and saved cards. */
export function useBootstrapDeposits() {
  const clientBackendService = useClientBackendService();
  return useOperation({
    bootstrapDeposits: async () =>
      toDepositOptions(await clientBackendService.getDepositConfig({userId: getSignedInUserId()})),
  });
}
