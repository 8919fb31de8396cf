import type {ContestEntry, ContestEntrySelection, SelectionElement} from '@/services/records';
import {getPickedElement} from '@/utils';

/** A pick and its player. In a matchup, `selectedElement` is the picked player. */
export type PickRow = ContestEntrySelection & {question: Question; selectedElement: SelectionElement};

type Question = NonNullable<ContestEntrySelection['question']>;

/** Returns the picks of a paid entry. Omits picks whose question is missing or has an unknown type. */
export function getPickRows({type, selections = []}: ContestEntry): PickRow[] {
  if (type !== 'squad' && type !== 'multiLine' && type !== 'evergreen') return [];
  return selections.flatMap(selection => {
    const {question} = selection;
    const selectedElement = getPickedElement(selection);
    return question && selectedElement ? [{...selection, question, selectedElement}] : [];
  });
}
