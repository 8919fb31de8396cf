import {formatDateTime, formatRelativeDate} from '@/utils/dates';
import {toDecimal} from '@/utils/decimals';
import {formatCurrency, formatNumber, UNKNOWN_AMOUNT} from '@/utils/money';
import {isDefined} from '@/utils/nullish';
import {formatAvailableCards, ordinalSuffixOf} from '@/utils/texts';
import type {I18NType} from '@/utils/texts';
import type {TranslationFormatter} from './translationEngine';

const decimalOf = (value: unknown) => toDecimal(String(value));

const date =
  (pattern: string): TranslationFormatter =>
  value =>
    formatDateTime(value, pattern);

const relativeDate =
  (patterns: Parameters<typeof formatRelativeDate>[1]): TranslationFormatter =>
  value =>
    formatRelativeDate(value, patterns);

const isTextReference = (value: unknown): value is I18NType =>
  typeof value === 'object' && value !== null && 'i18nKey' in value;

/** What a text may ask for behind a placeholder's comma, as in "{{amount, formatCurrency}}". */
export const formats: Record<string, TranslationFormatter> = {
  /** The list's first element stands between all others, which may be references to texts. */
  joinArray: (value, engine) => {
    if (!Array.isArray(value)) return value;
    const [separator, ...parts]: unknown[] = value;
    const texts = parts
      .filter(isDefined)
      .map(part => (isTextReference(part) ? engine.t(part.i18nKey, part.additionalOptions) : part));
    return texts.join(String(separator ?? ' '));
  },

  lowercase: value => String(value).toLowerCase(),
  uppercase: value => String(value).toUpperCase(),
  capitalize: value => String(value).replace(/^./u, first => first.toUpperCase()),
  firstInitial: value => String(value).replace(/^(.).*$/su, '$1.'),

  addSign: value => (Number(value) > 0 ? `+${value}` : value),
  ordinalSuffix: value => ordinalSuffixOf(Number(value)),
  formatNumber: value => formatNumber({value: decimalOf(value), decimalPlaces: 0}),
  formatNumberAtMostTwoDecimals: value => decimalOf(value).toDecimalPlaces(2),
  formatCurrency: value => formatCurrency({value: decimalOf(value), truncateDecimals: true}),
  formatAvailableCards: value => (Array.isArray(value) ? formatAvailableCards(value) : value),

  formatDate: relativeDate({
    today: '[Today] h:mm A',
    thisWeek: 'ddd h:mm A',
    otherwise: 'MMM D - h:mm A',
  }),
  formatShortDate: relativeDate({today: 'h:mm A', thisWeek: 'ddd h:mm A', otherwise: 'MMM D'}),
  formatLongDate: relativeDate({
    today: '[Today] h:mm A',
    thisWeek: 'dddd, h:mm A',
    otherwise: 'MMMM D, h:mm A',
  }),
  formatPromoDate: relativeDate({today: 'h:mm A', thisWeek: 'ddd M/D', otherwise: 'M/D'}),
  formatDateFull: date('MMMM Do - h:mm A'),
  formatDatetimeShort: date('MM/DD • hh:mmA'),
};

/** An amount that the server has left out is unknown. */
export const fallbackValues = {formatCurrency: formatCurrency({value: UNKNOWN_AMOUNT})};
