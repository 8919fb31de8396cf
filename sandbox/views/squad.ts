/*
 * Serializes the squad contest as a tree of leagues, statistics and questions. Questions are
 * fetched once for the whole contest, then narrowed by league and again by statistic on the way
 * down. Unlike multi-line questions, a squad question has a single choice, and its player image
 * shows an expected value in place of a line. Limits and prize tiers are the same for all
 * statistics.
 */
import type {SquadContestType, SquadQuestion, SquadSectionType, SquadStatisticType} from '@/services/records';

import {contestSeeds, squadStatistics} from '../data/contests';
import {leagues, type LeagueSeed} from '../data/leagues';
import {milestones} from '../data/squads';
import type {World} from '../world';
import {entryLimits} from '../world/entries';
import {getGroupIds, type Question} from '../world/questions';
import {
  createPlayerImage,
  createGameInfo,
  createLeagueIcon,
  createLeagueLabel,
  getSearchTerms,
  getStatisticKey,
  createText,
} from './common';
import {createGameTitle} from './multiLine';

function serializeQuestion(question: Question, {clock, sports}: World): SquadQuestion {
  // The single choice is the first one of the first line, so a squad question needs at least one
  // line with one choice. Its id is what identifies the pick.
  const {id, contest, performance, lines, lockTime, status, productIds} = question;
  const {athlete, game, statistic} = performance;
  // Rounds the mean to one decimal: 21.46 becomes 214.6, then 215, and finally 21.5.
  const expectedValue = Math.round(sports.getExpectedValue(performance).mean * 10) / 10;
  return {
    _id: id,
    contestId: contest.id,
    statistic: statistic.id,
    league: game.league.id,
    searchTerms: getSearchTerms(athlete),
    playerImage: {
      ...createPlayerImage(athlete),
      bottomText: createText('pickSelection.questionTitles.playerLine', {
        line: expectedValue,
        statText: getStatisticKey(performance, 'unit'),
      }),
    },
    playerId: athlete.id,
    teamId: athlete.team.id,
    gameId: game.id,
    lockTime: clock.toIsoDate(lockTime),
    title: createText('squad.pickSelection.questionTitles.default', {
      firstName: athlete.firstName,
      lastName: athlete.lastName,
    }),
    gameInfo: createGameInfo(performance),
    timeInfo: createText('squad.pickSelection.gameInfo.time', {date: clock.toIsoDate(game.start)}),
    summaryTitle: createText('squad.pickSelection.pickSummaryTitle', {playerName: athlete.lastName}),
    choice: {_id: lines[0]!.choices[0]!.id},
    status,
    productIds,
    questionGrouping: {identifier: getGroupIds(question)[0], type: 'gameAndTimeFilter'},
    sportsbookData: {pairingId: [game.id, athlete.id, statistic.id].join('-')},
    lockBehavior: {type: 'lockWithGrouping', details: {lockTime: clock.toIsoDate(lockTime)}},
  };
}

function serializeStatistic(
  league: LeagueSeed,
  statistic: string,
  leagueQuestions: Question[],
  world: World,
): SquadStatisticType {
  // Sorting by lock time also orders the game filters below, because the games are collected from
  // this list. The sort works on the array that filter returns, so the league's questions keep
  // their order.
  const questions = leagueQuestions
    .filter(({performance}) => performance.statistic.id === statistic)
    .toSorted((a, b) => a.lockTime - b.lockTime);
  // This is a translation key rather than a finished text. It serves both as the label and as a
  // parameter of the section title.
  const statText = `statNames.${league.translationGroup}.${statistic}.full`;
  // A Set removes duplicates by identity and keeps the order of first appearance. Questions about
  // games A, B and A give the filters A and B, with counts of 2 and 1.
  const games = [...new Set(questions.map(({performance}) => performance.game))];
  const {legs, fee} = entryLimits;
  return {
    statistic,
    statLabel: {i18nKey: statText},
    gameFilters: games.map(game => ({
      gameId: game.id,
      title: createGameTitle(game),
      fullTitle: createText('pickSelection.sectionTitles.games.fullTitle', {
        awayName: `${game.away.city} ${game.away.name}`,
        homeName: `${game.home.city} ${game.home.name}`,
      }),
      numQuestions: questions.filter(({performance}) => performance.game === game).length,
    })),
    minLegs: legs.squad.min,
    maxLegs: legs.squad.max,
    minEntryFee: fee.squad.min,
    maxEntryFee: fee.squad.max,
    prizeInfo: {tiers: milestones.map(({tier, multiplier}) => ({tier, multiplier}))},
    title: createText('squad.statSection.title', {statText}),
    explainer: createText('squad.ftue.subtitle'),
    questions: questions.map(question => serializeQuestion(question, world)),
  };
}

export function serializeSquadContest(statuses: string[], world: World, edition?: string): SquadContestType {
  const seed = contestSeeds.squad;
  const questions = world.questions.findByContest(seed.id, statuses, edition);
  // Only leagues with an entry in squadStatistics get a section, which is why the lookup of their
  // statistics can be asserted. The status comes from the league's own flag and not from the
  // number of questions, so an active league without questions still shows its statistics with
  // empty lists.
  return {
    _id: seed.id,
    status: 'open',
    title: seed.title,
    renderType: 'squad',
    productIds: ['zarn_dfs', 'sports_tessel', 'global'],
    sections: leagues
      .filter(({id}) => id in squadStatistics)
      .map((league): SquadSectionType => {
        const leagueQuestions = questions.filter(({performance}) => performance.game.league === league);
        return {
          league: league.id,
          status: league.isInactive ? 'inactive' : 'active',
          tabTitle: createLeagueLabel(league.id),
          icon: createLeagueIcon(league.id),
          statistics: squadStatistics[league.id]!.map(statistic =>
            serializeStatistic(league, statistic, leagueQuestions, world),
          ),
        };
      }),
  };
}
