import {ErrorCodesEnum} from '@/constants/errorCodes';
import {NagAlertTypes} from '@/constants/presentation';
import {ContestTypes} from '@/constants/schema';
import {showFailure, showNagAlert} from '@/navigation';
import {internalEventEmitter} from '@/realtime';
import {useVerifyAndSubmitEntry} from '@/screens/shared/entrySubmission/useVerifyAndSubmitEntry';
import {usePayButtonHandler} from '@/screens/shared/review/usePayButtonHandler';
import {useCheckSufficientFunds} from '@/screens/wallet/useCheckSufficientFunds';
import {
  selectMultiLinePrizeProperties,
  selectPickEmRawMultipliers,
  selectPickEmReward,
  selectPickEmSelections,
  useAppDispatch,
  useReduxSelector,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {clearPicks} from '@/store/pickEm';
import {setCanShowProgressAnimation} from '@/store/ui';
import type {Decimal, OperationError} from '@/utils';

/** Error code for a pick on a question that is no longer open to the player. */
const QUESTION_CLOSED = ErrorCodesEnum.INVALID_PICK_SELECTIONS_USER_NOT_ELIGIBLE_FOR_QUESTION;

type Options = {
  componentId: string;
  scope: ContestScope;
  /** In cents. */
  entryFee?: Decimal;
  /** Closes the review screen. */
  close: () => Promise<void>;
};

/**
 * Submits the picks as an entry. Closes the review screen if the entry is created or pending, or if a question has
 * closed.
 */
export function useMultiLinePayment({componentId, scope, entryFee, close}: Options) {
  const dispatch = useAppDispatch();
  const {showInsufficientFundsPopUp} = useCheckSufficientFunds({componentId});
  const {prizeType} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const reward = useReduxSelector(selectPickEmReward({...scope, prizeType}));

  const pauseProgressAnimation = () =>
    dispatch(setCanShowProgressAnimation({canShowProgressAnimation: false}));

  const handleError = async (error: OperationError) => {
    if (error.errorCode !== QUESTION_CLOSED) return showFailure(error);
    internalEventEmitter.emit('invalidQuestionForUser');
    // Start closing the screen before clearing the picks. Closing screens don't re-render, so the picks stay visible.
    const closed = close();
    dispatch(clearPicks(scope));
    await closed;
    showNagAlert({
      type: NagAlertTypes.INFO,
      i18nKey: `errorMessaging.${QUESTION_CLOSED}.content`,
      autoDismiss: true,
      disableModalDismiss: true,
    });
  };

  const {verifyAndSubmitEntry, isLoading} = useVerifyAndSubmitEntry({
    ...scope,
    contestType: ContestTypes.multiLine,
    selections: useReduxSelector(selectPickEmSelections(scope)),
    entryFee,
    prizeType,
    prizesPerGroup: useReduxSelector(selectPickEmRawMultipliers(scope)),
    rewardId: reward?._id,
    onInsufficientFunds: () => showInsufficientFundsPopUp({entryFee}),
    onSuccess: async () => {
      pauseProgressAnimation();
      await close();
      // Pause the animation again, because closing the review screen resumes it.
      pauseProgressAnimation();
      internalEventEmitter.emit('multiLineEntrySubmitted');
      showNagAlert({
        type: NagAlertTypes.SUCCESS,
        i18nKey: 'pickSelection.successMessage',
        disableModalDismiss: true,
      });
    },
    onPending: async ({error}) => {
      await close();
      showFailure(error);
    },
    onError: ({error}) => handleError(error),
  });

  return {submit: usePayButtonHandler(verifyAndSubmitEntry), isSubmitting: isLoading};
}
