import type {EntryStatus} from '@/constants/schema';
import type {ContestPrize, FreeEntrySelections, GameScoreAnswer, MultiSportAnswer} from '@/services/records';

import {contestSeeds, type ContestSeed} from '../data/contests';
import {quiz, type QuizQuestion} from '../data/quiz';
import {Refusal} from '../refusal';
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
  open(kind: FreeKind, round = 1) {
    const contest = this.hold(kind, round > 1 ? `-${round}` : '');
    this.clock.at(contest.start, () => this.open(kind, round + 1));
    return contest;
  }

  /** A single round, from its opening to its end. */
  hold(kind: FreeKind, suffix: string) {
    const seed = {...contestSeeds[kind], id: contestSeeds[kind].id + suffix};
    const contest = kind === 'gameScore' ? this.scoreContest(seed) : this.quizContest(seed);
    this.all.push(contest);
    for (const player of this.accounts.all.filter(({isExtra}) => isExtra)) this.enter(contest, player);
    for (const part of [0, 0.3, 0.6]) {
      this.clock.at(contest.start + part * (contest.end - contest.start), () => this.rank(contest));
    }
    this.clock.at(contest.start, () => this.events.tell('contestStatusUpdated', {contestId: seed.id}));
    this.clock.at(contest.end, () => this.finish(contest));
    this.events.tell('contestUpdated', {});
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
  enter(contest: FreeContest, player: Player) {
    return this.submit(contest, player, this.guess(contest, `${player.id} ${contest.seed.id}`));
  }

  private guess({questions}: FreeContest, name: string): FreeEntrySelections {
    const random = new Random(name);
    return Object.fromEntries(
      questions.map(question => {
        if (question.game) {
          const {home, away} = question.game;
          return [question.id, {[home.id]: random.whole(0, 3), [away.id]: random.whole(0, 3)}];
        }
        const {answer} = question.quiz;
        const knows = random.next() < 0.4;
        return [
          question.id,
          'choices' in question.quiz
            ? {
                choiceId: choiceId(
                  question,
                  knows ? answer : random.whole(0, question.quiz.choices.length - 1),
                ),
              }
            : {choiceValue: String(knows ? answer : answer + random.whole(-5, 5))},
        ];
      }),
    );
  }

  find(id: string) {
    return this.all.find(({seed}) => seed.id === id);
  }

  statusOf({start, end}: FreeContest): EntryStatus {
    if (this.clock.now < start) return 'upcoming';
    return this.clock.now < end ? 'active' : 'closed';
  }

  submit(contest: FreeContest, player: Player, answers: FreeEntrySelections) {
    if (this.clock.now >= contest.start) throw new Refusal(400, 'contest.17', 'Registration has ended');
    const own = this.entriesOf(contest).filter(entry => entry.player === player);
    if (own.length >= maximumEntries) throw new Refusal(400, 'contest.15', 'Entered already');
    this.check(contest, answers);
    const id = `f${this.entries.length + 1}`;
    const entry = {id, contest, player, answers, created: this.clock.now, winnings: 0};
    this.entries.push(entry);
    return entry;
  }

  edit(contest: FreeContest, player: Player, entryId: string, answers: FreeEntrySelections) {
    const entry = this.entriesOf(contest).find(({id}) => id === entryId);
    if (entry?.player !== player) throw new Refusal(404, 'contest.23', 'No such entry');
    if (this.clock.now >= contest.start) throw new Refusal(400, 'contest.17', 'Registration has ended');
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
    if (!isComplete) throw new Refusal(400, 'contest.13', 'An answer is missing');
  }

  entriesOf(contest: FreeContest) {
    return this.entries.filter(entry => entry.contest === contest);
  }

  /** Points of one answer as things stand; none before its game has begun. */
  points(contest: FreeContest, question: FreeQuestion, answers: FreeEntrySelections) {
    const answer = answers[question.id];
    if (!answer) return 0;
    if (question.quiz) {
      return this.statusOf(contest) === 'closed' && isRight(question, answer) ? pointsPerAnswer : 0;
    }
    const {game} = question;
    if (game.status === 'scheduled') return 0;
    const [home, away] = [game.home, game.away].map(team => this.sports.score(game, team)) as [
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

  score({contest, answers}: FreeEntry) {
    return contest.questions.reduce((sum, question) => sum + this.points(contest, question, answers), 0);
  }

  /** Entries by score, the best first. */
  standings(contest: FreeContest) {
    const groups = new Map<number, FreeEntry[]>();
    for (const entry of this.entriesOf(contest)) {
      const score = this.score(entry);
      groups.set(score, [...(groups.get(score) ?? []), entry]);
    }
    return [...groups].sort(([a], [b]) => b - a).map(([score, entries]) => ({score, entries}));
  }

  private rank(contest: FreeContest) {
    contest.pass += 1;
    this.events.tell('leaderboardCreatedEvent', {
      contestId: contest.seed.id,
      pass: String(contest.pass),
      changedQuestionIds: contest.questions.map(({id}) => id),
    });
  }

  perfectScore({questions}: FreeContest) {
    return questions.reduce((sum, {game}) => sum + (game ? scoring.max : pointsPerAnswer), 0);
  }

  /** What the leaders of the standings share: the jackpot comes on top when they got everything right. */
  pot(contest: FreeContest) {
    const isPerfect = this.standings(contest)[0]?.score === this.perfectScore(contest);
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
          const [homeScore, awayScore] = [home, away].map(team => this.sports.score(question.game, team, 1));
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
    this.clock.forward(Math.max(0, end - this.clock.now) + second);
  }

  private finish(contest: FreeContest) {
    const [best] = this.standings(contest);
    for (const entry of best?.entries ?? []) {
      entry.winnings = Math.floor(this.pot(contest) / best!.entries.length);
      this.money.payWinnings(entry.player.id, entry.winnings, `${contest.seed.title} Winnings`);
    }
    this.rank(contest);
    this.events.tell('contestStatusUpdated', {contestId: contest.seed.id});
  }
}

export const choiceId = ({id}: FreeQuestion, index: number) => `${id}-c${index + 1}`;

export function isRight(question: FreeQuestion, answer: MultiSportAnswer | GameScoreAnswer) {
  if (!question.quiz) return false;
  const {answer: right} = question.quiz;
  return 'choices' in question.quiz
    ? answer.choiceId === choiceId(question, right)
    : answer.choiceValue === String(right);
}
