import type {WalletTransactionTypes} from '@/constants/schema';

import type {Clock} from './clock';

export type Wallet = {
  cash: number;
  /** Can be played with, but not withdrawn. */
  bonus: number;
  /** The part of the cash that must be played before it may be withdrawn. */
  unplayed: number;
};

export type Booking = {
  id: string;
  playerId: string;
  type: WalletTransactionTypes;
  /** Signed cents, as the player sees them. */
  amount: number;
  description: string;
  time: number;
};

type Deposited = {playerId: string; amount: number; bonus: number; time: number};

const emptyWallet = (): Wallet => ({cash: 0, bonus: 0, unplayed: 0});

/** The wallets, and the bookings that players read. Money moves only through the methods that change one. */
export class Money {
  readonly transactions: Booking[] = [];
  private wallets = new Map<string, Wallet>();

  constructor(private clock: Clock) {}

  getWallet(playerId: string): Readonly<Wallet> {
    return this.wallets.get(playerId) ?? emptyWallet();
  }

  getBalance(playerId: string) {
    const {cash, bonus} = this.getWallet(playerId);
    return cash + bonus;
  }

  withdrawable(playerId: string) {
    const {cash, unplayed} = this.getWallet(playerId);
    return Math.max(0, cash - unplayed);
  }

  deposit({playerId, amount, bonus, time}: Deposited, description: string) {
    this.move(playerId, {cash: amount, bonus, unplayed: amount}, 'deposit', description, time);
  }

  /** Bonus money goes first. Gives what each part of the wallet has paid. */
  chargeFee(playerId: string, fee: number, description: string): Wallet {
    const {bonus, unplayed} = this.getWallet(playerId);
    const fromBonus = Math.min(bonus, fee);
    const fromCash = fee - fromBonus;
    const paid = {cash: fromCash, bonus: fromBonus, unplayed: Math.min(unplayed, fromCash)};
    const taken = {cash: -paid.cash, bonus: -paid.bonus, unplayed: -paid.unplayed};
    this.move(playerId, taken, 'supplyEntryFee', description);
    return paid;
  }

  /** Gives a fee back as it was: what could not be withdrawn before still can't. */
  refundFee(playerId: string, paid: Wallet, description: string) {
    this.move(playerId, paid, 'refundEntryFee', description);
  }

  payWinnings(playerId: string, amount: number, description: string) {
    this.move(playerId, {cash: amount, bonus: 0, unplayed: 0}, 'payWinnings', description);
  }

  withdraw(playerId: string, amount: number, description: string) {
    this.move(playerId, {cash: -amount, bonus: 0, unplayed: 0}, 'withdrawal', description);
  }

  private move(
    playerId: string,
    change: Wallet,
    type: Booking['type'],
    description: string,
    time = this.clock.now,
  ) {
    const wallet = this.wallets.get(playerId) ?? emptyWallet();
    wallet.cash += change.cash;
    wallet.bonus += change.bonus;
    wallet.unplayed = Math.max(0, wallet.unplayed + change.unplayed);
    this.wallets.set(playerId, wallet);
    this.transactions.push({
      id: `b${this.transactions.length + 1}`,
      playerId,
      type,
      amount: change.cash + change.bonus,
      description,
      time,
    });
  }
}
