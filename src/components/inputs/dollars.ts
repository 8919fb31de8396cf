import {toLatinDigits} from '@/utils/digits';

/** Such as directions of writing, which are copied along. */
const invisible = /[\u00AD\u200B-\u200F\u202A-\u202E\u2060-\u2069\uFEFF]/g;

/** "$ 50", "+$50", "US$50", "50 USD", "50 dollars". Other currencies are other amounts. */
const aroundFigures = /^\+?(?:\s|\$|usd?|dollars?)*\+?|(?:\s|\$|usd?|dollars?)*$/gi;

/** What a text says of an amount. A comma may still turn out to part thousands. */
type Reading = {whole: string; point: string; cents: string};

/**
 * "1,234.56", "1.234,56", "1 234.56" and "1'234.56"; but "1.234" could be little more than a dollar. Of a typed amount
 * the earlier commas are gone by the next one.
 */
function readGroups(figures: string): Reading | undefined {
  const [, whole, separator, point, cents = ''] =
    /^([1-9](?:\d{0,2}|\d*(?=,))([ ',.])\d{3}(?:\2\d{3})*)(?:(?!\2)([.,])(\d{0,2}))?$/.exec(figures) ?? [];
  if (!whole || !separator || (!point && /^\d+\.\d+$/.test(whole))) return undefined;
  return {whole: whole.replaceAll(separator, ''), point: point ? '.' : '', cents};
}

/** A whole page may be pasted, too. */
const LONGEST_AMOUNT = 100;

/** Of a text that is no amount, the digits alone would be another one. */
function read(text: string): Reading | undefined {
  if (text.length > LONGEST_AMOUNT) return undefined;
  const figures = toLatinDigits(text)
    .replace(invisible, '')
    .replace(/[‘’`]/g, "'")
    .replace(aroundFigures, '')
    // Ends a sentence.
    .replace(/([.,]\d\d)[.,;]$/, '$1');
  const [, whole, point = '', cents = ''] = /^(\d*)(?:([.,])(\d{0,2}))?$/.exec(figures) ?? [];
  return whole === undefined ? readGroups(figures) : {whole: whole.replace(/^0+(?=\d)/, ''), point, cents};
}

/** Whether the last character was added or deleted. */
export const isSingleKeystroke = (before: string, text: string) =>
  Math.abs(text.length - before.length) === 1 && (text.startsWith(before) || before.startsWith(text));

const withoutGroups = (shown: string) => shown.replace(/[$ ,]/g, '');

type Field = {
  /** What stands in the field. */
  shown: string;
  /** The same as it was typed: of "12,0", whole dollars show the 12. */
  typed: string;
};

/**
 * What a field means after a key or a paste has made another text of what it showed. What can't be part of an amount
 * isn't taken: it leaves what stood there, or nothing where that was marked.
 */
export function applyDollarInput({shown, typed}: Field, entered: string) {
  let start = 0;
  while (start < shown.length && shown[start] === entered[start]) start += 1;
  let end = 0;
  const longestEnd = Math.min(shown.length, entered.length) - start;
  while (end < longestEnd && shown.at(-1 - end) === entered.at(-1 - end)) end += 1;

  const isBehind = start === shown.length;
  const isAdded = start + end === shown.length;
  const added = entered.slice(start, entered.length - end);
  const before = isBehind ? typed : withoutGroups(shown.slice(0, start));
  const after = withoutGroups(shown.slice(shown.length - end));
  // A whole amount that was pasted may begin or end like the one before.
  const asPasted = added.length > 1 ? read(entered) : undefined;
  const asEdited = read(before + added + after);
  const reading = isBehind ? (asEdited ?? asPasted) : (asPasted ?? asEdited);
  const {whole, point, cents} = reading ?? read(isAdded ? typed : '')!;
  return {
    typed: whole + point + cents,
    whole: whole || (point && '0'),
    exact: whole + (point && '.') + cents,
  };
}
