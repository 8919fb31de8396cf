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
  questionStatus?: QuestionStatus;
  contestRenderType?: ContestRenderTypes;
};

type Game = Required<Pick<Props, 'contestId' | 'contestRenderType' | 'questionStatus'>>;

/** A contest's questions, a page for each league, of which the player builds an entry. */
export function MultiLineContest({
  contestId,
  contestAdvertisement,
  questionStatus = QuestionStatus.available,
  contestRenderType = ContestRenderTypes.multiLine,
}: Props) {
  const game = {contestId, contestRenderType, questionStatus};
  const {contest, error, fetchContest, refetchContest} = useGetMultiLineContest(game);
  const reload = useCallback(async () => void (await fetchContest({setTab: false})), [fetchContest]);
  useEffect(() => void refetchContest(), [refetchContest, contestId]);
  usePolling(reload, contestId);
  usePresence(contestRenderType);
  useFirstRun(game);
  useShowDroppedPicks(game);

  if (contest?.sections?.length) {
    return (
      <Leagues
        {...game}
        sections={contest.sections}
        contestAdvertisement={contestAdvertisement}
        onRefresh={reload}
      />
    );
  }
  if (contest || error) return <ReloadPicks error={error} onPress={() => refetchContest(1)} />;
  return (
    <View style={styles.screen}>
      <LoadingSpinner loading />
    </View>
  );
}

/** Operators' questions change without an event. */
function usePolling(reload: () => Promise<void>, contestId: string) {
  const configService = useConfigService();
  useEffect(() => {
    if (!Product.select({default: false, global: true})) return;
    const pause = configService.getValue('defaults.settings.polling.globalMultiLine', 30_000);
    const timer = setInterval(() => void reload(), pause);
    return () => clearInterval(timer);
  }, [configService, reload, contestId]);
}

/** Lets others know whether the player looks at the pick'em game. */
function usePresence(contestRenderType: ContestRenderTypes) {
  const dispatch = useAppDispatch();
  const isInView = useIsScreenInView();
  useEffect(() => {
    if (!isInView) return;
    Keyboard.dismiss();
    if (contestRenderType !== ContestRenderTypes.multiLine) return;
    dispatch(setViewingPickEmLobby({viewingPickEmLobby: true}));
    return () => void dispatch(setViewingPickEmLobby({viewingPickEmLobby: false}));
  }, [dispatch, isInView, contestRenderType]);
}

/** Explains the game to players who see it for the first time on this phone. */
function useFirstRun({contestId, contestRenderType, questionStatus}: Game) {
  const isSignedIn = useIsSignedIn();
  const isInView = useIsScreenInView();
  const isWheels = contestRenderType === ContestRenderTypes.wheels;
  // All else is for operators to look at.
  const isPlayed = questionStatus === QuestionStatus.available;
  const hasSeen = useReduxSelector(state =>
    Boolean(isWheels ? selectShownWheelsFTUE(state) : selectShownMultiLineFtue(state)),
  );
  const {openWhenIdle} = useNavigation();
  useEffect(() => {
    if (!isPlayed || !isSignedIn || hasSeen || !isInView) return undefined;
    let isMeant = true;
    const {MULTI_LINE, WHEELS} = NAVIGATION_SCREENS;
    const screen = isWheels ? WHEELS.FTUE_MODAL : MULTI_LINE.FTUE;
    // It belongs to the way into the game, so it comes at once.
    void openWhenIdle({screen, inputs: {contestId}}, {isStillRelevant: () => isMeant, minIdleTime: 0});
    return () => {
      isMeant = false;
    };
  }, [isPlayed, isSignedIn, hasSeen, isInView, isWheels, contestId, openWhenIdle]);
}

const tabOf = ({title, icon, status, league, periodClassifier}: MultiLineSectionType) => ({
  tabTitle: title,
  icon,
  status,
  league,
  periodClassifier,
});

/** The player's tab, which stays theirs when others come and go. */
function useTabs(sections: MultiLineSectionType[]) {
  const tabs = useMemo(() => sections.map(tabOf), [sections]);
  const [shown, setShown] = useState(() => ({
    tabs,
    active: remapActiveTab({before: [], after: tabs, active: 0}),
    rebuilds: 0,
  }));
  if (shown.tabs !== tabs && !deepEqual(shown.tabs, tabs)) {
    const active = remapActiveTab({before: shown.tabs, after: tabs, active: shown.active});
    setShown({tabs, active, rebuilds: shown.rebuilds + 1});
  }
  const choose = useCallback((active: number) => setShown(last => ({...last, active})), []);
  return {...shown, choose};
}

type LeaguesProps = Game & {
  sections: MultiLineSectionType[];
  contestAdvertisement?: ContestAdvertisement;
  onRefresh: () => Promise<void>;
};

function Leagues({sections, contestAdvertisement, onRefresh, ...game}: LeaguesProps) {
  const {contestId, contestRenderType} = game;
  const {tabs, active, rebuilds, choose} = useTabs(sections);
  const [scroll, setScroll] = useState({tab: 0, key: ''});
  const {prizeType} = useReduxSelector(selectMultiLinePrizeProperties({contestId, contestRenderType}));
  const {toggleHeader, handleListScroll, headerStyle} = useHeaderHandler({
    defaultHeaderHeight: styles.leagueBar.height,
    page: active,
  });
  const coveredTop = tabs.length > 1 ? styles.leagueBar.height : 0;
  // New pages begin at their top, where nothing could be scrolled to bring the bar back.
  useEffect(() => toggleHeader(true, 0), [rebuilds, toggleHeader]);

  const showLeague = useCallback(
    (tab: number) => {
      toggleHeader(true, 0);
      choose(tab);
    },
    [toggleHeader, choose],
  );
  const scrollToTop = useCallback(
    (tab: number) => setScroll({tab, key: `${tab}-${Date.now()}`}),
    [setScroll],
  );

  return (
    <View style={styles.screen}>
      <View style={styles.leagues}>
        {coveredTop > 0 && (
          <Animated.View style={[styles.leagueBar, headerStyle]}>
            <LeaguesTabBar
              fullTabs={tabs}
              activeTab={active}
              flexSelected={prizeConfigs[prizeType].isCoverage}
              onPress={showLeague}
              scrollToTop={scrollToTop}
            />
          </Animated.View>
        )}
        <PageSwitcher lazy page={active}>
          {sections.map((section, index) => {
            const {id, status, league, qG} = section;
            const key = [id, index, rebuilds].join('-');
            return status === LeagueStatus.inactive || !qG?.length ? (
              <View key={key} style={[styles.emptyPage, {paddingTop: coveredTop}]}>
                <EmptySection
                  isActive={index === active}
                  league={league}
                  type={EverGreenSectionTypes.overUnder}
                  toggleHeader={toggleHeader}
                />
              </View>
            ) : (
              <MultiLineSection
                {...game}
                key={key}
                gameFilters={section.gameFilters}
                league={league}
                periodClassifier={section.periodClassifier}
                qG={qG}
                contestAdvertisement={contestAdvertisement}
                scrollKey={scroll.tab === index ? scroll.key : ''}
                topInset={coveredTop}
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
