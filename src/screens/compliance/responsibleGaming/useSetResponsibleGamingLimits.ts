import {useClientBackendService, useContestService, usePaymentService} from '@/services';
import type {UserRestrictions} from '@/services/records';
import {getSignedInUserId} from '@/store';
import {ensureSaved, useOperation} from '@/utils';

/** Null ends a limit. */
export type NewLimit = {limit: number | null};

/** Sets the player's limits, each of which the backend may refuse to loosen. */
export function useSetResponsibleGamingLimits() {
  const clientBackendService = useClientBackendService();
  const contestService = useContestService();
  const paymentService = usePaymentService();

  const set = (
    {limit}: NewLimit,
    answer: Promise<unknown>,
    find: (limits: UserRestrictions) => number | null | undefined,
  ) =>
    ensureSaved(answer, async () => {
      const limits = await clientBackendService.getUserRestrictions({userId: getSignedInUserId()});
      return (find(limits) ?? null) === limit;
    });

  const {isLoading: isMonthlyDepositRestrictionLoading, ...monthlyDeposit} = useOperation({
    setMonthlyDepositRestrictions: (limit: NewLimit) =>
      set(
        limit,
        paymentService.setMonthlyDepositRestriction(limit),
        ({userDepositRestrictions}) => userDepositRestrictions?.limit,
      ),
  });
  const {isLoading: isSetEntryFeeLimitLoading, ...entryFee} = useOperation({
    setEntryFeeLimit: (limit: NewLimit) =>
      set(
        limit,
        contestService.setEntryFeeLimitForUser(limit),
        ({userContestRestrictions}) => userContestRestrictions?.entryFeeLimit,
      ),
  });
  const {isLoading: isSetContestEntryLimitLoading, ...contestEntry} = useOperation({
    setContestEntryLimitForUser: (limit: NewLimit) =>
      set(
        limit,
        contestService.setGlobalWeeklyEntryLimit(limit),
        ({userContestRestrictions}) => userContestRestrictions?.weeklyEntriesLimit,
      ),
  });
  return {
    ...monthlyDeposit,
    ...entryFee,
    ...contestEntry,
    isMonthlyDepositRestrictionLoading,
    isSetEntryFeeLimitLoading,
    isSetContestEntryLimitLoading,
  };
}
