import {WithdrawalMethods} from '@/constants/payments';
import type {WithdrawalRequest} from '@/services/records';

import {Refusal} from '../refusal';
import type {Routes, SandboxRequest} from '../routing';
import {readToken} from '../tokens';
import {describeRefunds, type CardToken, type Deposit, type Withdrawal} from '../world/payments';
import type {Player} from '../world/players';

/** Deposits and entries are allowed only from a known place; testers are trusted. */
function checkLocation({headers, player}: SandboxRequest) {
  if (!headers.xpoint && !player.roles.includes('internalTester')) {
    throw new Refusal(400, 'payments.34', 'No location');
  }
}

const chargeReply = ({id}: Deposit) => ({_id: id});

const describeDeposit = (deposit: Deposit | undefined) => {
  if (!deposit) throw new Refusal(404, 'payments.2', 'No such deposit');
  return {_id: deposit.id, status: deposit.status};
};

/** The provider's page has nothing but this to know its order by. */
const smartToken = (id: string) => `order-${id}`;

function describeWithdrawal(withdrawal: Withdrawal, origin: string): WithdrawalRequest {
  const {id, method, amount, refunds} = withdrawal;
  const refunded = refunds.reduce((sum, refund) => sum + refund.amount, 0);
  return {
    _id: id,
    method,
    totalAmount: -amount,
    withdrawalAmount: refunded - amount || 0,
    refunds: describeRefunds(withdrawal),
    ...(method === WithdrawalMethods.INTERCHECKS && {
      interchecksPaymentUIUrl: `${origin}/providers/payout/${id}`,
      interchecksSuccessUIUrl: '/providers/payout-saved',
    }),
    ...(method === WithdrawalMethods.MONEYLINE && {smartToken: smartToken(id)}),
  };
}

const isWithdrawalMethod = (method: string): method is WithdrawalMethods =>
  (Object.values(WithdrawalMethods) as string[]).includes(method);

function setAccount(
  player: Player,
  withdrawal: Withdrawal,
  account: {emailAddress?: string; paymentMethodId?: string},
) {
  const {emailAddress, paymentMethodId} = account;
  const isKnown =
    withdrawal.method === WithdrawalMethods.PAYSAFE
      ? player.cards.some(({_id}) => _id === paymentMethodId)
      : Boolean(emailAddress ?? paymentMethodId);
  if (!isKnown) throw new Refusal(400, 'payments.3', 'No account');
  withdrawal.status = 'ready';
}

export const payments: Routes = {
  'POST /api/v1/wallet/sufficientFunds/:userId': ({player, body}, {money}) => {
    const {cash} = money.wallet(player.id);
    const available = body.deductTypeOnly ? cash : money.balance(player.id);
    return {sufficientFunds: available + (body.valueMap.cents ?? 0) >= 0};
  },

  'POST /api/v1/deposit/card/charge': (request, {payments: desk}) => {
    checkLocation(request);
    const {cardToken, amount} = request.body;
    const card = readToken(cardToken ?? '') as CardToken | undefined;
    if (!card?.lastDigits) throw new Refusal(400, 'payments.5', 'Not a card token');
    return chargeReply(desk.chargeNewCard(request.player, Number(amount), card));
  },

  'POST /api/v1/deposit/card/charge/:cardId': (request, {payments: desk}) => {
    checkLocation(request);
    const {amount, cvv} = request.body;
    return chargeReply(desk.chargeSavedCard(request.player, Number(amount), request.params.cardId!, cvv));
  },

  'DELETE /api/v1/accounts/card/:cardId': ({player, params}) => {
    const held = player.cards.length;
    player.cards = player.cards.filter(({_id}) => _id !== params.cardId);
    if (player.cards.length === held) throw new Refusal(404, 'payments.15', 'No such card');
    return {};
  },

  'POST /api/v1/deposit/paypal/order': (request, {payments: desk}) => {
    checkLocation(request);
    const {id} = desk.order(request.player, Number(request.body.amount));
    return {
      approvalURL: `${request.approvalOrigin}/paypal/approval/${id}?client=${encodeURIComponent(request.origin)}`,
      successURL: `${request.origin}/paypal/approved`,
      cancelURL: `${request.origin}/paypal/canceled`,
    };
  },

  'POST /api/v1/deposit/paypal/order/:orderId': (request, {payments: desk}) => {
    checkLocation(request);
    return chargeReply(desk.capture(request.player, request.params.orderId!, 'paypal'));
  },

  'POST /api/v1/deposit/moneyline/create': (request, {payments: desk}) => {
    checkLocation(request);
    return {secure_smart_token: smartToken(desk.order(request.player, Number(request.body.amount)).id)};
  },

  'GET /api/v1/transactions/:userId/:transactionId': ({player, params}, {payments: desk}) =>
    describeDeposit(
      desk.deposits.find(({id, playerId}) => id === params.transactionId && playerId === player.id),
    ),

  'GET /api/v1/transactions/:userId/transactionId/:paymentId': ({player, params}, {payments: desk}) =>
    describeDeposit(
      desk.deposits.find(({id, playerId}) => `pnm-${id}` === params.paymentId && playerId === player.id),
    ),

  'POST /api/v1/restrictions/users/:userId/monthly-deposit-limit': ({player, body}) => {
    const {monthlyDeposit: held} = player.limits;
    if (held !== null && (body.limit === null || body.limit > held)) {
      throw new Refusal(400, 'payments.29', 'Less strict only after a while');
    }
    player.limits.monthlyDeposit = body.limit;
    return {};
  },

  'POST /api/v2/withdrawals': ({player, body, origin}, {payments: desk}) => {
    if (!isWithdrawalMethod(body.method)) throw new Refusal(400, 'payments.44', 'No such method');
    return describeWithdrawal(desk.requestWithdrawal(player, Number(body.amount), body.method), origin);
  },

  'PATCH /api/v2/withdrawals/:id/account': ({player, params, body, origin}, {payments: desk}) => {
    const withdrawal = desk.ownWithdrawal(player, params.id!);
    setAccount(player, withdrawal, body);
    return describeWithdrawal(withdrawal, origin);
  },

  'POST /api/v2/withdrawals/:id': ({player, params}, {payments: desk}) => {
    desk.confirm(player, params.id!);
    return {};
  },

  'DELETE /api/v1/withdrawals/:id': ({player, params}, {payments: desk}) => {
    desk.cancel(player, params.id!);
    return {};
  },

  'GET /api/v1/payments/monitor': () => ({PAYSAFE: true, PAYPAL: true, MONEYLINE: true}),
};
