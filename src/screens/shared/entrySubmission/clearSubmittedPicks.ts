import {deepEqual} from 'fast-equals';

import {ContestRenderTypes, ContestTypes} from '@/constants/schema';
import {selectIsViewingWheel, selectPickEmSelections, selectSquadSelections, store} from '@/store';
import {clearPicks, setRewardId} from '@/store/pickEm';
import {setHasPlayed} from '@/store/settings';
import {removeSelection} from '@/store/squad';
import type {EntryDetails} from '@/store/payments';
import {getSquadSelectionIds} from '@/utils';

import {removePick} from '../review/removePick';

type SubmittedEntry = Pick<EntryDetails, 'selections' | 'contestId' | 'contestType' | 'contestRenderType'>;

/** Returns the player's current picks in the entry's contest, as choice IDs by question ID. */
function getCurrentPicks({contestType, ...scope}: SubmittedEntry): EntryDetails['selections'] {
  const state = store.getState();
  if (contestType === ContestTypes.squad) {
    return getSquadSelectionIds(selectSquadSelections(scope)(state) ?? {});
  }
  return selectPickEmSelections(scope)(state) ?? {};
}

/** Returns whether the wheel is still open so that the player can spin again with the same picks. */
function canSpinAgain({contestRenderType}: SubmittedEntry, isScreenOpen: boolean) {
  if (contestRenderType !== ContestRenderTypes.wheels) return false;
  return isScreenOpen || selectIsViewingWheel()(store.getState());
}

/**
 * Clears the picks of a submitted entry so that the player can't pay for them again by accident. Keeps picks that the
 * player has changed since the submission, and keeps all picks if the player can spin the wheel again.
 */
export function clearSubmittedPicks(entry: SubmittedEntry, {isScreenOpen = false} = {}) {
  const {selections, contestId, contestType, contestRenderType} = entry;
  const {dispatch} = store;
  const currentPicks = Object.entries(getCurrentPicks(entry));
  const unchangedPicks = currentPicks.filter(([questionId, choiceId]) => selections[questionId] === choiceId);

  if (contestType === ContestTypes.squad) {
    for (const [questionId] of unchangedPicks) dispatch(removeSelection({contestId, questionId}));
  }
  if (contestType === ContestTypes.multiLine) {
    const scope = {contestId, contestRenderType};
    if (!canSpinAgain(entry, isScreenOpen)) {
      const arePicksUnchanged = unchangedPicks.length === currentPicks.length;
      if (arePicksUnchanged) dispatch(clearPicks({...scope, preserveCurrentTab: true}));
      else unchangedPicks.forEach(([questionId]) => removePick(scope, questionId));
    }
    dispatch(setRewardId({...scope, rewardId: undefined}));
  }
  dispatch(setHasPlayed({hasPlayed: new Date().toISOString()}));
}

/**
 * Clears the picks of an entry that was found after its response was lost. If the player has changed any picks since
 * then, keeps them all, because the player is already working on the next entry.
 */
export function clearUnchangedPicks(entry: SubmittedEntry) {
  if (deepEqual(getCurrentPicks(entry), entry.selections)) clearSubmittedPicks(entry);
}
