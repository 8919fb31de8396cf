import type {ProductKey} from '@/constants/edition';
import type {ContestStatus, LeagueStatus, QuestionStatus} from '@/constants/schema';
import type {Leagues} from '@/constants/sports';
import type {ImageAsset} from '@/utils/images';
import type {I18NType} from '@/utils/texts';

import type {Cents, DateTime, Open} from './common';
import type {GameFilter, PlayerImageData} from './contests';
import type {QuestionGrouping, QuestionLockBehavior} from './questions';

export type SquadContestType = {
  _id: string;
  status?: Open<ContestStatus> | null;
  title: string;
  renderType: 'squad';
  /** The editions that offer the contest. */
  productIds?: Open<ProductKey>[] | null;
  sections?: SquadSectionType[] | null;
};

/** A league, shown as a tab. */
export type SquadSectionType = {
  league: Open<Leagues>;
  status: Open<LeagueStatus>;
  tabTitle: I18NType;
  icon: ImageAsset;
  statistics?: SquadStatisticType[] | null;
};

export type SquadStatisticType = {
  statistic: string;
  /** Other texts look the label up themselves. */
  statLabel: Pick<I18NType, 'i18nKey'>;
  gameFilters?: GameFilter[] | null;
  minLegs?: number | null;
  maxLegs?: number | null;
  minEntryFee?: Cents | null;
  maxEntryFee?: Cents | null;
  prizeInfo?: {tiers: {tier: number; multiplier: number}[]} | null;
  title: I18NType;
  explainer?: I18NType | null;
  questions?: SquadQuestion[] | null;
};

/** A player to pick. */
export type SquadQuestion = {
  _id: string;
  contestId: string;
  statistic?: string | null;
  league?: Open<Leagues> | null;
  searchTerms?: string[] | null;
  playerImage: PlayerImageData;
  playerId?: string | null;
  teamId: string;
  gameId: string;
  lockTime: DateTime;
  title: I18NType;
  gameInfo: I18NType;
  timeInfo: I18NType;
  summaryTitle: I18NType;
  choice: {_id: string};
  status: Open<QuestionStatus>;
  /** The editions that show the question. */
  productIds?: Open<ProductKey>[] | null;
  questionGrouping?: QuestionGrouping | null;
  sportsbookData?: {pairingId?: string | null} | null;
  lockBehavior?: QuestionLockBehavior | null;
};

export type SquadContestReply = {squadContest?: SquadContestType | null};
