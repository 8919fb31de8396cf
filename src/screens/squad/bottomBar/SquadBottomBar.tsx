import {useLayoutEffect} from 'react';
import {ActivityIndicator, View} from 'react-native';

import {Text, TextLink, useScreenReaderAnnouncement} from '@/components';
import {GAEvents} from '@/constants/analytics';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {openModalV2} from '@/navigation';
import {recordLayoutChange} from '@/platform/touchable/doubleTaps';
import {useGoogleAnalyticsService} from '@/services';
import {
  selectSquadActiveStatisticProperties,
  selectSquadSelections,
  useAppDispatch,
  useReduxSelector,
} from '@/store';
import {clearSelections} from '@/store/squad';
import {COLORS} from '@/theme';

import {SquadPlayerTile} from '../picks/SquadPlayerTile';
import {useSquadSelectionQualifiers} from '../picks/useSquadSelectionQualifiers';
import {SquadThresholdTable} from '../thresholds/SquadThresholdTable';
import {ThresholdLoadingError} from '../thresholds/ThresholdLoadingError';
import {useGetSquadEntryThresholds} from '../thresholds/useGetSquadEntryThresholds';
import {ContinueButton} from './ContinueButton';
import {styles} from './SquadBottomBar.styles';
import {getSquadSlots} from './getSquadSlots';

const texts = 'squad.pickSelection.bottomBar';

type Props = {contestId: string; isSearching: boolean};

/** Holds the squad from its first player on, says what it pays once it is complete, and leads to the review. */
export function SquadBottomBar({contestId, isSearching}: Props) {
  const dispatch = useAppDispatch();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const picks = useReduxSelector(selectSquadSelections({contestId})) ?? {};
  const {maxLegs, statLabel} = useReduxSelector(selectSquadActiveStatisticProperties({contestId}));
  const {isValidEntry, satisfiedTeamsRequirement} = useSquadSelectionQualifiers({contestId});
  const {thresholds, isLoading, error, getSquadEntryThresholds} = useGetSquadEntryThresholds({contestId});

  const count = Object.keys(picks).length;
  const isShown = count > 0 && !isSearching;
  const isAwaited = isValidEntry && !thresholds && isLoading && !error;
  const lacksTeams = !satisfiedTeamsRequirement && count === maxLegs;
  const teamsError = lacksTeams ? t(`${texts}.teamRequirementError`) : '';
  useScreenReaderAnnouncement(teamsError);
  // It rises and sinks with what it holds, and the players above with it, as they do with what makes way for a search. A
  // browser's `onLayout` may come after the next tap.
  const holds = [
    isSearching,
    isShown,
    isValidEntry,
    isAwaited,
    lacksTeams,
    Boolean(thresholds),
    Boolean(error),
  ].join();
  useLayoutEffect(recordLayoutChange, [holds]);
  if (!isShown) return null;

  const clear = () => {
    dispatch(clearSelections({contestId}));
    void googleAnalyticsService.logEvent(GAEvents.SQUAD_CLEAR_SELECTIONS);
  };
  const openReview = () => {
    if (!thresholds) return;
    openModalV2({screen: NAVIGATION_SCREENS.SQUAD.REVIEW_ENTRY, inputs: {contestId, thresholds}});
  };

  return (
    <View style={styles.sheet}>
      <View style={styles.header}>
        <Text numberOfLines={1} style={styles.title}>
          {t(`${texts}.title`, {statLabel: statLabel.i18nKey})}
        </Text>
        <View style={styles.clear}>
          <TextLink countsDoubleTapOnce onPress={clear} style={styles.clearText}>
            {t(`${texts}.clearAll`)}
          </TextLink>
        </View>
      </View>
      <View style={styles.tiles}>
        {getSquadSlots(picks, maxLegs).map((place, index) => (
          <SquadPlayerTile key={place.questionId ?? index} contestId={contestId} {...place} />
        ))}
      </View>
      {isValidEntry && thresholds && (
        <SquadThresholdTable contestId={contestId} thresholds={thresholds} highlightColumn="thresholds" />
      )}
      {isAwaited && (
        <View style={styles.awaited}>
          <ActivityIndicator accessibilityLabel="Loading" size="large" color={COLORS.BRAND_PRIMARY} />
        </View>
      )}
      {lacksTeams && (
        <Text role="alert" style={styles.teams}>
          {teamsError}
        </Text>
      )}
      {isValidEntry && error && (
        <ThresholdLoadingError isLoading={isLoading} tryAgain={() => getSquadEntryThresholds()} />
      )}
      {isValidEntry && !error && (
        <ContinueButton isLoading={isLoading} hasThresholds={Boolean(thresholds)} openReview={openReview} />
      )}
    </View>
  );
}
