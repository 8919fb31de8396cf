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

/**
 * Prevents the second tap of a double tap from pressing a control that has just moved under the player's finger. Pass a
 * `layoutKey` that changes whenever controls move. `onLayout` isn't used, because browsers may call it too late.
 */
function usePreventDoubleTapsOnMovedControls(layoutKey: string) {
  useLayoutEffect(recordLayoutChange, [layoutKey]);
}

/**
 * Shows the picks and the button that opens the review screen. Once the squad is complete, also shows how many points
 * it needs to win.
 */
export function SquadBottomBar({contestId, isSearching}: Props) {
  const dispatch = useAppDispatch();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const picks = useReduxSelector(selectSquadSelections({contestId})) ?? {};
  const {maxLegs, statLabel} = useReduxSelector(selectSquadActiveStatisticProperties({contestId}));
  const {isValidEntry, satisfiedTeamsRequirement} = useSquadSelectionQualifiers({contestId});
  const {thresholds, isLoading, error, getSquadEntryThresholds} = useGetSquadEntryThresholds({contestId});

  const pickCount = Object.keys(picks).length;
  const isVisible = pickCount > 0 && !isSearching;
  const showsSpinner = isValidEntry && !thresholds && isLoading && !error;
  const isFromOneTeam = !satisfiedTeamsRequirement && pickCount === maxLegs;
  const teamsError = isFromOneTeam ? t(`${texts}.teamRequirementError`) : '';
  useScreenReaderAnnouncement(teamsError);

  const layoutKey = [
    isSearching,
    isVisible,
    isValidEntry,
    showsSpinner,
    isFromOneTeam,
    Boolean(thresholds),
    Boolean(error),
  ].join();
  usePreventDoubleTapsOnMovedControls(layoutKey);
  if (!isVisible) return null;

  const clearSquad = () => {
    dispatch(clearSelections({contestId}));
    void googleAnalyticsService.logEvent(GAEvents.SQUAD_CLEAR_SELECTIONS);
  };
  const openReview = () => {
    if (!thresholds) return;
    openModalV2({screen: NAVIGATION_SCREENS.SQUAD.REVIEW_ENTRY, inputs: {contestId, thresholds}});
  };

  return (
    <View style={styles.bar}>
      <View style={styles.header}>
        <Text numberOfLines={1} style={styles.title}>
          {t(`${texts}.title`, {statLabel: statLabel.i18nKey})}
        </Text>
        <View style={styles.clear}>
          <TextLink countsDoubleTapOnce onPress={clearSquad} style={styles.clearText}>
            {t(`${texts}.clearAll`)}
          </TextLink>
        </View>
      </View>
      <View style={styles.tiles}>
        {getSquadSlots(picks, maxLegs).map((slot, index) => (
          <SquadPlayerTile key={slot.questionId ?? index} contestId={contestId} {...slot} />
        ))}
      </View>
      {isFromOneTeam && (
        <Text role="alert" style={styles.teamsError}>
          {teamsError}
        </Text>
      )}
      {isValidEntry && (
        <>
          {thresholds && (
            <SquadThresholdTable contestId={contestId} thresholds={thresholds} highlightColumn="thresholds" />
          )}
          {showsSpinner && (
            <View style={styles.loading}>
              <ActivityIndicator accessibilityLabel="Loading" size="large" color={COLORS.BRAND_PRIMARY} />
            </View>
          )}
          {error ? (
            <ThresholdLoadingError isLoading={isLoading} tryAgain={() => getSquadEntryThresholds()} />
          ) : (
            <ContinueButton
              isLoading={isLoading}
              hasThresholds={Boolean(thresholds)}
              openReview={openReview}
            />
          )}
        </>
      )}
    </View>
  );
}
