/*
 * Assembles the sandbox's GraphQL schema as one string, taking the enum values from the app's
 * constants so that both sides accept the same ones. Queries descend from a contest through
 * sections to questions; where a union such as LeagueSection or EvergreenQuestion lies on the way,
 * a query needs inline fragments to reach type-specific fields. Arguments marked with an
 * exclamation mark are required, but output fields are all nullable, so a value that a resolver
 * leaves out arrives as null instead of failing the query. The JSON scalar passes on structures
 * whose inner shape isn't checked here.
 */
import {
  EvergreenContestRenderTypes,
  LeaderboardTypes,
  OverUnderSectionTypes,
  QuestionStatus,
} from '@/constants/schema';

/**
 * Uses the table's values and ignores its keys: the name 'Status' with {Open: 'open', Done:
 * 'done'} becomes `enum Status {open done}`. Since the values are inserted unquoted, each one must
 * be a valid GraphQL name, without spaces or hyphens, and must not occur twice. An empty table
 * would produce an enum without values, which GraphQL doesn't allow. Adding a value to one of the
 * constants extends the schema without a change here, while renaming a value breaks queries that
 * still send the old one.
 */
const defineEnum = (name: string, table: Record<string, string>) =>
  `enum ${name} {${Object.values(table).join(' ')}}`;

/** Queries for fields that aren't defined here fail, as they would in production. */
export const schemaText = `
  scalar JSON

  ${defineEnum('QuestionStatus', QuestionStatus)}
  ${defineEnum('LeaderboardTypes', LeaderboardTypes)}
  ${defineEnum('OverUnderSectionTypes', OverUnderSectionTypes)}
  ${defineEnum('EvergreenContestRenderTypes', EvergreenContestRenderTypes)}

  type Query {
    squadContest(id: ID!, questionStatuses: [QuestionStatus!]!): SquadContest
    pickEmContest(id: ID!): PickEmContest
    leaderboard(contestId: ID!, groupId: ID, pass: Float!, type: LeaderboardTypes): Leaderboard
    leaderboardScoreGroup(
      contestId: ID!
      groupId: ID
      pass: Float!
      type: LeaderboardTypes
      score: Int!
    ): ScoreGroup
    questions(id: ID!, questionStatuses: [QuestionStatus!]!): [LongRunningQuestion]
    contest(
      id: ID!
      questionStatuses: [QuestionStatus!]!
      overUnderSectionType: OverUnderSectionTypes
      renderType: EvergreenContestRenderTypes
    ): EvergreenContest
  }

  type Text {i18nKey: JSON additionalOptions: JSON}
  type Image {type: String source: String path: String}
  type Id {_id: ID}
  type LockBehavior {type: String details: LockDetails}
  type LockDetails {lockTime: String}
  type QuestionGrouping {identifier: String type: String}
  type StatPopup {title: Text subTitle: Text table: Text body: Text}
  type Range {start: Float end: Float}

  type PlayerImage {
    abbreviation: String
    accentColor: String
    bottomText: Text
    color: String
    image: Image
    jerseyNumber: String
    league: String
    secondaryColor: String
  }

  type Team {_id: ID league: String abbreviation: String color: String name: String image: Image}
  type Game {_id: ID scheduled: String league: String homeTeam: Team awayTeam: Team}
  type Player {_id: ID firstName: String lastName: String team: Id}
  type GameFilter {gameId: ID numQuestions: Int title: Text fullTitle: Text}

  type SquadContest {
    _id: ID
    status: String
    title: String
    renderType: String
    productIds: [String]
    sections: [SquadSection]
  }

  type SquadSection {
    league: String
    status: String
    tabTitle: Text
    icon: Image
    statistics: [SquadStatistic]
  }

  type SquadStatistic {
    statistic: String
    statLabel: Text
    gameFilters: [GameFilter]
    minLegs: Int
    maxLegs: Int
    minEntryFee: Int
    maxEntryFee: Int
    prizeInfo: SquadPrizes
    title: Text
    explainer: Text
    questions: [SquadQuestion]
  }

  type SquadPrizes {tiers: [SquadTier]}
  type SquadTier {tier: Int multiplier: Float}

  type SquadQuestion {
    _id: ID
    contestId: ID
    renderType: String
    statistic: String
    league: String
    searchTerms: [String]
    playerImage: PlayerImage
    playerId: ID
    teamId: ID
    gameId: ID
    game: Game
    lockTime: String
    title: Text
    gameInfo: Text
    timeInfo: Text
    statText: Text
    liveStatValue: Float
    summaryTitle: Text
    choice: Id
    status: String
    trackingStatus: String
    productIds: [String]
    questionGrouping: QuestionGrouping
    sportsbookData: JSON
    lockBehavior: LockBehavior
  }

  union LongRunningQuestion = SquadQuestion | MatchupQuestionType | OverUnderQuestionType
  union EvergreenQuestion = MatchupQuestionType | OverUnderQuestionType

  type MatchupQuestionType {
    _id: ID
    contestId: ID
    renderType: String
    league: String
    statistic: String
    type: String
    periodClassifier: String
    title: String
    trackingStatus: String
    status: String
    sportsbookData: JSON
    searchTerms: [String]
    productIds: [String]
    pickSelectionTitle: Text
    statPopup: StatPopup
    lockBehavior: LockBehavior
    questionGrouping: QuestionGrouping
    choices: [Choice]
  }

  type OverUnderQuestionType {
    _id: ID
    contestId: ID
    renderType: String
    statistic: String
    league: String
    line: Float
    periodClassifier: String
    trackingStatus: String
    status: String
    isPromo: Boolean
    promotionalLines: [PromotionalLine]
    pickSelectionTitle: Text
    pickSelectionSubTitle: Text
    productIds: [String]
    searchTerms: [String]
    sportsbookData: JSON
    statPopup: StatPopup
    lockBehavior: LockBehavior
    questionGrouping: QuestionGrouping
    team: Id
    player: Player
    game: Game
    playerImage: PlayerImage
    choices: [Choice]
  }

  type PromotionalLine {isActive: Boolean type: String expiresAt: String}

  type Choice {
    _id: ID
    type: String
    valueAdjustment: Float
    valueAdjustmentText: Text
    disabled: Boolean
    liveStatValue: Float
    scoringResult: String
    liveStatTitle: Text
    pickSelectionTitle: Text
    questionTitle: Text
    gameInfo: Text
    game: Game
    player: Player
    playerImage: PlayerImage
    team: Id
  }

  type PickEmContest {
    _id: ID
    type: String
    scheduled: String
    title: String
    renderType: String
    howToPlay: HowToPlay
    prize(groupId: String): [ContestPrize]
    questions: [FreeContestQuestion]
    questionScoring: QuestionScoring
  }

  type HowToPlay {contestLogo: Image exampleImage: Image backgroundColor: String}
  interface ContestPrize {type: String prize: Int}
  type JackpotPrize implements ContestPrize {type: String prize: Int minEligibleScore: Int}
  type TournamentPrize implements ContestPrize {type: String prize: Int}
  type QuestionScoring {exactScore: Int outcome: Int max: Int wrong: Int}
  type Theme {choiceColor: String fontColor: String image: Image}

  union FreeContestQuestion = ExactStatType | GenericMultipleChoiceType | GameScoreQuestionType

  type ExactStatType {
    _id: ID
    contestId: ID
    type: String
    renderType: String
    league: String
    status: String
    lockBehavior: LockBehavior
    range: Range
    title: String
    subTitle: String
    summaryTitle: String
    titleLine2: String
    trackingTitle: String
    theme: Theme
  }

  type GenericMultipleChoiceType {
    _id: ID
    contestId: ID
    type: String
    renderType: String
    league: String
    status: String
    lockBehavior: LockBehavior
    title: String
    subTitle: String
    summaryTitle: String
    titleLine2: String
    trackingTitle: String
    theme: Theme
    choices: [MultipleChoiceOption]
  }

  type MultipleChoiceOption {
    _id: ID
    type: String
    title: String
    subtitle: String
    summary: String
    scoringResult: String
  }

  type GameScoreQuestionType {_id: ID league: String scheduled: String range: Range game: Game}

  type Leaderboard {type: String contestId: ID groupId: ID pass: Float scoreGroups: [ScoreGroup]}
  type ScoreGroup {score: Int title: Text scoring: Text winnings: Text users: [LeaderboardUser]}
  type LeaderboardUser {userId: ID username: String entryId: ID image: Image}

  type EvergreenContest {
    _id: ID
    title: String
    renderType: String
    minLegs: Int
    maxLegs: Int
    minEntryFee: Int
    productIds: [String]
    payoutPerLegPerPrizeType: JSON
    entryFeePerLegPerPrizeType: JSON
    minLegsPerPrizeType: JSON
    maxLegsPerPrizeType: JSON
    promotionalMaxEntryFee: Int
    restrictions: [Id]
    returnToLobbyOnSubmit: Boolean
    questions: [EvergreenQuestion]
    sections: [EvergreenSection]
    wheelsData: EvergreenWheel
  }

  type EvergreenSection {type: String leagues: [EvergreenLeague]}

  type EvergreenLeague {
    league: String
    periodClassifier: String
    gameFilters: [GameFilter]
    tabTitle: Text
    icon: Image
    type: String
    status: String
    sections: [LeagueSection]
  }

  union LeagueSection = SingleSectionType | PlayerGroupingSectionType | GameGroupingSectionType

  type SingleSectionType {
    type: String
    collapsible: Boolean
    questions: [ListedQuestion]
    fullQuestions: [MatchupQuestionType]
  }

  type PlayerGroupingSectionType {
    type: String
    playerImage: PlayerImage
    title: Text
    gameInfo: Text
    timeInfo: Text
    promoData: SectionPromotion
    playerId: ID
    teamId: ID
    gameId: ID
    periodClassifier: String
    lockTime: String
    fullQuestions: [OverUnderQuestionType]
  }

  type GameGroupingSectionType {
    type: String
    collapsible: Boolean
    numInGroup: Int
    sectionStatus: String
    isPromo: Boolean
    groupIdentifier: String
    sectionTitle: Text
    lockBehavior: LockBehavior
    game: Game
    questions: [ListedQuestion]
  }

  type ListedQuestion {_id: ID searchTerms: [String]}
  type SectionPromotion {isPromo: Boolean lockTime: String}
  type EvergreenWheel {layout: [WheelSegment] payoutTable: PayoutTable}
  type WheelSegment {value: Float start: Int end: Int weight: Float color: String}
  type PayoutTable {header: [Text] rows: [[Text]]}
`;
