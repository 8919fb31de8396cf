import {GAEvents} from '@/constants/analytics';
import {ErrorCodesEnum} from '@/constants/errorCodes';
import {ButtonAlignments, ButtonTypes} from '@/constants/presentation';
import {ContestRenderTypes, ContestTypes, PickEmPrizeTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, showFailure, showPopup, useNavigation} from '@/navigation';
import {internalEventEmitter} from '@/realtime';
import {useVerifyAndSubmitEntry} from '@/screens/shared/entrySubmission/useVerifyAndSubmitEntry';
import {useGoogleAnalyticsService} from '@/services';
import type {CreatedEntry, PrizesPerGroup, WheelLayout} from '@/services/records';
import {selectUnseenSpin, store, useAppDispatch} from '@/store';
import {clearPicks, setUnseenSpin} from '@/store/pickEm';
import {
  getWheelSpinPropsFromMultiLineEntry,
  NetworkingError,
  getSpinResult,
  toDecimal,
  withTimeout,
  type Decimal,
  type OperationError,
  type WheelSpinProps,
} from '@/utils';

import type {EntrySelectionItem} from '../picks/entrySelections';
import {showSpinResult} from './showSpinResult';
import {useShowDuplicateEntryError} from './useShowDuplicateEntryError';

export type Spin = WheelSpinProps<EntrySelectionItem[], {[questionId: string]: string}> & {
  /** Of an entry that may still be refused. */
  pendingError?: OperationError;
  /** To be called when the player has seen where the wheel stops, or was told. */
  onResultShown: () => void;
  /** To be called when its page couldn't be drawn, which never tells that the wheel has stopped. */
  onRenderFailed: () => void;
};

type Options = Pick<Spin, 'contestId' | 'entrySelections'> & {
  rawSelections: Spin['rawSelections'] | undefined;
  /** In cents. */
  entryFee?: Decimal;
  /** What the player was shown. */
  prizesPerGroup?: PrizesPerGroup;
  rewardId?: string;
  /** For entries that come without one of their own. */
  layout?: WheelLayout;
  /** Ends when everything that the game has opened is closed. */
  close: () => Promise<void>;
  onSpin: (spin: Spin) => void;
  onAccepted?: () => void;
  onInsufficientFunds: () => void;
  /** One of the picks can't be played any more. They are gone, and the game is closed. */
  onPicksUnavailable: (error: OperationError) => void;
  onError?: (error: OperationError) => void;
};

/** In milliseconds; a wheel may wait while its player is elsewhere. */
const longestTurn = 10 * 60_000;

const unableToLoadWheel = () =>
  new NetworkingError({
    name: 'Wheel Error',
    message: 'The entry has no spin to show.',
    errorCode: 'localErrors.unableToLoadWheel',
  });

/** Pays for a spin of the wheel, and hands it on as soon as the server has decided it. */
export function useWheelEntry({
  contestId,
  rawSelections,
  entrySelections,
  entryFee,
  prizesPerGroup,
  rewardId,
  layout,
  close,
  onSpin,
  onAccepted,
  onInsufficientFunds,
  onPicksUnavailable,
  onError = showFailure,
}: Options) {
  const dispatch = useAppDispatch();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const scope = {contestId, contestRenderType: ContestRenderTypes.wheels};
  const dropPicks = () => void dispatch(clearPicks(scope));
  const leave = () => close().then(dropPicks);
  const {showDuplicateEntryError} = useShowDuplicateEntryError({clearPicks: leave});

  const {isOpen} = useNavigation();

  /** It is paid for all the same, so its player is told where it is, and asked before the same picks are paid for again. */
  const tellUnseen = (entry: CreatedEntry) => {
    void googleAnalyticsService.logEvent(GAEvents.WHEELS_UNABLE_TO_LOAD);
    dispatch(
      setUnseenSpin({...scope, unseenSpin: {selections: rawSelections, result: getSpinResult(entry)}}),
    );
    showFailure(unableToLoadWheel(), {disableModalDismiss: true});
  };

  const show = (created: CreatedEntry, pendingError?: OperationError) => {
    // The payout follows from it, and another spin is paid for with it.
    const isFeeKnown = toDecimal(created.entryFee).gt(0);
    const entry = {...created, entryFee: isFeeKnown ? created.entryFee : (entryFee?.toString() ?? '')};
    const drawn = getWheelSpinPropsFromMultiLineEntry({
      entry: {
        ...entry,
        appliedWallets: rewardId ? entry.appliedWallets : undefined,
        contestId,
        selections: entrySelections,
        rawSelections: rawSelections ?? {},
      },
      wheelLayout: entry.wheelLayout ?? layout,
    });
    if (!drawn) return tellUnseen(entry);
    const seen = new Promise<void>(resolve => {
      const onRenderFailed = () => {
        tellUnseen(entry);
        resolve();
      };
      const spin = {...drawn, pendingError, onResultShown: resolve, onRenderFailed};
      if (isOpen()) onSpin(spin);
      else showSpinResult(spin);
    });
    return withTimeout(seen, longestTurn);
  };

  const answerRefusal = async (error: OperationError) => {
    switch (error.errorCode) {
      case ErrorCodesEnum.VIOLATED_STATE_RESTRICTION_FOR_WHEELS:
        return openModalV2({screen: NAVIGATION_SCREENS.LOCATION.WHEELS_DENIED});
      case ErrorCodesEnum.DUPLICATE_ENTRY_MAX_ENTRY_FEE_EXCEEDED:
        return showDuplicateEntryError();
      case ErrorCodesEnum.INVALID_PICK_SELECTIONS_USER_NOT_ELIGIBLE_FOR_QUESTION:
        internalEventEmitter.emit('invalidQuestionForUser');
        dropPicks();
        await close();
        return onPicksUnavailable(error);
      default:
        return onError(error);
    }
  };

  const {verifyAndSubmitEntry, isLoading} = useVerifyAndSubmitEntry({
    ...scope,
    contestType: ContestTypes.multiLine,
    prizeType: PickEmPrizeTypes.wheels,
    selections: rawSelections,
    entryFee,
    prizesPerGroup,
    rewardId,
    onInsufficientFunds,
    onPending: ({entry, error}) => {
      showFailure(error);
      return show(entry, error);
    },
    onSuccess: ({entry}) => {
      onAccepted?.();
      return show(entry);
    },
    onError: ({error}) => answerRefusal(error),
  });

  const pay: typeof verifyAndSubmitEntry = async change => {
    const unseenSpin = selectUnseenSpin(scope)(store.getState());
    if (!unseenSpin) return verifyAndSubmitEntry(change);
    const {result} = unseenSpin;
    showPopup({
      title: {i18nKey: 'openPayments.doubt.entry.title'},
      content: {i18nKey: result ? 'wheels.left' : 'pickSelection.successMessage', additionalOptions: result},
      isIrreversible: true,
      buttonAlignment: ButtonAlignments.VERTICAL,
      buttons: [
        {type: ButtonTypes.PRIMARY, text: {i18nKey: 'wheels.close'}, onPress: () => void leave()},
        {
          type: ButtonTypes.SECONDARY,
          text: {i18nKey: 'wheels.spinAgain', additionalOptions: {entryFee: entryFee?.toNumber()}},
          onPress: () => {
            dispatch(setUnseenSpin(scope));
            void verifyAndSubmitEntry(change);
          },
        },
      ],
    });
  };

  return {verifyAndSubmitEntry: pay, isLoading};
}
