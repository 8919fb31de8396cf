/*
 * Builds the parts that several views have in common, such as texts, images and descriptions of
 * games. Texts aren't translated here: they carry a key and its options, and the app looks up the
 * words. The functions work from their arguments alone, which is why serializeGame takes the clock
 * that turns a start time into a date.
 */
import type {ImageAsset} from '@/utils/images';
import type {I18NType, MinimalI18NType} from '@/utils/texts';
import type {PlayerImageData} from '@/services/records';

import type {Clock} from '../world/clock';
import type {Athlete, Game, Performance} from '../world/sports';

export const createText = (
  i18nKey: string | string[],
  additionalOptions?: Record<string, unknown>,
): I18NType => ({
  i18nKey,
  additionalOptions,
});

export const createCompactText = (k: string, o?: Record<string, unknown>): MinimalI18NType => ({k, o});

export const createMediaImage = (path: string): ImageAsset => ({path, source: 'media', type: 'image'});

export const createLeagueIcon = (league: string): ImageAsset => ({
  path: `/leagues/${league}.svg`,
  source: 'media',
  type: 'svg',
});

/** The app uses the first key that has a translation. */
export const createLeagueLabel = (league: string, period = 'fullGame') =>
  createText(
    [
      `pickSelection.leagueLabel.${league}-${period}`,
      `pickSelection.leagueLabel.${league}`,
      'pickSelection.leagueLabel.default',
    ],
    {league},
  );

/** Forms of a statistic's name. `_one` is the singular. */
type StatisticForm = 'full' | 'full_one' | 'unit' | 'unit_one';

/**
 * The key contains the league's translation group instead of its ID, so leagues in the same group
 * share the names of their statistics.
 */
export const getStatisticKey = ({game, statistic}: Performance, form: StatisticForm = 'full') =>
  `statNames.${game.league.translationGroup}.${statistic.id}.${form}`;

/**
 * Teams are compared by identity, so the athlete and the game must refer to the same team object.
 * An athlete whose team isn't the home team counts as away.
 */
export const getOpponent = ({athlete, game}: Pick<Performance, 'athlete' | 'game'>) => {
  const isHome = athlete.team === game.home;
  return {isHome, opponent: isHome ? game.away : game.home};
};

/** Returns the athlete's opponent, or the event in individual sports. Keep the trailing dash only if a time follows. */
export function createGameInfo(
  performance: Pick<Performance, 'athlete' | 'game'>,
  {hasTrailingDash = true} = {},
): I18NType {
  const keyPrefix = hasTrailingDash ? 'squad.pickSelection.gameInfo' : 'pickSelection.playerBox.gameInfo';
  const {isHome, opponent} = getOpponent(performance);
  const {individuals} = performance.game.league;
  if (individuals) return createText(`${keyPrefix}.shortName`, {shortName: individuals.event});
  return createText(`${keyPrefix}.${isHome ? 'home' : 'away'}`, {
    opponentAbbreviation: opponent.abbreviation,
  });
}

/** Converts translatable text to the compact format that multi-line contests use. */
export const toCompactText = ({i18nKey, additionalOptions}: I18NType): MinimalI18NType =>
  createCompactText(String(i18nKey), additionalOptions);

/** College players have no photo. The app renders a helmet or jersey instead. */
export function createPlayerImage({id, team, jerseyNumber}: Athlete): PlayerImageData {
  // The prefix of the league's ID decides this, so a college league whose ID starts differently
  // would get photo paths.
  const isCollegePlayer = team.league.id.startsWith('ncaa');
  return {
    image: isCollegePlayer ? undefined : createMediaImage(`/athletes/${id}.png`),
    color: team.color,
    secondaryColor: team.secondaryColor,
    accentColor: team.accentColor,
    abbreviation: team.abbreviation,
    jerseyNumber,
    league: team.league.id,
  };
}

/**
 * Trimming removes the leading space that an empty city would leave before the team's name.
 */
export const getSearchTerms = ({firstName, lastName, team}: Athlete) => [
  `${firstName} ${lastName}`,
  `${team.city} ${team.name}`.trim(),
  team.abbreviation,
];

export function serializeGame({id, start, league, home, away}: Game, clock: Clock) {
  // The league comes from the game, not from the team. The name is the city if there is one, and
  // otherwise the team's own name.
  const serializeTeam = (team: Game['home']) => ({
    _id: team.id,
    league: league.id,
    abbreviation: team.abbreviation,
    color: team.color,
    secondaryColor: team.secondaryColor,
    accentColor: team.accentColor,
    name: team.city || team.name,
    image: createMediaImage(`/kits/${team.id}.png`),
  });
  return {
    _id: id,
    scheduled: clock.toIsoDate(start),
    league: league.id,
    homeTeam: serializeTeam(home),
    awayTeam: serializeTeam(away),
  };
}
