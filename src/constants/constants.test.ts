import * as constants from '.';

test('the index file of the constants exports the tables of all their modules', () => {
  expect(constants.Sorting).toEqual({ASCENDING: 'asc', DESCENDING: 'desc'});
  expect(constants.GraphQL.Sorting).toEqual({ASC: 'asc', DESC: 'desc'});
  expect(constants.StatNameTypes).not.toHaveProperty('AVERAGE');
  expect(constants.US_STATES).toContain('NJ');
});
