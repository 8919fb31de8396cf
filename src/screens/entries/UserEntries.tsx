import {useCallback, useEffect, useState} from 'react';
import {View} from 'react-native';

import {EntryTile, LoadingSpinner, LongList, NoEntries} from '@/components';
import {bothAppearances, showFailure, useNavigation} from '@/navigation';
import type {ScreenProps, StaticOptions} from '@/platform/navigation/types';
import {liveEntryStatuses} from '@/services/entryDefaults';
import type {ContestEntry} from '@/services/records';
import {COLORS} from '@/theme';

import {useFetchEntries} from './useFetchEntries';

import {ContestTabs} from './ContestTabs';
import {themedStyles as tabStyles} from './ContestTabs.styles';
import {themedStyles} from './lists.styles';
import {kindOfEntry} from './rows';
import {SettledEntries} from './SettledEntries';

const renderRow = (entry: ContestEntry) => <EntryTile entryId={entry._id} overrideEntry={entry} />;

function OtherUserEntries({userId}: {userId: string}) {
  const [entries, setEntries] = useState<ContestEntry[]>([]);
  const {fetchEntries, isLoading} = useFetchEntries();
  const {whileHere} = useNavigation();

  const load = useCallback(
    () =>
      whileHere(fetchEntries({userId, statuses: liveEntryStatuses, returnEntries: true})).then(
        ({error, entries: loaded}) => {
          if (error) showFailure(error);
          else if (loaded?.length) setEntries(loaded);
        },
      ),
    [fetchEntries, userId, whileHere],
  );
  useEffect(() => void load(), [load]);

  return (
    <View style={themedStyles.styles.fill}>
      {isLoading && !entries.length ? (
        <LoadingSpinner loading color={COLORS.PRIMARY_TEXT} />
      ) : (
        <LongList
          rows={entries}
          renderRow={renderRow}
          kindOf={kindOfEntry}
          header={<View style={themedStyles.styles.gap} />}
          onRefresh={load}
          isRefreshing={isLoading}
          empty={<NoEntries titleKey="entries.empty.open" subTitleKey="entries.empty.subTitle" hideButton />}
        />
      )}
    </View>
  );
}

/** Another player's entries, as operators see them. */
export const UserEntries = ({userId, componentId}: ScreenProps & {userId: string}) => (
  <View style={tabStyles.styles.screen}>
    <ContestTabs
      open={<OtherUserEntries userId={userId} />}
      history={<SettledEntries componentId={componentId} userId={userId} />}
    />
  </View>
);

const options: StaticOptions = {
  bottomTabs: {visible: false},
  topBar: {background: {color: bothAppearances(COLORS.BRAND_SECONDARY)}},
};
UserEntries.options = options;
