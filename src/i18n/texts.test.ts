/*
 * Checks the app's own translations, bundled and unpublished, rather than the engine. Both tables
 * are flattened into one map from dotted key to text, which the later tests scan for broken
 * placeholders, unclosed marks, edition texts with extra values, and keys in the source code that
 * have no text. These scans compare the offenders with an empty list, so a failure shows which
 * ones they are. Only the table of expected readings goes through `t` and needs the service to be
 * initialized first.
 */
import {readdirSync, readFileSync} from 'node:fs';
import {join} from 'node:path';
import {formats} from './formats';
import {i18nService, localResourceBundle, t} from './index';
import unpublishedTexts from './locales/unpublished.json';
import type {TranslationTable, TranslationValues} from './index';

type Entry = [key: string, text: string];

/**
 * Joins the names on the way down, so `{a: {b: 'Text'}}` gives the key "a.b". `path` already ends
 * with a dot, which is why top-level names get none.
 */
const entriesOf = (table: TranslationTable, path = ''): Entry[] =>
  Object.entries(table).flatMap(([name, text]): Entry[] =>
    typeof text === 'string' ? [[path + name, text]] : entriesOf(text, `${path}${name}.`),
  );

/**
 * A key in both tables keeps its unpublished text here, because later entries of a `Map` replace
 * earlier ones.
 */
const texts = new Map([localResourceBundle, unpublishedTexts].flatMap(table => entriesOf(table)));

// `useLocal` activates the bundled texts without a download. Before that, the engine knows only
// the unpublished ones, and `t` would return the key for the rest.
beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));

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
])('%s with %j reads %j', (key, values, text) => {
  expect(t(key, values)).toBe(text);
});

test('every text is well-formed and asks only for formats that exist', () => {
  // Matches a whole `$t(...)`, including a placeholder inside it, or a plain `{{...}}`. The first
  // group captures the format of a nested text and the second that of a plain value, so "{{name,
  // uppercase}}" yields "uppercase".
  const slot = /\$t\((?:{{-? ?\w+}}|[\w.]+)(?:, (\w+))?\)|{{-? ?\w+(?:, (\w+))?}}/g;
  const faulty = [...texts].filter(([, text]) => {
    const named = [...text.matchAll(slot)].flatMap(([, nested, plain]) => nested ?? plain ?? []);
    return (
      /{{|}}|\$t\(/.test(text.replace(slot, '')) || named.some(format => !Object.hasOwn(formats, format))
    );
  });
  expect(faulty).toEqual([]);
});

test('marks that open a run of styled text are closed again', () => {
  const marks = ['@@', '%%', '##', '!!', '^^', '&&', '**'];
  const open = [...texts].filter(([, text]) => marks.some(mark => text.split(mark).length % 2 === 0));
  expect(open).toEqual([]);
});

// `t` passes the same values whichever key it finds. A name that only the edition's text uses
// could therefore be missing and leave a gap.
test("an edition's text needs no value that the text it replaces is not given", () => {
  const namesIn = (text: string) => [...text.matchAll(/{{-? ?(\w+)/g)].map(([, name]) => name);
  const needy = [...texts].filter(([key, text]) => {
    const [edition = '', ...path] = key.split('.');
    const replaced =
      ['sports_tessel', 'brisel', 'wimble-harl'].includes(edition) && texts.get(path.join('.'));
    return replaced && namesIn(text).some(name => !namesIn(replaced).includes(name));
  });
  expect(needy).toEqual([]);
});

test('every key that the code spells out or puts together has a text, or several below it', () => {
  // Includes the parent of each key, so code may also name the group directly above a text:
  // "a.b.c" adds "a.b".
  const keys = [...new Set([...texts.keys()].flatMap(key => [key, key.replace(/\.[^.]+$/, '')]))];
  // Belongs to the configuration.
  keys.push('squad.entryFeeValues');
  const isErrorCode = (spelled: string) => /\.\d+(\.|$)/.test(spelled);
  const isKnown = (spelled: string) => {
    if (isErrorCode(spelled)) return true;
    // Dots must be escaped before expressions become `.+`, or the dot of `.+` would be escaped
    // too. "statNames.${sport}.full" becomes `^statNames\..+\.full$`, where `.+` can span several
    // names.
    const pattern = new RegExp(`^${spelled.replaceAll('.', '\\.').replace(/\$\{.*?\}/g, '.+')}$`);
    return keys.some(key => pattern.test(key));
  };

  const source = join(__dirname, '..');
  const namespaces = new Set(keys.map(key => key.split('.')[0]));
  // Looks for quoted strings with a dot whose first name is also the first name of a translation
  // key. Other dotted strings, such as file names, are skipped this way.
  const unknown = readdirSync(source, {recursive: true, encoding: 'utf8'})
    .filter(file => /\.tsx?$/.test(file) && !/\.test\.|^testing/.test(file))
    .flatMap(file =>
      [...readFileSync(join(source, file), 'utf8').matchAll(/(['"`])(([\w-]+)\.(?:[\w.-]|\$\{.*?\})+)\1/g)]
        .filter(([, , spelled, namespace]) => namespaces.has(namespace) && !isKnown(spelled!))
        .map(([, , spelled]) => `${file}: ${spelled}`),
    );
  expect(unknown).toEqual([]);
});
