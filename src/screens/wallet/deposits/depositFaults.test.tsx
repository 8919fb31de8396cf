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
import {isSignedInAs, selectUserBalance, getSignedInUserId, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {
  allFaults,
  createRandom,
  seed,
  pickRandomFaults,
  scheduleFault,
  type Fault,
  type ScheduledFault,
} from '@/testing/faults';
import {trackPendingPayments, pollUntil} from '@/testing/trackPendingPayments';
import {wrapper} from '@/testing/providers';
import {Decimal, sleep} from '@/utils';

import type {DepositScreenMethod} from './types';
import {useDepositFlow} from './useDepositFlow';

const {DEPOSIT_MODAL_MONEYLINE, PAYPAL} = NAVIGATION_SCREENS.WALLET;
const backend = prepareBackend({signedInAs: 'ann', advancesTimers: true});

type Flow = ReturnType<typeof useDepositFlow>;
type Road = {press: (flow: Flow) => void; requests: {[step: string]: {request: string; occurrence?: number}}};

const place = {'first location': {request: 'POST /api/v1/users/initial-location'}};
const ending = {
  'first check': {request: 'GET /api/v1/transactions/:userId/:transactionId'},
  'last check': {request: 'GET /api/v1/transactions/:userId/:transactionId', occurrence: 2},
  balance: {request: 'GET /api/v1/wallet/user/:userId/balance'},
};
const newCard = {cardType: 'VI', lastDigits: '1111', month: 5, year: 2099};

/** Every way to deposit, with the requests between the press and the player's new balance; shared ones stand once. */
const roads: {[name: string]: Road} = {
  'saved card': {
    press: flow => flow.startDeposit(PaymentMethod.EXISTING_CARD),
    requests: {...place, charge: {request: 'POST /api/v1/deposit/card/charge/:cardId'}, ...ending},
  },
  'new card': {
    press: flow =>
      void flow.checkLocationAndSubmitDeposit({
        paymentMethod: PaymentMethod.NEW_CARD,
        cardToken: createToken(newCard),
      }),
    requests: {charge: {request: 'POST /api/v1/deposit/card/charge'}},
  },
  PayPal: {
    press: flow => flow.startDeposit(PaymentMethod.PAYPAL),
    requests: {
      order: {request: 'POST /api/v1/deposit/paypal/order'},
      capture: {request: 'POST /api/v1/deposit/paypal/order/:orderId'},
    },
  },
  bank: {
    press: flow => flow.startDeposit(PaymentMethod.ACH),
    requests: {
      order: {request: 'POST /api/v1/deposit/moneyline/create'},
      'first check': {request: 'GET /api/v1/transactions/:userId/transactionId/:id'},
      'last check': {request: 'GET /api/v1/transactions/:userId/transactionId/:id', occurrence: 2},
    },
  },
};

/** Players who agree to everything on the pages of the providers. */
function agreeToEverything() {
  jest.spyOn(navigation, 'showModal').mockImplementation(async ({children: [{name, inputs}]}: any) => {
    if (name === PAYPAL) {
      const {paypalAuthURI, onSuccess, onCancel}: InputsOf<typeof PAYPAL> = inputs;
      const orderId = new URL(paypalAuthURI).pathname.split('/').at(-1)!;
      backend.world.payments.approve(orderId);
      onCancel();
      onSuccess({orderId});
    }
    if (name === DEPOSIT_MODAL_MONEYLINE) {
      const {html, method, onSuccess, onCancel}: InputsOf<typeof DEPOSIT_MODAL_MONEYLINE> = inputs;
      const {id, playerId} = backend.world.payments.approve(html.match(/order-(o\d+)/)![1]!);
      const player = backend.world.accounts.find(playerId)!;
      onSuccess(`pnm-${backend.world.payments.capture(player, id, method).id}`);
      onCancel();
    }
  });
}

beforeAll(async () => {
  registerNavigationScreens();
  const polling = {transactions: [40, 150], moneylineTransactions: [40, 150]};
  backend.control.changeConfiguration({defaults: {settings: {polling}}});
  await backend.runHook(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
  agreeToEverything();
  // There are no screens around the deposit.
  for (const command of ['push', 'pop', 'popTo'] as const) {
    jest.spyOn(navigation, command).mockResolvedValue(undefined);
  }
});

beforeEach(() => globalThis.__sandbox!.setResult('locationPermission.check', 'granted'));

/** What the deposit screen does for an amount in cents, with the player's first card chosen. */
function openFlow(amount: number, tell: (text: string) => void = () => {}) {
  const [selectedCard] = backend.world.accounts.find(getSignedInUserId())!.cards;
  const useFlow = () =>
    useDepositFlow({
      amount: new Decimal(amount),
      isAmountAboveUserLimit: false,
      selectedCard,
      onSuccess: () => tell('success'),
      onError: error => tell(String(error?.errorCode)),
    });
  return renderHook(useFlow, {wrapper});
}

/** What may be said first when there are so many new deposits. */
function agrees(told: string | undefined, deposits: number) {
  if (told === 'success') return deposits === 1;
  return deposits === 0 || ((told === undefined || told === 'payments.0') && deposits === 1);
}

/** For one trouble, in milliseconds. */
const patience = 10_000;

/** Deposits in one way amid these troubles. Gives everything that must not be. */
async function run(name: string, {press}: Road, troubles: ScheduledFault[]) {
  const random = createRandom(name);
  backend.control.setBehavior({depositDelay: random.integer(0, 120)});
  const playerId = getSignedInUserId();
  const {money, payments} = backend.world;
  const amount = random.integer(10, 50) * 100;
  const before = {balance: money.getBalance(playerId), deposits: payments.deposits.length};
  const made = () => payments.deposits.slice(before.deposits);
  const suffers = (...names: Fault[]) => troubles.some(({fault}) => names.includes(fault));

  let {appRestartCount} = backend;
  const told: string[] = [];
  const tell = (text: string) => {
    if (backend.appRestartCount === appRestartCount) told.push(text);
  };
  const followed = trackPendingPayments();
  const screen = openFlow(amount, tell);
  const pressNow = () => act(async () => press(screen.result.current));
  const isOver = () => !screen.result.current.isLoading;
  const untilOver = () => pollUntil(isOver);
  const meanwhile = troubles.map(({request, fault, occurrence}) =>
    scheduleFault(backend, request, fault, occurrence),
  );
  const pressedAt = Date.now();
  await pressNow();
  if (suffers('double tap')) await pressNow();
  await Promise.all(meanwhile.map(happen => happen(isOver)));
  const hasRestarted = backend.appRestartCount > appRestartCount;
  await untilOver();
  appRestartCount = backend.appRestartCount;
  const waited = Date.now() - pressedAt;

  const wrong: string[] = [];
  const check = (isRight: boolean, complaint: string) => {
    const deposits = made().map(({amount: paid, status}) => `${status} ${paid}`);
    const facts = `told: ${told}, later: ${followed.shownMessages}, deposits: ${deposits}`;
    if (!isRight) wrong.push(`${complaint} (${facts})`);
  };
  backend.control.clearResponseMocks();
  check(agrees(told[0], made().length), 'the player was told something else than what happened');
  if (!isSignedInAs(playerId)) await backend.logIn('ann');
  else if (!hasRestarted) {
    check(told.length === 1, 'the player was not told once');
    const isSlow = waited > troubles.length * patience;
    check(!made().length || !isSlow, `the player waited ${waited} ms to hear of a deposit that was made`);
  }

  await followed.waitUntilSettled();
  check(!followed.shownPrompts.length, 'the player was asked without reason');
  const successes = () =>
    [...told, ...followed.shownMessages].filter(text => text.endsWith('success')).length;
  check(successes() === made().length, 'not every deposit was told, or one twice');
  if (!made().length) {
    // Sooner it would count as the second half of the same press.
    await sleep(500);
    await pressNow();
    await untilOver();
    check(made().length === 1 && successes() === 1, 'pressing again did not end with one deposit');
  }
  await waitFor(() => expect(made().every(({status}) => status === 'COMPLETED')).toBe(true));
  const paid = made().reduce((sum, deposit) => sum + deposit.amount, 0);
  check(money.getBalance(playerId) - before.balance === paid, 'the wallet has not what was paid');
  const shown = () => selectUserBalance(store.getState())?.currentBalance;
  if (told.at(-1) === 'success') {
    await pollUntil(() => shown() === money.getBalance(playerId));
    check(shown() === money.getBalance(playerId), `the balance shown is ${shown()}`);
  }
  screen.unmount();
  followed.stop();
  return wrong;
}

const cases = Object.entries(roads).flatMap(([road, {requests}]) =>
  Object.entries(requests).flatMap(([step, trouble]) =>
    allFaults.map(fault => [road, step, fault, trouble] as const),
  ),
);

test('a charge that was refused because the session had ended is told right after the next log-in', async () => {
  const playerId = getSignedInUserId();
  const followed = trackPendingPayments();
  const screen = openFlow(2500);
  scheduleFault(backend, 'POST /api/v1/deposit/card/charge/:cardId', 'ended session');
  await act(async () => screen.result.current.startDeposit(PaymentMethod.EXISTING_CARD));
  await pollUntil(() => !isSignedInAs(playerId));
  screen.unmount();
  await backend.logIn('ann');
  const signedInAt = Date.now();
  await followed.waitUntilSettled();
  expect(followed.shownMessages).toEqual(['sessionEnd.duringPayment', 'openPayments.notFound.deposit']);
  expect(Date.now() - signedInAt).toBeLessThan(10_000);
  followed.stop();
});

describe('a $25 deposit after another', () => {
  const charge = '/api/v1/deposit/card/charge/:cardId';
  const second = 1000;

  type Followed = ReturnType<typeof trackPendingPayments>;

  /** Deposits twice, by saved card where nothing else is said. Between the two is a second. */
  async function payTwice(
    fault: ResponseMock,
    meanwhile: (followed: Followed) => unknown = () => {},
    method: DepositScreenMethod = PaymentMethod.EXISTING_CARD,
  ) {
    const playerId = getSignedInUserId();
    const {money, payments} = backend.world;
    const before = money.getBalance(playerId);
    const told: string[] = [];
    const followed = trackPendingPayments();
    const tell = (text: string) => void told.push(text);
    const first = openFlow(2500, tell);
    backend.control.mockNextResponse('POST', charge, fault);
    await act(async () => first.result.current.startDeposit(method));
    await pollUntil(() => !first.result.current.isLoading);
    await meanwhile(followed);
    await sleep(second);
    const next = openFlow(2500, tell);
    const deposits = () => payments.deposits.filter(({amount}) => amount === 2500).length;
    const had = deposits();
    await act(async () => next.result.current.startDeposit(PaymentMethod.EXISTING_CARD));
    await pollUntil(() => followed.isPromptOpen() || (deposits() > had && !next.result.current.isLoading));
    return {
      followed,
      /** Everything that was said, once nothing is left to say. */
      async end(expected = deposits()) {
        await pollUntil(() => deposits() === expected && !next.result.current.isLoading);
        await followed.waitUntilSettled();
        expect(money.getBalance(playerId) - before).toBe(deposits() * 2500);
        first.unmount();
        next.unmount();
        followed.stop();
        return {
          told: [...told, ...followed.shownMessages]
            .filter(text => text !== 'payments.0')
            .map(text => text.split('.').at(-1)),
          deposits: deposits(),
        };
      },
    };
  }

  test.each<[string, ResponseMock, {told: string[]; deposits: number}]>([
    ['comes late', {status: 504, processAfter: 20 * second}, {told: ['success', 'success'], deposits: 2}],
    ['never comes', {drop: true}, {told: ['success'], deposits: 1}],
  ])('is asked about while the first may arrive, which %s', async (_, fault, expected) => {
    const {followed, end} = await payTwice(fault);
    expect(followed.shownPrompts).toEqual(['openPayments.doubt.deposit.content']);
    await act(async () => followed.payAgain());
    expect(await end(expected.deposits)).toEqual(expected);
  });

  test('is no longer asked about when the first has arrived', async () => {
    const {followed, end} = await payTwice({status: 504, processAfter: 20 * second});
    await pollUntil(() => !followed.isPromptOpen());
    expect(await end()).toEqual({told: ['success'], deposits: 1});
  });

  test.each<[string, ResponseMock, () => unknown]>([
    ['simply pays twice', {}, () => {}],
    ['was refused', {status: 400, body: {code: 'payments.60', message: '', status: 400}}, () => {}],
    ['was turned away by a busy gateway', {status: 429, body: 'Too many requests'}, () => {}],
    [
      'comes back a day later',
      {drop: true},
      async () => {
        jest.setSystemTime(Date.now() + 24 * 60 * 60 * second);
        await backend.restartApp();
      },
    ],
  ])('who %s is not asked', async (_, fault, meanwhile) => {
    const {followed, end} = await payTwice(fault, meanwhile);
    const {told, deposits} = await end();
    expect(followed.shownPrompts).toEqual([]);
    expect(told.filter(text => text === 'success')).toHaveLength(deposits);
  });

  test('whose press falls together with the news of the first is answered by that', async () => {
    const {payments} = backend.world;
    const had = payments.deposits.length;
    const followed = trackPendingPayments();
    const flow = openFlow(2500);
    const pay = async () => {
      await act(async () => flow.result.current.startDeposit(PaymentMethod.EXISTING_CARD));
      await pollUntil(() => !flow.result.current.isLoading);
      return payments.deposits.length - had;
    };
    backend.control.mockNextResponse('POST', charge, {status: 504, processAfter: 20 * second});
    await pay();
    await pollUntil(() => followed.shownMessages.length > 0);
    expect(flow.result.current.hasJustDeposited).toBe(true);
    expect(await pay()).toBe(1);
    await pollUntil(() => !flow.result.current.hasJustDeposited);
    expect(await pay()).toBe(2);
    flow.unmount();
    followed.stop();
  });

  const beOfflineFor = (questions: number) => {
    for (let asked = 0; asked < questions; asked += 1) {
      jest.mocked(NetInfo.fetch).mockResolvedValueOnce({isConnected: false} as NetInfoState);
    }
  };

  test('who had no connection is not asked', async () => {
    beOfflineFor(2);
    const {followed, end} = await payTwice({drop: true});
    expect(await end()).toEqual({told: ['2', 'success'], deposits: 1});
    expect(followed.shownPrompts).toEqual([]);
  });

  test('whose phone only took itself for offline is asked like anybody whose answer got lost', async () => {
    beOfflineFor(1);
    const {followed, end} = await payTwice({status: 504, processAfter: 20 * second});
    expect(followed.shownPrompts).toEqual(['openPayments.doubt.deposit.content']);
    await act(async () => followed.payAgain());
    expect(await end(2)).toEqual({told: ['success', 'success'], deposits: 2});
  });

  test.each([
    ['has called it off at the bank', false, []],
    ['may have paid at the bank', true, ['openPayments.doubt.bank.content']],
  ])('who %s', async (_, mayBePaying, asked) => {
    jest.mocked(navigation.showModal).mockImplementationOnce(async ({children: [{inputs}]}: any) => {
      const {onMayBePayingChange, onCancel}: InputsOf<typeof DEPOSIT_MODAL_MONEYLINE> = inputs;
      onMayBePayingChange?.(mayBePaying);
      onCancel();
    });
    const {followed, end} = await payTwice({}, undefined, PaymentMethod.ACH);
    expect(followed.shownPrompts).toEqual(asked);
    expect((await end()).deposits).toBe(mayBePaying ? 0 : 1);
  });

  test('who may have paid on a page that the system has ended is asked before there is another', async () => {
    jest.mocked(navigation.showModal).mockImplementationOnce(async ({children: [{inputs}]}: any) => {
      const {onMayBePayingChange, onTryAgain, onCancel}: InputsOf<typeof DEPOSIT_MODAL_MONEYLINE> = inputs;
      onMayBePayingChange?.(true);
      onTryAgain?.();
      onCancel();
    });
    const followed = trackPendingPayments();
    const flow = openFlow(2500, () => {});
    const had = backend.world.payments.deposits.length;
    await act(async () => flow.result.current.startDeposit(PaymentMethod.ACH));
    await pollUntil(() => followed.isPromptOpen());
    expect(followed.shownPrompts).toEqual(['openPayments.doubt.bank.content']);
    await act(async () => followed.payAgain());
    await pollUntil(() => backend.world.payments.deposits.length > had && !flow.result.current.isLoading);
    await followed.waitUntilSettled();
    expect(backend.world.payments.deposits).toHaveLength(had + 1);
    flow.unmount();
    followed.stop();
  });

  test.each<[string, ResponseMock]>([
    ['does not know its own transactions', {status: 404}],
    ['can tell nothing', {status: 500}],
    ['has a new word for it', {change: {status: 'SETTLED'}}],
  ])('a payment service that %s leaves nothing untold', async (_, answer) => {
    backend.control.mockNextResponse('GET', '/api/v1/transactions/:userId/:transactionId', {
      ...answer,
      times: 100,
    });
    const {followed, end} = await payTwice({}, ({waitUntilSettled}) => waitUntilSettled());
    expect(await end()).toEqual({told: ['success', 'success'], deposits: 2});
    expect(followed.shownPrompts).toEqual([]);
  });
});

describe(`with the seed ${seed}`, () => {
  test.each(cases)('%s, %s: %s', async (road, step, fault, trouble) => {
    expect(await run(`${road} ${step} ${fault}`, roads[road]!, [{...trouble, fault}])).toEqual([]);
  });

  test.each(Array.from({length: 20}, (_, i) => i + 1))('several troubles at once, %i', async number => {
    const random = createRandom(`storm ${number}`);
    const road = random.pick(Object.keys(roads));
    const troubles = pickRandomFaults(roads[road]!.requests, random);
    const names = [road, ...troubles.map(({request, fault}) => `${request}: ${fault}`)];
    expect({names, wrong: await run(`storm ${number}`, roads[road]!, troubles)}).toEqual({names, wrong: []});
  });
});
