/*
 * Checks how `TranslationEngine` turns keys and values into text, using a small table of its own
 * instead of the app's translations. Cases with a single expected string are rows of one
 * `test.each`, and separate tests cover self-nesting, fallbacks and merging. Each case builds a
 * new engine, so texts merged in one test can't reach another.
 */
import {TranslationEngine} from './translationEngine';
import type {TranslationKey, TranslationTable, TranslationValues} from './translationEngine';

function engineWith(table: TranslationTable) {
  const formats = {
    uppercase: (value: unknown) => String(value).toUpperCase(),
    // Fails the test if a missing value reaches its formatter, because `formatValue` has to return
    // before it looks the formatter up.
    failing: () => {
      throw new Error('asked to write a missing value');
    },
  };
  // `money` has a fallback but no formatter. A missing payout therefore reads "$--", while a
  // missing value with the format `failing` becomes an empty string.
  return new TranslationEngine(formats, table, {money: '$--'});
}

const texts: TranslationTable = {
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
  circle: 'a$t(circle)',
  unknownFormat: '{{name, constructor}}',
};

// A count of 0 looks up `pick_plural` first and gives "0 picks", while a count of 1 looks up only
// `pick`. In `squad`, the value "stats.POINTS" is itself a key, and its text "Points" then goes
// through `uppercase`. The value with `$&` is there because `String.replace` expands that pattern
// in a replacement string.
test.each<[what: string, key: TranslationKey, values: TranslationValues | null, text: string]>([
  ['fills placeholders', 'greeting', {name: 'Ann'}, 'Hello Ann'],
  ['leaves nothing where a value is missing', 'greeting', {}, 'Hello '],
  ['takes null for no values, as servers write it', 'greeting', null, 'Hello '],
  ['writes values through formats', 'loud', {name: 'Ann'}, 'ANN, Ann!'],
  ['asks no format to write a missing value', 'missingValue', {name: null}, '()'],
  ['says so where an amount is missing', 'missingAmount', {}, '$-- (3/3)'],
  ['shows a value unchanged for a format it does not know', 'unknownFormat', {name: 'Ann'}, 'Ann'],
  ['inserts values without escaping', 'greeting', {name: '<b>$&</b>'}, 'Hello <b>$&</b>'],
  ['reads no placeholder in a value', 'greeting', {name: '{{name}}'}, 'Hello {{name}}'],
  [
    'nests no text that came in with a value',
    'greeting',
    {name: '$t(group.member)'},
    'Hello $t(group.member)',
  ],
  ['takes the first key that has a text', ['none', 'group.member', 'greeting'], {}, 'Inside'],
  ['counts an empty text as a text', ['empty', 'greeting'], {}, ''],
  ['answers with the last key when none has a text', ['none', 'nothing.here'], {}, 'nothing.here'],
  ['has no text for a group', 'group', {}, 'group'],
  ['has no text under inherited names', 'constructor.name', {}, 'constructor.name'],
  ['takes the plain text for one', 'pick', {count: 1}, '1 pick'],
  ['takes the plural for any other count', 'pick', {count: 0}, '0 picks'],
  ['stays with the plain text without a plural', 'group.member', {count: 2}, 'Inside'],
  ['never takes "_one" by itself', 'spin', {count: 1}, 'Spins'],
  ['nests the text that a value names', 'line', {line: 2.5, stat: 'stats.POINTS'}, '2.5 Points'],
  ['formats a nested text', 'squad', {stat: 'stats.POINTS'}, 'YOUR POINTS SQUAD'],
  ['nests a fixed key', 'fixed', {}, '[Inside]'],
  ['shows the key of a nested text that is missing', 'line', {line: 1, stat: 'stats.NONE'}, '1 stats.NONE'],
  ['finds a statistic under the spelling of the servers', 'stats.PLAYER_180S', {}, '180s'],
])('%s', (_, key, values, text) => {
  expect(engineWith(texts).t(key, values)).toBe(text);
});

// `translate` adds one "a" at each depth from 0 to 4 and then inserts an empty text. The pattern
// accepts one or more, so the depth limit can change without breaking this test.
test('texts that nest each other in a circle come to an end', () => {
  expect(engineWith(texts).t('circle')).toMatch(/^a+$/);
});

test('a default stands for a missing text only', () => {
  const engine = engineWith(texts);
  // An empty fallback must be kept. Treating it as absent would return the key "none" instead.
  expect(engine.t('none', {}, '')).toBe('');
  expect(engine.t('group.member', {}, '')).toBe('Inside');
});

test('later texts replace those of the same keys and keep the others', () => {
  const engine = engineWith(texts);
  // `group` is a table on both sides, so its members are combined. `greeting` is a string, so the
  // new text replaces it.
  engine.mergeTranslations({group: {other: 'New'}, greeting: 'Hi {{name}}'});

  expect(engine.t('greeting', {name: 'Ann'})).toBe('Hi Ann');
  expect(engine.t('group.member')).toBe('Inside');
  expect(engine.t('group.other')).toBe('New');
});

test('a downloaded "__proto__" changes no other record', () => {
  const engine = engineWith(texts);
  // `JSON.parse` creates an own property named "__proto__", as a download would. The same name in
  // an object literal would set the prototype instead.
  engine.mergeTranslations(JSON.parse('{"__proto__": {"polluted": "yes"}}'));

  expect({}).not.toHaveProperty('polluted');
  expect(engine.exists('polluted')).toBe(false);
});
