import type {EntryIndicator, EntryStatus, PickEmPrizeTypes} from '@/constants/schema';
import type {
  CreateEntryRequest,
  EntrySelections,
  GroupPrizes,
  MultiLinePrizesReply,
  Paytable,
  SquadThreshold,
} from '@/services/records';

import type {ContestSeed} from '../data/contests';
import {milestones} from '../data/squads';
import {restrictedStates, statesWithoutWheel} from '../data/states';
import {ApiError} from '../apiError';
import type {Behavior} from './behavior';
import {day, type Clock} from './clock';
import type {Events} from './events';
import type {Levels} from './levels';
import type {Money, Wallet} from './money';
import {isSelfExcluded, type Player} from './players';
import {boostTable, getMaxMultiplier, calculatePayout, createPaytable, createWheelTiers} from './pricing';
import {
  isNearlyEvenChance,
  type Choice,
  type Line,
  type Outcome,
  type Question,
  type Questions,
} from './questions';
import {Random} from './random';
import type {Reward, Rewards} from './rewards';
import type {Game, Sports} from './sports';
import {getBoost, wheelNumberCount, wheels, type WheelKind} from './wheel';

export const prizeGroup = 'g1';

export type Pick = {question: Question; line: Line; choice: Choice; multiplier: number};

export type Spin = {kind: WheelKind; number: number; boost: number; paytable: Paytable};

export type Entry = {
  id: string;
  player: Player;
  contest: ContestSeed;
  status: EntryStatus;
  indicator: EntryIndicator;
  fee: number;
  /** The parts of the wallet that the fee came from. */
  paid?: Wallet;
  payout: number;
  prizeType: PickEmPrizeTypes;
  picks: Pick[];
  paytable?: Paytable;
  spin?: Spin;
  thresholds?: SquadThreshold[];
  reward?: Reward;
  isFirst: boolean;
  created: number;
  settled?: number;
};

export const entryLimits = {
  legs: {
    default: {min: 2, max: 5},
    flex: {min: 3, max: 5},
    wheels: {min: 2, max: 2},
    squad: {min: 3, max: 3},
  },
  fee: {
    multiLine: {min: 1_00, max: 100_00},
    wheels: {min: 1_00, max: 50_00},
    squad: {min: 1_00, max: 50_00},
    evergreen: {min: 1_00, max: 50_00},
  },
  /** The most that one entry may win. */
  payout: 25_000_00,
};

type PaidGame = keyof typeof entryLimits.fee;
const feeLimits = ({renderType}: ContestSeed) => entryLimits.fee[renderType as PaidGame];

/** The multiplier of the best that can happen. */
const bestOf = (tables: GroupPrizes, prizeType: PickEmPrizeTypes) =>
  prizeType === 'wheels'
    ? Math.max(0, ...(tables.wheels ?? []).map(({prizes}) => getMaxMultiplier(prizes)))
    : getMaxMultiplier(tables[prizeType]);

/** Entries that are paid for: what picks would pay, who may play them, and what comes of them. */
export class Entries {
  readonly all: Entry[] = [];

  constructor(
    private clock: Clock,
    private questions: Questions,
    private sports: Sports,
    private money: Money,
    private rewards: Rewards,
    private levels: Levels,
    private events: Events,
    private behaviour: Behavior,
  ) {}

  find(id: string) {
    return this.all.find(entry => entry.id === id);
  }

  findByPlayer(player: Player) {
    return this.all.filter(entry => entry.player === player);
  }

  private read(contest: ContestSeed, selections: EntrySelections = {}): Pick[] {
    const picks = Object.entries(selections).map(([questionId, {choiceId}]) => {
      const question = this.questions.find(questionId);
      const picked = question && this.questions.findChoice(question, choiceId);
      if (!picked || question.contest.id !== contest.id) {
        throw new ApiError(400, 'contest.249', 'No such pick');
      }
      if (contest.renderType === 'wheels' && !isNearlyEvenChance(picked.choice)) {
        throw new ApiError(400, 'contest.249', 'Too likely or too unlikely for the wheel');
      }
      return {question, ...picked, multiplier: picked.choice.multiplier};
    });
    this.questions.saveRecentlyPicked(picks.map(({question}) => question));
    return picks;
  }

  /** What the picks would pay, how much may be staked on them, and which rewards go with them. */
  calculatePrizes(
    contest: ContestSeed,
    selections: EntrySelections,
    {
      player,
      rewardId,
      wantsRewards,
      wantsLimits,
    }: {player?: Player; rewardId?: string; wantsRewards?: boolean; wantsLimits?: boolean} = {},
  ): MultiLinePrizesReply {
    const picks = this.read(contest, selections);
    const prizeTypes: PickEmPrizeTypes[] = contest.renderType === 'wheels' ? ['wheels'] : ['default', 'flex'];
    const describe = (prizeType: PickEmPrizeTypes) => ({
      prizeType,
      legs: picks.length,
      hasPromotion: picks.some(({question}) => question.promotion),
    });
    const fitting = (prizeType: PickEmPrizeTypes) =>
      player ? this.rewards.getApplicableRewards(player, describe(prizeType)) : [];
    const reward =
      player && rewardId ? this.rewards.claim(player, rewardId, ...prizeTypes.map(describe)) : undefined;

    const tables = this.tablesFor(contest, picks, reward);
    return {
      prizesPerGroup: {[prizeGroup]: tables},
      ...((wantsRewards || rewardId) && {
        applicableWallets: Object.fromEntries(
          prizeTypes.map(prizeType => [prizeType, {rewardIds: fitting(prizeType).map(({id}) => id)}]),
        ),
      }),
      ...(wantsLimits && {
        minEntryFeePerPrizeType: Object.fromEntries(prizeTypes.map(type => [type, feeLimits(contest).min])),
        maxEntryFeePerPrizeType: Object.fromEntries(
          prizeTypes.map(type => [type, this.getMaxFee(contest, player, bestOf(tables, type), reward)]),
        ),
      }),
    };
  }

  private tablesFor(contest: ContestSeed, picks: Pick[], reward?: Reward): GroupPrizes {
    const multipliers = picks.map(({multiplier}) => multiplier);
    const boost = reward?.boost;
    const standard = createPaytable('default', multipliers, {boost});
    if (contest.renderType === 'wheels') {
      const kind = reward?.type === 'wheelModifier' ? 'lifted' : 'standard';
      const boosts = wheels[kind].map(segment => segment.boost);
      return {default: standard, wheels: createWheelTiers(multipliers, boosts, {boost})};
    }
    const flex = createPaytable('flex', multipliers);
    if (reward?.type !== 'freeCoverage' || !flex || !standard) return {default: standard, flex};
    return {default: standard, flex: {...flex, ...standard}};
  }

  /** The contest's own limit, the player's, the reward's, and what the highest prize allows. */
  getMaxFee(contest: ContestSeed, player: Player | undefined, multiplier: number, reward?: Reward) {
    const byPrize = multiplier ? Math.floor(entryLimits.payout / multiplier / 100) * 100 : Infinity;
    return Math.min(
      feeLimits(contest).max,
      player?.limits.entryFee ?? Infinity,
      reward?.maximumFee ?? Infinity,
      Math.max(byPrize, feeLimits(contest).min),
    );
  }

  /** The milestones of a squad; they follow what is expected of its players. */
  thresholds(contest: ContestSeed, selections: EntrySelections): SquadThreshold[] {
    const picks = this.read(contest, selections);
    if (!picks.length) throw new ApiError(400, 'contest.183', 'Nobody drafted');
    const expected = picks.reduce(
      (sum, {question}) =>
        sum + question.expectationFactor * this.sports.getExpectedValue(question.performance).mean,
      0,
    );
    const starts = milestones.map(({reach}) => Math.ceil(expected * reach));
    return milestones.map(({tier, multiplier}, i) => ({
      tier,
      multiplier,
      start: starts[i]!,
      ...(i + 1 < starts.length && {end: starts[i + 1]}),
    }));
  }

  submit(contest: ContestSeed, player: Player, request: CreateEntryRequest, state?: string): Entry {
    const picks = this.read(contest, request.selections);
    const fee = Number(request.entryFee);
    const prizeType = contest.renderType === 'wheels' ? 'wheels' : (request.prizeType ?? 'default');
    this.checkPlayer(contest, player, state);
    this.checkPicks(contest, prizeType, picks);

    const rewardId = request.walletDetails?.rewardIds[0];
    const hasPromotion = picks.some(({question}) => question.promotion);
    const reward = rewardId
      ? this.rewards.claim(player, rewardId, {prizeType, legs: picks.length, hasPromotion})
      : undefined;

    const entry: Entry = {
      id: `e${this.all.length + 1}`,
      player,
      contest,
      status: 'pending',
      indicator: 'none',
      fee,
      payout: 0,
      prizeType,
      picks,
      reward,
      isFirst: !this.findByPlayer(player).length,
      created: this.clock.now,
    };
    const best = this.fixPrizes(entry, request);
    this.checkFee(entry, best);
    entry.paid = this.money.chargeFee(player.id, fee, `${contest.title} Entry`);
    if (reward) reward.isUsed = true;
    this.all.push(entry);
    this.levels.addPoints(player, contest.renderType, fee);
    this.clock.in(this.behaviour.entryDelay, () => this.decide(entry));
    return entry;
  }

  private checkPlayer(contest: ContestSeed, player: Player, state?: string) {
    const refuse = (code: string, message: string) => {
      throw new ApiError(400, code, message);
    };
    if (!player.identity.isVerified) refuse('contest.131', 'Not verified');
    if (isSelfExcluded(player, this.clock)) refuse('contest.25', 'Excluded');
    if (!state && !player.roles.includes('internalTester')) refuse('contest.130', 'No location');
    const isWheel = contest.renderType === 'wheels';
    const closed = isWheel ? [...restrictedStates, ...statesWithoutWheel] : restrictedStates;
    if (state && closed.includes(state)) refuse(isWheel ? 'contest.181' : 'contest.52', 'Not in this state');
    const {weeklyEntries} = player.limits;
    const lately = this.findByPlayer(player).filter(({created}) => created > this.clock.now - 7 * day);
    if (weeklyEntries !== null && lately.length >= weeklyEntries) refuse('contest.173', 'Weekly limit');
  }

  private checkPicks(contest: ContestSeed, prizeType: PickEmPrizeTypes, picks: Pick[]) {
    for (const {question} of picks) {
      if (question.status === 'suspended') throw new ApiError(400, 'contest.134', 'Suspended');
      if (question.status !== 'available') throw new ApiError(400, 'contest.18', 'Locked');
    }
    const {min, max} = entryLimits.legs[contest.type === 'squad' ? 'squad' : prizeType];
    if (picks.length < min) throw new ApiError(400, 'contest.122', 'Too few picks');
    if (picks.length > max) throw new ApiError(400, 'contest.123', 'Too many picks');
    const athletes = picks.map(({question}) => question.performance.athlete);
    if (new Set(athletes.map(({team}) => team)).size < 2) {
      throw new ApiError(400, 'contest.124', 'One team only');
    }
    if (new Set(athletes).size < athletes.length) throw new ApiError(400, 'contest.125', 'An athlete twice');
  }

  /**
   * What was shown when the entry was placed is what it pays; if that has changed since, it is refused. Gives the most
   * that can be won.
   */
  private fixPrizes(entry: Entry, {selections, prizesPerGroup, thresholdsPerGroup}: CreateEntryRequest) {
    const {contest, picks, reward, prizeType} = entry;
    if (contest.type === 'squad') {
      entry.thresholds = this.thresholds(contest, selections);
      const accepted = thresholdsPerGroup?.[prizeGroup]?.map(({start}) => start);
      if (String(accepted) !== String(entry.thresholds.map(({start}) => start))) {
        throw new ApiError(400, 'contest.184', 'The milestones have moved');
      }
      return entry.thresholds.at(-1)!.multiplier;
    }
    const tables = this.tablesFor(contest, picks, reward);
    const shown = prizesPerGroup?.[prizeGroup];
    const shownTable = prizeType === 'wheels' ? shown?.default : shown?.[prizeType];
    entry.paytable = prizeType === 'wheels' ? tables.default : tables[prizeType];
    if (getMaxMultiplier(shownTable) !== getMaxMultiplier(entry.paytable)) {
      throw new ApiError(400, 'contest.195', 'The odds have moved');
    }
    if (getMaxMultiplier(entry.paytable) <= 1) throw new ApiError(400, 'contest.13', 'Nothing to be won');
    if (prizeType === 'wheels') entry.spin = this.spin(entry);
    return bestOf(tables, prizeType);
  }

  private spin({id, reward, paytable = {}}: Entry): Spin {
    const kind = reward?.type === 'wheelModifier' ? 'lifted' : 'standard';
    const number = this.behaviour.wheelNumber ?? new Random(`spin ${id}`).integer(0, wheelNumberCount - 1);
    const boost = getBoost(wheels[kind], number) ?? 1;
    return {kind, number, boost, paytable: boostTable(paytable, boost)};
  }

  private checkFee({contest, player, fee, reward, picks}: Entry, best: number) {
    const refuse = (code: string, message: string) => {
      throw new ApiError(400, code, message);
    };
    if (!Number.isInteger(fee)) refuse('contest.120', 'No amount');
    if (fee < feeLimits(contest).min) refuse('contest.112', 'Below the minimum');
    if (player.limits.entryFee !== null && fee > player.limits.entryFee) refuse('contest.107', 'Own limit');
    if (fee > this.getMaxFee(contest, player, best, reward)) refuse('contest.113', 'Above the maximum');

    const picked = (list: Pick[]) => String(list.map(({choice}) => choice.id).sort());
    const onTheSame = this.findByPlayer(player)
      .filter(entry => entry.settled === undefined && picked(entry.picks) === picked(picks))
      .reduce((sum, entry) => sum + entry.fee, 0);
    if (onTheSame + fee > feeLimits(contest).max) refuse('contest.165', 'Too much on the same');
    if (fee > this.money.getBalance(player.id)) refuse('contest.43', 'Not enough money');
  }

  private decide(entry: Entry) {
    const {entryOutcome} = this.behaviour;
    if (entryOutcome === 'pending') return;
    if (entryOutcome === 'rejected') {
      if (entry.reward) entry.reward.isUsed = false;
      return this.close(entry, {status: 'rejected', indicator: 'canceled', payout: entry.fee});
    }
    entry.status = 'open';
    this.follow(entry);
  }

  /** Moves every entry on whose questions have changed. */
  updateEntries(questions: Question[]) {
    const touched = new Set(questions);
    this.all
      .filter(({settled, status}) => settled === undefined && status !== 'pending')
      .filter(({picks}) => picks.some(({question}) => touched.has(question)))
      .forEach(entry => this.follow(entry));
    this.all
      .filter(({settled, status}) => settled !== undefined && status !== 'rejected')
      .filter(({picks}) =>
        picks.some(({question}) => touched.has(question) && question.status === 'canceled'),
      )
      .forEach(entry => this.settleAgain(entry));
  }

  /** A question was called off after the payout: the entry is worth what it would have been without it. */
  private settleAgain(entry: Entry) {
    const {player, payout, indicator, contest} = entry;
    const result = this.resultOf(entry);
    if (!result || (result.payout === payout && result.indicator === indicator)) return;
    // What the player has spent meanwhile is theirs.
    const change = Math.max(result.payout - payout, -this.money.getWallet(player.id).cash);
    if (change) this.money.payWinnings(player.id, change, `${contest.title} Correction`);
    Object.assign(entry, result, {payout: payout + change});
    this.tell(entry, [result.status]);
  }

  emitProgress(game: Game) {
    const moving = this.all.filter(
      ({status, picks}) =>
        status === 'active' && picks.some(({question}) => question.performance.game === game),
    );
    for (const contestId of new Set(moving.map(({contest}) => contest.id))) {
      this.events.emit('contestStatusUpdated', {contestId});
    }
  }

  private follow(entry: Entry) {
    const result = this.resultOf(entry);
    const hasStarted = entry.picks.some(({question}) => question.performance.game.status !== 'scheduled');
    if (result) {
      this.close(entry, result);
    } else if (hasStarted && entry.status === 'open') {
      entry.status = 'active';
      entry.indicator = 'live';
      this.tell(entry, ['active']);
    }
  }

  /** Nothing while a question is open. */
  private resultOf(entry: Entry): Result | undefined {
    const outcomes = entry.picks.map(({question, choice}) => this.questions.getOutcome(question, choice.id));
    if (!outcomes.every(outcome => outcome !== undefined)) return undefined;
    const result = this.settle(entry, outcomes);
    return {status: result.indicator === 'canceled' ? 'canceled' : 'closed', ...result};
  }

  private settle(entry: Entry, outcomes: Outcome[]): {indicator: EntryIndicator; payout: number} {
    if (entry.thresholds) return this.settleSquad(entry, outcomes);
    const {fee, prizeType, reward, spin, contest} = entry;
    const isCanceled = outcomes.includes('canceled');
    if (isCanceled && contest.type === 'evergreen') {
      // A duel that is called off counts as won.
      const result = this.settle(
        entry,
        outcomes.map(outcome => (outcome === 'canceled' ? 'correct' : outcome)),
      );
      return result.payout ? {...result, indicator: 'rescueWin'} : result;
    }
    const refund = {indicator: isCanceled ? 'canceled' : 'tied', payout: fee} as const;
    const counting = entry.picks.filter((_, i) => !['tied', 'canceled'].includes(outcomes[i]!));
    const correct = outcomes.filter(outcome => outcome === 'correct').length;
    const dropped = entry.picks.length - counting.length;
    if (dropped && prizeType === 'wheels') {
      // A tie halves what the wheel gave, two give the fee back.
      if (!counting.length) return refund;
      const half = calculatePayout(fee, getMaxMultiplier(spin?.paytable)) / 2;
      return correct ? {indicator: 'win', payout: Math.floor(half)} : {indicator: 'lose', payout: 0};
    }
    if (dropped && counting.length < entryLimits.legs.default.min) return refund;
    const table = dropped ? this.tableWithout(entry, counting) : (spin?.paytable ?? entry.paytable);
    const wrong = counting.length - correct;
    const row = Object.values(table ?? {}).find(({correctAnswers}) => correctAnswers === correct);
    const payout = calculatePayout(fee, row?.multiplier ?? 0);
    if (payout > 0) {
      if (!wrong) return {indicator: 'win', payout};
      return {indicator: reward?.type === 'freeCoverage' ? 'freeCoverageWin' : 'redemptionWin', payout};
    }
    if (reward?.type === 'safetyNet' && wrong === 1) return {indicator: 'safetyNetWin', payout: fee};
    return {indicator: 'lose', payout: reward?.type === 'riskFree' ? fee : 0};
  }

  private tableWithout({prizeType, reward}: Entry, counting: Pick[]) {
    const multipliers = counting.map(({multiplier}) => multiplier);
    return (
      (prizeType === 'flex' && createPaytable('flex', multipliers)) ||
      createPaytable('default', multipliers, {boost: reward?.boost})
    );
  }

  private settleSquad({fee, thresholds = [], picks}: Entry, outcomes: Outcome[]) {
    if (outcomes.includes('canceled')) return {indicator: 'canceled' as const, payout: fee};
    const total = picks.reduce((sum, {question}) => sum + this.sports.getFinalValue(question.performance), 0);
    const reached = thresholds.filter(({start}) => total >= start).at(-1);
    return reached
      ? {indicator: 'win' as const, payout: calculatePayout(fee, reached.multiplier)}
      : {indicator: 'lose' as const, payout: 0};
  }

  private close(entry: Entry, result: Result) {
    const wasOpen = entry.status === 'open';
    Object.assign(entry, result, {settled: this.clock.now});
    const {player, payout, indicator, contest, fee, paid} = entry;
    const isRefund = ['canceled', 'tied', 'lose', 'safetyNetWin'].includes(indicator) && payout === fee;
    if (isRefund && paid) this.money.refundFee(player.id, paid, `${contest.title} Refund`);
    else if (payout) this.money.payWinnings(player.id, payout, `${contest.title} Winnings`);
    // Clients look at their open entries only when they hear of active ones.
    this.tell(entry, wasOpen ? ['active', result.status] : [result.status]);
  }

  private tell({contest, picks}: Entry, potentialNewEntryStatuses: EntryStatus[]) {
    const questionId = picks[0]!.question.id;
    this.events.emit('entriesStatusesUpdated', {
      contestId: contest.id,
      questionId,
      potentialNewEntryStatuses,
    });
  }
}

type Result = {status: EntryStatus; indicator: EntryIndicator; payout: number};
