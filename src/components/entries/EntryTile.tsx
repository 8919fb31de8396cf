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
import {Payout} from './Payout';
import {EvergreenResultsBar, PickEmResultsBar, toShownPicks} from './ResultsBars';
import {SquadProgressBar} from './SquadProgressBar';
import {useEntry} from './useEntry';
import {useExpandEntry} from './useExpandEntry';
import {UsernameTitle} from './UsernameTitle';

function Results({entry}: {entry: ContestEntry}) {
  const {type, status, indicator, header, selections, progressBar} = entry;
  switch (type) {
    case 'pickEm':
      return status === 'active' || status === 'closed' ? (
        <PickEmResultsBar standing={header.standing} score={header.score} indicator={indicator} />
      ) : null;
    case 'evergreen':
    case 'multiLine':
      return <EvergreenResultsBar selections={toShownPicks(selections)} indicator={indicator} />;
    case 'squad':
      return progressBar ? (
        <>
          <View style={styles.divider} />
          <View style={styles.squad}>
            <SquadProgressBar {...progressBar} entryStatus={status} showIndicator />
          </View>
        </>
      ) : null;
    default:
      return null;
  }
}

type Props = {
  entryId: string;
  /** Shown while the store has none, and always in lists of what is over. */
  overrideEntry?: ContestEntry;
  forHistory?: boolean;
  forRecentWins?: boolean;
  /** Whose stack a contest is pushed onto. */
  componentId?: string;
};

/** An entry as every list shows it. */
export const EntryTile = memo(({entryId, overrideEntry, forHistory, forRecentWins, componentId}: Props) => {
  useRerenderOnResize();
  useRerenderOnTimeZoneChange();
  const storedEntry = useEntry(entryId);
  const entry = forHistory || forRecentWins ? (overrideEntry ?? storedEntry) : (storedEntry ?? overrideEntry);
  const isOwn = useReduxSelector(selectUserId) === entry?.userId;
  const googleAnalyticsService = useGoogleAnalyticsService();
  const expandEntry = useExpandEntry({
    contestId: entry?.contestId ?? '',
    overrideEntry,
    forHistory,
    view: isOwn ? EntryViewTypes.SELF : EntryViewTypes.OTHERS,
  });
  if (!entry) return null;

  const {contestId, contestRenderType, header, user} = entry;
  const {shadowStyle} = getColorsForIndicator(entry.indicator);
  const winnersGlow = isOwn ? ENTRIES.DROP_SHADOW.USER_HIGHLIGHT : undefined;
  const glow = forRecentWins ? winnersGlow : shadowStyle;
  const Frame = glow ? FixedShadow : View;

  const open = () => {
    const contest = {contestId, componentId, title: tSSR(header.title)};
    // It can still be changed where it was made.
    if (entry.type !== 'pickEm' || entry.status !== 'upcoming') expandEntry({entryId, user});
    else if (contestRenderType === 'gameScore') goToGameScoreContest(contest);
    else if (contestRenderType === 'multiSport') goToMultiSportContest(contest);

    if (forRecentWins && !isOwn) {
      void googleAnalyticsService.logEvent(GAEvents.VIEW_RECENT_WINS_ENTRY, {entryId});
    }
  };

  return (
    <Frame style={[styles.glow, glow]}>
      <PressableOpacity countsDoubleTapOnce onPress={open} style={styles.card}>
        <View style={styles.summary}>
          <View style={styles.heading}>
            <View style={styles.titleRow}>
              {forRecentWins && user ? (
                <UsernameTitle user={user} isUsersEntry={isOwn} highlightUsersOwnEntry />
              ) : (
                <TextWrapper overrideText={tSSR(header.title)} numberOfLines={2} style={styles.title} />
              )}
              {entry.appliedReward && <RewardIcon type={entry.appliedReward} width={scaledWidth(16)} />}
              <PrizeIcon entry={entry} width={scaledWidth(16)} />
            </View>
            {header.subtitle && (
              <TextWrapper overrideText={tSSR(header.subtitle)} numberOfLines={2} style={styles.subtitle} />
            )}
          </View>
          <Payout entry={entry} />
        </View>
        <Results entry={entry} />
      </PressableOpacity>
    </Frame>
  );
});
