import type {
  ContestRenderTypes,
  EntryIndicator,
  EntryStatus,
  EntryTypes,
  OverUnderTypes,
  PickEmPrizeTypes,
  QuestionRenderTypes,
  RewardTypes,
  ScoringResult,
} from '@/constants/schema';
import type {ImageAsset} from '@/utils/images';
import type {I18NType} from '@/utils/texts';

import type {Cents, DateTime, OpenEnum, Paged} from './common';
import type {PlayerImageData} from './contests';
import type {GameTeams} from './sports';

/** An entry, formatted by the server for display. */
export type ContestEntry = {
  _id: string;
  contestId: string;
  userId: string;
  /** Missing in the player's own entries. */
  user?: {username: string; image?: ImageAsset};
  /** Determines which field contains the picks: `selections`, `gameScoreSelections`, or `multiSportSelections`. */
  type: OpenEnum<EntryTypes>;
  contestRenderType: OpenEnum<ContestRenderTypes>;
  status: OpenEnum<EntryStatus>;
  indicator: OpenEnum<EntryIndicator>;
  entryPrizeType?: OpenEnum<PickEmPrizeTypes>;
  appliedReward?: OpenEnum<RewardTypes>;
  createdAt: DateTime;
  header: ContestEntryHeader;
  entryPayouts?: EntryPayout[];
  /** Picks of evergreen, squad, and multi-line entries. */
  selections?: ContestEntrySelection[];
  progressBar?: EntryProgressBar;
  summary?: {title: I18NType; indicator: OpenEnum<EntryIndicator>};
  gameScoreSelections?: GameScorePick[];
  multiSportSelections?: MultiSportPick[];
  /** Number of the leaderboard that a free entry belongs to. */
  pass?: number;
  footer?: {rewardFooter?: I18NType; timestamp?: I18NType};
};

export type ContestEntryHeader = {
  title: I18NType;
  subtitle?: I18NType;
  /** The entry fee. */
  entry: I18NType;
  payout: I18NType;
  payoutHeader: I18NType;
  /** Replaces `payout` on the entry details screen. */
  payoutRange?: I18NType;
  entryExplainer?: I18NType;
  /** Displayed only together with `rewardInfo`. */
  rewardTitle?: I18NType;
  rewardInfo?: I18NType;
  score?: I18NType;
  standing?: I18NType;
  winnings?: I18NType;
  scoreMax?: I18NType;
};

export type EntryPayout = {correctAnswers: number; totalAnswers: number; payout: Cents};

export type EntryProgressBar = {
  title: I18NType;
  indicator: OpenEnum<EntryIndicator>;
  levels?: EntryProgressLevel[];
};

export type EntryProgressLevel = {
  threshold: number;
  /** From 0 to 1. The level is reached at 1. */
  progress: number;
  multiplier: number;
};

export type ContestEntrySelection = {
  /** If missing, use `question._id`. */
  questionId?: string;
  indicator: OpenEnum<EntryIndicator>;
  question?: {
    _id: string;
    /** Index of the picked athlete in `elements`. Only in matchups. */
    selectionIndex?: number;
    renderType: OpenEnum<QuestionRenderTypes>;
    title?: SelectionTitle;
    subTitle?: I18NType;
    leagueIcon?: ImageAsset;
  };
  /** Missing elements are null so that `selectionIndex` stays correct. */
  elements?: (SelectionElement | null)[];
};

/** Translate the labels in `additionalOptions` first, because they are inserted into the title. */
export type SelectionTitle = I18NType & {
  additionalOptions?: {
    line?: number;
    statistic?: I18NType;
    periodClassifier?: I18NType;
    opponent?: {name?: I18NType; adjustment?: I18NType};
    type?: OpenEnum<OverUnderTypes>;
  };
};

/** An athlete that a question is about. */
export type SelectionElement = {
  /** Missing if the athlete was removed from the game. */
  player?: {name: I18NType; image?: ImageAsset; jerseyNumber?: string; adjustment?: I18NType};
  /** Can be missing in individual sports. */
  team?: Pick<PlayerImageData, 'color' | 'secondaryColor' | 'accentColor' | 'abbreviation' | 'league'>;
  game?: {info?: I18NType; infoSplit?: I18NType};
  /** Can be missing before the game, or if there is no game. */
  scoring?: {
    result?: OpenEnum<ScoringResult>;
    value?: I18NType & {additionalOptions?: {value?: number}};
    unit?: I18NType;
    clock?: I18NType;
  };
  indicator: OpenEnum<EntryIndicator>;
};

/** Predicted scores by team ID. */
export type GameScoreAnswer = {[teamId: string]: number};

/** `choiceId` is the chosen option. `choiceValue` is the whole number that the player entered. */
export type MultiSportAnswer =
  {choiceId: string; choiceValue?: undefined} | {choiceValue: string; choiceId?: undefined};

export type GameScorePick = {
  questionId: string;
  selection: GameScoreAnswer;
  indicator: OpenEnum<EntryIndicator>;
  scoring: I18NType;
  clock?: I18NType;
  /** `scoreboard.status` is missing until the game starts. */
  game: GameTeams & {_id?: string; scoreboard?: {status?: string}};
  /** Actual scores by team ID. */
  scoreboard?: {[teamId: string]: number};
};

export type MultiSportPick = {
  questionId: string;
  selection: MultiSportAnswer;
  indicator: OpenEnum<EntryIndicator>;
  scoring: I18NType;
  trackingTitle: string;
  selectionTitle: string;
  isCorrect?: boolean;
  correctChoiceTitle?: I18NType;
  points: I18NType;
};

export type FreeToPlayPick = GameScorePick | MultiSportPick;

export type EntryResponse = {entry: ContestEntry};

export type EntriesResponse = {entries: ContestEntry[]};

export type EntryHistoryResponse = Paged<EntriesResponse>;
