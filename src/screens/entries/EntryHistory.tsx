/*
 * Shows settled entries page by page and decides when the loaded pages must be fetched again.
 * `useEntryHistory` holds the rows and paging, and most of its result is spread into `LongList`.
 * Reconnects, question events and the store's refresh trigger all lead to `refetchLoadedPages`
 * through `useRefetch`.
 */
import {useCallback, useEffect, useRef} from 'react';
import {View} from 'react-native';

import {EntryTile, LongList, NoEntries} from '@/components';
import {GAEvents} from '@/constants/analytics';
import type {TranslationKey} from '@/i18n';
import {useFetchWalletBalance} from '@/operations';
import {REALTIME_EVENTS, useSSEListener} from '@/realtime';
import {fetchWithRetry} from '@/screens/shared/fetchWithRetry';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useGoogleAnalyticsService} from '@/services';
import type {ContestEntry} from '@/services/records';
import {selectRefreshHistoryTrigger, useIsSignedIn, useReduxSelector} from '@/store';
import {isAffectedByQuestion} from '@/utils';

import {styles} from './lists.styles';
import {NoAuth} from './NoAuth';
import {getEntryItemType} from './getEntryItemType';
import {useEntryHistory} from './useEntryHistory';

type Props = {
  /** `pickEm` lists free entries, and `evergreen` lists all paid entries. */
  type?: 'evergreen' | 'pickEm';
  /** Defaults to the signed-in player. Only operators can see other players' entries. */
  userId?: string;
  /** Message for signed-out users. */
  noAuthi18nKey?: TranslationKey;
  componentId: string;
};

/** Lists a player's settled entries, newest first. */
export function EntryHistory({type = 'evergreen', userId, noAuthi18nKey, componentId}: Props) {
  const isSignedIn = useIsSignedIn();
  const googleAnalyticsService = useGoogleAnalyticsService();
  // `isOnFirstPage` is taken out because the remaining properties are passed on to `LongList`.
  const {isOnFirstPage, ...history} = useEntryHistory({isFree: type === 'pickEm', userId});

  const logRefresh = () => {
    if (isOnFirstPage()) void googleAnalyticsService.logEvent(GAEvents.REFRESH_ENTRY_HISTORY);
  };

  const {refetch, refetchDebounced} = useRefetch(history.refetchLoadedPages);
  useRefetchOnReconnect(() => void refetch());
  const {fetchWalletBalance} = useFetchWalletBalance();
  // Canceling a question can change the payouts of settled entries.
  useSSEListener(REALTIME_EVENTS.ENTRIES_STATUSES_UPDATED, ({questionId}) => {
    // Checks only the rows loaded so far; an event for a question in none of them causes no
    // request.
    const isHistoryAffected = history.rows.some(entry => isAffectedByQuestion(entry, questionId));
    if (!isHistoryAffected) return;
    refetchDebounced();
    // With a `userId` the list belongs to another player, so the signed-in player's balance is
    // left alone.
    if (!userId) void fetchWithRetry(fetchWalletBalance);
  });

  const refreshTrigger = useReduxSelector(selectRefreshHistoryTrigger);
  // Starts at the current trigger value, so mounting does not count as a refresh request.
  const lastTrigger = useRef(refreshTrigger);
  // Has no dependency array, so it runs after each render with the latest callbacks. The ref
  // comparison limits the work to once per trigger change.
  useEffect(() => {
    if (refreshTrigger === lastTrigger.current) return;
    // Stored before the sign-in check, so a trigger that arrives while signed out is dropped and
    // not replayed after login.
    lastTrigger.current = refreshTrigger;
    if (userId || !isSignedIn) return;
    logRefresh();
    void refetch();
  });

  const renderRow = useCallback(
    (entry: ContestEntry) => (
      <EntryTile entryId={entry._id} overrideEntry={entry} forHistory componentId={componentId} />
    ),
    [componentId],
  );

  if (!isSignedIn) return <NoAuth i18nKey={noAuthi18nKey} />;
  return (
    <View style={styles.fill}>
      <LongList
        {...history}
        renderRow={renderRow}
        getRowType={getEntryItemType}
        header={<View style={styles.topSpacing} />}
        onRefresh={() => {
          // Comes before the refresh, so `isOnFirstPage` is read before new loading starts.
          logRefresh();
          return history.refresh();
        }}
        empty={
          <NoEntries
            titleKey="entries.empty.history"
            subTitleKey="entries.empty.subTitle"
            hideButton={Boolean(userId)}
          />
        }
      />
    </View>
  );
}
