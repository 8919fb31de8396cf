/*
 * Opens deposit and contest screens on top of a stack or of a freshly reset lobby. Each exported
 * function splits its argument in two: what the new screen takes as inputs, and the rest, a
 * PushTarget that says where it lands. Both halves meet in pushScreen, which starts the navigation
 * and returns nothing, so callers can't wait for it or learn that it failed.
 */
import type Decimal from 'decimal.js';

import {NagAlertTypes} from '@/constants/application';
import {QuestionStatus} from '@/constants/schema';
import {NAVIGATION_ROOTS, NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import type {NavigationOptions, ScreenInputs} from '@/platform/navigation/types';

import {showNagAlert} from './messages';
import {titledTopBar} from './options';
import {resetRootsSetLobbyRoot} from './roots';

type PushTarget = {
  /** A screen in the stack that takes the new one; the More Games tab when left out. */
  componentId?: string;
  /** First closes everything and returns every tab to its root. */
  resetRootToLobby?: boolean;
};

function pushScreen(
  screen: string,
  {componentId = NAVIGATION_ROOTS.MORE_GAMES, resetRootToLobby = false}: PushTarget,
  inputs: ScreenInputs,
  options?: NavigationOptions,
) {
  // The name doubles as the id, so whoever knows a screen's name can address the pushed one, for
  // example as a later componentId.
  const layout = {id: screen, name: screen, inputs, options};
  // The reset takes the layout along, so no push of its own follows here. Without a reset, a
  // rejected push is dropped silently.
  if (resetRootToLobby) void resetRootsSetLobbyRoot(componentId, layout);
  else navigation.push(componentId, layout).catch(() => {});
}

export type DepositResult = {amount: number; balanceUpdateFailure?: boolean};

type DepositInputs = PushTarget & {
  /** Cents, selected in advance. */
  customAmountOverride?: Decimal;
  onSuccess?: (result: DepositResult) => void;
  onError?: (error: unknown) => void;
};

export function goToDeposits({customAmountOverride, onSuccess, onError, ...target}: DepositInputs = {}) {
  pushScreen(NAVIGATION_SCREENS.WALLET.DEPOSIT_FUNDS, target, {
    customAmountOverride,
    onError,
    // Wraps the caller's callback: the alert goes first, then the caller gets the same result. A
    // failed balance update still counts as a success and changes nothing but the text.
    onSuccess: (result: DepositResult) => {
      showNagAlert({
        type: NagAlertTypes.SUCCESS,
        i18nKey: result.balanceUpdateFailure
          ? 'wallet.deposit.successButBalanceFailure'
          : 'wallet.deposit.success',
        additionalOptions: {depositAmount: result.amount},
      });
      onSuccess?.(result);
    },
  });
}

type WheelsContestInputs = PushTarget & {
  contestId: string;
  title?: string;
  league?: string;
  periodClassifier?: string;
  questionStatus?: string;
};

/**
 * Left out, questionStatus becomes QuestionStatus.available; an empty string is passed on as it
 * is.
 */
export function goToMultiLineWheelsContest({
  contestId,
  title,
  league,
  periodClassifier,
  questionStatus = QuestionStatus.available,
  ...target
}: WheelsContestInputs) {
  pushScreen(
    NAVIGATION_SCREENS.WHEELS.MULTI_LINE_PICK_SELECTION,
    target,
    {contestId, title, league, periodClassifier, questionStatus},
    {topBar: {visible: false}, bottomTabs: {visible: false}},
  );
}

type SquadContestInputs = PushTarget & {
  contestId: string;
  questionStatuses?: string[];
  adminPreview?: boolean;
  title?: string;
  league?: string;
  statistic?: string;
};

/**
 * Passes no options, so unlike goToMultiLineWheelsContest it hides neither the top bar nor the
 * tabs.
 */
export function goToSquadContest({
  contestId,
  questionStatuses,
  adminPreview,
  title,
  league,
  statistic,
  ...target
}: SquadContestInputs) {
  pushScreen(NAVIGATION_SCREENS.SQUAD.CONTEST, target, {
    contestId,
    questionStatuses,
    adminPreview,
    title,
    league,
    statistic,
  });
}

type FreeContestInputs = PushTarget & {contestId: string; title?: string; questionStatuses?: string[]};

/**
 * Takes the screen first and returns the function that callers use, so the two below differ in
 * nothing but the screen.
 */
const pushFreeContest =
  (screen: string) =>
  ({title, contestId, questionStatuses, ...target}: FreeContestInputs) =>
    pushScreen(
      screen,
      target,
      {title, contestId, questionStatuses},
      title ? {topBar: titledTopBar({overrideText: title})} : undefined,
    );

export const goToGameScoreContest = pushFreeContest(NAVIGATION_SCREENS.GAME_SCORE.CONTEST);
export const goToMultiSportContest = pushFreeContest(NAVIGATION_SCREENS.MULTI_SPORT.CONTEST);
