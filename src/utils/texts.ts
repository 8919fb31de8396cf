import pluralize from 'pluralize';

/** A text by its key, or by the first of several keys that has a text. Servers send their texts in this form. */
export type I18NType = {i18nKey: string | string[]; additionalOptions?: Record<string, unknown>};

/** A string is shown as it stands, not looked up: a text of the table comes as `{i18nKey}`. */
export type TextOrKey = string | I18NType;

/** The same in compact contest data. */
export type MinimalI18NType = {k: I18NType['i18nKey']; o?: Record<string, unknown>};

const isMinimal = (value: unknown): value is MinimalI18NType =>
  typeof value === 'object' && value !== null && 'k' in value;

/** Anything that isn't in the compact form comes back as it is. */
export function convertMinimalToI18NType(text: MinimalI18NType | I18NType): I18NType;
export function convertMinimalToI18NType<T>(text: T): T extends MinimalI18NType ? I18NType : T;
export function convertMinimalToI18NType(text: unknown) {
  return isMinimal(text) ? {i18nKey: text.k, additionalOptions: text.o} : text;
}

/** 1st, 2nd, 3rd, 4th, 11th … */
export function ordinalSuffixOf(value?: number | null) {
  if (value === undefined || value === null) return 'n/a';
  const isTeen = Math.floor((value % 100) / 10) === 1;
  const suffix = (!isTeen && ['th', 'st', 'nd', 'rd'][value % 10]) || 'th';
  return `${value}${suffix}`;
}

pluralize.addIrregularRule('birdie', 'birdies');
pluralize.addUncountableRule('pos');

/** Labels stand in the plural; only their last word is inflected, and "3's" stays. */
const singular = (label: string) => label.replace(/[A-Za-z\d]{2,}$/, word => pluralize.singular(word));

/** A statistic's label for that value, such as "1 Point" or "2.5 Points"; without the value if not inclusive. */
export function getStatLabel({
  value,
  label,
  inclusive = true,
}: {
  value: number;
  label: string;
  inclusive?: boolean;
}) {
  const fitting = value === 1 ? singular(label) : label;
  return inclusive ? `${value} ${fitting}` : fitting;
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

/** Card codes as a phrase: "Visa, Mastercard & American Express". */
export function formatAvailableCards(codes: readonly string[]) {
  const names = codes.map(code => CARD_NAMES.get(code) ?? code);
  return [names.slice(0, -1).join(', '), ...names.slice(-1)].filter(Boolean).join(' & ');
}

export function formatMyContestsBadge({liveEntryCount}: {liveEntryCount?: number | null}) {
  if (!liveEntryCount) return '';
  return liveEntryCount > 99 ? '99+' : String(liveEntryCount);
}
