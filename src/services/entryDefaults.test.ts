/**
 * Loads a fresh copy of `entryDefaults` for an edition, because its constants are computed once on
 * import. The variable must be set before the `require` and is deleted afterwards so that it can't
 * affect later loads.
 */
function loadForEdition(edition: string) {
  process.env.EXPO_PUBLIC_EDITION = edition;
  let loaded!: typeof import('./entryDefaults');
  jest.isolateModules(() => (loaded = require('./entryDefaults')));
  delete process.env.EXPO_PUBLIC_EDITION;
  return loaded;
}

test.each([
  ['zarn_dfs', ['open', 'active'], ['evergreen', 'squad', 'multiLine']],
  ['sports_tessel', ['upcoming', 'open', 'active'], ['evergreen', 'squad', 'pickEm', 'multiLine']],
])('the edition %s shows live entries with the statuses %j and the types %j', (edition, statuses, types) => {
  expect(loadForEdition(edition)).toMatchObject({liveEntryStatuses: statuses, defaultEntryTypes: types});
});
