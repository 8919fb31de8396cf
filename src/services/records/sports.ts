/*
 * Basic team, game and athlete shapes that other records build on. `GameTeams` has no ID of its
 * own, and `Game` adds a required one.
 */
import type {Leagues} from '@/constants/sports';
import type {ImageAsset} from '@/utils/images';

import type {DateTime, OpenEnum} from './common';

export type Team = {
  _id: string;
  league?: OpenEnum<Leagues>;
  abbreviation?: string;
  color?: string;
  secondaryColor?: string;
  accentColor?: string;
  name?: string;
  /** The team's uniform. */
  image?: ImageAsset;
};

export type GameTeams = {
  scheduled: DateTime;
  league: OpenEnum<Leagues>;
  homeTeam: Team;
  awayTeam: Team;
};

export type Game = GameTeams & {_id: string};

export type Player = {
  _id: string;
  firstName?: string;
  lastName?: string;
  /**
   * Carries just the ID, so names and colors must come from a full `Team`.
   */
  team?: {_id: string};
};
