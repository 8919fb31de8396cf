import {fillPlaceholders} from './fillPlaceholders';
import {getOwnValue, getText, mergeTables, type TranslationTable} from './translationTable';

/** One key, or several. The first key that has a translation is used. */
export type TranslationKey = string | readonly string[];

/** Values for placeholders. `count` also selects the singular or plural form. */
export type TranslationValues = {count?: unknown; [placeholder: string]: unknown};

/** Formats the value of a placeholder, such as an amount in cents. */
export type TranslationFormatter = (value: unknown, engine: TranslationEngine) => unknown;

/** Prevents endless recursion if translations include each other. The app's translations nest one level deep. */
const MAX_NESTING_DEPTH = 4;

const getLastKey = (key: TranslationKey) => (typeof key === 'string' ? key : (key.at(-1) ?? ''));

/** Looks up translations and fills in their placeholders. */
export class TranslationEngine {
  constructor(
    private readonly formats: Readonly<Record<string, TranslationFormatter>>,
    private table: TranslationTable = {},
    /** Text that replaces missing values, by format. Missing values with other formats are left out. */
    private readonly fallbackValues: Readonly<Record<string, string>> = {},
  ) {}

  /** Adds translations, and replaces existing ones with the same key. */
  mergeTranslations(table: TranslationTable) {
    this.table = mergeTables(this.table, table);
  }

  exists(key: TranslationKey, values?: TranslationValues) {
    return this.findTranslation(key, values) !== undefined;
  }

  /** Returns the translation, or `fallback` if there is none. By default, the fallback is the last key. */
  t(key: TranslationKey, values?: TranslationValues | null, fallback = getLastKey(key)) {
    return this.translate(key, values ?? {}, fallback, 0);
  }

  private findTranslation(key: TranslationKey, values?: TranslationValues | null) {
    const count = values?.count;
    const isPlural = typeof count === 'number' && count !== 1;
    for (const candidate of typeof key === 'string' ? [key] : key) {
      const pluralText = isPlural ? getText(this.table, `${candidate}_plural`) : undefined;
      const text = pluralText ?? getText(this.table, candidate);
      if (text !== undefined) return text;
    }
    return undefined;
  }

  private translate(key: TranslationKey, values: TranslationValues, fallback: string, depth: number): string {
    const text = this.findTranslation(key, values);
    if (text === undefined) return fallback;
    return fillPlaceholders(text, {
      getValue: (name, format) => this.formatValue(getOwnValue(values, name), format),
      getTranslation: (nestedKey, format) => {
        const isTooDeep = depth >= MAX_NESTING_DEPTH;
        const nestedText = isTooDeep ? '' : this.translate(nestedKey, values, nestedKey, depth + 1);
        return this.formatValue(nestedText, format);
      },
    });
  }

  private formatValue(value: unknown, format?: string) {
    if (value === undefined || value === null) return getOwnValue(this.fallbackValues, format) ?? '';
    const formatter = getOwnValue(this.formats, format);
    return String(formatter ? formatter(value, this) : value);
  }
}
