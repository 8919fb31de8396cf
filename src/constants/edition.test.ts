function loadFor(edition: string) {
  process.env.EXPO_PUBLIC_EDITION = edition;
  let loaded!: typeof import('./edition');
  jest.isolateModules(() => (loaded = require('./edition')));
  return loaded;
}

afterEach(() => delete process.env.EXPO_PUBLIC_EDITION);

test.each([
  ['sports_tessel', 'sports_tessel', 'com.zarnentertainment.tessel', 'sportstessel'],
  ['wimble-harl', 'wimble-harl', 'com.zarnentertainment.wimbleharl', 'wimbleharl'],
  ['quillmark', 'quillmark', 'com.zarnentertainment.quillmark', 'zarndfs'],
  ['', 'zarn_dfs', 'com.zarnentertainment.dfs', 'zarndfs'],
  ['unheard-of', 'zarn_dfs', 'com.zarnentertainment.dfs', 'zarndfs'],
])('a build for %j is the edition %s, in the stores as %s, opened by %s', (asked, edition, app, scheme) => {
  const {productId, baseConfig, productUrlScheme} = loadFor(asked);
  expect([productId, baseConfig.androidPackageName, productUrlScheme]).toEqual([edition, app, scheme]);
});

test.each([
  ['com.zarnentertainment.tessel', 'Tessel Beta', 'sports_tessel'],
  ['com.example.trial', 'Tessel', 'sports_tessel'],
  ['com.example.trial', 'Trial', 'global'],
])('the app %s called "%s" is the edition %s, though bundled for another', (id, name, edition) => {
  jest.doMock('expo-application', () => ({applicationId: id, applicationName: name}));
  expect(loadFor('global').productId).toBe(edition);
  jest.dontMock('expo-application');
});

test('an edition takes its own entry, even an empty one, else the default', () => {
  const {Product} = loadFor('sports_tessel');

  expect(Product.select({default: 'dark', sports_tessel: 'light'})).toBe('light');
  expect(Product.select({default: 'dark', sports_tessel: ''})).toBe('');
  expect(Product.select({default: 'dark', sports_tessel: undefined})).toBeUndefined();
  expect(Product.select({default: 'dark', global: 'light'})).toBe('dark');
  expect(Product.select({global: 'light'})).toBeUndefined();
});
