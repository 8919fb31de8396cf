/**
 * Checks the URL scheme of each edition and the list of reward errors. The edition is fixed when
 * the module loads, so each call sets the variable first and then requires a separate copy through
 * an isolated registry.
 */
function loadFor(edition: string) {
  process.env.EXPO_PUBLIC_EDITION = edition;
  let loaded!: typeof import('./application');
  jest.isolateModules(() => (loaded = require('./application')));
  return loaded;
}

afterEach(() => delete process.env.EXPO_PUBLIC_EDITION);

test.each([
  ['zarn_dfs', 'zarndfs'],
  ['sports_tessel', 'sportstessel'],
  ['wimble-harl', 'wimbleharl'],
  ['global', 'zarndfs'],
  ['quillmark', 'zarndfs'],
])('the edition %s is opened by the scheme %s', (edition, scheme) => {
  const {productId, productUrlScheme} = loadFor(edition);

  expect(productId).toBe(edition);
  expect(productUrlScheme).toBe(scheme);
});

test('only errors about the reward itself drop the chosen reward', () => {
  const {refreshRewardsErrors} = loadFor('');

  expect(refreshRewardsErrors).toHaveLength(9);
  expect(refreshRewardsErrors).toContain('contest.229');
  // `contest.242` is about the entry fee and `contest.249` about the picks, so both leave the
  // reward chosen.
  expect(refreshRewardsErrors).not.toContain('contest.242');
  expect(refreshRewardsErrors).not.toContain('contest.249');
});
