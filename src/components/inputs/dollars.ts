import {findEdit, type Edit} from './findEdit';
import {parseAmount} from './parseAmount';

export type InputState = {
  /** Text in the field, such as "$ 12". */
  visibleText: string;
  /**
   * Amount as typed, such as "12.". Whole-dollar fields hide the decimal point but must remember it. Otherwise, typing
   * "5" next would turn $12 into $125.
   */
  typedAmount: string;
  /** Unformatted dollars, such as "1234.5". */
  amount: string;
};

/** Returns the state that the player has edited. `last` is the result of the last edit, and `shown` is rendered. */
export function findEditedState(last: InputState, shown: InputState, text: string): InputState {
  // If the player types fast, iOS and Android append the next key to the unformatted text.
  const isFormattingSkipped =
    !isSingleKeystroke(shown.visibleText, text) && isSingleKeystroke(last.visibleText, text);
  if (isFormattingSkipped) return last;
  // The caller has rejected or replaced the last amount.
  if (last.amount !== shown.amount) return shown;
  return {...shown, typedAmount: last.typedAmount};
}

/** Returns whether one character was added or deleted at the end. */
const isSingleKeystroke = (previousText: string, text: string) =>
  Math.abs(text.length - previousText.length) === 1 &&
  (text.startsWith(previousText) || previousText.startsWith(text));

/** Returns the state after an edit. Invalid text leaves the amount unchanged, or clears it if text was removed. */
export function applyEdit(previous: InputState, text: string, allowsCents: boolean): InputState {
  const edit = findEdit(previous.visibleText, text);
  const amountIfInvalid = edit.removed ? '' : previous.typedAmount;
  const typedAmount = parseEditedAmount(edit, previous) ?? amountIfInvalid;
  const amount = allowsCents ? typedAmount.replace(',', '.') : removeCents(typedAmount);
  return {visibleText: text, typedAmount, amount};
}

/** Returns undefined if the edited text isn't a dollar amount. */
function parseEditedAmount({before, inserted, after}: Edit, {visibleText, typedAmount}: InputState) {
  const isPossiblyPasted = inserted.length > 1;
  const pastedAmount = isPossiblyPasted ? parseAmount(before + inserted + after) : undefined;

  const isAddedAtEnd = before === visibleText;
  if (isAddedAtEnd) {
    const textWithHiddenCents = typedAmount + inserted;
    return parseAmount(textWithHiddenCents) ?? pastedAmount;
  }

  // Try the complete text first. Pasting "$ 1,50" over "$ 1,234" only changes the text after the comma. If we removed
  // that comma as formatting, the amount would become $150.
  const textWithoutFormatting = removeFormatting(before) + inserted + removeFormatting(after);
  return pastedAmount ?? parseAmount(textWithoutFormatting);
}

const removeFormatting = (text: string) => text.replace(/[$ ,]/g, '');

/** Returns whole dollars, such as "12" for "12.50" and "0" for ".50". */
const removeCents = (typedAmount: string) => typedAmount.replace(/^[.,]/, '0.').replace(/[.,].*/, '');
