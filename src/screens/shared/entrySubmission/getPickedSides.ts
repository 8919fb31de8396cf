import {selectPickEmSelectionsData, store} from '@/store';
import type {ContestScope} from '@/store/contests';
import type {EntryDetails} from '@/store/payments';

type Entry = ContestScope & Pick<EntryDetails, 'selections'>;

/** Choice types such as "binaryOver" end with the side. */
export function getSide(choiceType = '') {
  if (/over$/i.test(choiceType)) return 'over';
  if (/under$/i.test(choiceType)) return 'under';
  return undefined;
}

/** Returns "over" or "under" for each picked question. */
export function getPickedSides({selections, contestId, contestRenderType}: Entry): EntryDetails['sides'] {
  const questionGroups = selectPickEmSelectionsData({contestId, contestRenderType})(store.getState()) ?? {};
  const sides: EntryDetails['sides'] = {};
  for (const [questionId, choiceId] of Object.entries(selections)) {
    const allLines = questionGroups[questionId]?.q.flatMap(({c: lines}) => lines) ?? [];
    const allChoices = allLines.flatMap(({c: choices}) => choices);
    const [, choiceType] = allChoices.find(([id]) => id === choiceId) ?? [];
    const side = getSide(choiceType);
    if (side) sides[questionId] = side;
  }
  return sides;
}
