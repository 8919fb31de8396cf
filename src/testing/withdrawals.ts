import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {useFetchRemoteConfig} from '@/main/startup/useFetchRemoteConfig';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {isSignedInAs, selectUserBalance, signedInUserId, store} from '@/store';
import {sleep} from '@/utils';

import {prepareBackend} from './backend';
import {randomFor, stage, type Step, type Trouble} from './faults';
import {followPayments, waitLong} from './followPayments';
import {fill, renderScreen} from './screens';

const {GENERAL, WALLET} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'cleo', skipsWaiting: true});

const create = 'POST /api/v2/withdrawals';
const setAccount = 'PATCH /api/v2/withdrawals/:id/account';
const confirm = 'POST /api/v2/withdrawals/:id';
export const cancel = 'DELETE /api/v1/withdrawals/:id';
const history = 'GET /api/v1/wallet/user/:userId/transactions';

/** Every request between the press and the player's new balance. */
export const steps = {
  funds: {request: 'POST /api/v1/wallet/sufficientFunds/:userId'},
  creation: {request: create},
  account: {request: setAccount},
  'earlier payments': {request: history},
  confirmation: {request: confirm, isSent: true},
  'search for a lost payment': {
    request: history,
    turn: 2,
    after: {request: confirm, fault: 'connection lost after'},
    isSent: true,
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
export const accounts = {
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
export type Method = keyof typeof accounts;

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
  backend.control.configuration({defaults: {settings: {polling: {transactions: [40, 150]}}}});
  await backend.run(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
});

const home = 'withdraw';
/** The page that the player sees, by its name. */
const place = () => navigation.coveredBy(home)?.name ?? home;

/** Does what the page asks for until the player is told something, or is back where it began. */
async function goOn(method: Method, dollars: number, isOver: () => boolean, last = 'CONFIRM WITHDRAWAL') {
  const already = told.length;
  for (let turn = 0; turn < 4 && told.length === already && !isOver(); turn += 1) {
    const from = place();
    if (from === home) {
      await fill('AMOUNT:', String(dollars));
      await tap(method);
    } else if (from === WALLET.WITHDRAWAL_REFUNDS) await tap(last);
    else await accounts[method]();
    await waitLong(() => told.length > already || isOver() || place() !== from);
  }
}

/** Withdraws amid these troubles. Gives everything that must not be. */
export async function run(name: string, troubles: Trouble[], method: Method, last?: 'CANCEL') {
  const random = randomFor(name);
  const dollars = random.pick([25, 40, 41, 300]);
  const amount = dollars * 100;
  const playerId = signedInUserId();
  const {money, payments} = backend.world;
  const before = money.balance(playerId);
  const withStatus = (...names: string[]) =>
    payments.withdrawals.filter(({status}) => names.includes(status)).length;
  const paid = () => before - money.balance(playerId);
  const counted = () =>
    globalThis.__sandbox!.callsOf('analytics.logEvent').filter(([event]) => event === 'withdrawal').length;
  const {restarts} = backend;
  const isOut = () => !isSignedInAs(playerId) || backend.restarts > restarts;

  // Before the screen, which is the one to look at.
  const followed = followPayments();
  await renderScreen({id: home, name: WALLET.WITHDRAWALS});
  await screen.findByText('SELECT WITHDRAWAL METHOD:');
  isTappedTwice = troubles.some(({fault}) => fault === 'double tap');
  const meanwhile = troubles.map(({request, fault, turn}) => stage(backend, request, fault, turn));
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
    backend.control.calm();
    if (!isSignedInAs(playerId)) await backend.signIn('cleo');
    await followed.untilSettled();
    const hasRestarted = backend.restarts > restarts;
    const isKnown = (hasRestarted ? followed.told : told).some(text => text.endsWith('success'));
    check(isKnown === (withStatus('confirmed') === 1), 'the player was not told what has become of it');
    followed.stop();
    // What the old client still says must not be heard in the next test.
    if (hasRestarted) await sleep(120_000);
    check(counted() === withStatus('confirmed'), `analytics was told of ${counted()}`);
    return wrong;
  }
  check(agrees(), 'the player was told something else than what happened');

  // Who has no money yet goes on, now that all is well.
  backend.control.calm();
  isTappedTwice = false;
  const isUnconfirmed = () => told.at(-1)?.includes('withdrawalUnconfirmed');
  for (let tries = 0; tries < 3 && told.at(-1) !== 'success'; tries += 1) {
    // Who was told to wait for word does so.
    if (isUnconfirmed()) await followed.untilSettled();
    if (told.at(-1) === 'success') break;
    // Sooner it would count as the second half of the same press.
    await sleep(500);
    await goOn(method, dollars, isOut);
  }
  check(withStatus('confirmed') === 1 && paid() === amount, 'going on did not end with one payment');
  check(agrees(), 'the player was told something else in the end');
  await followed.untilSettled();
  followed.stop();
  check(told.filter(text => text === 'success').length === 1, 'the player was not told once');
  check(!followed.asked.length, 'the player was asked without reason');
  const unanswered = troubles.filter(({request}) => [create, cancel].includes(request)).length;
  check(withStatus('created', 'ready') <= unanswered, 'a request was lost from sight');
  await waitFor(() => expect(place()).toBe(home));
  check(counted() === 1, `analytics was told of ${counted()}`);
  const shown = () => selectUserBalance(store.getState())?.currentBalance;
  await waitLong(() => shown() === money.balance(playerId));
  check(shown() === money.balance(playerId), `the balance shown is ${shown()}`);
  return wrong;
}
