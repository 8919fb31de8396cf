/*
 * Supplies valid sample records for tests. The functions build a new record per call by spreading
 * the caller's values over complete defaults, while the exported constants are single objects
 * shared by their importers. IDs link related samples: the squad question carries the squad
 * contest's ID `c2`, and both question samples belong to game `g1`.
 */
import type {
  ContestEntry,
  LoyaltyLevel,
  PlayerImageData,
  QuestionGroupType,
  Reward,
  SquadContestType,
  SquadQuestion,
} from '@/services/records';

// Fixtures with all required fields. Tests only set the fields they care about.

const text = {i18nKey: 'text'};
const NOW = '2030-05-01T12:00:00.000Z';

/**
 * The spread comes last and is shallow. Passing `header` replaces the whole default header, and an
 * explicit `undefined` overrides a default too.
 */
export const createEntryFixture = (entry: Partial<ContestEntry>): ContestEntry => ({
  _id: 'e1',
  contestId: 'c1',
  userId: 'u1',
  type: 'multiLine',
  contestRenderType: 'multiLine',
  status: 'active',
  indicator: 'none',
  createdAt: NOW,
  header: {title: text, entry: text, payout: text, payoutHeader: text},
  ...entry,
});

export const createRewardFixture = (values: Partial<Reward>): Reward => ({
  _id: 'r1',
  type: 'payoutBoost',
  title: 'Boost',
  sortPriority: [],
  ...values,
});

export const createLevelFixture = (values: Partial<LoyaltyLevel>): LoyaltyLevel => ({
  _id: 'global',
  level: 1,
  percentage: 0,
  priority: 0,
  title: text,
  progressTitle: text,
  ...values,
});

/**
 * The same object sits in both question samples, so a mutation through one would show in the
 * other.
 */
const playerImage: PlayerImageData = {
  color: '#000',
  secondaryColor: '#000',
  accentColor: '#000',
  league: 'nba',
};

export const questionGroup: QuestionGroupType = {
  gameId: 'g1',
  playerId: 'p1',
  lockTime: NOW,
  title: {k: 'text'},
  gameInfo: {k: 'text'},
  timeInfo: {k: 'text'},
  playerImage,
  q: [],
};

export const squadQuestion: SquadQuestion = {
  _id: 'q1',
  contestId: 'c2',
  playerImage,
  teamId: 't1',
  gameId: 'g1',
  lockTime: NOW,
  title: text,
  gameInfo: text,
  timeInfo: text,
  summaryTitle: text,
  choice: {_id: 'x1'},
  status: 'available',
};

/**
 * Covers the uneven cases: a section without statistics, a statistic without limits, and one with
 * limits for legs (2 to 6) and fees.
 */
export const squadContest: SquadContestType = {
  _id: 'c2',
  title: 'Squad',
  renderType: 'squad',
  sections: [
    {league: 'nba', status: 'active', tabTitle: text, icon: {path: 'nba.png'}, statistics: []},
    {
      league: 'nfl',
      status: 'active',
      tabTitle: text,
      icon: {path: 'nfl.png'},
      statistics: [
        {statistic: 'a', statLabel: {i18nKey: 'statNames.a'}, title: text},
        {
          statistic: 'b',
          statLabel: {i18nKey: 'statNames.b'},
          title: text,
          minLegs: 2,
          maxLegs: 6,
          minEntryFee: 500,
          maxEntryFee: 10000,
        },
      ],
    },
  ],
};
