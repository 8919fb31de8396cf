/** Builds for the sandbox begin where their address says: as a player, and at a screen with its inputs. */
import {registeredComponents} from '@/main/registry/registerScreens';
import {showScreen} from '@/main/registry/showScreen';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {persistor, resetAllStateAction, selectAccessToken, selectIsLoadingGlobal, store} from '@/store';
import {setTokens, setUserId} from '@/store/authentication';
import {setShownMultilineFtue} from '@/store/settings';

import {assertScreenExists, parseSandboxUrl} from './sandboxUrl';

const {signedInAs, screen, presentation, inputs} = parseSandboxUrl(globalThis.location.search);

async function signIn(name: string) {
  const sandbox = process.env.EXPO_PUBLIC_SANDBOX?.replace('same-origin', '');
  const reply = await fetch(`${sandbox}/__control/sessions/${name}`);
  const {message, userId, ...tokens} = await reply.json();
  if (!reply.ok) throw new Error(message);
  // What the device remembers comes first, or it would take the place of this.
  await new Promise<void>(resolve => (persistor.isRehydrated() ? resolve() : persistor.subscribe(resolve)));
  store.dispatch(resetAllStateAction());
  store.dispatch(setTokens(tokens));
  store.dispatch(setUserId({userId}));
  // Who comes this way knows the games, and wants to see the screen that they named.
  store.dispatch(setShownMultilineFtue());
}

const {MAIN, CONFIG_ERROR, FORCE_UPDATE} = NAVIGATION_SCREENS;
const startUp: string[] = [MAIN, CONFIG_ERROR, FORCE_UPDATE];

/** Resolves to the screen that the client starts with. */
const firstScreen = () =>
  new Promise<string>(resolve => {
    const stop = navigation.addListener('componentDidAppear', ({componentName, componentId, kind}) => {
      if (kind !== 'screen' || startUp.includes(componentName)) return;
      stop();
      resolve(componentId);
    });
  });

/** By then the client knows its player, as it does when somebody gets there by hand. */
const playerLoaded = () =>
  new Promise<void>(resolve => {
    const stop = store.subscribe(() => {
      if (selectIsLoadingGlobal(store.getState())) return;
      stop();
      resolve();
    });
  });

async function showAfterStart(name: string) {
  const loaded = playerLoaded();
  const componentId = await firstScreen();
  if (selectAccessToken(store.getState())) await loaded;
  try {
    await showScreen({name, inputs}, componentId, presentation);
  } catch (failure) {
    throw new Error(`"${name}" doesn't open with the inputs ${JSON.stringify(inputs)}. ${failure}`);
  }
}

async function begin() {
  if (screen) assertScreenExists(screen, Object.keys(registeredComponents));
  if (signedInAs) await signIn(signedInAs);
  const shown = screen && showAfterStart(screen);
  require('.');
  await shown;
}

begin().catch(failure => {
  document.body.innerText = failure instanceof Error ? failure.message : String(failure);
});
