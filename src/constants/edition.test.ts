function loadFor(edition: string) {
  process.env.EXPO_PUBLIC_EDITION = edition;
  let loaded!: typeof import('./edition');
  jest.isolateModules(() => (loaded = require('./edition')));
  return loaded;
}

afterEach(() => delete process.env.EXPO_PUBLIC_EDITION);

test.each([
  ['sports_tessel', 'sports_tessel'],
  ['wimble-harl', 'wimble-harl'],
  ['', 'zarn_dfs'],
  ['unheard-of', 'zarn_dfs'],
])('a build for %j is the edition %s', (asked, edition) => {
  expect(loadFor(asked).productId).toBe(edition);
});

test('an edition takes its own entry, even an empty one, else the default', () => {
  const {Product} = loadFor('sports_tessel');

  expect(Product.select({default: 'dark', sports_tessel: 'light'})).toBe('light');
  expect(Product.select({default: 'dark', sports_tessel: ''})).toBe('');
  expect(Product.select({default: 'dark', sports_tessel: undefined})).toBeUndefined();
  expect(Product.select({default: 'dark', global: 'light'})).toBe('dark');
  expect(Product.select({global: 'light'})).toBeUndefined();
});
