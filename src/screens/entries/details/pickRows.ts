import type {ContestEntry, ContestEntrySelection, SelectionElement} from '@/services/records';

/** A pick with the player whom it is about; of a matchup it is the picked one. */
export type PickRow = ContestEntrySelection & {question: Question; selectedElement: SelectionElement};

type Question = NonNullable<ContestEntrySelection['question']>;

const positionOf = ({renderType, selectionIndex}: Question) => {
  switch (renderType) {
    case 'matchups':
      return selectionIndex;
    case 'playerMultiLine':
    case 'squad':
    case 'overUnder':
      return 0;
    default:
      return undefined;
  }
};

/** Only entries that run for long have them. Questions that are missing or of a kind that we don't know are left out. */
export function pickRowsOf({type, selections = []}: ContestEntry): PickRow[] {
  if (type !== 'squad' && type !== 'multiLine' && type !== 'evergreen') return [];
  return selections.flatMap(selection => {
    const {question, elements} = selection;
    const selectedElement = question && elements?.[positionOf(question) ?? -1];
    return selectedElement ? [{...selection, question, selectedElement}] : [];
  });
}
