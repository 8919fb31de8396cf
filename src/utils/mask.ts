import type {Mask, MaskElement} from '@/constants/masks';

const fitsSlot = (character: string, {slot}: Exclude<MaskElement, string>) =>
  slot === 'digit' ? /\d/.test(character) : character === '.';

/**
 * Formats typed text with a mask. Each slot takes the next character that fits, and other characters are dropped.
 * Trailing fixed text is omitted, because players couldn't delete the character before it.
 */
export function applyMask(text: string, mask: Mask) {
  const elements = typeof mask === 'function' ? mask(text) : mask;
  const remainingCharacters = [...text];
  let masked = '';
  let unmasked = '';
  let pendingFixedText = '';

  for (const element of elements) {
    if (typeof element === 'string') {
      pendingFixedText += element;
      continue;
    }
    const index = remainingCharacters.findIndex(character => fitsSlot(character, element));
    if (index < 0) break;

    const character = remainingCharacters[index];
    remainingCharacters.splice(0, index + 1);
    masked += pendingFixedText + (element.isHidden ? '*' : character);
    unmasked += character;
    pendingFixedText = '';
  }
  return {masked, unmasked};
}
