import type {
  ContestRenderTypes,
  ContestTypes,
  LeagueStatus,
  PromotionalLineTypes,
  TrackingStatus,
} from '@/constants/schema';
import type {Leagues, PeriodClassifiers} from '@/constants/sports';
import type {ImageAsset} from '@/utils/images';
import type {I18NType, MinimalI18NType, TextOrKey} from '@/utils/texts';

import type {Cents, DateTime, OpenEnum, PerPrizeType} from './common';

/** A pick'em contest with several lines per question. Also used for the wheel game. */
export type MultiLineContestType = {
  type: OpenEnum<ContestTypes>;
  contestData: MultiLineContestData;
  /** Only in the wheel game. */
  wheelsData?: WheelsData;
  /** Index of the initially selected section. */
  activeSection?: number;
  sections?: MultiLineSectionType[];
};

export type MultiLineContestData = {
  minLegsPerPrizeType?: PerPrizeType<number>;
  maxLegsPerPrizeType?: PerPrizeType<number>;
  minEntryFee?: Cents;
  /** In the wheel game, players can only pick choices with a probability between these limits. */
  wheelsConfig?: {minimumChoiceProbability?: number; maximumChoiceProbability?: number};
};

/** A tab with the questions for one league and game period. */
export type MultiLineSectionType = {
  id: string;
  status: OpenEnum<LeagueStatus>;
  icon: ImageAsset;
  title: I18NType;
  league: OpenEnum<Leagues>;
  periodClassifier: OpenEnum<PeriodClassifiers>;
  gameFilters?: GameFilter[];
  qG?: QuestionGroupType[];
};

export type GameFilter = {
  gameId: string;
  title: I18NType;
  /** Only in squad contests. */
  fullTitle?: I18NType;
  numQuestions: number;
  /** Identifies the game's questions in bulk admin updates. In `QuestionGroupType`, this field is spelled `qGI`. */
  qgI?: string;
  lockTime?: DateTime;
};

/** The questions about one athlete. */
export type QuestionGroupType = {
  gameId: string;
  playerId: string;
  teamId?: string;
  periodClassifier?: OpenEnum<PeriodClassifiers>;
  /** Identifies these questions in bulk admin updates. */
  qGI?: string;
  lockTime: DateTime;
  title: MinimalI18NType;
  gameInfo: MinimalI18NType;
  timeInfo: MinimalI18NType;
  playerImage: PlayerImageData;
  promoData?: PromoData;
  searchTerms?: string[];
  q: MultiLineQuestionType[];
};

export type PlayerImageData = {
  image?: ImageAsset;
  color: string;
  secondaryColor: string;
  accentColor: string;
  abbreviation?: string;
  jerseyNumber?: string;
  league: OpenEnum<Leagues>;
  bottomText?: I18NType;
};

export type PromoData = {
  isPromo: boolean;
  type: OpenEnum<PromotionalLineTypes>;
  lockTime: DateTime;
};

export type MultiLineChoiceType =
  'over' | 'under' | 'binaryOver' | 'binaryUnder' | 'positionOver' | 'positionUnder';

export type TitlesByChoiceType = {[choiceType: string]: MinimalI18NType | undefined};

export type MultiLineQuestionType = {
  _id: string;
  /** The question's title. */
  qT: MinimalI18NType;
  /** Index of the initially displayed line in `c`. */
  pci: number;
  c: QuestionLineType[];
  /** Fallback title for choice types that aren't in `choiceTitlesByType`. */
  cT?: MinimalI18NType;
  choiceTitlesByType?: TitlesByChoiceType;
  summaryChoiceTitlesByType?: TitlesByChoiceType;
  wheelsSummaryTitle?: MinimalI18NType;
  statPopup?: StatPopup;
  isPromo?: boolean;
  /** Whether lines with only one choice show a lock icon in place of the missing one. Defaults to true. */
  renderDisabledChoice?: boolean;
  searchTerms?: string[];
};

export type QuestionLineType = {
  /** The number to beat. */
  l: number;
  c: ChoiceTuple[];
};

export type ChoiceTuple = [id: string, type: OpenEnum<MultiLineChoiceType>, multiplier: number];

/** An explanation of a statistic. `table` has one row per line and two tab-separated columns. */
export type StatPopup = {
  title?: TextOrKey;
  subTitle?: TextOrKey;
  table?: TextOrKey;
  body?: TextOrKey;
};

/** Empty cells can be null. */
type Cells = (Partial<I18NType> | null)[];

export type WheelsData = {
  layout: WheelLayout;
  payoutTable?: {header?: Cells; rows?: Cells[]};
  maxMultiplier: number;
};

/** The segments in display order. */
export type WheelLayout = WheelSegment[];

export type WheelSegment = {
  /** The wheel stops on this segment if the server's random number is between `start` and `end`, inclusive. */
  start: number;
  end: number;
  boost: number;
  /** Size relative to the other segments. */
  weight: number;
  color?: string;
  textColor?: string;
  /** The multiplier shown on the segment. After a spin, the app replaces it with a value from the entry's prizes. */
  value?: number;
};

export type MultiLineContestResponse = {data: {multiLineContest: MultiLineContestType}};

export type MultiLineQuestionResponse = {question: MultiLineQuestionType};

export type WheelLayoutResponse = {layout: WheelLayout};

/** The content of the pick'em tab. */
export type PickEmLobbyType = {
  contestId?: string;
  contestAdvertisement?: ContestAdvertisement;
};

/** An image that links to another contest. */
export type ContestAdvertisement = {
  image: ImageAsset;
  contestId: string;
  renderType: OpenEnum<ContestRenderTypes>;
  league?: OpenEnum<Leagues>;
  periodClassifier?: OpenEnum<PeriodClassifiers>;
  statistic?: string;
};

export type PickEmLobbyResponse = {data?: PickEmLobbyType};

/** A resolved question that an admin must verify. */
export type MultiLineVerificationQuestion = {
  _id: string;
  lockTime: DateTime;
  gameId: string;
  playerId: string;
  trackingStatus?: OpenEnum<TrackingStatus>;
  playerImage: PlayerImageData;
  playerName: I18NType;
  gameInfo: I18NType;
  timeInfo: I18NType;
  questionTitle: I18NType;
  numChoices: number;
};

export type MultiLineVerificationResponse = {questions?: MultiLineVerificationQuestion[]};
