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

const neverLoaded = new NoResponseError();

/** What others have won lately, for everybody to see. */
export const Community = ({componentId}: ScreenProps) => (
  <NavigationHeader componentId={componentId} style={styles.screen}>
    <CommunityInner componentId={componentId} />
  </NavigationHeader>
);

function CommunityInner({componentId}: Pick<ScreenProps, 'componentId'>) {
  const {fetchCommunity, finishedInitialLoading} = useFetchCommunity();
  const spins = useReduxSelector(selectRecentSpins);
  const wins = useReduxSelector(selectRecentWins);
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const [height, setHeight] = useState(0);
  const {activeTab, getTabOffset, onScroll, onWinsLayout} = useScrollTabs();
  // They are most of the page, full of pictures, and stand below what is seen first. Many never look.
  const areWinsDue = useShouldLoadImages();

  if (!finishedInitialLoading && !(spins?.length && wins?.length)) {
    return <LoadingSpinner loading />;
  }

  const refresh = async () => {
    const {error} = await fetchCommunity();
    if (error) showFailure(error);
  };
  const missing = <LoadFailure error={neverLoaded} retry={fetchCommunity} />;
  if (!spins && !wins) {
    return (
      <>
        <UnAuthedOnboardingButtons />
        <View style={styles.nothing}>{missing}</View>
      </>
    );
  }

  const tabProps = (type: CommunityTabEnum) => ({
    type,
    activeTab,
    onPress: () => scroller.current?.scrollTo({y: getTabOffset(type), animated: true}),
  });

  return (
    <>
      <UnAuthedOnboardingButtons />
      <View role="tablist" style={styles.tabs}>
        <Tab
          {...tabProps(CommunityTabEnum.RECENT_SPINS)}
          Icon={WheelIcon}
          i18nKey="community.tabBar.recentSpins"
        />
        <Tab
          {...tabProps(CommunityTabEnum.RECENT_WINS)}
          Icon={TrophyIcon}
          i18nKey="community.tabBar.recentWins"
        />
      </View>
      <ScrollView
        ref={scroller}
        refreshControl={<RefreshControl onRefresh={refresh} tintColor={COLORS.PRIMARY_TEXT} />}
        onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
        onScroll={onScroll}
        scrollEventThrottle={8}
        contentContainerStyle={styles.content}
      >
        <Text accessibilityRole="header" style={styles.heading}>
          {t('community.recentSpins.title')}
        </Text>
        {!spins && missing}
        {spins?.map(spin => (
          <RowErrorBoundary key={spin._id} row={spin}>
            <SpinTile spin={spin} />
          </RowErrorBoundary>
        ))}
        {spins?.length === 0 && <NoSpins />}
        <RecentSpinsFooter />
        {/* High enough to reach the top, however few they are. */}
        <View onLayout={onWinsLayout} style={[styles.wins, {minHeight: height}]}>
          <Text accessibilityRole="header" style={styles.heading}>
            {t('community.recentWins.title')}
          </Text>
          {!wins && missing}
          {areWinsDue &&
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
