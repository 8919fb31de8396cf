/*
 * Models squad, matchup and over/under questions as one union, along with the lock and grouping
 * data that squad contests also use. The three kinds share a base, and the literal `__typename`
 * tells them apart: checking it narrows a `LongRunningQuestion` to the fields of one kind.
 * Matchups keep athlete, game and live value in each choice. Over/under questions hold the athlete
 * and game once and the live value per choice, while squad questions have no choices and carry the
 * live value themselves.
 */
import type {
  ChoiceScoringType,
  QuestionGroupingTypes,
  QuestionLockBehaviorTypes,
  QuestionRenderTypes,
  QuestionStatus,
  QuestionTypes,
  TrackingStatus,
} from '@/constants/schema';
import type {Leagues, PeriodClassifiers} from '@/constants/sports';
import type {I18NType} from '@/utils/texts';

import type {DateTime, OpenEnum} from './common';
import type {PlayerImageData} from './contests';
import type {Game, Player} from './sports';

export type QuestionLockBehavior = {
  type?: OpenEnum<QuestionLockBehaviorTypes>;
  /**
   * Required even when `type` is missing, so a lock time can be read whenever a lock behavior
   * exists.
   */
  details: {lockTime: DateTime};
};

/** Questions with the same grouping lock at the same time. */
export type QuestionGrouping = {
  identifier: string;
  type: OpenEnum<QuestionGroupingTypes>;
};

type VerificationQuestion = {
  _id: string;
  contestId: string;
  renderType: OpenEnum<QuestionRenderTypes>;
  league: OpenEnum<Leagues>;
  /** Present if an admin has already handled the question. The app then hides it. */
  trackingStatus?: OpenEnum<TrackingStatus>;
};

export type SquadVerificationQuestion = VerificationQuestion & {
  __typename: 'SquadQuestion';
  game: Pick<Game, '_id' | 'scheduled'>;
  gameInfo: I18NType;
  title: I18NType;
  statText?: I18NType;
  /**
   * Compare with undefined instead of testing truthiness, because 0 is a valid number here and
   * differs from a missing value.
   */
  liveStatValue?: number;
  playerImage: PlayerImageData;
};

export type MatchupQuestionType = VerificationQuestion & {
  __typename: 'MatchupQuestionType';
  statistic: string;
  type: OpenEnum<QuestionTypes>;
  periodClassifier?: OpenEnum<PeriodClassifiers>;
  status: OpenEnum<QuestionStatus>;
  pickSelectionTitle: I18NType;
  choices: MatchupChoice[];
};

export type MatchupChoice = {
  _id: string;
  /** The athlete's handicap, which can be negative. Hidden if it's 0. */
  valueAdjustment?: number;
  disabled?: boolean;
  liveStatValue?: number;
  scoringResult?: OpenEnum<ChoiceScoringType>;
  playerImage: PlayerImageData;
  liveStatTitle?: I18NType;
  player: Player;
  game: Game;
};

export type OverUnderQuestionType = VerificationQuestion & {
  __typename: 'OverUnderQuestionType';
  statistic: string;
  /** The number to beat. */
  line: number;
  periodClassifier?: OpenEnum<PeriodClassifiers>;
  status: OpenEnum<QuestionStatus>;
  playerImage: PlayerImageData;
  pickSelectionTitle: I18NType;
  pickSelectionSubTitle?: I18NType;
  player: Player;
  game: Game;
  choices: OverUnderChoice[];
};

export type OverUnderChoice = {
  _id: string;
  /** For example, "over". */
  type: string;
  liveStatValue?: number;
  scoringResult?: OpenEnum<ChoiceScoringType>;
  liveStatTitle?: I18NType;
};

/**
 * A new member needs its own `__typename` literal, or narrowing by that field no longer singles
 * out one kind.
 */
export type LongRunningQuestion = SquadVerificationQuestion | MatchupQuestionType | OverUnderQuestionType;

export type LongRunningQuestionsResponse = {questions?: LongRunningQuestion[]};
