/*
 * Runs the free contests, from opening a round to paying its winners. Scheduling a round builds
 * its questions, enters the bots and queues callbacks on the simulated clock for leaderboard
 * updates, the status change and the payout. Entries from all rounds share one list and are
 * filtered by contest. Points and standings are never stored but recalculated from the current
 * answers and game scores, so changing an answer changes the next result. Only the winnings are
 * saved on the entry, when the contest finishes.
 */
import type {EntryStatus} from '@/constants/schema';
import type {ContestPrize, FreeEntrySelections, GameScoreAnswer, MultiSportAnswer} from '@/services/records';

import {contestSeeds, type ContestSeed} from '../data/contests';
import {quiz, type QuizQuestion} from '../data/quiz';
import {ApiError} from '../apiError';
import {hour, minute, second, type Clock} from './clock';
import type {Events} from './events';
import type {Money} from './money';
import type {Player, Players} from './players';
import {Random} from './random';
import type {Game, Sports} from './sports';

/** Either a game whose score players predict, or a quiz question. */
export type FreeQuestion = {id: string} & (
  {game: Game; quiz?: undefined} | {quiz: QuizQuestion; game?: undefined}
);

type QuizFreeQuestion = Extract<FreeQuestion, {quiz: object}>;

export type FreeEntry = {
  id: string;
  contest: FreeContest;
  player: Player;
  answers: FreeEntrySelections;
  createdAt: number;
  /**
   * In cents. Stays 0 until the contest finishes, and also afterwards for entries that didn't
   * lead.
   */
  winnings: number;
};

export type FreeContest = {
  seed: ContestSeed;
  questions: FreeQuestion[];
  /** Players can submit and edit entries until this time. */
  start: number;
  end: number;
  prizes: ContestPrize[];
  /** Version of the leaderboard. Increases with each update. */
  pass: number;
};

type FreeKind = 'gameScore' | 'multiSport';

/**
 * `max` must equal `outcome` plus `exactScore`, because `calculatePoints` adds those two while the
 * perfect score is based on `max`.
 */
export const scoring = {exactScore: 5, outcome: 3, max: 8, wrong: 0};
const pointsPerAnswer = 10;
const maxEntriesPerPlayer = 1;

export class FreeContests {
  readonly all: FreeContest[] = [];
  readonly entries: FreeEntry[] = [];

  constructor(
    private clock: Clock,
    private sports: Sports,
    private accounts: Players,
    private money: Money,
    private events: Events,
  ) {}

  /** Keeps one round open for entries. When entries close, the next round opens. */
  startRounds(kind: FreeKind, round = 1) {
    // The first round keeps the plain seed ID, and later rounds get "-2", "-3" and so on.
    const contest = this.scheduleRound(kind, round > 1 ? `-${round}` : '');
    // The next round is created only when this one starts, so its games and times are based on the
    // clock at that moment.
    this.clock.scheduleAt(contest.start, () => this.startRounds(kind, round + 1));
    return contest;
  }

  /** Opens a round with entries from all bots, and schedules its updates. */
  scheduleRound(kind: FreeKind, idSuffix: string) {
    // Copies the seed so that the shared one keeps its ID. Each round needs its own ID because
    // `find` returns the first match.
    const seed = {...contestSeeds[kind], id: contestSeeds[kind].id + idSuffix};
    const contest = kind === 'gameScore' ? this.createGameScoreContest(seed) : this.createQuizContest(seed);
    this.all.push(contest);
    const bots = this.accounts.all.filter(({isBot}) => isBot);
    // Bots must enter now, while the start is still ahead, since `submit` rejects entries from the
    // start onwards. Bots that sign up later don't join this round.
    for (const bot of bots) this.submitRandomEntry(contest, bot);
    // Fractions of the contest's duration. A four-hour quiz updates at its start, after 72 minutes
    // and after 144 minutes; `finish` sends the last update.
    for (const progress of [0, 0.3, 0.6]) {
      const time = contest.start + progress * (contest.end - contest.start);
      this.clock.scheduleAt(time, () => this.updateLeaderboard(contest));
    }
    this.clock.scheduleAt(contest.start, () => this.emitStatusUpdate(contest));
    this.clock.scheduleAt(contest.end, () => this.finish(contest));
    this.events.emit('contestUpdated', {});
    return contest;
  }

  private createGameScoreContest(seed: ContestSeed): FreeContest {
    // Sorted by start so that the first game sets the entry deadline, before any of the games
    // begins. At least one upcoming game must exist.
    const games = this.sports.games
      .filter(({league, start}) => league.id === 'epl' && start > this.clock.now)
      .sort((a, b) => a.start - b.start);
    return {
      seed,
      pass: 1,
      questions: games.map(game => ({id: `${seed.id}-${game.id}`, game})),
      start: games[0]!.start,
      end: Math.max(...games.map(({end}) => end)),
      prizes: [
        {type: 'jackpot', prize: 10_000_00, minEligibleScore: games.length * scoring.max},
        {type: 'tournament', prize: 500_00},
      ],
    };
  }

  private createQuizContest(seed: ContestSeed): FreeContest {
    // Five hours from now, rounded to the nearest whole minute: a round created at 10:00:40 starts
    // at 15:01:00.
    const start = Math.round((this.clock.now + 5 * hour) / minute) * minute;
    return {
      seed,
      pass: 1,
      questions: quiz.map((question, i) => ({id: `${seed.id}-${i + 1}`, quiz: question})),
      start,
      end: start + 4 * hour,
      prizes: [
        {type: 'jackpot', prize: 25_000_00},
        {type: 'tournament', prize: 1_000_00},
      ],
    };
  }

  submitRandomEntry(contest: FreeContest, player: Player) {
    // Seeding with both IDs gives a player different answers in different rounds. The generator is
    // shared by all questions, so reordering them changes the answers.
    const random = new Random(`${player.id} ${contest.seed.id}`);
    const answers = contest.questions.map(question => [question.id, createRandomAnswer(question, random)]);
    return this.submit(contest, player, Object.fromEntries(answers));
  }

  find(id: string) {
    return this.all.find(({seed}) => seed.id === id);
  }

  getStatus({start, end}: FreeContest): EntryStatus {
    // The start itself already counts as active and the end as closed. `submit` and `edit` use the
    // same boundary.
    if (this.clock.now < start) return 'upcoming';
    return this.clock.now < end ? 'active' : 'closed';
  }

  submit(contest: FreeContest, player: Player, answers: FreeEntrySelections) {
    if (this.clock.now >= contest.start) throw new ApiError(400, 'contest.17', 'The registration has ended');
    const existingEntries = this.getEntries(contest).filter(entry => entry.player === player);
    if (existingEntries.length >= maxEntriesPerPlayer) {
      throw new ApiError(400, 'contest.15', 'The player already has an entry');
    }
    this.checkAnswers(contest, answers);
    // Derived from the list's length, so removing entries would lead to duplicate IDs.
    const id = `f${this.entries.length + 1}`;
    const entry: FreeEntry = {id, contest, player, answers, createdAt: this.clock.now, winnings: 0};
    this.entries.push(entry);
    return entry;
  }

  edit(contest: FreeContest, player: Player, entryId: string, answers: FreeEntrySelections) {
    const entry = this.getEntries(contest).find(({id}) => id === entryId);
    // An unknown ID and another player's entry give the same error, and this check comes before
    // the deadline check.
    if (entry?.player !== player) throw new ApiError(404, 'contest.23', 'The player has no such entry');
    if (this.clock.now >= contest.start) throw new ApiError(400, 'contest.17', 'The registration has ended');
    this.checkAnswers(contest, answers);
    entry.answers = answers;
  }

  private checkAnswers({questions}: FreeContest, answers: FreeEntrySelections) {
    const isComplete = questions.every(({id, game}) => {
      const answer = answers?.[id];
      if (!answer) return false;
      if (!game) return 'choiceId' in answer || 'choiceValue' in answer;
      // Both teams need a prediction. Checking for an integer rather than a truthy value lets 0
      // through.
      return [game.home, game.away].every(team => Number.isInteger((answer as GameScoreAnswer)[team.id]));
    });
    if (!isComplete) throw new ApiError(400, 'contest.13', 'An answer is missing');
  }

  getEntries(contest: FreeContest) {
    return this.entries.filter(entry => entry.contest === contest);
  }

  /** Returns the current points for an answer. Uses the current score for live games. */
  calculatePoints(contest: FreeContest, question: FreeQuestion, answers: FreeEntrySelections) {
    const answer = answers[question.id];
    if (!answer) return 0;
    if (question.quiz) {
      // Quiz answers earn nothing until the contest closes, so a live quiz leaderboard shows 0 for
      // everyone. `finish` is scheduled for the exact end, when the status is already closed.
      const isCorrect = this.getStatus(contest) === 'closed' && isCorrectAnswer(question, answer);
      return isCorrect ? pointsPerAnswer : 0;
    }
    const {game} = question;
    // Before the game starts, even a predicted draw earns nothing.
    if (game.status === 'scheduled') return 0;
    const homeScore = this.sports.getScore(game, game.home);
    const awayScore = this.sports.getScore(game, game.away);
    const prediction = answer as GameScoreAnswer;
    const predictedHomeScore = prediction[game.home.id] ?? 0;
    const predictedAwayScore = prediction[game.away.id] ?? 0;
    // The sign is 1 for a home win, 0 for a draw and -1 for an away win. For a 2–1 prediction, a
    // final score of 2–1 earns 8 points, 3–1 earns 3, and 1–1 earns 0.
    const hasCorrectOutcome =
      Math.sign(homeScore - awayScore) === Math.sign(predictedHomeScore - predictedAwayScore);
    if (!hasCorrectOutcome) return scoring.wrong;
    const isExact = homeScore === predictedHomeScore && awayScore === predictedAwayScore;
    return scoring.outcome + (isExact ? scoring.exactScore : 0);
  }

  calculateScore({contest, answers}: FreeEntry) {
    return contest.questions.reduce(
      (sum, question) => sum + this.calculatePoints(contest, question, answers),
      0,
    );
  }

  /** Groups the entries by score, highest first. */
  getStandings(contest: FreeContest) {
    const entriesByScore = new Map<number, FreeEntry[]>();
    for (const entry of this.getEntries(contest)) {
      const score = this.calculateScore(entry);
      entriesByScore.set(score, [...(entriesByScore.get(score) ?? []), entry]);
    }
    // Scores of 8, 3 and 8 become two groups: 8 with two entries, then 3 with one. Tied entries
    // stay in submission order, and a contest without entries gives an empty list.
    return [...entriesByScore].sort(([a], [b]) => b - a).map(([score, entries]) => ({score, entries}));
  }

  getMaxScore({questions}: FreeContest) {
    return questions.reduce((sum, {game}) => sum + (game ? scoring.max : pointsPerAnswer), 0);
  }

  /** Returns the amount that the leaders share. Includes the jackpot if their score is perfect. */
  getPrizePool(contest: FreeContest) {
    // Without entries the leading score is undefined, so the jackpot is left out.
    const isPerfect = this.getStandings(contest)[0]?.score === this.getMaxScore(contest);
    return contest.prizes
      .filter(({type}) => type === 'tournament' || isPerfect)
      .reduce((sum, {prize}) => sum + prize, 0);
  }

  /** Makes all answers of the entry correct or incorrect, and then ends its contest. */
  settle(entry: FreeEntry, isWin: boolean) {
    const {questions, end} = entry.contest;
    const answers = questions.map(question => [question.id, this.createSettledAnswer(question, isWin)]);
    // Written directly, because `edit` would refuse changes after the start. This must happen
    // before the clock advances, since `finish` reads the answers.
    entry.answers = Object.fromEntries(answers);
    this.clock.advance(Math.max(0, end - this.clock.now) + second);
  }

  private createSettledAnswer(question: FreeQuestion, isCorrect: boolean) {
    if (question.quiz) {
      const {answer} = question.quiz;
      // One past the correct answer is wrong for numeric questions. For choices,
      // `createQuizAnswer` wraps it around: with four choices, index 3 becomes 0.
      return createQuizAnswer(question, isCorrect ? answer : answer + 1);
    }
    const {home, away} = question.game;
    const homeScore = this.sports.getScore(question.game, home, 1);
    const awayScore = this.sports.getScore(question.game, away, 1);
    // Swapping the scores and adding one always predicts the wrong outcome: 2–1 becomes 1–3, 1–1
    // becomes 1–2, and 0–1 becomes 1–1.
    return isCorrect
      ? {[home.id]: homeScore, [away.id]: awayScore}
      : {[home.id]: awayScore, [away.id]: homeScore + 1};
  }

  private finish(contest: FreeContest) {
    const winners = this.getStandings(contest)[0]?.entries ?? [];
    // Rounded down to whole cents, so three winners of 1,000_00 get 333_33 each and one cent isn't
    // paid. Without winners the division gives Infinity, but the loop below doesn't run.
    const winnings = Math.floor(this.getPrizePool(contest) / winners.length);
    for (const entry of winners) {
      entry.winnings = winnings;
      this.money.payWinnings(entry.player.id, winnings, `${contest.seed.title} Winnings`);
    }
    // Sent after the payout so that listeners that react immediately see the final winnings.
    this.updateLeaderboard(contest);
    this.emitStatusUpdate(contest);
  }

  private updateLeaderboard(contest: FreeContest) {
    // Raised before the event so that it carries the new version. The first update of a contest
    // therefore has pass 2.
    contest.pass += 1;
    this.events.emit('leaderboardCreatedEvent', {
      contestId: contest.seed.id,
      pass: String(contest.pass),
      changedQuestionIds: contest.questions.map(({id}) => id),
    });
  }

  private emitStatusUpdate({seed}: FreeContest) {
    this.events.emit('contestStatusUpdated', {contestId: seed.id});
  }
}

function createRandomAnswer(question: FreeQuestion, random: Random) {
  if (question.game) {
    const {home, away} = question.game;
    return {[home.id]: random.integer(0, 3), [away.id]: random.integer(0, 3)};
  }
  const {quiz: quizQuestion} = question;
  const isCorrect = random.next() < 0.4;
  if (isCorrect) return createQuizAnswer(question, quizQuestion.answer);
  // This pick can still hit the correct answer, so the share of correct answers ends up above 40%.
  const randomAnswer =
    'choices' in quizQuestion
      ? random.integer(0, quizQuestion.choices.length - 1)
      : quizQuestion.answer + random.integer(-5, 5);
  return createQuizAnswer(question, randomAnswer);
}

/** @param answer Index of the choice, or the answer itself for questions without choices. */
function createQuizAnswer(question: QuizFreeQuestion, answer: number): MultiSportAnswer {
  const {quiz: quizQuestion} = question;
  if (!('choices' in quizQuestion)) return {choiceValue: String(answer)};
  return {choiceId: getChoiceId(question, answer % quizQuestion.choices.length)};
}

/**
 * Choice numbers in IDs start at 1, so index 0 gives "-c1". Creating and checking answers both
 * rely on this format.
 */
export const getChoiceId = ({id}: FreeQuestion, index: number) => `${id}-c${index + 1}`;

export function isCorrectAnswer(question: FreeQuestion, answer: MultiSportAnswer | GameScoreAnswer) {
  if (!question.quiz) return false;
  const {answer: correctAnswer} = question.quiz;
  // Numeric answers are compared as strings, so "12" matches 12 but "12.0" doesn't.
  return 'choices' in question.quiz
    ? answer.choiceId === getChoiceId(question, correctAnswer)
    : answer.choiceValue === String(correctAnswer);
}
