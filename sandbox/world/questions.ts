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

/** `previousValue` is the original multiplier for payout boosts, or the original line for other promotions. */
export type Promotion = {type: PromotionalLineTypes; previousValue: number; ends: number};

export type Question = {
  id: string;
  contest: ContestSeed;
  performance: Performance;
  /** Performance that the athlete must beat. Only for duels. */
  rival?: Performance;
  status: QuestionStatus;
  trackingStatus?: TrackingStatus;
  lockTime: number;
  lines: Line[];
  primaryLineIndex: number;
  promotion?: Promotion;
  /** Scales the athlete's expected value in squad thresholds. Starts at 1, and decreases when the odds rise. */
  expectationFactor: number;
  productIds: ProductKey[];
};

export type Outcome = 'correct' | 'incorrect' | 'tied' | 'canceled';

/** Editions that operators can select for a question. */
const selectableEditions: ProductKey[] = ['zarn_dfs', 'sports_tessel', 'global'];

/** The wheel game only allows picks with a probability close to 50%. */
export const wheelsConfig = {minimumChoiceProbability: 0.451, maximumChoiceProbability: 0.56251};

export const hasNearlyEvenChance = ({probability}: Pick<Choice, 'probability'>) =>
  wheelsConfig.minimumChoiceProbability <= probability &&
  probability <= wheelsConfig.maximumChoiceProbability;

/** The `global` edition offers all questions. Editions that can't be selected offer the same ones as `zarn_dfs`. */
function isOffered({productIds}: Question, edition = 'global') {
  if (edition === 'global') return true;
  const isSelectable = selectableEditions.some(id => id === edition);
  const productId = isSelectable ? edition : 'zarn_dfs';
  return productIds.some(id => id === productId);
}

/**
 * Returns the IDs of the question's two groups. The first contains all questions about the same period of the game, and
 * the second only those about the same athlete. Operators can change all questions in a group at once.
 */
export function getGroupIds({performance: {game, athlete, period}, promotion}: Question) {
  const joinParts = (...parts: (string | undefined)[]) => parts.filter(Boolean).join('-');
  const half = period === 'fullGame' ? undefined : period;
  return [joinParts(game.id, half), joinParts(game.id, half, athlete.id, promotion?.type)] as const;
}

export const isOverSide = ({side}: Choice) => side === 'over' || side === 'binaryOver';

const unresolvedStatuses: QuestionStatus[] = ['created', 'available', 'suspended', 'locked'];

/** When operators change the status of a group, only questions that currently have one of these statuses change. */
const changeableStatuses: {[newStatus in QuestionStatus]?: QuestionStatus[]} = {
  available: ['created', 'suspended', 'locked'],
  suspended: ['available'],
  locked: ['available', 'suspended'],
};

/** Most questions start as `available`. A few are `created` or `suspended` so that the admin screens aren't empty. */
function getInitialStatus(id: string, contest: ContestSeed): QuestionStatus {
  const randomNumber = new Random(`${id} status`).next();
  // Squad contests have few questions, so they need a higher probability to include every status.
  const probability = contest.type === 'squad' ? 0.06 : 0.03;
  if (randomNumber < probability) return 'created';
  if (randomNumber < 2 * probability) return 'suspended';
  return 'available';
}

/** New status of a question, by tracking status. Takes effect after `trackingDelay`. */
const statusAfterTracking: Partial<Record<TrackingStatus, QuestionStatus>> = {
  readyToCancel: 'canceled',
  readyToVerify: 'verified',
};
const trackingDelay = 5 * second;

/** Results are verified automatically after this time if no operator has checked them. */
const verificationDelay = 3 * hour;

const isOfferedProbability = (probability: number) => probability > 0.12 && probability < 0.83;

/** Questions in paid contests. */
export class Questions {
  readonly all: Question[] = [];
  private lastId = 0;
  /** Oldest pick first. */
  private recentlyPicked: Question[] = [];
  private driftCount = 0;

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

  /** Returns the unresolved questions in a group. With `newStatus`, returns only those that can change to it. */
  findByGroup(contestId: string, groupId: string, newStatus?: QuestionStatus) {
    const statuses = (newStatus && changeableStatuses[newStatus]) ?? unresolvedStatuses;
    return this.findByContest(contestId, statuses).filter(question =>
      getGroupIds(question).some(id => id === groupId),
    );
  }

  /** Creates questions about a new game for all contests that include its league, except free ones (type `pickEm`). */
  createQuestions(game: Game) {
    const previousCount = this.all.length;
    const contests = Object.values(contestSeeds).filter(
      ({type, leagues}) => type !== 'pickEm' && leagues.some(id => id === game.league.id),
    );
    for (const contest of contests) {
      if (contest.type === 'evergreen') this.addDuels(contest, game);
      else this.addAthleteQuestions(contest, game);
      if (contest.renderType === 'multiLine') this.addPromotion(contest, game);
    }
    return this.all.slice(previousCount);
  }

  private addAthleteQuestions(contest: ContestSeed, game: Game) {
    for (const athlete of this.sports.getAthletes(game)) {
      for (const statistic of athlete.statistics) {
        const performance: Performance = {athlete, game, statistic, period: 'fullGame'};
        this.add(contest, performance);
        const hasFirstHalf = game.league.id === 'nba' && statistic.id === 'POINTS';
        if (contest.renderType === 'multiLine' && hasFirstHalf) {
          this.add(contest, {...performance, period: 'firstHalf'});
        }
      }
    }
  }

  /** Adds a question for each pair of opponents with the same role. Both teams list their athletes in role order. */
  private addDuels(contest: ContestSeed, game: Game) {
    const athletes = this.sports.getAthletes(game);
    const homeAthletes = athletes.filter(({team}) => team === game.home);
    const awayAthletes = athletes.filter(({team}) => team === game.away);
    homeAthletes.forEach((athlete, i) => {
      const performance: Performance = {athlete, game, statistic: athlete.statistics[0]!, period: 'fullGame'};
      this.add(contest, performance, {...performance, athlete: awayAthletes[i]!});
    });
  }

  /** Adds a question, unless the contest offers no line for the performance. */
  private add(contest: ContestSeed, performance: Performance, rival?: Performance) {
    this.lastId += 1;
    const id = `q${this.lastId}`;
    const lines = this.createLines(id, contest, performance);
    if (!lines.length) return undefined;
    const defaultLineValue = this.getDefaultLineValue(id, performance);
    const primaryLineIndex = lines.findIndex(({value}) => value === defaultLineValue);
    const question: Question = {
      id,
      contest,
      performance,
      rival,
      status: getInitialStatus(id, contest),
      lockTime: performance.game.start,
      lines,
      primaryLineIndex: Math.max(0, primaryLineIndex),
      expectationFactor: 1,
      productIds: [...selectableEditions],
    };
    this.all.push(question);
    return question;
  }

  private createLines(id: string, contest: ContestSeed, performance: Performance): Line[] {
    const {isBinary} = performance.statistic;
    if (contest.type === 'evergreen') {
      const sides: Side[] = ['over', 'under'];
      const evenChance = {probability: 0.5, multiplier: calculateMultiplier(0.5)};
      return [{value: 0, choices: sides.map(side => ({id: `${id}-${side}`, side, ...evenChance}))}];
    }
    if (contest.type === 'squad') {
      const offeredStatistics: string[] = squadStatistics[performance.game.league.id] ?? [];
      if (!offeredStatistics.includes(performance.statistic.id)) return [];
      return [{value: 0, choices: [{id: `${id}-in`, side: 'squad', probability: 1, multiplier: 1}]}];
    }
    const defaultValue = this.getDefaultLineValue(id, performance);
    if (contest.renderType === 'wheels') {
      if (isBinary) return [];
      const evenLine = [defaultValue, defaultValue - 1, defaultValue + 1]
        .map(value => this.createLine(id, value, performance))
        .find(({choices}) => choices.length === 2 && choices.every(hasNearlyEvenChance));
      return evenLine ? [evenLine] : [];
    }
    const {deviation} = this.sports.getExpectedValue(performance);
    const stepSize = Math.max(1, Math.round(deviation / 2));
    const hasAlternateLines = !isBinary && new Random(`${id} lines`).next() < 0.45;
    const steps = hasAlternateLines ? [-2, -1, 0, 1, 2] : [0];
    return steps
      .map(step => defaultValue + step * stepSize)
      .filter(value => value > 0)
      .map(value => this.createLine(id, value, performance))
      .filter(({choices}) => choices.length > 0);
  }

  /** Returns a line near the expected value so that both sides have similar odds. */
  private getDefaultLineValue(id: string, performance: Performance) {
    if (performance.statistic.isBinary) return 0.5;
    const {mean} = this.sports.getExpectedValue(performance);
    // Picks can only tie on integer lines, so create a few of them.
    const canTie = mean > 20 && new Random(id).next() < 0.15;
    return Math.floor(mean) + (canTie ? 0 : 0.5);
  }

  private createLine(id: string, value: number, performance: Performance): Line {
    const {isBinary} = performance.statistic;
    const over = this.sports.probabilityAbove(Math.floor(value) + 0.5, performance);
    const under = 1 - this.sports.probabilityAbove(Math.ceil(value) - 0.5, performance);
    const sides: [Side, number][] = isBinary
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
      choices: sides
        .filter(([, probability]) => isOfferedProbability(probability))
        .map(([side, probability]) => ({
          id: `${id}-${value}-${side}`,
          side,
          probability: Math.round(probability * 10000) / 10000,
          multiplier: calculateMultiplier(probability),
        })),
    };
  }

  /** Adds a promotion for one of the game's athletes. Players can only pick over. */
  private addPromotion(contest: ContestSeed, game: Game) {
    const isPopularLeague = ['nba', 'nfl', 'mlb'].includes(game.league.id);
    if (!isPopularLeague || game.start < this.clock.now) return;
    const types: PromotionalLineTypes[] = ['discountedLine', 'payoutBoost', 'freeSquare'];
    const gameNumber = Number(game.id.slice(1));
    const type = types[gameNumber % types.length]!;
    const athlete = new Random(`${game.id} promotion`).pick(this.sports.getAthletes(game));
    const performance: Performance = {athlete, game, statistic: athlete.statistics[0]!, period: 'fullGame'};
    const question = this.add(contest, performance);
    if (!question) return;
    const originalLine = question.lines[question.primaryLineIndex]!;
    const over = originalLine.choices.find(({side}) => side === 'over');
    if (!over) return;
    const value = {
      discountedLine: Math.min(
        Math.floor(originalLine.value * 0.8) + 0.5,
        Math.floor(originalLine.value) - 0.5,
      ),
      payoutBoost: originalLine.value,
      freeSquare: 0.5,
    }[type];
    // The original line is too low for a discount.
    if (value < 0) return;
    const multiplier = {
      discountedLine: over.multiplier,
      payoutBoost: Math.round(over.multiplier * 125) / 100,
      freeSquare: 1.05,
    }[type];
    question.promotion = {
      type,
      previousValue: type === 'payoutBoost' ? over.multiplier : originalLine.value,
      ends: game.start,
    };
    question.primaryLineIndex = 0;
    question.lines = [{value, choices: [{...over, id: `${question.id}-promo`, multiplier}]}];
  }

  /** Locks the game's questions when it starts, and resolves them when it ends. Returns the questions that changed. */
  updateStatuses(game: Game) {
    const newStatus = ({live: 'locked', closed: 'resolved', scheduled: undefined} as const)[game.status];
    const changedQuestions = this.all.filter(
      ({performance, status}) =>
        performance.game === game && unresolvedStatuses.includes(status) && status !== newStatus,
    );
    if (newStatus) {
      for (const question of changedQuestions) question.status = newStatus;
    }
    if (newStatus === 'resolved') {
      this.clock.scheduleIn(verificationDelay, () => {
        for (const question of changedQuestions) {
          const isUnchecked = question.status === 'resolved' && !question.trackingStatus;
          if (isUnchecked) question.status = 'verified';
        }
      });
    }
    return changedQuestions;
  }

  findChoice(question: Question, choiceId: string) {
    for (const line of question.lines) {
      const choice = line.choices.find(({id}) => id === choiceId);
      if (choice) return {line, choice};
    }
    return undefined;
  }

  findChoices(ids: string[]) {
    const questions = new Set(ids.map(id => this.find(id.split('-')[0]!)));
    return [...questions]
      .flatMap(question => question?.lines ?? [])
      .flatMap(({choices}) => choices)
      .filter(({id}) => ids.includes(id));
  }

  /** Returns the outcome of a choice, or undefined until the question is resolved. */
  getOutcome(question: Question, choiceId: string): Outcome | undefined {
    if (question.status === 'canceled') return 'canceled';
    const isResolved = question.status === 'resolved' || question.status === 'verified';
    return isResolved ? this.predictOutcome(question, choiceId) : undefined;
  }

  /**
   * Returns the outcome of a choice based on the values from `getValue`. Defaults to the final values, which the
   * sandbox knows in advance.
   */
  predictOutcome(
    question: Question,
    choiceId: string,
    getValue = (performance: Performance) => this.sports.getFinalValue(performance),
  ): Outcome | undefined {
    const picked = this.findChoice(question, choiceId);
    if (!picked) return undefined;
    const value = getValue(question.performance);
    const valueToBeat = question.rival ? getValue(question.rival) : picked.line.value;
    if (value === valueToBeat) return 'tied';
    const isOverPicked = isOverSide(picked.choice);
    const isOver = value > valueToBeat;
    return isOver === isOverPicked ? 'correct' : 'incorrect';
  }

  /** Changes the athlete's final value so that the choice gets the given outcome. */
  forceOutcome(question: Question, choiceId: string, outcome: 'correct' | 'incorrect' | 'tied') {
    const {line, choice} = this.findChoice(question, choiceId)!;
    const valueToBeat = question.rival ? this.sports.getFinalValue(question.rival) : line.value;
    if (outcome === 'tied') {
      this.sports.forceFinalValue(question.performance, valueToBeat);
      return;
    }
    const mustBeOver = isOverSide(choice) === (outcome === 'correct');
    const finalValue = mustBeOver ? Math.floor(valueToBeat) + 1 : Math.ceil(valueToBeat) - 1;
    this.sports.forceFinalValue(question.performance, finalValue);
  }

  /** Updates the question and the entries that contain it, and notifies the app. */
  change(question: Question, change: Partial<Question>) {
    const isReopened = change.status !== undefined && unresolvedStatuses.includes(change.status);
    if (isReopened && question.performance.game.status === 'closed') {
      throw new ApiError(400, 'contest.17', 'Questions about a finished game cannot be reopened');
    }
    Object.assign(question, change);
    this.onChange(question);
    this.emitUpdate(question);
  }

  setTrackingStatus(question: Question, trackingStatus: TrackingStatus) {
    this.change(question, {trackingStatus});
    const status = statusAfterTracking[trackingStatus];
    if (status) this.clock.scheduleIn(trackingDelay, () => this.change(question, {status}));
  }

  /** Locks the question at `lockTime`, which can be before the game starts. */
  scheduleLock(question: Question, lockTime: number) {
    this.change(question, {lockTime});
    this.clock.scheduleAt(lockTime, () => {
      const isRescheduled = question.lockTime !== lockTime;
      if (isRescheduled || question.status !== 'available') return;
      this.change(question, {status: 'locked'});
    });
  }

  saveRecentlyPicked(questions: Question[]) {
    this.recentlyPicked = [...new Set([...this.recentlyPicked, ...questions])].slice(-6);
  }

  /** Changes the odds of a recently picked question. They always stay close to the original odds. */
  driftOdds() {
    // Skip promotions, because their odds are advertised, and the wheel game, because its picks must stay close to 50%.
    const candidates = this.recentlyPicked.filter(
      ({status, promotion, contest}) =>
        status === 'available' && !promotion && contest.renderType !== 'wheels',
    );
    this.driftCount += 1;
    const random = new Random(`drift ${this.driftCount}`);
    const question = random.pick(candidates);
    if (!question) return;
    // `expectationFactor` undoes earlier changes so that they don't accumulate.
    this.changeOdds(question, random.pick([0.75, 0.9, 1.1, 1.3]) * question.expectationFactor);
  }

  /** Multiplies the odds of all choices by `factor`. Higher odds lower the athlete's expected value. */
  changeOdds(question: Question, factor: number) {
    question.expectationFactor /= factor;
    for (const choice of question.lines.flatMap(({choices}) => choices)) {
      choice.multiplier = Math.max(1, Math.round(choice.multiplier * factor * 100) / 100);
      choice.probability = Math.min(1, choice.probability / factor);
    }
    this.emitUpdate(question);
  }

  private emitUpdate({id, contest}: Question) {
    this.events.emit('questionUpdated', {contestId: contest.id, questionId: id});
    this.events.emit('cbeContestUpdated', {contestId: contest.id});
  }

  remove(question: Question) {
    if (question.status !== 'created') {
      throw new ApiError(400, 'contest.17', 'Only questions with the status "created" can be removed');
    }
    this.all.splice(this.all.indexOf(question), 1);
    this.events.emit('questionDeleted', {contestId: question.contest.id});
    this.events.emit('cbeContestUpdated', {contestId: question.contest.id});
  }
}
