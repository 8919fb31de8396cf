import {NavigationHeader} from '@/components/navigationHeader/NavigationHeader';
import type {ScreenProps} from '@/platform/navigation/types';
import {liveEntryStatuses} from '@/services/entryDefaults';

import {ContestTabs} from './ContestTabs';
import {styles} from './ContestTabs.styles';
import {EntriesList} from './EntriesList';
import {SettledEntries} from './SettledEntries';
import {useRealtimeEntries} from './useRealtimeEntries';

/** The player's own entries. It exists from the start, behind the first tab, and keeps them live from then on. */
export function MyContests({componentId}: ScreenProps) {
  useRealtimeEntries();
  return (
    <NavigationHeader componentId={componentId} style={styles.screen}>
      <ContestTabs
        open={
          <EntriesList
            statuses={liveEntryStatuses}
            noAuthi18nKey="entries.unAuthenticated.open"
            componentId={componentId}
          />
        }
        history={<SettledEntries componentId={componentId} />}
      />
    </NavigationHeader>
  );
}
