function loadFor(edition: string) {
  process.env.EXPO_PUBLIC_EDITION = edition;
  let loaded!: typeof import('./entryDefaults');
  jest.isolateModules(() => (loaded = require('./entryDefaults')));
  delete process.env.EXPO_PUBLIC_EDITION;
  return loaded;
}

test.each([
  ['zarn_dfs', ['open', 'active'], ['evergreen', 'squad', 'multiLine']],
  ['sports_tessel', ['upcoming', 'open', 'active'], ['evergreen', 'squad', 'pickEm', 'multiLine']],
])('%s shows live entries that are %j, of the kinds %j', (edition, statuses, types) => {
  expect(loadFor(edition)).toMatchObject({liveEntryStatuses: statuses, defaultEntryTypes: types});
});
