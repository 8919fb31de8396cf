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

export type FreeQuestion = {id: string} & (
  {game: Game; quiz?: undefined} | {quiz: QuizQuestion; game?: undefined}
);

export type FreeEntry = {
  id: string;
  contest: FreeContest;
  player: Player;
  answers: FreeEntrySelections;
  created: number;
  winnings: number;
};

export type FreeContest = {
  seed: ContestSeed;
  questions: FreeQuestion[];
  /** When registration ends. */
  start: number;
  end: number;
  prizes: ContestPrize[];
  /** Rises with every new standings. */
  pass: number;
};

type FreeKind = 'gameScore' | 'multiSport';

export const scoring = {exactScore: 5, outcome: 3, max: 8, wrong: 0};
const pointsPerAnswer = 10;
const maximumEntries = 1;

/** Free contests: everybody's answers, the points for them, and who wins the pot. */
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

  /** There is always a round of each kind to enter: when one starts, the next opens. */
  startRounds(kind: FreeKind, round = 1) {
    const contest = this.scheduleRound(kind, round > 1 ? `-${round}` : '');
    this.clock.at(contest.start, () => this.startRounds(kind, round + 1));
    return contest;
  }

  /** A single round, from its opening to its end. */
  scheduleRound(kind: FreeKind, suffix: string) {
    const seed = {...contestSeeds[kind], id: contestSeeds[kind].id + suffix};
    const contest = kind === 'gameScore' ? this.scoreContest(seed) : this.quizContest(seed);
    this.all.push(contest);
    for (const player of this.accounts.all.filter(({isBot}) => isBot))
      this.submitRandomEntry(contest, player);
    for (const part of [0, 0.3, 0.6]) {
      this.clock.at(contest.start + part * (contest.end - contest.start), () => this.rank(contest));
    }
    this.clock.at(contest.start, () => this.events.emit('contestStatusUpdated', {contestId: seed.id}));
    this.clock.at(contest.end, () => this.finish(contest));
    this.events.emit('contestUpdated', {});
    return contest;
  }

  private scoreContest(seed: ContestSeed): FreeContest {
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

  private quizContest(seed: ContestSeed): FreeContest {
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

  /** Answers by guesswork. */
  submitRandomEntry(contest: FreeContest, player: Player) {
    return this.submit(contest, player, this.guess(contest, `${player.id} ${contest.seed.id}`));
  }

  private guess({questions}: FreeContest, name: string): FreeEntrySelections {
    const random = new Random(name);
    return Object.fromEntries(
      questions.map(question => {
        if (question.game) {
          const {home, away} = question.game;
          return [question.id, {[home.id]: random.integer(0, 3), [away.id]: random.integer(0, 3)}];
        }
        const {answer} = question.quiz;
        const knows = random.next() < 0.4;
        return [
          question.id,
          'choices' in question.quiz
            ? {
                choiceId: choiceId(
                  question,
                  knows ? answer : random.integer(0, question.quiz.choices.length - 1),
                ),
              }
            : {choiceValue: String(knows ? answer : answer + random.integer(-5, 5))},
        ];
      }),
    );
  }

  find(id: string) {
    return this.all.find(({seed}) => seed.id === id);
  }

  getStatus({start, end}: FreeContest): EntryStatus {
    if (this.clock.now < start) return 'upcoming';
    return this.clock.now < end ? 'active' : 'closed';
  }

  submit(contest: FreeContest, player: Player, answers: FreeEntrySelections) {
    if (this.clock.now >= contest.start) throw new ApiError(400, 'contest.17', 'Registration has ended');
    const own = this.getEntries(contest).filter(entry => entry.player === player);
    if (own.length >= maximumEntries) throw new ApiError(400, 'contest.15', 'Entered already');
    this.check(contest, answers);
    const id = `f${this.entries.length + 1}`;
    const entry = {id, contest, player, answers, created: this.clock.now, winnings: 0};
    this.entries.push(entry);
    return entry;
  }

  edit(contest: FreeContest, player: Player, entryId: string, answers: FreeEntrySelections) {
    const entry = this.getEntries(contest).find(({id}) => id === entryId);
    if (entry?.player !== player) throw new ApiError(404, 'contest.23', 'No such entry');
    if (this.clock.now >= contest.start) throw new ApiError(400, 'contest.17', 'Registration has ended');
    this.check(contest, answers);
    entry.answers = answers;
  }

  private check({questions}: FreeContest, answers: FreeEntrySelections) {
    const isComplete = questions.every(({id, game}) => {
      const answer = answers?.[id];
      if (!answer) return false;
      if (!game) return 'choiceId' in answer || 'choiceValue' in answer;
      return [game.home, game.away].every(team => Number.isInteger((answer as GameScoreAnswer)[team.id]));
    });
    if (!isComplete) throw new ApiError(400, 'contest.13', 'An answer is missing');
  }

  getEntries(contest: FreeContest) {
    return this.entries.filter(entry => entry.contest === contest);
  }

  /** Points of one answer as things stand; none before its game has begun. */
  calculatePoints(contest: FreeContest, question: FreeQuestion, answers: FreeEntrySelections) {
    const answer = answers[question.id];
    if (!answer) return 0;
    if (question.quiz) {
      return this.getStatus(contest) === 'closed' && isCorrectAnswer(question, answer) ? pointsPerAnswer : 0;
    }
    const {game} = question;
    if (game.status === 'scheduled') return 0;
    const [home, away] = [game.home, game.away].map(team => this.sports.getScore(game, team)) as [
      number,
      number,
    ];
    const [guessedHome, guessedAway] = [game.home, game.away].map(
      team => (answer as GameScoreAnswer)[team.id] ?? 0,
    ) as [number, number];
    if (Math.sign(home - away) !== Math.sign(guessedHome - guessedAway)) return scoring.wrong;
    const isExact = home === guessedHome && away === guessedAway;
    return scoring.outcome + (isExact ? scoring.exactScore : 0);
  }

  calculateScore({contest, answers}: FreeEntry) {
    return contest.questions.reduce(
      (sum, question) => sum + this.calculatePoints(contest, question, answers),
      0,
    );
  }

  /** Entries by score, the best first. */
  getStandings(contest: FreeContest) {
    const groups = new Map<number, FreeEntry[]>();
    for (const entry of this.getEntries(contest)) {
      const score = this.calculateScore(entry);
      groups.set(score, [...(groups.get(score) ?? []), entry]);
    }
    return [...groups].sort(([a], [b]) => b - a).map(([score, entries]) => ({score, entries}));
  }

  private rank(contest: FreeContest) {
    contest.pass += 1;
    this.events.emit('leaderboardCreatedEvent', {
      contestId: contest.seed.id,
      pass: String(contest.pass),
      changedQuestionIds: contest.questions.map(({id}) => id),
    });
  }

  getMaxScore({questions}: FreeContest) {
    return questions.reduce((sum, {game}) => sum + (game ? scoring.max : pointsPerAnswer), 0);
  }

  /** What the leaders of the standings share: the jackpot comes on top when they got everything right. */
  getPrizePool(contest: FreeContest) {
    const isPerfect = this.getStandings(contest)[0]?.score === this.getMaxScore(contest);
    return contest.prizes
      .filter(({type}) => type === 'tournament' || isPerfect)
      .reduce((sum, {prize}) => sum + prize, 0);
  }

  /** Plays an entry's contest to its end, with an entry that is right about everything or about nothing. */
  settle(entry: FreeEntry, isRightOne: boolean) {
    const {questions, end} = entry.contest;
    entry.answers = Object.fromEntries(
      questions.map(question => {
        if (question.game) {
          const {home, away} = question.game;
          const [homeScore, awayScore] = [home, away].map(team =>
            this.sports.getScore(question.game, team, 1),
          );
          const guess = isRightOne ? [homeScore, awayScore] : [awayScore, homeScore! + 1];
          return [question.id, {[home.id]: guess[0]!, [away.id]: guess[1]!}];
        }
        const {answer} = question.quiz;
        const given = isRightOne ? answer : answer + 1;
        return [
          question.id,
          'choices' in question.quiz
            ? {choiceId: choiceId(question, given % question.quiz.choices.length)}
            : {choiceValue: String(given)},
        ];
      }),
    );
    this.clock.advance(Math.max(0, end - this.clock.now) + second);
  }

  private finish(contest: FreeContest) {
    const [best] = this.getStandings(contest);
    for (const entry of best?.entries ?? []) {
      entry.winnings = Math.floor(this.getPrizePool(contest) / best!.entries.length);
      this.money.payWinnings(entry.player.id, entry.winnings, `${contest.seed.title} Winnings`);
    }
    this.rank(contest);
    this.events.emit('contestStatusUpdated', {contestId: contest.seed.id});
  }
}

export const choiceId = ({id}: FreeQuestion, index: number) => `${id}-c${index + 1}`;

export function isCorrectAnswer(question: FreeQuestion, answer: MultiSportAnswer | GameScoreAnswer) {
  if (!question.quiz) return false;
  const {answer: right} = question.quiz;
  return 'choices' in question.quiz
    ? answer.choiceId === choiceId(question, right)
    : answer.choiceValue === String(right);
}
