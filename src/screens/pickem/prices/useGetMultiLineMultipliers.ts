import {deepEqual} from 'fast-equals';
import {useEffect, useState} from 'react';

import {ErrorCodesEnum} from '@/constants/errorCodes';
import {NagAlertTypes} from '@/constants/presentation';
import {ContestRenderTypes, PickEmPrizeTypes} from '@/constants/schema';
import {showNagAlert} from '@/navigation';
import {internalEventEmitter} from '@/realtime';
import {fetchWithRetry} from '@/screens/shared/fetchWithRetry';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useConfigService, useContestService} from '@/services';
import {
  selectQuoteInput,
  selectFetchRewardsWithMultiplier,
  selectHaveOddsMoved,
  selectIsEntryPaymentPending,
  selectPickEmChoiceMultipliers,
  selectPickEmPrizeData,
  selectPickEmRawMultipliers,
  selectQuoteState,
  store,
  useAppDispatch,
  useReduxSelector,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {addPrizeData, clearPicks, clearPrizeData} from '@/store/pickEm';
import {
  dropNulls,
  toError,
  formatSelections,
  isClientError,
  waitForPaint,
  PlayerChangedError,
  NoResponseError,
  useOperation,
  type OperationError,
} from '@/utils';

import {summarizePrizes} from './paytables';

const {REWARD_NOT_ALLOWED, REWARD_NOT_ALLOWED_FOR_MIN_ENTRY_FEE} = ErrorCodesEnum;
const QUESTION_CLOSED = ErrorCodesEnum.INVALID_PICK_SELECTIONS_USER_NOT_ELIGIBLE_FOR_QUESTION;

/** Used for errors without an error code. */
const GENERIC_ERROR = 2;

type PriceRequest = {
  /** Set for automatic requests, which are aborted when the picks change. */
  controller?: AbortController;
  /** Also requests the entry fee limits and, if there is no `rewardId`, the applicable rewards. */
  getApplicableWallets?: boolean;
  rewardId?: string;
};

/**
 * Returns the payouts for the current picks and requests new prices when the picks change. Set `isSecondary` to only
 * read the stored prices.
 */
export function useGetMultiLineMultipliers({
  contestId,
  isSecondary = false,
  contestRenderType = ContestRenderTypes.multiLine,
}: Pick<ContestScope, 'contestId'> & Partial<ContestScope> & {isSecondary?: boolean}) {
  const dispatch = useAppDispatch();
  const scope = {contestId, contestRenderType};
  const quoteInput = useReduxSelector(selectQuoteInput(scope));
  const {rewardId} = quoteInput;
  const multipliersByChoice = useReduxSelector(selectPickEmChoiceMultipliers(scope));
  const quoteState = useReduxSelector(selectQuoteState(scope));
  const hasEnoughPicks = quoteState !== 'none';
  const isReviewOpen = useReduxSelector(selectFetchRewardsWithMultiplier);
  const isPaymentPending = useReduxSelector(selectIsEntryPaymentPending(scope));
  /** The submitted entry uses the reward, so new prices can't include it. */
  const isRewardInUse = isPaymentPending && Boolean(rewardId);

  /** Incremented to request the prices again. */
  const [refetchCount, setRefetchCount] = useState(0);
  // After a reconnect, retry failed price requests. The review screen also needs new fee limits.
  useRefetchOnReconnect(() => {
    if (isReviewOpen || quoteState === 'failed') setRefetchCount(refetchCount + 1);
  });

  const {getMultiLinePaytables, isLoading} = useFetchPrices({...scope, isReviewOpen});

  // Runs when the picks, the reward, or the odds change.
  useEffect(() => {
    if (isSecondary) return undefined;
    if (!hasEnoughPicks) {
      dispatch(clearPrizeData({contestId, contestRenderType}));
      return undefined;
    }
    if (isRewardInUse) return undefined;
    const controller = new AbortController();
    const request = {controller, getApplicableWallets: isReviewOpen, rewardId};
    void fetchWithRetry(async () => {
      const {error} = await getMultiLinePaytables(request);
      // Don't retry client errors. The same picks would be rejected again.
      return {error: isClientError(error) ? null : error};
    });
    return () => controller.abort();
  }, [
    quoteInput,
    multipliersByChoice,
    refetchCount,
    hasEnoughPicks,
    isReviewOpen,
    rewardId,
    isRewardInUse,
    isSecondary,
    contestId,
    contestRenderType,
    getMultiLinePaytables,
    dispatch,
  ]);

  return {
    multipliers: useReduxSelector(selectPickEmPrizeData(scope)),
    rawMultipliers: useReduxSelector(selectPickEmRawMultipliers(scope)),
    // Also true before the price request for a new pick starts. Otherwise, the picks would briefly seem to have no
    // payout.
    isLoading: isLoading || (!isSecondary && quoteState === 'coming'),
    getMultiLinePaytables,
    /** Requests the prices and the fee limits again. Used by retry buttons. */
    refetchPrices: () => {
      const currentInput = selectQuoteInput(scope)(store.getState());
      return getMultiLinePaytables({getApplicableWallets: true, rewardId: currentInput.rewardId});
    },
  };
}

/** Fetches and stores the prices for the current picks. */
function useFetchPrices({isReviewOpen, ...scope}: ContestScope & {isReviewOpen: boolean}) {
  const contestService = useContestService();
  const configService = useConfigService();
  const dispatch = useAppDispatch();
  const isWheel = scope.contestRenderType === ContestRenderTypes.wheels;
  const getQuoteInput = () => selectQuoteInput(scope)(store.getState());

  /**
   * Returns whether the stored prices match the current picks and odds. The review screen also needs current fee
   * limits.
   */
  const hasCurrentPrices = () => {
    const state = store.getState();
    if (selectHaveOddsMoved(scope)(state)) return false;
    const quoteState = selectQuoteState(scope)(state);
    if (isReviewOpen) return quoteState === 'current';
    return ['priced', 'moving', 'current'].includes(quoteState);
  };

  const handleError = (error: OperationError, rewardId?: string) => {
    const {errorCode = GENERIC_ERROR} = error;
    if (error instanceof NoResponseError) {
      if (!hasCurrentPrices()) dispatch(clearPrizeData({...scope, errorCode, preserveReward: true}));
      return;
    }

    // If a reward was applied, `clearPrizeData` removes it, and new prices are requested. In that case, don't store the
    // error, because the picks may be valid without the reward.
    dispatch(clearPrizeData({...scope, errorCode: rewardId ? undefined : errorCode}));
    if (errorCode === QUESTION_CLOSED) {
      internalEventEmitter.emit('invalidQuestionForUser');
      dispatch(clearPicks(scope));
      if (!isWheel) showInfoBanner(`errorMessaging.${QUESTION_CLOSED}.content`);
    }
    if (rewardId) showInfoBanner(`promotions.pickSelection.${getRewardRemovedKey(errorCode)}`);
  };

  return useOperation({
    getMultiLinePaytables: async ({controller, getApplicableWallets, rewardId}: PriceRequest) => {
      const requestedInput = {...getQuoteInput(), rewardId: rewardId || undefined};
      const isOutdated = () => controller?.signal.aborted || !deepEqual(getQuoteInput(), requestedInput);

      // Let the new pick render first. After several quick taps, only the last one sends a request.
      if (controller) await waitForPaint();
      if (isOutdated()) return;
      try {
        const groupId = configService.getValue('defaults.groupId', '');
        const response = await contestService.getMultiLineMultipliers({
          contestId: scope.contestId,
          groupId,
          selections: formatSelections(requestedInput.selections),
          prizeType: isWheel ? PickEmPrizeTypes.wheels : undefined,
          getApplicableWallets,
          rewardId,
          controller,
        });
        if (isOutdated()) return;
        const prizes = response.prizesPerGroup?.[groupId];
        if (!prizes) throw new Error('The price response has no prizes for the configured group');
        // `dropNulls` mutates its argument, but the entry must be submitted with the original prices.
        const prizesCopy: typeof prizes = JSON.parse(JSON.stringify(prizes));
        const includesFeeLimits = Boolean(rewardId || getApplicableWallets);
        dispatch(
          addPrizeData({
            ...scope,
            prizeData: summarizePrizes(dropNulls(prizesCopy)),
            rawMultipliers: response.prizesPerGroup,
            // Requests with a reward don't ask for the applicable rewards. If the response has none, the stored ones
            // stay.
            applicableWallets: includesFeeLimits ? response.applicableWallets : {},
            includesFeeLimits,
            maxEntryFeePerPrizeType: response.maxEntryFeePerPrizeType,
            minEntryFeePerPrizeType: response.minEntryFeePerPrizeType,
          }),
        );
      } catch (cause) {
        if (isOutdated() || cause instanceof PlayerChangedError) return;
        const error = toError(cause);
        handleError(error, rewardId);
        throw error;
      }
    },
  });
}

const showInfoBanner = (i18nKey: string) =>
  showNagAlert({type: NagAlertTypes.INFO, i18nKey, autoDismiss: true});

function getRewardRemovedKey(errorCode: OperationError['errorCode']) {
  if (errorCode === REWARD_NOT_ALLOWED) return 'rewardRemovedBecausePromo';
  if (errorCode === REWARD_NOT_ALLOWED_FOR_MIN_ENTRY_FEE) return 'rewardRemovedBecauseMinEntryFee';
  return 'rewardRemovedFromHook';
}
