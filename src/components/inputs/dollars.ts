import {parseAmount} from './parseAmount';

/** Returns whether one character was added or deleted at the end. */
export const isSingleKeystroke = (previousText: string, text: string) =>
  Math.abs(text.length - previousText.length) === 1 &&
  (text.startsWith(previousText) || previousText.startsWith(text));

const removeFormatting = (text: string) => text.replace(/[$ ,]/g, '');

type Edit = {
  /** Unchanged text before the edit. */
  before: string;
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
    inserted: text.slice(beforeLength, text.length - afterLength),
    after: text.slice(text.length - afterLength),
  };
}

type InputText = {
  /** Text in the field, such as "$ 12". */
  fieldText: string;
  /**
   * Amount as typed, such as "12.". Fields for whole dollars hide the decimal point, but must remember it. Otherwise,
   * the amount would become $125 if the player types "5" next.
   */
  typedText: string;
};

/** Returns undefined if the edited text isn't a dollar amount. */
function parseEditedAmount({before, inserted, after}: Edit, {fieldText, typedText}: InputText) {
  const isPossiblyPasted = inserted.length > 1;
  const pastedAmount = isPossiblyPasted ? parseAmount(before + inserted + after) : undefined;

  const isAppended = before === fieldText;
  if (isAppended) return parseAmount(typedText + inserted) ?? pastedAmount;

  // Prefers the whole text. If the player replaces "$ 1,234" with "$ 1,50", only "50" is inserted, and the comma before
  // it would be lost.
  return pastedAmount ?? parseAmount(removeFormatting(before) + inserted + removeFormatting(after));
}

/**
 * Returns the amount after the player has changed a field's text. Invalid text leaves the amount unchanged, or clears
 * it if the player also removed text.
 */
export function applyDollarInput(previous: InputText, text: string) {
  const edit = findEdit(previous.fieldText, text);
  const isTextRemoved = edit.before.length + edit.after.length < previous.fieldText.length;
  const amountIfInvalid = isTextRemoved ? '' : previous.typedText;
  const {dollars, point, cents} = parseEditedAmount(edit, previous) ?? parseAmount(amountIfInvalid)!;
  return {
    typedText: dollars + point + cents,
    wholeDollars: point ? dollars || '0' : dollars,
    exactDollars: point ? `${dollars}.${cents}` : dollars,
  };
}
