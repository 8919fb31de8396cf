import {toLatinDigits} from '@/utils/digits';

/** Characters that can be copied along with an amount, such as text direction marks. */
const invisibleCharacters = /[\u00AD\u200B-\u200F\u202A-\u202E\u2060-\u2069\uFEFF]/g;

/** Matches the currency before and after the number: "$ 50", "+$50", "US$50", "50 USD", "50 dollars". */
const dollarSymbols = /^\+?(?:\s|\$|usd?|dollars?)*\+?|(?:\s|\$|usd?|dollars?)*$/gi;

/** Matches amounts without thousands separators, such as "1234", "1.50", and the incomplete "1,". */
const plainAmount = /^(\d*)(?:([.,])(\d{0,2}))?$/;

/** Patterns for amounts with thousands separators. They capture the same groups as `plainAmount`. */
const groupedAmounts = [
  // "1,234.56". Also "1234,567", because the first comma is already removed when the player types the end of
  // "1,234,567".
  /^([1-9]\d*(?:,\d{3})+)(?:(\.)(\d{0,2}))?$/,
  // "1.234,56" and "1.234.567". Rejects "1.234", which could also mean $1.23.
  /^(?!\d+\.\d+$)([1-9]\d{0,2}(?:\.\d{3})+)(?:(,)(\d{0,2}))?$/,
  // "1 234.56" and "1 234,56"
  /^([1-9]\d{0,2}(?: \d{3})+)(?:([.,])(\d{0,2}))?$/,
  // "1'234.56" and "1'234,56"
  /^([1-9]\d{0,2}(?:'\d{3})+)(?:([.,])(\d{0,2}))?$/,
];

/** In characters. Longer texts are rejected without parsing, because players can paste whole web pages. */
const MAX_TEXT_LENGTH = 100;

type ParsedAmount = {dollars: string; point: string; cents: string};

/** Returns undefined if the text isn't a dollar amount. */
function parseAmount(text: string): ParsedAmount | undefined {
  if (text.length > MAX_TEXT_LENGTH) return undefined;
  const amount = toLatinDigits(text)
    .replace(invisibleCharacters, '')
    .replace(/[‘’`]/g, "'")
    .replace(dollarSymbols, '')
    // Removes the punctuation mark after an amount in a sentence, such as "$50.00."
    .replace(/([.,]\d\d)[.,;]$/, '$1');

  const plainMatch = plainAmount.exec(amount);
  if (plainMatch) {
    const [, dollars = '', point = '', cents = ''] = plainMatch;
    const leadingZeros = /^0+(?=\d)/;
    return {dollars: dollars.replace(leadingZeros, ''), point, cents};
  }

  for (const pattern of groupedAmounts) {
    const groupedMatch = pattern.exec(amount);
    if (!groupedMatch) continue;
    const [, dollars = '', point, cents = ''] = groupedMatch;
    return {dollars: dollars.replace(/\D/g, ''), point: point ? '.' : '', cents};
  }
  return undefined;
}

/** Returns whether one character was added or deleted at the end. */
export const isSingleKeystroke = (previousText: string, text: string) =>
  Math.abs(text.length - previousText.length) === 1 &&
  (text.startsWith(previousText) || previousText.startsWith(text));

const removeFormatting = (text: string) => text.replace(/[$ ,]/g, '');

/** Finds the text that was typed or pasted, and the unchanged text before and after it. */
function findEdit(previousText: string, text: string) {
  let start = 0;
  while (start < previousText.length && previousText[start] === text[start]) start += 1;
  const maxEndLength = Math.min(previousText.length, text.length) - start;
  let endLength = 0;
  while (endLength < maxEndLength && previousText.at(-1 - endLength) === text.at(-1 - endLength)) {
    endLength += 1;
  }
  return {
    before: text.slice(0, start),
    inserted: text.slice(start, text.length - endLength),
    after: text.slice(text.length - endLength),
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

function parseEditedAmount(
  {before, inserted, after}: ReturnType<typeof findEdit>,
  {fieldText, typedText}: InputText,
) {
  const isPossiblyPasted = inserted.length > 1;
  const parsePastedText = () => (isPossiblyPasted ? parseAmount(before + inserted + after) : undefined);

  const isAppended = before === fieldText;
  if (isAppended) return parseAmount(typedText + inserted) ?? parsePastedText();

  // Parses the whole text first. If the player replaces "$ 1,234" with "$ 1,50", only "50" is inserted, and the comma
  // before it would be lost.
  return parsePastedText() ?? parseAmount(removeFormatting(before) + inserted + removeFormatting(after));
}

/**
 * Returns the amount after the player has changed a field's text. Invalid text leaves the amount unchanged, or clears
 * it if the player also removed text.
 */
export function applyDollarInput(previous: InputText, text: string) {
  const edit = findEdit(previous.fieldText, text);
  const isTextRemoved = edit.before.length + edit.after.length < previous.fieldText.length;
  const unchangedText = isTextRemoved ? '' : previous.typedText;
  const {dollars, point, cents} = parseEditedAmount(edit, previous) ?? parseAmount(unchangedText)!;
  return {
    typedText: dollars + point + cents,
    wholeDollars: dollars || (point && '0'),
    exactDollars: dollars + (point && '.') + cents,
  };
}
