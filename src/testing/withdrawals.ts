/*
 * Drives withdrawals through the app's screens while faults hit their requests, and reports where
 * the player's messages, the balance, the analytics and the backend's records disagree.
 * `withdrawWithFaults` makes one attempt amid the faults, then either checks how an interrupted
 * attempt ended or retries without faults until a success message appears. The helpers share
 * `isDoubleTapping` and `shownMessages`, so runs must not overlap. Importing this module registers
 * the Jest hooks that empty the messages and load the configuration.
 */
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

const createRequest = 'POST /api/v2/withdrawals';
const accountRequest = 'PATCH /api/v2/withdrawals/:id/account';
const confirmRequest = 'POST /api/v2/withdrawals/:id';
export const cancelRequest = 'DELETE /api/v1/withdrawals/:id';
/**
 * Serves two steps below, told apart by `occurrence`: the second lookup is expected only after the
 * response to the confirmation was lost.
 */
const historyRequest = 'GET /api/v1/wallet/user/:userId/transactions';

/** Requests that the app sends during a withdrawal, from the first press to the balance update. */
export const withdrawalSteps = {
  'funds check': {request: 'POST /api/v1/wallet/sufficientFunds/:userId'},
  'withdrawal creation': {request: createRequest},
  'account update': {request: accountRequest},
  'lookup of existing transactions': {request: historyRequest},
  confirmation: {request: confirmRequest, mayHaveCharged: true},
  'lookup of a lost withdrawal': {
    request: historyRequest,
    occurrence: 2,
    requiredFault: {request: confirmRequest, fault: 'lost response'},
    mayHaveCharged: true,
  },
  'balance request': {request: 'GET /api/v1/wallet/user/:userId/balance'},
} satisfies {[step: string]: Step};

/** Makes `tap` press each button twice. */
let isDoubleTapping = false;

/**
 * Presses the last match, which is on the top screen. Unlike `press`, this waits only until the
 * button exists, not until it accepts taps.
 */
async function tap(name: string, role = 'button') {
  const [button] = (await screen.findAllByRole(role, {name})).slice(-1);
  // React re-renders after `act`, so both presses of a double tap reach the same button.
  await act(async () => {
    fireEvent.press(button!);
    if (!isDoubleTapping) return;
    // Lets promise callbacks queued by the first press run before the second one, while still
    // inside `act`.
    await Promise.resolve();
    await Promise.resolve();
    fireEvent.press(button!);
  });
}

/**
 * Throws while no web view is rendered, which is what lets `waitFor` retry it.
 */
const getWebViewProps = () => screen.UNSAFE_getAllByProps({textZoom: 100}).at(-1)!.props;

/** Fills in and submits the account screen of each withdrawal method. */
export const submitAccount = {
  PayPal: async () => {
    await fill('PAYPAL EMAIL', 'cleo@example.test');
    await tap('REVIEW WITHDRAWAL');
  },
  'Debit Card': async () => {
    const [card] = await screen.findAllByRole('radio');
    // A card that is already checked, for example from an earlier attempt, stays selected.
    if (!screen.queryByRole('radio', {checked: true})) await act(async () => void fireEvent.press(card!));
    await tap('REVIEW WITHDRAWAL');
  },
  'Direct Deposit': async () => {
    const url = `${backend.url}/providers/payout-saved`;
    await act(async () => getWebViewProps().onNavigationStateChange({url}));
  },
  Venmo: async () => {
    const event = {status: 'complete', payment_method: {payment_method_identifier: 'venmo-cleo'}};
    const message = {nativeEvent: {data: JSON.stringify(event)}};
    await waitFor(() => expect(getWebViewProps()).toBeTruthy());
    await act(async () => {
      // The handler is read once, so both messages of a double tap reach the same one, even if the
      // first causes a new render.
      const {onMessage} = getWebViewProps();
      onMessage(message);
      if (isDoubleTapping) onMessage(message);
    });
  },
};
export type Method = keyof typeof submitAccount;

/** Banners of the current test: `success`, or the translation key of an error. */
const shownMessages: string[] = [];
// The array is emptied in place because other functions hold on to it. `trackPendingPayments`
// later wraps this mock and passes each overlay on to it, so both can record the same banner.
beforeEach(() => {
  shownMessages.length = 0;
  jest.spyOn(navigation, 'showOverlay').mockImplementation(async ({name, inputs = {}}) => {
    if (name !== GENERAL.NAG_ALERT || !('i18nKey' in inputs)) return '';
    const {type, i18nKey} = inputs;
    // A key may come alone or as the first item of an array: both 'a' and ['a', 'b'] are recorded
    // as 'a'.
    shownMessages.push(type === 'success' ? type : String([i18nKey].flat()[0]));
    return '';
  });
});

beforeAll(async () => {
  backend.control.changeConfiguration({defaults: {settings: {polling: {transactions: [40, 150]}}}});
  await backend.runHook(useFetchRemoteConfig, ({fetchRemoteConfig}) => fetchRemoteConfig({}));
});

const homeId = 'withdraw';
const getCurrentScreen = () => navigation.getScreenAbove(homeId)?.name ?? homeId;

/** Completes screen after screen until a message appears or `isInterrupted` returns true. */
async function completeScreens(
  method: Method,
  dollars: number,
  isInterrupted: () => boolean,
  lastButton = 'CONFIRM WITHDRAWAL',
) {
  // Messages of earlier attempts stay in the list, so only a count above this one ends the
  // attempt.
  const initialMessageCount = shownMessages.length;
  const isDone = () => shownMessages.length > initialMessageCount || isInterrupted();
  // The limit keeps an attempt from going on forever if the app returns to a screen it has already
  // shown.
  for (let step = 0; step < 4 && !isDone(); step += 1) {
    const currentScreen = getCurrentScreen();
    if (currentScreen === homeId) {
      await fill('AMOUNT:', String(dollars));
      await tap(method);
    } else if (currentScreen === WALLET.WITHDRAWAL_REFUNDS) {
      await tap(lastButton);
    } else {
      await submitAccount[method]();
    }
    // Without this wait, the next round could fill in the same screen again while its request is
    // still running.
    await pollUntil(() => isDone() || getCurrentScreen() !== currentScreen);
  }
}

/**
 * Withdraws money during the scheduled faults, and then retries without faults until the withdrawal succeeds. Returns a
 * list of problems.
 */
export async function withdrawWithFaults(
  name: string,
  scheduledFaults: ScheduledFault[],
  method: Method,
  lastButton?: 'CANCEL',
) {
  const random = createRandom(name);
  const dollars = random.pick([25, 40, 41, 300]);
  // In cents, like the balances: 25 dollars become 2500.
  const amount = dollars * 100;
  const playerId = getSignedInUserId();
  const {money, payments} = backend.world;
  const initialBalance = money.getBalance(playerId);
  const getPaidAmount = () => initialBalance - money.getBalance(playerId);
  const countWithdrawals = (...statuses: string[]) =>
    payments.withdrawals.filter(({status}) => statuses.includes(status)).length;
  const countLoggedEvents = () =>
    globalThis.__sandbox!.getCalls('analytics.logEvent').filter(([event]) => event === 'withdrawal').length;
  const {appRestartCount} = backend;
  const isInterrupted = () => !isSignedInAs(playerId) || backend.appRestartCount > appRestartCount;

  // Must be called before `renderScreen`, because `screen` queries the latest render.
  const tracker = trackPendingPayments();
  await renderScreen({id: homeId, name: WALLET.WITHDRAWALS});
  await screen.findByText('SELECT WITHDRAWAL METHOD:');
  isDoubleTapping = scheduledFaults.some(({fault}) => fault === 'double tap');
  // Faults are set up before the first press, so that even the first request can be hit.
  const triggerFaults = scheduledFaults.map(({request, fault, occurrence}) =>
    scheduleFault(backend, request, fault, occurrence),
  );
  let isOver = false;
  // The flag is also set when the attempt fails, so the faults running beside it learn that it has
  // ended.
  const firstAttempt = completeScreens(method, dollars, isInterrupted, lastButton).finally(() => {
    isOver = true;
  });
  await Promise.all([firstAttempt, ...triggerFaults.map(triggerFault => triggerFault(() => isOver))]);

  const problems: string[] = [];
  // Collects problems instead of throwing, so that one run can report several. The state is read
  // at the moment of the check.
  const check = (isCorrect: boolean, problem: string) => {
    if (isCorrect) return;
    const confirmedCount = countWithdrawals('confirmed');
    const state = `messages: ${shownMessages}, confirmed: ${confirmedCount}, paid: ${getPaidAmount()} of ${amount}`;
    problems.push(`${problem} (${state})`);
  };
  // Success requires exactly one confirmed withdrawal. With none confirmed, any other message will
  // do. If money was paid without a success message, the last banner must say that the withdrawal
  // is unconfirmed.
  const isLastMessageCorrect = () => {
    const confirmedCount = countWithdrawals('confirmed');
    if (shownMessages.at(-1) === 'success') return confirmedCount === 1;
    if (confirmedCount === 0) return true;
    return shownMessages.at(-1) === 'errorMessaging.localErrors.withdrawalUnconfirmed.title';
  };
  // Holds for any number of payouts: two confirmed withdrawals of 2500 must have cost 5000.
  // Whether there were too many is checked separately.
  check(
    getPaidAmount() === amount * countWithdrawals('confirmed'),
    'the balance does not match the confirmed withdrawals',
  );

  // After a logout or restart there is no retry. The player signs in again if necessary, and
  // pending payments must settle before the outcome is judged.
  if (isInterrupted()) {
    check(countWithdrawals('confirmed') <= 1, 'the withdrawal was paid out twice');
    // Comes before the login, so that leftover mocks cannot disturb it or the lookups that follow.
    backend.control.clearResponseMocks();
    if (!isSignedInAs(playerId)) await backend.logIn('cleo');
    await tracker.waitUntilSettled();
    const hasRestarted = backend.appRestartCount > appRestartCount;
    const messages = hasRestarted ? tracker.shownMessages : shownMessages;
    // The tracker records translation keys and `shownMessages` the bare word, so only the ending
    // is compared.
    const wasSuccessShown = messages.some(message => message.endsWith('success'));
    check(
      wasSuccessShown === (countWithdrawals('confirmed') === 1),
      'the player did not see the outcome after the interruption',
    );
    tracker.stop();
    // Wait for code from before the restart to finish. Otherwise, its messages would appear in the next test.
    if (hasRestarted) await sleep(120_000);
    check(
      countLoggedEvents() === countWithdrawals('confirmed'),
      `analytics received ${countLoggedEvents()} events`,
    );
    return problems;
  }
  check(isLastMessageCorrect(), 'the message of the first attempt does not match the outcome');

  backend.control.clearResponseMocks();
  isDoubleTapping = false;
  // An unconfirmed withdrawal may still turn out to be paid, so it has to settle before another
  // attempt. If settling brings the success message, trying again would pay twice, hence the
  // `break`.
  for (let attempt = 0; attempt < 3 && shownMessages.at(-1) !== 'success'; attempt += 1) {
    const isUnconfirmed = shownMessages.at(-1)?.includes('withdrawalUnconfirmed');
    if (isUnconfirmed) await tracker.waitUntilSettled();
    if (shownMessages.at(-1) === 'success') break;
    // The buttons ignore a second press within 500 ms.
    await sleep(500);
    await completeScreens(method, dollars, isInterrupted);
  }
  check(
    countWithdrawals('confirmed') === 1 && getPaidAmount() === amount,
    'trying again did not lead to exactly one payout',
  );
  check(isLastMessageCorrect(), 'the last message does not match the outcome');
  await tracker.waitUntilSettled();
  tracker.stop();
  check(
    shownMessages.filter(message => message === 'success').length === 1,
    'the player did not see exactly one success message',
  );
  check(!tracker.shownPrompts.length, 'the player saw an unnecessary prompt');
  // Each fault in a creation or cancellation may leave one request open. With no such fault, none
  // may remain.
  const maxOpenRequests = scheduledFaults.filter(({request}) =>
    [createRequest, cancelRequest].includes(request),
  ).length;
  check(countWithdrawals('created', 'ready') <= maxOpenRequests, 'a withdrawal request was left open');
  await waitFor(() => expect(getCurrentScreen()).toBe(homeId));
  check(countLoggedEvents() === 1, `analytics received ${countLoggedEvents()} events`);
  const getShownBalance = () => selectUserBalance(store.getState())?.currentBalance;
  // The balance may arrive late. Polling gives up silently, so the check after it reports a
  // balance that never caught up.
  await pollUntil(() => getShownBalance() === money.getBalance(playerId));
  check(getShownBalance() === money.getBalance(playerId), `the app shows the balance ${getShownBalance()}`);
  return problems;
}
