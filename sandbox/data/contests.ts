/*
 * Describes the sandbox's contests as frozen constants, keyed by short names that code uses to
 * refer to them. The key and the `id` differ: `contestSeeds.wheels` has the id `whirlo`, which is
 * what appears in request paths.
 */
import type {ContestRenderTypes, ContestTypes} from '@/constants/schema';
import type {Leagues} from '@/constants/sports';
import {deepFreeze} from './deepFreeze';

export type ContestSeed = {
  id: string;
  /**
   * Not unique to a contest. `pickEm` and `wheels` both have the type `multiLine` and differ only
   * in `renderType`, so telling them apart takes both fields or the `id`.
   */
  type: ContestTypes;
  renderType: ContestRenderTypes;
  title: string;
  subtitle: string;
  leagues: Leagues[];
};

/**
 * `satisfies` checks each seed against `ContestSeed` without widening the object to a plain
 * record. The compiler therefore still knows the keys, and a misspelled one such as
 * `contestSeeds.pickem` is an error.
 */
export const contestSeeds = deepFreeze({
  pickEm: {
    id: 'pick-em',
    type: 'multiLine',
    renderType: 'multiLine',
    title: "Pick 'Em",
    subtitle: 'More or less? Win up to 100x',
    leagues: ['nba', 'nfl', 'mlb', 'epl', 'ncaam', 'ncaafb', 'wten', 'pga', 'darts', 'nhl'],
  },
  wheels: {
    id: 'whirlo',
    type: 'multiLine',
    renderType: 'wheels',
    title: 'Whirlo',
    subtitle: 'Two picks, one spin, up to 500x',
    leagues: ['nba', 'nfl', 'mlb', 'epl', 'wten'],
  },
  squad: {
    id: 'trekline',
    type: 'squad',
    renderType: 'squad',
    title: 'Trekline',
    subtitle: 'Draft three players, climb the milestones',
    leagues: ['nba', 'nfl', 'epl', 'ncaafb', 'nhl'],
  },
  /** A discontinued game. Players can still see their old entries. */
  duels: {
    id: 'duels',
    type: 'evergreen',
    renderType: 'evergreen',
    title: 'Duels',
    subtitle: 'Who has more?',
    leagues: ['nba', 'nfl'],
  },
  gameScore: {
    id: 'final-whistle',
    type: 'pickEm',
    renderType: 'gameScore',
    title: 'Final Whistle',
    subtitle: 'Call the final scores, for free',
    leagues: ['epl'],
  },
  multiSport: {
    id: 'daily-quiz',
    type: 'pickEm',
    renderType: 'multiSport',
    title: 'The Daily Eight',
    subtitle: 'Eight questions from every sport',
    leagues: ['nba', 'mlb', 'nfl'],
  },
} satisfies Record<string, ContestSeed>);

/** Statistics that players can choose for a squad. Leagues with an empty list are visible, but have no athletes. */
export const squadStatistics: Partial<Record<Leagues, string[]>> = {
  nba: ['POINTS', 'REBOUNDS', 'ASSISTS', 'STEALS'],
  nfl: ['RECEIVING_YARDS', 'PASSING_YARDS'],
  epl: ['PASSES'],
  ncaafb: [],
  nhl: [],
};
