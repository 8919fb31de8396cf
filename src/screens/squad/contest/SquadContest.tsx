import {useEffect, type FunctionComponent} from 'react';
import {View} from 'react-native';

import {LeaguesTabBar, LoadingSpinner, PageSwitcher, ReloadPicks} from '@/components';
import {PressableIconTypes} from '@/constants/presentation';
import type {QuestionStatus} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {toAppearanceColor, openModalV2, useNavigation} from '@/navigation';
import type {NavigationOptions, ScreenProps} from '@/platform/navigation/types';
import {useHasJustChanged} from '@/platform/touchable/useHasJustChanged';
import {useShowDroppedPicks} from '@/screens/shared/review/useShowDroppedPicks';
import {useKeyboardHeight} from '@/screens/shared/useKeyboardHeight';
import type {SquadSectionType} from '@/services/records';
import {
  selectHasMadeSquadSelection,
  selectShownSquadFTUE,
  selectSquadActiveLeagueIndex,
  useAppDispatch,
  useReduxSelector,
} from '@/store';
import {setActiveLeague} from '@/store/squad';
import {COLORS} from '@/theme';

import {SquadBottomBar} from '../bottomBar/SquadBottomBar';
import {EmptySection, EmptySquadContest} from './EmptyStates';
import {styles} from './SquadContest.styles';
import {getTabIds} from './saveSquadContest';
import {SquadLeagueSection} from './SquadLeagueSection';
import {useGetSquadPickSelection} from './useGetSquadPickSelection';

const {GENERAL, SQUAD} = NAVIGATION_SCREENS;

type Props = ScreenProps & {
  contestId: string;
  questionStatuses?: QuestionStatus[];
  /** Colors the top bar, to mark the screen as a preview for operators. */
  adminPreview?: boolean;
  title?: string;
  /** The league to open first. Ignored without `statistic`. */
  league?: string;
  /** The statistic to open first. Ignored without `league`. */
  statistic?: string;
};

/** Contest where the player builds a squad. All picks must be for the same league and statistic. */
export const SquadContest: FunctionComponent<Props> & {options: NavigationOptions} = ({
  componentId,
  contestId,
  questionStatuses,
  adminPreview = false,
  league,
  statistic,
}) => {
  const {contest, error, refetchPickSelection} = useGetSquadPickSelection({
    contestId,
    questionStatuses,
    initialTab: {league, statistic},
  });
  useEffect(() => void refetchPickSelection(), [refetchPickSelection]);

  useShowTutorial();
  useShowDroppedPicks({contestId, contestRenderType: 'squad'});
  const {mergeOptions} = useNavigation(componentId);
  useEffect(() => {
    if (!adminPreview) return;
    mergeOptions({topBar: {background: {color: toAppearanceColor(COLORS.BRAND_SECONDARY)}}});
  }, [adminPreview, mergeOptions]);

  if (!contest) {
    return error ? (
      <ReloadPicks error={error} onPress={() => refetchPickSelection(1)} />
    ) : (
      <View style={styles.screen}>
        <LoadingSpinner loading />
      </View>
    );
  }
  if (!contest.sections?.length) {
    return (
      <View style={styles.screen}>
        <EmptySquadContest title={contest.title} />
      </View>
    );
  }
  return (
    <View style={styles.screen}>
      <LeagueSections contestId={contestId} sections={contest.sections} />
    </View>
  );
};

SquadContest.options = {
  bottomTabs: {visible: false},
  topBar: {
    title: {component: {name: SQUAD.TREKLINE_LOGO}},
    rightButtons: [
      {
        id: 'info',
        component: {
          name: GENERAL.ICON_BUTTON,
          inputs: {iconName: PressableIconTypes.INFO, screen: SQUAD.SQUAD_HTP},
        },
      },
    ],
  },
};

/** Opens the tutorial if the player hasn't seen it on this device. Signed-out users see it on every visit. */
function useShowTutorial() {
  const hasSeenTutorial = useReduxSelector(selectShownSquadFTUE);
  useEffect(() => {
    if (!hasSeenTutorial) openModalV2({screen: SQUAD.SQUAD_FTUE});
  }, [hasSeenTutorial]);
}

function LeagueSections({contestId, sections}: {contestId: string; sections: SquadSectionType[]}) {
  const dispatch = useAppDispatch();
  const hasPicks = useReduxSelector(selectHasMadeSquadSelection({contestId}));
  const activeIndex = useReduxSelector(selectSquadActiveLeagueIndex({contestId}));
  // The keyboard is only open during a search. While it's open, hide other content that wouldn't fit on small phones.
  const isSearching = useKeyboardHeight() > 0;
  // The results appear where the player tapped the search bar. Ignore taps on them briefly so that a double tap
  // doesn't pick an athlete.
  const haveResultsJustMoved = useHasJustChanged(String(isSearching));
  // All picks must be for the same league and statistic, so neither can change once there are picks.
  const canChangeStatistic = !hasPicks && !isSearching;
  const tabIds = getTabIds(sections);
  return (
    <>
      {canChangeStatistic && (
        <LeaguesTabBar
          fullTabs={sections}
          activeTab={activeIndex}
          onPress={leagueIndex => dispatch(setActiveLeague({contestId, leagueIndex}))}
        />
      )}
      <View
        collapsable={false}
        pointerEvents={haveResultsJustMoved ? 'box-only' : 'auto'}
        style={styles.leagues}
      >
        <PageSwitcher lazy page={activeIndex}>
          {sections.map((section, leagueIndex) =>
            section.statistics?.length ? (
              <SquadLeagueSection
                key={tabIds[leagueIndex]}
                section={section}
                contestId={contestId}
                leagueIndex={leagueIndex}
                canChangeStatistic={canChangeStatistic}
              />
            ) : (
              <EmptySection key={tabIds[leagueIndex]} league={section.league} />
            ),
          )}
        </PageSwitcher>
      </View>
      <SquadBottomBar contestId={contestId} isSearching={isSearching} />
    </>
  );
}
