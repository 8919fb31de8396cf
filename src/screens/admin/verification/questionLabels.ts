/*
 * Builds the texts that identify a question on its card and in the status update. The card uses
 * the small helpers line by line, and `getQuestionSubject` reuses `getPlayerLabel` to condense
 * each known question type into two lines.
 */
import {t, tSSR} from '@/i18n';
import type {GameTeams, MatchupChoice, Player} from '@/services/records';
import {formatDateTime} from '@/utils';

import type {ResolvedQuestion} from './useGetLongRunningQuestions';

/**
 * The default covers an undefined game, and missing teams leave only the `@` between the blanks.
 */
export const getGameInfo = ({awayTeam, homeTeam, scheduled}: Partial<GameTeams> = {}) =>
  `${awayTeam?.abbreviation ?? ''} @ ${homeTeam?.abbreviation ?? ''} \n${formatDateTime(scheduled, 'MMM D, h:mm a')}`;

/**
 * Dropping missing names before joining avoids stray spaces: `Ann` without a last name gives
 * `Ann`.
 */
export const getPlayerLabel = ({firstName, lastName}: Partial<Player> = {}) =>
  [firstName, lastName].filter(Boolean).join(' ');

/** Returns a label with a leading separator, such as " - 1ST HALF", or an empty string for the full game. */
export const getPeriodLabel = (period = 'fullGame') =>
  period === 'fullGame' ? '' : t(`pickSelection.periodClassifiers.sectionTitles.${period}`);

/**
 * An adjustment of 0 is falsy, so it counts as none.
 */
export const getAdjustedPlayerLabel = ({player, valueAdjustment}: MatchupChoice) =>
  valueAdjustment
    ? `${getPlayerLabel(player)} ${t('pickSelection.choiceInfo.valueAdjustment', {valueAdjustment, unit: ''})}`
    : getPlayerLabel(player);

/** Returns two lines that identify a question: its players and its statistic. */
export function getQuestionSubject(question: ResolvedQuestion) {
  if (!('__typename' in question)) return `${tSSR(question.playerName)}\n${tSSR(question.questionTitle)}`;
  switch (question.__typename) {
    case 'SquadQuestion':
      return `${tSSR(question.title)}\n${tSSR(question.statText)}`;
    case 'OverUnderQuestionType':
      return `${getPlayerLabel(question.player)}\n${tSSR(question.pickSelectionSubTitle)}`;
    case 'MatchupQuestionType':
      return `${question.choices?.map(({player}) => getPlayerLabel(player)).join(' - ')}\n${tSSR(question.pickSelectionTitle)}`;
    default:
      return undefined;
  }
}
