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

const shareButton = (onPress: () => void, disabled: boolean) => ({
  accessibilityLabel: 'Share',
  icon: <ShareIcon width={scaledWidth(22)} color={angleColor} />,
  onPress,
  disabled,
});

const celebrated = ['win', 'safetyNetWin', 'freeCoverageWin'];

type Props = ScreenProps & {
  entryId: string;
  contestId: string;
  /** As the list has it that it is opened from; then nothing is loaded. */
  overrideEntry?: ContestEntry;
  /** What is over is shown as the list has it. */
  forHistory?: boolean;
  /** Decided by whose entry it is when left out, as links do. */
  view?: EntryViewTypes;
  /** Who played it, when somebody else did. Links may name anything here. */
  user?: ContestEntry['user'] | string | null;
};

/** One entry with all there is to know about it. */
export function EntryModal({
  entryId,
  contestId,
  overrideEntry,
  forHistory,
  view: givenView,
  user,
  instanceId,
}: Props) {
  const entry = useShownEntry({entryId, contestId, overrideEntry, forHistory});
  const isPlayers = useReduxSelector(selectUserId) === entry?.userId;
  const view = givenView ?? (isPlayers ? EntryViewTypes.SELF : EntryViewTypes.OTHERS);
  const isOwn = view === EntryViewTypes.SELF;
  const {isLoading, isRefreshing, refresh} = useFetchModalEntry({
    entryId,
    contestId,
    hasInitialEntry: Boolean(forHistory || overrideEntry),
  });
  useMarkedWin(entry);
  useLoggedView(entry, view);

  const googleAnalyticsService = useGoogleAnalyticsService();
  const {share, isSharing, entryRef} = useShareEntry(entry);

  const refreshAndLog = async () => {
    await refresh();
    void googleAnalyticsService.logEvent(GAEvents.REFRESH_ENTRY, {
      entryType: entry?.type,
      entryPrizeType: entry?.entryPrizeType,
    });
  };

  // The same screen may be open twice: each closes itself.
  const header = (
    <ModalHeader
      componentId={instanceId}
      showLogo
      style={styles.modalHeader}
      rightButton={entry && isOwn ? shareButton(share, isSharing) : undefined}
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
  return (
    <View style={card.container}>
      {header}
      <View ref={entryRef} collapsable={false} style={styles.shared}>
        <RowErrorBoundary row={entry}>
          <Header
            entry={entry}
            view={view}
            user={typeof user === 'object' && user ? user : entry.user}
            isEntryFinal={isEntryFinal}
          />
        </RowErrorBoundary>
        <View style={card.separator} />
        {isLoading && !isRefreshing ? (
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
            <Footer footer={entry.footer} isOwn={isOwn} />
          </ScrollView>
        )}
      </View>
      {isOwn && celebrated.includes(entry.indicator) && <EntryWinConfettiLotti entryId={entryId} />}
    </View>
  );
}

/** A win is celebrated until the player has looked at it: until it changes, or its modal closes. */
function useMarkedWin(entry?: ContestEntry) {
  const dispatch = useAppDispatch();
  useEffect(
    () => () => {
      if (entry?.indicator === 'win') dispatch(setViewedWin({entryId: entry._id}));
    },
    [entry, dispatch],
  );
}

function useLoggedView(entry: ContestEntry | undefined, entryView: EntryViewTypes) {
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

type Shown = {entry: ContestEntry; view: EntryViewTypes};

function Picks({entry, view}: Shown) {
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

function Footer({footer, isOwn}: Pick<ContestEntry, 'footer'> & {isOwn: boolean}) {
  const isAdmin = useIsAdmin();
  const lines = [isOwn && footer?.rewardFooter, (isOwn || isAdmin) && footer?.timestamp].filter(Boolean);
  return (
    <View style={styles.footer}>
      {lines.map((line, index) => (
        <Text key={index} style={styles.footerText}>
          {tSSR(line || undefined)}
        </Text>
      ))}
    </View>
  );
}
