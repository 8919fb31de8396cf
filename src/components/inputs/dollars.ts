import {findEdit, type Edit} from './findEdit';
import {parseAmount} from './parseAmount';

/** Returns whether one character was added or deleted at the end. */
export const isSingleKeystroke = (previousText: string, text: string) =>
  Math.abs(text.length - previousText.length) === 1 &&
  (text.startsWith(previousText) || previousText.startsWith(text));

const removeFormatting = (text: string) => text.replace(/[$ ,]/g, '');

type InputState = {
  /** Text in the field, such as "$ 12". */
  visibleText: string;
  /**
   * Amount as typed, such as "12.". Whole-dollar fields hide the decimal point but must remember it. Otherwise, typing
   * "5" next would turn $12 into $125.
   */
  typedAmount: string;
};

/** Returns undefined if the edited text isn't a dollar amount. */
function parseEditedAmount({before, inserted, after}: Edit, {visibleText, typedAmount}: InputState) {
  const isPossiblyPasted = inserted.length > 1;
  const parsePastedText = () => (isPossiblyPasted ? parseAmount(before + inserted + after) : undefined);

  const isAddedAtEnd = before === visibleText;
  if (isAddedAtEnd) {
    const textWithHiddenCents = typedAmount + inserted;
    return parseAmount(textWithHiddenCents) ?? parsePastedText();
  }

  // Try the complete text first. Pasting "$ 1,50" over "$ 1,234" only changes the text after the comma. If we removed
  // that comma as formatting, the amount would become $150.
  const textWithoutFormatting = removeFormatting(before) + inserted + removeFormatting(after);
  return parsePastedText() ?? parseAmount(textWithoutFormatting);
}

/** Returns the amount after an edit. Invalid text leaves the amount unchanged, or clears it if text was removed. */
export function applyDollarInput(previous: InputState, text: string, allowsCents: boolean) {
  const edit = findEdit(previous.visibleText, text);
  const amountIfInvalid = edit.removed ? '' : previous.typedAmount;
  const {dollars, point, cents} = parseEditedAmount(edit, previous) ?? parseAmount(amountIfInvalid)!;

  const typedAmount = dollars + point + cents;
  if (!point) return {typedAmount, amount: dollars};
  const wholeDollars = dollars || '0';
  return {typedAmount, amount: allowsCents ? `${dollars}.${cents}` : wholeDollars};
}
