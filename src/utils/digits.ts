const isDigit = (code: number) => /\p{Nd}/u.test(String.fromCodePoint(code));

/** The digits of each script stand together, from 0 to 9, and some scripts right behind another. */
function valueOf(digit: string) {
  const code = digit.codePointAt(0)!;
  let first = code;
  while (isDigit(first - 1)) first -= 1;
  return String((code - first) % 10);
}

/** Digits and separators of other scripts, as phones set to them type and copy them. */
export const toLatinDigits = (text: string) =>
  text
    // Of "10²" it would make 102, so what isn't a digit by itself stays as it is.
    .replace(/\P{No}+/gu, part => part.normalize('NFKC'))
    .replace(/\p{Nd}/gu, valueOf)
    .replace(/٫/g, '.')
    .replace(/[٬،]/g, ',');

/** 1234 with the separators of the player's own phone, and in the digits of the amounts beside it. */
export const formatCount = (count: number) => toLatinDigits(count.toLocaleString());
