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

/** A paid spin and its result. */
export type Spin = WheelSpinProps<EntrySelectionItem[], {[questionId: string]: string}> & {
  /** Set if the server may still reject the entry. */
  pendingError?: OperationError;
  /** Call this when the player has seen the result, on the wheel or in a banner. */
  onResultShown: () => void;
  /** Call this if the wheel couldn't be rendered. */
  onRenderFailed: () => void;
};

type Options = Pick<Spin, 'contestId' | 'entrySelections'> & {
  rawSelections: Spin['rawSelections'] | undefined;
  /** In cents. */
  entryFee?: Decimal;
  /** The payout tables shown to the player. */
  prizesPerGroup?: PrizesPerGroup;
  rewardId?: string;
  /** Fallback for entries without a wheel layout. */
  layout?: WheelLayout;
  /** Must close all of the game's modals before it resolves. */
  close: () => Promise<void>;
  /** Must show the wheel. */
  onSpin: (spin: Spin) => void;
  onAccepted?: () => void;
  onInsufficientFunds: () => void;
  /** Called if a pick is no longer available, after the picks are cleared and the game is closed. */
  onPicksUnavailable: (error: OperationError) => void;
  /** Called for errors that this hook doesn't handle. */
  onError?: (error: OperationError) => void;
};

/** Time in milliseconds. How long to wait for the player to see the result, including time in other apps. */
const maxSpinTime = 10 * 60_000;

const createWheelError = () =>
  new NetworkingError({
    name: 'Wheel Error',
    message: 'The entry has no spin to show.',
    errorCode: 'localErrors.unableToLoadWheel',
  });

/** Pays for a spin of the wheel, and calls `onSpin` with the result. */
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
  const {isOpen} = useNavigation();
  const scope = {contestId, contestRenderType: ContestRenderTypes.wheels};

  const closeAndClearPicks = async () => {
    // Start closing the screen before clearing the picks. Closing screens don't re-render, so the picks stay visible.
    const closed = close();
    dispatch(clearPicks(scope));
    await closed;
  };
  const {showDuplicateEntryError} = useShowDuplicateEntryError({clearPicks: closeAndClearPicks});

  /**
   * Tells the player that the wheel couldn't be shown for an entry they paid for. The app asks for confirmation before
   * the next payment for the same picks.
   */
  const reportUnseenSpin = (entry: CreatedEntry) => {
    void googleAnalyticsService.logEvent(GAEvents.WHEELS_UNABLE_TO_LOAD);
    const unseenSpin = {selections: rawSelections, result: getSpinResult(entry)};
    dispatch(setUnseenSpin({...scope, unseenSpin}));
    showFailure(createWheelError(), {disableModalDismiss: true});
  };

  /**
   * Shows the wheel, or only the result if the player has closed the screen. Resolves when the player has seen the
   * result.
   */
  const showSpin = (createdEntry: CreatedEntry, pendingError?: OperationError) => {
    // If the created entry has no fee, use the submitted one. The payout and the next spin depend on it.
    const hasEntryFee = toDecimal(createdEntry.entryFee).gt(0);
    const submittedFee = entryFee?.toString() ?? '';
    const entry = {...createdEntry, entryFee: hasEntryFee ? createdEntry.entryFee : submittedFee};
    const spinProps = getWheelSpinPropsFromMultiLineEntry({
      entry: {
        ...entry,
        appliedWallets: rewardId ? entry.appliedWallets : undefined,
        contestId,
        selections: entrySelections,
        rawSelections: rawSelections ?? {},
      },
      wheelLayout: entry.wheelLayout ?? layout,
    });
    if (!spinProps) return reportUnseenSpin(entry);

    const resultShown = new Promise<void>(resolve => {
      const onRenderFailed = () => {
        reportUnseenSpin(entry);
        resolve();
      };
      const spin = {...spinProps, pendingError, onResultShown: resolve, onRenderFailed};
      if (isOpen()) onSpin(spin);
      else showSpinResult(spin);
    });
    return withTimeout(resultShown, maxSpinTime);
  };

  const handleError = async (error: OperationError) => {
    switch (error.errorCode) {
      case ErrorCodesEnum.VIOLATED_STATE_RESTRICTION_FOR_WHEELS:
        return openModalV2({screen: NAVIGATION_SCREENS.LOCATION.WHEELS_DENIED});
      case ErrorCodesEnum.DUPLICATE_ENTRY_MAX_ENTRY_FEE_EXCEEDED:
        return showDuplicateEntryError();
      case ErrorCodesEnum.INVALID_PICK_SELECTIONS_USER_NOT_ELIGIBLE_FOR_QUESTION:
        internalEventEmitter.emit('invalidQuestionForUser');
        await closeAndClearPicks();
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
      return showSpin(entry, error);
    },
    onSuccess: ({entry}) => {
      onAccepted?.();
      return showSpin(entry);
    },
    onError: ({error}) => handleError(error),
  });

  /** Asks for confirmation if the player has already paid for these picks but didn't see the wheel. */
  const confirmAndSubmitEntry: typeof verifyAndSubmitEntry = async change => {
    const unseenSpin = selectUnseenSpin(scope)(store.getState());
    if (!unseenSpin) return verifyAndSubmitEntry(change);

    const {result} = unseenSpin;
    showPopup({
      title: {i18nKey: 'openPayments.doubt.entry.title'},
      content: {i18nKey: result ? 'wheels.left' : 'pickSelection.successMessage', additionalOptions: result},
      isIrreversible: true,
      buttonAlignment: ButtonAlignments.VERTICAL,
      buttons: [
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: 'wheels.close'},
          onPress: () => void closeAndClearPicks(),
        },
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

  return {verifyAndSubmitEntry: confirmAndSubmitEntry, isLoading};
}
