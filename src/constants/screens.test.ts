import {NAVIGATION_ROOTS, NAVIGATION_SCREENS} from './screens';

const textsOf = (table: object): string[] =>
  Object.values(table).flatMap(entry => (typeof entry === 'string' ? entry : textsOf(entry)));

test('no two screens or roots share an identifier', () => {
  const screens = textsOf(NAVIGATION_SCREENS);
  const all = [...screens, ...textsOf(NAVIGATION_ROOTS)];

  expect(screens).toHaveLength(110);
  expect(new Set(all).size).toBe(all.length);
});
