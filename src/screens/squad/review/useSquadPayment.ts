import {useEffect, useEffectEvent, useState} from 'react';

import {ErrorCodesEnum} from '@/constants/errorCodes';
import {NagAlertTypes} from '@/constants/presentation';
import {ContestRenderTypes, ContestTypes, PickEmPrizeTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, showFailure, showNagAlert, useIsScreenInView} from '@/navigation';
import {useVerifyAndSubmitEntry} from '@/screens/shared/entrySubmission/useVerifyAndSubmitEntry';
import {usePayButtonHandler} from '@/screens/shared/review/usePayButtonHandler';
import {useCheckSufficientFunds} from '@/screens/wallet/useCheckSufficientFunds';
import type {SquadThreshold} from '@/services/records';
import {selectSquadSelections, useAppDispatch, useReduxSelector} from '@/store';
import {clearSelections} from '@/store/squad';
import {getSquadSelectionIds, type Decimal, type OperationError} from '@/utils';

import {haveSameRanges, addMoveDirections} from '../thresholds/thresholdMoves';
import {useGetSquadEntryThresholds} from '../thresholds/useGetSquadEntryThresholds';
import {useSquadPopUps} from './useSquadPopUps';

type Options = {
  componentId: string;
  contestId: string;
  /** The thresholds that the previous screen showed. */
  initialThresholds: SquadThreshold[];
  /** In cents. */
  entryFee?: Decimal;
  /** Whether the player is typing a fee. Delays the popup about changed thresholds, which would interrupt the input. */
  isTyping: boolean;
  closeReview: () => Promise<void>;
};

type ThresholdsChange = {
  oldThresholds: SquadThreshold[];
  newThresholds: SquadThreshold[];
  /** In milliseconds. */
  popupDelay: number;
};

/**
 * Delay before the popup about changed thresholds, in milliseconds. Thresholds also change when a pick becomes
 * unavailable. In that case, the review closes within this time and the popup isn't needed.
 */
const defaultPopupDelay = 800;

/**
 * Pays for a squad entry with the thresholds that the player has seen. When the thresholds change, the player must
 * accept the new ones in a popup before paying.
 */
export function useSquadPayment({
  componentId,
  contestId,
  initialThresholds,
  entryFee,
  isTyping,
  closeReview,
}: Options) {
  const dispatch = useAppDispatch();
  const picks = useReduxSelector(selectSquadSelections({contestId})) ?? {};
  const {showInsufficientFundsPopUp} = useCheckSufficientFunds({componentId});
  const {showThresholdsChangedPopUp, showDuplicateErrorPopUp} = useSquadPopUps();
  const {
    thresholds: latestThresholds,
    isLoading: areThresholdsLoading,
    error: thresholdsError,
    getSquadEntryThresholds,
  } = useGetSquadEntryThresholds({contestId, isForPayment: true});

  /** The thresholds that the review shows and that the entry is submitted with. */
  const [shownThresholds, setShownThresholds] = useState(initialThresholds);
  /** Set from a change of the thresholds until the player accepts the new ones. */
  const [pendingChange, setPendingChange] = useState<ThresholdsChange>();
  /** Whether the server rejected the entry because of its thresholds. True until the player accepts the new ones. */
  const [areThresholdsRejected, setAreThresholdsRejected] = useState(false);
  /** The picks of an entry that was rejected because one of them is locked or suspended. */
  const [rejectedPicks, setRejectedPicks] = useState<object>();

  const refetchRejectedThresholds = async () => {
    setRejectedPicks(undefined);
    setAreThresholdsRejected(true);
    const {error, thresholds} = await getSquadEntryThresholds();
    if (error) showFailure(error);
    if (!thresholds) setAreThresholdsRejected(false);
  };

  const clearPicks = async () => {
    await closeReview();
    dispatch(clearSelections({contestId}));
  };

  const handlePaymentError = (error: OperationError) => {
    switch (error.errorCode) {
      case ErrorCodesEnum.VIOLATED_STATE_ENTRANCE_RESTRICTION:
        return openModalV2({screen: NAVIGATION_SCREENS.LOCATION.SQUAD_DENIED, inputs: {contestId}});
      case ErrorCodesEnum.SELECTIONS_THRESHOLDS_CHANGED:
        return refetchRejectedThresholds();
      case ErrorCodesEnum.DUPLICATE_ENTRY_MAX_ENTRY_FEE_EXCEEDED:
        return showDuplicateErrorPopUp({clearPicks: () => void clearPicks()});
      case ErrorCodesEnum.QUESTION_LOCKED:
      case ErrorCodesEnum.QUESTION_SUSPENDED:
        setRejectedPicks(picks);
        return showFailure(error);
      default:
        return showFailure(error);
    }
  };

  const {verifyAndSubmitEntry, isLoading: isPaying} = useVerifyAndSubmitEntry({
    contestId,
    contestType: ContestTypes.squad,
    contestRenderType: ContestRenderTypes.squad,
    selections: getSquadSelectionIds(picks),
    entryFee,
    prizeType: PickEmPrizeTypes.default,
    thresholds: shownThresholds,
    onInsufficientFunds: () => showInsufficientFundsPopUp({entryFee}),
    onSuccess: async () => {
      await closeReview();
      showNagAlert({
        type: NagAlertTypes.SUCCESS,
        i18nKey: 'pickSelection.successMessage',
        disableModalDismiss: true,
      });
    },
    onPending: async ({error}) => {
      await closeReview();
      showFailure(error);
    },
    onError: ({error}) => handlePaymentError(error),
  });
  const submit = usePayButtonHandler(verifyAndSubmitEntry);

  const isInView = useIsScreenInView();
  /** Returns a change that the player must accept, unless a popup about it would be premature or unnecessary. */
  const findNewChange = (): ThresholdsChange | undefined => {
    if (!latestThresholds || !isInView || isTyping) return undefined;
    // The server may still accept the submitted entry with the old thresholds.
    if (isPaying) return undefined;
    // The player hasn't accepted the previous change yet.
    if (pendingChange) return undefined;
    // The unavailable pick is about to be removed, which closes the review.
    if (picks === rejectedPicks) return undefined;

    const change = {oldThresholds: shownThresholds, newThresholds: latestThresholds};
    // After a rejection, the player must accept the refetched thresholds even if their ranges are the same.
    if (areThresholdsRejected) return areThresholdsLoading ? undefined : {...change, popupDelay: 0};
    if (haveSameRanges(shownThresholds, latestThresholds)) return undefined;
    return {...change, popupDelay: defaultPopupDelay};
  };

  // Sets the state during the render instead of in an effect, so that the pay button is disabled at once.
  const newChange = findNewChange();
  if (newChange) {
    setPendingChange(newChange);
    setShownThresholds(newChange.newThresholds);
  }

  const showChangePopup = useEffectEvent(({oldThresholds, newThresholds}: ThresholdsChange) =>
    showThresholdsChangedPopUp({
      contestId,
      thresholds: addMoveDirections(oldThresholds, newThresholds),
      entryFee,
      acceptEntry: () => {
        setPendingChange(undefined);
        setAreThresholdsRejected(false);
      },
    }),
  );
  useEffect(() => {
    if (!pendingChange) return undefined;
    const timer = setTimeout(() => showChangePopup(pendingChange), pendingChange.popupDelay);
    return () => clearTimeout(timer);
  }, [pendingChange]);

  const isProcessing = isPaying || areThresholdsRejected;
  return {
    thresholds: shownThresholds,
    thresholdsError,
    areThresholdsLoading,
    refetchThresholds: () => getSquadEntryThresholds(),
    isProcessing,
    canSubmit: !isProcessing && !pendingChange,
    submit,
  };
}
