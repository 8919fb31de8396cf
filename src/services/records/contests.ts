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

/** A pick'em contest with several lines per question. The wheel game plays contests of this kind too. */
export type MultiLineContestType = {
  type: OpenEnum<ContestTypes>;
  contestData: MultiLineContestData;
  /** Only in contests of the wheel game. */
  wheelsData?: WheelsData;
  /** Index of the section to open on. */
  activeSection?: number;
  sections?: MultiLineSectionType[];
};

export type MultiLineContestData = {
  minLegsPerPrizeType?: PerPrizeType<number>;
  maxLegsPerPrizeType?: PerPrizeType<number>;
  minEntryFee?: Cents;
  /** The window of probabilities, from 0 to 1, that a pick of the wheel game must lie in. */
  wheelsConfig?: {minimumChoiceProbability?: number; maximumChoiceProbability?: number};
};

/** The questions of one league and period, shown as a tab. */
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
  /** Long name of the game, in squad contests only. */
  fullTitle?: I18NType;
  numQuestions: number;
  /** Names the game's question group for operators. Question groups write the same member `qGI`. */
  qgI?: string;
  lockTime?: DateTime;
};

/** The questions about one player. */
export type QuestionGroupType = {
  gameId: string;
  playerId: string;
  teamId?: string;
  periodClassifier?: OpenEnum<PeriodClassifiers>;
  /** Names the group for operators' bulk changes. */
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
  qT: MinimalI18NType;
  /** Index in `c` of the line shown first. */
  pci: number;
  c: QuestionLineType[];
  /** Text of the choice buttons whose type has no title of its own. */
  cT?: MinimalI18NType;
  choiceTitlesByType?: TitlesByChoiceType;
  summaryChoiceTitlesByType?: TitlesByChoiceType;
  wheelsSummaryTitle?: MinimalI18NType;
  statPopup?: StatPopup;
  isPromo?: boolean;
  /** Whether a line with one side only shows a lock in place of the other. It does unless this is false. */
  renderDisabledChoice?: boolean;
  searchTerms?: string[];
};

export type QuestionLineType = {
  /** The projected value. */
  l: number;
  c: ChoiceTuple[];
};

export type ChoiceTuple = [id: string, type: OpenEnum<MultiLineChoiceType>, multiplier: number];

/** Explains a statistic. The table's text has a row per line and a tab between its two columns. */
export type StatPopup = {
  title?: TextOrKey;
  subTitle?: TextOrKey;
  table?: TextOrKey;
  body?: TextOrKey;
};

/** One that stays empty may stand as null. */
type Cells = (Partial<I18NType> | null)[];

export type WheelsData = {
  layout: WheelLayout;
  payoutTable?: {header?: Cells; rows?: Cells[]};
  maxMultiplier: number;
};

/** In the order in which the slices are drawn. */
export type WheelLayout = WheelSegment[];

export type WheelSegment = {
  /** The numbers drawn by the server that land here, both ends included. */
  start: number;
  end: number;
  boost: number;
  /** Relative size. */
  weight: number;
  color?: string;
  textColor?: string;
  /** The multiplier written on the slice. The client works it out for the wheel of an entry. */
  value?: number;
};

export type MultiLineContestResponse = {data: {multiLineContest: MultiLineContestType}};

export type MultiLineQuestionResponse = {question: MultiLineQuestionType};

export type WheelLayoutResponse = {layout: WheelLayout};

/** What the pick'em tab shows. */
export type PickEmLobbyType = {
  contestId?: string;
  contestAdvertisement?: ContestAdvertisement;
};

/** A banner that leads to another game. */
export type ContestAdvertisement = {
  image: ImageAsset;
  contestId: string;
  renderType: OpenEnum<ContestRenderTypes>;
  league?: OpenEnum<Leagues>;
  periodClassifier?: OpenEnum<PeriodClassifiers>;
  statistic?: string;
};

export type PickEmLobbyResponse = {data?: PickEmLobbyType};

/** A resolved question in the operators' list. */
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
