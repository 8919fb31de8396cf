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

/**
 * Clears the picks of a submitted entry, so that the player can't pay for them again by accident. Keeps picks that the
 * player has changed since then, and all picks of a wheel that the player can spin again.
 */
export function clearSubmittedPicks(entry: SubmittedEntry, {isScreenOpen = false} = {}) {
  const {selections, contestId, contestType, contestRenderType} = entry;
  const {dispatch, getState} = store;
  const scope = {contestId, contestRenderType};
  const currentPicks = Object.entries(getCurrentPicks(entry));
  const submittedPicks = currentPicks.filter(([questionId, choiceId]) => selections[questionId] === choiceId);

  const clearMultiLinePicks = () => {
    const hasNewPicks = submittedPicks.length < currentPicks.length;
    if (hasNewPicks) {
      for (const [questionId] of submittedPicks) removePick(scope, questionId);
    } else {
      dispatch(clearPicks({...scope, preserveCurrentTab: true}));
    }
  };

  if (contestType === ContestTypes.multiLine) {
    const isWheelVisible = isScreenOpen || selectIsViewingWheel()(getState());
    const canSpinSamePicksAgain = contestRenderType === ContestRenderTypes.wheels && isWheelVisible;
    if (!canSpinSamePicksAgain) clearMultiLinePicks();
    dispatch(setRewardId({...scope, rewardId: undefined}));
  }
  if (contestType === ContestTypes.squad) {
    for (const [questionId] of submittedPicks) dispatch(removeSelection({contestId, questionId}));
  }
  dispatch(setHasPlayed({hasPlayed: new Date().toISOString()}));
}

/**
 * Clears the picks of an entry that was found after its response was lost. Keeps all picks if the player has changed
 * any of them, because they belong to the next entry.
 */
export function clearUnchangedPicks(entry: SubmittedEntry) {
  if (deepEqual(getCurrentPicks(entry), entry.selections)) clearSubmittedPicks(entry);
}
