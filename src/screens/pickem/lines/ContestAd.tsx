/*
 * Turns an advertisement record into a pressable picture that leads from the pick'em lobby to
 * another game. The record's render type selects an entry in a small table, which supplies both
 * the spoken name and the function that opens the contest. Without an image or a matching entry,
 * nothing is drawn.
 */
import {ImageWrapper, PressableOpacity} from '@/components';
import {GAEvents} from '@/constants/analytics';
import {ContestRenderTypes, ImageType} from '@/constants/schema';
import {NAVIGATION_ROOTS} from '@/constants/screens';
import {goToMultiLineWheelsContest, goToSquadContest} from '@/navigation';
import {useGoogleAnalyticsService} from '@/services';
import type {ContestAdvertisement, MultiLineSectionType} from '@/services/records';
import {useAppDispatch} from '@/store';
import {setViewingPickEmLobby} from '@/store/ui';

import {styles} from './sections.styles';

type Props = {
  contestAdvertisement?: ContestAdvertisement;
  /** League of the selected tab. Used if the advertisement has no league. */
  activeLeague?: MultiLineSectionType['league'];
  /** Period of the selected tab. Used if the advertisement has no period. */
  activePeriodClassifier?: MultiLineSectionType['periodClassifier'];
};

/** Advertises a contest in another game and opens it when pressed. */
export function ContestAd({contestAdvertisement, activeLeague, activePeriodClassifier}: Props) {
  const dispatch = useAppDispatch();
  const analytics = useGoogleAnalyticsService();
  // This return has to stay below the hooks, because React needs the same hooks to run in the same
  // order on each render.
  if (!contestAdvertisement?.image) return null;

  const {image, contestId, renderType, statistic} = contestAdvertisement;
  const league = contestAdvertisement.league ?? activeLeague;
  const periodClassifier = contestAdvertisement.periodClassifier ?? activePeriodClassifier;
  const target = {componentId: NAVIGATION_ROOTS.LOBBY, contestId, league};
  // The value type includes undefined because `renderType` may be one that has no entry. Another
  // game needs an entry here before its advertisements appear.
  const games: {[type: string]: {name: string; openContest: () => void} | undefined} = {
    [ContestRenderTypes.squad]: {
      name: 'Trekline',
      openContest: () => goToSquadContest({...target, statistic}),
    },
    [ContestRenderTypes.wheels]: {
      name: 'Whirlo',
      openContest: () => goToMultiLineWheelsContest({...target, periodClassifier}),
    },
  };
  const game = games[renderType];
  // Hides the advertisement rather than showing a button that can't open anything.
  if (!game) return null;

  const handlePress = () => {
    // The flag is cleared before the contest opens, so the store has already left the lobby by
    // then. The analytics event comes last and isn't awaited, so it can't hold up the navigation.
    dispatch(setViewingPickEmLobby({viewingPickEmLobby: false}));
    game.openContest();
    void analytics.logEvent(GAEvents.PICKEM_LOBBY_CONTEST_ADVERTISEMENT_CLICK, {
      contestId,
      contestType: renderType,
    });
  };
  return (
    <PressableOpacity accessibilityLabel={`Play ${game.name}`} onPress={handlePress} style={styles.ad}>
      <ImageWrapper
        path={image.path}
        source={image.source}
        type={ImageType.image}
        width="100%"
        height="100%"
        resizeMode="contain"
      />
    </PressableOpacity>
  );
}
