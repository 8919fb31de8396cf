import {NagAlertTypes} from '@/constants/presentation';
import {QuestionStatus} from '@/constants/schema';
import {NAVIGATION_ROOTS, NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {closeDrawers} from '@/platform/navigation/overlayStore';
import type {InputsOf, ScreenLayout} from '@/platform/navigation/types';

import {showNagAlert} from './messages';
import {openModalV2} from './modals';
import {createTitledTopBar} from './options';
import {resetRootsSetLobbyRoot} from './roots';

const {ENTRIES, GAME_SCORE, MULTI_SPORT, SQUAD, WALLET, WHEELS} = NAVIGATION_SCREENS;

type PushTarget = {
  /** A screen in the stack that takes the new one; the More Games tab when left out. */
  componentId?: string;
  /** First closes everything and returns every tab to its root. */
  resetRootToLobby?: boolean;
};

const contestOf = ({inputs}: {inputs?: object}) => inputs && Reflect.get(inputs, 'contestId');

function pushScreen({componentId: tapped, resetRootToLobby = false}: PushTarget, screen: ScreenLayout) {
  const componentId = tapped ?? NAVIGATION_ROOTS.MORE_GAMES;
  const layout = {...screen, id: screen.name};
  if (resetRootToLobby) return void resetRootsSetLobbyRoot(componentId, layout);

  const shown = navigation.getScreenAbove(componentId);
  // The second half of a double tap finds the new screen there. A link, which comes from no screen, may lead from one
  // contest to another.
  const isThere = shown?.name === screen.name && (tapped || contestOf(shown) === contestOf(screen));
  if (!isThere) navigation.push(componentId, layout).catch(() => {});
}

/** The amount is in cents, as decimal text. */
export type DepositResult = {amount: string; balanceUpdateFailure?: boolean};

type DepositInputs = PushTarget & InputsOf<typeof WALLET.DEPOSIT_FUNDS>;

export function goToDeposits({customAmountOverride, onSuccess, onError, ...target}: DepositInputs = {}) {
  const confirm = (result: DepositResult) => {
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
    inputs: {customAmountOverride, onError, onSuccess: confirm},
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

type FreeContest = typeof GAME_SCORE.CONTEST | typeof MULTI_SPORT.CONTEST;
type FreeContestInputs = PushTarget & InputsOf<FreeContest>;

const pushFreeContest =
  (name: FreeContest) =>
  ({title, contestId, questionStatuses, ...target}: FreeContestInputs) =>
    pushScreen(target, {
      name,
      inputs: {title, contestId, questionStatuses},
      options: title ? {topBar: createTitledTopBar({overrideText: title})} : undefined,
    });

export const goToGameScoreContest = pushFreeContest(GAME_SCORE.CONTEST);
export const goToMultiSportContest = pushFreeContest(MULTI_SPORT.CONTEST);

type LinkedEntry = Partial<Pick<InputsOf<typeof ENTRIES.MODAL>, 'contestId' | 'entryId' | 'user'>>;

/** Where a link leads to an entry. Several notifications tell of one, which is opened once. */
export function openLinkedEntry({contestId, entryId, user = null}: LinkedEntry) {
  if (!contestId || !entryId) return;
  // It would open beneath them.
  closeDrawers();
  const shown = navigation.getTopScreen();
  if (shown?.name === ENTRIES.MODAL && Reflect.get(shown.inputs, 'entryId') === entryId) return;
  openModalV2({screen: ENTRIES.MODAL, inputs: {entryId, contestId, user}});
}
