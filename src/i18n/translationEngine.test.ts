/*
 * Specifies the behavior of `TranslationEngine` with a small table and simple formatters,
 * independent of the app's translations and formats. The rows of the `test.each` call `t` and
 * compare the whole result, which covers key lookup, plural forms, placeholders and nested
 * translations together. The remaining tests cover recursion, fallbacks and `mergeTranslations`,
 * whose effect is visible only through later calls on the same engine.
 */
import {TranslationEngine} from './translationEngine';
import type {TranslationKey, TranslationValues} from './translationEngine';
import type {TranslationTable} from './translationTable';

function createEngine(table: TranslationTable) {
  const formats = {
    uppercase: (value: unknown) => String(value).toUpperCase(),
    // Throwing makes an unwanted call visible. If it returned a string instead, a call with a
    // missing value could go unnoticed.
    failing: () => {
      throw new Error('Formatters must not be called for missing values');
    },
  };
  // The third argument is used only for missing values. `money` is absent from `formats`, so the
  // "$--" in the expected text can come only from here.
  return new TranslationEngine(formats, table, {money: '$--'});
}

/**
 * All tests share this table. They don't affect each other, because `mergeTables` builds new
 * objects and leaves both of its arguments unchanged.
 */
const translations: TranslationTable = {
  greeting: 'Hello {{name}}',
  loud: '{{name, uppercase}}, {{- name}}!',
  empty: '',
  group: {member: 'Inside'},
  pick: '{{count}} pick',
  pick_plural: '{{count}} picks',
  spin: 'Spins',
  spin_one: 'Spin',
  stats: {POINTS: 'Points', PLAYER_180s: '180s'},
  line: '{{line}} $t({{stat}})',
  squad: 'YOUR $t({{stat}}, uppercase) SQUAD',
  fixed: '[$t(group.member)]',
  missingValue: '({{name, failing}})',
  missingAmount: '{{payout, money}} (3/3)',
  recursive: 'a$t(recursive)',
  unknownFormat: '{{name, constructor}}',
};

// Several rows guard one branch each. "group" refers to a table, which `getText` reports as
// undefined, so `t` returns the key. An empty translation is not undefined, so the search stops
// there. "stats.PLAYER_180S" is not in the table, but its alternative spelling "PLAYER_180s" is. A
// count of 1 never adds a suffix, so `spin_one` is found only if a caller spells it out.
test.each<[behavior: string, key: TranslationKey, values: TranslationValues | null, text: string]>([
  ['fills placeholders', 'greeting', {name: 'Ann'}, 'Hello Ann'],
  ['leaves out missing values', 'greeting', {}, 'Hello '],
  ['accepts null instead of the values', 'greeting', null, 'Hello '],
  ['applies formats to values', 'loud', {name: 'Ann'}, 'ANN, Ann!'],
  ['does not apply a format to a missing value', 'missingValue', {name: null}, '()'],
  ['replaces a missing amount with "$--"', 'missingAmount', {}, '$-- (3/3)'],
  ['leaves a value unchanged if its format is unknown', 'unknownFormat', {name: 'Ann'}, 'Ann'],
  ['inserts values without escaping', 'greeting', {name: '<b>$&</b>'}, 'Hello <b>$&</b>'],
  ['does not replace placeholders within a value', 'greeting', {name: '{{name}}'}, 'Hello {{name}}'],
  [
    'does not insert translations that a value refers to with "$t"',
    'greeting',
    {name: '$t(group.member)'},
    'Hello $t(group.member)',
  ],
  [
    'uses the first of several keys that has a translation',
    ['none', 'group.member', 'greeting'],
    {},
    'Inside',
  ],
  ['returns an empty translation instead of trying the next key', ['empty', 'greeting'], {}, ''],
  ['returns the last key if no key has a translation', ['none', 'nothing.here'], {}, 'nothing.here'],
  ['returns the key of a group of translations', 'group', {}, 'group'],
  ['ignores inherited properties of the translation table', 'constructor.name', {}, 'constructor.name'],
  ['uses the singular form for a count of 1', 'pick', {count: 1}, '1 pick'],
  ['uses the plural form for a count of 0', 'pick', {count: 0}, '0 picks'],
  ['uses the singular form if there is no plural form', 'group.member', {count: 2}, 'Inside'],
  ['ignores the translation with the suffix "_one" for a count of 1', 'spin', {count: 1}, 'Spins'],
  [
    'inserts the translation of a key from the values',
    'line',
    {line: 2.5, stat: 'stats.POINTS'},
    '2.5 Points',
  ],
  ['applies a format to an inserted translation', 'squad', {stat: 'stats.POINTS'}, 'YOUR POINTS SQUAD'],
  ['inserts the translation of a fixed key', 'fixed', {}, '[Inside]'],
  [
    'inserts the key if the translation to insert is missing',
    'line',
    {line: 1, stat: 'stats.NONE'},
    '1 stats.NONE',
  ],
  ['finds a statistic by the spelling of the servers', 'stats.PLAYER_180S', {}, '180s'],
])('TranslationEngine.t %s', (_, key, values, text) => {
  expect(createEngine(translations).t(key, values)).toBe(text);
});

test('TranslationEngine.t does not recurse endlessly if a translation includes itself', () => {
  // At depth 4 the nested text becomes empty, which ends the recursion with "aaaaa". The test
  // checks only that the result is finite and made of "a", not the exact limit.
  expect(createEngine(translations).t('recursive')).toMatch(/^a+$/);
});

test('TranslationEngine.t returns the fallback only if the translation is missing', () => {
  const engine = createEngine(translations);
  // Without the third argument, the result would be the key "none". The empty string shows that an
  // explicit fallback is used even if it is falsy.
  expect(engine.t('none', {}, '')).toBe('');
  expect(engine.t('group.member', {}, '')).toBe('Inside');
});

test('mergeTranslations replaces translations with the same key and keeps the others', () => {
  const engine = createEngine(translations);
  // Tests both ways of merging: the two `group` tables are combined member by member, while the
  // string `greeting` is replaced.
  engine.mergeTranslations({group: {other: 'New'}, greeting: 'Hi {{name}}'});

  expect(engine.t('greeting', {name: 'Ann'})).toBe('Hi Ann');
  expect(engine.t('group.member')).toBe('Inside');
  expect(engine.t('group.other')).toBe('New');
});

test('mergeTranslations does not change the prototype of objects if the table contains "__proto__"', () => {
  const engine = createEngine(translations);
  // Parsing JSON is necessary here, because writing `__proto__` in an object literal would set the
  // prototype and leave no entry to merge.
  engine.mergeTranslations(JSON.parse('{"__proto__": {"polluted": "yes"}}'));

  // A new object inherits from `Object.prototype`, so it would show the property if the merge had
  // written to that prototype.
  expect({}).not.toHaveProperty('polluted');
  // The merged name must not become a top-level translation either. `getText` looks only at own
  // properties of the table.
  expect(engine.exists('polluted')).toBe(false);
});
