import {inLatin} from '@/utils/digits';

/** What a text says of an amount. A comma may still turn out to part thousands. */
type Reading = {whole: string; point: string; cents: string};

/** "1234.5", "1,5", "1,234.56" and "1.234,56". Of any other text, the digits alone would be another amount. */
function read(text: string): Reading | undefined {
  const figures = inLatin(text).replace(/^[\s$]+|[\s$]+$/g, '');
  const [, whole, point = '', cents = ''] =
    /^(\d*)(?:([.,])(\d{0,2}))?$/.exec(figures) ??
    /^([1-9]\d*(?:,\d{3})+)(?:(\.)(\d{0,2}))?$/.exec(figures) ??
    /^([1-9]\d*(?:\.\d{3})+),()(\d{0,2})$/.exec(figures) ??
    [];
  if (whole === undefined) return undefined;
  return {
    whole: whole.replace(/[.,]/g, '').replace(/^0+(?=\d)/, ''),
    point: point || (cents && '.'),
    cents,
  };
}

const withoutGroups = (shown: string) => shown.replace(/[$ ,]/g, '');

type Field = {
  /** What stands in the field. */
  shown: string;
  /** The same as it was typed: of "12,0", whole dollars show the 12. */
  typed: string;
};

/**
 * What a field means after a key or a paste has made another text of what it showed. Behind an amount, what can't be
 * part of it isn't taken.
 */
export function enterDollars({shown, typed}: Field, entered: string) {
  let start = 0;
  while (start < shown.length && shown[start] === entered[start]) start += 1;
  let end = 0;
  const longestEnd = Math.min(shown.length, entered.length) - start;
  while (end < longestEnd && shown.at(-1 - end) === entered.at(-1 - end)) end += 1;

  const isBehind = start === shown.length;
  const before = isBehind ? typed : withoutGroups(shown.slice(0, start));
  const after = withoutGroups(shown.slice(shown.length - end));
  const {whole, point, cents} =
    read(before + entered.slice(start, entered.length - end) + after) ?? read(isBehind ? typed : '')!;
  return {
    typed: whole + point + cents,
    whole: whole || (point && '0'),
    exact: whole + (point && '.') + cents,
  };
}
