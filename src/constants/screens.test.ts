import {NAVIGATION_ROOTS, NAVIGATION_SCREENS} from './screens';

const textsOf = (table: object): string[] =>
  Object.values(table).flatMap(entry => (typeof entry === 'string' ? entry : textsOf(entry)));

test('no two screens or roots share an identifier', () => {
  const all = [...textsOf(NAVIGATION_SCREENS), ...textsOf(NAVIGATION_ROOTS)];

  expect(new Set(all).size).toBe(all.length);
});
