import NetInfo, {type NetInfoState} from '@react-native-community/netinfo';
import {act, renderHook, waitFor} from '@testing-library/react-native';

import type {ResponseMock} from '../../../../sandbox/control';
import {createToken} from '../../../../sandbox/tokens';

import {registerNavigationScreens} from '@/main/registry/registerScreens';
import {useFetchRemoteConfig} from '@/main/startup/useFetchRemoteConfig';
import {PaymentMethod} from '@/constants/payments';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import type {InputsOf} from '@/platform/navigation/types';
import {getPendingPayments} from '@/screens/shared/pendingPayments/pendingPayments';
import {isSignedInAs, selectUserBalance, getSignedInUserId, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {
  allFaults,
  createRandom,
  seed,
  pickRandomFaults,
  scheduleFault,
  type ScheduledFault,
} from '@/testing/faults';
import {trackPendingPayments, pollUntil} from '@/testing/trackPendingPayments';
import {wrapper} from '@/testing/providers';
import {Decimal, sleep} from '@/utils';

import type {DepositScreenMethod} from './types';
import {useDepositFlow} from './useDepositFlow';

const {DEPOSIT_MODAL_MONEYLINE, PAYPAL} = NAVIGATION_SCREENS.WALLET;
const backend = prepareBackend({signedInAs: 'ann', advancesTimers: true});

type DepositFlow = ReturnType<typeof useDepositFlow>;
type MethodCase = {
  pressDeposit: (flow: DepositFlow) => void;
  requests: {[step: string]: {request: string; occurrence?: number}};
};

const locationRequests = {'first location': {request: 'POST /api/v1/users/initial-location'}};
const outcomeRequests = {
  'first check': {request: 'GET /api/v1/transactions/:userId/:transactionId'},
  'last check': {request: 'GET /api/v1/transactions/:userId/:transactionId', occurrence: 2},
  balance: {request: 'GET /api/v1/wallet/user/:userId/balance'},
};
const newCard = {cardType: 'VI', lastDigits: '1111', month: 5, year: 2099};

/**
 * The requests that each payment method sends for a deposit, in order. Requests shared by several methods are listed
 * only once.
 */
const methodCases: {[name: string]: MethodCase} = {
  'saved card': {
    pressDeposit: flow => flow.startDeposit(PaymentMethod.EXISTING_CARD),
    requests: {
      ...locationRequests,
      charge: {request: 'POST /api/v1/deposit/card/charge/:cardId'},
      ...outcomeRequests,
    },
  },
  'new card': {
    pressDeposit: flow =>
      void flow.checkLocationAndSubmitDeposit({
        paymentMethod: PaymentMethod.NEW_CARD,
        cardToken: createToken(newCard),
      }),
    requests: {charge: {request: 'POST /api/v1/deposit/card/charge'}},
  },
  PayPal: {
    pressDeposit: flow => flow.startDeposit(PaymentMethod.PAYPAL),
    requests: {
      order: {request: 'POST /api/v1/deposit/paypal/order'},
      capture: {request: 'POST /api/v1/deposit/paypal/order/:orderId'},
    },
  },
  bank: {
    pressDeposit: flow => flow.startDeposit(PaymentMethod.ACH),
    requests: {
      order: {request: 'POST /api/v1/deposit/moneyline/create'},
      'first check': {request: 'GET /api/v1/transactions/:userId/transactionId/:id'},
      'last check': {request: 'GET /api/v1/transactions/:userId/transactionId/:id', occurrence: 2},
    },
  },
};

/** Simulates a player who approves every payment on the PayPal and bank pages. */
function mockProviderPages() {
  jest.spyOn(navigation, 'showModal').mockImplementation(async ({children: [{name, inputs}]}: any) => {
    if (name === PAYPAL) {
      const {paypalAuthURI, onSuccess, onCancel}: InputsOf<typeof PAYPAL> = inputs;
      const orderId = new URL(paypalAuthURI).pathname.split('/').at(-1)!;
      backend.world.payments.approveOrder(orderId);
      onCancel();
      onSuccess({orderId});
    }
    if (name === DEPOSIT_MODAL_MONEYLINE) {
      const {html, method, onSuccess, onCancel}: InputsOf<typeof DEPOSIT_MODAL_MONEYLINE> = inputs;
      const {id, playerId} = backend.world.payments.approveOrder(html.match(/order-(o\d+)/)![1]!);
      const player = backend.world.accounts.find(playerId)!;
      onSuccess(`pnm-${backend.world.payments.captureOrder(player, id, method).id}`);
      onCancel();
    }
  });
}

beforeAll(async () => {
  registerNavigationScreens();
  const polling = {transactions: [40, 150], moneylineTransactions: [40, 150]};
  backend.control.changeConfiguration({defaults: {settings: {polling}}});
  await backend.runHook(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
  mockProviderPages();
  // Mocks the navigation, because the tests render only the hook.
  for (const command of ['push', 'pop', 'popTo'] as const) {
    jest.spyOn(navigation, command).mockResolvedValue(undefined);
  }
});

beforeEach(() => globalThis.__sandbox!.setResult('locationPermission.check', 'granted'));

/**
 * Renders `useDepositFlow` with an amount in cents and the player's first card selected. Calls `onOutcome` with
 * 'success' or an error code.
 */
function renderDepositFlow(amount: number, onOutcome: (outcome: string) => void = () => {}) {
  const [selectedCard] = backend.world.accounts.find(getSignedInUserId())!.cards;
  const useFlow = () =>
    useDepositFlow({
      amount: new Decimal(amount),
      isAmountAboveUserLimit: false,
      selectedCard,
      onSuccess: () => onOutcome('success'),
      onError: error => onOutcome(String(error?.errorCode)),
    });
  return renderHook(useFlow, {wrapper});
}

/** Returns whether the first reported outcome matches the number of new deposits. 'payments.0' means "pending". */
function isOutcomeCorrect(outcome: string | undefined, depositCount: number) {
  if (outcome === 'success') return depositCount === 1;
  if (depositCount === 0) return true;
  return depositCount === 1 && (outcome === undefined || outcome === 'payments.0');
}

/** How long one fault may delay the outcome, in milliseconds. */
const maxDelayPerFault = 10_000;

/** Makes a deposit while the faults occur, and returns a description of every problem. */
async function depositWithFaults(
  name: string,
  {pressDeposit}: MethodCase,
  scheduledFaults: ScheduledFault[],
) {
  const random = createRandom(name);
  backend.control.setBehavior({depositDelay: random.integer(0, 120)});
  const playerId = getSignedInUserId();
  const {money, payments} = backend.world;
  const amount = random.integer(10, 50) * 100;
  const initialBalance = money.getBalance(playerId);
  const initialDepositCount = payments.deposits.length;
  const getNewDeposits = () => payments.deposits.slice(initialDepositCount);

  let {appRestartCount} = backend;
  const outcomes: string[] = [];
  const addOutcome = (outcome: string) => {
    // Ignore outcomes from flows that were interrupted by a simulated app restart.
    if (backend.appRestartCount === appRestartCount) outcomes.push(outcome);
  };
  const tracker = trackPendingPayments();
  const flow = renderDepositFlow(amount, addOutcome);
  const press = () => act(async () => pressDeposit(flow.result.current));
  const isDone = () => !flow.result.current.isLoading;
  const triggerFaults = scheduledFaults.map(({request, fault, occurrence}) =>
    scheduleFault(backend, request, fault, occurrence),
  );
  const pressedAt = Date.now();
  await press();
  if (scheduledFaults.some(({fault}) => fault === 'double tap')) await press();
  await Promise.all(triggerFaults.map(trigger => trigger(isDone)));
  const hasRestarted = backend.appRestartCount > appRestartCount;
  await pollUntil(isDone);
  appRestartCount = backend.appRestartCount;
  const waitTime = Date.now() - pressedAt;

  const problems: string[] = [];
  const check = (isCorrect: boolean, problem: string) => {
    if (isCorrect) return;
    const deposits = getNewDeposits().map(({amount: paid, status}) => `${status} ${paid}`);
    problems.push(
      `${problem} (outcomes: ${outcomes}, later messages: ${tracker.shownMessages}, deposits: ${deposits})`,
    );
  };
  backend.control.clearResponseMocks();
  check(isOutcomeCorrect(outcomes[0], getNewDeposits().length), 'the reported outcome is wrong');
  if (!isSignedInAs(playerId)) {
    await backend.logIn('ann');
  } else if (!hasRestarted) {
    check(outcomes.length === 1, 'the number of reported outcomes is not 1');
    const isSlow = waitTime > scheduledFaults.length * maxDelayPerFault;
    check(!getNewDeposits().length || !isSlow, `a completed deposit was reported only after ${waitTime} ms`);
  }

  await tracker.waitUntilSettled();
  check(!tracker.shownPrompts.length, 'an unnecessary prompt was shown');
  const countSuccessMessages = () =>
    [...outcomes, ...tracker.shownMessages].filter(text => text.endsWith('success')).length;
  check(
    countSuccessMessages() === getNewDeposits().length,
    'the number of success messages differs from the number of deposits',
  );
  if (!getNewDeposits().length) {
    // `useThrottledPress` ignores a second press within 500 ms.
    await sleep(500);
    await press();
    await pollUntil(isDone);
    check(
      getNewDeposits().length === 1 && countSuccessMessages() === 1,
      'pressing again did not lead to exactly one deposit',
    );
  }
  await waitFor(() => expect(getNewDeposits().every(({status}) => status === 'COMPLETED')).toBe(true));
  const paid = getNewDeposits().reduce((sum, deposit) => sum + deposit.amount, 0);
  check(
    money.getBalance(playerId) - initialBalance === paid,
    'the balance did not increase by the deposited amount',
  );
  const getShownBalance = () => selectUserBalance(store.getState())?.currentBalance;
  if (outcomes.at(-1) === 'success') {
    await pollUntil(() => getShownBalance() === money.getBalance(playerId));
    check(getShownBalance() === money.getBalance(playerId), `the app shows the balance ${getShownBalance()}`);
  }
  flow.unmount();
  tracker.stop();
  return problems;
}

const singleFaultCases = Object.entries(methodCases).flatMap(([method, {requests}]) =>
  Object.entries(requests).flatMap(([step, request]) =>
    allFaults.map(fault => [method, step, fault, request] as const),
  ),
);

test('a charge that fails because the session has expired is reported right after the next login', async () => {
  const playerId = getSignedInUserId();
  const tracker = trackPendingPayments();
  const flow = renderDepositFlow(2500);
  scheduleFault(backend, 'POST /api/v1/deposit/card/charge/:cardId', 'forced logout');
  await act(async () => flow.result.current.startDeposit(PaymentMethod.EXISTING_CARD));
  await pollUntil(() => !isSignedInAs(playerId));
  flow.unmount();
  await backend.logIn('ann');
  const signedInAt = Date.now();
  await tracker.waitUntilSettled();
  expect(tracker.shownMessages).toEqual(['sessionEnd.duringPayment', 'openPayments.notFound.deposit']);
  expect(Date.now() - signedInAt).toBeLessThan(10_000);
  tracker.stop();
});

test.each<[string, ResponseMock, string]>([
  [
    'immediately',
    {status: 200, body: {_id: 'd0', status: 'DENIED', error: {message: 'Not enough money'}}},
    'payments.default',
  ],
  [
    'with an error code instead of a status',
    {status: 200, body: {_id: 'd0', error: {code: 'payments.60', message: 'Wrong CVV', status: 400}}},
    'payments.60',
  ],
  ['after accepting it', {}, 'payments.default'],
])('a deposit that the bank declines %s is reported as declined', async (_, chargeResponse, errorCode) => {
  backend.control.setBehavior({depositOutcome: 'DENIED', depositDelay: 0});
  const outcomes: string[] = [];
  const flow = renderDepositFlow(2500, outcome => outcomes.push(outcome));
  backend.control.mockNextResponse('POST', '/api/v1/deposit/card/charge/:cardId', chargeResponse);
  await act(async () => flow.result.current.startDeposit(PaymentMethod.EXISTING_CARD));
  await pollUntil(() => !flow.result.current.isLoading);
  expect(outcomes).toEqual([errorCode]);
  expect(getPendingPayments('deposit')).toEqual([]);
  flow.unmount();
});

test('a deposit that the server reports as pending is looked up until it arrives ten minutes later', async () => {
  const outcomes: string[] = [];
  const tracker = trackPendingPayments();
  const flow = renderDepositFlow(2500, outcome => outcomes.push(outcome));
  backend.control.mockNextResponse('POST', '/api/v1/deposit/card/charge/:cardId', {
    status: 400,
    body: {code: 'payments.0', message: 'Deposit is still pending.', status: 400},
  });
  await act(async () => flow.result.current.startDeposit(PaymentMethod.EXISTING_CARD));
  await pollUntil(() => !flow.result.current.isLoading);
  expect(outcomes).toEqual(['payments.0']);

  await sleep(10 * 60_000);
  expect(tracker.shownMessages).toEqual([]);
  const player = backend.world.accounts.find(getSignedInUserId())!;
  backend.world.payments.chargeSavedCard(player, 2500, player.cards[0]!._id);
  await tracker.waitUntilSettled();
  expect(tracker.shownMessages).toEqual(['wallet.deposit.success']);
  flow.unmount();
  tracker.stop();
});

describe('a second $25 deposit', () => {
  const chargePath = '/api/v1/deposit/card/charge/:cardId';
  const second = 1000;

  type Tracker = ReturnType<typeof trackPendingPayments>;

  /**
   * Makes two deposits, one second apart. `firstResponse` and `firstMethod` apply to the first one. Resolves when the
   * second one is done or a prompt opens.
   */
  async function depositTwice(
    firstResponse: ResponseMock,
    runBetweenDeposits: (tracker: Tracker) => unknown = () => {},
    firstMethod: DepositScreenMethod = PaymentMethod.EXISTING_CARD,
  ) {
    const playerId = getSignedInUserId();
    const {money, payments} = backend.world;
    const initialBalance = money.getBalance(playerId);
    const outcomes: string[] = [];
    const tracker = trackPendingPayments();
    const addOutcome = (outcome: string) => void outcomes.push(outcome);
    const firstFlow = renderDepositFlow(2500, addOutcome);
    backend.control.mockNextResponse('POST', chargePath, firstResponse);
    await act(async () => firstFlow.result.current.startDeposit(firstMethod));
    await pollUntil(() => !firstFlow.result.current.isLoading);
    await runBetweenDeposits(tracker);
    await sleep(second);
    const secondFlow = renderDepositFlow(2500, addOutcome);
    const countDeposits = () => payments.deposits.filter(({amount}) => amount === 2500).length;
    const previousCount = countDeposits();
    await act(async () => secondFlow.result.current.startDeposit(PaymentMethod.EXISTING_CARD));
    await pollUntil(
      () =>
        tracker.isPromptOpen() || (countDeposits() > previousCount && !secondFlow.result.current.isLoading),
    );
    return {
      tracker,
      /** Waits until both deposits are settled. Returns their number and all messages except 'payments.0'. */
      async finish(expectedCount = countDeposits()) {
        await pollUntil(() => countDeposits() === expectedCount && !secondFlow.result.current.isLoading);
        await tracker.waitUntilSettled();
        expect(money.getBalance(playerId) - initialBalance).toBe(countDeposits() * 2500);
        firstFlow.unmount();
        secondFlow.unmount();
        tracker.stop();
        return {
          messages: [...outcomes, ...tracker.shownMessages]
            .filter(text => text !== 'payments.0')
            .map(text => text.split('.').at(-1)),
          deposits: countDeposits(),
        };
      },
    };
  }

  test.each<[string, ResponseMock, {messages: string[]; deposits: number}]>([
    [
      'arrives later',
      {status: 504, processAfter: 20 * second},
      {messages: ['success', 'success'], deposits: 2},
    ],
    ['never arrives', {drop: true}, {messages: ['success'], deposits: 1}],
    [
      'was reported as pending and never arrives',
      {status: 400, body: {code: 'payments.0', message: 'Deposit is still pending.', status: 400}},
      {messages: ['success'], deposits: 1},
    ],
  ])('succeeds after the player confirms it if the first one %s', async (_, firstResponse, expected) => {
    const {tracker, finish} = await depositTwice(firstResponse);
    expect(tracker.shownPrompts).toEqual(['openPayments.doubt.deposit.content']);
    await act(async () => tracker.payAgain());
    expect(await finish(expected.deposits)).toEqual(expected);
  });

  test('no longer needs confirmation once the first one has arrived', async () => {
    const {tracker, finish} = await depositTwice({status: 504, processAfter: 20 * second});
    await pollUntil(() => !tracker.isPromptOpen());
    expect(await finish()).toEqual({messages: ['success'], deposits: 1});
  });

  test.each<[string, ResponseMock, () => unknown]>([
    ['succeeded', {}, () => {}],
    ['was declined', {status: 400, body: {code: 'payments.60', message: '', status: 400}}, () => {}],
    ['was rejected by an overloaded gateway', {status: 429, body: 'Too many requests'}, () => {}],
    [
      'got no response a day earlier',
      {drop: true},
      async () => {
        jest.setSystemTime(Date.now() + 24 * 60 * 60 * second);
        await backend.restartApp();
      },
    ],
  ])('needs no confirmation if the first one %s', async (_, firstResponse, runBetweenDeposits) => {
    const {tracker, finish} = await depositTwice(firstResponse, runBetweenDeposits);
    const {messages, deposits} = await finish();
    expect(tracker.shownPrompts).toEqual([]);
    expect(messages.filter(text => text === 'success')).toHaveLength(deposits);
  });

  test('is not charged if the player presses the button at the moment when the first one is confirmed', async () => {
    const {payments} = backend.world;
    const initialCount = payments.deposits.length;
    const tracker = trackPendingPayments();
    const flow = renderDepositFlow(2500);
    const depositAndCount = async () => {
      await act(async () => flow.result.current.startDeposit(PaymentMethod.EXISTING_CARD));
      await pollUntil(() => !flow.result.current.isLoading);
      return payments.deposits.length - initialCount;
    };
    backend.control.mockNextResponse('POST', chargePath, {status: 504, processAfter: 20 * second});
    await depositAndCount();
    await pollUntil(() => tracker.shownMessages.length > 0);
    expect(flow.result.current.hasJustDeposited).toBe(true);
    expect(await depositAndCount()).toBe(1);
    await pollUntil(() => !flow.result.current.hasJustDeposited);
    expect(await depositAndCount()).toBe(2);
    flow.unmount();
    tracker.stop();
  });

  const mockOfflineChecks = (checkCount: number) => {
    for (let i = 0; i < checkCount; i += 1) {
      jest.mocked(NetInfo.fetch).mockResolvedValueOnce({isConnected: false} as NetInfoState);
    }
  };

  test('needs no confirmation if the device was offline during the first one', async () => {
    mockOfflineChecks(2);
    const {tracker, finish} = await depositTwice({drop: true});
    expect(await finish()).toEqual({messages: ['2', 'success'], deposits: 1});
    expect(tracker.shownPrompts).toEqual([]);
  });

  test('needs confirmation if the device came online during the first one', async () => {
    mockOfflineChecks(1);
    const {tracker, finish} = await depositTwice({status: 504, processAfter: 20 * second});
    expect(tracker.shownPrompts).toEqual(['openPayments.doubt.deposit.content']);
    await act(async () => tracker.payAgain());
    expect(await finish(2)).toEqual({messages: ['success', 'success'], deposits: 2});
  });

  const bankPrompt = 'openPayments.doubt.bank.content';
  test.each([
    ['no prompt', 'after canceling', false, 0, []],
    ['a confirmation prompt', 'right after a tap on it', true, 0, [bankPrompt]],
    ['a confirmation prompt', '20 minutes after the last tap on it', true, 20 * 60 * second, [bankPrompt]],
  ])(
    "opens %s if the player closes the bank's page of the first one %s",
    async (_, __, mayBePaying, timeUntilClosed, expectedPrompts) => {
      jest.mocked(navigation.showModal).mockImplementationOnce(async ({children: [{inputs}]}: any) => {
        const {onMayBePayingChange, onCancel}: InputsOf<typeof DEPOSIT_MODAL_MONEYLINE> = inputs;
        onMayBePayingChange?.(mayBePaying);
        await sleep(timeUntilClosed);
        onCancel();
      });
      const {tracker, finish} = await depositTwice({}, undefined, PaymentMethod.ACH);
      expect(tracker.shownPrompts).toEqual(expectedPrompts);
      expect((await finish()).deposits).toBe(mayBePaying ? 0 : 1);
    },
  );

  test("needs confirmation if the OS terminated the bank's page while the player may have been paying", async () => {
    jest.mocked(navigation.showModal).mockImplementationOnce(async ({children: [{inputs}]}: any) => {
      const {onMayBePayingChange, onTryAgain, onCancel}: InputsOf<typeof DEPOSIT_MODAL_MONEYLINE> = inputs;
      onMayBePayingChange?.(true);
      onTryAgain?.();
      onCancel();
    });
    const tracker = trackPendingPayments();
    const flow = renderDepositFlow(2500, () => {});
    const initialCount = backend.world.payments.deposits.length;
    await act(async () => flow.result.current.startDeposit(PaymentMethod.ACH));
    await pollUntil(() => tracker.isPromptOpen());
    expect(tracker.shownPrompts).toEqual(['openPayments.doubt.bank.content']);
    await act(async () => tracker.payAgain());
    await pollUntil(
      () => backend.world.payments.deposits.length > initialCount && !flow.result.current.isLoading,
    );
    await tracker.waitUntilSettled();
    expect(backend.world.payments.deposits).toHaveLength(initialCount + 1);
    flow.unmount();
    tracker.stop();
  });

  test('is not charged if the first one is confirmed during a slow status check', async () => {
    backend.control.setBehavior({depositDelay: 4 * second});
    const {payments} = backend.world;
    const initialCount = payments.deposits.length;
    const tracker = trackPendingPayments();
    const flow = renderDepositFlow(2500);
    for (const delay of [0, 10 * second]) {
      const getStatus = ['GET', '/api/v1/transactions/:userId/:transactionId'] as const;
      if (delay) backend.control.mockNextResponse(...getStatus, {delay});
      await act(async () => flow.result.current.startDeposit(PaymentMethod.EXISTING_CARD));
      await pollUntil(() => !flow.result.current.isLoading);
      await sleep(600);
    }
    expect(payments.deposits).toHaveLength(initialCount + 1);
    flow.unmount();
    tracker.stop();
  });

  test('is confirmed after a lost response, even if the first one is a bank deposit that is pending for days', async () => {
    backend.control.setBehavior({depositDelay: 72 * 60 * 60 * second});
    const tracker = trackPendingPayments();
    const flow = renderDepositFlow(2500);
    await act(async () => flow.result.current.startDeposit(PaymentMethod.ACH));
    await pollUntil(() => !flow.result.current.isLoading);
    await sleep(120 * second);
    backend.control.setBehavior({depositDelay: 0});
    backend.control.mockNextResponse('POST', chargePath, {dropAfter: true});
    await act(async () => flow.result.current.startDeposit(PaymentMethod.EXISTING_CARD));
    await pollUntil(() => tracker.isPromptOpen());
    await act(async () => tracker.payAgain());
    await pollUntil(() => getPendingPayments('deposit').length === 2);
    await pollUntil(() => getPendingPayments('deposit').length === 1);
    expect(getPendingPayments('deposit')).toMatchObject([{method: PaymentMethod.MONEYLINE}]);
    flow.unmount();
    tracker.stop();
  });

  test("is not charged if the bank's page reported an error for the first one, but the player has paid", async () => {
    const {accounts, payments} = backend.world;
    jest.mocked(navigation.showModal).mockImplementationOnce(async ({children: [{inputs}]}: any) => {
      const {html, method, onError}: InputsOf<typeof DEPOSIT_MODAL_MONEYLINE> = inputs;
      const {id, playerId} = payments.approveOrder(html.match(/order-(o\d+)/)![1]!);
      payments.captureOrder(accounts.find(playerId)!, id, method);
      onError();
    });
    const initialCount = payments.deposits.length;
    const flow = renderDepositFlow(2500);
    for (const method of [PaymentMethod.ACH, PaymentMethod.EXISTING_CARD] as const) {
      await act(async () => flow.result.current.startDeposit(method));
      await pollUntil(() => !flow.result.current.isLoading);
      await sleep(second);
    }
    expect(payments.deposits).toHaveLength(initialCount + 1);
    flow.unmount();
  });

  test.each<[string, ResponseMock]>([
    ['returns 404', {status: 404}],
    ['returns 500', {status: 500}],
    ['returns an unknown status', {change: {status: 'SETTLED'}}],
  ])('needs no confirmation if the payment service %s for the first one', async (_, response) => {
    backend.control.mockNextResponse('GET', '/api/v1/transactions/:userId/:transactionId', {
      ...response,
      times: 100,
    });
    const {tracker, finish} = await depositTwice({}, ({waitUntilSettled}) => waitUntilSettled());
    expect(await finish()).toEqual({messages: ['success', 'success'], deposits: 2});
    expect(tracker.shownPrompts).toEqual([]);
  });
});

describe(`deposits with simulated faults (seed "${seed}")`, () => {
  test.each(singleFaultCases)(
    'a deposit by %s whose "%s" request has the fault "%s" reports the actual outcome',
    async (method, step, fault, request) => {
      const problems = await depositWithFaults(`${method} ${step} ${fault}`, methodCases[method]!, [
        {...request, fault},
      ]);
      expect(problems).toEqual([]);
    },
  );

  test.each(Array.from({length: 20}, (_, i) => i + 1))(
    'a deposit reports the actual outcome if several random faults occur (combination %i)',
    async number => {
      const random = createRandom(`storm ${number}`);
      const method = random.pick(Object.keys(methodCases));
      const randomFaults = pickRandomFaults(methodCases[method]!.requests, random);
      const description = [method, ...randomFaults.map(({request, fault}) => `${request}: ${fault}`)];
      const problems = await depositWithFaults(`storm ${number}`, methodCases[method]!, randomFaults);
      expect({description, problems}).toEqual({description, problems: []});
    },
  );
});
