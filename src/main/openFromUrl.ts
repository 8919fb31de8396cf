/**
 * In sandbox builds, signs in the player and opens the screen or the gallery page that the URL specifies.
 * `sandboxUrl.ts` describes the URL parameters.
 */
import {registeredComponents} from '@/main/registry/registerScreens';
import {showScreen} from '@/main/registry/showScreen';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {persistor, resetAllStateAction, selectAccessToken, selectIsLoadingGlobal, store} from '@/store';
import {setTokens, setUserId} from '@/store/authentication';
import {setShownMultilineFtue} from '@/store/settings';

import {assertScreenExists, parseSandboxUrl} from './sandboxUrl';

const {signedInAs, opensGallery, screen, presentation, inputs} = parseSandboxUrl(globalThis.location.search);

/**
 * Checks the screen name before signing in, so a mistyped name fails without a request. The
 * gallery replaces the app: that branch returns before `require('.')` starts it.
 */
async function start() {
  if (screen) assertScreenExists(screen, Object.keys(registeredComponents));
  if (signedInAs) await signIn(signedInAs);
  if (opensGallery) {
    require('@/gallery');
    return;
  }
  // Called without `await` before the app starts, so that its listeners are in place when the
  // first screen appears. Only the result is awaited after `require`.
  const screenShown = screen && showAfterStartup(screen);
  require('.');
  await screenShown;
}

async function signIn(name: string) {
  // The value 'same-origin' leaves no host, so for the player 'cleo' the request goes to
  // /__control/sessions/cleo on the page's own origin.
  const sandbox = process.env.EXPO_PUBLIC_SANDBOX?.replace('same-origin', '');
  const response = await fetch(`${sandbox}/__control/sessions/${name}`);
  // The body is read before the status check because a failed response carries its error message
  // there. Whatever remains besides `message` and `userId` is stored as the tokens.
  const {message, userId, ...tokens} = await response.json();
  if (!response.ok) throw new Error(message);
  // Wait until the persisted state is restored. Otherwise, it would overwrite this session.
  await new Promise<void>(resolve => (persistor.isRehydrated() ? resolve() : persistor.subscribe(resolve)));
  // The reset comes first, so that it can't discard the new tokens and user ID.
  store.dispatch(resetAllStateAction());
  store.dispatch(setTokens(tokens));
  store.dispatch(setUserId({userId}));
  // Keep the tutorial from covering the screen.
  store.dispatch(setShownMultilineFtue());
}

async function showAfterStartup(name: string) {
  // Subscribes before waiting for the screen, because the data can finish loading in the meantime.
  const dataLoaded = waitForAppData();
  const componentId = await waitForFirstScreen();
  // Without an access token, nobody is signed in, so the screen opens without waiting for the
  // data.
  if (selectAccessToken(store.getState())) await dataLoaded;
  try {
    await showScreen({name, inputs}, componentId, presentation);
  } catch (error) {
    throw new Error(`"${name}" doesn't open with the inputs ${JSON.stringify(inputs)}. ${error}`);
  }
}

const waitForAppData = () =>
  new Promise<void>(resolve => {
    // The loading flag is checked only after a dispatch, not at the time of subscribing.
    const unsubscribe = store.subscribe(() => {
      if (selectIsLoadingGlobal(store.getState())) return;
      unsubscribe();
      resolve();
    });
  });

const {MAIN, CONFIG_ERROR, FORCE_UPDATE} = NAVIGATION_SCREENS;
const startupScreens: string[] = [MAIN, CONFIG_ERROR, FORCE_UPDATE];

/** Resolves to the component ID of the first screen after startup. */
const waitForFirstScreen = () =>
  new Promise<string>(resolve => {
    const unsubscribe = navigation.addListener('componentDidAppear', ({componentName, componentId, kind}) => {
      // Skips components that aren't screens, as well as the startup screens, which the app's real
      // first screen follows.
      if (kind !== 'screen' || startupScreens.includes(componentName)) return;
      unsubscribe();
      resolve(componentId);
    });
  });

// Replaces the page's content with the message, so an error is visible even if the app never
// rendered.
start().catch(error => {
  document.body.innerText = error instanceof Error ? error.message : String(error);
});
