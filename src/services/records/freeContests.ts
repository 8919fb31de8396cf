import type {
  ChoiceScoringType,
  ContestTypes,
  PrizeTypes,
  QuestionRenderTypes,
  QuestionStatus,
} from '@/constants/schema';
import type {Leagues} from '@/constants/sports';
import type {ImageAsset} from '@/utils/images';

import type {Cents, DateTime, OpenEnum} from './common';
import type {QuestionLockBehavior} from './questions';
import type {GameTeams} from './sports';

/** A free contest: the questions of a game-score contest are all of one kind, those of a multi-sport contest of two. */
export type PickEmContestType = {
  _id: string;
  type?: OpenEnum<ContestTypes>;
  /** When registration ends. */
  scheduled: DateTime;
  title?: string;
  renderType: 'gameScore' | 'multiSport';
  howToPlay?: ContestHowToPlay;
  prize?: ContestPrize[];
  questions: FreeToPlayQuestion[];
  questionScoring?: QuestionScoring;
};

export type ContestHowToPlay = {
  contestLogo?: ImageAsset;
  exampleImage?: ImageAsset;
  backgroundColor?: string;
};

export type ContestPrize = {
  type: OpenEnum<PrizeTypes>;
  prize: Cents;
  /** The points that win a jackpot. */
  minEligibleScore?: number;
};

/** Points for an answer. An exact score earns those for the right outcome too. */
export type QuestionScoring = {
  exactScore?: number;
  outcome?: number;
  max?: number;
  wrong?: number;
};

export type FreeToPlayQuestion = GameScoreQuestionType | MultiSportQuestion;

export type MultiSportQuestion = ExactStatType | GenericMultipleChoiceType;

export type AnswerRange = {start?: number; end?: number};

type MultiSportQuestionBase = {
  _id: string;
  contestId: string;
  renderType: OpenEnum<QuestionRenderTypes>;
  league?: OpenEnum<Leagues>;
  status: OpenEnum<QuestionStatus>;
  lockBehavior?: QuestionLockBehavior;
  title: string;
  titleLine2?: string;
  subTitle?: string;
  summaryTitle?: string;
  trackingTitle?: string;
  theme?: QuestionTheme;
};

/** Answered with a whole number. */
export type ExactStatType = MultiSportQuestionBase & {
  __typename: 'ExactStatType';
  type: 'exactStat';
  range?: AnswerRange;
};

export type GenericMultipleChoiceType = MultiSportQuestionBase & {
  __typename: 'GenericMultipleChoiceType';
  type: 'genericMultipleChoice';
  choices: MultipleChoiceOption[];
};

export type MultipleChoiceOption = {
  _id: string;
  type?: string;
  title: string;
  subtitle?: string;
  summary?: string;
  scoringResult?: OpenEnum<ChoiceScoringType>;
};

export type QuestionTheme = {
  choiceColor?: string;
  fontColor?: string;
  image?: ImageAsset;
};

/** A game whose final score is predicted. */
export type GameScoreQuestionType = {
  __typename: 'GameScoreQuestionType';
  _id: string;
  league?: OpenEnum<Leagues>;
  scheduled: DateTime;
  range?: AnswerRange;
  game: GameTeams;
};

export type FreeContestResponse = {pickEmContest?: PickEmContestType};
