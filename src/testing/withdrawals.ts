import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {useFetchRemoteConfig} from '@/main/startup/useFetchRemoteConfig';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {isSignedInAs, selectUserBalance, getSignedInUserId, store} from '@/store';
import {sleep} from '@/utils';

import {prepareBackend} from './backend';
import {createRandom, scheduleFault, type Step, type ScheduledFault} from './faults';
import {trackPendingPayments, pollUntil} from './trackPendingPayments';
import {fill, renderScreen} from './screens';

const {GENERAL, WALLET} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'cleo', advancesTimers: true});

const create = 'POST /api/v2/withdrawals';
const setAccount = 'PATCH /api/v2/withdrawals/:id/account';
const confirm = 'POST /api/v2/withdrawals/:id';
export const cancelRequest = 'DELETE /api/v1/withdrawals/:id';
const history = 'GET /api/v1/wallet/user/:userId/transactions';

/** Every request between the press and the player's new balance. */
export const withdrawalSteps = {
  funds: {request: 'POST /api/v1/wallet/sufficientFunds/:userId'},
  creation: {request: create},
  account: {request: setAccount},
  'earlier payments': {request: history},
  confirmation: {request: confirm, mayHaveCharged: true},
  'search for a lost payment': {
    request: history,
    occurrence: 2,
    after: {request: confirm, fault: 'connection lost after'},
    mayHaveCharged: true,
  },
  balance: {request: 'GET /api/v1/wallet/user/:userId/balance'},
} satisfies {[step: string]: Step};

let isTappedTwice = false;

/** Both taps find the button as it was drawn for the first. */
async function tap(name: string, role = 'button') {
  const [button] = (await screen.findAllByRole(role, {name})).slice(-1);
  await act(async () => {
    fireEvent.press(button!);
    if (!isTappedTwice) return;
    await Promise.resolve();
    await Promise.resolve();
    fireEvent.press(button!);
  });
}

const providersPage = () => screen.UNSAFE_getAllByProps({textZoom: 100}).at(-1)!.props;

/** What names the account on the page of each method. */
export const enterAccount = {
  PayPal: async () => {
    await fill('PAYPAL EMAIL', 'cleo@example.test');
    await tap('REVIEW WITHDRAWAL');
  },
  'Debit Card': async () => {
    const [card] = await screen.findAllByRole('radio');
    if (!screen.queryByRole('radio', {checked: true})) await act(async () => void fireEvent.press(card!));
    await tap('REVIEW WITHDRAWAL');
  },
  'Direct Deposit': async () => {
    const url = `${backend.url}/providers/payout-saved`;
    await act(async () => providersPage().onNavigationStateChange({url}));
  },
  Venmo: async () => {
    const added = {status: 'complete', payment_method: {payment_method_identifier: 'venmo-cleo'}};
    const message = {nativeEvent: {data: JSON.stringify(added)}};
    await waitFor(() => expect(providersPage()).toBeTruthy());
    await act(async () => {
      const {onMessage} = providersPage();
      onMessage(message);
      if (isTappedTwice) onMessage(message);
    });
  },
};
export type Method = keyof typeof enterAccount;

const told: string[] = [];
beforeEach(() => {
  told.length = 0;
  jest.spyOn(navigation, 'showOverlay').mockImplementation(async ({name, inputs = {}}) => {
    if (name !== GENERAL.NAG_ALERT || !('i18nKey' in inputs)) return '';
    const {type, i18nKey} = inputs;
    told.push(type === 'success' ? type : String([i18nKey].flat()[0]));
    return '';
  });
});

beforeAll(async () => {
  backend.control.changeConfiguration({defaults: {settings: {polling: {transactions: [40, 150]}}}});
  await backend.runHook(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
});

const home = 'withdraw';
/** The page that the player sees, by its name. */
const place = () => navigation.getScreenAbove(home)?.name ?? home;

/** Does what the page asks for until the player is told something, or is back where it began. */
async function goOn(method: Method, dollars: number, isOver: () => boolean, last = 'CONFIRM WITHDRAWAL') {
  const already = told.length;
  for (let turn = 0; turn < 4 && told.length === already && !isOver(); turn += 1) {
    const from = place();
    if (from === home) {
      await fill('AMOUNT:', String(dollars));
      await tap(method);
    } else if (from === WALLET.WITHDRAWAL_REFUNDS) await tap(last);
    else await enterAccount[method]();
    await pollUntil(() => told.length > already || isOver() || place() !== from);
  }
}

/** Withdraws amid these troubles. Gives everything that must not be. */
export async function runWithdrawal(
  name: string,
  troubles: ScheduledFault[],
  method: Method,
  last?: 'CANCEL',
) {
  const random = createRandom(name);
  const dollars = random.pick([25, 40, 41, 300]);
  const amount = dollars * 100;
  const playerId = getSignedInUserId();
  const {money, payments} = backend.world;
  const before = money.getBalance(playerId);
  const withStatus = (...names: string[]) =>
    payments.withdrawals.filter(({status}) => names.includes(status)).length;
  const paid = () => before - money.getBalance(playerId);
  const counted = () =>
    globalThis.__sandbox!.getCalls('analytics.logEvent').filter(([event]) => event === 'withdrawal').length;
  const {appRestartCount} = backend;
  const isOut = () => !isSignedInAs(playerId) || backend.appRestartCount > appRestartCount;

  // Before the screen, which is the one to look at.
  const followed = trackPendingPayments();
  await renderScreen({id: home, name: WALLET.WITHDRAWALS});
  await screen.findByText('SELECT WITHDRAWAL METHOD:');
  isTappedTwice = troubles.some(({fault}) => fault === 'double tap');
  const meanwhile = troubles.map(({request, fault, occurrence}) =>
    scheduleFault(backend, request, fault, occurrence),
  );
  let isOver = false;
  const visit = goOn(method, dollars, isOut, last).finally(() => void (isOver = true));
  await Promise.all([visit, ...meanwhile.map(happen => happen(() => isOver))]);

  const wrong: string[] = [];
  const check = (isRight: boolean, complaint: string) => {
    const facts = `told: ${told}, confirmed: ${withStatus('confirmed')}, paid: ${paid()} of ${amount}`;
    if (!isRight) wrong.push(`${complaint} (${facts})`);
  };
  const agrees = () => {
    if (told.at(-1) === 'success') return withStatus('confirmed') === 1;
    return (
      withStatus('confirmed') === 0 ||
      told.at(-1) === 'errorMessaging.localErrors.withdrawalUnconfirmed.title'
    );
  };
  check(paid() === amount * withStatus('confirmed'), 'the wallet differs from what was confirmed');
  if (isOut()) {
    check(withStatus('confirmed') <= 1, 'paid out twice');
    backend.control.clearResponseMocks();
    if (!isSignedInAs(playerId)) await backend.logIn('cleo');
    await followed.waitUntilSettled();
    const hasRestarted = backend.appRestartCount > appRestartCount;
    const isKnown = (hasRestarted ? followed.shownMessages : told).some(text => text.endsWith('success'));
    check(isKnown === (withStatus('confirmed') === 1), 'the player was not told what has become of it');
    followed.stop();
    // What the old client still says must not be heard in the next test.
    if (hasRestarted) await sleep(120_000);
    check(counted() === withStatus('confirmed'), `analytics was told of ${counted()}`);
    return wrong;
  }
  check(agrees(), 'the player was told something else than what happened');

  // Who has no money yet goes on, now that all is well.
  backend.control.clearResponseMocks();
  isTappedTwice = false;
  const isUnconfirmed = () => told.at(-1)?.includes('withdrawalUnconfirmed');
  for (let tries = 0; tries < 3 && told.at(-1) !== 'success'; tries += 1) {
    // Who was told to wait for word does so.
    if (isUnconfirmed()) await followed.waitUntilSettled();
    if (told.at(-1) === 'success') break;
    // Sooner it would count as the second half of the same press.
    await sleep(500);
    await goOn(method, dollars, isOut);
  }
  check(withStatus('confirmed') === 1 && paid() === amount, 'going on did not end with one payment');
  check(agrees(), 'the player was told something else in the end');
  await followed.waitUntilSettled();
  followed.stop();
  check(told.filter(text => text === 'success').length === 1, 'the player was not told once');
  check(!followed.shownPrompts.length, 'the player was asked without reason');
  const unanswered = troubles.filter(({request}) => [create, cancelRequest].includes(request)).length;
  check(withStatus('created', 'ready') <= unanswered, 'a request was lost from sight');
  await waitFor(() => expect(place()).toBe(home));
  check(counted() === 1, `analytics was told of ${counted()}`);
  const shown = () => selectUserBalance(store.getState())?.currentBalance;
  await pollUntil(() => shown() === money.getBalance(playerId));
  check(shown() === money.getBalance(playerId), `the balance shown is ${shown()}`);
  return wrong;
}
