/*
 * Turns the heroes from the store into tappable pages and shows them in one of two carousels,
 * chosen by a config value. A press is logged first and then routed by the hero's action. Deposits
 * and referrals also pass through a sign-in check, which opens an intro modal for visitors
 * instead. Without heroes, nothing is rendered.
 */
import {Carousel, HeroComponent, HeroComponentTypes, SwipeablePages} from '@/components';
import {Product, productId, Products} from '@/constants/edition';
import {ContestTypes, HeroActionType, HeroTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {goToDeposits, openModalV2, openWebView} from '@/navigation';
import {useGoToContest, useShareFriendReferral} from '@/operations';
import {useConfigService, useGoogleAnalyticsService} from '@/services';
import type {LobbyHero} from '@/services/records';
import {selectLobbyHeroes, useExecuteIfAuthedElseFallback, useReduxSelector} from '@/store';
import {createThemedStyles, scaledWidth, wp} from '@/theme';

/**
 * The dots sit 16 units below the carousel, so `heroesAboveDots` raises the bottom margin from 12
 * to 24. It must come after `heroes` in the style array to win.
 */
const {styles} = createThemedStyles({
  base: {
    heroes: {height: scaledWidth(203), marginBottom: scaledWidth(12)},
    heroesAboveDots: {marginBottom: scaledWidth(24)},
    dots: {bottom: scaledWidth(-16)},
  },
});

const {MULTI_LINE, ONBOARDING} = NAVIGATION_SCREENS;

const openWelcomeModal = () => openModalV2({screen: ONBOARDING.WELCOME_MODAL});
const openVisitorIntro = Product.select({
  default: () => openModalV2({screen: MULTI_LINE.FTUE}),
  sports_tessel: openWelcomeModal,
});

const contestTypesWithTile: string[] = [ContestTypes.pickEm, ContestTypes.progressiveElimination];
/**
 * All four conditions must hold. For example, a full-image contest hero whose contest has another
 * type is still shown as a plain image.
 */
const isContestTile = ({type, action, contest}: LobbyHero) =>
  productId === Products.tessel &&
  type === HeroTypes.fullImage &&
  action === HeroActionType.contest &&
  contestTypesWithTile.includes(contest?.type ?? '');

/** Screen reader labels for the promotional images, keyed by action. */
const accessibilityLabels: {[action: string]: string} = {
  deposit: 'Deposit',
  referAFriend: 'Invite friends',
  welcome: 'Welcome',
  openWebview: 'Read more',
};

/** Carousel of promotional images from the server. `componentId` identifies the screen that contains it. */
export function LobbyHeroCarousel({componentId}: {componentId: string}) {
  const heroes = useReduxSelector(selectLobbyHeroes);
  const goToContest = useGoToContest({componentId});
  const configService = useConfigService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const executeIfAuthed = useExecuteIfAuthedElseFallback();
  const {shareFriendReferral} = useShareFriendReferral();

  const openHero = ({action, contest, url, isUrlExternal}: LobbyHero) => {
    // Logged before the switch, so a press that leads nowhere, such as a contest action without a
    // contest, is counted too. Navigation doesn't wait for the log call.
    void googleAnalyticsService.logLobbyHeroClick(action, contest?._id);
    switch (action) {
      case HeroActionType.contest:
        if (contest) goToContest(contest);
        break;
      case HeroActionType.deposit:
        executeIfAuthed(() => goToDeposits({componentId}), openVisitorIntro);
        break;
      case HeroActionType.referAFriend:
        executeIfAuthed(() => void shareFriendReferral(), openVisitorIntro);
        break;
      case HeroActionType.welcome:
        openWelcomeModal();
        break;
      case HeroActionType.openWebview:
        if (url) openWebView({source: url, isUrlExternal});
        break;
    }
  };

  // Must stay below the hooks, because React needs the same hooks to run on every render, even
  // when the list is empty.
  if (!heroes.length) return null;
  // The index keeps the keys of identical heroes distinct, and the other parts remount a page when
  // the hero at its position changes. The contest title takes precedence over the action's label,
  // so a deposit hero without a contest is called "Deposit".
  const pages = heroes.map((hero, index) => (
    <HeroComponent
      key={`lobby:hero:${index}:${hero.action}:${hero.contest?._id}:${hero.contest?.renderType}`}
      type={isContestTile(hero) ? HeroComponentTypes.CONTEST_TILE : HeroComponentTypes.IMAGE}
      title={hero.contest?.title ?? accessibilityLabels[hero.action] ?? 'News'}
      image={hero.image}
      button={hero.button}
      contest={hero.contest}
      onPress={() => openHero(hero)}
    />
  ));
  const hasDots = configService.getValue('defaults.settings.useV1Carousel', false);
  if (hasDots) {
    return (
      <Carousel containerStyle={[styles.heroes, styles.heroesAboveDots]} dotContainerStyle={styles.dots}>
        {pages}
      </Carousel>
    );
  }
  return (
    <SwipeablePages isLooping pageWidth={wp(100)} height={styles.heroes.height} style={styles.heroes}>
      {pages}
    </SwipeablePages>
  );
}
