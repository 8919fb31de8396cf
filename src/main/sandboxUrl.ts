/**
 * What an address of the sandbox asks for:
 *
 *     /?signedInAs=cleo&screen=@entries/modal&contestId=pick-em&entryId=e10
 *
 * Every other parameter is an input: JSON where it can be read as such, else a text. A screen opens the way it is made
 * for, unless `as=push` or `as=modal` names another.
 */
import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {RegisteredComponent} from '@/platform/navigation/types';

const noInputs = ['signedInAs', 'screen', 'as', 'edition', 'environment'];

function read(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

export type Presentation = 'push' | 'modal';

export function parseSandboxUrl(search: string) {
  const address = new URLSearchParams(search);
  const inputs = [...address].filter(([key]) => !noInputs.includes(key));
  const way = address.get('as');
  return {
    signedInAs: address.get('signedInAs'),
    screen: address.get('screen'),
    edition: address.get('edition'),
    presentation: way === 'push' || way === 'modal' ? way : undefined,
    inputs: Object.fromEntries(inputs.map(([key, text]) => [key, read(text)])),
  };
}

/**
 * What is pushed says how the bars around it look, but for the steps of the onboarding, where whoever pushes them does.
 * What opens as a modal has a header of its own.
 */
export function getDefaultPresentation(
  name: string,
  {options}: RegisteredComponent,
  inputs: object = {},
): Presentation {
  const {WELCOME_MODAL} = NAVIGATION_SCREENS.ONBOARDING;
  if (name.startsWith('@onboarding/') && name !== WELCOME_MODAL) return 'push';
  const {topBar, bottomTabs} = (typeof options === 'function' ? options({...inputs}) : options) ?? {};
  return topBar?.title || bottomTabs ? 'push' : 'modal';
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

export function assertScreenExists(name: string, names: string[]) {
  if (names.includes(name)) return;
  const near = [...names].sort((a, b) => distance(name, a) - distance(name, b)).slice(0, 5);
  throw new Error(`There is no screen "${name}". Near it are:\n${near.join('\n')}`);
}
