/*
 * Renders both community lists in one scroll view, spins above wins, with tabs that scroll to a
 * section instead of switching the content. `useFetchCommunity` fills the store and the selectors
 * read the lists back, so lists from an earlier visit can show while a refetch runs.
 * `useScrollTabs` receives the scroll position and the offset of the wins, and derives the active
 * tab from them. An absent list leads to a failure message with a retry, whereas an empty one has
 * its own placeholder.
 */
import {useRef, useState, type ComponentRef} from 'react';
import {View} from 'react-native';

import {
  EntryTile,
  LoadFailure,
  LoadingSpinner,
  NoEntries,
  RefreshControl,
  RowErrorBoundary,
  ScrollView,
  Tab,
  Text,
  TrophyIcon,
  UnAuthedOnboardingButtons,
  WheelIcon,
} from '@/components';
import {NavigationHeader} from '@/components/navigationHeader/NavigationHeader';
import {CommunityTabEnum} from '@/constants/presentation';
import {t} from '@/i18n';
import {showFailure} from '@/navigation';
import {useShouldLoadImages} from '@/platform/visibility';
import type {ScreenProps} from '@/platform/navigation/types';
import {selectRecentSpins, selectRecentWins, useReduxSelector} from '@/store';
import {COLORS} from '@/theme';
import {NoResponseError} from '@/utils';

import {styles} from './community.styles';
import {NoSpins} from './NoSpins';
import {RecentSpinsFooter} from './RecentSpinsFooter';
import {SpinTile} from './SpinTile';
import {useFetchCommunity} from './useFetchCommunity';
import {useScrollTabs} from './useScrollTabs';

/**
 * One shared instance is enough, because the store tells only that a list is absent, not which
 * error caused it.
 */
const notLoadedError = new NoResponseError();

/** Shows recent spins and wins of all players. Available without an account. */
export const Community = ({componentId}: ScreenProps) => (
  <NavigationHeader componentId={componentId} style={styles.screen}>
    <CommunityInner componentId={componentId} />
  </NavigationHeader>
);

function CommunityInner({componentId}: Pick<ScreenProps, 'componentId'>) {
  const {fetchCommunity, finishedInitialLoading} = useFetchCommunity();
  const spins = useReduxSelector(selectRecentSpins);
  const wins = useReduxSelector(selectRecentWins);
  const scrollViewRef = useRef<ComponentRef<typeof ScrollView>>(null);
  // Stays 0 until the first layout, so the wins section has no minimum height before that.
  const [scrollViewHeight, setScrollViewHeight] = useState(0);
  const {activeTab, getTabOffset, onScroll, onWinsLayout} = useScrollTabs();
  // The list of wins has many images. If this tab is hidden, wait until the visible tab's images have loaded.
  const shouldRenderWins = useShouldLoadImages();

  // An empty list counts as missing here, since its length is 0. With 3 spins and no wins, the
  // spinner stays until the first load has finished. With 3 spins and 2 wins, the lists show at
  // once.
  const hasSpinsAndWins = spins?.length && wins?.length;
  if (!finishedInitialLoading && !hasSpinsAndWins) {
    return <LoadingSpinner loading />;
  }

  // `fetchCommunity` resolves with the error instead of throwing it. Without this check, a failed
  // pull would leave the old lists in place with no message.
  const refresh = async () => {
    const {error} = await fetchCommunity();
    if (error) showFailure(error);
  };
  // Used for either section. The retry fetches both lists, even if only one is absent.
  const loadFailure = <LoadFailure error={notLoadedError} retry={fetchCommunity} />;
  // Only if both lists are absent does one failure message replace the tabs. An empty list is
  // truthy, so it doesn't count as absent here.
  if (!spins && !wins) {
    return (
      <>
        <UnAuthedOnboardingButtons />
        <View style={styles.loadFailure}>{loadFailure}</View>
      </>
    );
  }

  const getTabProps = (type: CommunityTabEnum) => ({
    type,
    activeTab,
    // Doesn't set the active tab itself. The scrolling reports new positions to `onScroll`, which
    // switches the tab once the wins come close enough to the top.
    onPress: () => scrollViewRef.current?.scrollTo({y: getTabOffset(type), animated: true}),
  });

  return (
    <>
      <UnAuthedOnboardingButtons />
      <View role="tablist" style={styles.tabs}>
        <Tab
          {...getTabProps(CommunityTabEnum.RECENT_SPINS)}
          Icon={WheelIcon}
          i18nKey="community.tabBar.recentSpins"
        />
        <Tab
          {...getTabProps(CommunityTabEnum.RECENT_WINS)}
          Icon={TrophyIcon}
          i18nKey="community.tabBar.recentWins"
        />
      </View>
      <ScrollView
        ref={scrollViewRef}
        refreshControl={<RefreshControl onRefresh={refresh} tintColor={COLORS.PRIMARY_TEXT} />}
        onLayout={({nativeEvent}) => setScrollViewHeight(nativeEvent.layout.height)}
        onScroll={onScroll}
        scrollEventThrottle={8}
        contentContainerStyle={styles.content}
      >
        <Text accessibilityRole="header" style={styles.heading}>
          {t('community.recentSpins.title')}
        </Text>
        {!spins && loadFailure}
        {spins?.map(spin => (
          <RowErrorBoundary key={spin._id} row={spin}>
            <SpinTile spin={spin} />
          </RowErrorBoundary>
        ))}
        {spins?.length === 0 && <NoSpins />}
        <RecentSpinsFooter />
        {/* With this minimum height, even a short list of wins can scroll to the top. */}
        <View onLayout={onWinsLayout} style={[styles.wins, {minHeight: scrollViewHeight}]}>
          <Text accessibilityRole="header" style={styles.heading}>
            {t('community.recentWins.title')}
          </Text>
          {!wins && loadFailure}
          {shouldRenderWins &&
            wins?.map(entry => (
              <RowErrorBoundary key={entry._id} row={entry}>
                <EntryTile
                  entryId={entry._id}
                  overrideEntry={entry}
                  forRecentWins
                  componentId={componentId}
                />
              </RowErrorBoundary>
            ))}
          {wins?.length === 0 && (
            <NoEntries titleKey="recentWins.empty.title" subTitleKey="recentWins.empty.subTitle" />
          )}
        </View>
      </ScrollView>
    </>
  );
}
