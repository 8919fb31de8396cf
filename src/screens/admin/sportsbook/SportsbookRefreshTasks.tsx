import {useEffect, useState} from 'react';
import {View} from 'react-native';

import {List, LoadFailure, LoadingSpinner, RefreshControl, ScrollView, type ListRow} from '@/components';
import {adminDashboardOptions} from '@/navigation';
import {COLORS} from '@/theme';

import {styles} from '../dashboards/dashboards.styles';
import {useGetRefreshTasks} from './useGetRefreshTasks';
import {useManageOverrides} from './useManageOverrides';

const none = (text: string): ListRow[] => [{key: 'none', text, rightIcon: 'none', disabled: true}];

/** Stops and resumes the updates of whole leagues. */
export function SportsbookRefreshTasks() {
  const {activeLeagues, disabledLeagues, isLoaded, initialError, loading, fetchLeagues} =
    useGetRefreshTasks();
  const {createOverride, deleteOverride} = useManageOverrides();
  const [changing, setChanging] = useState<string[]>([]);
  useEffect(() => void fetchLeagues(), [fetchLeagues]);

  if (!isLoaded) {
    return (
      <View style={styles.screen}>
        <LoadingSpinner loading={loading} />
        {initialError && !loading && <LoadFailure error={initialError} retry={() => void fetchLeagues()} />}
      </View>
    );
  }

  /** Until the list is true again, a second press would send the same change once more. */
  const leagueRow = (key: string, text: string, change: () => Promise<void>): ListRow => ({
    key,
    text,
    rightIcon: 'none',
    disabled: changing.includes(key),
    onPress: async () => {
      setChanging(keys => [...keys, key]);
      await change();
      await fetchLeagues();
      setChanging(keys => keys.filter(other => other !== key));
    },
  });
  const disabledRows = disabledLeagues.map(({_id: overrideId, league = ''}) =>
    leagueRow(`activate:${overrideId}`, `Activate ${league.toUpperCase()} Sportsbook Updates`, () =>
      deleteOverride({overrideId}),
    ),
  );
  const activeRows = activeLeagues.map(league =>
    leagueRow(`disable:${league}`, `Disable ${league.toUpperCase()} Sportsbook Updates`, () =>
      createOverride({league}),
    ),
  );

  return (
    <View style={styles.screen}>
      <ScrollView
        refreshControl={<RefreshControl onRefresh={fetchLeagues} tintColor={COLORS.PRIMARY_TEXT} />}
      >
        <List
          data={[
            {
              key: 'disabledLeagues',
              data: disabledRows.length ? disabledRows : none('No Disabled Sportsbook Leagues'),
            },
            {
              key: 'activeLeagues',
              data: activeRows.length ? activeRows : none('All Leagues Currently Disabled'),
            },
          ]}
        />
      </ScrollView>
    </View>
  );
}
SportsbookRefreshTasks.options = adminDashboardOptions({title: 'Sportsbook Tasks'});
