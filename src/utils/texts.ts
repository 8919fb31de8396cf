import pluralize from 'pluralize';

import {isNil} from './nullish';

/**
 * A reference to a translation, as sent by servers. If `i18nKey` is a list, the first key with a translation is used.
 */
export type I18NType = {i18nKey: string | string[]; additionalOptions?: Record<string, unknown>};

/** A string is shown as is. An object refers to a translation. */
export type TextOrKey = string | I18NType;

/** Short form of `I18NType` in large server responses. */
export type MinimalI18NType = {k: I18NType['i18nKey']; o?: Record<string, unknown>};

const isMinimal = (value: unknown): value is MinimalI18NType =>
  typeof value === 'object' && value !== null && 'k' in value;

/** Converts the short form. Returns all other values unchanged. */
export function convertMinimalToI18NType(text: MinimalI18NType | I18NType): I18NType;
export function convertMinimalToI18NType<T>(text: T): T extends MinimalI18NType ? I18NType : T;
export function convertMinimalToI18NType(text: unknown) {
  return isMinimal(text) ? {i18nKey: text.k, additionalOptions: text.o} : text;
}

/** Formats numbers as "1st", "2nd", "3rd", "4th", and so on. */
export function ordinalSuffixOf(value?: number | null) {
  if (isNil(value)) return 'n/a';
  const isTeen = Math.floor((value % 100) / 10) === 1;
  const suffix = isTeen ? 'th' : (['th', 'st', 'nd', 'rd'][value % 10] ?? 'th');
  return `${value}${suffix}`;
}

pluralize.addIrregularRule('birdie', 'birdies');
pluralize.addUncountableRule('pos');

/** Converts the last word of a label to the singular. Labels such as "3's" don't change. */
const toSingular = (label: string) => label.replace(/[A-Za-z\d]{2,}$/, word => pluralize.singular(word));

/** Returns text such as "1 Point" or "2.5 Points". Omits the value if `inclusive` is false. `label` must be plural. */
export function getStatLabel({
  value,
  label,
  inclusive = true,
}: {
  value: number;
  label: string;
  inclusive?: boolean;
}) {
  const inflectedLabel = value === 1 ? toSingular(label) : label;
  return inclusive ? `${value} ${inflectedLabel}` : inflectedLabel;
}

const CARD_NAMES = new Map([
  ['AM', 'American Express'],
  ['DI', 'Discover'],
  ['JC', 'JCB'],
  ['MC', 'Mastercard'],
  ['MD', 'Maestro'],
  ['SO', 'Solo'],
  ['VD', 'Visa Debit'],
  ['VE', 'Visa Electron'],
  ['VI', 'Visa'],
]);

/** Formats a list of card codes as "Visa, Mastercard & American Express". */
export function formatAvailableCards(codes: readonly string[]) {
  const names = codes.map(code => CARD_NAMES.get(code) ?? code);
  return [names.slice(0, -1).join(', '), ...names.slice(-1)].filter(Boolean).join(' & ');
}

export function formatMyContestsBadge({liveEntryCount}: {liveEntryCount?: number | null}) {
  if (!liveEntryCount) return '';
  return liveEntryCount > 99 ? '99+' : String(liveEntryCount);
}
