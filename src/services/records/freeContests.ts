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

/** A free contest. `renderType` determines whether it has game-score or multi-sport questions. */
export type PickEmContestType = {
  _id: string;
  type?: OpenEnum<ContestTypes>;
  /** The deadline for entries. */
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
  /** Minimum score to win the jackpot. */
  minEligibleScore?: number;
};

/** Points for each answer. An exact score earns the sum of `exactScore` and `outcome`. */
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

/** A question whose answer is a whole number. */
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

/** Players predict the final score of the game. */
export type GameScoreQuestionType = {
  __typename: 'GameScoreQuestionType';
  _id: string;
  league?: OpenEnum<Leagues>;
  scheduled: DateTime;
  range?: AnswerRange;
  game: GameTeams;
};

export type FreeContestResponse = {pickEmContest?: PickEmContestType};
