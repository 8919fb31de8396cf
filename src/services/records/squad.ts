/*
 * Describes a squad contest as a tree: the contest holds league sections, a section holds
 * statistics, and a statistic holds the questions. The child list is optional at each level, so
 * code that walks down must allow for a missing one. Leg limits, fee limits and prize tiers sit on
 * the statistic, so they can differ within one league.
 */
import type {ProductKey} from '@/constants/edition';
import type {ContestStatus, LeagueStatus, QuestionStatus} from '@/constants/schema';
import type {Leagues} from '@/constants/sports';
import type {ImageAsset} from '@/utils/images';
import type {I18NType} from '@/utils/texts';

import type {Cents, DateTime, OpenEnum} from './common';
import type {GameFilter, PlayerImageData} from './contests';
import type {QuestionGrouping, QuestionLockBehavior} from './questions';

export type SquadContestType = {
  _id: string;
  status?: OpenEnum<ContestStatus>;
  title: string;
  renderType: 'squad';
  /** Editions of the app that offer the contest. */
  productIds?: OpenEnum<ProductKey>[];
  sections?: SquadSectionType[];
};

/** A tab with the statistics for one league. */
export type SquadSectionType = {
  league: OpenEnum<Leagues>;
  status: OpenEnum<LeagueStatus>;
  tabTitle: I18NType;
  icon: ImageAsset;
  statistics?: SquadStatisticType[];
};

export type SquadStatisticType = {
  statistic: string;
  statLabel: Pick<I18NType, 'i18nKey'>;
  gameFilters?: GameFilter[];
  minLegs?: number;
  maxLegs?: number;
  minEntryFee?: Cents;
  maxEntryFee?: Cents;
  prizeInfo?: {tiers: {tier: number; multiplier: number}[]};
  title: I18NType;
  explainer?: I18NType;
  questions?: SquadQuestion[];
};

/** In squad contests, each question represents one athlete that players can pick. */
export type SquadQuestion = {
  _id: string;
  contestId: string;
  statistic?: string;
  league?: OpenEnum<Leagues>;
  searchTerms?: string[];
  playerImage: PlayerImageData;
  playerId?: string;
  teamId: string;
  gameId: string;
  /**
   * Required, whereas `lockBehavior`, which has a lock time of its own, can be missing.
   */
  lockTime: DateTime;
  title: I18NType;
  gameInfo: I18NType;
  timeInfo: I18NType;
  summaryTitle: I18NType;
  /**
   * A single object, unlike the `choices` lists of matchup and over/under questions, so there is
   * no option to select between.
   */
  choice: {_id: string};
  status: OpenEnum<QuestionStatus>;
  /** Editions of the app that display the question. */
  productIds?: OpenEnum<ProductKey>[];
  questionGrouping?: QuestionGrouping;
  sportsbookData?: {pairingId?: string};
  lockBehavior?: QuestionLockBehavior;
};

export type SquadContestResponse = {squadContest?: SquadContestType};
