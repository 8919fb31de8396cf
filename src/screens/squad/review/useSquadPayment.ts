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

type Payment = {
  componentId: string;
  contestId: string;
  /** The milestones that the player has seen. */
  thresholds: SquadThreshold[];
  /** In cents. */
  entryFee?: Decimal;
  /** An amount is being typed: a popup would take its last digits. */
  isTyping: boolean;
  close: () => Promise<void>;
};

type Question = {before: SquadThreshold[]; now: SquadThreshold[]; pause: number};

/** News of a player who can't be drafted any more move the milestones as well: by then the squad is without them. */
const settlingTime = 800;

/**
 * Pays for a squad by the milestones that its player has agreed to. Others are shown in a popup first, and nothing is
 * paid until it is answered.
 */
export function useSquadPayment({
  componentId,
  contestId,
  thresholds: seen,
  entryFee,
  isTyping,
  close,
}: Payment) {
  const dispatch = useAppDispatch();
  const picks = useReduxSelector(selectSquadSelections({contestId})) ?? {};
  const {showInsufficientFundsPopUp} = useCheckSufficientFunds({componentId});
  const {showThresholdsChangedPopUp, showDuplicateErrorPopUp} = useSquadPopUps();
  const {
    thresholds: fresh,
    isLoading,
    error,
    getSquadEntryThresholds,
  } = useGetSquadEntryThresholds({contestId, isForPayment: true});

  const [agreed, setAgreed] = useState(seen);
  /** A popup waits for its answer. */
  const [question, setQuestion] = useState<Question>();
  /** The entry was refused for its milestones. */
  const [isRechecking, setIsRechecking] = useState(false);
  /** One of these has closed, as the squad will say in a moment: there is nothing to agree about. */
  const [refusedPicks, setRefusedPicks] = useState<object>();

  const recheck = async () => {
    setRefusedPicks(undefined);
    setIsRechecking(true);
    const outcome = await getSquadEntryThresholds();
    if (outcome.error) showFailure(outcome.error);
    if (!outcome.thresholds) setIsRechecking(false);
  };

  const answerRefusal = (failure: OperationError) => {
    switch (failure.errorCode) {
      case ErrorCodesEnum.VIOLATED_STATE_ENTRANCE_RESTRICTION:
        return openModalV2({screen: NAVIGATION_SCREENS.LOCATION.SQUAD_DENIED, inputs: {contestId}});
      case ErrorCodesEnum.SELECTIONS_THRESHOLDS_CHANGED:
        return recheck();
      case ErrorCodesEnum.DUPLICATE_ENTRY_MAX_ENTRY_FEE_EXCEEDED:
        return showDuplicateErrorPopUp({
          clearPicks: () => void close().then(() => dispatch(clearSelections({contestId}))),
        });
      case ErrorCodesEnum.QUESTION_LOCKED:
      case ErrorCodesEnum.QUESTION_SUSPENDED:
        setRefusedPicks(picks);
        return showFailure(failure);
      default:
        return showFailure(failure);
    }
  };

  const {verifyAndSubmitEntry, isLoading: isPaying} = useVerifyAndSubmitEntry({
    contestId,
    contestType: ContestTypes.squad,
    contestRenderType: ContestRenderTypes.squad,
    selections: getSquadSelectionIds(picks),
    entryFee,
    prizeType: PickEmPrizeTypes.default,
    thresholds: agreed,
    onInsufficientFunds: () => showInsufficientFundsPopUp({entryFee}),
    onSuccess: async () => {
      await close();
      showNagAlert({
        type: NagAlertTypes.SUCCESS,
        i18nKey: 'pickSelection.successMessage',
        disableModalDismiss: true,
      });
    },
    onPending: async ({error: pending}) => {
      await close();
      showFailure(pending);
    },
    onError: ({error: failure}) => answerRefusal(failure),
  });

  // Not below another screen, nor while an entry is on its way that may be accepted as it is.
  const canAsk = useIsScreenInView() && !isPaying && !isTyping && !question && picks !== refusedPicks;
  const isNews = isRechecking ? !isLoading : fresh && !haveSameRanges(agreed, fresh);
  if (canAsk && fresh && isNews) {
    setQuestion({before: agreed, now: fresh, pause: isRechecking ? 0 : settlingTime});
    setAgreed(fresh);
  }
  const ask = useEffectEvent(({before, now}: Question) =>
    showThresholdsChangedPopUp({
      contestId,
      thresholds: addMoveDirections(before, now),
      entryFee,
      acceptEntry: () => {
        setQuestion(undefined);
        setIsRechecking(false);
      },
    }),
  );
  useEffect(() => {
    if (!question) return undefined;
    const timer = setTimeout(() => ask(question), question.pause);
    return () => clearTimeout(timer);
  }, [question]);

  const submit = usePayButtonHandler(verifyAndSubmitEntry);
  return {
    thresholds: agreed,
    error,
    isLoading,
    retry: () => getSquadEntryThresholds(),
    isBusy: isPaying || isRechecking,
    isWaiting: isPaying || isRechecking || Boolean(question),
    submit,
  };
}
