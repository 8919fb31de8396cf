import * as operations from '@/operations';

test('the import point offers operations and nothing else, and an import circle has lost none', () => {
  const others = Object.entries(operations).filter(
    ([name, operation]) => !/^use[A-Z]/.test(name) || typeof operation !== 'function',
  );
  expect(others).toEqual([]);
});
