/**
 * Parses URLs that open a screen or the component gallery in a sandbox build:
 *
 *     /?signedInAs=cleo&screen=@entries/modal&contestId=pick-em&entryId=e10
 *     /?signedInAs=cleo&gallery=Payments
 *
 * - `signedInAs`: name of the sandbox player
 * - `gallery`: name of the page in the gallery
 * - `screen`: name of the screen
 * - `as`: `push` or `modal`. By default, this depends on the screen.
 * - `edition` and `environment`: override those of the build
 * - all other parameters: inputs of the screen, as JSON or plain text
 */
import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {RegisteredComponent} from '@/platform/navigation/types';

const reservedParameters = ['signedInAs', 'gallery', 'screen', 'as', 'edition', 'environment'];

function parseInput(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

export type Presentation = 'push' | 'modal';

export function parseSandboxUrl(search: string) {
  const parameters = new URLSearchParams(search);
  const inputs = [...parameters].filter(([key]) => !reservedParameters.includes(key));
  const presentation = parameters.get('as');
  return {
    signedInAs: parameters.get('signedInAs'),
    opensGallery: parameters.has('gallery'),
    screen: parameters.get('screen'),
    edition: parameters.get('edition'),
    presentation: presentation === 'push' || presentation === 'modal' ? presentation : undefined,
    inputs: Object.fromEntries(inputs.map(([key, text]) => [key, parseInput(text)])),
  };
}

/**
 * Guesses whether the app pushes a screen or opens it as a modal. Pushed screens usually have a title in the top bar or
 * options for the tab bar.
 */
export function getDefaultPresentation(
  name: string,
  {options}: RegisteredComponent,
  inputs: object = {},
): Presentation {
  const {WELCOME_MODAL} = NAVIGATION_SCREENS.ONBOARDING;
  // Onboarding screens are pushed, although they have no options.
  if (name.startsWith('@onboarding/') && name !== WELCOME_MODAL) return 'push';
  const staticOptions = typeof options === 'function' ? options({...inputs}) : options;
  return staticOptions?.topBar?.title || staticOptions?.bottomTabs ? 'push' : 'modal';
}

/** Throws an error that suggests similar names if the screen doesn't exist. */
export function assertScreenExists(name: string, names: string[]) {
  if (names.includes(name)) return;
  const similarNames = [...names]
    .sort((a, b) => getEditDistance(name, a) - getEditDistance(name, b))
    .slice(0, 5);
  throw new Error(`There is no screen "${name}". Similar names:\n${similarNames.join('\n')}`);
}

/** Returns the Levenshtein distance, ignoring case. */
function getEditDistance(a: string, b: string) {
  let previousRow = [...b, ''].map((_, i) => i);
  [...a.toLowerCase()].forEach((letterA, i) => {
    const row = [i + 1];
    [...b.toLowerCase()].forEach((letterB, j) => {
      const insertion = row[j]! + 1;
      const deletion = previousRow[j + 1]! + 1;
      const substitution = previousRow[j]! + Number(letterA !== letterB);
      row.push(Math.min(insertion, deletion, substitution));
    });
    previousRow = row;
  });
  return previousRow.at(-1)!;
}
