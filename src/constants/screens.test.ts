/*
 * Gathers the ids of both navigation tables and checks that no text occurs twice, within or across
 * them.
 */
import {NAVIGATION_ROOTS, NAVIGATION_SCREENS} from './screens';

const getIds = (table: object): string[] =>
  Object.values(table).flatMap(entry => (typeof entry === 'string' ? entry : getIds(entry)));

test('all screens and navigation roots have unique IDs', () => {
  const all = [...getIds(NAVIGATION_SCREENS), ...getIds(NAVIGATION_ROOTS)];

  expect(new Set(all).size).toBe(all.length);
});
