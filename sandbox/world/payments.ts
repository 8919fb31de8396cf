/*
 * Simulates deposits and withdrawals for the sandbox, keeping the records in memory and rejecting
 * bad requests with an `ApiError`. Card charges start a deposit directly, while the other sources
 * go through an order that is created, approved and then captured. A started deposit is pending
 * until a callback on the sandbox clock settles it, and only a completed one is passed on to
 * `money`. A withdrawal plans its refunds when it is requested, but the wallet and the refundable
 * amounts change only on confirmation. Amounts are whole cents.
 */
import {WithdrawalMethods} from '@/constants/payments';
import type {PaymentCardTypes, PaymentTransactionStatuses} from '@/constants/schema';
import type {WithdrawalRefunds} from '@/services/records';

import {ApiError} from '../apiError';
import type {Behavior} from './behavior';
import {day, type Clock} from './clock';
import type {Money} from './money';
import {isSelfExcluded, type Player, type SavedCard} from './players';

/**
 * The same object is shared by `Payments.deposits`, the scheduled callback and the refunds of
 * withdrawals, so a change to `status` or `refundable` is visible in all of them.
 */
export type Deposit = {
  id: string;
  playerId: string;
  amount: number;
  /**
   * Deposits that players start have a bonus of 0. Only opening deposits can set another value.
   */
  bonus: number;
  status: PaymentTransactionStatuses;
  time: number;
  source: 'card' | 'paypal' | 'ach' | 'venmo';
  /**
   * Set whenever `source` is `card`, which `serializeRefunds` depends on.
   */
  card?: SavedCard;
  /** Amount that withdrawals can still refund to the deposit's payment method. */
  refundable: number;
};

export type Order = {
  id: string;
  playerId: string;
  amount: number;
  status: 'created' | 'approved' | 'paid';
};

export type Withdrawal = {
  id: string;
  playerId: string;
  amount: number;
  method: WithdrawalMethods;
  refunds: {deposit: Deposit; amount: number}[];
  /**
   * `created` still needs an account, and `ready` can be confirmed. The last two are final.
   */
  status: 'created' | 'ready' | 'confirmed' | 'canceled';
};

/**
 * Both bounds are allowed values: 10_00 is $10.00 and 2_500_00 is $2,500.00.
 */
export const depositLimits = {min: 10_00, max: 2_500_00};
export const withdrawalLimits = {min: 10_00, max: 25_000_00};

/** Saved cards of these types can only be charged with the CVV. */
export const brandsRequiringCvv = ['AM', 'MC'];

/** Returned by the payment provider's card fields. Doesn't contain the full card number. */
export type CardToken = {cardType: PaymentCardTypes; lastDigits: string; month: number; year: number};

export class Payments {
  readonly deposits: Deposit[] = [];
  readonly withdrawals: Withdrawal[] = [];
  private orders: Order[] = [];

  constructor(
    private clock: Clock,
    private money: Money,
    private behavior: Behavior,
  ) {}

  /**
   * Keeps the order in which deposits were added. `allocateRefunds` relies on this to start with
   * the oldest.
   */
  getCompletedDeposits(player: Player) {
    return this.deposits.filter(({playerId, status}) => playerId === player.id && status === 'COMPLETED');
  }

  /** Adds a completed deposit that is too old to be refunded by withdrawals. */
  addOpeningDeposit(player: Player, amount: number, bonus: number) {
    // 60 days is outside both 30-day windows, so the deposit doesn't count toward the monthly
    // limit either.
    const time = this.clock.now - 60 * day;
    const deposit = this.addDeposit({player, amount, bonus, source: 'ach', time});
    this.completeDeposit(deposit);
    deposit.refundable = 0;
  }

  /**
   * Throws on the first rule that is broken and changes nothing, so callers run it before they
   * save a card or start a deposit.
   */
  checkDeposit(player: Player, amount: number) {
    if (isSelfExcluded(player, this.clock)) {
      throw new ApiError(400, 'payments.77', 'The player is self-excluded');
    }
    if (!player.identity.isVerified) throw new ApiError(400, 'payments.32', 'The player is not verified');
    // Fractions of a cent and `NaN` also end up here, because they aren't integers.
    if (!Number.isInteger(amount) || amount < depositLimits.min) {
      throw new ApiError(400, 'payments.111', 'Below the minimum');
    }
    if (amount > depositLimits.max) throw new ApiError(400, 'payments.112', 'Above the maximum');
    const monthlyLimit = player.limits.monthlyDeposit;
    // Pending deposits count too. Otherwise, several quick deposits could pass the check one by
    // one and exceed the limit together.
    const monthlyTotal = this.deposits
      .filter(({playerId, status}) => playerId === player.id && ['PENDING', 'COMPLETED'].includes(status))
      .filter(({time}) => time > this.clock.now - 30 * day)
      .reduce((sum, deposit) => sum + deposit.amount, 0);
    // `null` means no limit. With a limit of 500_000 and a total of 450_000, a deposit of 50_000
    // passes, but 50_001 doesn't.
    if (monthlyLimit !== null && monthlyTotal + amount > monthlyLimit) {
      throw new ApiError(400, 'payments.25', "Above the player's monthly limit");
    }
  }

  chargeNewCard(player: Player, amount: number, token: CardToken) {
    this.checkDeposit(player, amount);
    const {cardType, lastDigits, month, year} = token;
    // The token lacks the full number, so the type and last digits together identify a card.
    if (player.cards.some(card => card.lastDigits === lastDigits && card.cardType === cardType)) {
      throw new ApiError(400, 'payments.13', 'The card is already saved');
    }
    const card = {_id: `card-${player.id}-${lastDigits}`, cardType, lastDigits, cardExpiry: {month, year}};
    // The card is saved right away, before the outcome of the deposit is known.
    player.cards.push(card);
    return this.startDeposit(player, amount, 'card', card);
  }

  chargeSavedCard(player: Player, amount: number, cardId: string, cvv?: string) {
    this.checkDeposit(player, amount);
    const card = player.cards.find(({_id}) => _id === cardId);
    if (!card) throw new ApiError(404, 'payments.1', 'The player has no such card');
    const {month, year} = card.cardExpiry;
    // `Date` counts months from 0, so month 8 gives September 1, and a card with that month works
    // through August 31. This uses the system date instead of the sandbox clock, as `createCard`
    // does for the expiry year.
    if (new Date(year, month) <= new Date()) throw new ApiError(400, 'payments.6', 'The card has expired');
    // Other card types can omit the CVV, but a wrong one is still rejected for them.
    const isCvvMissing = !cvv && brandsRequiringCvv.includes(card.cardType);
    // These two values let the app trigger the error. No other value counts as wrong.
    const isCvvWrong = cvv === '000' || cvv === '0000';
    if (isCvvMissing || isCvvWrong) throw new ApiError(400, 'payments.60', 'The CVV is missing or wrong');
    return this.startDeposit(player, amount, 'card', card);
  }

  createOrder(player: Player, amount: number) {
    this.checkDeposit(player, amount);
    // Orders are never removed, so the count gives a unique ID.
    const id = `o${this.orders.length + 1}`;
    const order: Order = {id, playerId: player.id, amount, status: 'created'};
    this.orders.push(order);
    return order;
  }

  findOrder(id: string) {
    return this.orders.find(order => order.id === id);
  }

  /** Approves an order, as players do on the payment provider's page. */
  approveOrder(orderId: string) {
    const order = this.findOrder(orderId);
    // An unknown ID gives `undefined` here, so it fails like an order with another status.
    if (order?.status !== 'created') {
      throw new ApiError(400, 'payments.9', 'The order does not exist or was already approved');
    }
    order.status = 'approved';
    return order;
  }

  /** Starts the deposit for an approved order. Each order can be captured only once. */
  captureOrder(player: Player, orderId: string, source: 'paypal' | 'ach' | 'venmo') {
    const order = this.findOrder(orderId);
    // Unknown orders and orders of other players are rejected with the same error.
    if (order?.playerId !== player.id || order.status !== 'approved') {
      throw new ApiError(400, 'payments.9', 'The order is not approved');
    }
    // Check the limits again, because the player may have made other deposits since creating the order.
    this.checkDeposit(player, order.amount);
    // Set only after the checks, so an order that is over the limit stays approved and can be
    // captured later.
    order.status = 'paid';
    return this.startDeposit(player, order.amount, source);
  }

  /**
   * Returns the deposit while it is still pending. Its status changes later on the same object.
   */
  private startDeposit(player: Player, amount: number, source: Deposit['source'], card?: SavedCard) {
    const deposit = this.addDeposit({player, amount, bonus: 0, source, card, time: this.clock.now});
    // The delay is read now, but the outcome only when the callback runs, so a change to
    // `behavior` in between still affects this deposit.
    this.clock.scheduleIn(this.behavior.depositDelay, () => {
      deposit.status = this.behavior.depositOutcome;
      if (deposit.status === 'COMPLETED') this.completeDeposit(deposit);
    });
    return deposit;
  }

  private addDeposit({
    player,
    ...details
  }: Pick<Deposit, 'amount' | 'bonus' | 'source' | 'card' | 'time'> & {player: Player}) {
    // `refundable` starts at the amount without the bonus.
    const deposit: Deposit = {
      id: `d${this.deposits.length + 1}`,
      playerId: player.id,
      status: 'PENDING',
      refundable: details.amount,
      ...details,
    };
    this.deposits.push(deposit);
    return deposit;
  }

  /**
   * Must run only once per deposit, because each call passes the deposit to `money` again.
   */
  private completeDeposit(deposit: Deposit) {
    deposit.status = 'COMPLETED';
    const descriptions = {
      card: 'Card Deposit',
      paypal: 'PayPal Deposit',
      ach: 'Bank Deposit',
      venmo: 'Venmo Deposit',
    };
    this.money.deposit(deposit, descriptions[deposit.source]);
  }

  /**
   * Reserves nothing. Open withdrawals can therefore compete for the same money, which
   * `confirmWithdrawal` resolves.
   */
  requestWithdrawal(player: Player, amount: number, requestedMethod: WithdrawalMethods) {
    if (!Number.isInteger(amount) || amount < withdrawalLimits.min) {
      throw new ApiError(400, 'payments.125', 'Below the minimum');
    }
    if (amount > withdrawalLimits.max) throw new ApiError(400, 'payments.126', 'Above the maximum');
    if (amount > this.money.getWallet(player.id).cash) {
      throw new ApiError(400, 'payments.44', 'Above the cash balance');
    }
    if (amount > this.money.withdrawable(player.id)) {
      throw new ApiError(400, 'payments.71', 'Deposits must be spent on entry fees first');
    }
    const refunds = this.allocateRefunds(player, amount);
    // Without a remainder to pay out, no account is needed, so the withdrawal can skip
    // `setWithdrawalAccount` and start as `ready`.
    const isFullyRefunded = getRefundedAmount({refunds}) === amount;
    // A method set in `behavior` takes precedence over the player's choice.
    const method = this.behavior.withdrawalMethod ?? requestedMethod;
    const withdrawal: Withdrawal = {
      id: `w${this.withdrawals.length + 1}`,
      playerId: player.id,
      amount,
      method: isFullyRefunded ? WithdrawalMethods.FULLY_REFUNDED : method,
      refunds,
      status: isFullyRefunded ? 'ready' : 'created',
    };
    this.withdrawals.push(withdrawal);
    return withdrawal;
  }

  /** Withdrawals first refund deposits from the last 30 days, starting with the oldest. The rest is paid out. */
  private allocateRefunds(player: Player, amount: number) {
    const refundableDeposits = this.getCompletedDeposits(player).filter(
      ({refundable, time}) => refundable > 0 && time > this.clock.now - 30 * day,
    );
    const refunds: Withdrawal['refunds'] = [];
    let remainingAmount = amount;
    // For 50_00 and deposits with 30_00 and 40_00 refundable, this plans refunds of 30_00 and
    // 20_00. For 90_00, it plans 30_00 and 40_00, and 20_00 is left to pay out.
    for (const deposit of refundableDeposits) {
      // Prevents refunds of 0 for the remaining deposits.
      if (remainingAmount <= 0) break;
      const refund = {deposit, amount: Math.min(remainingAmount, deposit.refundable)};
      refunds.push(refund);
      remainingAmount -= refund.amount;
    }
    return refunds;
  }

  private getWithdrawal(player: Player, id: string) {
    const withdrawal = this.withdrawals.find(
      candidate => candidate.id === id && candidate.playerId === player.id,
    );
    if (!withdrawal) throw new ApiError(404, 'payments.44', 'The player has no such withdrawal');
    return withdrawal;
  }

  /** Marks the withdrawal as ready to be confirmed. Until it's confirmed, players can change the account. */
  setWithdrawalAccount(player: Player, id: string, hasAccount: (withdrawal: Withdrawal) => boolean) {
    const withdrawal = this.getWithdrawal(player, id);
    if (!['created', 'ready'].includes(withdrawal.status)) {
      throw new ApiError(400, 'payments.44', 'The withdrawal is already confirmed or canceled');
    }
    // The caller decides what counts as an account for the withdrawal's method. If it's missing,
    // the status stays as it was.
    if (!hasAccount(withdrawal)) throw new ApiError(400, 'payments.3', 'The account is missing');
    withdrawal.status = 'ready';
    return withdrawal;
  }

  confirmWithdrawal(player: Player, id: string) {
    const withdrawal = this.getWithdrawal(player, id);
    if (withdrawal.status !== 'ready') throw new ApiError(400, 'payments.44', 'The withdrawal is not ready');
    const {amount, refunds} = withdrawal;
    // The player may have confirmed another withdrawal since creating this one.
    const canRefund = refunds.every(refund => refund.amount <= refund.deposit.refundable);
    // If two withdrawals each plan to refund the same 30_00, the first confirmation lowers
    // `refundable` to 0, and the second one fails here. Checking refunds one by one is enough
    // because a withdrawal contains each deposit at most once.
    if (amount > this.money.withdrawable(player.id) || !canRefund) {
      throw new ApiError(400, 'payments.44', 'The money is no longer available');
    }
    // All checks come before this line, so a rejected confirmation leaves the deposits and the
    // wallet unchanged.
    withdrawal.status = 'confirmed';
    refunds.forEach(refund => (refund.deposit.refundable -= refund.amount));
    this.money.withdraw(player.id, amount, 'Withdrawal');
  }

  /**
   * There is no money to return, because only confirmation takes it. Canceling twice has no
   * further effect.
   */
  cancelWithdrawal(player: Player, id: string) {
    const withdrawal = this.getWithdrawal(player, id);
    if (withdrawal.status === 'confirmed') {
      throw new ApiError(400, 'payments.44', 'The withdrawal is already confirmed');
    }
    withdrawal.status = 'canceled';
  }
}

/**
 * Needs only the refunds, so `requestWithdrawal` can call it before the withdrawal exists. Returns
 * 0 if there are none.
 */
export const getRefundedAmount = ({refunds}: Pick<Withdrawal, 'refunds'>) =>
  refunds.reduce((sum, refund) => sum + refund.amount, 0);

/** Groups the refunds by payment method. Amounts are negative because the money leaves the wallet. */
export function serializeRefunds({refunds}: Withdrawal): WithdrawalRefunds {
  const getRefunds = (source: Deposit['source']) => refunds.filter(({deposit}) => deposit.source === source);
  const getAmounts = (source: Deposit['source']) => getRefunds(source).map(({amount}) => ({amount: -amount}));
  // Covers only the refunded part of the withdrawal. Sources without refunds get empty arrays.
  return {
    creditCards: getRefunds('card').map(({deposit, amount}) => ({
      paymentMethodId: deposit.card!._id,
      lastDigits: deposit.card!.lastDigits,
      amount: -amount,
    })),
    paypal: getAmounts('paypal'),
    achs: getAmounts('ach'),
    venmos: getAmounts('venmo'),
  };
}
