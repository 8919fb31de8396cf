import type {
  ContestEntry,
  ContestEntrySelection,
  EntrySelections,
  SelectionElement,
} from '@/services/records';

import {isDefined} from './nullish';

/** Converts picks (choice IDs by question ID) to the format that entry requests use. */
export const formatSelections = (picks: {[questionId: string]: string}): EntrySelections =>
  Object.fromEntries(Object.entries(picks).map(([questionId, choiceId]) => [questionId, {choiceId}]));

export const getQuestionIds = ({
  selections = [],
  gameScoreSelections = [],
  multiSportSelections = [],
}: ContestEntry) => [
  ...selections.flatMap(({questionId, question}) => questionId ?? question?._id ?? []),
  ...gameScoreSelections.map(({questionId}) => questionId),
  ...multiSportSelections.map(({questionId}) => questionId),
];

/** Returns whether a change to the question affects the entry. Without an ID, the change may affect any entry. */
export const isAffectedByQuestion = (entry: ContestEntry, questionId?: string) =>
  !questionId || getQuestionIds(entry).includes(questionId);

/** Returns the choice IDs of a squad by question ID. Skips questions without a pick. */
export function getSquadSelectionIds(picks: {[questionId: string]: {choice: {_id: string}} | undefined}) {
  const choiceIds: {[questionId: string]: string} = {};
  for (const [questionId, question] of Object.entries(picks)) {
    if (isDefined(question)) choiceIds[questionId] = question.choice._id;
  }
  return choiceIds;
}

/** Returns the athlete that a pick is about. Returns undefined if the app doesn't know the type of question. */
export function getPickedElement({
  indicator,
  question,
  elements = [],
}: ContestEntrySelection): SelectionElement | undefined {
  switch (question?.renderType) {
    case 'matchups': {
      const pickedElement = elements[question.selectionIndex ?? -1];
      // The server sends null for athletes who were removed from the game, so only the indicator is known.
      const wasRemovedFromGame = pickedElement === null;
      return wasRemovedFromGame ? {indicator} : pickedElement;
    }
    case 'playerMultiLine':
    case 'squad':
    case 'overUnder':
      return elements.find(isDefined);
    default:
      return undefined;
  }
}
