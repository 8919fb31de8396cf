import type {Leagues} from '@/constants/sports';
import type {ImageAsset} from '@/utils/images';

import type {DateTime, Open} from './common';

/** Each read asks only for some of the members beside the id. */
export type Team = {
  _id: string;
  league?: Open<Leagues>;
  abbreviation?: string;
  color?: string;
  secondaryColor?: string;
  accentColor?: string;
  name?: string;
  /** The team's kit. */
  image?: ImageAsset;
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
  firstName?: string;
  lastName?: string;
  team?: {_id: string};
};
