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
  /** The thresholds shown on the contest screen. */
  initialThresholds: SquadThreshold[];
  /** In cents. */
  entryFee?: Decimal;
  /** Delays the popup about changed thresholds until the player finishes typing the fee. */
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
 * Delay before the popup about changed thresholds opens, in milliseconds. Gives the review screen time to close if a
 * pick has become unavailable.
 */
const defaultPopupDelay = 800;

/** Submits a squad entry. If the thresholds have changed, the player must first accept the new ones in a popup. */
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

  /** The thresholds that the player sees. They are submitted with the entry. */
  const [shownThresholds, setShownThresholds] = useState(initialThresholds);
  /** A threshold change that the player hasn't accepted yet. */
  const [pendingChange, setPendingChange] = useState<ThresholdsChange>();
  /** True after the server has rejected the entry's thresholds, until the player accepts the new ones. */
  const [areThresholdsRejected, setAreThresholdsRejected] = useState(false);
  /** The picks of the last entry that was rejected because of a locked or suspended question. */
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
  /** Returns a threshold change that the player must accept now, if any. */
  const findNewChange = (): ThresholdsChange | undefined => {
    if (!latestThresholds || !isInView || isTyping) return undefined;
    // The server may still accept the submitted entry with the old thresholds.
    if (isPaying) return undefined;
    if (pendingChange) return undefined;
    // A pick is unavailable. Removing it will close the review screen, so no popup is needed.
    if (picks === rejectedPicks) return undefined;

    const change = {oldThresholds: shownThresholds, newThresholds: latestThresholds};
    // After a rejection, the player must accept the refetched thresholds even if their ranges are the same.
    if (areThresholdsRejected) return areThresholdsLoading ? undefined : {...change, popupDelay: 0};
    if (haveSameRanges(shownThresholds, latestThresholds)) return undefined;
    return {...change, popupDelay: defaultPopupDelay};
  };

  // Set the state during the render, not in an effect, so that the pay button is disabled immediately.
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
