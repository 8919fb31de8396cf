import type {ConfigUpdate, MarketRefreshOverride} from '@/services/records';

import {patch, type Change} from '../patch';
import {defaultBehavior, type Behavior} from './behavior';
import {Clock, second} from './clock';
import {createConfiguration, type Configuration} from './configuration';
import {Entries} from './entries';
import {Events} from './events';
import {FreeContests} from './freeContests';
import {Levels} from './levels';
import {Money} from './money';
import {simulatePast, pastDuration} from './past';
import {Payments} from './payments';
import {Players, type Player} from './players';
import {Questions} from './questions';
import {Rewards} from './rewards';
import {Sports, type Game} from './sports';

/**
 * The data that all simulated hosts share: players, wallets, games, questions, and entries. Each new world starts with
 * the same generated history.
 */
export class World {
  readonly events = new Events();
  readonly clock = new Clock(-pastDuration);
  readonly behavior: Behavior = {...defaultBehavior};
  readonly sports = new Sports(this.clock, game => this.handleGameChange(game));
  readonly questions = new Questions(this.clock, this.sports, this.events, question =>
    this.entries.updateEntries([question]),
  );
  readonly accounts = new Players(this.clock);
  readonly money = new Money(this.clock);
  readonly payments = new Payments(this.clock, this.money, this.behavior);
  readonly rewards = new Rewards(this.clock);
  readonly levels = new Levels(this.rewards, this.events);
  readonly entries = new Entries(
    this.clock,
    this.questions,
    this.sports,
    this.money,
    this.rewards,
    this.levels,
    this.events,
    this.behavior,
  );
  readonly freeContests = new FreeContests(this.clock, this.sports, this.accounts, this.money, this.events);
  /** Players who requested a password reset. A valid code applies to the most recent request. */
  readonly passwordResets: Player[] = [];
  /** Profile images by path. */
  readonly uploadedImages = new Map<string, {type: string; content: Buffer}>();
  /** Rules that operators create to force or suppress refreshes of sportsbook markets. */
  readonly overrides: MarketRefreshOverride[] = [{_id: 'darts', type: 'suppress', league: 'darts'}];
  readonly unreadPopupPlayerIds = new Set<string>();
  /** Drafts of the remote configuration that operators have saved. A separate request activates a draft. */
  readonly configurationDrafts: ConfigUpdate['config'][] = [];
  /** Paths of the images that operators chose for the lobby's hero banners, keyed by the banner's action. */
  readonly heroImages: Record<string, string> = {};
  private configurationChanges: Change[] = [];

  constructor() {
    simulatePast(this);
    this.levels.clearTakeovers();
    for (const name of ['Ann', 'Cleo', 'Hal']) this.rewards.give(this.accounts.findByUsername(name)!);
    this.unreadPopupPlayerIds.add(this.accounts.findByUsername('Cleo')!.id);
  }

  get players() {
    return this.accounts.all;
  }

  private handleGameChange(game: Game) {
    const changedQuestions =
      game.status === 'scheduled'
        ? this.questions.createQuestions(game)
        : this.questions.updateStatuses(game);
    this.entries.updateEntries(changedQuestions);
    const contestIds = new Set(changedQuestions.map(({contest}) => contest.id));
    for (const contestId of contestIds) {
      this.events.emit('bulkQuestionsUpdated', {contestId});
      this.events.emit('cbeContestUpdated', {contestId});
    }
    const hasPromotions = changedQuestions.some(({promotion}) => promotion);
    if (hasPromotions) this.events.emitPush('contestPromotionsUpdated', {});
    // If no questions have changed, only the game's statistics have.
    if (!changedQuestions.length) this.entries.emitProgress(game);
  }

  /** Ends the entry's games with results that lead to the given outcome. */
  settle(entryId: string, outcome: 'win' | 'lose' | 'tie') {
    const freeEntry = this.freeContests.entries.find(({id}) => id === entryId);
    if (freeEntry && outcome !== 'tie') {
      this.freeContests.settle(freeEntry, outcome === 'win');
      return;
    }
    const entry = this.entries.find(entryId);
    if (!entry) throw new Error(`No entry ${entryId} can have the outcome "${outcome}"`);
    const pickOutcome = ({win: 'correct', lose: 'incorrect', tie: 'tied'} as const)[outcome];
    for (const {question, choice} of entry.picks) {
      if (choice.side === 'squad') {
        const highestThreshold = entry.thresholds!.at(-1)!.start;
        this.sports.forceFinalValue(question.performance, outcome === 'win' ? highestThreshold : 0);
      } else {
        this.questions.forceOutcome(question, choice.id, pickOutcome);
      }
    }
    const end = Math.max(...entry.picks.map(({question}) => question.performance.game.end));
    this.clock.advance(Math.max(0, end - this.clock.now) + second);
  }

  /** Returns players whose balance doesn't match their transactions, or their deposits, withdrawals, and entries. */
  findWrongBalances() {
    const sum = <Item>(items: Item[], getAmount: (item: Item) => number) =>
      items.reduce((total, item) => total + getAmount(item), 0);
    return this.players.flatMap(player => {
      const isOwn = ({playerId}: {playerId: string}) => playerId === player.id;
      const confirmedWithdrawals = this.payments.withdrawals
        .filter(isOwn)
        .filter(({status}) => status === 'confirmed');
      const freeEntries = this.freeContests.entries.filter(entry => entry.player.id === player.id);
      const expectedBalance =
        sum(this.payments.getCompletedDeposits(player), ({amount, bonus}) => amount + bonus) -
        sum(confirmedWithdrawals, ({amount}) => amount) +
        sum(this.entries.findByPlayer(player), ({payout, fee}) => payout - fee) +
        sum(freeEntries, ({winnings}) => winnings);
      const transactionTotal = sum(this.money.transactions.filter(isOwn), ({amount}) => amount);
      const balance = this.money.getBalance(player.id);
      const isCorrect = balance === expectedBalance && balance === transactionTotal && balance >= 0;
      return isCorrect ? [] : [{username: player.username, balance, expectedBalance, transactionTotal}];
    });
  }

  getConfiguration(options: {origin: string; environment?: string; productId: string}): Configuration {
    const configuration = createConfiguration(options);
    this.configurationChanges.forEach(change => patch(configuration, change));
    return configuration;
  }

  changeConfiguration(change: Change) {
    this.configurationChanges.push(change);
  }
}
