/** Nested translations. The key "a.b" refers to the text in `{a: {b: 'Text'}}`. */
export type TranslationTable = {[name: string]: string | TranslationTable};

/** One key, or several. The first key that has a translation is used. */
export type TranslationKey = string | readonly string[];

/** Values for placeholders. `count` also selects the singular or plural form. */
export type TranslationValues = {count?: unknown; [placeholder: string]: unknown};

/** Formats the value of a placeholder, such as an amount in cents. */
export type TranslationFormatter = (value: unknown, engine: TranslationEngine) => unknown;

/** Prevents endless recursion if translations include each other. The app's translations nest one level deep. */
const MAX_NESTING_DEPTH = 4;

/** Servers and translation tables spell this statistic differently. */
const ALTERNATIVE_SPELLINGS = new Map([
  ['PLAYER_180S', 'PLAYER_180s'],
  ['PLAYER_180s', 'PLAYER_180S'],
]);

/**
 * Matches "$t(key)", "$t(key, format)", "{{name}}", and "{{name, format}}". The key of a nested translation can contain
 * placeholders: "$t({{name}})".
 */
const PLACEHOLDERS = /\$t\(((?:[^(),{}]|{{[^{}]*}})*)(?:,([^(){}]*))?\)|{{-?([^{},]*)(?:,([^{}]*))?}}/g;

/**
 * Looks up translations and fills in their placeholders. Placeholders within the inserted values aren't replaced,
 * because a player's name may contain "{{" or "$t(".
 */
export class TranslationEngine {
  constructor(
    private readonly formats: Readonly<Record<string, TranslationFormatter>>,
    private table: TranslationTable = {},
    /** Texts that replace missing values, by format. Without such a text, a missing value is left out. */
    private readonly fallbackValues: Readonly<Record<string, string>> = {},
  ) {}

  /** Adds translations, and replaces existing ones that have the same key. */
  mergeTranslations(table: TranslationTable) {
    this.table = mergeTables(this.table, table);
  }

  exists(key: TranslationKey, values?: TranslationValues) {
    return this.findTranslation(key, values) !== undefined;
  }

  /** Returns the translation, or `fallback` if there is none. By default, the fallback is the last key. */
  t(key: TranslationKey, values?: TranslationValues | null, fallback = getLastKey(key)) {
    const text = this.findTranslation(key, values);
    return text === undefined ? fallback : this.fillPlaceholders(text, values ?? {}, 0);
  }

  private findTranslation(key: TranslationKey, values?: TranslationValues | null) {
    const count = values?.count;
    const isPlural = typeof count === 'number' && count !== 1;
    for (const candidate of typeof key === 'string' ? [key] : key) {
      const pluralText = isPlural ? this.getText(`${candidate}_plural`) : undefined;
      const text = pluralText ?? this.getText(candidate);
      if (text !== undefined) return text;
    }
    return undefined;
  }

  private getText(key: string) {
    let entry: string | TranslationTable | undefined = this.table;
    for (const name of key.split('.')) {
      if (!isTable(entry)) return undefined;
      entry = getOwnValue(entry, name) ?? getOwnValue(entry, ALTERNATIVE_SPELLINGS.get(name));
    }
    return typeof entry === 'string' ? entry : undefined;
  }

  private fillPlaceholders(text: string, values: TranslationValues, depth: number): string {
    return text.replace(
      PLACEHOLDERS,
      (_, key?: string, keyFormat?: string, name?: string, format?: string) => {
        if (key === undefined) return this.formatValue(getOwnValue(values, name), format);
        return this.formatValue(this.translateNestedKey(key, values, depth), keyFormat);
      },
    );
  }

  private translateNestedKey(key: string, values: TranslationValues, depth: number) {
    const filledKey = this.fillPlaceholders(key, values, depth).trim();
    if (depth >= MAX_NESTING_DEPTH) return '';
    const text = this.findTranslation(filledKey, values);
    return text === undefined ? filledKey : this.fillPlaceholders(text, values, depth + 1);
  }

  private formatValue(value: unknown, format?: string) {
    if (value === undefined || value === null) return getOwnValue(this.fallbackValues, format) ?? '';
    const formatter = getOwnValue(this.formats, format);
    return String(formatter ? formatter(value, this) : value);
  }
}

const isTable = (entry: unknown): entry is TranslationTable => typeof entry === 'object' && entry !== null;

const getLastKey = (key: TranslationKey) => (typeof key === 'string' ? key : (key.at(-1) ?? ''));

/** Ignores inherited properties, because the name can come from a server and could be "constructor". */
function getOwnValue<T>(record: Readonly<Record<string, T>>, name = '') {
  return Object.hasOwn(record, name.trim()) ? record[name.trim()] : undefined;
}

/** Uses `Object.fromEntries`, because assigning a downloaded "__proto__" key would change the prototype. */
function mergeTables(base: TranslationTable, overrides: TranslationTable): TranslationTable {
  const merged = Object.entries(overrides).map(([name, entry]) => {
    const baseEntry = getOwnValue(base, name);
    const isMergeable = isTable(baseEntry) && isTable(entry);
    return [name, isMergeable ? mergeTables(baseEntry, entry) : entry] as const;
  });
  return {...base, ...Object.fromEntries(merged)};
}
