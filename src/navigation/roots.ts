import {AuthenticationModes} from '@/constants/accounts';
import {Product} from '@/constants/edition';
import {NAVIGATION_ROOTS, NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {closeDrawers} from '@/platform/navigation/overlayStore';
import type {RootLayout, ScreenLayout} from '@/platform/navigation/types';
import {internalEventEmitter} from '@/realtime/emitters';
import {getSignedInUserId} from '@/store';

import {appTabRoots, moreGamesPosition, tabStacks} from './tabs';

const {MAIN, CONFIG_ERROR, FORCE_UPDATE, ONBOARDING} = NAVIGATION_SCREENS;

const onboardingHome: ScreenLayout = {name: ONBOARDING.HOME};

/** Where players log in, with the address to start with; only some editions have a screen of its own for it. */
export const getLogInLayout = (inputs: {email?: string} = {}) =>
  Product.select<ScreenLayout>({
    default: {name: ONBOARDING.LOGIN, inputs},
    sports_tessel: {name: ONBOARDING.HOME, inputs: {...inputs, mode: AuthenticationModes.LogIn}},
  });

const lobbyCallGap = 1000;
const noLobbyCall = {time: -Infinity, userId: ''};
let lastLobbyCall = noLobbyCall;

function setRoot(root: RootLayout) {
  void navigation.setRoot(root);
}

/** Any other root in between ends the damping of `goToLobby`, or the way back to the lobby would be swallowed. */
function setStackRoot(...children: ScreenLayout[]) {
  lastLobbyCall = noLobbyCall;
  setRoot({stack: {children}});
}

export const startApp = () => setStackRoot({name: MAIN, options: {topBar: {visible: false}}});
export const goToConfigFailure = () => setStackRoot({name: CONFIG_ERROR});
export const goToForceAppUpdate = () => setStackRoot({name: FORCE_UPDATE});
export const setOnboardingRoot = () => setStackRoot(onboardingHome);

/** Links bring visitors here as well, and are reported late: who is signing up or logging in by then goes on with it. */
export function goToOnboarding() {
  if (!navigation.getRootScreenId()?.startsWith(ONBOARDING.HOME)) setOnboardingRoot();
}

export const goToLogIn = (inputs?: {email?: string}) => setStackRoot(onboardingHome, getLogInLayout(inputs));
export const setNestedOnboardingRoot = () => goToLogIn();

export function goToResetPassword({emailAddress, code}: {emailAddress: string; code: string}) {
  setStackRoot(onboardingHome, getLogInLayout(), {
    name: ONBOARDING.RESET_PASSWORD,
    inputs: {emailAddress, code},
  });
}

/**
 * Several causes may ask for the lobby at once; within a second of the last call only the first one counts. A player
 * whose log-in ends just after they went there as a visitor gets one of their own.
 */
export function goToLobby() {
  const call = {time: performance.now(), userId: getSignedInUserId()};
  const isFirst = call.time - lastLobbyCall.time >= lobbyCallGap || call.userId !== lastLobbyCall.userId;
  lastLobbyCall = call;
  if (isFirst) setRoot({bottomTabs: {id: NAVIGATION_ROOTS.BOTTOM_TABS, tabs: tabStacks}});
}

export async function dismissAll() {
  await navigation.dismissAllModals();
  await navigation.dismissAllOverlays();
}

export function selectTab(currentTabIndex: number) {
  navigation.mergeOptions(NAVIGATION_ROOTS.BOTTOM_TABS, {bottomTabs: {currentTabIndex}});
}

/** Brings the tab in front that screens are pushed onto, as it was left. */
export function showMoreGamesTab() {
  closeDrawers();
  void navigation.dismissAllModals();
  selectTab(moreGamesPosition);
}

const promotionsPosition = appTabRoots.indexOf(NAVIGATION_ROOTS.PROMOS);

/** Not every edition has them. */
export const hasPromotionsTab = promotionsPosition >= 0;

/** A review may be open above the tabs, and would hide them. It goes last, so that no other tab comes into sight. */
export function showPromotionsTab() {
  selectTab(promotionsPosition);
  void navigation.dismissAllModals();
  internalEventEmitter.emit('rewardsAskedFor');
}

/** For players who can't play what they wanted to. */
export async function showPickEmTab() {
  await navigation.dismissAllModals();
  await navigation.popToRoot(NAVIGATION_ROOTS.LOBBY).catch(() => {});
  selectTab(appTabRoots.indexOf(NAVIGATION_ROOTS.LOBBY));
}

type Question = (leave: () => void) => void;
let question: Question | undefined;

/** For a screen with something unsent: links, which clear everything away, ask first. Answers with the end of it. */
export function registerLeaveGuard(ask: Question) {
  question = ask;
  return () => {
    if (question === ask) question = undefined;
  };
}

/** Shows a tab as it was at the start, with nothing over it. */
export async function resetToTab(position: number) {
  // Who stays has taken the tap back.
  if (question) await new Promise<void>(question);
  await dismissAll();
  for (const tabRoot of appTabRoots) await navigation.popToRoot(tabRoot);
  selectTab(position);
}

/** Clears everything back to the lobby, then pushes there. Stops silently where a step fails. */
export async function resetRootsSetLobbyRoot(componentId: string, layout: ScreenLayout) {
  try {
    await resetToTab(moreGamesPosition);
    await navigation.push(componentId, layout);
  } catch {
    // Signed out, or another root since: there is no lobby to push onto.
  }
}
