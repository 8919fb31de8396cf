const isDigit = (codePoint: number) => /\p{Nd}/u.test(String.fromCodePoint(codePoint));

/**
 * Converts a digit from any script to a Latin digit. Unicode lists the digits of each script from 0 to 9, so the value
 * is the distance from the first digit. The remainder is needed if the digits of two scripts are adjacent.
 */
function toLatinDigit(digit: string) {
  const codePoint = digit.codePointAt(0)!;
  let firstDigit = codePoint;
  while (isDigit(firstDigit - 1)) firstDigit -= 1;
  return String((codePoint - firstDigit) % 10);
}

/** Converts digits and separators from other scripts, such as Arabic, in typed or pasted text. */
export const toLatinDigits = (text: string) =>
  text
    // Skip characters such as "²", because normalization would turn "10²" into "102".
    .replace(/\P{No}+/gu, part => part.normalize('NFKC'))
    .replace(/\p{Nd}/gu, toLatinDigit)
    .replace(/٫/g, '.')
    .replace(/[٬،]/g, ',');

/** Formats a number with the device region's separators. The digits are always Latin, as in amounts of money. */
export const formatCount = (count: number) => toLatinDigits(count.toLocaleString());
