import {useContestService, usePaymentService} from '@/services';
import {useOperation} from '@/utils';

/** Null ends a limit. */
export type NewLimit = {limit: number | null};

/** Sets the player's limits, each of which the backend may refuse to loosen. */
export function useSetResponsibleGamingLimits() {
  const contestService = useContestService();
  const paymentService = usePaymentService();
  const {isLoading: isMonthlyDepositRestrictionLoading, ...monthlyDeposit} = useOperation({
    setMonthlyDepositRestrictions: async ({limit}: NewLimit) => {
      await paymentService.setMonthlyDepositRestriction({limit});
    },
  });
  const {isLoading: isSetEntryFeeLimitLoading, ...entryFee} = useOperation({
    setEntryFeeLimit: async ({limit}: NewLimit) => {
      await contestService.setEntryFeeLimitForUser({limit});
    },
  });
  const {isLoading: isSetContestEntryLimitLoading, ...contestEntry} = useOperation({
    setContestEntryLimitForUser: async ({limit}: NewLimit) => {
      await contestService.setGlobalWeeklyEntryLimit({limit});
    },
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
