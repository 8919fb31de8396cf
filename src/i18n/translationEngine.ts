/** Texts by the parts of their dotted keys. */
export type TranslationTable = {[name: string]: string | TranslationTable};

/** One key, or several of which the first that has a text is shown. */
export type TranslationKey = string | readonly string[];

/** The values of a text's placeholders; `count` also chooses between singular and plural. */
export type TranslationValues = {count?: unknown; [placeholder: string]: unknown};

/** Writes a value the way that a text asks for, such as an amount of cents as money. */
export type TranslationFormatter = (value: unknown, engine: TranslationEngine) => unknown;

/** Texts nest one level deep; a table in which they name each other in a circle must still come to an end. */
const DEEPEST_NESTING = 4;

/** Servers name this statistic in capitals, the tables of texts don't. */
const OTHER_SPELLINGS = new Map([
  ['PLAYER_180S', 'PLAYER_180s'],
  ['PLAYER_180s', 'PLAYER_180S'],
]);

/** "$t(key)", "$t(key, format)", "{{name}}" and "{{name, format}}"; a nested key may be given by a placeholder. */
const SLOTS = /\$t\(((?:[^(),{}]|{{[^{}]*}})*)(?:,([^(){}]*))?\)|{{-?([^{},]*)(?:,([^{}]*))?}}/g;

/**
 * Finds texts by key and fills them in. Only what the table itself says is read as a placeholder or a nested
 * text: a player's name may hold "$t(" or "{{" and is shown as it is.
 */
export class TranslationEngine {
  constructor(
    private readonly formats: Readonly<Record<string, TranslationFormatter>>,
    private table: TranslationTable = {},
    /** By format, what stands for a value that is missing; else nothing does. */
    private readonly missingValues: Readonly<Record<string, string>> = {},
  ) {}

  /** Lays texts over those at hand; the keys that the new table lacks keep theirs. */
  mergeTranslations(table: TranslationTable) {
    this.table = mergeTables(this.table, table);
  }

  exists(key: TranslationKey, values?: TranslationValues) {
    return this.find(key, values) !== undefined;
  }

  /** The text, else `missing`, else the last key: better than nothing for whoever reads the report. */
  t(key: TranslationKey, values?: TranslationValues | null, missing = lastOf(key)) {
    const text = this.find(key, values);
    return text === undefined ? missing : this.fill(text, values ?? {}, 0);
  }

  private find(key: TranslationKey, values?: TranslationValues | null) {
    const count = values?.count;
    for (const candidate of typeof key === 'string' ? [key] : key) {
      const isPlural = typeof count === 'number' && count !== 1;
      const text = (isPlural ? this.textAt(`${candidate}_plural`) : undefined) ?? this.textAt(candidate);
      if (text !== undefined) return text;
    }
    return undefined;
  }

  private textAt(key: string) {
    let found: string | TranslationTable | undefined = this.table;
    for (const name of key.split('.')) {
      if (!isGroup(found)) return undefined;
      found = ownMember(found, name) ?? ownMember(found, OTHER_SPELLINGS.get(name));
    }
    return typeof found === 'string' ? found : undefined;
  }

  private fill(text: string, values: TranslationValues, depth: number): string {
    return text.replace(SLOTS, (_, key?: string, keyFormat?: string, name?: string, format?: string) => {
      if (key === undefined) return this.write(ownMember(values, name), format);

      const nestedKey = this.fill(key, values, depth).trim();
      const nested = depth < DEEPEST_NESTING ? this.find(nestedKey, values) : '';
      return this.write(nested === undefined ? nestedKey : this.fill(nested, values, depth + 1), keyFormat);
    });
  }

  private write(value: unknown, format?: string) {
    if (value === undefined || value === null) return ownMember(this.missingValues, format) ?? '';
    const write = ownMember(this.formats, format);
    return String(write ? write(value, this) : value);
  }
}

const isGroup = (entry: unknown): entry is TranslationTable => typeof entry === 'object' && entry !== null;

const lastOf = (key: TranslationKey) => (typeof key === 'string' ? key : (key.at(-1) ?? ''));

/** Names come from texts: "constructor" is no value and no format. */
function ownMember<T>(record: Readonly<Record<string, T>>, name = '') {
  return Object.hasOwn(record, name.trim()) ? record[name.trim()] : undefined;
}

/** Builds a new record from entries, so that a downloaded "__proto__" stays a name like any other. */
function mergeTables(base: TranslationTable, over: TranslationTable): TranslationTable {
  const merged = Object.entries(over).map(([name, text]) => {
    const earlier = ownMember(base, name);
    return [name, isGroup(earlier) && isGroup(text) ? mergeTables(earlier, text) : text] as const;
  });
  return {...base, ...Object.fromEntries(merged)};
}
