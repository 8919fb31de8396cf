import type {Leagues} from '@/constants/sports';
import type {ImageAsset} from '@/utils/images';

import type {DateTime, Open} from './common';

/** Each read asks only for some of the members beside the id. */
export type Team = {
  _id: string;
  league?: Open<Leagues>;
  abbreviation?: string | null;
  color?: string | null;
  secondaryColor?: string | null;
  accentColor?: string | null;
  name?: string | null;
  /** The team's kit. */
  image?: ImageAsset | null;
};

export type GameTeams = {
  scheduled: DateTime;
  league: Open<Leagues>;
  homeTeam: Team;
  awayTeam: Team;
};

export type Game = GameTeams & {_id: string};

export type Player = {
  _id: string;
  firstName?: string | null;
  lastName?: string | null;
  team?: {_id: string} | null;
};
