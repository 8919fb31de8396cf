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
import {SquadLeagueSection} from './SquadLeagueSection';
import {useGetSquadPickSelection} from './useGetSquadPickSelection';

const {GENERAL, SQUAD} = NAVIGATION_SCREENS;

type Props = ScreenProps & {
  contestId: string;
  questionStatuses?: QuestionStatus[];
  /** An operator looks at questions that players don't see. */
  adminPreview?: boolean;
  title?: string;
  /** Where to begin, if the statistic is named as well. */
  league?: string;
  statistic?: string;
};

/** A contest in which players draft a squad, all for one statistic of one league. */
export const SquadContest: FunctionComponent<Props> & {options: NavigationOptions} = ({
  componentId,
  contestId,
  questionStatuses,
  adminPreview = false,
  ...link
}) => {
  const {contest, error, refetchPickSelection} = useGetSquadPickSelection({
    contestId,
    questionStatuses,
    initialTab: link,
  });
  useEffect(() => void refetchPickSelection(), [refetchPickSelection]);

  useFirstRun();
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
      <Leagues contestId={contestId} sections={contest.sections} />
    </View>
  );
};

SquadContest.options = {
  bottomTabs: {visible: false},
  topBar: {
    title: {component: {name: SQUAD.TREKLINE_LOGO, alignment: 'center'}},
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

/** Explains the game to players who see it for the first time on this phone, and to every visitor. */
function useFirstRun() {
  const hasSeen = useReduxSelector(selectShownSquadFTUE);
  useEffect(() => {
    if (!hasSeen) openModalV2({screen: SQUAD.SQUAD_FTUE});
  }, [hasSeen]);
}

function Leagues({contestId, sections}: {contestId: string; sections: SquadSectionType[]}) {
  const dispatch = useAppDispatch();
  const hasPicks = useReduxSelector(selectHasMadeSquadSelection({contestId}));
  const active = useReduxSelector(selectSquadActiveLeagueIndex({contestId}));
  // Small phones have room for nothing else between the players that a search finds and its keyboard.
  const isSearching = useKeyboardHeight() > 0;
  // These come to where the search has just been pressed.
  const isMoving = useHasJustChanged(String(isSearching));
  // A squad belongs to one statistic of one league.
  const hasChoice = !hasPicks && !isSearching;
  return (
    <>
      {hasChoice && (
        <LeaguesTabBar
          fullTabs={sections}
          activeTab={active}
          onPress={leagueIndex => dispatch(setActiveLeague({contestId, leagueIndex}))}
        />
      )}
      <View collapsable={false} pointerEvents={isMoving ? 'box-only' : 'auto'} style={styles.leagues}>
        <PageSwitcher lazy page={active}>
          {sections.map((section, leagueIndex) =>
            section.statistics?.length ? (
              <SquadLeagueSection
                key={section.league}
                section={section}
                contestId={contestId}
                leagueIndex={leagueIndex}
                hasChoice={hasChoice}
              />
            ) : (
              <EmptySection key={section.league} league={section.league} />
            ),
          )}
        </PageSwitcher>
      </View>
      <SquadBottomBar contestId={contestId} isSearching={isSearching} />
    </>
  );
}
