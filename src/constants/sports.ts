/**
 * Leagues, sports, and game periods of the contest backend. Responses can contain values that aren't listed here.
 */
import {createEnum, type ValueOf} from './enums';

/**
 * Each text is also its own key, as in `Leagues.championsLeague`, so the spelling and case here
 * must be those of the backend. The texts 'pga' and 'euro' also occur among the golf tours of
 * `SubLeagues`, so a text alone doesn't tell a league from a tour.
 */
export const Leagues = createEnum(
  'bbal',
  'boxing',
  'championsLeague',
  'copa',
  'custom',
  'darts',
  'epl',
  'esportsCS2',
  'esportsLOL',
  'esportsVAL',
  'euro',
  'hdog',
  'leaguesCup',
  'mlb',
  'mlbAllStar',
  'mls',
  'mten',
  'nascarManual',
  'nba',
  'nbaAllStar',
  'nbaSeasonLong',
  'nbasl',
  'ncaafb',
  'ncaam',
  'ncaaw',
  'nfl',
  'nflSeasonLong',
  'nhl',
  'nhlSeasonLong',
  'olym',
  'olymBeachVball',
  'olymFieldHockey',
  'olymGymnastics',
  'olymSoccer',
  'olymSwimming',
  'olymTrack',
  'olymVolleyball',
  'pga',
  'pgaPresidentsCup',
  'ufc',
  'ufl',
  'wnba',
  'wnbaSR',
  'womensWorldCup',
  'worldCup',
  'wten',
);
/**
 * Covers the listed leagues only. `SoccerLeagues` is typed as plain strings instead, so its
 * `includes` also accepts a league that isn't listed.
 */
export type Leagues = ValueOf<typeof Leagues>;

/** Leagues whose games are displayed with the home team first. */
export const SoccerLeagues: readonly string[] = [
  Leagues.championsLeague,
  Leagues.epl,
  Leagues.mls,
  Leagues.worldCup,
  Leagues.womensWorldCup,
];

export const Sports = createEnum(
  'BASEBALL',
  'BASKETBALL',
  'FOOTBALL',
  'SOCCER',
  'GOLF',
  'HOCKEY',
  'TENNIS',
  'MMA',
  'BOXING',
  'ESPORTS',
);

/**
 * Periods can overlap: 'firstThreeInnings' contains 'firstTwoInnings'. The gallery's key
 * 'nba-firstHalf' joins a league and one of these with a hyphen.
 */
export const PeriodClassifiers = createEnum(
  'fullGame',
  'firstHalf',
  'secondHalf',
  'firstQuarter',
  'secondQuarter',
  'thirdQuarter',
  'fourthQuarter',
  'firstPeriod',
  'firstRound',
  'secondRound',
  'thirdRound',
  'fourthRound',
  'fifthRound',
  'firstInning',
  'firstTwoInnings',
  'firstThreeInnings',
  'mlbCombinedEarlyInnings',
);
export type PeriodClassifiers = ValueOf<typeof PeriodClassifiers>;
