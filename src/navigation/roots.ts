import {AuthenticationModes} from '@/constants/accounts';
import {Product} from '@/constants/edition';
import {NAVIGATION_ROOTS, NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import type {RootLayout, ScreenLayout} from '@/platform/navigation/types';
import {getSignedInUserId} from '@/store';

import {tabStacks} from './tabs';

const {MAIN, CONFIG_ERROR, FORCE_UPDATE, ONBOARDING} = NAVIGATION_SCREENS;

const onboardingHome: ScreenLayout = {name: ONBOARDING.HOME};

/** Returns the edition's login screen. `email` prefills the form. */
export const getLogInLayout = (inputs: {email?: string} = {}) =>
  Product.select<ScreenLayout>({
    default: {name: ONBOARDING.LOGIN, inputs},
    sports_tessel: {name: ONBOARDING.HOME, inputs: {...inputs, mode: AuthenticationModes.LogIn}},
  });

/** In milliseconds. */
const minLobbyCallInterval = 1000;
const noLobbyCall = {time: -Infinity, userId: ''};
let lastLobbyCall = noLobbyCall;

function setRoot(root: RootLayout) {
  void navigation.setRoot(root);
}

function setStackRoot(...children: ScreenLayout[]) {
  // This root replaces the lobby, so `goToLobby` must not ignore its next call as a duplicate.
  lastLobbyCall = noLobbyCall;
  setRoot({stack: {children}});
}

export const startApp = () => setStackRoot({name: MAIN, options: {topBar: {visible: false}}});
export const goToConfigFailure = () => setStackRoot({name: CONFIG_ERROR});
export const goToForceAppUpdate = () => setStackRoot({name: FORCE_UPDATE});
export const setOnboardingRoot = () => setStackRoot(onboardingHome);

/**
 * Shows the onboarding screen. Does nothing if it's already the root so that links don't interrupt a sign-up or login.
 */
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
 * Shows the lobby. Several events can trigger this at once, so repeated calls for the same player within a second are
 * ignored.
 */
export function goToLobby() {
  const call = {time: performance.now(), userId: getSignedInUserId()};
  const isRepeated =
    call.time - lastLobbyCall.time < minLobbyCallInterval && call.userId === lastLobbyCall.userId;
  lastLobbyCall = call;
  if (!isRepeated) setRoot({bottomTabs: {id: NAVIGATION_ROOTS.BOTTOM_TABS, tabs: tabStacks}});
}
