import {GAEvents} from '@/constants/analytics';
import {ErrorCodesEnum} from '@/constants/errorCodes';
import {ContestRenderTypes, ContestTypes, PickEmPrizeTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, showFailure, useNavigation} from '@/navigation';
import {internalEventEmitter} from '@/realtime';
import {useVerifyAndSubmitEntry} from '@/screens/shared/entering/useVerifyAndSubmitEntry';
import {useGoogleAnalyticsService} from '@/services';
import type {CreatedEntry, PrizesPerGroup, WheelLayout} from '@/services/records';
import {useAppDispatch} from '@/store';
import {clearPicks} from '@/store/pickEm';
import {
  getWheelSpinPropsFromMultiLineEntry,
  NetworkingError,
  withinTime,
  type Decimal,
  type OperationError,
  type WheelSpinProps,
} from '@/utils';

import type {EntrySelectionItem} from '../picks/entrySelections';
import {tellSpin} from './tellSpin';
import {useShowDuplicateEntryError} from './useShowDuplicateEntryError';

export type Spin = WheelSpinProps<EntrySelectionItem[], {[questionId: string]: string}> & {
  /** Of an entry that may still be refused. */
  doubt?: OperationError;
  /** To be called when the player has seen where the wheel stops, or was told. */
  onSeen: () => void;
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
  onPicksGone: (error: OperationError) => void;
  onError?: (error: OperationError) => void;
};

/** In milliseconds; a wheel may wait while its player is elsewhere. A page that can't be drawn never tells that it has stopped. */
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
  onPicksGone,
  onError = showFailure,
}: Options) {
  const dispatch = useAppDispatch();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const scope = {contestId, contestRenderType: ContestRenderTypes.wheels};
  const dropPicks = () => void dispatch(clearPicks(scope));
  const {showDuplicateEntryError} = useShowDuplicateEntryError({clearPicks: () => close().then(dropPicks)});

  const {isOpen} = useNavigation();

  /** An entry that can't be shown here is paid for all the same, so its player is told where it is. */
  const show = ({appliedWallets, ...entry}: CreatedEntry, doubt?: OperationError) => {
    const drawn = getWheelSpinPropsFromMultiLineEntry({
      entry: {
        ...entry,
        // Another spin is paid for with it.
        entryFee: entry.entryFee ?? entryFee?.toString() ?? '',
        ...(rewardId && {appliedWallets}),
        contestId,
        selections: entrySelections,
        rawSelections: rawSelections ?? {},
      },
      wheelLayout: entry.wheelLayout ?? layout,
    });
    if (drawn) {
      const seen = new Promise<void>(resolve => {
        const spin = {...drawn, doubt, onSeen: resolve};
        if (isOpen()) onSpin(spin);
        else tellSpin(spin);
      });
      return withinTime(seen, longestTurn);
    }
    void googleAnalyticsService.logEvent(GAEvents.WHEELS_UNABLE_TO_LOAD);
    showFailure(unableToLoadWheel(), {disableModalDismiss: true});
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
        return onPicksGone(error);
      default:
        return onError(error);
    }
  };

  return useVerifyAndSubmitEntry({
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
}
