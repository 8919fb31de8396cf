/*
 * Shows one player's open and settled entries to somebody else, using the same tabs as the
 * player's own screen. Open entries come straight from paged responses instead of the store, and
 * `userId` is handed to both tabs so that each requests the right player.
 */
import {View} from 'react-native';

import {EntryTile, LongList, NoEntries, usePagedRows} from '@/components';
import {toAppearanceColor} from '@/navigation';
import type {ScreenProps, StaticOptions} from '@/platform/navigation/types';
import {liveEntryStatuses} from '@/services/entryDefaults';
import type {ContestEntry} from '@/services/records';
import {COLORS} from '@/theme';

import {ContestTabs} from './ContestTabs';
import {styles as tabStyles} from './ContestTabs.styles';
import {styles} from './lists.styles';
import {getEntryItemType} from './getEntryItemType';
import {SettledEntries} from './SettledEntries';
import {useFetchEntries} from './useFetchEntries';

/**
 * Passes the whole entry, because the store does not hold other players' entries and an id alone
 * would find nothing. It depends on no props, so it can live outside the component and keep its
 * identity.
 */
const renderRow = (entry: ContestEntry) => <EntryTile entryId={entry._id} overrideEntry={entry} />;

function OtherUserEntries({userId}: {userId: string}) {
  const {fetchEntries} = useFetchEntries();
  const entries = usePagedRows({
    params: {userId, statuses: liveEntryStatuses, returnEntries: true},
    fetchPage: fetchEntries,
    // Reads the rows from the response itself, which is why the parameters ask for the entries to
    // be returned.
    getRows: response => response.entries,
  });
  return (
    <View style={styles.fill}>
      <LongList
        {...entries}
        renderRow={renderRow}
        getRowType={getEntryItemType}
        header={<View style={styles.topSpacing} />}
        onRefresh={entries.refresh}
        empty={<NoEntries titleKey="entries.empty.open" subTitleKey="entries.empty.subTitle" hideButton />}
      />
    </View>
  );
}

/** Lets operators view another player's entries. */
export const UserEntries = ({userId, componentId}: ScreenProps & {userId: string}) => (
  <View style={tabStyles.screen}>
    <ContestTabs
      open={<OtherUserEntries userId={userId} />}
      history={<SettledEntries componentId={componentId} userId={userId} />}
    />
  </View>
);

const options: StaticOptions = {
  bottomTabs: {visible: false},
  topBar: {background: {color: toAppearanceColor(COLORS.BRAND_SECONDARY)}},
};
// The options are a static property of the component, so they apply to the screen as a whole and
// not to one player.
UserEntries.options = options;
