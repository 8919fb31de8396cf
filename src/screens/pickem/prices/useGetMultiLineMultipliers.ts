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

const GENERIC_ERROR = 2;

const whyRewardWent = (errorCode: OperationError['errorCode']) => {
  if (errorCode === REWARD_NOT_ALLOWED) return 'rewardRemovedBecausePromo';
  if (errorCode === REWARD_NOT_ALLOWED_FOR_MIN_ENTRY_FEE) return 'rewardRemovedBecauseMinEntryFee';
  return 'rewardRemovedFromHook';
};

const inform = (i18nKey: string) => showNagAlert({type: NagAlertTypes.INFO, i18nKey, autoDismiss: true});

type Request = {
  controller?: AbortController;
  /** Also asks which rewards may be applied. */
  getApplicableWallets?: boolean;
  rewardId?: string;
};

/**
 * What the picks of a contest would pay. The bottom bar's instance asks again whenever the picks change; secondary
 * ones read what it has stored, and ask only when they are told to.
 */
export function useGetMultiLineMultipliers({
  contestId,
  isSecondary = false,
  contestRenderType = ContestRenderTypes.multiLine,
}: Pick<ContestScope, 'contestId'> & Partial<ContestScope> & {isSecondary?: boolean}) {
  const contestService = useContestService();
  const configService = useConfigService();
  const dispatch = useAppDispatch();

  const scope = {contestId, contestRenderType};
  const isWheel = contestRenderType === ContestRenderTypes.wheels;
  const toPrice = useReduxSelector(selectQuoteInput(scope));
  /** Whatever was drawn last. */
  const current = () => selectQuoteInput(scope)(store.getState());

  const multipliersByChoice = useReduxSelector(selectPickEmChoiceMultipliers(scope));
  const quoteState = useReduxSelector(selectQuoteState(scope));
  const isPriceable = quoteState !== 'none';
  const wantsRewards = useReduxSelector(selectFetchRewardsWithMultiplier);
  const chosenReward = toPrice.rewardId;
  /** The entry that is being paid for has used it up, and no other can be priced with it. */
  const isRewardSpent = useReduxSelector(selectIsEntryPaymentPending(scope)) && Boolean(chosenReward);
  /** A change of anything in it makes another price. */
  const occasion = JSON.stringify([toPrice, multipliersByChoice, wantsRewards]);

  /** After a gap, prices that couldn't be had are asked for at once, and so are the limits that a review goes by. */
  const [gaps, setGaps] = useState(0);
  useRefetchOnReconnect(() => {
    if (wantsRewards || quoteState === 'failed') setGaps(gaps + 1);
  });

  const giveUp = (error: OperationError, {rewardId}: Request) => {
    const {errorCode = GENERIC_ERROR} = error;
    const keepsReward = error instanceof NoResponseError;
    // What is known of the same picks and odds holds until there is an answer. Only reviews need the limits as well.
    const enough = wantsRewards ? ['current'] : ['priced', 'moving', 'current'];
    const state = store.getState();
    const isKnown = enough.includes(selectQuoteState(scope)(state)) && !selectHaveOddsMoved(scope)(state);
    if (keepsReward && isKnown) return;
    const losesReward = Boolean(rewardId) && !keepsReward;
    // Without their reward the picks are priced at once: no failure is to be shown until then.
    dispatch(
      clearPrizeData({...scope, errorCode: losesReward ? undefined : errorCode, preserveReward: keepsReward}),
    );
    if (errorCode === QUESTION_CLOSED) {
      internalEventEmitter.emit('invalidQuestionForUser');
      dispatch(clearPicks(scope));
      if (!isWheel) inform(`errorMessaging.${QUESTION_CLOSED}.content`);
    }
    if (losesReward) inform(`promotions.pickSelection.${whyRewardWent(errorCode)}`);
  };

  const {getMultiLinePaytables, isLoading} = useOperation({
    getMultiLinePaytables: async (request: Request) => {
      const {controller, getApplicableWallets, rewardId} = request;
      const asked = {...current(), rewardId: rewardId || undefined};
      // An answer for other picks than the current ones, or another reward, says nothing: theirs is under way.
      const isOutdated = () => controller?.signal.aborted || !deepEqual(current(), asked);

      // The pick is to be seen first; of quick ones only the last is priced.
      if (controller) await waitForPaint();
      if (isOutdated()) return;
      try {
        const groupId = configService.getValue('defaults.groupId', '');
        const reply = await contestService.getMultiLineMultipliers({
          contestId,
          groupId,
          selections: formatSelections(asked.selections),
          prizeType: isWheel ? PickEmPrizeTypes.wheels : undefined,
          getApplicableWallets,
          rewardId,
          controller,
        });
        if (isOutdated()) return;
        const prizes = reply.prizesPerGroup?.[groupId];
        if (!prizes) throw new Error('The reply has no prizes');
        const asksForLimits = Boolean(rewardId || getApplicableWallets);
        dispatch(
          addPrizeData({
            ...scope,
            // The reply itself goes back with the entry and keeps its nulls.
            prizeData: summarizePrizes(dropNulls(JSON.parse(JSON.stringify(prizes)))),
            rawMultipliers: reply.prizesPerGroup,
            applicableWallets: (asksForLimits ? reply.applicableWallets : undefined) ?? {},
            includesFeeLimits: asksForLimits,
            maxEntryFeePerPrizeType: reply.maxEntryFeePerPrizeType,
            minEntryFeePerPrizeType: reply.minEntryFeePerPrizeType,
          }),
        );
      } catch (cause) {
        if (isOutdated() || cause instanceof PlayerChangedError) return;
        const error = toError(cause);
        giveUp(error, request);
        throw error;
      }
    },
  });

  useEffect(() => {
    if (isSecondary) return undefined;
    if (!isPriceable) {
      dispatch(clearPrizeData({contestId, contestRenderType}));
      return undefined;
    }
    if (isRewardSpent) return undefined;
    const controller = new AbortController();
    const request = {controller, getApplicableWallets: wantsRewards, rewardId: chosenReward};
    void fetchWithRetry(async () => {
      const {error} = await getMultiLinePaytables(request);
      // What was refused stays so until something changes.
      return {error: isClientError(error) ? null : error};
    });
    return () => controller.abort();
  }, [
    occasion,
    gaps,
    isPriceable,
    wantsRewards,
    chosenReward,
    isRewardSpent,
    isSecondary,
    contestId,
    contestRenderType,
    getMultiLinePaytables,
    dispatch,
  ]);

  return {
    multipliers: useReduxSelector(selectPickEmPrizeData(scope)),
    rawMultipliers: useReduxSelector(selectPickEmRawMultipliers(scope)),
    // New picks are drawn once before their price is asked for: nothing must be said of it yet.
    isLoading: isLoading || (!isSecondary && quoteState === 'coming'),
    getMultiLinePaytables,
    /** For players who want to try it once more. */
    refetchPrices: () => getMultiLinePaytables({getApplicableWallets: true, rewardId: current().rewardId}),
  };
}
