/*
 * Turns deposit, card, transaction, deposit limit and withdrawal actions into HTTP requests for
 * `networkingService` and returns its promise to the caller. Request URLs join the inherited
 * `baseURL` with an entry of `endpoints`. The service keeps no payment state between calls, so the
 * caller has to carry IDs from step to step: an order ID into `capturePayPalOrder`, a withdrawal
 * ID into the account, confirm and cancel calls. Location tokens travel as a header, while amounts
 * and card data go into the body.
 */
import {PaymentMethod, TransactionDescriptions, type WithdrawalMethods} from '@/constants/payments';
import {getSignedInUserId} from '@/store';
import type {Decimal} from '@/utils/decimals';

import {HostedService} from './HostedService';
import {networkingService} from './networking';
import {path} from './path';
import type {
  Cents,
  ChargeResponse,
  MoneylineOrder,
  PaymentTransaction,
  PayPalOrder,
  WithdrawalRequest,
} from './records';

/**
 * `method` is the discriminant of the union: checking it narrows a charge to one variant, so a new
 * card must bring a token and a saved card an ID.
 */
type NewCard = {method: typeof PaymentMethod.NEW_CARD; cardToken: string; holderName?: string};
type SavedCard = {method: typeof PaymentMethod.EXISTING_CARD; cardId: string; cvv?: string};
export type ChargedCard = NewCard | SavedCard;
/**
 * Covers whatever payment methods the two card types don't claim. A method added to
 * `PaymentMethod` lands here by itself, and `chargeCard` then sends nothing for it.
 */
type NoCard = {method: Exclude<PaymentMethod, NewCard['method'] | SavedCard['method']>};

export type CardCharge = {
  /** In cents. */
  amount: Decimal;
  xpointToken?: string;
} & (ChargedCard | NoCard);

type OrderRequest = {
  /** In cents. */
  amount: string;
  /** Proves the player's location. */
  xpointToken?: string;
};

/**
 * An empty token counts as missing, so no blank `xpoint` header is built: 'abc' gives {xpoint:
 * 'abc'}, while '' gives undefined.
 */
const getLocationHeader = (xpointToken?: string) => (xpointToken ? {xpoint: xpointToken} : undefined);

export class PaymentService extends HostedService {
  static endpoints = {
    chargeNewCard: '/api/v1/deposit/card/charge',
    // The `path` tag escapes inserted values: an ID like `o/1` becomes `o%2F1`, so a slash in an
    // ID can't add a path segment. A plain template string would lose that.
    chargeExistingCard: (cardId: string) => path`/api/v1/deposit/card/charge/${cardId}`,
    removeCard: (cardId: string) => path`/api/v1/accounts/card/${cardId}`,
    createPayPalOrder: '/api/v1/deposit/paypal/order',
    capturePayPalOrder: (orderId: string) => path`/api/v1/deposit/paypal/order/${orderId}`,
    createMoneylineOrder: '/api/v1/deposit/moneyline/create',
    transaction: (userId: string, transactionId: string) =>
      path`/api/v1/transactions/${userId}/${transactionId}`,
    // Takes two strings just like `transaction`, so mixing up the two builders compiles but looks
    // up the wrong kind of ID.
    transactionByTransactionId: (userId: string, paymentIdentifier: string) =>
      path`/api/v1/transactions/${userId}/transactionId/${paymentIdentifier}`,
    monthlyDepositLimit: (userId: string) => path`/api/v1/restrictions/users/${userId}/monthly-deposit-limit`,
    withdrawalCreate: '/api/v2/withdrawals',
    withdrawalConfirm: (withdrawalId: string) => path`/api/v2/withdrawals/${withdrawalId}`,
    withdrawalSetAccount: (withdrawalId: string) => path`/api/v2/withdrawals/${withdrawalId}/account`,
    withdrawalCancel: (withdrawalId: string) => path`/api/v1/withdrawals/${withdrawalId}`,
    methodsAvailability: '/api/v1/payments/monitor',
  };

  /** Returns undefined if the payment method isn't a card. */
  async chargeCard(charge: CardCharge) {
    const headers = getLocationHeader(charge.xpointToken);
    // Amounts are sent as strings, as in the PayPal and Moneyline requests: a `Decimal` of 2500
    // cents becomes '2500'.
    const amount = charge.amount.toString();
    const description = TransactionDescriptions.DEPOSIT_CARD;

    switch (charge.method) {
      case PaymentMethod.NEW_CARD: {
        const {cardToken, holderName} = charge;
        // A blank holder name becomes undefined, which JSON leaves out, so the server gets no
        // `holderName` instead of an empty one.
        return networkingService.post<ChargeResponse>({
          url: this.baseURL + PaymentService.endpoints.chargeNewCard,
          data: {cardToken, amount, description, holderName: holderName || undefined},
          headers,
          hasLongTimeout: true,
          returnsDeposit: true,
        });
      }
      case PaymentMethod.EXISTING_CARD: {
        const {cardId, cvv} = charge;
        // The saved card is named by the URL alone; the body holds only the charge and, if it
        // isn't blank, the CVV.
        return networkingService.post<ChargeResponse>({
          url: this.baseURL + PaymentService.endpoints.chargeExistingCard(cardId),
          data: {amount, description, cvv: cvv || undefined},
          headers,
          hasLongTimeout: true,
          returnsDeposit: true,
        });
      }
      default:
        // No request is made for a `NoCard` charge. As the method is async, callers still get a
        // promise and must check its result before reading a response.
        return undefined;
    }
  }

  removeCard({cardId}: {cardId: string}) {
    return networkingService.delete({url: this.baseURL + PaymentService.endpoints.removeCard(cardId)});
  }

  /**
   * Only opens the order. The charge response comes from `capturePayPalOrder`, which is why the
   * long timeout and `returnsDeposit` are set there and not here.
   */
  createPayPalOrder({amount, xpointToken}: OrderRequest) {
    return networkingService.post<PayPalOrder>({
      url: this.baseURL + PaymentService.endpoints.createPayPalOrder,
      data: {amount},
      headers: getLocationHeader(xpointToken),
    });
  }

  /**
   * Sends no amount, since the order ID in the URL identifies the payment. The location token has
   * to be passed again because the one given to `createPayPalOrder` isn't kept.
   */
  capturePayPalOrder({orderId, xpointToken}: {orderId: string; xpointToken?: string}) {
    return networkingService.post<ChargeResponse>({
      url: this.baseURL + PaymentService.endpoints.capturePayPalOrder(orderId),
      headers: getLocationHeader(xpointToken),
      hasLongTimeout: true,
      returnsDeposit: true,
    });
  }

  createMoneylineOrder({amount, xpointToken}: OrderRequest) {
    return networkingService.post<MoneylineOrder>({
      url: this.baseURL + PaymentService.endpoints.createMoneylineOrder,
      data: {amount},
      headers: getLocationHeader(xpointToken),
    });
  }

  getTransaction({
    userId,
    transactionId,
    controller,
  }: {
    userId: string;
    transactionId: string;
    /**
     * Passed on unchanged; the caller keeps the controller and decides when to abort.
     */
    controller?: AbortController;
  }) {
    return networkingService.get<PaymentTransaction>({
      url: this.baseURL + PaymentService.endpoints.transaction(userId, transactionId),
      controller,
      returnsDeposit: true,
    });
  }

  /** Finds a bank or Venmo deposit by the payment provider's ID. */
  getTransactionByTransactionId({
    userId,
    pnmPaymentIdentifier,
    controller,
  }: {
    userId: string;
    pnmPaymentIdentifier: string;
    controller?: AbortController;
  }) {
    return networkingService.get<PaymentTransaction>({
      url: this.baseURL + PaymentService.endpoints.transactionByTransactionId(userId, pnmPaymentIdentifier),
      controller,
      returnsDeposit: true,
    });
  }

  /**
   * A missing limit is sent as null too, so undefined also removes the limit. `??` keeps a limit
   * of 0, which `||` would turn into a removal.
   */
  setMonthlyDepositRestriction({limit}: {limit: Cents | null | undefined}) {
    return networkingService.post({
      url: this.baseURL + PaymentService.endpoints.monthlyDepositLimit(getSignedInUserId()),
      // An explicit null removes the limit.
      data: {limit: limit ?? null},
    });
  }

  /**
   * Comes before the other withdrawal methods, which all need the ID of an existing withdrawal.
   */
  withdrawalCreate({amount, method}: {amount: string; method: WithdrawalMethods}) {
    return networkingService.post<WithdrawalRequest>({
      url: this.baseURL + PaymentService.endpoints.withdrawalCreate,
      data: {amount, method},
    });
  }

  withdrawalSetAccount({
    withdrawalId,
    emailAddress,
    paymentMethodId,
  }: {
    withdrawalId: string;
    emailAddress?: string;
    paymentMethodId?: string;
  }) {
    // Blank strings are dropped like missing ones, so a call with neither value sends an empty
    // body.
    return networkingService.patch<WithdrawalRequest>({
      url: this.baseURL + PaymentService.endpoints.withdrawalSetAccount(withdrawalId),
      data: {emailAddress: emailAddress || undefined, paymentMethodId: paymentMethodId || undefined},
    });
  }

  withdrawalConfirm({withdrawalId}: {withdrawalId: string}) {
    return networkingService.post({
      url: this.baseURL + PaymentService.endpoints.withdrawalConfirm(withdrawalId),
      hasLongTimeout: true,
    });
  }

  /**
   * Expects the bare ID, unlike `withdrawalConfirm`, which takes an object. Its endpoint is also
   * under v1, while the other withdrawal paths are under v2.
   */
  withdrawalCancel(withdrawalId: string) {
    return networkingService.delete({
      url: this.baseURL + PaymentService.endpoints.withdrawalCancel(withdrawalId),
    });
  }

  getPaymentsMethodsAvailability() {
    return networkingService.get({url: this.baseURL + PaymentService.endpoints.methodsAvailability});
  }
}

/**
 * Call methods on this instance: they read `this.baseURL`, so a method detached from it fails.
 */
export const paymentService = new PaymentService();
