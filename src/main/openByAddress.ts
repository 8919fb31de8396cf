/**
 * Builds for the sandbox begin where their address says: as a player, and at a screen with its inputs.
 *
 *     /?signedInAs=cleo&screen=@entries/modal&contestId=pick-em&entryId=e10
 *
 * Every other parameter is an input: JSON where it can be read as such, else a text. A screen opens the way it is made
 * for, unless `as=push` or `as=modal` names another.
 */
import {registeredComponents} from '@/main/registry/registerScreens';
import {showScreen} from '@/main/registry/showScreen';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {persistor, resetAllStateAction, selectAccessToken, selectIsLoadingGlobal, store} from '@/store';
import {setTokens, setUserId} from '@/store/authentication';
import {setShownMultilineFtue} from '@/store/settings';

const address = new URLSearchParams(globalThis.location.search);
const [signedInAs, screen, way] = ['signedInAs', 'screen', 'as'].map(name => address.get(name));
const noInputs = ['signedInAs', 'screen', 'as', 'edition', 'environment'];

function read(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** How many letters of one name must change to make the other. */
function distance(one: string, other: string) {
  let row = [...other, ''].map((_, i) => i);
  [...one.toLowerCase()].forEach((letter, i) => {
    const next = [i + 1];
    [...other.toLowerCase()].forEach((counterpart, j) => {
      next.push(Math.min(next[j]! + 1, row[j + 1]! + 1, row[j]! + Number(letter !== counterpart)));
    });
    row = next;
  });
  return row.at(-1)!;
}

function checkScreen(name: string) {
  const names = Object.keys(registeredComponents);
  if (names.includes(name)) return;
  const near = names.sort((a, b) => distance(name, a) - distance(name, b)).slice(0, 5);
  throw new Error(`There is no screen "${name}". Near it are:\n${near.join('\n')}`);
}

async function signIn(name: string) {
  const sandbox = process.env.EXPO_PUBLIC_SANDBOX?.replace('same-origin', '');
  const reply = await fetch(`${sandbox}/__control/sessions/${name}`);
  const {message, userId, ...tokens} = await reply.json();
  if (!reply.ok) throw new Error(message);
  // What the device remembers comes first, or it would take the place of this.
  await new Promise<void>(resolve => (persistor.isRestored() ? resolve() : persistor.subscribe(resolve)));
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
  const given = [...address].filter(([key]) => !noInputs.includes(key));
  const inputs = Object.fromEntries(given.map(([key, text]) => [key, read(text)]));
  try {
    await showScreen({name, inputs}, componentId, way === 'push' || way === 'modal' ? way : undefined);
  } catch (failure) {
    throw new Error(`"${name}" doesn't open with the inputs ${JSON.stringify(inputs)}. ${failure}`);
  }
}

async function begin() {
  if (screen) checkScreen(screen);
  if (signedInAs) await signIn(signedInAs);
  const shown = screen && showAfterStart(screen);
  require('.');
  await shown;
}

begin().catch(failure => {
  document.body.innerText = failure instanceof Error ? failure.message : String(failure);
});
