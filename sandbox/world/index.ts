import type {ConfigUpdate, MarketRefreshOverride} from '@/services/records';

import {contestSeeds, type ContestSeed} from '../data/contests';
import {usernames} from '../data/names';
import {usualBehaviour, type Behaviour} from './behaviour';
import {Clock, hour, second} from './clock';
import {createConfiguration, type Configuration} from './configuration';
import {Entries} from './entries';
import {Events} from './events';
import {FreeContests} from './freeContests';
import {Levels} from './levels';
import {Money} from './money';
import {Payments} from './payments';
import {Players, type Player} from './players';
import {Questions} from './questions';
import {Random} from './random';
import {Rewards} from './rewards';
import {Sports, type Game} from './sports';
import {wheels} from './wheel';

type Change = {[key: string]: unknown};

/** Lays a change over a record, member by member; `null` takes a member away. */
function patch(target: Change, change: Change) {
  for (const [key, value] of Object.entries(change)) {
    const held = target[key];
    if (value === null) delete target[key];
    else if (
      typeof value === 'object' &&
      !Array.isArray(value) &&
      typeof held === 'object' &&
      held !== null
    ) {
      patch(held as Change, value as Change);
    } else target[key] = value;
  }
}

/** How much of the past has been lived through when a client first looks. */
const past = 62 * hour;

/** Where the wheel stops for those whose spins the community tab shows. */
const luckyNumbers = wheels.standard.filter(({boost}) => boost >= 3).map(({start}) => start);

/**
 * What all hosts share: players and their money, games, questions and entries. It starts the same each time, and what
 * has happened by then has happened by the same rules as everything after.
 */
export class World {
  readonly events = new Events();
  clock!: Clock;
  behaviour!: Behaviour;
  sports!: Sports;
  questions!: Questions;
  accounts!: Players;
  money!: Money;
  payments!: Payments;
  rewards!: Rewards;
  levels!: Levels;
  entries!: Entries;
  freeContests!: FreeContests;
  /** Who has been sent a code to choose a new password with; the last one asked for counts. */
  passwordResets: Player[] = [];
  /** Uploaded by players. */
  pictures = new Map<string, {type: string; content: Buffer}>();
  /** Markets of the sportsbook that operators have stopped or forced. */
  overrides: MarketRefreshOverride[] = [];
  overrideCount = 0;
  /** Players for whom there is a word from the marketing people. */
  unreadMessages = new Set<string>();
  /** Versions that operators have stored. */
  configurationDrafts: ConfigUpdate['config'][] = [];
  /** The pictures that operators chose for heroes, by what the hero does. */
  heroPictures: Record<string, string> = {};
  private configurationChanges!: Change[];

  constructor() {
    this.reset();
  }

  reset() {
    const {events} = this;
    this.configurationChanges = [];
    this.configurationDrafts = [];
    this.heroPictures = {};
    this.passwordResets = [];
    this.pictures.clear();
    this.overrides = [{_id: 'override-0', type: 'suppress', league: 'darts'}];
    this.overrideCount = 0;
    this.behaviour = {...usualBehaviour};
    const clock = (this.clock = new Clock(-past));
    this.sports = new Sports(clock, game => this.follow(game));
    this.questions = new Questions(clock, this.sports, events);
    this.accounts = new Players(clock);
    this.money = new Money(clock);
    this.payments = new Payments(clock, this.money, this.behaviour);
    this.rewards = new Rewards(clock);
    this.levels = new Levels(this.rewards);
    this.entries = new Entries(
      clock,
      this.questions,
      this.sports,
      this.money,
      this.rewards,
      this.levels,
      events,
      this.behaviour,
    );
    this.freeContests = new FreeContests(clock, this.sports, this.accounts, this.money, events);
    this.live();
  }

  get players() {
    return this.accounts.all;
  }

  private follow(game: Game) {
    const touched = game.status === 'scheduled' ? this.questions.ask(game) : this.questions.follow(game);
    this.entries.followAll(touched);
    for (const contestId of new Set(touched.map(({contest}) => contest.id))) {
      this.events.tell('bulkQuestionsUpdated', {contestId});
      this.events.tell('cbeContestUpdated', {contestId});
    }
    // In the midst of a game only its statistics move.
    if (!touched.length) this.entries.tellProgress(game);
  }

  private live() {
    const {clock, accounts, payments} = this;
    const start = clock.now;
    this.sports.openSeason(start + past);
    accounts.seeded((player, amount, bonus) => payments.opening(player, amount, bonus));
    const cleo = accounts.withUsername('Cleo')!;
    clock.at(start + hour, () => payments.chargeSavedCard(cleo, 40_00, 'card-cleo-1'));

    const extras = usernames.map((username, i) => {
      const player = accounts.signUp({
        username,
        isExtra: true,
        identity: {isVerified: true, hasAttempted: true},
        image: {path: `avatars/${username}.png`, ...(i === 3 && {status: 'hidden'})},
      });
      payments.opening(player, 500_00, 0);
      return player;
    });
    for (let i = 0; i < 60; i += 1) this.playAt(start + (1 + i) * hour, cleo, i);
    extras.forEach((player, i) => {
      for (const turn of [1, 2, 3, 4]) this.playAt(start + (turn * 14 + i / 4) * hour, player, turn);
    });

    clock.forward(past);
    this.levels.forgetTakeovers();
    for (const player of ['Ann', 'Cleo', 'Hal']) this.rewards.give(accounts.withUsername(player)!);
    this.unreadMessages = new Set([cleo.id]);
    this.freeContests.open('gameScore');
    this.freeContests.open('multiSport');
  }

  /** Lets somebody play, as the client would: look at what can be picked, ask for the prizes, place the entry. */
  private playAt(time: number, player: Player, turn: number) {
    this.clock.at(time, () => {
      const random = new Random(`${player.id} ${turn}`);
      const contest: ContestSeed = random.pick([
        contestSeeds.pickEm,
        contestSeeds.pickEm,
        contestSeeds.wheels,
        contestSeeds.squad,
      ]);
      const soon = this.questions
        .ofContest(contest.id)
        .filter(({lockTime}) => lockTime < this.clock.now + 8 * hour);
      const first = random.pick(soon);
      if (!first) return;
      const legs = {multiLine: random.whole(2, 4), wheels: 2, squad: 3}[contest.renderType as string]!;
      const fitting = [first];
      for (let tries = 0; tries < 60 && fitting.length < legs; tries += 1) {
        const {performance} = first;
        const next = random.pick(soon);
        const isNewTeam = fitting.every(
          held => held.performance.athlete.team !== next.performance.athlete.team,
        );
        const suitsSquad =
          contest.type !== 'squad' || next.performance.statistic.id === performance.statistic.id;
        if (isNewTeam && suitsSquad && !next.promotion) fitting.push(next);
      }
      if (fitting.length < legs) return;
      // Those who are here to be looked at have a good hand: the community tab shows their wins.
      const selections = Object.fromEntries(
        fitting.map(question => {
          const {choices} = question.lines[question.primary]!;
          const right = choices.find(({id}) => this.questions.foresee(question, id) === 'correct');
          const {id} = (player.isExtra && random.next() < 0.85 && right) || random.pick(choices);
          return [question.id, {choiceId: id}];
        }),
      );
      const isSquad = contest.type === 'squad';
      if (player.isExtra) this.behaviour.wheelNumber = random.pick(luckyNumbers);
      this.entries.submit(
        contest,
        player,
        {
          groupIds: ['g1'],
          selections,
          entryFee: String(random.pick([5_00, 10_00, 20_00])),
          prizeType: legs > 2 && turn % 3 === 0 && !isSquad ? 'flex' : 'default',
          ...(isSquad
            ? {thresholdsPerGroup: {g1: this.entries.thresholds(contest, selections)}}
            : {prizesPerGroup: this.entries.price(contest, selections).prizesPerGroup}),
        },
        'NJ',
      );
      this.behaviour.wheelNumber = undefined;
    });
  }

  /** Plays an entry's games to their end, with the result that is asked for. */
  settle(entryId: string, outcome: 'win' | 'lose' | 'tie') {
    const entry = this.entries.find(entryId);
    if (!entry) throw new Error(`There is no entry ${entryId}`);
    const wanted = ({win: 'correct', lose: 'incorrect', tie: 'tied'} as const)[outcome];
    for (const {question, choice} of entry.picks) {
      if (choice.side !== 'squad') this.questions.decide(question, choice.id, wanted);
      else this.sports.decide(question.performance, outcome === 'win' ? entry.thresholds!.at(-1)!.start : 0);
    }
    const end = Math.max(...entry.picks.map(({question}) => question.performance.game.end));
    this.clock.forward(Math.max(0, end - this.clock.now) + second);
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
        sum(this.payments.depositsOf(player), ({amount, bonus}) => amount + bonus) -
        sum(
          this.payments.withdrawals.filter(isOwn).filter(({status}) => status === 'confirmed'),
          ({amount}) => amount,
        ) +
        sum(this.entries.ofPlayer(player), ({payout, fee}) => payout - fee) +
        sum(
          this.freeContests.entries.filter(entry => entry.player.id === player.id),
          ({winnings}) => winnings,
        );
      const held = this.money.balance(player.id);
      const booked = sum(this.money.bookings.filter(isOwn), ({amount}) => amount);
      return held === due && held === booked && held >= 0
        ? []
        : [{username: player.username, due, held, booked}];
    });
  }

  configuration(where: {origin: string; environment?: string; productId: string}): Configuration {
    const configuration = createConfiguration(where);
    this.configurationChanges.forEach(change => patch(configuration, change));
    return configuration;
  }

  /** Changes what the next fetches of the configuration get, as an operator would. */
  changeConfiguration(change: Change) {
    this.configurationChanges.push(change);
  }
}
