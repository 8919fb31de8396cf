/*
 * Chooses the results section of an entry by its type and hands each bar just the fields it needs.
 * Types without a section of their own render nothing.
 */
import {View} from 'react-native';

import type {ContestEntry} from '@/services/records';

import {styles} from './entries.styles';
import {EvergreenResultsBar, getTilePicks, PickEmResultsBar} from './ResultsBars';
import {SquadProgressBar} from './SquadProgressBar';

/** Results at the bottom of an entry tile. */
export function EntryResults({entry}: {entry: ContestEntry}) {
  const {type, status, indicator, header, selections, progressBar} = entry;
  switch (type) {
    case 'pickEm':
      // An upcoming entry, for example, gets no bar here, although the tile around it still shows.
      if (status !== 'active' && status !== 'closed') return null;
      return <PickEmResultsBar standing={header.standing} score={header.score} indicator={indicator} />;
    case 'evergreen':
    case 'multiLine':
      return <EvergreenResultsBar selections={getTilePicks(selections)} indicator={indicator} />;
    case 'squad':
      // Leaving before the divider is drawn avoids a line with nothing below it.
      if (!progressBar) return null;
      return (
        <>
          <View style={styles.divider} />
          <View style={styles.squad}>
            <SquadProgressBar {...progressBar} entryStatus={status} showIndicator />
          </View>
        </>
      );
    default:
      return null;
  }
}
