import {NavigationHeader} from '@/components/navigationHeader/NavigationHeader';
import type {ScreenProps} from '@/platform/navigation/types';
import {liveEntryStatuses} from '@/services/entryDefaults';

import {ContestTabs} from './ContestTabs';
import {styles} from './ContestTabs.styles';
import {EntriesList} from './EntriesList';
import {SettledEntries} from './SettledEntries';
import {useRealtimeEntries} from './useRealtimeEntries';

/**
 * Shows the signed-in player's open and settled entries. This tab is always mounted, so it also keeps the stored
 * entries up to date for other screens.
 */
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
