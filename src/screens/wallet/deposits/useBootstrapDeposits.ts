import {useClientBackendService} from '@/services';
import {signedInUserId} from '@/store';
import {useOperation} from '@/utils';

import {readOffer} from './offer';

/** Reads all that the deposit screen offers: amounts, limits, methods and saved cards. */
export function useBootstrapDeposits() {
  const clientBackendService = useClientBackendService();
  return useOperation({
    bootstrapDeposits: async () =>
      readOffer(await clientBackendService.getDepositConfig({userId: signedInUserId()})),
  });
}
