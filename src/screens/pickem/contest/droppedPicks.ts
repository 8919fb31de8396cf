import {ContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {removePick} from '@/screens/shared/review/removePick';
import {showDroppedPicks} from '@/screens/shared/review/showDroppedPicks';
import {selectIsViewingPickEm, selectPickEmSelectionsData, store} from '@/store';
import type {ContestScope} from '@/store/contests';
import {addDroppedPicks} from '@/store/pickEm';

const {MULTI_LINE, WHEELS} = NAVIGATION_SCREENS;

/** Removes the picks of these questions, and returns the names of their athletes. */
export function dropPicks(scope: ContestScope, questionIds: string[]) {
  const groups = selectPickEmSelectionsData(scope)(store.getState());
  const players = questionIds.map(questionId => groups?.[questionId]?.title);
  for (const questionId of questionIds) removePick(scope, questionId);
  return players;
}

/** Tells the player which picks were removed, immediately or when they return to their picks. */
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
