import type {Mask, MaskElement} from '@/constants/masks';

const fits = (character: string, element: Exclude<MaskElement, string>) =>
  element.slot === 'digit' ? /\d/.test(character) : character === '.';

/**
 * Lays a text over a mask: each slot takes the next character that fits it, anything else is dropped. Fixed
 * characters only come before a filled slot, or the last typed character could never be deleted.
 */
export function applyMask(text: string, mask: Mask) {
  const elements = typeof mask === 'function' ? mask(text) : mask;
  const characters = [...text];
  let masked = '';
  let unmasked = '';
  let fixed = '';

  for (const element of elements) {
    if (typeof element === 'string') {
      fixed += element;
      continue;
    }
    const next = characters.findIndex(character => fits(character, element));
    if (next < 0) break;
    const character = characters[next];
    characters.splice(0, next + 1);
    masked += fixed + (element.isHidden ? '*' : character);
    unmasked += character;
    fixed = '';
  }
  return {masked, unmasked};
}
