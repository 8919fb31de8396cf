import {useCallback, useEffect} from 'react';
import {View} from 'react-native';

import {EntryTile, LoadingSpinner, LongList, NoEntries} from '@/components';
import {GAEvents} from '@/constants/analytics';
import type {EntryStatus} from '@/constants/schema';
import {NAVIGATION_ROOTS} from '@/constants/screens';
import type {TranslationKey} from '@/i18n';
import {useNavigation} from '@/navigation';
import {useGoogleAnalyticsService} from '@/services';
import type {ContestEntry} from '@/services/records';
import {selectAreEntriesLoaded, selectIsLoadingGlobal, useIsSignedIn, useReduxSelector} from '@/store';
import {formatMyContestsBadge, NoResponseError} from '@/utils';

import {styles} from './lists.styles';
import {NoAuth} from './NoAuth';
import {getEntryItemType} from './getEntryItemType';
import {useEntries} from './useEntries';
import {useFetchEntries} from './useFetchEntries';

const neverLoaded = new NoResponseError();

/** The tab tells how many entries are being played, whichever tab is in front. */
function useTabBadge(entries: ContestEntry[]) {
  const {mergeOptions} = useNavigation(NAVIGATION_ROOTS.MY_CONTESTS);
  const badge = formatMyContestsBadge({
    liveEntryCount: entries.filter(({status}) => status === 'active').length,
  });
  useEffect(() => mergeOptions({bottomTab: {badge}}), [badge, mergeOptions]);
}

type Props = {statuses: EntryStatus[]; noAuthi18nKey?: TranslationKey; componentId: string};

/** The signed-in player's entries as the store has them, which live events keep fresh. */
export function EntriesList({statuses, noAuthi18nKey, componentId}: Props) {
  const isSignedIn = useIsSignedIn();
  const isLoadingGlobal = useReduxSelector(selectIsLoadingGlobal);
  const areEntriesKnown = useReduxSelector(selectAreEntriesLoaded);
  const {entries} = useEntries(statuses);
  const {fetchEntries, isLoading} = useFetchEntries();
  const googleAnalyticsService = useGoogleAnalyticsService();
  useTabBadge(entries);

  const renderRow = useCallback(
    ({_id}: ContestEntry) => <EntryTile entryId={_id} componentId={componentId} />,
    [componentId],
  );
  const refresh = async () => {
    const outcome = await fetchEntries({statuses, overwrite: true});
    void googleAnalyticsService.logEvent(GAEvents.REFRESH_ENTRIES);
    return outcome;
  };

  if (!isSignedIn) return <NoAuth i18nKey={noAuthi18nKey} />;
  // Another read may hold up the rest.
  const isAwaited = isLoadingGlobal && !areEntriesKnown;
  if (isAwaited || (isLoading && !entries.length)) {
    return (
      <View style={styles.fill}>
        <LoadingSpinner loading />
      </View>
    );
  }
  return (
    <View style={styles.fill}>
      <LongList
        rows={entries}
        renderRow={renderRow}
        getRowType={getEntryItemType}
        header={<View style={styles.gap} />}
        error={areEntriesKnown ? null : neverLoaded}
        retry={() => void refresh()}
        onRefresh={refresh}
        empty={<NoEntries titleKey="entries.empty.open" subTitleKey="entries.empty.subTitle" />}
      />
    </View>
  );
}
