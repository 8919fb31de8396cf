/*
 * Prices, accepts and settles entries in paid contests. A request's selections become picks with
 * fixed multipliers, from which prizes are calculated both for a preview and again at submission,
 * so that outdated odds are noticed. A submitted entry is checked, charged and stored as pending,
 * and a clock event later opens or rejects it. Changes to questions then drive it to a result,
 * which moves money and notifies the app. The entry objects in one list are the shared state, and
 * they are modified in place.
 */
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
import {
  applyWheelBoost,
  calculatePayout,
  createPaytable,
  createWheelTiers,
  getMaxMultiplier,
} from './pricing';
import {
  hasNearlyEvenChance,
  type Choice,
  type Line,
  type Outcome,
  type Question,
  type Questions,
} from './questions';
import {Random} from './random';
import type {Reward, RewardCriteria, Rewards} from './rewards';
import type {Game, Sports} from './sports';
import {getBoost, wheelNumberCount, wheels, type WheelKind} from './wheel';

/** The API returns prizes by group. The sandbox has only this group. */
export const prizeGroupId = 'g1';

/**
 * `multiplier` is a copy of the choice's multiplier at the time of parsing. Later changes to the
 * odds therefore don't affect an entry, even if its paytable must be recalculated after a
 * cancellation.
 */
export type EntryPick = {question: Question; line: Line; choice: Choice; multiplier: number};

/**
 * `paytable` already includes `boost`, unlike the entry's own `paytable`, so settlement must not
 * apply the boost again.
 */
export type Spin = {kind: WheelKind; number: number; boost: number; paytable: Paytable};

/**
 * Amounts are integers in hundredths, so 1_00 is one whole currency unit. Squad entries have
 * `thresholds` and no `paytable`; other entries have a `paytable`, and wheel entries also have a
 * `spin`.
 */
export type Entry = {
  id: string;
  player: Player;
  contest: ContestSeed;
  /**
   * Goes from `pending` to `open` or `rejected`, then from `open` to `active` once a game has
   * started, and ends as `closed` or `canceled`. An entry can skip `active` if its result is known
   * first.
   */
  status: EntryStatus;
  indicator: EntryIndicator;
  fee: number;
  /** How the fee was split between cash and bonus money. */
  paid?: Wallet;
  /**
   * Stays 0 until settlement. Then it is the total credited to the player, including a returned
   * fee, and `correctPayout` adjusts it if a question is canceled later.
   */
  payout: number;
  prizeType: PickEmPrizeTypes;
  picks: EntryPick[];
  paytable?: Paytable;
  spin?: Spin;
  /**
   * Their presence makes `getResult` compare a statistical total with them instead of counting
   * correct picks.
   */
  thresholds?: SquadThreshold[];
  /**
   * `submit` marks this object as used, and a rejection makes it available again.
   */
  reward?: Reward;
  isFirst: boolean;
  createdAt: number;
  /**
   * Also set on rejection. Code that looks for unsettled entries tests this field for undefined,
   * not `status`.
   */
  settledAt?: number;
};

/**
 * Leg limits are chosen by prize type, except for squads, while fee limits are chosen by the
 * contest's `renderType`. `legs.default.min` is also the number of picks that must still count
 * after ties and cancellations for most entries to avoid a refund.
 */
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
  /** Maximum payout. Limits the fee of entries with a high multiplier. */
  payout: 25_000_00,
};

type EntryResult = {indicator: EntryIndicator; payout: number};

type PaidGame = keyof typeof entryLimits.fee;
/**
 * The cast hides a precondition: `renderType` must be a key of `entryLimits.fee`. For any other
 * contest this returns undefined, and callers that destructure the result throw.
 */
const getFeeLimits = ({renderType}: ContestSeed) => entryLimits.fee[renderType as PaidGame];

/**
 * Used for both the preview and the spin, so that the slices shown to the player are those that
 * the number is drawn for.
 */
const getWheelKind = (reward?: Reward): WheelKind =>
  reward?.type === 'wheelModifier' ? 'lifted' : 'standard';

/** Returns the highest multiplier that an entry can win, including the best slice of the wheel. */
function getMaxPrizeMultiplier(prizes: GroupPrizes, prizeType: PickEmPrizeTypes) {
  if (prizeType !== 'wheels') return getMaxMultiplier(prizes[prizeType]);
  // The leading 0 covers an empty list, for which `Math.max` would otherwise return -Infinity.
  // `getMaxFee` treats 0 as no payout limit.
  return Math.max(0, ...(prizes.wheels ?? []).map(tier => getMaxMultiplier(tier.prizes)));
}

const getRewardCriteria = (picks: EntryPick[], prizeType: PickEmPrizeTypes): RewardCriteria => ({
  prizeType,
  legs: picks.length,
  hasPromotion: picks.some(({question}) => question.promotion),
});

/** Entries in paid contests. */
export class Entries {
  /**
   * Append-only: ids are derived from the length, so removing an entry would make a later id a
   * duplicate.
   */
  readonly all: Entry[] = [];

  constructor(
    private clock: Clock,
    private questions: Questions,
    private sports: Sports,
    private money: Money,
    private rewards: Rewards,
    private levels: Levels,
    private events: Events,
    private behavior: Behavior,
  ) {}

  find(id: string) {
    return this.all.find(entry => entry.id === id);
  }

  findByPlayer(player: Player) {
    return this.all.filter(entry => entry.player === player);
  }

  /** Returns the prizes for the picks and, on request, the applicable rewards and the fee limits. */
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
    const picks = this.parsePicks(contest, selections);
    const prizeTypes: PickEmPrizeTypes[] = contest.renderType === 'wheels' ? ['wheels'] : ['default', 'flex'];
    // A preview covers several prize types at once, so a reward is validated against the criteria
    // of all of them. `submit` passes only the criteria of the chosen type.
    const criteriaByPrizeType = prizeTypes.map(prizeType => getRewardCriteria(picks, prizeType));
    const reward =
      player && rewardId ? this.rewards.getValidReward(player, rewardId, criteriaByPrizeType) : undefined;
    const prizes = this.createPrizes(contest, picks, reward);
    const response: MultiLinePrizesReply = {prizesPerGroup: {[prizeGroupId]: prizes}};

    if (wantsRewards) {
      response.applicableWallets = Object.fromEntries(
        criteriaByPrizeType.map(criteria => {
          const rewards = player ? this.rewards.getApplicableRewards(player, criteria) : [];
          return [criteria.prizeType, {rewardIds: rewards.map(({id}) => id)}];
        }),
      );
    }
    if (wantsLimits) {
      response.minEntryFeePerPrizeType = Object.fromEntries(
        prizeTypes.map(prizeType => [prizeType, getFeeLimits(contest).min]),
      );
      response.maxEntryFeePerPrizeType = Object.fromEntries(
        prizeTypes.map(prizeType => {
          // Each prize type has its own fee limit because its top multiplier differs. A higher
          // multiplier reaches the payout limit with a smaller fee.
          const maxMultiplier = getMaxPrizeMultiplier(prizes, prizeType);
          return [prizeType, this.getMaxFee(contest, player, maxMultiplier, reward)];
        }),
      );
    }
    return response;
  }

  /**
   * Returns the selected choices. Also marks their questions as recently picked so that `driftOdds` can change them.
   */
  private parsePicks(contest: ContestSeed, selections: EntrySelections = {}): EntryPick[] {
    // One invalid selection throws and fails the whole request, before any question is marked as
    // recently picked. Missing selections yield an empty list, which a preview accepts but
    // `checkPicks` rejects.
    const picks = Object.entries(selections).map(([questionId, {choiceId}]) => {
      const question = this.questions.find(questionId);
      const picked = question && this.questions.findChoice(question, choiceId);
      // A choice id can exist and still belong to another contest, so the question's contest is
      // compared too.
      if (!picked || question.contest.id !== contest.id) {
        throw new ApiError(400, 'contest.249', 'The contest has no such choice');
      }
      if (contest.renderType === 'wheels' && !hasNearlyEvenChance(picked.choice)) {
        throw new ApiError(400, 'contest.249', 'The wheel game requires a nearly even chance');
      }
      return {question, ...picked, multiplier: picked.choice.multiplier};
    });
    this.questions.saveRecentlyPicked(picks.map(({question}) => question));
    return picks;
  }

  private createPrizes(contest: ContestSeed, picks: EntryPick[], reward?: Reward): GroupPrizes {
    const multipliers = picks.map(({multiplier}) => multiplier);
    const boost = reward?.boost;
    // A reward's boost goes into the `default` table but not into `flex`. `createReducedPaytable`
    // follows the same rule and must be kept in step.
    const defaultPaytable = createPaytable('default', multipliers, {boost});
    if (contest.renderType === 'wheels') {
      // The preview needs a tier for the boosts of all slices, since the spin happens only at
      // submission.
      const boosts = wheels[getWheelKind(reward)].map(segment => segment.boost);
      return {default: defaultPaytable, wheels: createWheelTiers(multipliers, boosts, {boost})};
    }
    const flexPaytable = createPaytable('flex', multipliers);
    if (reward?.type === 'freeCoverage' && flexPaytable && defaultPaytable) {
      // This reward raises the top `flex` prize to match the top `default` prize.
      return {default: defaultPaytable, flex: {...flexPaytable, ...defaultPaytable}};
    }
    return {default: defaultPaytable, flex: flexPaytable};
  }

  getMaxFee(contest: ContestSeed, player: Player | undefined, multiplier: number, reward?: Reward) {
    const {min, max} = getFeeLimits(contest);
    // Rounds down to whole currency units. With a multiplier of 3000, 2,500,000 / 3000 is 833.33,
    // which becomes 800. With 50,000 the result is 0, and the `Math.max` below raises it to the
    // contest's minimum. A multiplier of 0 sets no limit and avoids a division by zero.
    const payoutLimit = multiplier ? Math.floor(entryLimits.payout / multiplier / 100) * 100 : Infinity;
    return Math.min(
      max,
      player?.limits.entryFee ?? Infinity,
      reward?.maximumFee ?? Infinity,
      Math.max(payoutLimit, min),
    );
  }

  thresholds(contest: ContestSeed, selections: EntrySelections): SquadThreshold[] {
    const picks = this.parsePicks(contest, selections);
    if (!picks.length) throw new ApiError(400, 'contest.183', 'The squad is empty');
    // Adds up the expected statistics of the picks, each scaled by its question's factor. With
    // factors of 1 and means of 20, 15.5 and 10, the total is 45.5, and a milestone with a `reach`
    // of 1 starts at 46.
    const expectedTotal = picks.reduce((total, {question}) => {
      const {mean} = this.sports.getExpectedValue(question.performance);
      return total + question.expectationFactor * mean;
    }, 0);
    const starts = milestones.map(({reach}) => Math.ceil(expectedTotal * reach));
    // Each range ends where the next one starts, and the last has no end. This relies on
    // `milestones` being sorted by ascending `reach`, as does `setPrizes`, which takes the last
    // multiplier as the highest.
    return milestones.map(({tier, multiplier}, i) => ({
      tier,
      multiplier,
      start: starts[i]!,
      ...(i + 1 < starts.length && {end: starts[i + 1]}),
    }));
  }

  /**
   * Checks run before anything is charged or stored, so a request that they refuse costs nothing
   * and uses up no entry id. `state` is the US state of the player's location, if known.
   */
  submit(contest: ContestSeed, player: Player, request: CreateEntryRequest, state?: string): Entry {
    const picks = this.parsePicks(contest, request.selections);
    // Text that isn't a number becomes NaN, which `checkFee` rejects because it isn't an integer.
    const fee = Number(request.entryFee);
    const prizeType = contest.renderType === 'wheels' ? 'wheels' : (request.prizeType ?? 'default');
    this.checkPlayer(contest, player, state);
    this.checkPicks(contest, prizeType, picks);

    // Only the first reward id is used; others are ignored.
    const rewardId = request.walletDetails?.rewardIds[0];
    const reward = rewardId
      ? this.rewards.getValidReward(player, rewardId, [getRewardCriteria(picks, prizeType)])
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
      createdAt: this.clock.now,
    };
    // Must come before `checkFee`, which needs the highest multiplier to limit the fee. It also
    // fills in the entry's paytable, spin or thresholds.
    const maxMultiplier = this.setPrizes(entry, request);
    this.checkFee(entry, maxMultiplier);
    // The returned split is kept so that a refund can restore the same amounts of cash and bonus
    // money.
    entry.paid = this.money.chargeFee(player.id, fee, `${contest.title} Entry`);
    if (reward) reward.isUsed = true;
    this.all.push(entry);
    this.levels.addPoints(player, contest.renderType, fee);
    // The delay is read now, but the outcome is read when the event runs. A test can therefore
    // still change `entryOutcome` while the entry is pending.
    this.clock.scheduleIn(this.behavior.entryDelay, () => this.acceptOrReject(entry));
    return entry;
  }

  private checkPlayer(contest: ContestSeed, player: Player, state?: string) {
    if (!player.identity.isVerified) throw new ApiError(400, 'contest.131', 'The player is not verified');
    if (isSelfExcluded(player, this.clock)) {
      throw new ApiError(400, 'contest.25', 'The player is self-excluded');
    }
    // Internal testers may play without a location. If they do have one, the state check below
    // applies to them as well.
    if (!state && !player.roles.includes('internalTester')) {
      throw new ApiError(400, 'contest.130', 'The request has no valid location');
    }

    const isWheel = contest.renderType === 'wheels';
    const forbiddenStates = isWheel ? [...restrictedStates, ...statesWithoutWheel] : restrictedStates;
    if (state && forbiddenStates.includes(state)) {
      const errorCode = isWheel ? 'contest.181' : 'contest.52';
      throw new ApiError(400, errorCode, 'The contest is not allowed in this state');
    }

    const {weeklyEntries} = player.limits;
    // A sliding window, not a calendar week: an entry made exactly seven days ago no longer
    // counts. A limit of null means no limit, whereas 0 blocks every entry.
    const recentEntries = this.findByPlayer(player).filter(
      ({createdAt}) => createdAt > this.clock.now - 7 * day,
    );
    if (weeklyEntries !== null && recentEntries.length >= weeklyEntries) {
      throw new ApiError(400, 'contest.173', 'The player has reached their weekly limit');
    }
  }

  private checkPicks(contest: ContestSeed, prizeType: PickEmPrizeTypes, picks: EntryPick[]) {
    for (const {question} of picks) {
      // Tested before the general check because a suspended question isn't `available` either and
      // would otherwise get the error code for locked questions.
      if (question.status === 'suspended') throw new ApiError(400, 'contest.134', 'A question is suspended');
      if (question.status !== 'available') throw new ApiError(400, 'contest.18', 'A question is locked');
    }
    // Squad contests are recognized by `type`, because the prize type of their entries comes from
    // the request or falls back to `default`, which would allow 2 to 5 picks.
    const {min, max} = entryLimits.legs[contest.type === 'squad' ? 'squad' : prizeType];
    if (picks.length < min) throw new ApiError(400, 'contest.122', 'Too few picks');
    if (picks.length > max) throw new ApiError(400, 'contest.123', 'Too many picks');
    const athletes = picks.map(({question}) => question.performance.athlete);
    const teams = new Set(athletes.map(({team}) => team));
    if (teams.size < 2) throw new ApiError(400, 'contest.124', 'All athletes are on the same team');
    // Athletes are compared by object identity, so questions about the same athlete must share one
    // object.
    if (new Set(athletes).size < athletes.length) {
      throw new ApiError(400, 'contest.125', 'An athlete was picked twice');
    }
  }

  /**
   * Sets the entry's prizes, and spins the wheel if the contest has one. Returns the highest multiplier that the entry
   * can win.
   *
   * Throws an error if the prizes have changed since the player saw them.
   */
  private setPrizes(entry: Entry, {selections, prizesPerGroup, thresholdsPerGroup}: CreateEntryRequest) {
    const {contest, picks, reward, prizeType} = entry;
    if (contest.type === 'squad') {
      entry.thresholds = this.thresholds(contest, selections);
      const currentStarts = entry.thresholds.map(({start}) => start);
      const shownStarts = thresholdsPerGroup?.[prizeGroupId]?.map(({start}) => start);
      // Compares the lists as text, so 20, 30 and 40 become `20,30,40`. If the request has no
      // thresholds, the text is `undefined`, which never matches.
      if (String(shownStarts) !== String(currentStarts)) {
        throw new ApiError(400, 'contest.184', 'The thresholds have changed');
      }
      return entry.thresholds.at(-1)!.multiplier;
    }

    const prizes = this.createPrizes(contest, picks, reward);
    // Wheel entries are compared by their `default` table, without the wheel's boost, since the
    // player can't have seen the spin's result yet.
    const paytableType = prizeType === 'wheels' ? 'default' : prizeType;
    entry.paytable = prizes[paytableType];
    const currentMultiplier = getMaxMultiplier(entry.paytable);
    const shownMultiplier = getMaxMultiplier(prizesPerGroup?.[prizeGroupId]?.[paytableType]);
    if (shownMultiplier !== currentMultiplier) {
      throw new ApiError(400, 'contest.195', 'The odds have changed');
    }
    if (currentMultiplier <= 1) throw new ApiError(400, 'contest.13', 'The payout would not exceed the fee');
    if (prizeType === 'wheels') entry.spin = this.spinWheel(entry);
    // For wheel entries this is the best slice's multiplier, not the one just spun. The fee limit
    // thus doesn't depend on the spin or reveal it.
    return getMaxPrizeMultiplier(prizes, prizeType);
  }

  private spinWheel({id, reward, paytable = {}}: Entry): Spin {
    const kind = getWheelKind(reward);
    // `??` lets a test force the number 0. Otherwise the draw covers 0 to `wheelNumberCount - 1`
    // and is seeded with the entry's id.
    const number = this.behavior.wheelNumber ?? new Random(`spin ${id}`).integer(0, wheelNumberCount - 1);
    // A number that matches no slice leaves the paytable's multipliers unboosted.
    const boost = getBoost(wheels[kind], number) ?? 1;
    return {kind, number, boost, paytable: applyWheelBoost(paytable, boost)};
  }

  private checkFee({contest, player, fee, reward, picks}: Entry, maxMultiplier: number) {
    const {min, max} = getFeeLimits(contest);
    const personalLimit = player.limits.entryFee;
    if (!Number.isInteger(fee)) throw new ApiError(400, 'contest.120', 'The fee must be an integer');
    if (fee < min) throw new ApiError(400, 'contest.112', 'Below the minimum');
    // `getMaxFee` includes this limit too, but checking it first gives the player a more specific
    // error code.
    if (personalLimit !== null && fee > personalLimit) {
      throw new ApiError(400, 'contest.107', "Above the player's limit");
    }
    if (fee > this.getMaxFee(contest, player, maxMultiplier, reward)) {
      throw new ApiError(400, 'contest.113', 'Above the maximum');
    }

    // Sorting makes the key independent of the order in which the choices were picked.
    const getPicksKey = (list: EntryPick[]) => String(list.map(({choice}) => choice.id).sort());
    // The sum starts with the new fee, as the entry isn't in `all` yet. With a maximum of 50_00,
    // an open entry of 30_00 and a new one of 25_00 make 55_00 and are refused.
    const totalForSamePicks = this.findByPlayer(player)
      .filter(entry => entry.settledAt === undefined && getPicksKey(entry.picks) === getPicksKey(picks))
      .reduce((total, entry) => total + entry.fee, fee);
    if (totalForSamePicks > max) {
      throw new ApiError(400, 'contest.165', 'The total fee of open entries with the same picks is too high');
    }
    if (fee > this.money.getBalance(player.id)) {
      throw new ApiError(400, 'contest.43', 'Above the balance');
    }
  }

  private acceptOrReject(entry: Entry) {
    const {entryOutcome} = this.behavior;
    // No further event is scheduled, so the entry stays pending, and `updateEntries` skips it.
    if (entryOutcome === 'pending') return;
    if (entryOutcome === 'rejected') {
      if (entry.reward) entry.reward.isUsed = false;
      this.settle(entry, 'rejected', {indicator: 'canceled', payout: entry.fee});
      return;
    }
    entry.status = 'open';
    // Games may have started or questions may have been resolved while the entry was pending, when
    // `updateEntries` ignored it. This catches up at once.
    this.updateStatus(entry);
  }

  updateEntries(changedQuestions: Question[]) {
    const changed = new Set(changedQuestions);
    const openEntries = this.all.filter(
      ({settledAt, status, picks}) =>
        settledAt === undefined && status !== 'pending' && picks.some(({question}) => changed.has(question)),
    );
    openEntries.forEach(entry => this.updateStatus(entry));

    const canceled = new Set(changedQuestions.filter(({status}) => status === 'canceled'));
    // This list can include entries settled a moment ago by the loop above. `correctPayout` gets
    // the same result for them and does nothing. Rejected entries are left out because their fee
    // has already been returned.
    const settledEntries = this.all.filter(
      ({settledAt, status, picks}) =>
        settledAt !== undefined &&
        status !== 'rejected' &&
        picks.some(({question}) => canceled.has(question)),
    );
    settledEntries.forEach(entry => this.correctPayout(entry));
  }

  private updateStatus(entry: Entry) {
    const result = this.getResult(entry);
    if (result) {
      this.settle(entry, getSettledStatus(result), result);
      return;
    }
    const hasStarted = entry.picks.some(({question}) => question.performance.game.status !== 'scheduled');
    if (hasStarted && entry.status === 'open') {
      entry.status = 'active';
      entry.indicator = 'live';
      this.emitStatusUpdate(entry, ['active']);
    }
  }

  private settle(entry: Entry, status: EntryStatus, {indicator, payout}: EntryResult) {
    // Read before the status is overwritten, since it decides which statuses the event contains.
    const wasOpen = entry.status === 'open';
    entry.status = status;
    entry.indicator = indicator;
    entry.payout = payout;
    entry.settledAt = this.clock.now;
    const {player, contest, fee, paid} = entry;
    // `lose` is included for the `riskFree` reward, which returns the fee of a lost entry. The
    // comparison with the fee keeps ordinary losses, with a payout of 0, out. Refunds restore the
    // original split, while winnings are paid as a single amount.
    const isRefund = ['canceled', 'tied', 'lose', 'safetyNetWin'].includes(indicator) && payout === fee;
    if (isRefund && paid) this.money.refundFee(player.id, paid, `${contest.title} Refund`);
    else if (payout) this.money.payWinnings(player.id, payout, `${contest.title} Winnings`);
    // The app refetches its open entries only if the event contains `active`.
    this.emitStatusUpdate(entry, wasOpen ? ['active', status] : [status]);
  }

  /** Recalculates the payout of a settled entry after a question was canceled. */
  private correctPayout(entry: Entry) {
    const {player, payout, indicator, contest} = entry;
    const result = this.getResult(entry);
    if (!result) return;
    if (result.payout === payout && result.indicator === indicator) return;
    // If the payout was too high, take back the difference, but never more than the player's cash.
    const change = Math.max(result.payout - payout, -this.money.getWallet(player.id).cash);
    // A negative change takes money back. If 50_00 was paid, 10_00 is now due and the player has
    // 30_00 in cash, the change is -30_00 and the recorded payout becomes 20_00, which is what the
    // player really kept.
    if (change) this.money.payWinnings(player.id, change, `${contest.title} Correction`);
    entry.status = getSettledStatus(result);
    entry.indicator = result.indicator;
    entry.payout = payout + change;
    this.emitStatusUpdate(entry, [entry.status]);
  }

  /** Notifies the app about live entries whose statistics have changed. */
  emitProgress(game: Game) {
    const liveEntries = this.all.filter(
      ({status, picks}) =>
        status === 'active' && picks.some(({question}) => question.performance.game === game),
    );
    // The set limits this to one event per contest, however many live entries it has.
    const contestIds = new Set(liveEntries.map(({contest}) => contest.id));
    for (const contestId of contestIds) this.events.emit('contestStatusUpdated', {contestId});
  }

  /** Returns undefined until all questions are resolved or canceled. */
  private getResult(entry: Entry): EntryResult | undefined {
    const outcomes = entry.picks.map(({question, choice}) => this.questions.getOutcome(question, choice.id));
    // An incorrect pick doesn't settle the entry early, because a later cancellation or tie can
    // still change which prizes apply.
    if (!outcomes.every(outcome => outcome !== undefined)) return undefined;
    return entry.thresholds
      ? this.calculateSquadResult(entry, outcomes)
      : this.calculatePicksResult(entry, outcomes);
  }

  private calculateSquadResult({fee, thresholds = [], picks}: Entry, outcomes: Outcome[]): EntryResult {
    // A single canceled question refunds the whole squad, since the thresholds were calculated
    // from all picks.
    if (outcomes.includes('canceled')) return {indicator: 'canceled', payout: fee};
    const total = picks.reduce((sum, {question}) => sum + this.sports.getFinalValue(question.performance), 0);
    // A total equal to a start reaches it. With starts of 20, 30 and 40, a total of 33 passes two,
    // and the last of those, 30, decides the multiplier.
    const reachedThreshold = thresholds.filter(({start}) => total >= start).at(-1);
    if (!reachedThreshold) return {indicator: 'lose', payout: 0};
    return {indicator: 'win', payout: calculatePayout(fee, reachedThreshold.multiplier)};
  }

  private calculatePicksResult(entry: Entry, outcomes: Outcome[]): EntryResult {
    const {fee, prizeType, reward, spin, contest, picks} = entry;
    const isCanceled = outcomes.includes('canceled');
    if (isCanceled && contest.type === 'evergreen') {
      // Canceled duels count as correct.
      const rescuedOutcomes = outcomes.map(outcome => (outcome === 'canceled' ? 'correct' : outcome));
      // Recurses only once, since no canceled outcome is left in the new list.
      const result = this.calculatePicksResult(entry, rescuedOutcomes);
      return result.payout ? {...result, indicator: 'rescueWin'} : result;
    }

    // Tied and canceled picks don't count.
    const countedPicks = picks.filter((_, i) => outcomes[i] === 'correct' || outcomes[i] === 'incorrect');
    const correctCount = outcomes.filter(outcome => outcome === 'correct').length;
    const incorrectCount = countedPicks.length - correctCount;
    const isReduced = countedPicks.length < picks.length;
    const refund: EntryResult = {indicator: isCanceled ? 'canceled' : 'tied', payout: fee};
    // Must precede the general refund below, which would also catch a wheel entry with one counted
    // pick and return its fee.
    if (isReduced && prizeType === 'wheels') {
      if (!countedPicks.length) return refund;
      if (!correctCount) return {indicator: 'lose', payout: 0};
      // Only one of the two picks counts, so the payout is halved.
      const fullPayout = calculatePayout(fee, getMaxMultiplier(spin?.paytable));
      // Rounded down to keep the payout an integer: a full payout of 30_01 becomes 15_00.
      return {indicator: 'win', payout: Math.floor(fullPayout / 2)};
    }
    // With fewer than two counted picks the fee is returned, even if the one that remains is
    // incorrect.
    if (isReduced && countedPicks.length < entryLimits.legs.default.min) return refund;

    // If two of five picks are tied, the prizes are those of a three-pick entry, and the row is
    // looked up by the correct answers among those three. Otherwise the spin's boosted table takes
    // precedence over the entry's own.
    const paytable = isReduced
      ? this.createReducedPaytable(entry, countedPicks)
      : (spin?.paytable ?? entry.paytable);
    const row = Object.values(paytable ?? {}).find(({correctAnswers}) => correctAnswers === correctCount);
    const payout = calculatePayout(fee, row?.multiplier ?? 0);
    if (payout > 0) {
      if (!incorrectCount) return {indicator: 'win', payout};
      return {indicator: reward?.type === 'freeCoverage' ? 'freeCoverageWin' : 'redemptionWin', payout};
    }
    // Reached only if the paytable pays nothing. Both rewards return the fee, but `safetyNet`
    // requires exactly one incorrect pick and has its own indicator, while `riskFree` still shows
    // a loss.
    if (reward?.type === 'safetyNet' && incorrectCount === 1) return {indicator: 'safetyNetWin', payout: fee};
    return {indicator: 'lose', payout: reward?.type === 'riskFree' ? fee : 0};
  }

  /**
   * Returns the paytable for the remaining picks. Uses the `default` prize type if there are too few picks for `flex`.
   */
  private createReducedPaytable({prizeType, reward}: Entry, countedPicks: EntryPick[]) {
    const multipliers = countedPicks.map(({multiplier}) => multiplier);
    const flexPaytable = prizeType === 'flex' ? createPaytable('flex', multipliers) : undefined;
    return flexPaytable ?? createPaytable('default', multipliers, {boost: reward?.boost});
  }

  private emitStatusUpdate({contest, picks}: Entry, potentialNewEntryStatuses: EntryStatus[]) {
    // The event names only the first pick's question. `checkPicks` guarantees that there is one,
    // as each leg minimum is at least 2.
    const questionId = picks[0]!.question.id;
    this.events.emit('entriesStatusesUpdated', {
      contestId: contest.id,
      questionId,
      potentialNewEntryStatuses,
    });
  }
}

/**
 * A tied entry is `closed` although its fee is returned. `rejected` never comes from here;
 * `acceptOrReject` passes it to `settle` directly.
 */
const getSettledStatus = ({indicator}: EntryResult): EntryStatus =>
  indicator === 'canceled' ? 'canceled' : 'closed';
