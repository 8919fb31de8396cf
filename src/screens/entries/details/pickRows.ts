import type {ContestEntry, ContestEntrySelection, SelectionElement} from '@/services/records';

/** A pick with the player whom it is about; of a matchup it is the picked one. */
export type PickRow = ContestEntrySelection & {selectedElement: SelectionElement};

const positionOf = ({renderType, selectionIndex}: ContestEntrySelection['question']) => {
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

/** Only entries that run for long have them. Kinds of questions that we don't know are left out. */
export function pickRowsOf({type, selections = []}: ContestEntry): PickRow[] {
  if (type !== 'squad' && type !== 'multiLine' && type !== 'evergreen') return [];
  return selections.flatMap(selection => {
    const selectedElement = selection.elements?.[positionOf(selection.question) ?? -1];
    return selectedElement ? [{...selection, selectedElement}] : [];
  });
}
