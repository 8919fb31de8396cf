/**
 * Tests which edition the build setting or the installed app selects, and what follows from it:
 * the app ID, the URL scheme and the result of `Product.select`. The module works out the edition
 * while it loads, so each case sets the variable, and a mock if it needs one, before requiring an
 * isolated copy.
 */
function loadEditionModule(edition: string) {
  process.env.EXPO_PUBLIC_EDITION = edition;
  let editionModule!: typeof import('./edition');
  jest.isolateModules(() => (editionModule = require('./edition')));
  return editionModule;
}

afterEach(() => delete process.env.EXPO_PUBLIC_EDITION);

test.each([
  ['sports_tessel', 'sports_tessel', 'com.zarnentertainment.tessel', 'sportstessel'],
  ['wimble-harl', 'wimble-harl', 'com.zarnentertainment.wimbleharl', 'wimbleharl'],
  ['quillmark', 'quillmark', 'com.zarnentertainment.quillmark', 'zarndfs'],
  ['', 'zarn_dfs', 'com.zarnentertainment.dfs', 'zarndfs'],
  ['unheard-of', 'zarn_dfs', 'com.zarnentertainment.dfs', 'zarndfs'],
])(
  'EXPO_PUBLIC_EDITION=%j builds the edition %s with the app ID %s and the URL scheme %s',
  (setting, edition, appId, scheme) => {
    const {productId, baseConfig, productUrlScheme} = loadEditionModule(setting);
    expect([productId, baseConfig.androidPackageName, productUrlScheme]).toEqual([edition, appId, scheme]);
  },
);

// The second row shows that the name is enough when the ID is unknown. If neither is known, the
// edition stays `global`.
test.each([
  ['com.zarnentertainment.tessel', 'Tessel Beta', 'sports_tessel'],
  ['com.example.trial', 'Tessel', 'sports_tessel'],
  ['com.example.trial', 'Trial', 'global'],
])(
  'an installed app with the ID %s and the name "%s" runs the edition %s if EXPO_PUBLIC_EDITION is "global"',
  (id, name, edition) => {
    // `doMock` isn't hoisted, so it can use the values of the row, but it has to run before the
    // module loads.
    jest.doMock('expo-application', () => ({applicationId: id, applicationName: name}));
    expect(loadEditionModule('global').productId).toBe(edition);
    jest.dontMock('expo-application');
  },
);

test('Product.select returns the value of the running edition, or the default if the edition has no value of its own', () => {
  const {Product} = loadEditionModule('sports_tessel');

  expect(Product.select({default: 'dark', sports_tessel: 'light'})).toBe('light');
  // A key that is present wins even if its value is empty or undefined. The default counts only if
  // the key is absent.
  expect(Product.select({default: 'dark', sports_tessel: ''})).toBe('');
  expect(Product.select({default: 'dark', sports_tessel: undefined})).toBeUndefined();
  expect(Product.select({default: 'dark', global: 'light'})).toBe('dark');
  expect(Product.select({global: 'light'})).toBeUndefined();
});
