import * as constants from '.';

test('the import point hands out the tables of all its sources', () => {
  expect(constants.Sorting).toEqual({ASCENDING: 'asc', DESCENDING: 'desc'});
  expect(constants.GraphQL.Sorting).toEqual({ASC: 'asc', DESC: 'desc'});
  expect(constants.StatNameTypes).not.toHaveProperty('AVERAGE');
  expect(constants.US_STATES).toContain('NJ');
});
