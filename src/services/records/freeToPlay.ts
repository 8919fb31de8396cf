import type {
  ChoiceScoringType,
  ContestTypes,
  PrizeTypes,
  QuestionRenderTypes,
  QuestionStatus,
} from '@/constants/schema';
import type {Leagues} from '@/constants/sports';
import type {ImageAsset} from '@/utils/images';

import type {Cents, DateTime, Open} from './common';
import type {QuestionLockBehavior} from './questions';
import type {GameTeams} from './sports';

/** A free contest: the questions of a game-score contest are all of one kind, those of a multi-sport contest of two. */
export type PickEmContestType = {
  _id: string;
  type?: Open<ContestTypes> | null;
  /** When registration ends. */
  scheduled: DateTime;
  title?: string | null;
  renderType: 'gameScore' | 'multiSport';
  howToPlay?: ContestHowToPlay | null;
  prize?: ContestPrize[] | null;
  questions: FreeToPlayQuestion[];
  questionScoring?: QuestionScoring | null;
};

export type ContestHowToPlay = {
  contestLogo?: ImageAsset | null;
  exampleImage?: ImageAsset | null;
  backgroundColor?: string | null;
};

export type ContestPrize = {
  type: Open<PrizeTypes>;
  prize: Cents;
  /** The points that win a jackpot. */
  minEligibleScore?: number | null;
};

/** Points for an answer. An exact score earns those for the right outcome too. */
export type QuestionScoring = {
  exactScore?: number | null;
  outcome?: number | null;
  max?: number | null;
  wrong?: number | null;
};

export type FreeToPlayQuestion = GameScoreQuestionType | MultiSportQuestion;

export type MultiSportQuestion = ExactStatType | GenericMultipleChoiceType;

export type AnswerRange = {start?: number | null; end?: number | null};

type MultiSportQuestionBase = {
  _id: string;
  contestId: string;
  renderType: Open<QuestionRenderTypes>;
  league?: Open<Leagues> | null;
  status: Open<QuestionStatus>;
  lockBehavior?: QuestionLockBehavior | null;
  title: string;
  titleLine2?: string | null;
  subTitle?: string | null;
  summaryTitle?: string | null;
  trackingTitle?: string | null;
  theme?: QuestionTheme | null;
};

/** Answered with a whole number. */
export type ExactStatType = MultiSportQuestionBase & {
  __typename: 'ExactStatType';
  type: 'exactStat';
  range?: AnswerRange | null;
};

export type GenericMultipleChoiceType = MultiSportQuestionBase & {
  __typename: 'GenericMultipleChoiceType';
  type: 'genericMultipleChoice';
  choices: MultipleChoiceOption[];
};

export type MultipleChoiceOption = {
  _id: string;
  type?: string | null;
  title: string;
  subtitle?: string | null;
  summary?: string | null;
  scoringResult?: Open<ChoiceScoringType> | null;
};

export type QuestionTheme = {
  choiceColor?: string | null;
  fontColor?: string | null;
  image?: ImageAsset | null;
};

/** A game whose final score is predicted. */
export type GameScoreQuestionType = {
  __typename: 'GameScoreQuestionType';
  _id: string;
  league?: Open<Leagues> | null;
  scheduled: DateTime;
  range: {start: number; end: number};
  game: GameTeams;
};

export type PickEmContestReply = {pickEmContest?: PickEmContestType | null};
