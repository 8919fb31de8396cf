/*
 * Checks the HTTP requests that `paymentService` sends for card charges, orders, transactions,
 * deposit limits and withdrawals. Most cases are rows of one table that `testRequests` works
 * through: a function that makes the call, the expected HTTP method and path, and, where it
 * matters, the expected body and location token. Separate tests cover what a request table can't
 * express: a charge that isn't for a card, and requests that are aborted.
 */
import {Decimal} from '@/utils/decimals';

import {paymentService} from './PaymentService';
import {testRequests} from '@/testing/requests';

/**
 * The expected bodies contain this amount as the string '10000', not as a number.
 */
const amount = new Decimal(10000);
/**
 * Passed in as `xpointToken` and expected back under `xpoint`, apart from the body.
 */
const xpointToken = 'here';

// The keys are the test names. Most IDs contain a slash on purpose: 'c/1' must arrive as 'c%2F1',
// because a raw slash would split the ID into two path segments. No call passes in 'me/1', so the
// service has to find that user ID itself. An empty holder name, location token or email address
// and a missing CVV must be left out of the request, whereas an undefined deposit limit must be
// sent as null.
testRequests(
  {
    'chargeCard with a new card': [
      () =>
        paymentService.chargeCard({
          method: 'newCard',
          amount,
          cardToken: 'tok',
          holderName: 'Ann',
          xpointToken,
        }),
      'POST /api/v1/deposit/card/charge',
      {
        body: {cardToken: 'tok', amount: '10000', description: 'Card Deposit', holderName: 'Ann'},
        xpoint: 'here',
      },
    ],
    'chargeCard with a new card, without a holder name and a location token': [
      () =>
        paymentService.chargeCard({
          method: 'newCard',
          amount,
          cardToken: 'tok',
          holderName: '',
          xpointToken: '',
        }),
      'POST /api/v1/deposit/card/charge',
      {body: {cardToken: 'tok', amount: '10000', description: 'Card Deposit'}},
    ],
    'chargeCard with a saved card': [
      () => paymentService.chargeCard({method: 'walletCard', amount, cardId: 'c/1', cvv: '123', xpointToken}),
      'POST /api/v1/deposit/card/charge/c%2F1',
      {body: {amount: '10000', description: 'Card Deposit', cvv: '123'}, xpoint: 'here'},
    ],
    'chargeCard with a saved card, without a CVV': [
      () => paymentService.chargeCard({method: 'walletCard', amount, cardId: 'c/1', xpointToken}),
      'POST /api/v1/deposit/card/charge/c%2F1',
      {body: {amount: '10000', description: 'Card Deposit'}, xpoint: 'here'},
    ],
    removeCard: [() => paymentService.removeCard({cardId: 'c/1'}), 'DELETE /api/v1/accounts/card/c%2F1'],
    createPayPalOrder: [
      () => paymentService.createPayPalOrder({amount: '10000', xpointToken}),
      'POST /api/v1/deposit/paypal/order',
      {body: {amount: '10000'}, xpoint: 'here'},
    ],
    capturePayPalOrder: [
      () => paymentService.capturePayPalOrder({orderId: 'o/1', xpointToken}),
      'POST /api/v1/deposit/paypal/order/o%2F1',
      {xpoint: 'here'},
    ],
    createMoneylineOrder: [
      () => paymentService.createMoneylineOrder({amount: '10000', xpointToken}),
      'POST /api/v1/deposit/moneyline/create',
      {body: {amount: '10000'}, xpoint: 'here'},
    ],
    getTransaction: [
      () => paymentService.getTransaction({userId: 'u/1', transactionId: 't/1'}),
      'GET /api/v1/transactions/u%2F1/t%2F1',
    ],
    getTransactionByTransactionId: [
      () => paymentService.getTransactionByTransactionId({userId: 'u/1', pnmPaymentIdentifier: 'p/1'}),
      'GET /api/v1/transactions/u%2F1/transactionId/p%2F1',
    ],
    setMonthlyDepositRestriction: [
      () => paymentService.setMonthlyDepositRestriction({limit: 50000}),
      'POST /api/v1/restrictions/users/me%2F1/monthly-deposit-limit',
      {body: {limit: 50000}},
    ],
    'setMonthlyDepositRestriction without a limit': [
      () => paymentService.setMonthlyDepositRestriction({limit: undefined}),
      'POST /api/v1/restrictions/users/me%2F1/monthly-deposit-limit',
      {body: {limit: null}},
    ],
    withdrawalCreate: [
      () => paymentService.withdrawalCreate({amount: '2500', method: 'paypal'}),
      'POST /api/v2/withdrawals',
      {body: {amount: '2500', method: 'paypal'}},
    ],
    withdrawalSetAccount: [
      () =>
        paymentService.withdrawalSetAccount({
          withdrawalId: 'w/1',
          emailAddress: 'a@b.c',
          paymentMethodId: 'm1',
        }),
      'PATCH /api/v2/withdrawals/w%2F1/account',
      {body: {emailAddress: 'a@b.c', paymentMethodId: 'm1'}},
    ],
    'withdrawalSetAccount without an email address and a payment method': [
      () => paymentService.withdrawalSetAccount({withdrawalId: 'w/1', emailAddress: ''}),
      'PATCH /api/v2/withdrawals/w%2F1/account',
      {body: {}},
    ],
    withdrawalConfirm: [
      () => paymentService.withdrawalConfirm({withdrawalId: 'w/1'}),
      'POST /api/v2/withdrawals/w%2F1',
    ],
    withdrawalCancel: [() => paymentService.withdrawalCancel('w/1'), 'DELETE /api/v1/withdrawals/w%2F1'],
    getPaymentsMethodsAvailability: [
      () => paymentService.getPaymentsMethodsAvailability(),
      'GET /api/v1/payments/monitor',
    ],
  },
  {getHostedService: () => paymentService},
);

// Other payment methods have their own calls, such as `createPayPalOrder`, so `chargeCard` must
// neither charge nor reject here.
test('chargeCard returns undefined if the payment method is not a card', async () => {
  // `resolves` requires a promise, so this also checks that `chargeCard` stays asynchronous when
  // it has nothing to charge.
  await expect(paymentService.chargeCard({method: 'payPal', amount})).resolves.toBeUndefined();
});

// Shows that both transaction lookups pass their controller on. If one of them ignored it, the
// request would go ahead and the promise wouldn't reject with this error.
describe('with an aborted AbortController,', () => {
  // Aborted before any request starts, so the outcome doesn't depend on timing. The tests can
  // share the controller because an abort is permanent.
  const controller = new AbortController();
  controller.abort();
  const userId = 'u1';

  // The arrow function returns the assertion's promise, so Jest waits for it. `toMatchObject`
  // compares only `errorCode` and accepts errors with further fields.
  test.each([
    ['getTransaction', () => paymentService.getTransaction({userId, transactionId: 't1', controller})],
    [
      'getTransactionByTransactionId',
      () => paymentService.getTransactionByTransactionId({userId, pnmPaymentIdentifier: 'p1', controller}),
    ],
  ])('%s rejects', (_, sendRequest) => expect(sendRequest()).rejects.toMatchObject({errorCode: 2}));
});
