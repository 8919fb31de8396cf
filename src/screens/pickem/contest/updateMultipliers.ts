/*
 * Syncs the stored multipliers of the player's picks with a batch of choices, reading both from
 * the store and writing the differences back in one dispatch.
 */
import type {MultiLineChoice} from '@/services/records';
import {selectPickEmChoiceMultipliers, selectPickEmSelections, store} from '@/store';
import type {ContestScope} from '@/store/contests';
import {addChoiceMultipliers} from '@/store/pickEm';

/** Saves changed multipliers for the picked choices. */
export function updateMultipliers(scope: ContestScope, choices: MultiLineChoice[]) {
  // Picks map question IDs to choice IDs, so the values are what `_id` is compared with below.
  const pickedChoiceIds = Object.values(selectPickEmSelections(scope)(store.getState()) ?? {});
  const storedMultipliers = selectPickEmChoiceMultipliers(scope)(store.getState());
  const newMultipliers: {[choiceId: string]: number} = {};
  for (const {_id, choiceData} of choices) {
    if (!pickedChoiceIds.includes(_id)) continue;
    const multiplier = choiceData?.multiplier;
    const hasChanged = multiplier !== undefined && multiplier !== storedMultipliers?.[_id];
    // A pick stored at 1.5 is collected when it arrives at 1.8 and skipped at 1.5. Without a
    // stored value, any defined multiplier counts as changed.
    if (hasChanged) newMultipliers[_id] = multiplier;
  }
  if (Object.keys(newMultipliers).length) {
    store.dispatch(addChoiceMultipliers({...scope, multipliers: newMultipliers}));
  }
}
