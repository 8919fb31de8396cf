import {deepEqual} from 'fast-equals';

import {ContestRenderTypes, ContestTypes} from '@/constants/schema';
import {selectIsViewingWheel, selectPickEmSelections, selectSquadSelections, store} from '@/store';
import {clearPicks, setRewardId} from '@/store/pickEm';
import {setHasPlayed} from '@/store/settings';
import {removeSelection} from '@/store/squad';
import type {EntryDetails} from '@/store/payments';
import {getSquadSelectionIds} from '@/utils';

import {removePick} from '../review/removePick';

type Entered = {
  selections: EntryDetails['selections'];
  contestId: string;
  contestType: EntryDetails['contestType'];
  contestRenderType: EntryDetails['contestRenderType'];
};
type Picked = {[questionId: string]: string};

const picksIn = ({contestType, ...scope}: Entered): Picked =>
  (contestType === ContestTypes.squad
    ? getSquadSelectionIds(selectSquadSelections(scope)(store.getState()) ?? {})
    : selectPickEmSelections(scope)(store.getState())) ?? {};

/**
 * The picks are in an entry now: another press must not pay for them once more. What was picked while it was on its way
 * stays for the next one.
 */
export function clearSubmittedPicks(entered: Entered, {isHere = false} = {}) {
  const {selections, contestId, contestType, contestRenderType} = entered;
  const {dispatch, getState} = store;
  const scope = {contestId, contestRenderType};
  const picks = Object.entries(picksIn(entered));
  const isEntered = ([questionId, choiceId]: [string, string]) => selections[questionId] === choiceId;
  if (contestType === ContestTypes.multiLine) {
    const seesWheel = isHere || selectIsViewingWheel()(getState());
    // The wheel may be spun again with the same picks.
    if (contestRenderType !== ContestRenderTypes.wheels || !seesWheel) {
      if (picks.every(isEntered)) dispatch(clearPicks({...scope, preserveCurrentTab: true}));
      else for (const [questionId] of picks.filter(isEntered)) removePick(scope, questionId);
    }
    dispatch(setRewardId(scope));
  }
  if (contestType === ContestTypes.squad) {
    for (const [questionId] of picks.filter(isEntered)) dispatch(removeSelection({contestId, questionId}));
  }
  dispatch(setHasPlayed({hasPlayed: new Date().toISOString()}));
}

/**
 * For an entry that is found later. Its player was told that nobody knows, and may have picked on for the next one since:
 * then all picks are the next one's.
 */
export function clearUnchangedPicks(entered: Entered) {
  if (deepEqual(picksIn(entered), entered.selections)) clearSubmittedPicks(entered);
}
