/*
 * Lists leagues whose sportsbook updates are stopped, followed by those still being updated.
 * Tapping a row creates or deletes an override, and the lists are then fetched again, which moves
 * the league to the other section if the change succeeded. The rows come from the fetched lists
 * and are never moved locally.
 */
import {useEffect, useState} from 'react';
import {View} from 'react-native';

import {List, LoadFailure, LoadingSpinner, RefreshControl, ScrollView, type ListRow} from '@/components';
import {adminDashboardOptions} from '@/navigation';
import {COLORS} from '@/theme';

import {styles} from '../dashboards/dashboards.styles';
import {useGetRefreshTasks} from './useGetRefreshTasks';
import {useManageOverrides} from './useManageOverrides';

/**
 * Gives an empty section one row that can't be tapped, so the operator sees a message instead of a
 * gap.
 */
const getPlaceholderRows = (text: string): ListRow[] => [
  {key: 'none', text, rightIcon: 'none', disabled: true},
];

/** Lets operators stop and resume sportsbook updates for whole leagues. */
export function SportsbookRefreshTasks() {
  const {activeLeagues, disabledLeagues, isLoaded, initialError, loading, fetchLeagues} =
    useGetRefreshTasks();
  const {createOverride, deleteOverride} = useManageOverrides();
  // Holds several keys, because an operator can tap a second league while the first change is
  // still running.
  const [pendingRows, setPendingRows] = useState<string[]>([]);
  // `void` discards the promise, since an effect may return only a cleanup function or nothing.
  useEffect(() => void fetchLeagues(), [fetchLeagues]);

  // Applies only until the first successful fetch. Later failures leave the lists in place and are
  // reported by `useGetRefreshTasks`.
  if (!isLoaded) {
    return (
      <View style={styles.screen}>
        <LoadingSpinner loading={loading} />
        {initialError && !loading && <LoadFailure error={initialError} retry={() => void fetchLeagues()} />}
      </View>
    );
  }

  /** After a tap, the row is disabled until the lists are refetched, to prevent duplicate changes. */
  const createLeagueRow = (key: string, text: string, sendChange: () => Promise<void>): ListRow => ({
    key,
    text,
    rightIcon: 'none',
    disabled: pendingRows.includes(key),
    onPress: async () => {
      // The updater form works on the latest keys, so overlapping taps don't overwrite each
      // other's entries.
      setPendingRows(keys => [...keys, key]);
      await sendChange();
      // Refetching comes before the key is removed. In the reverse order, the outdated row could
      // be tapped again before the new lists arrive.
      await fetchLeagues();
      setPendingRows(keys => keys.filter(pendingKey => pendingKey !== key));
    },
  });
  // Deleting an override needs its ID, so the ID is also the row key. A league of `nba` gives
  // `Activate NBA Sportsbook Updates`.
  const disabledRows = disabledLeagues.map(({_id: overrideId, league = ''}) =>
    createLeagueRow(`activate:${overrideId}`, `Activate ${league.toUpperCase()} Sportsbook Updates`, () =>
      deleteOverride({overrideId}),
    ),
  );
  // Active leagues are plain, unique names, so the name can serve as the key. The `disable:`
  // prefix keeps these keys apart from the `activate:` ones.
  const activeRows = activeLeagues.map(league =>
    createLeagueRow(`disable:${league}`, `Disable ${league.toUpperCase()} Sportsbook Updates`, () =>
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
              data: disabledRows.length ? disabledRows : getPlaceholderRows('No Disabled Sportsbook Leagues'),
            },
            {
              key: 'activeLeagues',
              data: activeRows.length ? activeRows : getPlaceholderRows('All Leagues Currently Disabled'),
            },
          ]}
        />
      </ScrollView>
    </View>
  );
}
SportsbookRefreshTasks.options = adminDashboardOptions({title: 'Sportsbook Tasks'});
