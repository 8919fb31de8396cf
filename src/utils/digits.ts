/** Digits and separators of other scripts, as phones set to them type and copy them. */
export const inLatin = (text: string) =>
  text
    .normalize('NFKC')
    .replace(/[٠-٩۰-۹]/g, digit => String(digit.charCodeAt(0) % 16))
    .replace(/٫/g, '.')
    .replace(/٬/g, ',');

/** 1234 with the separators of the player's own phone, and in the digits of the amounts beside it. */
export const formatCount = (count: number) => inLatin(count.toLocaleString());
