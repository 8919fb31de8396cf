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
 * What all hosts share: players and their money, games, questions and entries. It starts the same each time, and what
 * has happened by then has happened by the same rules as everything after.
 */
export class World {
  readonly events = new Events();
  readonly clock = new Clock(-pastDuration);
  readonly behavior: Behavior = {...defaultBehavior};
  readonly sports = new Sports(this.clock, game => this.follow(game));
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
  /** Who has been sent a code to choose a new password with; the last one asked for counts. */
  readonly passwordResets: Player[] = [];
  /** Uploaded by players. */
  readonly uploadedImages = new Map<string, {type: string; content: Buffer}>();
  /** Markets of the sportsbook that operators have stopped or forced. */
  readonly overrides: MarketRefreshOverride[] = [{_id: 'darts', type: 'suppress', league: 'darts'}];
  /** Players for whom there is a word from the marketing people. */
  readonly unreadPopupPlayerIds = new Set<string>();
  /** Versions that operators have stored. */
  readonly configurationDrafts: ConfigUpdate['config'][] = [];
  /** The pictures that operators chose for heroes, by what the hero does. */
  readonly heroImages: Record<string, string> = {};
  private configurationChanges: Change[] = [];

  constructor() {
    simulatePast(this);
    // What came about before a client first looks is no news.
    this.levels.clearTakeovers();
    for (const name of ['Ann', 'Cleo', 'Hal']) this.rewards.give(this.accounts.findByUsername(name)!);
    this.unreadPopupPlayerIds.add(this.accounts.findByUsername('Cleo')!.id);
  }

  get players() {
    return this.accounts.all;
  }

  private follow(game: Game) {
    const touched =
      game.status === 'scheduled'
        ? this.questions.createQuestions(game)
        : this.questions.updateStatuses(game);
    this.entries.updateEntries(touched);
    for (const contestId of new Set(touched.map(({contest}) => contest.id))) {
      this.events.emit('bulkQuestionsUpdated', {contestId});
      this.events.emit('cbeContestUpdated', {contestId});
    }
    if (touched.some(({promotion}) => promotion)) this.events.emitPush('contestPromotionsUpdated', {});
    // In the midst of a game only its statistics move.
    if (!touched.length) this.entries.emitProgress(game);
  }

  /** Plays an entry's games to their end, with the result that is asked for. */
  settle(entryId: string, outcome: 'win' | 'lose' | 'tie') {
    const entry = this.entries.find(entryId);
    const free = this.freeContests.entries.find(({id}) => id === entryId);
    if (free && outcome !== 'tie') return this.freeContests.settle(free, outcome === 'win');
    if (!entry) throw new Error(`There is no entry ${entryId} that can end so`);
    const wanted = ({win: 'correct', lose: 'incorrect', tie: 'tied'} as const)[outcome];
    for (const {question, choice} of entry.picks) {
      if (choice.side !== 'squad') this.questions.forceOutcome(question, choice.id, wanted);
      else
        this.sports.forceFinalValue(
          question.performance,
          outcome === 'win' ? entry.thresholds!.at(-1)!.start : 0,
        );
    }
    const end = Math.max(...entry.picks.map(({question}) => question.performance.game.end));
    this.clock.advance(Math.max(0, end - this.clock.now) + second);
  }

  /**
   * Adds up what was deposited, staked, won and withdrawn, and compares it with what is in the wallets. Gives the
   * players for whom it differs; there must be none, ever.
   */
  auditMoney() {
    const sum = <Item>(items: Item[], amount: (item: Item) => number) =>
      items.reduce((total, item) => total + amount(item), 0);
    return this.players.flatMap(player => {
      const isOwn = ({playerId}: {playerId: string}) => playerId === player.id;
      const due =
        sum(this.payments.getCompletedDeposits(player), ({amount, bonus}) => amount + bonus) -
        sum(
          this.payments.withdrawals.filter(isOwn).filter(({status}) => status === 'confirmed'),
          ({amount}) => amount,
        ) +
        sum(this.entries.findByPlayer(player), ({payout, fee}) => payout - fee) +
        sum(
          this.freeContests.entries.filter(entry => entry.player.id === player.id),
          ({winnings}) => winnings,
        );
      const held = this.money.getBalance(player.id);
      const booked = sum(this.money.transactions.filter(isOwn), ({amount}) => amount);
      return held === due && held === booked && held >= 0
        ? []
        : [{username: player.username, due, held, booked}];
    });
  }

  getConfiguration(where: {origin: string; environment?: string; productId: string}): Configuration {
    const configuration = createConfiguration(where);
    this.configurationChanges.forEach(change => patch(configuration, change));
    return configuration;
  }

  /** Changes what the next fetches of the configuration get, as an operator would. */
  changeConfiguration(change: Change) {
    this.configurationChanges.push(change);
  }
}
