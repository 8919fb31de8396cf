import {parseAmount} from './parseAmount';

/** Returns whether one character was added or deleted at the end. */
export const isSingleKeystroke = (previousText: string, text: string) =>
  Math.abs(text.length - previousText.length) === 1 &&
  (text.startsWith(previousText) || previousText.startsWith(text));

const removeFormatting = (text: string) => text.replace(/[$ ,]/g, '');

type Edit = {
  /** Unchanged text before the edit. */
  before: string;
  /** Text that was deleted or replaced. */
  removed: string;
  /** Text that was typed or pasted. */
  inserted: string;
  /** Unchanged text after the edit. */
  after: string;
};

function findEdit(previousText: string, text: string): Edit {
  let beforeLength = 0;
  while (beforeLength < previousText.length && previousText[beforeLength] === text[beforeLength]) {
    beforeLength += 1;
  }
  const maxAfterLength = Math.min(previousText.length, text.length) - beforeLength;
  let afterLength = 0;
  while (afterLength < maxAfterLength && previousText.at(-1 - afterLength) === text.at(-1 - afterLength)) {
    afterLength += 1;
  }
  return {
    before: text.slice(0, beforeLength),
    removed: previousText.slice(beforeLength, previousText.length - afterLength),
    inserted: text.slice(beforeLength, text.length - afterLength),
    after: text.slice(text.length - afterLength),
  };
}

type InputState = {
  /** Text in the field, such as "$ 12". */
  visibleText: string;
  /**
   * Amount as typed, such as "12.". Fields for whole dollars hide the decimal point, but must remember it. Otherwise,
   * the amount would become $125 if the player types "5" next.
   */
  amountWithHiddenCents: string;
};

/** Returns undefined if the edited text isn't a dollar amount. */
function parseEditedAmount({before, inserted, after}: Edit, previous: InputState) {
  const isPossiblyPasted = inserted.length > 1;
  const pastedAmount = isPossiblyPasted ? parseAmount(before + inserted + after) : undefined;

  const isAppended = before === previous.visibleText;
  if (isAppended) {
    const continuedAmount = parseAmount(previous.amountWithHiddenCents + inserted);
    return continuedAmount ?? pastedAmount;
  }

  // Prefers the whole text. If the player replaces "$ 1,234" with "$ 1,50", only "50" is inserted, and the comma before
  // it would be lost.
  const amountWithoutFormatting = removeFormatting(before) + inserted + removeFormatting(after);
  return pastedAmount ?? parseAmount(amountWithoutFormatting);
}

/**
 * Returns the amount after the player has changed a field's text. Invalid text leaves the amount unchanged, or clears
 * it if the player also removed text.
 */
export function applyDollarInput(previous: InputState, text: string) {
  const edit = findEdit(previous.visibleText, text);
  const amountIfInvalid = edit.removed ? '' : previous.amountWithHiddenCents;
  const {dollars, point, cents} = parseEditedAmount(edit, previous) ?? parseAmount(amountIfInvalid)!;

  if (!point) return {amountWithHiddenCents: dollars, wholeDollars: dollars, exactDollars: dollars};
  return {
    amountWithHiddenCents: dollars + point + cents,
    wholeDollars: dollars || '0',
    exactDollars: `${dollars}.${cents}`,
  };
}
