import type {ContestEntry, ContestEntrySelection, SelectionElement} from '@/services/records';
import {getPickedElement} from '@/utils';

/** A pick with the player whom it is about; of a matchup it is the picked one. */
export type PickRow = ContestEntrySelection & {question: Question; selectedElement: SelectionElement};

type Question = NonNullable<ContestEntrySelection['question']>;

/** Only entries that run for long have them. Questions that are missing or of a kind that we don't know are left out. */
export function getPickRows({type, selections = []}: ContestEntry): PickRow[] {
  if (type !== 'squad' && type !== 'multiLine' && type !== 'evergreen') return [];
  return selections.flatMap(selection => {
    const {question} = selection;
    const selectedElement = getPickedElement(selection);
    return question && selectedElement ? [{...selection, question, selectedElement}] : [];
  });
}
