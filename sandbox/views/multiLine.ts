/*
 * Turns contests and their questions into the compact records that the multi-line pick screen
 * reads. A contest is split into sections by league and period, a section into groups by athlete,
 * and a group into questions with their lines and choices. The contest type decides several
 * branches on the way, because wheels contests have their own question filter, leg limits, fee and
 * titles. Sorting takes place once per section, before grouping, and the groups inherit that
 * order. A separate path at the end serializes single questions for result verification.
 */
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
import {getGroupIds, hasNearlyEvenChance, wheelsConfig, type Question} from '../world/questions';
import type {Game, Period} from '../world/sports';
import {serializeWheel} from '../world/wheel';
import {
  createPlayerImage,
  createCompactText,
  createGameInfo,
  createLeagueIcon,
  createLeagueLabel,
  getSearchTerms,
  getStatisticKey,
  createText,
  toCompactText,
} from './common';

const createChoiceTitle = (name: string, options?: Record<string, unknown>) =>
  createCompactText(`pickSelection.choiceTitles.multiLine.${name}`, options);

const statisticsWithPopup = [
  'BASKETBALL.BASKETBALL_DAZUZAR_POINTS',
  'BASEBALL.HITTER_DAZUZAR_POINTS',
  'BASEBALL.PITCHER_DAZUZAR_POINTS',
];

/**
 * Returns undefined for statistics outside the list above, so they have no popup. The body text is
 * added only for ids that start with PITCHER, which means that the basketball and hitter popups
 * have a title, subtitle and table but no body.
 */
function createStatisticPopup({performance: {game, statistic}}: Question) {
  const name = `${game.league.translationGroup}.${statistic.id}`;
  if (!statisticsWithPopup.includes(name)) return undefined;
  const createPopupText = (part: string) => createText(`statPopups.${name}.${part}`);
  return {
    title: createPopupText('title'),
    subTitle: createPopupText('subTitle'),
    table: createPopupText('table'),
    body: statistic.id.startsWith('PITCHER') ? createPopupText('body') : undefined,
  };
}

/** The title doesn't contain the line's value, because the app inserts the value of the line that it shows. */
function createQuestionTitle({performance, promotion, lines, primaryLineIndex}: Question) {
  // The singular form depends on the primary line alone and needs a value of exactly 1, so 0.5 and
  // 1.5 both use the plural text.
  const isSingular = lines[primaryLineIndex]!.value === 1;
  const options = {statText: getStatisticKey(performance, isSingular ? 'full_one' : 'full')};
  const createTitle = (name: string, more?: Record<string, unknown>) =>
    createCompactText(`pickSelection.questionTitles.${name}`, {...options, ...more});
  // The order of these checks matters. A promotion decides the title even for a binary statistic,
  // and a binary statistic uses its own title whatever the period is. Only the remaining questions
  // are told apart by period.
  if (promotion) {
    return createTitle(`promoTitles.${promotion.type}`, {previousValue: promotion.previousValue});
  }
  if (performance.statistic.isBinary) return createTitle('binaryLine');
  if (performance.period === 'fullGame') return createTitle('playerLine');
  return createTitle('playerLineTimed', {
    periodText: `pickSelection.periodClassifiers.questionTitles.${performance.period}`,
  });
}

function createChoiceTitleFields({contest, performance, promotion}: Question) {
  const isWheels = contest.renderType === 'wheels';
  // A payout boost gets a title for the over side alone. Questions with another type of promotion
  // continue to the checks below and get the same choice titles as questions without one.
  if (promotion?.type === 'payoutBoost') {
    return {
      choiceTitlesByType: {over: createChoiceTitle('overBoosted', {previousValue: promotion.previousValue})},
    };
  }
  if (performance.statistic.isBinary) {
    return {
      choiceTitlesByType: {
        binaryOver: createChoiceTitle('binaryOver'),
        binaryUnder: createChoiceTitle('binaryUnder'),
      },
    };
  }
  return {cT: createChoiceTitle(isWheels ? 'wheels' : 'regular')};
}

/**
 * The short keys form a nested structure: c holds the lines, and each line has its value in l and
 * its choices in a further c. A choice becomes an array of id, side and multiplier, in that order,
 * so readers depend on the positions. The flatMap removes squad choices by returning an empty
 * array, and wraps the others twice because it flattens one level. The search term for
 * HITTER_DAZUZAR_POINTS is "hitter dazuzar points".
 */
export function serializeMultiLineQuestion(question: Question): MultiLineQuestionType {
  const {id, contest, performance, lines, primaryLineIndex, promotion} = question;
  const isWheels = contest.renderType === 'wheels';
  return {
    _id: id,
    qT: createQuestionTitle(question),
    pci: primaryLineIndex,
    c: lines.map(({value, choices}) => ({
      l: value,
      c: choices.flatMap(choice =>
        choice.side === 'squad' ? [] : [[choice.id, choice.side, choice.multiplier]],
      ),
    })),
    ...createChoiceTitleFields(question),
    wheelsSummaryTitle: isWheels
      ? createCompactText('pickSelection.questionTitles.wheelsSummary', {
          statText: getStatisticKey(performance),
        })
      : undefined,
    statPopup: createStatisticPopup(question),
    ...(promotion && {isPromo: true, renderDisabledChoice: false}),
    searchTerms: [performance.statistic.id.toLowerCase().replaceAll('_', ' ')],
  };
}

function serializeQuestionGroup(questions: Question[], {clock}: World): QuestionGroupType {
  // The shared fields come from the first question, so the group must not be empty, and its
  // questions must have the same athlete, game, period and type of promotion. The grouping in
  // serializeSection ensures this.
  const {performance, promotion, lockTime} = questions[0]!;
  const {athlete, game, period} = performance;
  return {
    gameId: game.id,
    playerId: athlete.id,
    teamId: athlete.team.id,
    periodClassifier: period,
    qGI: getGroupIds(questions[0]!)[1],
    lockTime: clock.toIsoDate(lockTime),
    title: createCompactText('pickSelection.playerBox.title', {
      firstName: athlete.firstName,
      lastName: athlete.lastName,
    }),
    gameInfo: toCompactText(createGameInfo(performance)),
    timeInfo: createCompactText('pickSelection.playerBox.gameInfo.time', {date: clock.toIsoDate(game.start)}),
    playerImage: createPlayerImage(athlete),
    promoData: promotion && {
      isPromo: true,
      type: promotion.type,
      lockTime: clock.toIsoDate(promotion.ends),
    },
    searchTerms: getSearchTerms(athlete),
    q: questions.map(serializeMultiLineQuestion),
  };
}

/** Groups items by key, in the order in which the keys first appear. */
function groupBy<Item>(items: Item[], getKey: (item: Item) => string) {
  // A Map iterates in insertion order, and setting an existing key again keeps its position. Keys
  // a, b, a therefore give two groups, with both a items in the first one.
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const key = getKey(item);
    groups.set(key, [...(groups.get(key) ?? []), item]);
  }
  return [...groups.values()];
}

export function createGameTitle({home, away, league}: Game) {
  // In leagues of individuals, the two sides are people, so the title uses the second word of each
  // name, with the away side first. "Ana Bell" away against "Cora Dunn" at home gives "Bell –
  // Dunn". Other leagues use the team abbreviations.
  if (league.individuals) {
    const [, awayLastName] = away.name.split(' ');
    const [, homeLastName] = home.name.split(' ');
    const shortName = `${awayLastName} – ${homeLastName}`;
    return createText('pickSelection.playerBox.gameInfo.shortName', {shortName});
  }
  return createText('pickSelection.sectionTitles.games.title', {
    awayAbbreviation: away.abbreviation,
    homeAbbreviation: home.abbreviation,
  });
}

function serializeSection(
  league: LeagueSeed,
  period: Period,
  questions: Question[],
  world: World,
): MultiLineSectionType {
  // Promotions come first, then the games that start soonest.
  const sortedQuestions = questions.toSorted(
    (a, b) =>
      Number(Boolean(b.promotion)) - Number(Boolean(a.promotion)) ||
      a.performance.game.start - b.performance.game.start,
  );
  // Both groupings start from the sorted list, so a game with a promotion leads the game filters
  // even if it starts later than the others.
  const questionsByGame = groupBy(sortedQuestions, ({performance}) => performance.game.id);
  // The type of promotion is part of the key, which keeps an athlete's promoted questions in a
  // separate group from the regular ones. Without it, promoData of the first question would apply
  // to the whole group. A missing type joins as an empty string, so regular questions of one
  // athlete and game still share a key.
  const questionsByAthlete = groupBy(sortedQuestions, ({performance, promotion}) =>
    [performance.game.id, performance.athlete.id, promotion?.type].join(' '),
  );
  return {
    id: `${league.id}-${period}`,
    status: questions.length ? 'active' : 'inactive',
    icon: createLeagueIcon(league.id),
    title: createLeagueLabel(league.id, period),
    league: league.id,
    periodClassifier: period,
    gameFilters: questionsByGame.map(gameQuestions => {
      // Groups contain at least one item, which makes the assertions on the first question valid.
      // Its lock time and first group id stand for the whole game.
      const [firstQuestion] = gameQuestions;
      const {game} = firstQuestion!.performance;
      return {
        gameId: game.id,
        title: createGameTitle(game),
        numQuestions: gameQuestions.length,
        qgI: getGroupIds(firstQuestion!)[0],
        lockTime: world.clock.toIsoDate(firstQuestion!.lockTime),
      };
    }),
    qG: questionsByAthlete.map(group => serializeQuestionGroup(group, world)),
  };
}

export function serializeMultiLineContest(
  contest: ContestSeed,
  statuses: string[],
  world: World,
  edition?: string,
): MultiLineContestType {
  const isWheels = contest.renderType === 'wheels';
  // For wheels contests, a single choice without a nearly even chance removes the whole question,
  // not just its line. Other contest types keep all questions that were found.
  const questions = world.questions
    .findByContest(contest.id, statuses, edition)
    .filter(({lines}) => !isWheels || lines.every(({choices}) => choices.every(hasNearlyEvenChance)));
  const sections = leagues
    .filter(({id}) => contest.leagues.includes(id))
    .flatMap(league => {
      // Leagues are compared by identity, so games must refer to the same objects as the imported
      // list. A copy with an equal id would leave the section empty.
      const leagueQuestions = questions.filter(({performance}) => performance.game.league === league);
      const filterByPeriod = (period: Period) =>
        leagueQuestions.filter(({performance}) => performance.period === period);
      const firstHalf = filterByPeriod('firstHalf');
      // The full-game section is present even without questions and is then marked as inactive.
      // The first-half section is added only if it has questions.
      return [
        serializeSection(league, 'fullGame', filterByPeriod('fullGame'), world),
        ...(firstHalf.length ? [serializeSection(league, 'firstHalf', firstHalf, world)] : []),
      ];
    });
  const {legs, fee} = entryLimits;
  // In a wheels contest, the default limit equals the wheels limit, so a lookup under either key
  // gives the same number.
  const getLegLimits = (limit: 'min' | 'max') => ({
    default: isWheels ? legs.wheels[limit] : legs.default[limit],
    flex: legs.flex[limit],
    wheels: legs.wheels[limit],
  });
  return {
    type: contest.type,
    contestData: {
      minLegsPerPrizeType: getLegLimits('min'),
      maxLegsPerPrizeType: getLegLimits('max'),
      minEntryFee: fee[isWheels ? 'wheels' : 'multiLine'].min,
      wheelsConfig: isWheels ? wheelsConfig : undefined,
    },
    wheelsData: isWheels ? serializeWheel() : undefined,
    activeSection: 0,
    sections,
  };
}

/** Serializes a resolved question for the admin screen where operators verify results. */
export function serializeResolvedQuestion(question: Question, {clock}: World): MultiLineVerificationQuestion {
  // The number of choices is summed over all lines. Three lines with two choices each give 6.
  const {id, performance, lockTime, trackingStatus, lines} = question;
  const {athlete, game, period} = performance;
  return {
    _id: id,
    lockTime: clock.toIsoDate(lockTime),
    gameId: game.id,
    playerId: athlete.id,
    trackingStatus,
    playerImage: createPlayerImage(athlete),
    playerName: createText('pickSelection.playerBox.title', {
      firstName: athlete.firstName,
      lastName: athlete.lastName,
    }),
    gameInfo: createGameInfo(performance, {hasTrailingDash: false}),
    timeInfo: createText('pickSelection.playerBox.gameInfo.time', {date: clock.toIsoDate(game.start)}),
    questionTitle: createText('pickSelection.questionTitles.verification', {
      statText: getStatisticKey(performance),
      periodText: `pickSelection.periodClassifiers.questionTitles.${period}`,
    }),
    numChoices: lines.flatMap(({choices}) => choices).length,
  };
}
