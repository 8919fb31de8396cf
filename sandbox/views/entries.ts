/*
 * Converts paid and free entries to the format that the app displays. For a paid entry,
 * serializeEntry joins a header and one selection per pick, then adds a payout table or, for
 * squads, a progress bar; serializeSpin extends that result. Free entries take a separate path
 * with score or quiz picks. Outcomes, scores and progress are read from the world on each call and
 * nothing is kept here, so the same entry can look different as its games advance.
 */
import type {EntryIndicator, EntryStatus, EntryTypes, ScoringResult} from '@/constants/schema';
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
import type {Entry, EntryPick} from '../world/entries';
import {getChoiceId, isCorrectAnswer, type FreeEntry, type FreeQuestion} from '../world/freeContests';
import {getMaxMultiplier, calculatePayout} from '../world/pricing';
import type {Player} from '../world/players';
import {second} from '../world/clock';
import {isOverSide, type Outcome} from '../world/questions';
import type {Game, Performance} from '../world/sports';
import {
  createPlayerImage,
  serializeGame,
  createGameInfo,
  createLeagueIcon,
  getOpponent,
  getStatisticKey,
  createText,
} from './common';

const createHeaderText = (name: string, amounts: Record<string, unknown>) =>
  createText(`entries.header.${name}`, amounts);

/**
 * A player without an image gives undefined, not an object with empty fields.
 */
export const getUserImage = ({image}: Player): ImageAsset | undefined =>
  image && {path: image.path, status: image.status, source: 'userContent', type: 'image'};

const serializeUser = (player: Player) => ({username: player.username, image: getUserImage(player)});

/**
 * The Record type makes the compiler demand an indicator for each new outcome.
 */
const indicatorsByOutcome: Record<Outcome, EntryIndicator> = {
  correct: 'win',
  incorrect: 'lose',
  tied: 'tied',
  canceled: 'canceled',
};

/**
 * The two fields can differ. A live pick keeps the indicator "live" while its result already shows
 * how it would end, and a rescued duel pairs "rescueWin" with "rescued".
 */
type PickResult = {indicator: EntryIndicator; result: ScoringResult};

/** Returns the opponent and the date of a game. Individual sports have an event instead of an opponent. */
function createGameInfoWithDate(performance: Performance, {clock}: World) {
  const date = clock.toIsoDate(performance.game.start);
  if (performance.game.league.individuals) {
    const event = createGameInfo(performance, {hasTrailingDash: false});
    const time = createText('pickSelection.playerBox.gameInfo.time', {date});
    // The first item is the separator.
    return createText('entries.header.namesSubtitle', {names: ['\n', event, time]});
  }
  const {isHome, opponent} = getOpponent(performance);
  return createText(`entries.game.info.${isHome ? 'home' : 'away'}`, {
    opponentAbbreviation: opponent.abbreviation,
    date,
  });
}

/**
 * A live game shows its progress as a percentage instead of a time: 0.456 becomes "46%".
 */
function formatGameClock(game: Game, {sports}: World) {
  if (game.status === 'closed') return 'Final';
  if (game.status === 'scheduled') return '';
  return `${Math.round(sports.getProgress(game) * 100)}%`;
}

/**
 * A duel calls this once for each athlete with the same pick result, so both elements show the
 * same indicator.
 */
function serializePickElement(
  performance: Performance,
  {indicator, result}: PickResult,
  world: World,
): SelectionElement {
  const {athlete, game} = performance;
  // The flat image data is split here: the photo and the number belong to the player, and the
  // remaining fields, such as colors and league, form the team.
  const {image, jerseyNumber, ...team} = createPlayerImage(athlete);
  return {
    player: {
      name: createText('entries.player.name', {firstName: athlete.firstName, lastName: athlete.lastName}),
      image,
      jerseyNumber,
    },
    team,
    game: {info: createGameInfoWithDate(performance, world)},
    scoring: {
      result,
      value: createText('entries.scoring.value', {value: world.sports.getCurrentValue(performance)}),
      unit: createText(getStatisticKey(performance, 'unit')),
      clock: createText('entries.game.clock', {clock: formatGameClock(game, world)}),
    },
    indicator,
  };
}

/** Returns the current or final result of a pick. Squad picks are neither correct nor incorrect. */
function getPickResult({question, choice}: EntryPick, {questions, sports}: World): PickResult {
  const isSquadPick = choice.side === 'squad';
  // The outcome is missing as long as the question is undecided. The checks below handle decided
  // questions first, and their order matters.
  const outcome = questions.getOutcome(question, choice.id);
  // This has to come before the general case, which would show a canceled duel as "canceled"
  // instead of rescued.
  if (outcome === 'canceled' && question.rival) return {indicator: 'rescueWin', result: 'rescued'};
  // A decided squad pick shows as a win whatever its outcome, because the squad's total counts and
  // not the single pick. Canceled squad picks go on to the next line.
  if (outcome && outcome !== 'canceled' && isSquadPick) return {indicator: 'win', result: 'none'};
  if (outcome) return {indicator: indicatorsByOutcome[outcome], result: outcome};

  // From here on there is no outcome. A game that is closed but has no outcome yet is treated like
  // one that hasn't started.
  if (question.performance.game.status !== 'live') return {indicator: 'none', result: 'none'};
  if (isSquadPick) return {indicator: 'live', result: 'none'};
  // The prediction uses the current values of the athletes. It affects only the result, and the
  // indicator stays "live" until there is a real outcome.
  const currentOutcome = questions.predictOutcome(question, choice.id, performance =>
    sports.getCurrentValue(performance),
  );
  return {indicator: 'live', result: currentOutcome ?? 'none'};
}

function serializePick(pick: EntryPick, world: World): ContestEntrySelection {
  const {question} = pick;
  const {performance, rival} = question;
  const result = getPickResult(pick, world);
  // The rival must come second, because the selectionIndex of a duel question refers to this
  // order: 0 is the performance's athlete and 1 is the rival.
  const performances = rival ? [performance, rival] : [performance];
  return {
    questionId: question.id,
    indicator: result.indicator,
    question: rival ? serializeDuelQuestion(pick, rival) : serializeLineQuestion(pick),
    elements: performances.map(each => serializePickElement(each, result, world)),
  };
}

function serializeLineQuestion({question, line, choice}: EntryPick): ContestEntrySelection['question'] {
  const {performance} = question;
  // Binary choices are recognized by the start of their side's name. They use their own title,
  // which names the choice through binaryType.
  const isBinary = choice.side.startsWith('binary');
  return {
    _id: question.id,
    renderType: choice.side === 'squad' ? 'squad' : 'playerMultiLine',
    title: createText(getQuestionTitleKey(performance.period, isBinary), {
      line: line.value,
      type: isOverSide(choice) ? 'over' : 'under',
      statistic: createText(getStatisticKey(performance)),
      ...(isBinary && {binaryType: `pickSelection.choiceTitles.multiLine.${choice.side}-wheelsSummary`}),
      ...(performance.period !== 'fullGame' && {
        periodClassifier: createText(`entries.periodClassifiers.${performance.period}`),
      }),
    }),
  };
}

/**
 * Binary takes precedence over the period, so a binary question about part of a game has the same
 * title key as one about the full game.
 */
function getQuestionTitleKey(period: string, isBinary: boolean) {
  if (isBinary) return 'entries.question.title.binary';
  return `entries.question.title.${period === 'fullGame' ? 'overUnder' : 'overUnderTimed'}`;
}

/**
 * In a duel, the side "under" stands for the rival and any other side for the performance's own
 * athlete. Without a rival, "under" is an ordinary choice, hence the first check.
 */
const isRivalPicked = ({question, choice}: EntryPick) =>
  question.rival !== undefined && choice.side === 'under';

/**
 * The assertion holds because isRivalPicked is true only if there is a rival.
 */
const getPickedAthlete = (pick: EntryPick) =>
  (isRivalPicked(pick) ? pick.question.rival! : pick.question.performance).athlete;

function serializeDuelQuestion(pick: EntryPick, rival: Performance): ContestEntrySelection['question'] {
  const {question} = pick;
  const {performance} = question;
  // This is the athlete who was not picked, the reverse of getPickedAthlete, since the title names
  // the opponent.
  const {firstName, lastName} = (isRivalPicked(pick) ? performance : rival).athlete;
  return {
    _id: question.id,
    renderType: 'matchups',
    selectionIndex: Number(isRivalPicked(pick)),
    title: createText('entries.question.title.matchup', {
      statistic: createText(getStatisticKey(performance)),
      opponent: {name: createText('entries.player.name', {firstName, lastName})},
    }),
    leagueIcon: createLeagueIcon(performance.game.league.id),
  };
}

/**
 * Tied, canceled and undecided picks don't count.
 */
const countCorrectPicks = ({picks}: Entry, {questions}: World) =>
  picks.filter(({question, choice}) => questions.getOutcome(question, choice.id) === 'correct').length;

/**
 * Covers the plain "win" as well as special ones such as "rescueWin". Lowercasing is needed
 * because those end in "Win".
 */
const isWon = ({indicator}: Entry) => indicator.toLowerCase().endsWith('win');

/** Returns the payout of a settled entry, or the maximum payout of an open one. */
function createPayoutText(entry: Entry, world: World) {
  const {settledAt, payout, indicator, picks, fee, prizeType, paytable, spin, thresholds} = entry;
  const totalPicks = picks.length;
  if (settledAt === undefined) {
    // Thresholds have to be in ascending order, because the last one is taken as the highest:
    // multipliers 2, 3 and 5 give 5. Without thresholds, the paytable of the spin replaces that of
    // the entry.
    const maxMultiplier = thresholds?.at(-1)?.multiplier ?? getMaxMultiplier(spin?.paytable ?? paytable);
    const maxPayout = calculatePayout(fee, maxMultiplier);
    if (prizeType !== 'flex') return createHeaderText('payout', {payout: maxPayout});
    // The maximum of a flex entry assumes that all picks are correct, so both counts are the same.
    return createHeaderText('payoutFlex', {payout: maxPayout, correctPicks: totalPicks, totalPicks});
  }
  // This check comes before the special wins, so an entry that pays nothing is shown as a loss
  // whatever its indicator says.
  if (!payout) return createHeaderText('loss', {});
  // Redemption and safety net wins state how many picks were correct. Other wins, including flex
  // ones, show only the amount.
  if (indicator === 'redemptionWin') {
    const correctPicks = countCorrectPicks(entry, world);
    return createHeaderText('payoutRedemption', {payout, correctPicks, totalPicks});
  }
  if (indicator === 'safetyNetWin') {
    const correctPicks = countCorrectPicks(entry, world);
    return createHeaderText('payoutSafetyNet', {payout, correctPicks, totalPicks});
  }
  return createHeaderText('payout', {payout});
}

/**
 * The spin is checked first because its paytable determines the multiplier in the title. Entries
 * with thresholds show the title alone.
 */
function createEntryTitle({contest: {title}, spin, thresholds, paytable}: Entry) {
  if (spin) return createHeaderText('wheelsTitle', {title, multiplier: getMaxMultiplier(spin.paytable)});
  if (thresholds) return createHeaderText('title', {title});
  return createHeaderText('multiLineTitle', {title, maxMultiplier: getMaxMultiplier(paytable)});
}

/** Translation keys for the messages that explain special wins. */
const explainerKeys: {[indicator in EntryIndicator]?: string} = {
  redemptionWin: 'redemptionExplained',
  rescueWin: 'rescueExplainer',
  safetyNetWin: 'safetyNetWin',
  freeCoverageWin: 'freeCoverageWin',
};

function serializeHeader(entry: Entry, world: World): ContestEntryHeader {
  const {fee, payout, picks, spin, thresholds, settledAt, reward, indicator} = entry;
  // In a duel this is the athlete the player chose, who may be the rival.
  const lastNames = picks.map(pick => getPickedAthlete(pick).lastName);
  const isOpen = settledAt === undefined;
  // Ordinary indicators have no key here, which leaves entryExplainer undefined.
  const explainerKey = explainerKeys[indicator];
  // An open entry is labeled with its maximum payout unless it has a spin, and the payout range
  // appears only while an entry with thresholds is open. The entry multiplier is rounded to two
  // decimals, so a payout of 10 for a fee of 3 gives 3.33. A boost of 1.1 becomes 10 percent, and
  // rounding removes the floating-point remainder of the subtraction.
  return {
    title: createEntryTitle(entry),
    // The first item is the separator.
    subtitle: createHeaderText('namesSubtitle', {names: [', ', ...lastNames]}),
    entry: createHeaderText('entry', {entryFee: fee}),
    payoutHeader: createText(isOpen && !spin ? 'entries.maxPayout' : 'entries.payout'),
    payout: createPayoutText(entry, world),
    ...(thresholds &&
      isOpen && {
        payoutRange: createHeaderText('payoutRange', {
          minPay: calculatePayout(fee, thresholds[0]!.multiplier),
          maxPay: calculatePayout(fee, thresholds.at(-1)!.multiplier),
        }),
      }),
    entryExplainer: explainerKey
      ? createHeaderText(explainerKey, {
          correctPicks: countCorrectPicks(entry, world),
          totalPicks: picks.length,
          entryMultiplier: Math.round((payout / fee) * 100) / 100,
        })
      : undefined,
    ...(reward?.boost && {
      rewardTitle: createHeaderText('rewards.boostTitle', {}),
      rewardInfo: createHeaderText('rewards.boostAmount', {
        boostAmount: Math.round((reward.boost - 1) * 100),
      }),
    }),
  };
}

function serializeProgressBar({picks, thresholds = [], indicator}: Entry, {sports}: World): EntryProgressBar {
  // All picks add to one total, including those whose games are still live.
  const total = picks.reduce((sum, {question}) => sum + sports.getCurrentValue(question.performance), 0);
  // The first pick's statistic names the whole bar, so the entry needs at least one pick and the
  // picks should share a statistic.
  return {
    title: createText('entries.squad.statTitle', {statText: getStatisticKey(picks[0]!.question.performance)}),
    indicator,
    levels: thresholds.map(({start, multiplier}, i) => {
      // The first level starts from zero, and each later one where the level before it ends.
      const previousStart = thresholds[i - 1]?.start ?? 0;
      // Each level fills only within its own span. With thresholds at 50 and 80 and a total of 65,
      // the first level gets 65 / 50, capped at 1, and the second (65 - 50) / 30 = 0.5. The starts
      // must increase strictly, since their difference is the divisor.
      const progress = Math.min(1, Math.max(0, (total - previousStart) / (start - previousStart)));
      return {threshold: start, multiplier, progress};
    }),
  };
}

export function serializeEntry(entry: Entry, world: World): ContestEntry {
  const {id, contest, player, status, indicator, prizeType, reward, paytable, fee, picks, spin} = entry;
  // Squads pay by thresholds, so they get a progress bar and a summary in place of the payout
  // table.
  const isSquad = contest.type === 'squad';
  // The client backend calls entries pending for a second, even if the contest service has already accepted them.
  const isNew = world.clock.now < entry.createdAt + second;
  // Payout rows run from the most correct answers to the fewest. The spin's paytable wins over the
  // entry's own, as in the header, so that both show the same amounts.
  return {
    _id: id,
    contestId: contest.id,
    userId: player.id,
    user: serializeUser(player),
    type: contest.type as EntryTypes,
    contestRenderType: contest.renderType,
    status: isNew ? 'pending' : status,
    indicator,
    entryPrizeType: prizeType,
    appliedReward: reward?.type,
    createdAt: world.clock.toIsoDate(entry.createdAt),
    header: serializeHeader(entry, world),
    ...(!isSquad && {
      entryPayouts: Object.values(spin?.paytable ?? paytable ?? {})
        .toSorted((a, b) => b.correctAnswers - a.correctAnswers)
        .map(({correctAnswers, eligibleAnswers, multiplier}) => ({
          correctAnswers,
          totalAnswers: eligibleAnswers,
          payout: calculatePayout(fee, multiplier),
        })),
    }),
    selections: picks.map(pick => serializePick(pick, world)),
    ...(isSquad && {
      progressBar: serializeProgressBar(entry, world),
      summary: {
        title: createText('entries.squad.summaryTitle', {
          statText: getStatisticKey(picks[0]!.question.performance),
        }),
        indicator: isWon(entry) ? 'win' : 'none',
      },
    }),
    footer: {
      timestamp: createText('entries.footer.timestamp', {date: world.clock.toIsoDate(entry.createdAt)}),
    },
  };
}

/** Units of time and their length in minutes. */
const ageUnits = [
  ['weeks', 7 * 24 * 60],
  ['days', 24 * 60],
  ['hours', 60],
  ['minutes', 1],
] as const;

function createAgeText(milliseconds: number) {
  // Ages below one minute count as one minute. This also guarantees that the search below finds a
  // unit.
  const minutes = Math.max(1, Math.floor(milliseconds / 60_000));
  // The units are listed from longest to shortest, so the first match is the largest that fits. An
  // age of 1,560 minutes skips weeks, matches days and gives a count of 1, which selects the key
  // "days_one".
  const [unit, length] = ageUnits.find(candidate => minutes >= candidate[1])!;
  const count = Math.floor(minutes / length);
  return createText(`community.entryAge.${unit}${count === 1 ? '_one' : ''}`, {count});
}

export function serializeSpin(entry: Entry, world: World): RecentSpin {
  // This is the best multiplier on the wheel that was spun. It is shown in the prize's title and
  // chooses the color, which changes at 10.
  const multiplier = getMaxMultiplier(entry.spin?.paytable);
  return {
    ...serializeEntry(entry, world),
    prize: {
      title: createText('community.recentSpins.spinText', {multiplier}),
      color: multiplier >= 10 ? '#FACC15' : '#22D3EE',
    },
    entryAgeTitle: createAgeText(world.clock.now - entry.createdAt),
  };
}

/**
 * A free question has either a game or a quiz. These types select the matching half of the union,
 * so each serializer can use its field without checks.
 */
type ScoreQuestion = Extract<FreeQuestion, {game: object}>;
type QuizQuestion = Extract<FreeQuestion, {quiz: object}>;

function serializeScorePick(entry: FreeEntry, question: ScoreQuestion, world: World): GameScorePick {
  const {sports, clock} = world;
  const {game, id} = question;
  // The calculation receives all answers of the entry, not just the one to this question.
  const points = world.freeContests.calculatePoints(entry.contest, question, entry.answers);
  // Before the start there is no scoreboard at all, which keeps a scheduled game distinct from one
  // that stands at 0:0.
  const hasStarted = game.status !== 'scheduled';
  // The indicator is looked up by the game's own status, not the contest's, so one pick can be
  // final while others are still live. A closed game without points is a loss.
  return {
    questionId: id,
    selection: entry.answers[id] as GameScoreAnswer,
    indicator: ({scheduled: 'none', live: 'live', closed: points ? 'win' : 'lose'} as const)[game.status],
    scoring: createHeaderText('score', {score: points}),
    clock: createText('entries.game.clock', {clock: formatGameClock(game, world)}),
    game: {...serializeGame(game, clock), ...(hasStarted && {scoreboard: {status: game.status}})},
    ...(hasStarted && {
      scoreboard: {
        [game.home.id]: sports.getScore(game, game.home),
        [game.away.id]: sports.getScore(game, game.away),
      },
    }),
  };
}

function serializeQuizPick(entry: FreeEntry, question: QuizQuestion, {freeContests}: World): MultiSportPick {
  const {quiz, id} = question;
  const answer = entry.answers[id] as MultiSportAnswer;
  const points = freeContests.calculatePoints(entry.contest, question, entry.answers);
  const isClosed = freeContests.getStatus(entry.contest) === 'closed';
  // A pick counts as correct only after the contest has closed. Until then isCorrect is false even
  // for a right answer, which avoids giving the solution away.
  const isCorrect = isClosed && isCorrectAnswer(question, answer);
  const finalIndicator = isCorrect ? 'win' : 'lose';
  // A multiple-choice answer holds only an ID, so its title is found by creating the ID of each
  // choice again. Other answers contain the value to show.
  const selectionTitle =
    'choices' in quiz
      ? quiz.choices.find((_, i) => getChoiceId(question, i) === answer.choiceId)
      : answer.choiceValue;
  // Unlike score picks, quiz picks are never "live": their indicator stays "none" until the
  // contest closes. The correct answer is included only from then on.
  return {
    questionId: id,
    selection: answer,
    indicator: isClosed ? finalIndicator : 'none',
    scoring: createHeaderText('score', {score: points}),
    trackingTitle: quiz.tracking,
    selectionTitle: selectionTitle ?? '',
    isCorrect,
    ...(isClosed && {
      correctChoiceTitle: createText('multiSport.tracking.finalAnswer', {
        answer: 'choices' in quiz ? quiz.choices[quiz.answer] : String(quiz.answer),
      }),
    }),
    points: createText('multiSport.tracking.points', {points}),
  };
}

/**
 * Fills header fields that have nothing to show yet. Entries share this one object, so it must not
 * be modified.
 */
const emptyText = createHeaderText('none', {});

/**
 * Any status other than "upcoming" and "active" is treated as finished, and then only the winnings
 * decide.
 */
function getFreeEntryIndicator(status: EntryStatus, winnings: number): EntryIndicator {
  if (status === 'upcoming') return 'none';
  if (status === 'active') return 'live';
  return winnings ? 'win' : 'lose';
}

export function serializeFreeEntry(entry: FreeEntry, world: World): ContestEntry {
  const {freeContests, clock} = world;
  const {contest, player, winnings} = entry;
  const status = freeContests.getStatus(contest);
  const standings = freeContests.getStandings(contest);
  const score = freeContests.calculateScore(entry);
  // Entries with the same score share a place, and the next place skips accordingly. If two
  // entries have 10 points and three have 8, those with 8 have two better entries and are all in
  // place 3.
  const betterEntries = standings.filter(group => group.score > score).flatMap(({entries}) => entries);
  const total = freeContests.getEntries(contest).length;
  // The render type decides which list of selections the entry gets. Only one of the two is
  // present.
  const isGameScore = contest.seed.renderType === 'gameScore';
  const hasStarted = status !== 'upcoming';
  // The payout shows the whole prize pool as long as the entry has no winnings, even after a loss.
  // The flatMap calls below drop questions of the other kind and narrow the type at the same time.
  return {
    _id: entry.id,
    contestId: contest.seed.id,
    userId: player.id,
    user: serializeUser(player),
    type: 'pickEm',
    contestRenderType: contest.seed.renderType,
    status,
    indicator: getFreeEntryIndicator(status, winnings),
    createdAt: clock.toIsoDate(entry.createdAt),
    header: {
      title: createHeaderText('title', {title: contest.seed.title}),
      subtitle: createHeaderText('subtitle', {subtitle: contest.seed.subtitle}),
      entry: createHeaderText('freeEntry', {}),
      payoutHeader: createText('entries.prizePayout'),
      payout: createHeaderText('payout', {payout: winnings || freeContests.getPrizePool(contest)}),
      score: hasStarted ? createHeaderText('score', {score}) : emptyText,
      standing: hasStarted
        ? createHeaderText('standing', {place: betterEntries.length + 1, total})
        : emptyText,
      winnings: winnings ? createHeaderText('winnings', {winnings}) : emptyText,
      ...(!isGameScore && {
        scoreMax: createHeaderText('maxScore', {score, maxScore: freeContests.getMaxScore(contest)}),
      }),
    },
    ...(isGameScore && {
      gameScoreSelections: contest.questions.flatMap(question =>
        question.game ? [serializeScorePick(entry, question, world)] : [],
      ),
    }),
    ...(!isGameScore && {
      multiSportSelections: contest.questions.flatMap(question =>
        question.quiz ? [serializeQuizPick(entry, question, world)] : [],
      ),
    }),
    pass: contest.pass,
    footer: {timestamp: createText('entries.footer.timestamp', {date: clock.toIsoDate(entry.createdAt)})},
  };
}
