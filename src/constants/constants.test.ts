import * as constants from '.';

test('the constants index exports the tables of the individual files', () => {
  expect(constants.Sorting).toEqual({ASCENDING: 'asc', DESCENDING: 'desc'});
  expect(constants.GraphQL.Sorting).toEqual({ASC: 'asc', DESC: 'desc'});
  expect(constants.StatNameTypes).not.toHaveProperty('AVERAGE');
  expect(constants.US_STATES).toContain('NJ');
});
