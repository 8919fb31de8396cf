import * as schema from './schema';
import * as sports from './sports';
import * as unread from './unusedEnums';

/** "a", "A" or "1" for a text that begins so, "_" for any other. */
type Kind<Text extends string> = Text extends `${infer Character}${string}`
  ? Character extends `${number}`
    ? '1'
    : Character extends Uppercase<Character>
      ? Character extends Lowercase<Character>
        ? '_'
        : 'A'
      : 'a'
  : '_';

type Gap<Character extends string, Rest extends string> = Rest extends `${infer Next}${infer AfterNext}`
  ? `${Kind<Character>}${Kind<Next>}${Kind<AfterNext>}` extends
      `${'aA' | 'a1' | 'A1' | '1a' | '1A'}${string}` | 'AAa'
    ? '_'
    : ''
  : '';

/** "multiLine" is named MULTI_LINE, "esportsCS2" ESPORTS_CS_2. The function below does the same to the texts. */
type UpperCaseName<
  Value extends string,
  Done extends string = '',
> = Value extends `${infer Character}${infer Rest}`
  ? UpperCaseName<Rest, `${Done}${Uppercase<Character>}${Gap<Character, Rest>}`>
  : Done;

const wordEnd = /[a-z](?=[A-Z])|[A-Z](?=[A-Z][a-z])|[A-Za-z](?=\d)|\d(?=[A-Za-z])/g;
const upperCaseName = (value: string) => value.replace(wordEnd, '$&_').toUpperCase();

/** Only the schema's own tables name these. */
const unnamed = [
  'safetyNetWin',
  'freeCoverageWin',
  'dfs',
  'mlbCombinedEarlyInnings',
  'BASKETBALL_DAZUZAR_POINTS',
] as const;
type Unnamed = (typeof unnamed)[number];

type UpperCased<Table> = {
  readonly [Value in Exclude<Table[keyof Table], Unnamed> & string as UpperCaseName<Value>]: Value;
};

const tables = {...schema, ...sports, ...unread, Sorting: schema.SortDirection};

function upperCaseView<const Name extends keyof typeof tables>(...names: Name[]) {
  const upperCased = (table: Record<string, string> | readonly string[]) =>
    Object.values<string>(table)
      .filter(value => !unnamed.some(other => other === value))
      .map(value => [upperCaseName(value), value]);

  return Object.fromEntries(names.map(name => [name, Object.fromEntries(upperCased(tables[name]))])) as {
    readonly [TableName in Name]: UpperCased<(typeof tables)[TableName]>;
  };
}

/** The schema's tables under upper-case names: GraphQL.EntryStatus.ACTIVE is EntryStatus.active. Nothing here reads them. */
export const GraphQL = upperCaseView(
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
