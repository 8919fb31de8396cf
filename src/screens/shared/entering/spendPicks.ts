import {ContestRenderTypes, ContestTypes} from '@/constants/schema';
import {selectIsViewingWheel, selectPickEmSelections, selectSquadSelections, store} from '@/store';
import {clearPicks, setRewardId} from '@/store/pickEm';
import {setHasPlayed} from '@/store/settings';
import {removeSelection} from '@/store/squad';
import type {EntryDetails} from '@/store/payments';
import {getSquadSelectionIds} from '@/utils';

import {removePick} from '../review/removePick';

/**
 * The picks are in an entry now: another press must not pay for them once more. What was picked while it was on its way
 * stays for the next one.
 */
export function spendPicks(
  {
    selections,
    contestId,
    contestType,
    contestRenderType,
  }: Pick<EntryDetails, 'selections' | 'contestId' | 'contestType' | 'contestRenderType'>,
  {isHere = false} = {},
) {
  const {dispatch, getState} = store;
  const scope = {contestId, contestRenderType};
  const isEntered = ([questionId, choiceId]: [string, string]) => selections[questionId] === choiceId;
  if (contestType === ContestTypes.multiLine) {
    const picks = Object.entries(selectPickEmSelections(scope)(getState()) ?? {});
    const seesWheel = isHere || selectIsViewingWheel()(getState());
    // The wheel may be spun again with the same picks.
    if (contestRenderType !== ContestRenderTypes.wheels || !seesWheel) {
      if (picks.every(isEntered)) dispatch(clearPicks({...scope, preserveCurrentTab: true}));
      else for (const [questionId] of picks.filter(isEntered)) removePick(scope, questionId);
    }
    dispatch(setRewardId(scope));
  }
  if (contestType === ContestTypes.squad) {
    const picks = Object.entries(getSquadSelectionIds(selectSquadSelections(scope)(getState()) ?? {}));
    for (const [questionId] of picks.filter(isEntered)) dispatch(removeSelection({contestId, questionId}));
  }
  dispatch(setHasPlayed({hasPlayed: new Date().toISOString()}));
}
