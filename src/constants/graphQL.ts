/*
 * Builds uppercase-keyed copies of the enum tables, once at runtime and once in the type system.
 * At runtime, a regular expression finds the word ends in each value, and the result becomes the
 * key. The template literal types repeat that conversion one character at a time, so that each key
 * is known to the compiler. A cast joins the two halves, so a change to the word rules must be
 * made in both. One list of excluded values controls the filter and the type alike.
 */
import * as schema from './schema';
import * as sports from './sports';
import * as unusedEnums from './unusedEnums';

/** Classifies the first character: "a" for lowercase, "A" for uppercase, "1" for a digit, "_" for anything else. */
type CharacterKind<Text extends string> = Text extends `${infer Character}${string}`
  ? Character extends `${number}`
    ? '1'
    : Character extends Uppercase<Character>
      ? Character extends Lowercase<Character>
        ? '_'
        : 'A'
      : 'a'
  : '_';

/** An underscore if a word ends after `Character`. Otherwise, an empty string. */
type WordSeparator<
  Character extends string,
  Rest extends string,
> = Rest extends `${infer Next}${infer AfterNext}`
  ? `${CharacterKind<Character>}${CharacterKind<Next>}${CharacterKind<AfterNext>}` extends
      `${'aA' | 'a1' | 'A1' | '1a' | '1A'}${string}` | 'AAa'
    ? '_'
    : ''
  : '';

/** Converts "multiLine" to "MULTI_LINE", and "esportsCS2" to "ESPORTS_CS_2". Must match `toUpperCaseName`. */
type UpperCaseName<
  Value extends string,
  Converted extends string = '',
> = Value extends `${infer Character}${infer Rest}`
  ? UpperCaseName<Rest, `${Converted}${Uppercase<Character>}${WordSeparator<Character, Rest>}`>
  : Converted;

/**
 * Matches the last character of a word: lowercase before uppercase, uppercase before a capitalized
 * word, or a change between letter and digit. The lookaheads don't consume the next character, so
 * it can end a word too: in "referAFriend", both "r" and "A" match, which gives "REFER_A_FRIEND".
 */
const wordEnd = /[a-z](?=[A-Z])|[A-Z](?=[A-Z][a-z])|[A-Za-z](?=\d)|\d(?=[A-Za-z])/g;
/**
 * `$&` puts the matched character back before the underscore. Uppercasing must come last, because
 * the pattern depends on the original case.
 */
const toUpperCaseName = (value: string) => value.replace(wordEnd, '$&_').toUpperCase();

/** Values that aren't in `GraphQL`. Use the original enums instead, such as `EntryIndicator.safetyNetWin`. */
const excludedValues = [
  'safetyNetWin',
  'freeCoverageWin',
  'dfs',
  'mlbCombinedEarlyInnings',
  'BASKETBALL_DAZUZAR_POINTS',
] as const;
/**
 * Derived from the list, so the types and the runtime filter can't disagree about what is
 * excluded.
 */
type ExcludedValue = (typeof excludedValues)[number];

/**
 * Maps each value to itself under its converted key. Exclusion goes by value alone, so "dfs" would
 * be dropped from any table that contains it.
 */
type UpperCaseTable<Table> = {
  readonly [Value in Exclude<Table[keyof Table], ExcludedValue> & string as UpperCaseName<Value>]: Value;
};

/**
 * Later entries replace earlier ones with the same name. `Sorting` comes last, so it is built from
 * `SortDirection`.
 */
const tables = {...schema, ...sports, ...unusedEnums, Sorting: schema.SortDirection};

/**
 * The `const` type parameter keeps the names as literals, so the result type has just the
 * requested tables.
 */
function createUpperCaseTables<const Name extends keyof typeof tables>(...names: Name[]) {
  // Reads only the values, so the source keys don't matter and plain arrays work too. If two
  // values converted to the same key, the later one would win.
  const toUpperCaseTable = (table: Record<string, string> | readonly string[]) =>
    Object.fromEntries(
      Object.values<string>(table)
        .filter(value => !excludedValues.some(excludedValue => excludedValue === value))
        .map(value => [toUpperCaseName(value), value]),
    );

  // `Object.fromEntries` loses the literal keys, so the cast restores them. The compiler doesn't
  // verify that they match the runtime keys.
  return Object.fromEntries(names.map(name => [name, toUpperCaseTable(tables[name])])) as {
    readonly [TableName in Name]: UpperCaseTable<(typeof tables)[TableName]>;
  };
}

/** The backend's enums with uppercase keys: `GraphQL.EntryStatus.ACTIVE` equals `EntryStatus.active`. */
export const GraphQL = createUpperCaseTables(
  'ChoiceScoringType',
  'ChoiceTypes',
  'ContestLobbyImageType',
  'ContestRenderTypes',
  'ContestStatus',
  'ContestTypes',
  'ContestView',
  'EntryIndicator',
  'EntryStatus',
  'EntryTypes',
  'EntryView',
  'EverGreenSectionTypes',
  'EvergreenContestRenderTypes',
  'HeroActionType',
  'HeroStatus',
  'HeroTypes',
  'ImageType',
  'LeaderboardTypes',
  'LeagueStatus',
  'Leagues',
  'LobbySectionTypes',
  'OverUnderSectionTypes',
  'OverUnderTypes',
  'PaySafeEnv',
  'PaymentCardTypes',
  'PeriodClassifiers',
  'PickEmContestRenderTypes',
  'PickEmPrizeTypes',
  'PrizeTypes',
  'PromotionalLineTypes',
  'QuestionGroupingTypes',
  'QuestionLockBehaviorTypes',
  'QuestionRenderTypes',
  'QuestionStatus',
  'QuestionTypes',
  'ScoringResult',
  'SectionTypes',
  'Sorting',
  'SportsDataStatistics',
  'SquadPrizeTypes',
  'TrackingStatus',
  'WalletTransactionTypes',
);
