import type {
  MultiLineContestType,
  MultiLineQuestionType,
  MultiLineSectionType,
  MultiLineVerificationQuestion,
  QuestionGroupType,
} from '@/services/records';

import type {ContestSeed} from '../data/contests';
import {leagues, type LeagueSeed} from '../data/leagues';
import type {World} from '../world';
import {entryLimits} from '../world/entries';
import {getGroupIds, isNearlyEvenChance, wheelsConfig, type Question} from '../world/questions';
import type {Game, Period} from '../world/sports';
import {describeWheel} from '../world/wheel';
import {
  createPlayerImage,
  compactText,
  createGameInfo,
  leagueIcon,
  leagueLabel,
  getSearchTerms,
  statisticLabel,
  text,
  toCompact,
} from './common';

const choiceTitle = (name: string, options?: Record<string, unknown>) =>
  compactText(`pickSelection.choiceTitles.multiLine.${name}`, options);

const explainedStatistics = [
  'BASKETBALL.BASKETBALL_DAZUZAR_POINTS',
  'BASEBALL.HITTER_DAZUZAR_POINTS',
  'BASEBALL.PITCHER_DAZUZAR_POINTS',
];

function explain({performance: {game, statistic}}: Question) {
  const name = `${game.league.textGroup}.${statistic.id}`;
  if (!explainedStatistics.includes(name)) return undefined;
  const part = (member: string) => text(`statPopups.${name}.${member}`);
  return {
    title: part('title'),
    subTitle: part('subTitle'),
    table: part('table'),
    body: statistic.id.startsWith('PITCHER') ? part('body') : undefined,
  };
}

function questionTitle({performance, promotion, lines, primaryLineIndex}: Question) {
  const line = lines[primaryLineIndex]!.value;
  const options = {line, statText: statisticLabel(performance, line === 1 ? 'full_one' : 'full')};
  const title = (name: string, more?: Record<string, unknown>) =>
    compactText(`pickSelection.questionTitles.${name}`, {...options, ...more});
  if (promotion) {
    return title(`promoTitles.${promotion.type}`, {previousValue: promotion.previousValue});
  }
  if (performance.statistic.isBinary) return title('binaryLine');
  if (performance.period === 'fullGame') return title('playerLine');
  return title('playerLineTimed', {
    periodText: `pickSelection.periodClassifiers.questionTitles.${performance.period}`,
  });
}

function choiceTitles({contest, performance, promotion}: Question) {
  const isWheels = contest.renderType === 'wheels';
  if (promotion?.type === 'payoutBoost') {
    return {choiceTitlesByType: {over: choiceTitle('overBoosted', {previousValue: promotion.previousValue})}};
  }
  if (performance.statistic.isBinary) {
    return {
      choiceTitlesByType: {binaryOver: choiceTitle('binaryOver'), binaryUnder: choiceTitle('binaryUnder')},
    };
  }
  return {cT: choiceTitle(isWheels ? 'wheels' : 'regular')};
}

export function describeQuestion(question: Question): MultiLineQuestionType {
  const {id, contest, performance, lines, primaryLineIndex, promotion} = question;
  const isWheels = contest.renderType === 'wheels';
  return {
    _id: id,
    qT: questionTitle(question),
    pci: primaryLineIndex,
    c: lines.map(({value, choices}) => ({
      l: value,
      c: choices.flatMap(choice =>
        choice.side === 'squad' ? [] : [[choice.id, choice.side, choice.multiplier]],
      ),
    })),
    ...choiceTitles(question),
    wheelsSummaryTitle: isWheels
      ? compactText('pickSelection.questionTitles.wheelsSummary', {
          line: lines[primaryLineIndex]!.value,
          statText: statisticLabel(performance),
        })
      : undefined,
    statPopup: explain(question),
    ...(promotion && {isPromo: true, renderDisabledChoice: false}),
    searchTerms: [performance.statistic.id.toLowerCase().replaceAll('_', ' ')],
  };
}

function describeGroup(questions: Question[], {clock}: World): QuestionGroupType {
  const {performance, promotion, lockTime} = questions[0]!;
  const {athlete, game, period} = performance;
  return {
    gameId: game.id,
    playerId: athlete.id,
    teamId: athlete.team.id,
    periodClassifier: period,
    qGI: getGroupIds(questions[0]!)[1],
    lockTime: clock.toIsoDate(lockTime),
    title: compactText('pickSelection.playerBox.title', {
      firstName: athlete.firstName,
      lastName: athlete.lastName,
    }),
    gameInfo: toCompact(createGameInfo(performance)),
    timeInfo: compactText('pickSelection.playerBox.gameInfo.time', {date: clock.toIsoDate(game.start)}),
    playerImage: createPlayerImage(athlete),
    promoData: promotion && {
      isPromo: true,
      type: promotion.type,
      lockTime: clock.toIsoDate(promotion.ends),
    },
    searchTerms: getSearchTerms(athlete),
    q: questions.map(describeQuestion),
  };
}

/** Puts together what belongs together, in the order in which it first appears. */
function groupBy<Item>(items: Item[], keyOf: (item: Item) => string) {
  const groups = new Map<string, Item[]>();
  for (const item of items) groups.set(keyOf(item), [...(groups.get(keyOf(item)) ?? []), item]);
  return [...groups.values()];
}

export function gameTitle({home, away, league}: Game) {
  return league.individuals
    ? text('pickSelection.playerBox.gameInfo.shortName', {
        shortName: `${away.name.split(' ')[1]} – ${home.name.split(' ')[1]}`,
      })
    : text('pickSelection.sectionTitles.games.title', {
        awayAbbreviation: away.abbreviation,
        homeAbbreviation: home.abbreviation,
      });
}

function describeSection(
  league: LeagueSeed,
  period: Period,
  questions: Question[],
  world: World,
): MultiLineSectionType {
  const sorted = questions.toSorted(
    (a, b) =>
      Number(Boolean(b.promotion)) - Number(Boolean(a.promotion)) ||
      a.performance.game.start - b.performance.game.start,
  );
  const byGame = groupBy(sorted, ({performance}) => performance.game.id);
  return {
    id: `${league.id}-${period}`,
    status: questions.length ? 'active' : 'inactive',
    icon: leagueIcon(league.id),
    title: leagueLabel(league.id, period),
    league: league.id,
    periodClassifier: period,
    gameFilters: byGame.map(inGame => {
      const {game} = inGame[0]!.performance;
      return {
        gameId: game.id,
        title: gameTitle(game),
        numQuestions: inGame.length,
        qgI: getGroupIds(inGame[0]!)[0],
        lockTime: world.clock.toIsoDate(inGame[0]!.lockTime),
      };
    }),
    qG: groupBy(sorted, ({performance, promotion}) =>
      [performance.game.id, performance.athlete.id, promotion?.type].join(' '),
    ).map(group => describeGroup(group, world)),
  };
}

export function describeMultiLineContest(
  contest: ContestSeed,
  statuses: string[],
  world: World,
  edition?: string,
): MultiLineContestType {
  const isWheels = contest.renderType === 'wheels';
  const questions = world.questions
    .findByContest(contest.id, statuses, edition)
    .filter(({lines}) => !isWheels || lines.every(({choices}) => choices.every(isNearlyEvenChance)));
  const sections = leagues
    .filter(({id}) => contest.leagues.includes(id))
    .flatMap(league => {
      const ofLeague = questions.filter(({performance}) => performance.game.league === league);
      const inPeriod = (period: Period) => ofLeague.filter(({performance}) => performance.period === period);
      const firstHalf = inPeriod('firstHalf');
      return [
        describeSection(league, 'fullGame', inPeriod('fullGame'), world),
        ...(firstHalf.length ? [describeSection(league, 'firstHalf', firstHalf, world)] : []),
      ];
    });
  const {legs, fee} = entryLimits;
  const perPrizeType = (end: 'min' | 'max') => ({
    default: isWheels ? legs.wheels[end] : legs.default[end],
    flex: legs.flex[end],
    wheels: legs.wheels[end],
  });
  return {
    type: contest.type,
    contestData: {
      minLegsPerPrizeType: perPrizeType('min'),
      maxLegsPerPrizeType: perPrizeType('max'),
      minEntryFee: fee[isWheels ? 'wheels' : 'multiLine'].min,
      wheelsConfig: isWheels ? wheelsConfig : undefined,
    },
    wheelsData: isWheels ? describeWheel() : undefined,
    activeSection: 0,
    sections,
  };
}

/** A resolved question, for operators who check results. */
export function describeVerification(question: Question, {clock}: World): MultiLineVerificationQuestion {
  const {id, performance, lockTime, trackingStatus, lines} = question;
  const {athlete, game, period} = performance;
  return {
    _id: id,
    lockTime: clock.toIsoDate(lockTime),
    gameId: game.id,
    playerId: athlete.id,
    trackingStatus,
    playerImage: createPlayerImage(athlete),
    playerName: text('pickSelection.playerBox.title', {
      firstName: athlete.firstName,
      lastName: athlete.lastName,
    }),
    gameInfo: createGameInfo(performance, {leadsToTime: false}),
    timeInfo: text('pickSelection.playerBox.gameInfo.time', {date: clock.toIsoDate(game.start)}),
    questionTitle: text('pickSelection.questionTitles.verification', {
      statText: statisticLabel(performance),
      periodText: `pickSelection.periodClassifiers.questionTitles.${period}`,
    }),
    numChoices: lines.flatMap(({choices}) => choices).length,
  };
}
