/*
 * Draws one entry as a tappable card with its title, icons, payout and results. The entry comes
 * from the store or from `overrideEntry`, and the place where the tile is used decides which of
 * them wins. That entry then determines the shadow, the heading and what a tap does: an editable
 * entry opens its contest, any other expands into its details. Ownership, found by comparing the
 * signed-in user with the entry's, affects the view, the highlight and the logging.
 */
import {memo} from 'react';
import {View} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {FixedShadow} from '@/components/FixedShadow';
import {TextWrapper} from '@/components/text/TextWrapper';
import {GAEvents} from '@/constants/analytics';
import {EntryViewTypes} from '@/constants/presentation';
import {tSSR} from '@/i18n';
import {PrizeIcon} from '@/illustrations/prizeConfigs';
import {RewardIcon} from '@/illustrations/rewardConfigs';
import {goToGameScoreContest, goToMultiSportContest} from '@/navigation/pushScreen';
import {useRerenderOnResize} from '@/platform/dimensions';
import {useRerenderOnTimeZoneChange} from '@/platform/timeZone';
import {useGoogleAnalyticsService} from '@/services';
import type {ContestEntry} from '@/services/records';
import {useReduxSelector} from '@/store/hooks';
import {selectUserId} from '@/store/selectors';
import {ENTRIES, getColorsForIndicator, scaledWidth} from '@/theme';

import {styles} from './entries.styles';
import {EntryResults} from './EntryResults';
import {Payout} from './Payout';
import {useEntry} from './useEntry';
import {useExpandEntry} from './useExpandEntry';
import {UsernameTitle} from './UsernameTitle';

/** Opens the contest so that the player can edit the picks. */
function openContest({contestId, contestRenderType, header}: ContestEntry, componentId?: string) {
  const contest = {contestId, componentId, title: tSSR(header.title)};
  // Other render types match neither line, so the tap opens nothing for them.
  if (contestRenderType === 'gameScore') goToGameScoreContest(contest);
  if (contestRenderType === 'multiSport') goToMultiSportContest(contest);
}

type Props = {
  entryId: string;
  /** Shown until the store contains the entry, or always with `forHistory` or `forRecentWins`. */
  overrideEntry?: ContestEntry;
  forHistory?: boolean;
  /**
   * Also shows the player's name instead of the title, if `user` is known, and replaces the result
   * shadow.
   */
  forRecentWins?: boolean;
  /** Screen that contains the tile. Contests open in its stack. */
  componentId?: string;
};

/** Entry in a list. A tap opens its details, or its contest if the picks can still be edited. */
export const EntryTile = memo(({entryId, overrideEntry, forHistory, forRecentWins, componentId}: Props) => {
  // `memo` skips renders while the props stay the same, so changes of window size or time zone
  // must trigger them from inside the tile.
  useRerenderOnResize();
  useRerenderOnTimeZoneChange();
  const storedEntry = useEntry(entryId);
  const prefersOverride = forHistory || forRecentWins;
  // Either source stands in when the preferred one is missing, so a history tile without
  // `overrideEntry` still shows the stored entry.
  const entry = prefersOverride ? (overrideEntry ?? storedEntry) : (storedEntry ?? overrideEntry);
  const isOwnEntry = useReduxSelector(selectUserId) === entry?.userId;
  const googleAnalyticsService = useGoogleAnalyticsService();
  // Hooks must run in the same order on each render, so this one comes before the early return and
  // accepts an empty contest ID while there is no entry.
  const expandEntry = useExpandEntry({
    contestId: entry?.contestId ?? '',
    overrideEntry,
    forHistory,
    view: isOwnEntry ? EntryViewTypes.SELF : EntryViewTypes.OTHERS,
  });
  if (!entry) return null;

  const {header, user} = entry;
  const subtitle = tSSR(header.subtitle);
  const {shadowStyle: resultShadow} = getColorsForIndicator(entry.indicator);
  const recentWinShadow = isOwnEntry ? ENTRIES.DROP_SHADOW.USER_HIGHLIGHT : undefined;
  // Among recent wins, only the player's own entry gets a shadow. Elsewhere the shadow depends on
  // the entry's indicator.
  const tileShadow = forRecentWins ? recentWinShadow : resultShadow;
  const Container = tileShadow ? FixedShadow : View;

  const openEntry = () => {
    // Both conditions matter: an upcoming "multiLine" entry and a closed "pickEm" entry each open
    // their details instead.
    const isEditable = entry.type === 'pickEm' && entry.status === 'upcoming';
    if (isEditable) openContest(entry, componentId);
    else expandEntry({entryId, user});

    if (forRecentWins && !isOwnEntry) {
      // Not awaited, because the entry is already being opened and doesn't depend on the logging.
      void googleAnalyticsService.logEvent(GAEvents.VIEW_RECENT_WINS_ENTRY, {entryId});
    }
  };

  return (
    <Container style={[styles.container, tileShadow]}>
      <PressableOpacity countsDoubleTapOnce onPress={openEntry} style={styles.card}>
        <View style={styles.summary}>
          <View style={styles.heading}>
            <View style={styles.titleRow}>
              {forRecentWins && user ? (
                <UsernameTitle user={user} isUsersEntry={isOwnEntry} highlightUsersOwnEntry />
              ) : (
                <TextWrapper overrideText={tSSR(header.title)} numberOfLines={2} style={styles.title} />
              )}
              {entry.appliedReward && <RewardIcon type={entry.appliedReward} width={scaledWidth(16)} />}
              <PrizeIcon entry={entry} width={scaledWidth(16)} />
            </View>
            {Boolean(subtitle) && (
              <TextWrapper overrideText={subtitle} numberOfLines={2} style={styles.subtitle} />
            )}
          </View>
          <Payout entry={entry} />
        </View>
        <EntryResults entry={entry} />
      </PressableOpacity>
    </Container>
  );
});
