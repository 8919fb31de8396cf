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

/** An entry as it is shown: the server writes its texts, amounts included. */
export type ContestEntry = {
  _id: string;
  contestId: string;
  userId: string;
  /** Who played it, on the entries of others. */
  user?: {username: string; image?: ImageAsset};
  /** Which of the selections below are there. */
  type: OpenEnum<EntryTypes>;
  contestRenderType: OpenEnum<ContestRenderTypes>;
  status: OpenEnum<EntryStatus>;
  indicator: OpenEnum<EntryIndicator>;
  entryPrizeType?: OpenEnum<PickEmPrizeTypes>;
  appliedReward?: OpenEnum<RewardTypes>;
  createdAt: DateTime;
  header: ContestEntryHeader;
  entryPayouts?: EntryPayout[];
  /** Picks of evergreen, squad and multi-line entries. */
  selections?: ContestEntrySelection[];
  progressBar?: EntryProgressBar;
  summary?: {title: I18NType; indicator: OpenEnum<EntryIndicator>};
  gameScoreSelections?: GameScorePick[];
  multiSportSelections?: MultiSportPick[];
  /** The leaderboard that a free entry stands on. */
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
  /** Takes the place of `payout` in the entry's own view. */
  payoutRange?: I18NType;
  entryExplainer?: I18NType;
  /** Shown only together with `rewardInfo`. */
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
  /** From 0 to 1, where 1 means reached. */
  progress: number;
  multiplier: number;
};

export type ContestEntrySelection = {
  /** When missing, the question's own id names it. */
  questionId?: string;
  indicator: OpenEnum<EntryIndicator>;
  question?: {
    _id: string;
    /** The picked element of a matchup. */
    selectionIndex?: number;
    renderType: OpenEnum<QuestionRenderTypes>;
    title?: SelectionTitle;
    subTitle?: I18NType;
    leagueIcon?: ImageAsset;
  };
  /** Read by place: one that the server has nothing for stands as null. */
  elements?: (SelectionElement | null)[];
};

/** The texts among its options are to be translated before the title is. */
export type SelectionTitle = I18NType & {
  additionalOptions?: {
    line?: number;
    statistic?: I18NType;
    periodClassifier?: I18NType;
    opponent?: {name?: I18NType; adjustment?: I18NType};
    type?: OpenEnum<OverUnderTypes>;
  };
};

/** One of the players that a question is about. */
export type SelectionElement = {
  /** Missing once the player was taken out of the game's data. */
  player?: {name: I18NType; image?: ImageAsset; jerseyNumber?: string; adjustment?: I18NType};
  /** Who plays alone may have none. */
  team?: Pick<PlayerImageData, 'color' | 'secondaryColor' | 'accentColor' | 'abbreviation' | 'league'>;
  game?: {info?: I18NType; infoSplit?: I18NType};
  /** Before the game, or without one, there may be nothing to say. */
  scoring?: {
    result?: OpenEnum<ScoringResult>;
    value?: I18NType & {additionalOptions?: {value?: number}};
    unit?: I18NType;
    clock?: I18NType;
  };
  indicator: OpenEnum<EntryIndicator>;
};

/** The predicted score of each of the two teams, by team id. */
export type GameScoreAnswer = {[teamId: string]: number};

/** A chosen option, or a typed whole number as text. */
export type MultiSportAnswer =
  {choiceId: string; choiceValue?: undefined} | {choiceValue: string; choiceId?: undefined};

export type GameScorePick = {
  questionId: string;
  selection: GameScoreAnswer;
  indicator: OpenEnum<EntryIndicator>;
  scoring: I18NType;
  clock?: I18NType;
  /** A scoreboard with a status means that the game has started. */
  game: GameTeams & {_id?: string; scoreboard?: {status?: string}};
  /** The real score, by team id. */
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
