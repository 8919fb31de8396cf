/*
 * Types for a contest's ranking. A leaderboard holds score groups, and each group lists the users
 * tied on its score, so a rank belongs to the group rather than to a user. The two responses
 * deliver either the board or one group.
 */
import type {LeaderboardTypes} from '@/constants/schema';
import type {ImageAsset} from '@/utils/images';
import type {I18NType} from '@/utils/texts';

import type {OpenEnum} from './common';

export type Leaderboard = {
  type?: OpenEnum<LeaderboardTypes>;
  contestId: string;
  groupId?: string;
  /** Sequence number of the leaderboard within the contest. */
  pass: number;
  scoreGroups?: ScoreGroup[];
};

/** All players with the same score. */
export type ScoreGroup = {
  score: number;
  title: I18NType;
  scoring: I18NType;
  winnings?: I18NType;
  users: LeaderboardUser[];
};

export type LeaderboardUser = {
  userId: string;
  username: string;
  entryId: string;
  image?: ImageAsset;
};

export type LeaderboardResponse = {leaderboard?: Leaderboard};

export type LeaderboardScoreGroupResponse = {leaderboardScoreGroup?: ScoreGroup};
