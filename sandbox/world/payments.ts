import {WithdrawalMethods} from '@/constants/payments';
import type {PaymentCardTypes, PaymentTransactionStatuses} from '@/constants/schema';
import type {WithdrawalRefunds} from '@/services/records';

import {ApiError} from '../apiError';
import type {Behavior} from './behavior';
import {day, type Clock} from './clock';
import type {Money} from './money';
import {isSelfExcluded, type Player, type SavedCard} from './players';

export type Deposit = {
  id: string;
  playerId: string;
  amount: number;
  bonus: number;
  status: PaymentTransactionStatuses;
  time: number;
  source: 'card' | 'paypal' | 'ach' | 'venmo';
  card?: SavedCard;
  /** What may still go back to where it came from when money is withdrawn. */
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
  status: 'created' | 'ready' | 'confirmed' | 'canceled';
};

export const depositLimits = {min: 10_00, max: 2_500_00};
export const withdrawalLimits = {min: 10_00, max: 25_000_00};

/** Their saved cards are charged only together with their security code. */
export const brandsRequiringCvv = ['AM', 'MC'];

/** What the provider's card fields hand out for a card; the number itself never comes here. */
export type CardToken = {cardType: PaymentCardTypes; lastDigits: string; month: number; year: number};

export class Payments {
  readonly deposits: Deposit[] = [];
  readonly withdrawals: Withdrawal[] = [];
  private orders: Order[] = [];

  constructor(
    private clock: Clock,
    private money: Money,
    private behaviour: Behavior,
  ) {}

  getCompletedDeposits(player: Player) {
    return this.deposits.filter(({playerId, status}) => playerId === player.id && status === 'COMPLETED');
  }

  /** Money that was there before the day began. */
  addOpeningDeposit(player: Player, amount: number, bonus: number) {
    const time = this.clock.now - 60 * day;
    const deposit = this.record({player, amount, bonus, source: 'ach', time});
    this.complete(deposit);
    deposit.refundable = 0;
  }

  checkDeposit(player: Player, amount: number) {
    if (isSelfExcluded(player, this.clock))
      throw new ApiError(400, 'payments.77', 'Excluded at their own wish');
    if (!player.identity.isVerified) throw new ApiError(400, 'payments.32', 'Not verified');
    if (!Number.isInteger(amount) || amount < depositLimits.min) {
      throw new ApiError(400, 'payments.111', 'Below the minimum');
    }
    if (amount > depositLimits.max) throw new ApiError(400, 'payments.112', 'Above the maximum');
    const limit = player.limits.monthlyDeposit;
    const lately = this.deposits
      .filter(({playerId, status}) => playerId === player.id && ['PENDING', 'COMPLETED'].includes(status))
      .filter(({time}) => time > this.clock.now - 30 * day)
      .reduce((sum, deposit) => sum + deposit.amount, 0);
    if (limit !== null && lately + amount > limit) {
      throw new ApiError(400, 'payments.25', 'Above the own monthly limit');
    }
  }

  chargeNewCard(player: Player, amount: number, token: CardToken) {
    this.checkDeposit(player, amount);
    const {cardType, lastDigits, month, year} = token;
    if (player.cards.some(card => card.lastDigits === lastDigits && card.cardType === cardType)) {
      throw new ApiError(400, 'payments.13', 'The card is in the wallet already');
    }
    const card = {_id: `card-${player.id}-${lastDigits}`, cardType, lastDigits, cardExpiry: {month, year}};
    player.cards.push(card);
    return this.take(player, amount, 'card', card);
  }

  chargeSavedCard(player: Player, amount: number, cardId: string, cvv?: string) {
    this.checkDeposit(player, amount);
    const card = player.cards.find(({_id}) => _id === cardId);
    if (!card) throw new ApiError(404, 'payments.1', 'No such card');
    const {month, year} = card.cardExpiry;
    if (new Date(year, month) <= new Date()) throw new ApiError(400, 'payments.6', 'The card has expired');
    const isCodeMissing = !cvv && brandsRequiringCvv.includes(card.cardType);
    if (isCodeMissing || cvv === '000' || cvv === '0000')
      throw new ApiError(400, 'payments.60', 'Wrong security code');
    return this.take(player, amount, 'card', card);
  }

  createOrder(player: Player, amount: number) {
    this.checkDeposit(player, amount);
    const id = `o${this.orders.length + 1}`;
    const order: Order = {id, playerId: player.id, amount, status: 'created'};
    this.orders.push(order);
    return order;
  }

  findOrder(id: string) {
    return this.orders.find(order => order.id === id);
  }

  /** What the provider's page is for. */
  approve(orderId: string) {
    const order = this.findOrder(orderId);
    if (order?.status !== 'created') throw new ApiError(400, 'payments.9', 'The order is over already');
    order.status = 'approved';
    return order;
  }

  /** An order is paid once, and only after its owner has agreed at the provider's. */
  capture(player: Player, orderId: string, source: 'paypal' | 'ach' | 'venmo') {
    const order = this.findOrder(orderId);
    if (order?.playerId !== player.id || order.status !== 'approved') {
      throw new ApiError(400, 'payments.9', 'The order is not approved');
    }
    // Others may have been paid since it was made.
    this.checkDeposit(player, order.amount);
    order.status = 'paid';
    return this.take(player, order.amount, source);
  }

  private take(player: Player, amount: number, source: Deposit['source'], card?: SavedCard) {
    const deposit = this.record({player, amount, bonus: 0, source, card, time: this.clock.now});
    this.clock.in(this.behaviour.depositDelay, () => {
      deposit.status = this.behaviour.depositOutcome;
      if (deposit.status === 'COMPLETED') this.complete(deposit);
    });
    return deposit;
  }

  private record({
    player,
    ...details
  }: Pick<Deposit, 'amount' | 'bonus' | 'source' | 'card' | 'time'> & {player: Player}) {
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

  private complete(deposit: Deposit) {
    deposit.status = 'COMPLETED';
    const names = {
      card: 'Card Deposit',
      paypal: 'PayPal Deposit',
      ach: 'Bank Deposit',
      venmo: 'Venmo Deposit',
    };
    this.money.deposit(deposit, names[deposit.source]);
  }

  requestWithdrawal(player: Player, amount: number, asked: WithdrawalMethods) {
    if (!Number.isInteger(amount) || amount < withdrawalLimits.min) {
      throw new ApiError(400, 'payments.125', 'Below the minimum');
    }
    if (amount > withdrawalLimits.max) throw new ApiError(400, 'payments.126', 'Above the maximum');
    if (amount > this.money.getWallet(player.id).cash) {
      throw new ApiError(400, 'payments.44', 'Not that much money');
    }
    if (amount > this.money.withdrawable(player.id)) {
      throw new ApiError(400, 'payments.71', 'Deposits must be played first');
    }
    const refunds = this.refundsFor(player, amount);
    const refunded = getRefundedAmount({refunds});
    const withdrawal: Withdrawal = {
      id: `w${this.withdrawals.length + 1}`,
      playerId: player.id,
      amount,
      method:
        refunded === amount ? WithdrawalMethods.FULLY_REFUNDED : (this.behaviour.withdrawalMethod ?? asked),
      refunds,
      status: refunded === amount ? 'ready' : 'created',
    };
    this.withdrawals.push(withdrawal);
    return withdrawal;
  }

  /** Recent deposits go back to where they came from before anything is paid out. */
  private refundsFor(player: Player, amount: number) {
    let left = amount;
    return this.getCompletedDeposits(player)
      .filter(({refundable, time}) => refundable > 0 && time > this.clock.now - 30 * day)
      .map(deposit => {
        const refund = {deposit, amount: Math.min(left, deposit.refundable)};
        left -= refund.amount;
        return refund;
      })
      .filter(refund => refund.amount > 0);
  }

  private ownWithdrawal(player: Player, id: string) {
    const withdrawal = this.withdrawals.find(request => request.id === id && request.playerId === player.id);
    if (!withdrawal) throw new ApiError(404, 'payments.44', 'No such withdrawal');
    return withdrawal;
  }

  /** Names where the money is to go; as often as the player likes, until it is on its way. */
  setAccount(player: Player, id: string, isComplete: (withdrawal: Withdrawal) => boolean) {
    const withdrawal = this.ownWithdrawal(player, id);
    if (!['created', 'ready'].includes(withdrawal.status)) {
      throw new ApiError(400, 'payments.44', 'It is over already');
    }
    if (!isComplete(withdrawal)) throw new ApiError(400, 'payments.3', 'No account');
    withdrawal.status = 'ready';
    return withdrawal;
  }

  confirm(player: Player, id: string) {
    const withdrawal = this.ownWithdrawal(player, id);
    if (withdrawal.status !== 'ready') throw new ApiError(400, 'payments.44', 'Not ready to be confirmed');
    const {amount, refunds} = withdrawal;
    // Another withdrawal may have been confirmed since this one was created.
    const isRefundable = refunds.every(refund => refund.amount <= refund.deposit.refundable);
    if (amount > this.money.withdrawable(player.id) || !isRefundable) {
      throw new ApiError(400, 'payments.44', 'The money has gone elsewhere meanwhile');
    }
    withdrawal.status = 'confirmed';
    refunds.forEach(refund => (refund.deposit.refundable -= refund.amount));
    this.money.withdraw(player.id, amount, 'Withdrawal');
  }

  cancel(player: Player, id: string) {
    const withdrawal = this.ownWithdrawal(player, id);
    if (withdrawal.status === 'confirmed') throw new ApiError(400, 'payments.44', 'It is paid out already');
    withdrawal.status = 'canceled';
  }
}

/** The part that goes back to where deposits came from. */
export const getRefundedAmount = ({refunds}: Pick<Withdrawal, 'refunds'>) =>
  refunds.reduce((sum, refund) => sum + refund.amount, 0);

/** Signed, as everything that leaves a wallet. */
export function describeRefunds({refunds}: Withdrawal): WithdrawalRefunds {
  const from = (source: Deposit['source']) => refunds.filter(({deposit}) => deposit.source === source);
  const amountsFrom = (source: Deposit['source']) => from(source).map(({amount}) => ({amount: -amount}));
  return {
    creditCards: from('card').map(({deposit, amount}) => ({
      paymentMethodId: deposit.card!._id,
      lastDigits: deposit.card!.lastDigits,
      amount: -amount,
    })),
    paypal: amountsFrom('paypal'),
    achs: amountsFrom('ach'),
    venmos: amountsFrom('venmo'),
  };
}
