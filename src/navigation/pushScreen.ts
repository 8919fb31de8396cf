import {NagAlertTypes} from '@/constants/presentation';
import {QuestionStatus} from '@/constants/schema';
import {NAVIGATION_ROOTS, NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {closeDrawers} from '@/platform/navigation/overlayStore';
import type {InputsOf, ScreenLayout} from '@/platform/navigation/types';

import {showNagAlert} from './messages';
import {openModalV2} from './modals';
import {createTitledTopBar} from './options';
import {resetRootsSetLobbyRoot} from './tabNavigation';

const {ENTRIES, GAME_SCORE, MULTI_SPORT, SQUAD, WALLET, WHEELS} = NAVIGATION_SCREENS;

type PushTarget = {
  /** ID of the screen that opens the new one. Defaults to the first screen of the More Games tab. */
  componentId?: string;
  /** Closes all modals and overlays and returns each tab to its first screen before pushing the new one. */
  resetRootToLobby?: boolean;
};

const getContestId = ({inputs}: {inputs?: object}) => inputs && Reflect.get(inputs, 'contestId');

/** Returns whether the player already sees the screen, for example after a double tap. */
function isAlreadyOpen(screen: ScreenLayout, stackId: string, isFromLink: boolean) {
  const screenAbove = navigation.getScreenAbove(stackId);
  if (screenAbove?.name !== screen.name) return false;
  const opensOtherContest = isFromLink && getContestId(screenAbove) !== getContestId(screen);
  return !opensOtherContest;
}

function pushScreen({componentId, resetRootToLobby = false}: PushTarget, screen: ScreenLayout) {
  const stackId = componentId ?? NAVIGATION_ROOTS.MORE_GAMES;
  const layout = {...screen, id: screen.name};
  if (resetRootToLobby) {
    void resetRootsSetLobbyRoot(stackId, layout);
    return;
  }

  const isFromLink = !componentId;
  if (isAlreadyOpen(screen, stackId, isFromLink)) return;
  navigation.push(stackId, layout).catch(() => {});
}

export type DepositResult = {
  /** In cents, as a decimal string. */
  amount: string;
  /** The deposit succeeded, but the new balance couldn't be fetched. */
  balanceUpdateFailure?: boolean;
};

type DepositInputs = PushTarget & InputsOf<typeof WALLET.DEPOSIT_FUNDS>;

export function goToDeposits({customAmountOverride, onSuccess, onError, ...target}: DepositInputs = {}) {
  const handleSuccess = (result: DepositResult) => {
    showNagAlert({
      type: NagAlertTypes.SUCCESS,
      i18nKey: result.balanceUpdateFailure
        ? 'wallet.deposit.successButBalanceFailure'
        : 'wallet.deposit.success',
      additionalOptions: {depositAmount: result.amount},
      disableModalDismiss: true,
    });
    onSuccess?.(result);
  };
  pushScreen(target, {
    name: WALLET.DEPOSIT_FUNDS,
    inputs: {customAmountOverride, onError, onSuccess: handleSuccess},
  });
}

type WheelsContestInputs = PushTarget & InputsOf<typeof WHEELS.MULTI_LINE_PICK_SELECTION>;

export function goToMultiLineWheelsContest({
  contestId,
  title,
  league,
  periodClassifier,
  questionStatus = QuestionStatus.available,
  ...target
}: WheelsContestInputs) {
  pushScreen(target, {
    name: WHEELS.MULTI_LINE_PICK_SELECTION,
    inputs: {contestId, title, league, periodClassifier, questionStatus},
  });
}

type SquadContestInputs = PushTarget & InputsOf<typeof SQUAD.CONTEST>;

export function goToSquadContest({
  contestId,
  questionStatuses,
  adminPreview,
  title,
  league,
  statistic,
  ...target
}: SquadContestInputs) {
  pushScreen(target, {
    name: SQUAD.CONTEST,
    inputs: {contestId, questionStatuses, adminPreview, title, league, statistic},
  });
}

type FreeContestScreen = typeof GAME_SCORE.CONTEST | typeof MULTI_SPORT.CONTEST;
type FreeContestInputs = PushTarget & InputsOf<FreeContestScreen>;

function pushFreeContest(
  name: FreeContestScreen,
  {title, contestId, questionStatuses, ...target}: FreeContestInputs,
) {
  pushScreen(target, {
    name,
    inputs: {title, contestId, questionStatuses},
    options: title ? {topBar: createTitledTopBar({overrideText: title})} : undefined,
  });
}

export const goToGameScoreContest = (inputs: FreeContestInputs) =>
  pushFreeContest(GAME_SCORE.CONTEST, inputs);
export const goToMultiSportContest = (inputs: FreeContestInputs) =>
  pushFreeContest(MULTI_SPORT.CONTEST, inputs);

type EntryLinkParams = Partial<Pick<InputsOf<typeof ENTRIES.MODAL>, 'contestId' | 'entryId' | 'user'>>;

/** Opens the entry from a link, unless it's already open. Several notifications can link to the same entry. */
export function openLinkedEntry({contestId, entryId, user = null}: EntryLinkParams) {
  if (!contestId || !entryId) return;
  // An open drawer would cover the entry.
  closeDrawers();
  const topScreen = navigation.getTopScreen();
  const isAlreadyOpen =
    topScreen?.name === ENTRIES.MODAL && Reflect.get(topScreen.inputs, 'entryId') === entryId;
  if (!isAlreadyOpen) openModalV2({screen: ENTRIES.MODAL, inputs: {entryId, contestId, user}});
}
