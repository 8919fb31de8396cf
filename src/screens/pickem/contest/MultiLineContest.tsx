/*
 * Loads a contest and shows it as league tabs over a page switcher, with the entry bar at the
 * bottom. `Contest` owns the fetching and the side effects, and chooses between the leagues, a
 * reload prompt and a spinner. `Leagues` ties tabs, pages and header together: `useLeagueTabs`
 * keeps the active index matched to the sections, and that index drives the tab bar, the switcher
 * and the header. A rising `tabsVersion` remounts the pages whenever the tabs really change.
 */
import {deepEqual} from 'fast-equals';
import {useCallback, useEffect, useMemo, useState} from 'react';
import {Keyboard, View} from 'react-native';
import Animated from 'react-native-reanimated';

import {LeaguesTabBar, LoadingSpinner, PageSwitcher, prizeConfigs, ReloadPicks} from '@/components';
import {Product} from '@/constants/edition';
import {ContestRenderTypes, EverGreenSectionTypes, LeagueStatus, QuestionStatus} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {useIsScreenInView, useNavigation} from '@/navigation';
import {useShowDroppedPicks} from '@/screens/shared/review/useShowDroppedPicks';
import {useConfigService} from '@/services';
import type {ContestAdvertisement, MultiLineSectionType} from '@/services/records';
import {
  selectMultiLinePrizeProperties,
  selectShownMultiLineFtue,
  selectShownWheelsFTUE,
  useAppDispatch,
  useIsSignedIn,
  useReduxSelector,
} from '@/store';
import {setViewingPickEmLobby} from '@/store/ui';

import {MultiLineBottomBar} from '../bottomBar/MultiLineBottomBar';
import {EmptySection} from '../lines/EmptySection';
import {remapActiveTab} from './remapActiveTab';
import {styles} from './MultiLineContest.styles';
import {MultiLineSection} from './MultiLineSection';
import {useGetMultiLineContest} from './useGetMultiLineContest';
import {useHeaderHandler} from './useHeaderHandler';

type Props = {
  contestId: string;
  contestAdvertisement?: ContestAdvertisement;
  /** Status of the questions to show. Only operators see questions that aren't available. */
  questionStatus?: QuestionStatus;
  contestRenderType?: ContestRenderTypes;
};

/**
 * The props after their defaults are filled in, so the hooks below don't have to handle
 * `undefined`.
 */
type ContestView = Required<Pick<Props, 'contestId' | 'contestRenderType' | 'questionStatus'>>;

/** Shows the questions of a contest, with a tab for each league. Remounts when the contest ID changes. */
export function MultiLineContest(props: Props) {
  // The key gives each contest fresh state, so an active tab or scroll request doesn't carry over
  // to the next one.
  return <Contest key={props.contestId} {...props} />;
}

function Contest({
  contestId,
  contestAdvertisement,
  questionStatus = QuestionStatus.available,
  contestRenderType = ContestRenderTypes.multiLine,
}: Props) {
  // This is a new object on every render, which is why `useOpenTutorial` lists its fields, not the
  // object, as effect dependencies.
  const contestView = {contestId, contestRenderType, questionStatus};
  const {contest, error, fetchContest, refetchContest} = useGetMultiLineContest(contestView);
  // Shared by the polling and the lists' refresh. It needs a stable identity, because a new one
  // would restart the polling timer.
  const reload = useCallback(async () => {
    await fetchContest({setTab: false});
  }, [fetchContest]);
  useEffect(() => {
    void refetchContest();
  }, [refetchContest]);
  usePollingForOperators(reload);
  useTrackPickEmView(contestRenderType);
  useOpenTutorial(contestView);
  useShowDroppedPicks(contestView);

  // Checked before the error, so a failed reload doesn't replace leagues that are still held.
  if (contest?.sections?.length) {
    return (
      <Leagues
        {...contestView}
        sections={contest.sections}
        contestAdvertisement={contestAdvertisement}
        onRefresh={reload}
      />
    );
  }
  // A contest without sections and a failed request share this prompt. The spinner is left for the
  // time when there is neither a contest nor an error.
  if (contest || error) return <ReloadPicks error={error} onPress={() => refetchContest(1)} />;
  return (
    <View style={styles.screen}>
      <LoadingSpinner loading />
    </View>
  );
}

/** Polls the contest for operators, because they don't receive a realtime event for every changed question. */
function usePollingForOperators(reload: () => Promise<void>) {
  const configService = useConfigService();
  useEffect(() => {
    if (!Product.select({default: false, global: true})) return;
    const interval = configService.getValue('defaults.settings.polling.globalMultiLine', 30_000);
    // By default the first poll comes 30 seconds after mounting; the initial load is up to
    // `Contest`.
    const timer = setInterval(() => void reload(), interval);
    return () => clearInterval(timer);
  }, [configService, reload]);
}

/** Stores whether the pick'em game is in view. Also closes the keyboard when the screen comes into view. */
function useTrackPickEmView(contestRenderType: ContestRenderTypes) {
  const dispatch = useAppDispatch();
  const isInView = useIsScreenInView();
  useEffect(() => {
    if (!isInView) return;
    Keyboard.dismiss();
    // Other render types close the keyboard too, but leave the stored flag alone.
    if (contestRenderType !== ContestRenderTypes.multiLine) return;
    dispatch(setViewingPickEmLobby({viewingPickEmLobby: true}));
    // Runs when the screen leaves the view as well as on unmount, so the flag doesn't stay set
    // behind another screen.
    return () => {
      dispatch(setViewingPickEmLobby({viewingPickEmLobby: false}));
    };
  }, [dispatch, isInView, contestRenderType]);
}

/** Opens the tutorial the first time a signed-in player sees the game on this device. */
function useOpenTutorial({contestId, contestRenderType, questionStatus}: ContestView) {
  const isSignedIn = useIsSignedIn();
  const isInView = useIsScreenInView();
  const isWheels = contestRenderType === ContestRenderTypes.wheels;
  const isForPlayers = questionStatus === QuestionStatus.available;
  // Each game has its own flag, so having seen the multi-line tutorial doesn't suppress the one
  // for wheels.
  const hasSeenTutorial = useReduxSelector(state =>
    Boolean(isWheels ? selectShownWheelsFTUE(state) : selectShownMultiLineFtue(state)),
  );
  const {openWhenIdle} = useNavigation();
  useEffect(() => {
    if (!isForPlayers || !isSignedIn || hasSeenTutorial || !isInView) return undefined;
    // The tutorial may open later than it is requested. If the player leaves the screen first, the
    // cleanup flips this variable, and the callback below then reports the request as outdated.
    let isStillRelevant = true;
    const {MULTI_LINE, WHEELS} = NAVIGATION_SCREENS;
    const screen = isWheels ? WHEELS.FTUE_MODAL : MULTI_LINE.FTUE;
    // Don't wait for the player to be idle, because the tutorial introduces the game.
    void openWhenIdle(
      {screen, inputs: {contestId}},
      {isStillRelevant: () => isStillRelevant, minIdleTime: 0},
    );
    return () => {
      isStillRelevant = false;
    };
  }, [isForPlayers, isSignedIn, hasSeenTutorial, isInView, isWheels, contestId, openWhenIdle]);
}

/**
 * Keeps only what describes the tab itself. Reloaded questions therefore leave the tabs deeply
 * equal, and polling doesn't remount the lists.
 */
const toLeagueTab = ({title, icon, status, league, periodClassifier}: MultiLineSectionType) => ({
  tabTitle: title,
  icon,
  status,
  league,
  periodClassifier,
});

/** Returns the league tabs. The selected league stays active when a refetch adds or removes other leagues. */
function useLeagueTabs(sections: MultiLineSectionType[]) {
  // Gives one array for each `sections` value, so renders without new data pass the cheap
  // reference check below unless the data came in as an equal copy.
  const newTabs = useMemo(() => sections.map(toLeagueTab), [sections]);
  // Tabs, index and version share one state so that they change together; an index is meaningless
  // without the tabs it refers to.
  const [state, setState] = useState(() => ({
    tabs: newTabs,
    activeTab: remapActiveTab({previousTabs: [], newTabs, activeTab: 0}),
    tabsVersion: 0,
  }));
  // Setting state during render makes React drop this pass and render again before the children
  // see an old index with new sections. The next pass finds `state.tabs` equal to `newTabs`, which
  // ends the loop.
  if (state.tabs !== newTabs && !deepEqual(state.tabs, newTabs)) {
    const activeTab = remapActiveTab({previousTabs: state.tabs, newTabs, activeTab: state.activeTab});
    setState({tabs: newTabs, activeTab, tabsVersion: state.tabsVersion + 1});
  }
  // The functional update reads the latest tabs and version, so the callback can keep an empty
  // dependency list and a stable identity.
  const setActiveTab = useCallback(
    (activeTab: number) => setState(previous => ({...previous, activeTab})),
    [],
  );
  return {...state, setActiveTab};
}

type LeaguesProps = ContestView & {
  sections: MultiLineSectionType[];
  contestAdvertisement?: ContestAdvertisement;
  onRefresh: () => Promise<void>;
};

function Leagues({sections, contestAdvertisement, onRefresh, ...contestView}: LeaguesProps) {
  const {contestId, contestRenderType} = contestView;
  const {tabs, activeTab, tabsVersion, setActiveTab} = useLeagueTabs(sections);
  // An empty key means that no scroll has been requested yet.
  const [scrollRequest, setScrollRequest] = useState({tab: 0, key: ''});
  const {prizeType} = useReduxSelector(selectMultiLinePrizeProperties({contestId, contestRenderType}));
  const {toggleHeader, handleListScroll, headerStyle} = useHeaderHandler({
    defaultHeaderHeight: styles.leagueBar.height,
    page: activeTab,
  });
  // A single league needs no tab bar. The inset is then 0, which also keeps the bar from rendering
  // below.
  const topInset = tabs.length > 1 ? styles.leagueBar.height : 0;
  // New lists start at the top, where the player can't scroll up to reveal a hidden tab bar.
  useEffect(() => toggleHeader(true, 0), [tabsVersion, toggleHeader]);

  const showLeague = useCallback(
    (tab: number) => {
      // The bar may have been scrolled away on the previous page, so it is brought back for the
      // next one.
      toggleHeader(true, 0);
      setActiveTab(tab);
    },
    [toggleHeader, setActiveTab],
  );
  // The timestamp makes a second press on the same tab produce a new key, which the list can tell
  // from the first. Only the page whose index matches receives the key; the others get an empty
  // string.
  const scrollToTop = useCallback(
    (tab: number) => setScrollRequest({tab, key: `${tab}-${Date.now()}`}),
    [setScrollRequest],
  );

  return (
    <View style={styles.screen}>
      <View style={styles.leagues}>
        {topInset > 0 && (
          <Animated.View style={[styles.leagueBar, headerStyle]}>
            <LeaguesTabBar
              fullTabs={tabs}
              activeTab={activeTab}
              flexSelected={prizeConfigs[prizeType].isCoverage}
              onPress={showLeague}
              scrollToTop={scrollToTop}
            />
          </Animated.View>
        )}
        <PageSwitcher lazy page={activeTab}>
          {sections.map((section, index) => {
            const {id, status, league, qG} = section;
            // The index keeps keys unique if an ID repeats, and the version forces a remount after
            // the tabs change. Section `a` at index 0 gets `a-0-2` in version 2 and `a-0-3` in the
            // next.
            const key = [id, index, tabsVersion].join('-');
            // Either condition is enough, so an inactive league shows the empty page even if it
            // still has questions.
            if (status === LeagueStatus.inactive || !qG?.length) {
              return (
                <View key={key} style={[styles.emptyPage, {paddingTop: topInset}]}>
                  <EmptySection
                    isActive={index === activeTab}
                    league={league}
                    type={EverGreenSectionTypes.overUnder}
                    toggleHeader={toggleHeader}
                  />
                </View>
              );
            }
            return (
              <MultiLineSection
                {...contestView}
                key={key}
                gameFilters={section.gameFilters}
                league={league}
                periodClassifier={section.periodClassifier}
                qG={qG}
                contestAdvertisement={contestAdvertisement}
                scrollKey={scrollRequest.tab === index ? scrollRequest.key : ''}
                topInset={topInset}
                page={index}
                handleListScroll={handleListScroll}
                onRefresh={onRefresh}
              />
            );
          })}
        </PageSwitcher>
      </View>
      <MultiLineBottomBar contestId={contestId} contestRenderType={contestRenderType} />
    </View>
  );
}
