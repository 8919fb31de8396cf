import {useEffect} from 'react';
import {View} from 'react-native';

import {
  LoadingSpinner,
  ModalHeader,
  RefreshControl,
  RowErrorBoundary,
  ScrollView,
  ShareIcon,
  SquadProgressBar,
  Text,
} from '@/components';
import {GAEvents} from '@/constants/analytics';
import {EntryViewTypes} from '@/constants/presentation';
import {tSSR} from '@/i18n';
import type {ScreenProps} from '@/platform/navigation/types';
import {FreePicks} from '@/screens/shared/freePicks/FreePicks';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useGoogleAnalyticsService} from '@/services';
import type {ContestEntry} from '@/services/records';
import {selectUserId, useAppDispatch, useReduxSelector} from '@/store';
import {setViewedWin} from '@/store/ui';
import {COLORS, scaledWidth} from '@/theme';

import {styles as card} from './entryCard.styles';
import {styles} from './EntryModal.styles';
import {EntryModalHeader} from './EntryModalHeader';
import {EntryModalSelection} from './EntryModalSelection';
import {EntryWinConfettiLotti} from './EntryWinConfettiLotti';
import {LeaderboardStandings} from './LeaderboardStandings';
import {PickEmEntryModalHeader} from './PickEmEntryModalHeader';
import {getPickRows} from './pickRows';
import {angleColor} from './selections.styles';
import {SquadSummary} from './SquadSummary';
import {useFetchModalEntry} from './useFetchModalEntry';
import {useShareEntry} from './useShareEntry';
import {useShownEntry} from './useShownEntry';

const createShareButton = (onPress: () => void, disabled: boolean) => ({
  accessibilityLabel: 'Share',
  icon: <ShareIcon width={scaledWidth(22)} color={angleColor} />,
  onPress,
  disabled,
});

const indicatorsWithConfetti = ['win', 'safetyNetWin', 'freeCoverageWin'];

type Props = ScreenProps & {
  entryId: string;
  contestId: string;
  /** Shown until the entry is in the store. Also skips the initial fetch. */
  overrideEntry?: ContestEntry;
  /** Shows `overrideEntry` instead of the stored entry. Set this for settled entries. */
  forHistory?: boolean;
  /** Defaults to `SELF` for the signed-in player's entries, and to `OTHERS` for all others. */
  view?: EntryViewTypes;
  /** The entry's owner, if it's another player. Links may pass a string, which is ignored. */
  user?: ContestEntry['user'] | string | null;
};

/** Shows an entry's fee, payout, picks, and results. */
export function EntryModal({
  entryId,
  contestId,
  overrideEntry,
  forHistory,
  view: viewProp,
  user,
  instanceId,
}: Props) {
  const entry = useShownEntry({entryId, contestId, overrideEntry, forHistory});
  const isOwnEntry = useReduxSelector(selectUserId) === entry?.userId;
  const defaultView = isOwnEntry ? EntryViewTypes.SELF : EntryViewTypes.OTHERS;
  const view = viewProp ?? defaultView;
  const isOwnView = view === EntryViewTypes.SELF;
  const {isLoading, refresh} = useFetchModalEntry({
    entryId,
    contestId,
    hasInitialEntry: Boolean(forHistory || overrideEntry),
  });
  useMarkWinAsViewed(entry);
  useLogEntryView(entry, view);

  const googleAnalyticsService = useGoogleAnalyticsService();
  const {share, isSharing, entryRef} = useShareEntry(entry);

  const refreshAndLog = async () => {
    await refresh();
    void googleAnalyticsService.logEvent(GAEvents.REFRESH_ENTRY, {
      entryType: entry?.type,
      entryPrizeType: entry?.entryPrizeType,
    });
  };

  // Use the `instanceId`, because several open entry modals can share a `componentId`.
  const header = (
    <ModalHeader
      componentId={instanceId}
      showLogo
      style={styles.modalHeader}
      rightButton={entry && isOwnView ? createShareButton(share, isSharing) : undefined}
    />
  );
  const spinner = (
    <View style={styles.fill}>
      <LoadingSpinner loading={isLoading} color={COLORS.SECONDARY_TEXT} />
    </View>
  );
  if (!entry) {
    return (
      <View style={card.container}>
        {header}
        {spinner}
      </View>
    );
  }

  const isEntryFinal = entry.status === 'closed' || entry.status === 'canceled';
  const Header = entry.type === 'pickEm' ? PickEmEntryModalHeader : EntryModalHeader;
  const userFromProps = typeof user === 'object' ? user : undefined;
  const hasConfetti = isOwnView && indicatorsWithConfetti.includes(entry.indicator);
  return (
    <View style={card.container}>
      {header}
      <View ref={entryRef} collapsable={false} style={styles.sharedView}>
        <RowErrorBoundary row={entry}>
          <Header entry={entry} view={view} user={userFromProps ?? entry.user} isEntryFinal={isEntryFinal} />
        </RowErrorBoundary>
        <View style={card.separator} />
        {isLoading ? (
          spinner
        ) : (
          <ScrollView
            reachesScreenBottom
            style={styles.fill}
            contentContainerStyle={styles.content}
            refreshControl={
              <RefreshControl
                enabled={!isEntryFinal}
                onRefresh={refreshAndLog}
                tintColor={COLORS.PRIMARY_TEXT}
              />
            }
          >
            <Picks entry={entry} view={view} />
            <Footer footer={entry.footer} isOwnView={isOwnView} />
          </ScrollView>
        )}
      </View>
      {hasConfetti && <EntryWinConfettiLotti entryId={entryId} />}
    </View>
  );
}

/** Marks a win as viewed when the modal closes or the entry changes, so the confetti plays only once. */
function useMarkWinAsViewed(entry?: ContestEntry) {
  const dispatch = useAppDispatch();
  useEffect(
    () => () => {
      if (entry?.indicator === 'win') dispatch(setViewedWin({entryId: entry._id}));
    },
    [entry, dispatch],
  );
}

function useLogEntryView(entry: ContestEntry | undefined, entryView: EntryViewTypes) {
  const googleAnalyticsService = useGoogleAnalyticsService();
  useEffect(() => {
    if (!entry) return;
    void googleAnalyticsService.logEvent(GAEvents.VIEW_ENTRY, {
      entryId: entry._id,
      entryType: entry.type,
      entryPrizeType: entry.entryPrizeType,
      entryStatus: entry.status,
      entryView,
    });
  }, [entry, entryView, googleAnalyticsService]);
}

function Picks({entry, view}: {entry: ContestEntry; view: EntryViewTypes}) {
  if (entry.type === 'pickEm') {
    return (
      <>
        <FreePicks entry={entry} view={view} />
        {view === EntryViewTypes.SELF && (
          <LeaderboardStandings contestId={entry.contestId} entryPass={entry.pass} />
        )}
      </>
    );
  }
  const {type, status, progressBar, summary} = entry;
  return (
    <>
      {type === 'squad' && progressBar && (
        <View style={styles.squadBar}>
          <SquadProgressBar {...progressBar} entryStatus={status} />
        </View>
      )}
      {type === 'squad' && summary && <SquadSummary {...summary} />}
      {getPickRows(entry).map((selection, index) => (
        <RowErrorBoundary key={index} row={selection}>
          <EntryModalSelection selection={selection} entryType={type} />
        </RowErrorBoundary>
      ))}
    </>
  );
}

function Footer({footer, isOwnView}: Pick<ContestEntry, 'footer'> & {isOwnView: boolean}) {
  const isAdmin = useIsAdmin();
  const rewardFooter = isOwnView ? footer?.rewardFooter : undefined;
  const timestamp = isOwnView || isAdmin ? footer?.timestamp : undefined;
  const lines = [rewardFooter, timestamp].filter(Boolean);
  return (
    <View style={styles.footer}>
      {lines.map((line, index) => (
        <Text key={index} style={styles.footerText}>
          {tSSR(line)}
        </Text>
      ))}
    </View>
  );
}
