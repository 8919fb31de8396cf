import {EntryViewTypes} from '@/constants/presentation';
import type {ContestEntry} from '@/services/records';

import {GameScoreEntrySelections} from './GameScoreEntrySelections';
import {MultiSportSelections} from './MultiSportSelections';

type Props = {
  entry: Pick<ContestEntry, 'contestRenderType' | 'gameScoreSelections' | 'multiSportSelections'>;
  view?: EntryViewTypes;
};

/** The picks of an entry in a free contest, with their results. */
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
