import type {ImageAsset} from '@/utils/images';
import type {I18NType, MinimalI18NType} from '@/utils/texts';
import type {PlayerImageData} from '@/services/records';

import type {Clock} from '../world/clock';
import type {Athlete, Game, Performance} from '../world/sports';

export const text = (i18nKey: string | string[], additionalOptions?: Record<string, unknown>): I18NType => ({
  i18nKey,
  additionalOptions,
});

export const compactText = (k: string, o?: Record<string, unknown>): MinimalI18NType => ({k, o});

export const createMediaImage = (path: string): ImageAsset => ({path, source: 'media', type: 'image'});

export const leagueIcon = (league: string): ImageAsset => ({
  path: `/leagues/${league}.svg`,
  source: 'media',
  type: 'svg',
});

/** Shown as a list, it gives way to the next key when the first has no text. */
export const leagueLabel = (league: string, period = 'fullGame') =>
  text(
    [
      `pickSelection.leagueLabel.${league}-${period}`,
      `pickSelection.leagueLabel.${league}`,
      'pickSelection.leagueLabel.default',
    ],
    {league},
  );

type LabelForm = 'full' | 'full_one' | 'unit' | 'unit_one';

export const statisticLabel = ({game, statistic}: Performance, form: LabelForm = 'full') =>
  `statNames.${game.league.textGroup}.${statistic.id}.${form}`;

export const getOpponent = ({athlete, game}: Pick<Performance, 'athlete' | 'game'>) => {
  const isHome = athlete.team === game.home;
  return {isHome, opponent: isHome ? game.away : game.home};
};

/** Against whom, or in which event. Where the time follows on the same line, a dash leads to it. */
export function createGameInfo(
  performance: Pick<Performance, 'athlete' | 'game'>,
  {leadsToTime = true} = {},
): I18NType {
  const texts = leadsToTime ? 'squad.pickSelection.gameInfo' : 'pickSelection.playerBox.gameInfo';
  const {isHome, opponent} = getOpponent(performance);
  const {individuals} = performance.game.league;
  if (individuals) return text(`${texts}.shortName`, {shortName: individuals.event});
  return text(`${texts}.${isHome ? 'home' : 'away'}`, {opponentAbbreviation: opponent.abbreviation});
}

export const toCompact = ({i18nKey, additionalOptions}: I18NType): MinimalI18NType =>
  compactText(String(i18nKey), additionalOptions);

/** The colleges' players are drawn by the client, all others have their picture taken. */
export function createPlayerImage({id, team, jerseyNumber}: Athlete): PlayerImageData {
  const isDrawnByClient = team.league.id.startsWith('ncaa');
  return {
    image: isDrawnByClient ? undefined : createMediaImage(`/athletes/${id}.png`),
    color: team.color,
    secondaryColor: team.secondaryColor,
    accentColor: team.accentColor,
    abbreviation: team.abbreviation,
    jerseyNumber,
    league: team.league.id,
  };
}

export const getSearchTerms = ({firstName, lastName, team}: Athlete) => [
  `${firstName} ${lastName}`,
  `${team.city} ${team.name}`.trim(),
  team.abbreviation,
];

export function describeGame({id, start, league, home, away}: Game, clock: Clock) {
  const describe = (team: Game['home']) => ({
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
    homeTeam: describe(home),
    awayTeam: describe(away),
  };
}
