/*
 * Builds short display texts for games, players and periods, and still returns a text when parts
 * of a record are absent.
 */
import {t} from '@/i18n';
import type {GameTeams, MatchupChoice, Player} from '@/services/records';
import {formatMoment} from '@/utils';

/**
 * A missing team leaves its side of the `@` blank.
 */
export const getGameInfo = ({awayTeam, homeTeam, scheduled}: Partial<GameTeams> = {}) =>
  `${awayTeam?.abbreviation ?? ''} @ ${homeTeam?.abbreviation ?? ''} \n${formatMoment(scheduled, 'MMM D, h:mm a')}`;

/**
 * Dropping empty parts first means that a lone last name gets no leading space.
 */
export const getPlayerLabel = ({firstName, lastName}: Partial<Player> = {}) =>
  [firstName, lastName].filter(Boolean).join(' ');

/** The texts of a period bring their own separator. */
export const getPeriodLabel = (period = 'fullGame') =>
  period === 'fullGame' ? '' : t(`pickSelection.periodClassifiers.sectionTitles.${period}`);

/**
 * An adjustment of 0 counts as none and gives the plain name.
 */
export const getAdjustedPlayerLabel = ({player, valueAdjustment}: MatchupChoice) =>
  valueAdjustment
    ? `${getPlayerLabel(player)} ${t('pickSelection.choiceInfo.valueAdjustment', {valueAdjustment, unit: ''})}`
    : getPlayerLabel(player);
