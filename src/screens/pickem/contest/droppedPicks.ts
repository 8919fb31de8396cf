import {ContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {removePick} from '@/screens/shared/review/removePick';
import {showDroppedPicks} from '@/screens/shared/review/showDroppedPicks';
import {
  selectIsEntryPaymentPending,
  selectIsViewingPickEm,
  selectPickEmSelections,
  selectPickEmSelectionsData,
  store,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {addDroppedPicks} from '@/store/pickEm';

import type {Picks} from './getUnavailablePicks';

const {MULTI_LINE, WHEELS} = NAVIGATION_SCREENS;

/** Removes unavailable picks and returns their athletes' names. */
export function dropPicks(scope: ContestScope, unavailablePicks: Picks) {
  const state = store.getState();
  const arePartOfSubmittedEntry = selectIsEntryPaymentPending(scope)(state);
  if (arePartOfSubmittedEntry) return [];

  // The player may have changed a pick since it was checked. The next check includes the new one.
  const currentPicks = selectPickEmSelections(scope)(state) ?? {};
  const questionIds = Object.keys(unavailablePicks).filter(
    questionId => currentPicks[questionId] === unavailablePicks[questionId],
  );
  const groups = selectPickEmSelectionsData(scope)(state);
  const players = questionIds.map(questionId => groups?.[questionId]?.title);
  for (const questionId of questionIds) removePick(scope, questionId);
  return players;
}

/** Tells the player which picks were removed, either immediately or when they return to their picks. */
export function reportDroppedPicks(scope: ContestScope, players: ReturnType<typeof dropPicks>) {
  if (arePicksInView(scope)) showDroppedPicks('pickSelection', players);
  else store.dispatch(addDroppedPicks({...scope, players}));
}

function arePicksInView({contestRenderType}: ContestScope) {
  if (contestRenderType === ContestRenderTypes.wheels) {
    return navigation.isOnTop(WHEELS.MULTI_LINE_PICK_SELECTION) || navigation.isOnTop(WHEELS.REVIEW_ENTRY);
  }
  return selectIsViewingPickEm()(store.getState()) || navigation.isOnTop(MULTI_LINE.REVIEW_ENTRY);
}
