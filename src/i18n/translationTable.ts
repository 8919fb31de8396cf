/** Nested translations. The key "a.b" refers to the text in `{a: {b: 'Text'}}`. */
export type TranslationTable = {[name: string]: string | TranslationTable};

/** Servers and translation tables spell this statistic differently. */
const ALTERNATIVE_SPELLINGS = new Map([
  ['PLAYER_180S', 'PLAYER_180s'],
  ['PLAYER_180s', 'PLAYER_180S'],
]);

const isTable = (entry: unknown): entry is TranslationTable => typeof entry === 'object' && entry !== null;

/** Ignores inherited properties, because a name from a server could be "constructor". */
export function getOwnValue<T>(record: Readonly<Record<string, T>>, name = '') {
  return Object.hasOwn(record, name.trim()) ? record[name.trim()] : undefined;
}

/**
 * Returns the text for a key such as "a.b". Returns undefined if there is none, or if the key refers to a nested table.
 */
export function getText(table: TranslationTable, key: string) {
  let entry: string | TranslationTable | undefined = table;
  for (const name of key.split('.')) {
    if (!isTable(entry)) return undefined;
    entry = getOwnValue(entry, name) ?? getOwnValue(entry, ALTERNATIVE_SPELLINGS.get(name));
  }
  return typeof entry === 'string' ? entry : undefined;
}

/**
 * Merges two tables recursively. Uses `Object.fromEntries`, because assigning to a downloaded "__proto__" key would
 * change the prototype.
 */
export function mergeTables(base: TranslationTable, overrides: TranslationTable): TranslationTable {
  const merged = Object.entries(overrides).map(([name, entry]) => {
    const baseEntry = getOwnValue(base, name);
    const isMergeable = isTable(baseEntry) && isTable(entry);
    return [name, isMergeable ? mergeTables(baseEntry, entry) : entry] as const;
  });
  return {...base, ...Object.fromEntries(merged)};
}
