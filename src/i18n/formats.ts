/*
 * Defines the formatters that a translation can name in a placeholder. The engine passes in the
 * raw value, whose type is unknown, so the formatters convert it first or hand back what they
 * can't use. Date formatters are built from patterns by two factories, and only `joinArray` uses
 * the engine itself, to translate references inside a list.
 */
import {formatDateTime, formatRelativeDate} from '@/utils/dates';
import {toDecimal} from '@/utils/decimals';
import {formatCurrency, formatNumber, UNKNOWN_AMOUNT} from '@/utils/money';
import {isDefined} from '@/utils/nullish';
import {formatAvailableCards, ordinalSuffixOf} from '@/utils/texts';
import type {I18NType} from '@/utils/texts';
import type {TranslationFormatter} from './translationEngine';

/**
 * Goes through a string so that the decimal gets the digits as written: 1.005 stays 1.005 and
 * rounds to 1.01.
 */
const parseDecimal = (value: unknown) => toDecimal(String(value));

const createDateFormatter =
  (pattern: string): TranslationFormatter =>
  value =>
    formatDateTime(value, pattern);

/**
 * Picks one of three patterns by the distance from now. With `formatShortDate`, 7:05 PM today
 * gives "7:05 PM", three days ahead "Fri 7:05 PM", and a week ahead "Mar 12".
 */
const createRelativeDateFormatter =
  (patterns: Parameters<typeof formatRelativeDate>[1]): TranslationFormatter =>
  value =>
    formatRelativeDate(value, patterns);

/**
 * The null check has to come before `in`, which throws on null, and `typeof null` is "object".
 */
const isTranslationReference = (value: unknown): value is I18NType =>
  typeof value === 'object' && value !== null && 'i18nKey' in value;

/** Formatters for placeholders, such as "{{amount, formatCurrency}}". */
export const formats: Record<string, TranslationFormatter> = {
  /** Joins a list. The first element is the separator. */
  joinArray: (value, engine) => {
    if (!Array.isArray(value)) return value;
    const [separator, ...parts]: unknown[] = value;
    // Missing parts are removed before joining, because `join` would keep their separators: ", ",
    // "a", null, "b" gives "a, b" instead of "a, , b".
    const texts = parts
      .filter(isDefined)
      .map(part => (isTranslationReference(part) ? engine.t(part.i18nKey, part.additionalOptions) : part));
    // A missing separator becomes a space. An empty list gives an empty text.
    return texts.join(String(separator ?? ' '));
  },

  lowercase: value => String(value).toLowerCase(),
  uppercase: value => String(value).toUpperCase(),
  capitalize: value => String(value).replace(/^./u, first => first.toUpperCase()),
  // The `s` flag lets the pattern reach past line breaks, and `u` keeps a first character made of
  // two code units whole. An empty text has no match and stays empty.
  firstInitial: value => String(value).replace(/^(.).*$/su, '$1.'),

  // Zero, negative numbers and texts that aren't numbers are returned unchanged.
  addSign: value => (Number(value) > 0 ? `+${value}` : value),
  ordinalSuffix: value => ordinalSuffixOf(Number(value)),
  formatNumber: value => formatNumber({value: parseDecimal(value), decimalPlaces: 0}),
  // Doesn't pad with zeros: 2.5 stays "2.5", and 3 stays "3".
  formatNumberAtMostTwoDecimals: value => parseDecimal(value).toDecimalPlaces(2),
  // Takes cents and omits the decimals of whole amounts: 1200 gives "$12", 1250 gives "$12.50".
  formatCurrency: value => formatCurrency({value: parseDecimal(value), truncateDecimals: true}),
  formatAvailableCards: value => (Array.isArray(value) ? formatAvailableCards(value) : value),

  formatDate: createRelativeDateFormatter({
    today: '[Today] h:mm A',
    thisWeek: 'ddd h:mm A',
    otherwise: 'MMM D - h:mm A',
  }),
  formatShortDate: createRelativeDateFormatter({today: 'h:mm A', thisWeek: 'ddd h:mm A', otherwise: 'MMM D'}),
  formatLongDate: createRelativeDateFormatter({
    today: '[Today] h:mm A',
    thisWeek: 'dddd, h:mm A',
    otherwise: 'MMMM D, h:mm A',
  }),
  formatPromoDate: createRelativeDateFormatter({today: 'h:mm A', thisWeek: 'ddd M/D', otherwise: 'M/D'}),
  formatDateFull: createDateFormatter('MMMM Do - h:mm A'),
  formatDatetimeShort: createDateFormatter('MM/DD • hh:mmA'),
};

/** Fallbacks for missing values, by formatter. A missing amount is shown as "$--". */
export const fallbackValues = {formatCurrency: formatCurrency({value: UNKNOWN_AMOUNT})};
