/*
 * Checks the name and type of each export of the operations index.
 */
import * as operations from '@/operations';

test('the operations index exports only hooks, and none is undefined because of an import cycle', () => {
  const invalidExports = Object.entries(operations).filter(
    ([name, operation]) => !/^use[A-Z]/.test(name) || typeof operation !== 'function',
  );
  // Comparing with an empty list makes a failure show the offending exports.
  expect(invalidExports).toEqual([]);
});
