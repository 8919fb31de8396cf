/*
 * Holds the leagues with their statistics and teams as one frozen list. `createStatistic` turns a
 * range and a spread into a seed, and `parseTeams` turns a text table into teams. Both run while
 * the list literal is evaluated, and `deepFreeze` then locks the result. Leagues come in two
 * shapes: team sports fill `teams`, while individual sports leave it empty and describe their
 * athletes in `individuals`. The statistic constants are shared objects, so an edit to `points`
 * affects each role that uses it.
 */
import type {Leagues} from '@/constants/sports';
import {deepFreeze} from './deepFreeze';

export type StatisticSeed = {
  /**
   * Doesn't identify a seed by itself, because roles can use the same statistic with different
   * ranges. In the NFL, `RECEIVING_YARDS` runs from 42 to 88 for one role and from 30 to 66 for
   * another.
   */
  id: string;
  /** Athletes' averages range from `low` to `high`. */
  low: number;
  /**
   * For a binary statistic, `low` and `high` are probabilities and must stay between 0 and 1, such
   * as 0.3 and 0.62 for `DOUBLE_DOUBLES`.
   */
  high: number;
  /** Standard deviation from game to game, as a fraction of the athlete's average. */
  spread: number;
  /** The value is always 0 or 1. The average is the probability of a 1. */
  isBinary?: boolean;
};

/**
 * The fields are required strings, but `parseTeams` fills a missing city, name, or abbreviation
 * with an empty string, so the compiler doesn't catch an incomplete table row.
 */
export type TeamSeed = {
  city: string;
  name: string;
  abbreviation: string;
  color: string;
  secondaryColor: string;
  accentColor: string;
};

/**
 * `roles` is a list of lists: the outer index is the role, and the inner list holds that role's
 * statistics. A league with four roles thus has four athletes per team.
 */
export type LeagueSeed = {
  id: Leagues;
  /** Translation group that contains the league's statistic names. */
  translationGroup: string;
  /** Duration of a game. */
  minutes: number;
  /** Statistics by role. Each team has one athlete per role. */
  roles: StatisticSeed[][];
  /**
   * Empty for leagues with `individuals`, so code that picks a team from this list has to handle
   * that case first.
   */
  teams: TeamSeed[];
  /** Only for individual sports. The sandbox creates a team for each athlete instead of using `teams`. */
  individuals?: {event: string; colors: string[]; count: number; women?: boolean};
  /** The league is visible but has no games. */
  isInactive?: boolean;
};

/**
 * The default spread of 0.3 means that an athlete who averages 20 has a standard deviation of 6.
 * The result never has `isBinary`; a binary statistic adds it by spreading the seed into a new
 * object.
 */
const createStatistic = (id: string, low: number, high: number, spread = 0.3): StatisticSeed => ({
  id,
  low,
  high,
  spread,
});

/** Parses a table with the columns city, name, abbreviation, and three colors. */
const parseTeams = (rows: string): TeamSeed[] =>
  rows
    .trim()
    .split('\n')
    .map(row => {
      // Cells are found by position, and the padding that aligns the columns is trimmed away. The
      // first three cells become the texts and the rest goes to `colors`, so swapped columns would
      // go unnoticed.
      const [city = '', name = '', abbreviation = '', ...colors] = row.split('|').map(cell => cell.trim());
      // The defaults apply only to cells that are absent. An empty cell between two separators is
      // an empty string and stays one. Colors after the third are ignored.
      const [color = '#333333', secondaryColor = '#FFFFFF', accentColor = '#CCCCCC'] = colors;
      return {city, name, abbreviation, color, secondaryColor, accentColor};
    });

/**
 * Used by several roles, and `assists` even by two leagues. Sharing works because nothing can
 * change a seed once the list is frozen; `deepFreeze` returns early when it meets the same object
 * again. College basketball needs lower points, so it creates its own `POINTS` seed from 11 to 21.
 */
const points = createStatistic('POINTS', 14, 29);
const rebounds = createStatistic('REBOUNDS', 5, 12);
const assists = createStatistic('ASSISTS', 4, 10);
/**
 * Low counts vary more in proportion, hence the spread of 0.8: an average of 1 hit has a standard
 * deviation of 0.8 hits.
 */
const hits = createStatistic('TOTAL_HITS', 0.9, 1.4, 0.8);
const bases = createStatistic('TOTAL_BASES', 1.3, 2.3, 0.8);

/**
 * The explicit type argument checks the literals against `LeagueSeed`, so an unknown league id
 * fails to compile. An inactive league still needs its roles and teams, since the type requires
 * both.
 */
export const leagues = deepFreeze<LeagueSeed[]>([
  {
    id: 'nba',
    translationGroup: 'BASKETBALL',
    minutes: 140,
    roles: [
      [points, assists, createStatistic('MADE_THREE_POINTERS', 1.8, 4.4, 0.5)],
      [points, rebounds, createStatistic('BASKETBALL_DAZUZAR_POINTS', 28, 48, 0.22)],
      [rebounds, points, {...createStatistic('DOUBLE_DOUBLES', 0.3, 0.62), isBinary: true}],
      [createStatistic('POINTS_REBOUNDS_ASSISTS', 18, 38, 0.25), assists],
    ],
    teams: parseTeams(`
      Port Alder   | Gulls      | PAG | #0B4F6C | #F2B134 | #FFFFFF
      Cinder Falls | Forge      | CIN | #8C1C13 | #F4A259 | #1B1B1E
      Lake Verity  | Comets     | LVC | #3D348B | #7DE2D1 | #FFFFFF
      Harrowgate   | Stags      | HAR | #14532D | #D9C77E | #FFFFFF
      Saltmoor     | Lanterns   | SAL | #B45309 | #1E293B | #FDE68A
      Northwick    | Auroras    | NWK | #134E4A | #A78BFA | #ECFEFF
      Ember Bay    | Foxes      | EMB | #C2410C | #FFEDD5 | #111827
      Grand Tarn   | Wardens    | GTW | #1D4ED8 | #CBD5E1 | #FFFFFF`),
  },
  {
    id: 'mlb',
    translationGroup: 'BASEBALL',
    minutes: 175,
    roles: [
      [
        createStatistic('STRIKEOUTS', 4.5, 8.5),
        createStatistic('PITCHING_OUTS', 15, 19, 0.18),
        createStatistic('PITCHER_DAZUZAR_POINTS', 24, 42, 0.35),
      ],
      [hits, bases],
      [bases, createStatistic('HITS_RUNS_RBIS', 1.8, 3, 0.7)],
      [hits, createStatistic('HITTER_DAZUZAR_POINTS', 6, 11, 0.6)],
    ],
    teams: parseTeams(`
      Bell Harbor  | Anchors    | BHA | #1E3A5F | #E63946 | #F1FAEE
      Copper Mesa  | Rattlers   | CMR | #7C2D12 | #FBBF24 | #FFF7ED
      Fairhollow   | Owls       | FHO | #4B2E83 | #E8D3A2 | #FFFFFF
      Kingsferry   | Pilots     | KFP | #0F766E | #F8FAFC | #FACC15
      Marrow Creek | Millers    | MCM | #3F6212 | #FDE68A | #FFFFFF
      Tidewater    | Herons     | TWH | #0369A1 | #FCA5A5 | #FFFFFF`),
  },
  {
    id: 'nfl',
    translationGroup: 'FOOTBALL',
    minutes: 190,
    roles: [
      [
        createStatistic('PASSING_YARDS', 195, 285, 0.22),
        createStatistic('PASSING_TOUCHDOWNS', 1.2, 2.2, 0.6),
      ],
      [createStatistic('RUSHING_YARDS', 45, 92, 0.4), createStatistic('RUSHING_ATTEMPTS', 12, 19, 0.25)],
      [createStatistic('RECEIVING_YARDS', 42, 88, 0.42), createStatistic('RECEPTIONS', 3.6, 6.8, 0.35)],
      [createStatistic('RECEIVING_YARDS', 30, 66, 0.5), createStatistic('RECEPTIONS', 2.6, 4.8, 0.4)],
    ],
    teams: parseTeams(`
      Ironvale     | Hammers    | IRV | #374151 | #F97316 | #FFFFFF
      Storm Point  | Breakers   | STP | #075985 | #22D3EE | #F8FAFC
      Wolfsgate    | Riders     | WGR | #7F1D1D | #D4D4D8 | #FFFFFF
      Amberfield   | Harvesters | AMB | #A16207 | #14532D | #FEF9C3
      Old Quarry   | Bisons     | OQB | #1E1B4B | #C4B5FD | #FFFFFF
      Pine Hollow  | Timbermen  | PHT | #14532D | #FDE047 | #FFFFFF`),
  },
  {
    id: 'epl',
    translationGroup: 'SOCCER',
    minutes: 115,
    roles: [
      [createStatistic('SHOTS', 2.2, 4.6, 0.5), createStatistic('SHOTS_ON_GOAL', 0.9, 2.1, 0.7)],
      [createStatistic('PASSES', 38, 72, 0.22), createStatistic('TACKLES', 1.6, 3.4, 0.5)],
      [createStatistic('SAVES', 2.4, 4.2, 0.45)],
    ],
    teams: parseTeams(`
      Ashbourne    | Rovers     | ASH | #B91C1C | #FFFFFF | #111827
      Millbrook    | Town       | MIL | #1D4ED8 | #FFFFFF | #FDE047
      Oxley        | Albion     | OXL | #0F172A | #38BDF8 | #FFFFFF
      Westmere     | United     | WES | #6D28D9 | #FDE68A | #FFFFFF
      Kettleby     | Wanderers  | KET | #F59E0B | #111827 | #FFFFFF
      Denholm      | Athletic   | DEN | #047857 | #FFFFFF | #D1FAE5
      Thornaby     | City       | THO | #0EA5E9 | #F8FAFC | #1E3A8A
      Farncombe    | County     | FAR | #BE185D | #FBCFE8 | #FFFFFF`),
  },
  {
    id: 'ncaam',
    translationGroup: 'BASKETBALL',
    minutes: 120,
    roles: [
      [createStatistic('POINTS', 11, 21), assists],
      [createStatistic('REBOUNDS', 5, 10), createStatistic('POINTS', 9, 17)],
    ],
    teams: parseTeams(`
      Eldermoor State | Sentinels | ELD | #5B21B6 | #FCD34D | #FFFFFF
      Bramwell Tech   | Sparks    | BRT | #9A3412 | #F5F5F4 | #FED7AA
      Coastal Verne   | Pelicans  | CVP | #0E7490 | #FEF3C7 | #FFFFFF
      St. Orrin       | Monks     | STO | #422006 | #FACC15 | #FFFFFF`),
  },
  {
    id: 'ncaafb',
    translationGroup: 'FOOTBALL',
    minutes: 200,
    roles: [
      [
        createStatistic('PASSING_YARDS', 180, 300, 0.25),
        createStatistic('PASSING_TOUCHDOWNS', 1.3, 2.6, 0.6),
      ],
      [createStatistic('RUSHING_YARDS', 48, 110, 0.4)],
    ],
    teams: parseTeams(`
      Granite Plains  | Rams      | GPR | #1F2937 | #F59E0B | #D1D5DB
      Larkmoor        | Falcons   | LKM | #991B1B | #FEE2E2 | #FBBF24
      Delta Crossing  | Gators    | DXG | #166534 | #FDE68A | #FFFFFF
      High Prairie    | Colts     | HPC | #1E40AF | #BFDBFE | #F8FAFC`),
  },
  {
    id: 'darts',
    translationGroup: 'darts',
    minutes: 75,
    roles: [
      [createStatistic('PLAYER_180s', 3.2, 6.4, 0.4), createStatistic('THREE_DART_AVERAGE', 91, 101, 0.05)],
    ],
    teams: [],
    individuals: {
      event: 'Lantern Hall Masters',
      colors: ['#7C3AED', '#DB2777', '#0891B2', '#EA580C'],
      count: 8,
    },
  },
  {
    id: 'pga',
    translationGroup: 'pga',
    minutes: 290,
    roles: [
      [createStatistic('STROKES', 67, 73, 0.035), createStatistic('TOTAL_BIRDIES_OR_BETTER', 3.1, 5.4, 0.4)],
    ],
    teams: [],
    individuals: {event: 'Heron Lake Open', colors: ['#166534', '#0F766E', '#1D4ED8', '#A16207'], count: 10},
  },
  {
    id: 'wten',
    translationGroup: 'TENNIS',
    minutes: 130,
    roles: [[createStatistic('ACES', 3.4, 8.2, 0.4), createStatistic('GAMES_WON', 9.5, 13.5, 0.25)]],
    teams: [],
    individuals: {
      event: 'Coralline Cup',
      colors: ['#0D9488', '#9333EA', '#E11D48', '#CA8A04'],
      count: 8,
      women: true,
    },
  },
  {
    id: 'nhl',
    translationGroup: 'HOCKEY',
    minutes: 150,
    isInactive: true,
    roles: [[createStatistic('SHOTS_ON_GOAL', 2.2, 4.2, 0.4), createStatistic('SAVES', 22, 30, 0.2)]],
    teams: parseTeams(`
      Frostholm    | Narwhals   | FRO | #0C4A6E | #E0F2FE | #7DD3FC
      Blackpine    | Lynx       | BLP | #18181B | #F43F5E | #FFFFFF`),
  },
]);
