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
  /** Free entries have a history of their own. */
  type?: 'evergreen' | 'pickEm';
  /** Another player's, for operators. */
  userId?: string;
  noAuthi18nKey?: TranslationKey;
  componentId: string;
};

/** What has been settled, from the newest on. */
export function EntryHistory({type = 'evergreen', userId, noAuthi18nKey, componentId}: Props) {
  const isSignedIn = useIsSignedIn();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {isOnFirstPage, ...history} = useEntryHistory({isFree: type === 'pickEm', userId});

  const logRefresh = () => {
    if (isOnFirstPage()) void googleAnalyticsService.logEvent(GAEvents.REFRESH_ENTRY_HISTORY);
  };

  const {refetch, refetchDebounced} = useRefetch(history.refetchLoadedPages);
  useRefetchOnReconnect(() => void refetch());
  const {fetchWalletBalance} = useFetchWalletBalance();
  // A pick that is called off after the payout corrects it.
  useSSEListener(REALTIME_EVENTS.ENTRIES_STATUSES_UPDATED, ({questionId}) => {
    if (!history.rows.some(entry => isAffectedByQuestion(entry, questionId))) return;
    refetchDebounced();
    if (!userId) void fetchWithRetry(fetchWalletBalance);
  });

  const trigger = useReduxSelector(selectRefreshHistoryTrigger);
  const lastTrigger = useRef(trigger);
  useEffect(() => {
    if (trigger === lastTrigger.current) return;
    lastTrigger.current = trigger;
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
        header={<View style={styles.gap} />}
        onRefresh={() => {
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
