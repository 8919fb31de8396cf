/*
 * Validates the texts that the app ships with, both bundled and unpublished, and the keys that its
 * source code uses. The tables are flattened once into a map, which all tests except the
 * `test.each` read directly. That one calls `t` on the shared service, so `beforeAll` has to
 * activate the bundled translations before it runs. The checks over all texts collect invalid
 * entries and expect none, so that one run reports every problem of that kind.
 */
import {readdirSync, readFileSync} from 'node:fs';
import {join} from 'node:path';
import {formats} from './formats';
import {i18nService, localResourceBundle, t} from './index';
import unpublishedTranslations from './locales/unpublished.json';
import type {TranslationTable, TranslationValues} from './index';

type Entry = [key: string, text: string];

/**
 * Recurses into nested tables and passes the path with a trailing dot, so the text in `{a: {b:
 * 'Text'}}` is listed as "a.b".
 */
const getEntries = (table: TranslationTable, path = ''): Entry[] =>
  Object.entries(table).flatMap(([name, text]): Entry[] =>
    typeof text === 'string' ? [[path + name, text]] : getEntries(text, `${path}${name}.`),
  );

const texts = new Map([localResourceBundle, unpublishedTranslations].flatMap(table => getEntries(table)));

// Returns the promise, so the tests wait for it. With `useLocal`, `initI18n` neither downloads
// anything nor reads the device's storage.
beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));

// The key with "_one" is spelled out, because the engine adds only "_plural" by itself. `statText`
// and `statLabel` hold keys rather than texts, and the expected results contain the translations
// of those keys. The last row expects an empty text, which must not be replaced by the key.
test.each<[key: string, values: TranslationValues, text: string]>([
  ['pickSelection.periodClassifiers.questionTitles.fullGame', {}, '\u200e'],
  ['community.entryAge.minutes_one', {count: 1}, '1 Minute Ago'],
  ['community.entryAge.minutes', {count: 3}, '3 Minutes Ago'],
  ['promotions.explainerOverlay.riskFree.title', {count: 1}, 'RISK-FREE TOKEN'],
  ['promotions.explainerOverlay.riskFree.title', {count: 2}, 'RISK-FREE TOKENS'],
  ['squad.statSection.title', {statText: 'statNames.BASKETBALL.POINTS.full'}, 'POINTS'],
  [
    'squad.payoutTable.lastThreshold',
    {start: 5, statLabel: 'statNames.BASEBALL.STRIKEOUTS.full'},
    '5+ strikeouts',
  ],
  ['wallet.deposit.ccButtonAmount', {depositAmount: 25}, 'DEPOSIT $25'],
  ['statNames.darts.PLAYER_180S.full', {}, 'Player 180s'],
  ['statNames.BASKETBALL.POINTS.unit', {count: 1}, 'Pts'],
  ['statNames.BASEBALL.TOTAL_HITS.statisticLabel', {}, 'BA: '],
  ['statNames.FOOTBALL.DRIVES.full', {}, ''],
])('the translation of %s with the values %j is %j', (key, values, text) => {
  expect(t(key, values)).toBe(text);
});

test('all translations have valid placeholders and use only existing formats', () => {
  // Allows exactly one space after the comma and at most one after the opening braces. For
  // "$t({{stat}}, uppercase)" it matches the whole expression, so the inner placeholder is not
  // counted separately.
  const placeholder = /\$t\((?:{{-? ?\w+}}|[\w.]+)(?:, (\w+))?\)|{{-? ?\w+(?:, (\w+))?}}/g;
  const invalidTexts = [...texts].filter(([, text]) => {
    // At most one of the two groups is set per match. A placeholder without a format yields an
    // empty array, which `flatMap` drops.
    const formatNames = [...text.matchAll(placeholder)].flatMap(([, nested, plain]) => nested ?? plain ?? []);
    // Once the valid placeholders are removed, any remaining delimiter belongs to an invalid one.
    // For example, "{{name}" doesn't match and leaves "{{" behind.
    const hasInvalidPlaceholder = /{{|}}|\$t\(/.test(text.replace(placeholder, ''));
    return hasInvalidPlaceholder || formatNames.some(name => !Object.hasOwn(formats, name));
  });
  expect(invalidTexts).toEqual([]);
});

test('all translations close the markers of styled text, such as "@@" or "**"', () => {
  const markers = ['@@', '%%', '##', '!!', '^^', '&&', '**'];
  // Text with closed markers splits into an odd number of parts: two markers give 3 parts, and a
  // single one gives 2. Text without markers gives 1 part and passes.
  const unclosedTexts = [...texts].filter(([, text]) =>
    markers.some(marker => text.split(marker).length % 2 === 0),
  );
  expect(unclosedTexts).toEqual([]);
});

test('translations of an edition use no placeholders that the default translations lack', () => {
  const getPlaceholderNames = (text: string) => [...text.matchAll(/{{-? ?(\w+)/g)].map(([, name]) => name);
  const invalidOverrides = [...texts].filter(([key, text]) => {
    const [edition = '', ...path] = key.split('.');
    if (!['sports_tessel', 'brisel', 'wimble-harl'].includes(edition)) return false;

    // The rest of the key, after the edition, is the default key. Without a default text there is
    // nothing to compare with, so such entries pass.
    const overriddenText = texts.get(path.join('.'));
    if (!overriddenText) return false;

    // Callers pass the same values for both texts, so a default text shows which names an override
    // can rely on.
    const allowedNames = getPlaceholderNames(overriddenText);
    return getPlaceholderNames(text).some(name => !allowedNames.includes(name));
  });
  expect(invalidOverrides).toEqual([]);
});

test('all translation keys in the source code exist', () => {
  // Adds the parent of each key, because code can refer to a group of translations as well as to a
  // single text.
  const keys = [...new Set([...texts.keys()].flatMap(key => [key, key.replace(/\.[^.]+$/, '')]))];
  // This is a key of the remote configuration, not a translation key.
  keys.push('squad.entryFeeValues');
  const isErrorCode = (key: string) => /\.\d+(\.|$)/.test(key);
  /** `keyInCode` can contain expressions, such as "errors.${code}". */
  const isExistingKey = (keyInCode: string) => {
    // Keys with a purely numeric part, such as "errors.404", pass without a lookup.
    if (isErrorCode(keyInCode)) return true;
    // Escapes the dots first, because the `.+` that replaces an expression must keep its special
    // meaning. "errors.${code}" becomes `^errors\..+$`, which needs at least one key below
    // "errors".
    const pattern = new RegExp(`^${keyInCode.replaceAll('.', '\\.').replace(/\$\{.*?\}/g, '.+')}$`);
    return keys.some(key => pattern.test(key));
  };

  const sourceFolder = join(__dirname, '..');
  // Limits the search to strings that start like a translation key. Otherwise, any quoted text
  // with a dot, such as a file name, would be reported.
  const namespaces = new Set(keys.map(key => key.split('.')[0]));
  // The paths are relative to `sourceFolder`, so `^testing` excludes only entries at its top level
  // whose names start that way.
  const unknownKeys = readdirSync(sourceFolder, {recursive: true, encoding: 'utf8'})
    .filter(file => /\.tsx?$/.test(file) && !/\.test\.|^testing/.test(file))
    .flatMap(file =>
      [
        ...readFileSync(join(sourceFolder, file), 'utf8').matchAll(
          /(['"`])(([\w-]+)\.(?:[\w.-]|\$\{.*?\})+)\1/g,
        ),
      ]
        .filter(([, , key, namespace]) => namespaces.has(namespace) && !isExistingKey(key!))
        .map(([, , key]) => `${file}: ${key}`),
    );
  expect(unknownKeys).toEqual([]);
});
