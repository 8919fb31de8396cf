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

/**
 * Delay before the popup about changed thresholds opens, in milliseconds. Gives the review screen time to close if a
 * pick has become unavailable.
 */
const popupDelay = 800;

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

  const [acceptedThresholds, setAcceptedThresholds] = useState(initialThresholds);
  /** Changed thresholds that the player must accept in a popup before paying. */
  const [offeredThresholds, setOfferedThresholds] = useState<SquadThreshold[]>();
  /** The thresholds on the review screen. They are submitted with the entry. */
  const shownThresholds = offeredThresholds ?? acceptedThresholds;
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
  const mustOffer = (newThresholds: SquadThreshold[]) => {
    if (offeredThresholds) return false;
    if (!isInView || isTyping) return false;
    // The server may still accept the submitted entry with the old thresholds.
    if (isPaying) return false;
    // A pick is unavailable. Removing it will close the review screen, so no popup is needed.
    if (picks === rejectedPicks) return false;
    // After a rejection, the player must accept the refetched thresholds even if their ranges are the same.
    if (areThresholdsRejected) return !areThresholdsLoading;
    return !haveSameRanges(acceptedThresholds, newThresholds);
  };
  // Set the state during the render, not in an effect, so that the pay button is disabled immediately.
  if (latestThresholds && mustOffer(latestThresholds)) setOfferedThresholds(latestThresholds);

  const getPopupDelay = useEffectEvent(() => (areThresholdsRejected ? 0 : popupDelay));
  const openPopup = useEffectEvent((newThresholds: SquadThreshold[]) =>
    showThresholdsChangedPopUp({
      contestId,
      thresholds: addMoveDirections(acceptedThresholds, newThresholds),
      entryFee,
      acceptEntry: () => {
        setAcceptedThresholds(newThresholds);
        setOfferedThresholds(undefined);
        setAreThresholdsRejected(false);
      },
    }),
  );
  useEffect(() => {
    if (!offeredThresholds) return undefined;
    const timer = setTimeout(() => openPopup(offeredThresholds), getPopupDelay());
    return () => clearTimeout(timer);
  }, [offeredThresholds]);

  const isProcessing = isPaying || areThresholdsRejected;
  return {
    thresholds: shownThresholds,
    thresholdsError,
    areThresholdsLoading,
    refetchThresholds: () => getSquadEntryThresholds(),
    isProcessing,
    canSubmit: !isProcessing && !offeredThresholds,
    submit,
  };
}
