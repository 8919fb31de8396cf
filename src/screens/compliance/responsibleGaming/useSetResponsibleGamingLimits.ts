/*
 * Provides one operation for each of the three limits, together with its own loading flag. Each
 * operation starts its request and hands it to `ensureLimitSaved` with a function that finds the
 * same limit in the player's restrictions. If the response is lost, the limits are fetched and
 * compared instead of sending the request again.
 */
import {useClientBackendService, useContestService, usePaymentService} from '@/services';
import type {UserRestrictions} from '@/services/records';
import {getSignedInUserId} from '@/store';
import {ensureSaved, useOperation} from '@/utils';

/** `null` removes the limit. */
export type NewLimit = {limit: number | null};

/** Sets or removes the player's limits. The backend may reject a change that loosens a limit. */
export function useSetResponsibleGamingLimits() {
  const clientBackendService = useClientBackendService();
  const contestService = useContestService();
  const paymentService = usePaymentService();

  /** Waits for the request. If its response is lost, checks whether the limit was saved. */
  const ensureLimitSaved = (
    {limit}: NewLimit,
    request: Promise<unknown>,
    getLimit: (restrictions: UserRestrictions) => number | null | undefined,
  ) =>
    ensureSaved(request, async () => {
      const restrictions = await clientBackendService.getUserRestrictions({userId: getSignedInUserId()});
      // A missing limit counts as null, so a removal is confirmed when the backend has no limit.
      // If 2000 was requested but 1000 is still stored, the result is false.
      const savedLimit = getLimit(restrictions) ?? null;
      return savedLimit === limit;
    });

  // Each operation returns a flag named `isLoading`. Renaming it keeps the three from overwriting
  // each other when the results are merged below.
  const {isLoading: isMonthlyDepositRestrictionLoading, ...monthlyDeposit} = useOperation({
    setMonthlyDepositRestrictions: (limit: NewLimit) =>
      ensureLimitSaved(
        limit,
        paymentService.setMonthlyDepositRestriction(limit),
        ({userDepositRestrictions}) => userDepositRestrictions?.limit,
      ),
  });
  const {isLoading: isSetEntryFeeLimitLoading, ...entryFee} = useOperation({
    setEntryFeeLimit: (limit: NewLimit) =>
      ensureLimitSaved(
        limit,
        contestService.setEntryFeeLimitForUser(limit),
        ({userContestRestrictions}) => userContestRestrictions?.entryFeeLimit,
      ),
  });
  const {isLoading: isSetContestEntryLimitLoading, ...contestEntry} = useOperation({
    setContestEntryLimitForUser: (limit: NewLimit) =>
      ensureLimitSaved(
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
