/*
 * Checks the generated `GraphQL` tables against the enums they are built from. The first test
 * samples the key conversion, and the second compares values table by table, so it fails when a
 * value disappears or the exclusions change.
 */
import {GraphQL} from './graphQL';
import * as schema from './schema';
import * as sports from './sports';
import * as unusedEnums from './unusedEnums';

/**
 * Holds the source tables under the names that `GraphQL` uses. `Sorting` is the schema's own table
 * here, which works because only values are compared, and both sorting tables contain "asc" and
 * "desc".
 */
const tables: Record<string, Record<string, string> | readonly string[]> = {
  ...schema,
  ...sports,
  ...unusedEnums,
};

test('GraphQL tables name each member after its value, in uppercase with underscores between words', () => {
  // The annotation is a compile-time check: the table must keep the literal type, not just
  // `string`.
  const active: 'active' = GraphQL.EntryStatus.ACTIVE;

  expect(active).toBe(schema.EntryStatus.active);
  expect(GraphQL.HeroActionType.REFER_A_FRIEND).toBe('referAFriend');
  // The capital letters decide the split: underscores follow "y", "o", and the "e" of "Re".
  expect(GraphQL.TrackingStatus.READY_TO_RE_RESOLVE).toBe('readyToReResolve');
  expect(GraphQL.Leagues.ESPORTS_CS_2).toBe('esportsCS2');
  expect(GraphQL.Leagues.WNBA_SR).toBe('wnbaSR');
  // A digit before a letter ends a word, so "180S" becomes "180_S". Existing underscores aren't
  // doubled, as the next line shows.
  expect(GraphQL.SportsDataStatistics.PLAYER_180_S).toBe('PLAYER_180S');
  expect(GraphQL.SportsDataStatistics.CUMULATIVE_PAR_3_STROKES).toBe('CUMULATIVE_PAR_3_STROKES');
  expect(GraphQL.Sorting).toEqual({ASC: 'asc', DESC: 'desc'});
});

test("GraphQL contains all values of the app's enums, except five excluded values", () => {
  const missing = Object.entries(GraphQL).flatMap(([name, table]) => {
    const includedValues: string[] = Object.values(table);
    return Object.values<string>(tables[name]!)
      .filter(value => !includedValues.includes(value))
      .map(value => `${name}.${value}`);
  });

  // The order matters: it follows the table names passed to `createUpperCaseTables`, then the
  // order of values within each table.
  expect(missing).toEqual([
    'EntryIndicator.safetyNetWin',
    'EntryIndicator.freeCoverageWin',
    'LobbySectionTypes.dfs',
    'PeriodClassifiers.mlbCombinedEarlyInnings',
    'SportsDataStatistics.BASKETBALL_DAZUZAR_POINTS',
  ]);
});
