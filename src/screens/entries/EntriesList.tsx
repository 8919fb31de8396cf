/*
 * Draws the open entries and lets the player refetch them. `useFetchEntries` runs the request,
 * `useEntries` supplies the rows, and the sign-in and loading flags choose between the sign-up
 * prompt, a spinner and the list. The same rows feed the tab badge.
 */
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

/**
 * Given to the list when global loading has ended but no entries were loaded, so a failed load
 * offers a retry instead of looking like an empty list. One shared instance keeps the prop
 * identical between renders.
 */
const notLoadedError = new NoResponseError();

/** Shows the number of active entries as a badge in the bottom bar. */
function useUpdateTabBadge(entries: ContestEntry[]) {
  const {mergeOptions} = useNavigation(NAVIGATION_ROOTS.MY_CONTESTS);
  const liveEntryCount = entries.filter(({status}) => status === 'active').length;
  const badge = formatMyContestsBadge({liveEntryCount});
  // Depends on the formatted badge rather than on `entries`, so an update that leaves the text
  // unchanged does not touch the navigation options.
  useEffect(() => mergeOptions({bottomTab: {badge}}), [badge, mergeOptions]);
}

type Props = {
  statuses: EntryStatus[];
  /** Message for signed-out users. */
  noAuthi18nKey?: TranslationKey;
  componentId: string;
};

/** Lists the signed-in player's stored entries. `useRealtimeEntries` keeps them up to date. */
export function EntriesList({statuses, noAuthi18nKey, componentId}: Props) {
  const isSignedIn = useIsSignedIn();
  const isLoadingGlobal = useReduxSelector(selectIsLoadingGlobal);
  const areEntriesLoaded = useReduxSelector(selectAreEntriesLoaded);
  const {entries} = useEntries(statuses);
  const {fetchEntries, isLoading} = useFetchEntries();
  const googleAnalyticsService = useGoogleAnalyticsService();
  useUpdateTabBadge(entries);

  const renderRow = useCallback(
    ({_id}: ContestEntry) => <EntryTile entryId={_id} componentId={componentId} />,
    [componentId],
  );
  const refresh = async () => {
    // If this rejects, no event is logged. Both the retry button and pull-to-refresh come through
    // here.
    const result = await fetchEntries({statuses, overwrite: true});
    void googleAnalyticsService.logEvent(GAEvents.REFRESH_ENTRIES);
    return result;
  };

  // Must stay below the hooks, because React needs the same hooks to run on each render, signed in
  // or not.
  if (!isSignedIn) return <NoAuth i18nKey={noAuthi18nKey} />;
  // `isLoadingGlobal` can stay true after the entries have loaded, because it also covers other data.
  const isInitialLoad = isLoadingGlobal && !areEntriesLoaded;
  // With rows on screen, a refresh leaves the list in place; only an empty list gives way to the
  // spinner.
  const isLoadingEmptyList = isLoading && !entries.length;
  if (isInitialLoad || isLoadingEmptyList) {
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
        header={<View style={styles.topSpacing} />}
        error={areEntriesLoaded ? null : notLoadedError}
        retry={() => void refresh()}
        onRefresh={refresh}
        empty={<NoEntries titleKey="entries.empty.open" subTitleKey="entries.empty.subTitle" />}
      />
    </View>
  );
}
