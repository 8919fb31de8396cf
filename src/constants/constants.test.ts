/*
 * Checks that the index exports this folder's own `Sorting` and `StatNameTypes`, while the
 * schema's `Sorting` stays reachable under `GraphQL`.
 */
import * as constants from '.';

test('constants/index.ts exports the constants of the other files', () => {
  expect(constants.Sorting).toEqual({ASCENDING: 'asc', DESCENDING: 'desc'});
  expect(constants.GraphQL.Sorting).toEqual({ASC: 'asc', DESC: 'desc'});
  expect(constants.StatNameTypes).not.toHaveProperty('AVERAGE');
  expect(constants.US_STATES).toContain('NJ');
});
