import type {WalletTransactionTypes} from '@/constants/schema';

import type {Clock} from './clock';

export type Wallet = {
  cash: number;
  /** Players can pay entry fees with it but can't withdraw it. */
  bonus: number;
  /** The part of `cash` that the player must spend on entry fees before withdrawing it. */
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

/** The players' wallets. Each change of a wallet adds a transaction. */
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

  deposit({playerId, amount, bonus, time}: CompletedDeposit, description: string) {
    this.addTransaction(playerId, {cash: amount, bonus, unplayed: amount}, 'deposit', description, time);
  }

  /** Charges the bonus money first, then the cash. Returns the amount from each part of the wallet. */
  chargeFee(playerId: string, fee: number, description: string): Wallet {
    const {bonus, unplayed} = this.getWallet(playerId);
    const fromBonus = Math.min(bonus, fee);
    const fromCash = fee - fromBonus;
    const paid = {cash: fromCash, bonus: fromBonus, unplayed: Math.min(unplayed, fromCash)};
    const change = {cash: -paid.cash, bonus: -paid.bonus, unplayed: -paid.unplayed};
    this.addTransaction(playerId, change, 'supplyEntryFee', description);
    return paid;
  }

  /** Returns a fee to the parts of the wallet that paid it, so that bonus money doesn't become withdrawable. */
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
