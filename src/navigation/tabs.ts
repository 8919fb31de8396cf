/*
 * Builds the bottom tabs of the edition in use and derives from them the IDs and indexes that
 * other navigation code works with. Each stack is a plain layout, and `Product.select` picks both
 * the stacks and some of their details. `appTabRoots` is computed from the chosen stacks, so a
 * tab's position there equals its index in the tab bar.
 */
import {Product} from '@/constants/edition';
import {NAVIGATION_ROOTS, NAVIGATION_SCREENS} from '@/constants/screens';
import type {NavigationOptions, StackLayout} from '@/platform/navigation/types';
import {COLORS} from '@/theme';

/** For screens with their own header. The header is dark in all editions, so the status bar text is light. */
const withoutTopBar: NavigationOptions = {topBar: {visible: false}, statusBar: {style: 'light'}};

/**
 * The `global` edition passes empty options, so this screen doesn't get the hidden top bar and
 * light status bar there.
 */
const pickEm: StackLayout = {
  children: [
    {
      id: NAVIGATION_ROOTS.LOBBY,
      name: NAVIGATION_SCREENS.LOBBY.PICK_EM,
      options: Product.select<NavigationOptions>({default: withoutTopBar, global: {}}),
    },
  ],
  options: {
    bottomTab: {
      text: "Pick 'Em",
      icon: Product.select({
        default: require('@/assets/ZarnIcon.png'),
        sports_tessel: require('@/assets/Lobby.png'),
      }),
    },
  },
};

const moreGames: StackLayout = {
  children: [{id: NAVIGATION_ROOTS.MORE_GAMES, name: NAVIGATION_SCREENS.LOBBY.HOME, options: withoutTopBar}],
  options: {
    bottomTab: {
      text: Product.select({default: 'More Games', sports_tessel: 'Lobby'}),
      icon: require('@/assets/moreGames.png'),
    },
  },
};

/**
 * The `global` edition shows another screen under the same root ID, so code that pops or looks up
 * this tab works unchanged.
 */
const entries: StackLayout = {
  children: [
    {
      id: NAVIGATION_ROOTS.MY_CONTESTS,
      name: Product.select({
        default: NAVIGATION_SCREENS.MY_CONTESTS.HOME,
        global: NAVIGATION_SCREENS.ADMIN.DASHBOARD,
      }),
      options: withoutTopBar,
    },
  ],
  options: {
    bottomTab: {
      text: Product.select({default: 'Entries', global: 'Admin Dashboard'}),
      icon: require('@/assets/MyContests.png'),
      badgeColor: COLORS.ERROR_ON_DARK,
    },
  },
};

const recentWins: StackLayout = {
  children: [
    {id: NAVIGATION_ROOTS.COMMUNITY, name: NAVIGATION_SCREENS.COMMUNITY.HOME, options: withoutTopBar},
  ],
  options: {bottomTab: {text: 'Recent Wins', icon: require('@/assets/Trophy.png')}},
};

/**
 * The child has no ID, so `appTabRoots` falls back to the stack's ID here.
 */
const more: StackLayout = {
  id: NAVIGATION_ROOTS.PROFILE,
  children: [{name: NAVIGATION_SCREENS.PROFILE.HOME}],
  options: {bottomTab: {text: 'More', icon: require('@/assets/Avatar.png')}},
};

const promos: StackLayout = {
  id: NAVIGATION_ROOTS.PROMOS,
  children: [{id: NAVIGATION_ROOTS.PROMOS, name: NAVIGATION_SCREENS.PROMOS.HOME, options: withoutTopBar}],
  options: {bottomTab: {text: 'Promos', icon: require('@/assets/promoIcon.png')}},
};

/** Marketing links and push notifications select tabs by index, so the order must not change. */
export const tabStacks = Product.select({
  default: [pickEm, moreGames, entries, recentWins, promos],
  sports_tessel: [moreGames, pickEm, entries, recentWins, promos],
  global: [pickEm, moreGames, entries, more],
});

/** IDs for `popToRoot`, in the same order as the tabs. */
export const appTabRoots = tabStacks.map(({id, children: [first]}) => first?.id ?? id ?? '');

/**
 * The assertion holds because each edition lists at least one tab.
 */
export const firstTabId = appTabRoots[0]!;

/**
 * Depends on the edition: 0 for `sports_tessel`, otherwise 1.
 */
export const moreGamesTabIndex = appTabRoots.indexOf(NAVIGATION_ROOTS.MORE_GAMES);

/**
 * Rejects `NaN` and fractions as well as indexes past the end. For example, 4 is valid with the
 * five default tabs, but not with the four `global` ones.
 */
export const isTabIndex = (value: number) =>
  Number.isInteger(value) && value >= 0 && value < appTabRoots.length;
