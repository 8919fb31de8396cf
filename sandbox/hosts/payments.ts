/*
 * Handles deposits, withdrawals, saved cards and the monthly deposit limit. Handlers check the
 * request and pass it to the payment service, which holds the deposits and carries out the steps.
 * Deposit routes that charge, create or capture check the location first and return little more
 * than an id or links, and the transaction routes report the status later. A withdrawal goes
 * through separate requests: it's requested, given an account and then confirmed or canceled.
 */
import {WithdrawalMethods} from '@/constants/payments';
import type {WithdrawalRequest} from '@/services/records';

import {restrictedStates} from '../data/states';
import {getStateFromRequest} from '../location';
import {ApiError} from '../apiError';
import type {Routes, SandboxRequest} from '../routing';
import {parseToken} from '../tokens';
import {setLimit} from '../world/limits';
import {
  serializeRefunds,
  getRefundedAmount,
  type CardToken,
  type Deposit,
  type Withdrawal,
} from '../world/payments';
import type {Player} from '../world/players';

/**
 * Throws an error if the player's location is missing or doesn't allow deposits. Internal testers don't need a
 * location.
 */
function checkDepositLocation(request: SandboxRequest) {
  const state = getStateFromRequest(request);
  // Testers are excused only from having no location. If their state is known, the restriction
  // below applies to them too.
  if (!state && !request.player.roles.includes('internalTester')) {
    throw new ApiError(400, 'payments.34', 'No location');
  }
  if (state && restrictedStates.includes(state)) throw new ApiError(400, 'payments.35', 'Not in this state');
}

/**
 * Contains no status, so a client has to read the outcome through the transaction routes.
 */
const createChargeResponse = ({id}: Deposit) => ({_id: id});

/**
 * Accepts undefined so that the transaction routes can pass the result of find directly. A
 * declined deposit is still a successful response: the error is a field next to the status, and
 * for other statuses the spread of false adds nothing.
 */
const createDepositResponse = (deposit: Deposit | undefined) => {
  if (!deposit) throw new ApiError(404, 'payments.2', 'No such deposit');
  const {id: _id, status} = deposit;
  const isDeclined = status === 'DENIED' || status === 'FAILED';
  return {_id, status, ...(isDeclined && {error: {code: 'payments.60', message: 'The bank declined it'}})};
};

/** The payment provider's widget identifies orders by this token. */
const createSmartToken = (id: string) => `order-${id}`;

function serializeWithdrawal(withdrawal: Withdrawal, origin: string): WithdrawalRequest {
  // The stored amount of a withdrawal is negative, so it's negated for the client: -5000 is
  // reported as a total of 5000.
  const {id, method, amount} = withdrawal;
  return {
    _id: id,
    method,
    totalAmount: -amount,
    withdrawalAmount: getRefundedAmount(withdrawal) - amount || 0,
    refunds: serializeRefunds(withdrawal),
    ...(method === WithdrawalMethods.INTERCHECKS && {
      interchecksPaymentUIUrl: `${origin}/providers/payout/${id}`,
      interchecksSuccessUIUrl: '/providers/payout-saved',
    }),
    smartToken: method === WithdrawalMethods.MONEYLINE ? createSmartToken(id) : undefined,
  };
}

/**
 * Checks the value at run time and also narrows the string from the body to the enum that the
 * payment service expects.
 */
const isWithdrawalMethod = (method: string): method is WithdrawalMethods =>
  (Object.values(WithdrawalMethods) as string[]).includes(method);

/**
 * Both fields are optional because each payout method needs a different one, or neither.
 */
type Account = {emailAddress?: string; paymentMethodId?: string};

/** Always returns true for Interchecks, because players enter their account details on the Interchecks page. */
function isPayoutAccountComplete(
  method: WithdrawalMethods,
  {emailAddress, paymentMethodId}: Account,
  {cards}: Player,
) {
  if (method === WithdrawalMethods.PAYPAL) return Boolean(emailAddress);
  if (method === WithdrawalMethods.MONEYLINE) return Boolean(paymentMethodId);
  // Paysafe needs more than an id: it must belong to one of the player's saved cards. Methods not
  // named in this function count as complete.
  return method !== WithdrawalMethods.PAYSAFE || cards.some(({_id}) => _id === paymentMethodId);
}

export const payments: Routes = {
  'POST /api/v1/wallet/sufficientFunds/:userId': ({owner, body}, {money}) => {
    // With deductTypeOnly just the cash in the wallet counts, otherwise the whole balance does.
    const available = body.deductTypeOnly ? money.getWallet(owner.id).cash : money.getBalance(owner.id);
    // A cost arrives as negative cents. With 1000 available, -1500 leaves -500 and isn't covered,
    // while -1000 leaves exactly 0 and is.
    return {sufficientFunds: available + (body.valueMap.cents ?? 0) >= 0};
  },

  'POST /api/v1/deposit/card/charge': (request, {payments: service}) => {
    checkDepositLocation(request);
    const {cardToken, amount} = request.body;
    const card = parseToken(cardToken ?? '') as CardToken | undefined;
    // The cast above checks nothing at run time, so this test is what rejects a missing token or
    // one without card digits before anything is charged.
    if (!card?.lastDigits) throw new ApiError(400, 'payments.5', 'Not a card token');
    return createChargeResponse(service.chargeNewCard(request.player, Number(amount), card));
  },

  'POST /api/v1/deposit/card/charge/:cardId': (request, {payments: service}) => {
    checkDepositLocation(request);
    const {amount, cvv} = request.body;
    const deposit = service.chargeSavedCard(request.player, Number(amount), request.params.cardId!, cvv);
    return createChargeResponse(deposit);
  },

  'DELETE /api/v1/accounts/card/:cardId': ({player, params}) => {
    const previousCount = player.cards.length;
    // Assigns a new array instead of changing the old one. The length comparison afterwards shows
    // whether a card was removed, so the previous count has to be read first.
    player.cards = player.cards.filter(({_id}) => _id !== params.cardId);
    if (player.cards.length === previousCount) throw new ApiError(404, 'payments.15', 'No such card');
    return {};
  },

  'POST /api/v1/deposit/paypal/order': (request, {payments: service}) => {
    checkDepositLocation(request);
    // Only creates the order. The money is captured by a second request with the order id, after
    // the player returns from the approval page.
    const {id} = service.createOrder(request.player, Number(request.body.amount));
    // The client's origin contains characters such as : and /, so it's encoded to fit into the
    // query.
    return {
      approvalURL: `${request.approvalOrigin}/paypal/approval/${id}?client=${encodeURIComponent(request.origin)}`,
      successURL: `${request.origin}/paypal/approved`,
      cancelURL: `${request.origin}/paypal/canceled`,
    };
  },

  'POST /api/v1/deposit/paypal/order/:orderId': (request, {payments: service}) => {
    // Checked again because the capture is a separate request, and the location may have changed
    // since the order was created.
    checkDepositLocation(request);
    return createChargeResponse(service.captureOrder(request.player, request.params.orderId!, 'paypal'));
  },

  'POST /api/v1/deposit/moneyline/create': (request, {payments: service}) => {
    checkDepositLocation(request);
    const order = service.createOrder(request.player, Number(request.body.amount));
    // The widget gets the prefixed form of the id, such as order-7 for order 7, the same form that
    // serializeWithdrawal uses.
    return {secure_smart_token: createSmartToken(order.id)};
  },

  'GET /api/v1/transactions/:userId/:transactionId': ({owner, params}, {payments: service}) =>
    createDepositResponse(
      service.deposits.find(({id, playerId}) => id === params.transactionId && playerId === owner.id),
    ),

  'GET /api/v1/transactions/:userId/transactionId/:paymentId': ({owner, params}, {payments: service}) =>
    createDepositResponse(
      service.deposits.find(({id, playerId}) => `pnm-${id}` === params.paymentId && playerId === owner.id),
    ),

  'POST /api/v1/restrictions/users/:userId/monthly-deposit-limit': ({owner, body}, {clock}) => {
    // The codes are passed in because setLimit is shared with the entry limits, which report other
    // codes for the same two failures.
    const codes = {notALimit: 'core.6', lessStrict: 'payments.29'};
    setLimit(owner, 'monthlyDeposit', body.limit, clock, codes);
    return {};
  },

  'POST /api/v2/withdrawals': ({player, body, origin}, {payments: service}) => {
    // Must come before the request to the service, so that an unknown method creates no
    // withdrawal.
    if (!isWithdrawalMethod(body.method)) throw new ApiError(400, 'payments.44', 'No such method');
    const withdrawal = service.requestWithdrawal(player, Number(body.amount), body.method);
    return serializeWithdrawal(withdrawal, origin);
  },

  'PATCH /api/v2/withdrawals/:id/account': ({player, params, body, origin}, {payments: service}) => {
    // The service looks up the withdrawal and calls back with it, because the method that decides
    // which account details are needed is stored there and isn't taken from the body.
    const withdrawal = service.setWithdrawalAccount(player, params.id!, ({method}) =>
      isPayoutAccountComplete(method, body, player),
    );
    return serializeWithdrawal(withdrawal, origin);
  },

  'POST /api/v2/withdrawals/:id': ({player, params}, {payments: service}) => {
    // The player is passed along with the id, here and when canceling, so the service knows who is
    // asking.
    service.confirmWithdrawal(player, params.id!);
    return {};
  },

  'DELETE /api/v1/withdrawals/:id': ({player, params}, {payments: service}) => {
    service.cancelWithdrawal(player, params.id!);
    return {};
  },

  'GET /api/v1/payments/monitor': () => ({PAYSAFE: true, PAYPAL: true, MONEYLINE: true}),
};
