import {toLatinDigits} from '@/utils/digits';

/** Characters that can be copied along with an amount, such as text direction marks. */
const invisibleCharacters = /[\u00AD\u200B-\u200F\u202A-\u202E\u2060-\u2069\uFEFF]/g;

/** Matches the currency before and after the number: "$ 50", "+$50", "US$50", "50 USD", "50 dollars". */
const dollarSymbols = /^\+?(?:\s|\$|usd?|dollars?)*\+?|(?:\s|\$|usd?|dollars?)*$/gi;

/** Matches amounts without thousands separators, such as "1234", "1.50", and the incomplete "1,". */
const plainAmount = /^\d*(?:[.,]\d{0,2})?$/;

/** Patterns for amounts with thousands separators. They capture the dollars and the cents. */
const groupedAmounts = [
  // "1,234.56". Also "1234,567", because the field removes the first comma while the player types "1,234,567".
  /^([1-9]\d*(?:,\d{3})+)(?:\.(\d{0,2}))?$/,
  // "1.234,56" and "1.234.567". Rejects "1.234", which could also mean $1.23.
  /^(?!\d+\.\d+$)([1-9]\d{0,2}(?:\.\d{3})+)(?:,(\d{0,2}))?$/,
  // "1 234.56" and "1 234,56"
  /^([1-9]\d{0,2}(?: \d{3})+)(?:[.,](\d{0,2}))?$/,
  // "1'234.56" and "1'234,56"
  /^([1-9]\d{0,2}(?:'\d{3})+)(?:[.,](\d{0,2}))?$/,
];

/** Length in characters. Longer text is rejected without parsing, because players can paste entire web pages. */
const MAX_TEXT_LENGTH = 100;

/**
 * Returns the amount without the currency and thousands separators, such as "1234.5". Keeps the comma in "1,5", because
 * the player may be typing "1,500". Returns undefined if the text isn't a dollar amount. Accepts empty text.
 */
export function parseAmount(text: string): string | undefined {
  if (text.length > MAX_TEXT_LENGTH) return undefined;
  const amount = toLatinDigits(text)
    .replace(invisibleCharacters, '')
    .replace(/[‘’`]/g, "'")
    .replace(dollarSymbols, '')
    // Remove punctuation after the amount, such as the last period in "$50.00."
    .replace(/([.,]\d\d)[.,;]$/, '$1');

  const leadingZeros = /^0+(?=\d)/;
  if (plainAmount.test(amount)) return amount.replace(leadingZeros, '');

  for (const pattern of groupedAmounts) {
    const match = pattern.exec(amount);
    if (!match) continue;
    const [, groupedDollars = '', cents] = match;
    const dollars = groupedDollars.replace(/\D/g, '');
    return cents === undefined ? dollars : `${dollars}.${cents}`;
  }
  return undefined;
}
