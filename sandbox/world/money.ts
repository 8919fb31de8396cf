import type {WalletTransactionTypes} from '@/constants/schema';

import {second, type Clock} from './clock';

export type Wallet = {
  cash: number;
  /** Can be spent on entry fees, but not withdrawn. */
  bonus: number;
  /** Part of `cash` that must be spent on entry fees before it can be withdrawn. */
  unplayed: number;
};

export type Transaction = {
  id: string;
  playerId: string;
  type: WalletTransactionTypes;
  /** In cents. Negative if the money left the wallet. */
  amount: number;
  description: string;
  time: number;
};

type CompletedDeposit = {playerId: string; amount: number; bonus: number; time: number};

const createEmptyWallet = (): Wallet => ({cash: 0, bonus: 0, unplayed: 0});

/** The players' wallets. Each change adds a transaction. */
export class Money {
  readonly transactions: Transaction[] = [];
  private wallets = new Map<string, Wallet>();

  constructor(private clock: Clock) {}

  getWallet(playerId: string): Readonly<Wallet> {
    return this.wallets.get(playerId) ?? createEmptyWallet();
  }

  getBalance(playerId: string) {
    const {cash, bonus} = this.getWallet(playerId);
    return cash + bonus;
  }

  withdrawable(playerId: string) {
    const {cash, unplayed} = this.getWallet(playerId);
    return Math.max(0, cash - unplayed);
  }

  /**
   * Returns the transactions that the client backend knows, oldest first. These don't include deposits and withdrawals
   * that the player started less than a second ago.
   */
  getListedTransactions(playerId: string) {
    const isListed = ({type, time}: Transaction) => {
      const isDelayed = type === 'deposit' || type === 'withdrawal';
      return !isDelayed || time <= this.clock.now - second;
    };
    return this.transactions.filter(
      transaction => transaction.playerId === playerId && isListed(transaction),
    );
  }

  deposit({playerId, amount, bonus, time}: CompletedDeposit, description: string) {
    this.addTransaction(playerId, {cash: amount, bonus, unplayed: amount}, 'deposit', description, time);
  }

  /** Charges bonus money before cash. Returns how much was taken from each. */
  chargeFee(playerId: string, fee: number, description: string): Wallet {
    const {bonus, unplayed} = this.getWallet(playerId);
    const fromBonus = Math.min(bonus, fee);
    const fromCash = fee - fromBonus;
    const paid = {cash: fromCash, bonus: fromBonus, unplayed: Math.min(unplayed, fromCash)};
    const change = {cash: -paid.cash, bonus: -paid.bonus, unplayed: -paid.unplayed};
    this.addTransaction(playerId, change, 'supplyEntryFee', description);
    return paid;
  }

  /** Refunds bonus money as bonus money so that players can't withdraw it. */
  refundFee(playerId: string, paid: Wallet, description: string) {
    this.addTransaction(playerId, paid, 'refundEntryFee', description);
  }

  payWinnings(playerId: string, amount: number, description: string) {
    this.addTransaction(playerId, {cash: amount, bonus: 0, unplayed: 0}, 'payWinnings', description);
  }

  withdraw(playerId: string, amount: number, description: string) {
    this.addTransaction(playerId, {cash: -amount, bonus: 0, unplayed: 0}, 'withdrawal', description);
  }

  private addTransaction(
    playerId: string,
    change: Wallet,
    type: Transaction['type'],
    description: string,
    time = this.clock.now,
  ) {
    const wallet = this.wallets.get(playerId) ?? createEmptyWallet();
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
