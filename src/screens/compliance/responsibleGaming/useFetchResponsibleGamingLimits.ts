/*
 * Fetches the signed-in player's limits in a single request and flattens them into one object.
 */
import {useClientBackendService} from '@/services';
import {getSignedInUserId} from '@/store';
import {useOperation} from '@/utils';

export function useFetchResponsibleGamingLimits() {
  const clientBackendService = useClientBackendService();
  return useOperation({
    fetchResponsibleGamingLimits: async () => {
      // The user ID is read when the fetch runs, not on render. If a group of restrictions is
      // missing, its limits are undefined.
      const {userDepositRestrictions, userContestRestrictions} =
        await clientBackendService.getUserRestrictions({userId: getSignedInUserId()});
      return {
        monthlyDepositRestriction: userDepositRestrictions?.limit,
        entryFeeLimit: userContestRestrictions?.entryFeeLimit,
        contestEntryLimit: userContestRestrictions?.weeklyEntriesLimit,
      };
    },
  });
}
