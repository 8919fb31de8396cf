import {EntryViewTypes} from '@/constants/presentation';
import type {ContestEntry} from '@/services/records';

import {GameScoreEntrySelections} from './GameScoreEntrySelections';
import {MultiSportSelections} from './MultiSportSelections';

type Props = {
  entry: Pick<ContestEntry, 'contestRenderType' | 'gameScoreSelections' | 'multiSportSelections'>;
  view?: EntryViewTypes;
};

/** Shows the picks and results of an entry in a free contest. */
export const FreePicks = ({entry, view = EntryViewTypes.SELF}: Props) => (
  <>
    {entry.contestRenderType === 'gameScore' && (
      <GameScoreEntrySelections selections={entry.gameScoreSelections ?? []} view={view} />
    )}
    {entry.contestRenderType === 'multiSport' && (
      <MultiSportSelections selections={entry.multiSportSelections ?? []} />
    )}
  </>
);
