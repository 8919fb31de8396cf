import type {EntryIndicator, EntryTypes, ScoringResult} from '@/constants/schema';
import type {
  ContestEntry,
  ContestEntryHeader,
  ContestEntrySelection,
  EntryProgressBar,
  GameScoreAnswer,
  GameScorePick,
  MultiSportAnswer,
  MultiSportPick,
  RecentSpin,
  SelectionElement,
} from '@/services/records';

import type {ImageAsset} from '@/utils/images';

import type {World} from '../world';
import type {Entry, Pick} from '../world/entries';
import {choiceId, isCorrectAnswer, type FreeEntry, type FreeQuestion} from '../world/freeContests';
import {getMaxMultiplier, calculatePayout} from '../world/pricing';
import type {Player} from '../world/players';
import type {Outcome} from '../world/questions';
import type {Performance} from '../world/sports';
import {
  createPlayerImage,
  describeGame,
  createGameInfo,
  leagueIcon,
  getOpponent,
  statisticLabel,
  text,
} from './common';

const money = (name: string, amounts: Record<string, unknown>) => text(`entries.header.${name}`, amounts);

export const getUserImage = ({image}: Player): ImageAsset | undefined =>
  image && {path: image.path, status: image.status, source: 'userContent', type: 'image'};

const describeUser = (player: Player) => ({username: player.username, image: getUserImage(player)});

const indicators: Record<Outcome, EntryIndicator> = {
  correct: 'win',
  incorrect: 'lose',
  tied: 'tied',
  canceled: 'canceled',
};

type Shown = {performance: Performance; indicator: EntryIndicator; result: ScoringResult};

/** Against whom or in which event, and when. */
function gameInfo(performance: Performance, {clock}: World) {
  const date = clock.toIsoDate(performance.game.start);
  if (performance.game.league.individuals) {
    const time = text('pickSelection.playerBox.gameInfo.time', {date});
    return text('entries.header.namesSubtitle', {
      names: ['\n', createGameInfo(performance, {leadsToTime: false}), time],
    });
  }
  const {isHome, opponent} = getOpponent(performance);
  return text(`entries.game.info.${isHome ? 'home' : 'away'}`, {
    opponentAbbreviation: opponent.abbreviation,
    date,
  });
}

function describeElement({performance, indicator, result}: Shown, world: World): SelectionElement {
  const {athlete, game} = performance;
  const {sports} = world;
  const {image, jerseyNumber, ...team} = createPlayerImage(athlete);
  return {
    player: {
      name: text('entries.player.name', {firstName: athlete.firstName, lastName: athlete.lastName}),
      image,
      jerseyNumber,
    },
    team,
    game: {info: gameInfo(performance, world)},
    scoring: {
      result,
      value: text('entries.scoring.value', {value: sports.getCurrentValue(performance)}),
      unit: text(statisticLabel(performance, 'unit')),
      clock: text('entries.game.clock', {clock: gameClock(game.status, sports.getProgress(game))}),
    },
    indicator,
  };
}

function gameClock(status: string, progress: number) {
  if (status === 'closed') return 'Final';
  return status === 'live' ? `${Math.round(progress * 100)}%` : '';
}

/** How a pick stands: a squad's are neither right nor wrong, and a duel that was called off is rescued. */
function resultOf({question, choice}: Pick, {questions, sports}: World): Omit<Shown, 'performance'> {
  const outcome = questions.getOutcome(question, choice.id);
  if (!outcome) {
    if (question.performance.game.status !== 'live') return {indicator: 'none', result: 'none'};
    const soFar = questions.predictOutcome(question, choice.id, performance =>
      sports.getCurrentValue(performance),
    );
    return {indicator: 'live', result: choice.side === 'squad' ? 'none' : (soFar ?? 'none')};
  }
  if (outcome === 'canceled' && question.rival) return {indicator: 'rescueWin', result: 'rescued'};
  if (choice.side === 'squad' && outcome !== 'canceled') return {indicator: 'win', result: 'none'};
  return {indicator: indicators[outcome], result: outcome};
}

function describePick(pick: Pick, world: World): ContestEntrySelection {
  const {question} = pick;
  const {performance, rival} = question;
  const standing = resultOf(pick, world);
  return {
    questionId: question.id,
    indicator: standing.indicator,
    question: rival ? describeDuel(pick, rival) : describeLine(pick),
    elements: [performance, rival]
      .filter(shown => shown !== undefined)
      .map(shown => describeElement({performance: shown, ...standing}, world)),
  };
}

function describeLine({question, line, choice}: Pick): ContestEntrySelection['question'] {
  const {performance} = question;
  const isBinary = choice.side.startsWith('binary');
  return {
    _id: question.id,
    renderType: choice.side === 'squad' ? 'squad' : 'playerMultiLine',
    title: text(titleOf(performance.period, isBinary), {
      line: line.value,
      type: choice.side.toLowerCase().endsWith('over') ? 'over' : 'under',
      statistic: text(statisticLabel(performance)),
      ...(isBinary && {binaryType: `pickSelection.choiceTitles.multiLine.${choice.side}-wheelsSummary`}),
      ...(performance.period !== 'fullGame' && {
        periodClassifier: text(`entries.periodClassifiers.${performance.period}`),
      }),
    }),
  };
}

function titleOf(period: string, isBinary: boolean) {
  if (isBinary) return 'entries.question.title.binary';
  return `entries.question.title.${period === 'fullGame' ? 'overUnder' : 'overUnderTimed'}`;
}

const isRivalPicked = ({question, choice}: Pick) => question.rival !== undefined && choice.side === 'under';

const pickedAthlete = (pick: Pick) =>
  (isRivalPicked(pick) ? pick.question.rival! : pick.question.performance).athlete;

function describeDuel(pick: Pick, rival: Performance): ContestEntrySelection['question'] {
  const {question} = pick;
  const {performance} = question;
  const {firstName, lastName} = (isRivalPicked(pick) ? performance : rival).athlete;
  return {
    _id: question.id,
    renderType: 'matchups',
    selectionIndex: Number(isRivalPicked(pick)),
    title: text('entries.question.title.matchup', {
      statistic: text(statisticLabel(performance)),
      opponent: {name: text('entries.player.name', {firstName, lastName})},
    }),
    leagueIcon: leagueIcon(performance.game.league.id),
  };
}

const countCorrect = ({picks}: Entry, {questions}: World) =>
  picks.filter(({question, choice}) => questions.getOutcome(question, choice.id) === 'correct').length;

const isWon = ({indicator}: Entry) => indicator.toLowerCase().endsWith('win');

function describePayout(entry: Entry, world: World) {
  const {settled, payout, indicator, picks, fee, prizeType, paytable, spin, thresholds} = entry;
  const totalPicks = picks.length;
  if (settled !== undefined) {
    if (!payout) return money('loss', {});
    if (indicator === 'redemptionWin') {
      return money('payoutRedemption', {payout, correctPicks: countCorrect(entry, world), totalPicks});
    }
    if (indicator === 'safetyNetWin') {
      return money('payoutSafetyNet', {payout, correctPicks: countCorrect(entry, world), totalPicks});
    }
    return money('payout', {payout});
  }
  const highest = thresholds?.at(-1)?.multiplier ?? getMaxMultiplier(spin?.paytable ?? paytable);
  const best = calculatePayout(fee, highest);
  return prizeType === 'flex'
    ? money('payoutFlex', {payout: best, correctPicks: totalPicks, totalPicks})
    : money('payout', {payout: best});
}

function describeHeader(entry: Entry, world: World): ContestEntryHeader {
  const {contest, fee, payout, picks, spin, paytable, thresholds, settled, reward, indicator} = entry;
  const names = [', ', ...picks.map(pick => pickedAthlete(pick).lastName)];
  const title = contest.title;
  const multiplier = getMaxMultiplier(spin?.paytable ?? paytable);
  const isOpen = settled === undefined;
  const totalPicks = picks.length;
  const explained = {
    redemptionWin: 'redemptionExplained',
    rescueWin: 'rescueExplainer',
    safetyNetWin: 'safetyNetWin',
    freeCoverageWin: 'freeCoverageWin',
  }[indicator as string];
  return {
    title: spin
      ? money('wheelsTitle', {title, multiplier})
      : thresholds
        ? money('title', {title})
        : money('multiLineTitle', {title, maxMultiplier: multiplier}),
    subtitle: money('namesSubtitle', {names}),
    entry: money('entry', {entryFee: fee}),
    payoutHeader: text(isOpen && !spin ? 'entries.maxPayout' : 'entries.payout'),
    payout: describePayout(entry, world),
    ...(thresholds &&
      isOpen && {
        payoutRange: money('payoutRange', {
          minPay: calculatePayout(fee, thresholds[0]!.multiplier),
          maxPay: calculatePayout(fee, thresholds.at(-1)!.multiplier),
        }),
      }),
    entryExplainer: explained
      ? money(explained, {
          correctPicks: countCorrect(entry, world),
          totalPicks,
          // Of the picks that were left.
          entryMultiplier: Math.round((payout / fee) * 100) / 100,
        })
      : undefined,
    ...(reward?.boost && {
      rewardTitle: money('rewards.boostTitle', {}),
      rewardInfo: money('rewards.boostAmount', {boostAmount: Math.round((reward.boost - 1) * 100)}),
    }),
  };
}

function describeProgress({picks, thresholds = [], indicator}: Entry, {sports}: World): EntryProgressBar {
  const total = picks.reduce((sum, {question}) => sum + sports.getCurrentValue(question.performance), 0);
  return {
    title: text('entries.squad.statTitle', {statText: statisticLabel(picks[0]!.question.performance)}),
    indicator,
    levels: thresholds.map(({start, multiplier}, i) => {
      const from = thresholds[i - 1]?.start ?? 0;
      const progress = Math.min(1, Math.max(0, (total - from) / (start - from)));
      return {threshold: start, multiplier, progress};
    }),
  };
}

export function describeEntry(entry: Entry, world: World): ContestEntry {
  const {id, contest, player, status, indicator, prizeType, reward, paytable, fee, picks, spin} = entry;
  const isSquad = contest.type === 'squad';
  return {
    _id: id,
    contestId: contest.id,
    userId: player.id,
    user: describeUser(player),
    type: contest.type as EntryTypes,
    contestRenderType: contest.renderType,
    // To the player an entry is there as soon as it is paid for.
    status: status === 'pending' ? 'open' : status,
    indicator,
    entryPrizeType: prizeType,
    appliedReward: reward?.type,
    createdAt: world.clock.toIsoDate(entry.created),
    header: describeHeader(entry, world),
    ...(!isSquad && {
      entryPayouts: Object.values(spin?.paytable ?? paytable ?? {})
        .toSorted((a, b) => b.correctAnswers - a.correctAnswers)
        .map(({correctAnswers, eligibleAnswers, multiplier}) => ({
          correctAnswers,
          totalAnswers: eligibleAnswers,
          payout: calculatePayout(fee, multiplier),
        })),
    }),
    selections: picks.map(pick => describePick(pick, world)),
    ...(isSquad && {
      progressBar: describeProgress(entry, world),
      summary: {
        title: text('entries.squad.summaryTitle', {
          statText: statisticLabel(picks[0]!.question.performance),
        }),
        indicator: isWon(entry) ? 'win' : 'none',
      },
    }),
    footer: {
      timestamp: text('entries.footer.timestamp', {date: world.clock.toIsoDate(entry.created)}),
    },
  };
}

const ages = [
  ['weeks', 7 * 24 * 60],
  ['days', 24 * 60],
  ['hours', 60],
  ['minutes', 1],
] as const;

function describeAge(milliseconds: number) {
  const minutes = Math.max(1, Math.floor(milliseconds / 60_000));
  const [unit, length] = ages.find(candidate => minutes >= candidate[1])!;
  const count = Math.floor(minutes / length);
  return text(`community.entryAge.${unit}${count === 1 ? '_one' : ''}`, {count});
}

export function describeSpin(entry: Entry, world: World): RecentSpin {
  const multiplier = getMaxMultiplier(entry.spin?.paytable);
  return {
    ...describeEntry(entry, world),
    prize: {
      title: text('community.recentSpins.spinText', {multiplier}),
      color: multiplier >= 10 ? '#FACC15' : '#22D3EE',
    },
    entryAgeTitle: describeAge(world.clock.now - entry.created),
  };
}

type ScoreQuestion = Extract<FreeQuestion, {game: object}>;
type QuizQuestion = Extract<FreeQuestion, {quiz: object}>;

function describeScorePick(entry: FreeEntry, question: ScoreQuestion, world: World): GameScorePick {
  const {sports, clock} = world;
  const {game, id} = question;
  const points = world.freeContests.calculatePoints(entry.contest, question, entry.answers);
  const hasStarted = game.status !== 'scheduled';
  return {
    questionId: id,
    selection: entry.answers[id] as GameScoreAnswer,
    indicator: ({scheduled: 'none', live: 'live', closed: points ? 'win' : 'lose'} as const)[game.status],
    scoring: money('score', {score: points}),
    clock: text('entries.game.clock', {clock: gameClock(game.status, sports.getProgress(game))}),
    game: {...describeGame(game, clock), ...(hasStarted && {scoreboard: {status: game.status}})},
    ...(hasStarted && {
      scoreboard: {
        [game.home.id]: sports.getScore(game, game.home),
        [game.away.id]: sports.getScore(game, game.away),
      },
    }),
  };
}

function describeQuizPick(entry: FreeEntry, question: QuizQuestion, {freeContests}: World): MultiSportPick {
  const {quiz, id} = question;
  const answer = entry.answers[id] as MultiSportAnswer;
  const points = freeContests.calculatePoints(entry.contest, question, entry.answers);
  const isClosed = freeContests.getStatus(entry.contest) === 'closed';
  const isCorrect = isClosed && isCorrectAnswer(question, answer);
  const given =
    'choices' in quiz
      ? quiz.choices.find((_, i) => choiceId(question, i) === answer.choiceId)
      : answer.choiceValue;
  return {
    questionId: id,
    selection: answer,
    indicator: isClosed ? (isCorrect ? 'win' : 'lose') : 'none',
    scoring: money('score', {score: points}),
    trackingTitle: quiz.tracking,
    selectionTitle: given ?? '',
    isCorrect,
    ...(isClosed && {
      correctChoiceTitle: text('multiSport.tracking.finalAnswer', {
        answer: 'choices' in quiz ? quiz.choices[quiz.answer] : String(quiz.answer),
      }),
    }),
    points: text('multiSport.tracking.points', {points}),
  };
}

export function describeFreeEntry(entry: FreeEntry, world: World): ContestEntry {
  const {freeContests, clock} = world;
  const {contest, player, winnings} = entry;
  const status = freeContests.getStatus(contest);
  const standings = freeContests.getStandings(contest);
  const score = freeContests.calculateScore(entry);
  const place =
    1 + standings.filter(group => group.score > score).reduce((sum, {entries}) => sum + entries.length, 0);
  const total = freeContests.getEntries(contest).length;
  const isScores = contest.seed.renderType === 'gameScore';
  const hasStarted = status !== 'upcoming';
  const settled = winnings ? 'win' : 'lose';
  return {
    _id: entry.id,
    contestId: contest.seed.id,
    userId: player.id,
    user: describeUser(player),
    type: 'pickEm',
    contestRenderType: contest.seed.renderType,
    status,
    indicator: ({upcoming: 'none', active: 'live', closed: settled} as Record<string, EntryIndicator>)[
      status
    ]!,
    createdAt: clock.toIsoDate(entry.created),
    header: {
      title: money('title', {title: contest.seed.title}),
      subtitle: money('subtitle', {subtitle: contest.seed.subtitle}),
      entry: money('freeEntry', {}),
      payoutHeader: text('entries.prizePayout'),
      payout: money('payout', {payout: winnings || freeContests.getPrizePool(contest)}),
      ...(hasStarted && {
        score: money('score', {score}),
        standing: money('standing', {place, total}),
      }),
      winnings: winnings ? money('winnings', {winnings}) : undefined,
      ...(!isScores && {scoreMax: money('maxScore', {score, maxScore: freeContests.getMaxScore(contest)})}),
    },
    ...(isScores && {
      gameScoreSelections: contest.questions.flatMap(question =>
        question.game ? [describeScorePick(entry, question, world)] : [],
      ),
    }),
    ...(!isScores && {
      multiSportSelections: contest.questions.flatMap(question =>
        question.quiz ? [describeQuizPick(entry, question, world)] : [],
      ),
    }),
    pass: contest.pass,
    footer: {timestamp: text('entries.footer.timestamp', {date: clock.toIsoDate(entry.created)})},
  };
}
