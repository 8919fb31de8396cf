import type {ProductKey} from '@/constants/edition';
import type {PromotionalLineTypes, QuestionStatus, TrackingStatus} from '@/constants/schema';
import type {MultiLineChoiceType} from '@/services/records';

import {contestSeeds, squadStatistics, type ContestSeed} from '../data/contests';
import {ApiError} from '../apiError';
import {hour, second, type Clock} from './clock';
import type {Events} from './events';
import {calculateMultiplier} from './pricing';
import {Random} from './random';
import type {Game, Performance, Sports} from './sports';

export type Side = MultiLineChoiceType | 'squad';

export type Choice = {
  id: string;
  side: Side;
  probability: number;
  multiplier: number;
};

export type Line = {value: number; choices: Choice[]};

export type Promotion = {type: PromotionalLineTypes; previousValue: number; ends: number};

export type Question = {
  id: string;
  contest: ContestSeed;
  performance: Performance;
  /** In duels: whom the athlete has to beat. */
  rival?: Performance;
  status: QuestionStatus;
  trackingStatus?: TrackingStatus;
  lockTime: number;
  lines: Line[];
  primaryLineIndex: number;
  promotion?: Promotion;
  /** How much more, or less, is expected of the athlete than before; squads' milestones follow it. */
  expectationFactor: number;
  productIds: ProductKey[];
};

export type Outcome = 'correct' | 'incorrect' | 'tied' | 'canceled';

const everyEdition: ProductKey[] = ['zarn_dfs', 'sports_tessel', 'global'];

/** The picks of the wheel game must be close to even. */
export const wheelsConfig = {minimumChoiceProbability: 0.451, maximumChoiceProbability: 0.56251};

/** Whether a wheel may be spun for the choice: the wheel alone decides what it pays. */
export const isNearlyEvenChance = ({probability}: Pick<Choice, 'probability'>) =>
  wheelsConfig.minimumChoiceProbability <= probability &&
  probability <= wheelsConfig.maximumChoiceProbability;

/** Editions without questions of their own play those of the default one, and operators see everything. */
function isOffered({productIds}: Question, edition = 'global') {
  if (edition === 'global') return true;
  return productIds.some(id => id === (everyEdition.some(own => own === edition) ? edition : 'zarn_dfs'));
}

/** The groups that operators change at once, as lists show them: all of a game or its half, and an athlete's in it. */
export function getGroupIds({performance: {game, athlete, period}, promotion}: Question) {
  const name = (...parts: (string | undefined)[]) => parts.filter(Boolean).join('-');
  const half = period === 'fullGame' ? undefined : period;
  return [name(game.id, half), name(game.id, half, athlete.id, promotion?.type)] as const;
}

const undecided: QuestionStatus[] = ['created', 'available', 'suspended', 'locked'];

/** Which questions of a group a new status is meant for. */
const changedTogether: {[status in QuestionStatus]?: QuestionStatus[]} = {
  available: ['created', 'suspended', 'locked'],
  suspended: ['available'],
  locked: ['available', 'suspended'],
};

/** Operators hold some questions back, or take them out of sight. */
function statusAtFirst(id: string, contest: ContestSeed): QuestionStatus {
  const luck = new Random(`${id} status`).next();
  // Squads have so few questions that none would be left over.
  const share = contest.type === 'squad' ? 0.06 : 0.03;
  if (luck < share) return 'created';
  return luck < 2 * share ? 'suspended' : 'available';
}

/** What operators can ask for, and how long it takes. */
const trackedStatus: Partial<Record<TrackingStatus, QuestionStatus>> = {
  readyToCancel: 'canceled',
  readyToVerify: 'verified',
};
const trackingDelay = 5 * second;

/** What no operator has looked at by then counts as verified. */
const timeToVerify = 3 * hour;
const verifyOpen = (questions: Question[]) =>
  questions
    .filter(({status, trackingStatus}) => status === 'resolved' && !trackingStatus)
    .forEach(question => (question.status = 'verified'));

const isPlayable = (probability: number) => probability > 0.12 && probability < 0.83;

/** Everything that can be picked, from the moment a game is announced until its result stands. */
export class Questions {
  readonly all: Question[] = [];
  private asked = 0;
  /** Those that players have just thought of picking, the latest last. */
  private wanted: Question[] = [];
  private drifts = 0;

  constructor(
    private clock: Clock,
    private sports: Sports,
    private events: Events,
    private onChange: (question: Question) => void,
  ) {}

  find(id: string) {
    return this.all.find(question => question.id === id);
  }

  findByContest(contestId: string, statuses: string[] = ['available'], edition?: string) {
    return this.all.filter(
      question =>
        question.contest.id === contestId &&
        statuses.includes(question.status) &&
        isOffered(question, edition),
    );
  }

  /** The questions of a group that can still change; with a new status, those that it is meant for. */
  findByGroup(contestId: string, group: string, newStatus?: QuestionStatus) {
    const statuses = (newStatus && changedTogether[newStatus]) ?? undecided;
    return this.findByContest(contestId, statuses).filter(question =>
      getGroupIds(question).some(name => name === group),
    );
  }

  /** Asks about a new game, in each contest that follows the league. */
  createQuestions(game: Game) {
    const before = this.all.length;
    const following = Object.values(contestSeeds).filter(
      ({type, leagues}) => type !== 'pickEm' && leagues.some(id => id === game.league.id),
    );
    for (const contest of following) {
      if (contest.type === 'evergreen') this.pairUp(contest, game);
      else this.askAboutEach(contest, game);
      if (contest.renderType === 'multiLine') this.promote(contest, game);
    }
    return this.all.slice(before);
  }

  private askAboutEach(contest: ContestSeed, game: Game) {
    for (const athlete of this.sports.getAthletes(game)) {
      for (const statistic of athlete.statistics) {
        const performance: Performance = {athlete, game, statistic, period: 'fullGame'};
        this.add(contest, performance);
        const hasHalves = game.league.id === 'nba' && statistic.id === 'POINTS';
        if (contest.renderType === 'multiLine' && hasHalves) {
          this.add(contest, {...performance, period: 'firstHalf'});
        }
      }
    }
  }

  private add(contest: ContestSeed, performance: Performance, rival?: Performance) {
    const id = `q${++this.asked}`;
    const lines = this.linesFor(id, contest, performance);
    const primary = lines.findIndex(({value}) => value === this.middle(id, performance));
    if (!lines.length) return undefined;
    const question: Question = {
      id,
      contest,
      performance,
      rival,
      status: statusAtFirst(id, contest),
      lockTime: performance.game.start,
      lines,
      primaryLineIndex: Math.max(0, primary),
      expectationFactor: 1,
      productIds: [...everyEdition],
    };
    this.all.push(question);
    return question;
  }

  /** Those who play the same role against each other. */
  private pairUp(contest: ContestSeed, game: Game) {
    const all = this.sports.getAthletes(game);
    const [home, away] = [game.home, game.away].map(team => all.filter(athlete => athlete.team === team));
    home!.forEach((athlete, i) => {
      const performance: Performance = {athlete, game, statistic: athlete.statistics[0]!, period: 'fullGame'};
      this.add(contest, performance, {...performance, athlete: away![i]!});
    });
  }

  private middle(id: string, performance: Performance) {
    if (performance.statistic.isBinary) return 0.5;
    const {mean} = this.sports.getExpectedValue(performance);
    // Some lines are whole numbers, and can be hit exactly.
    const canTie = mean > 20 && new Random(id).next() < 0.15;
    return Math.floor(mean) + (canTie ? 0 : 0.5);
  }

  private linesFor(id: string, contest: ContestSeed, performance: Performance): Line[] {
    if (contest.type === 'evergreen') {
      const sides: Side[] = ['over', 'under'];
      const even = {probability: 0.5, multiplier: calculateMultiplier(0.5)};
      return [{value: 0, choices: sides.map(side => ({id: `${id}-${side}`, side, ...even}))}];
    }
    if (contest.type === 'squad') {
      const drafted: string[] = squadStatistics[performance.game.league.id] ?? [];
      if (!drafted.includes(performance.statistic.id)) return [];
      return [{value: 0, choices: [{id: `${id}-in`, side: 'squad', probability: 1, multiplier: 1}]}];
    }
    const middle = this.middle(id, performance);
    if (contest.renderType === 'wheels') {
      const even = [middle, middle - 1, middle + 1]
        .map(value => this.lineAt(id, value, performance))
        .find(({choices}) => choices.length === 2 && choices.every(isNearlyEvenChance));
      return even && !performance.statistic.isBinary ? [even] : [];
    }
    const {deviation} = this.sports.getExpectedValue(performance);
    const step = Math.max(1, Math.round(deviation / 2));
    const hasAlternates = !performance.statistic.isBinary && new Random(`${id} lines`).next() < 0.45;
    return (hasAlternates ? [-2, -1, 0, 1, 2] : [0])
      .map(steps => middle + steps * step)
      .filter(value => value > 0)
      .map(value => this.lineAt(id, value, performance))
      .filter(({choices}) => choices.length > 0);
  }

  private lineAt(id: string, value: number, performance: Performance): Line {
    const {isBinary} = performance.statistic;
    const over = this.sports.probabilityAbove(Math.floor(value) + 0.5, performance);
    const under = 1 - this.sports.probabilityAbove(Math.ceil(value) - 0.5, performance);
    const choices: [Side, number][] = isBinary
      ? [
          ['binaryOver', over],
          ['binaryUnder', 1 - over],
        ]
      : [
          ['over', over],
          ['under', under],
        ];
    return {
      value,
      choices: choices
        .filter(([, probability]) => isPlayable(probability))
        .map(([side, probability]) => ({
          id: `${id}-${value}-${side}`,
          side,
          probability: Math.round(probability * 10000) / 10000,
          multiplier: calculateMultiplier(probability),
        })),
    };
  }

  /** A few of a day's picks are made sweeter, with a single side to take. */
  private promote(contest: ContestSeed, game: Game) {
    const types: PromotionalLineTypes[] = ['discountedLine', 'payoutBoost', 'freeSquare'];
    const random = new Random(`${game.id} promotion`);
    const isPopular = ['nba', 'nfl', 'mlb'].includes(game.league.id);
    if (!isPopular || game.start - this.clock.now < 0) return;
    const athlete = random.pick(this.sports.getAthletes(game));
    const performance: Performance = {athlete, game, statistic: athlete.statistics[0]!, period: 'fullGame'};
    const type = types[Number(game.id.slice(1)) % types.length]!;
    const question = this.add(contest, performance);
    if (!question) return;
    const usual = question.lines[question.primaryLineIndex]!;
    const over = usual.choices.find(({side}) => side === 'over');
    if (!over) return;
    const value = {
      discountedLine: Math.min(Math.floor(usual.value * 0.8) + 0.5, Math.floor(usual.value) - 0.5),
      payoutBoost: usual.value,
      freeSquare: 0.5,
    }[type];
    // Less than the lowest line can't be asked for.
    if (value < 0) return;
    const multiplier = {
      discountedLine: over.multiplier,
      payoutBoost: Math.round(over.multiplier * 125) / 100,
      freeSquare: 1.05,
    }[type];
    question.promotion = {
      type,
      previousValue: type === 'payoutBoost' ? over.multiplier : usual.value,
      ends: game.start,
    };
    question.primaryLineIndex = 0;
    question.lines = [{value, choices: [{...over, id: `${question.id}-promo`, multiplier}]}];
  }

  /** Follows the game: what it touches locks when it starts and is answered when it has ended. */
  updateStatuses(game: Game) {
    const status = ({live: 'locked', closed: 'resolved', scheduled: undefined} as const)[game.status];
    const touched = this.all.filter(
      question =>
        question.performance.game === game &&
        undecided.includes(question.status) &&
        question.status !== status,
    );
    if (status) touched.forEach(question => (question.status = status));
    if (status === 'resolved') this.clock.in(timeToVerify, () => verifyOpen(touched));
    return touched;
  }

  findChoice(question: Question, choiceId: string) {
    for (const line of question.lines) {
      const choice = line.choices.find(({id}) => id === choiceId);
      if (choice) return {line, choice};
    }
    return undefined;
  }

  findChoices(ids: string[]) {
    const wanted = new Set(ids);
    const choices = ids.map(id => this.find(id.split('-')[0]!)?.lines.flatMap(line => line.choices) ?? []);
    return [...new Set(choices.flat())].filter(({id}) => wanted.has(id));
  }

  getOutcome(question: Question, choiceId: string): Outcome | undefined {
    if (question.status === 'canceled') return 'canceled';
    return ['resolved', 'verified'].includes(question.status)
      ? this.predictOutcome(question, choiceId)
      : undefined;
  }

  /** How the pick is going to come out; or would, if the game ended with other numbers. */
  predictOutcome(
    question: Question,
    choiceId: string,
    read = (performance: Performance) => this.sports.getFinalValue(performance),
  ): Outcome | undefined {
    const picked = this.findChoice(question, choiceId);
    if (!picked) return undefined;
    const result = read(question.performance);
    const bar = question.rival ? read(question.rival) : picked.line.value;
    if (result === bar) return 'tied';
    const isOver = picked.choice.side.toLowerCase().endsWith('over');
    return result > bar === isOver ? 'correct' : 'incorrect';
  }

  /** Lets a pick come out as told, for tests that need to win or to lose. */
  forceOutcome(question: Question, choiceId: string, outcome: 'correct' | 'incorrect' | 'tied') {
    const {line, choice} = this.findChoice(question, choiceId)!;
    const bar = question.rival ? this.sports.getFinalValue(question.rival) : line.value;
    const goesOver = choice.side.toLowerCase().endsWith('over') === (outcome === 'correct');
    const away = goesOver ? Math.floor(bar) + 1 : Math.ceil(bar) - 1;
    this.sports.forceFinalValue(question.performance, outcome === 'tied' ? bar : away);
  }

  change(question: Question, change: Partial<Question>) {
    // Nothing would ever answer it.
    if (change.status && undecided.includes(change.status) && question.performance.game.status === 'closed') {
      throw new ApiError(400, 'contest.17', 'The game is over');
    }
    Object.assign(question, change);
    this.onChange(question);
    this.announce(question);
  }

  setTrackingStatus(question: Question, trackingStatus: TrackingStatus) {
    this.change(question, {trackingStatus});
    const status = trackedStatus[trackingStatus];
    if (status) this.clock.in(trackingDelay, () => this.change(question, {status}));
  }

  /** Lets a question lock before its game begins. */
  scheduleLock(question: Question, lockTime: number) {
    this.change(question, {lockTime});
    this.clock.at(lockTime, () => {
      const isDue = question.lockTime === lockTime && question.status === 'available';
      if (isDue) this.change(question, {status: 'locked'});
    });
  }

  saveRecentlyPicked(questions: Question[]) {
    this.wanted = [...new Set([...this.wanted, ...questions])].slice(-6);
  }

  /** News about somebody whom players want: more is expected of them, or less. It never leads far from the start. */
  driftOdds() {
    // The wheel's picks must stay close to even, and promotions keep their promise.
    const open = this.wanted.filter(
      ({status, promotion, contest}) =>
        status === 'available' && !promotion && contest.renderType !== 'wheels',
    );
    const random = new Random(`drift ${++this.drifts}`);
    const question = random.pick(open);
    if (!question) return;
    // The wheel's questions mostly stay even.
    const steps = question.contest.renderType === 'wheels' ? [0.96, 0.98, 1.02, 1.04] : [0.75, 0.9, 1.1, 1.3];
    this.changeOdds(question, random.pick(steps) * question.expectationFactor);
  }

  /** The market has moved: everything about the question pays more, or less. */
  changeOdds(question: Question, factor: number) {
    question.expectationFactor /= factor;
    for (const choice of question.lines.flatMap(({choices}) => choices)) {
      choice.multiplier = Math.max(1, Math.round(choice.multiplier * factor * 100) / 100);
      choice.probability = Math.min(1, choice.probability / factor);
    }
    this.announce(question);
  }

  private announce({id, contest}: Question) {
    this.events.emit('questionUpdated', {contestId: contest.id, questionId: id});
    this.events.emit('cbeContestUpdated', {contestId: contest.id});
  }

  remove(question: Question) {
    if (question.status !== 'created') throw new ApiError(400, 'contest.17', 'Players know it already');
    this.all.splice(this.all.indexOf(question), 1);
    this.events.emit('questionDeleted', {contestId: question.contest.id});
    this.events.emit('cbeContestUpdated', {contestId: question.contest.id});
  }
}
