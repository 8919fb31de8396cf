/*
 * Plays withdrawals through the real screens against a simulated backend, then checks both what
 * the player sees and what the server recorded. A typical test opens the home screen, mocks the
 * next response for one path, starts a withdrawal and waits for the outcome. A mock has to be set
 * before the action that sends its request but after any earlier request to the same path.
 * Reaching the home screen again means that the flow above it has closed.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {slowDoubleTapTime} from '@/platform/touchable/useHasJustChanged';
import {store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {leaveAppAndReturn, fill, press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

import {useWithdrawal} from './useWithdrawal';

const {WALLET} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'cleo'});
const sandbox = globalThis.__sandbox!;

const homeId = 'withdraw';
const openWithdrawals = () => renderScreen({id: homeId, name: WALLET.WITHDRAWALS});
const configurationPath = '/api/v1/payments/withdrawal/user/:userId';
const cancelPath = '/api/v1/withdrawals/:id';
const historyPath = '/api/v1/wallet/user/:userId/transactions';

/**
 * The amount must be filled in before the method is pressed, because pressing the method starts
 * the withdrawal. The default of 100 dollars leads to the account pages, whereas refunds to a card
 * cover the 20 dollars used in other tests, which go straight to the confirmation.
 */
async function startWithdrawal(method: string, dollars = '100') {
  await fill('AMOUNT:', dollars);
  await press(method);
}
/**
 * Nothing above the withdrawal screen means that the account and confirmation screens have closed.
 */
const waitForHomeScreen = () => waitFor(() => expect(navigation.getScreenAbove(homeId)).toBeUndefined());

const findWebViewProps = async () => {
  // The query throws while no web view is rendered, which makes `waitFor` try again. The last
  // match is used if there are several.
  const getProps = () => screen.UNSAFE_getAllByProps({textZoom: 100}).at(-1)!.props;
  await waitFor(getProps);
  return getProps();
};
/** Sends messages from the web page. iOS and Android can deliver several messages before React re-renders. */
const postMessages = async (...messages: unknown[]) => {
  // The handler is read once, so the messages of one call all go to the same `onMessage`, even if
  // the first of them already changed some state.
  const {onMessage} = await findWebViewProps();
  await act(async () => {
    for (const message of messages) {
      // Strings are sent unchanged so that a test can send something that isn't JSON.
      const data = typeof message === 'string' ? message : JSON.stringify(message);
      onMessage({nativeEvent: {data}});
    }
  });
};

test('the withdrawal screen shows an error and closes when the configuration fails to load', async () => {
  // Mocked before the screen opens because the configuration is requested on mount. The server's
  // own message is just 'No', so the text expected below has to come from the app.
  backend.control.mockNextResponse('GET', configurationPath, {
    status: 400,
    body: {code: 'payments.95', message: 'No'},
  });
  await openWithdrawals();
  expect(await screen.findByText('You are unable to withdraw funds from your account.')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('Withdraw Funds')).toBeNull());
});

test('the withdrawal screen shows a message when no withdrawal method is available', async () => {
  // The request succeeds here, so unlike after a failed load the screen stays open and explains
  // the situation.
  backend.control.mockNextResponse('GET', configurationPath, {change: {withdrawalMethods: null}});
  await openWithdrawals();
  expect(await screen.findByText(/Withdrawals are unavailable right now/)).toBeOnTheScreen();
});

test('a withdrawal is canceled with an error message if the server selects an unsupported method', async () => {
  await openWithdrawals();
  // `change` alters the response to a request that the backend still handles, so a withdrawal
  // exists on the server and has to be canceled.
  backend.control.mockNextResponse('POST', '/api/v2/withdrawals', {change: {method: 'carrierPigeon'}});
  await startWithdrawal('PayPal');
  expect(await screen.findByText(/method selected is currently unavailable/)).toBeOnTheScreen();
  // The array must match in length too, so this also checks that exactly one withdrawal was
  // created.
  await waitFor(() => expect(backend.world.payments.withdrawals).toMatchObject([{status: 'canceled'}]));
});

test('leaving the screen while a withdrawal is being created cancels the withdrawal', async () => {
  await openWithdrawals();
  backend.control.mockNextResponse('POST', '/api/v2/withdrawals', {delay: 300});
  await startWithdrawal('PayPal');
  // Makes sure that the server has received the request before the screen is popped. The delay of
  // 300 ms leaves time to leave while the response is still on its way.
  await waitFor(() => expect(backend.getRequestBodies('POST', '/api/v2/withdrawals')).toHaveLength(1));
  await act(() => navigation.pop(homeId));
  await waitFor(() => expect(backend.world.payments.withdrawals).toMatchObject([{status: 'canceled'}]));
});

test('the confirmation screen shows a processing state while a withdrawal is being canceled', async () => {
  await openWithdrawals();
  await startWithdrawal('PayPal', '20');
  // Without the delay, the processing state could be gone before the test looks for it.
  backend.control.mockNextResponse('DELETE', cancelPath, {delay: 500});
  await press('CANCEL');
  expect(await screen.findByText('PROCESSING...')).toBeOnTheScreen();
  await waitForHomeScreen();
});

test('the confirmation screen ignores CANCEL when CONFIRM WITHDRAWAL was pressed first', async () => {
  await openWithdrawals();
  // Refunds to a card cover this amount, so the app doesn't ask for an account.
  await startWithdrawal('PayPal', '20');
  const confirmButton = await screen.findByRole('button', {name: 'CONFIRM WITHDRAWAL'});
  const cancelButton = screen.getByRole('button', {name: 'CANCEL'});
  await act(() => sleep(slowDoubleTapTime));
  // Both presses share one `act`, so CANCEL is pressed before React has re-rendered in response to
  // the first press. Disabling the button on the next render wouldn't be enough to pass.
  await act(async () => {
    fireEvent.press(confirmButton);
    fireEvent.press(cancelButton);
  });
  expect(await screen.findByText('Your withdrawal request is confirmed.')).toBeOnTheScreen();
  await waitForHomeScreen();
  // The success message alone wouldn't show that no cancellation was sent as well.
  expect(backend.control.getRequests('DELETE', cancelPath)).toEqual([]);
});

test('a withdrawal succeeds when the response to its confirmation is lost and the transaction history loads slowly', async () => {
  await openWithdrawals();
  // Covers the first two history requests, so the history is still slow when the app looks for the
  // withdrawal after the lost response.
  backend.control.mockNextResponse('GET', historyPath, {delay: 2500, times: 2});
  await startWithdrawal('PayPal', '20');
  backend.control.mockNextResponse('POST', '/api/v2/withdrawals/:id', {dropAfter: true});
  await screen.findByText('CONFIRM WITHDRAWAL');
  await act(() => sleep(1000));
  await press('CONFIRM WITHDRAWAL');
  const successMessage = 'Your withdrawal request is confirmed.';
  // Two slow history loads already take 5 seconds, which is why this waits longer than usual and
  // the whole test gets 20 seconds.
  expect(await screen.findByText(successMessage, {}, {timeout: 10_000})).toBeOnTheScreen();
}, 20_000);

test('confirming a withdrawal again after a lost response succeeds and logs the withdrawal only once', async () => {
  await openWithdrawals();
  await startWithdrawal('PayPal', '20');
  // The history request made before the confirmation has to go out first, so that the failures
  // mocked below affect the later ones.
  await waitFor(() => expect(backend.control.getRequests('GET', historyPath)).toHaveLength(1));
  backend.control.mockNextResponse('POST', '/api/v2/withdrawals/:id', {dropAfter: true});
  // With the history failing until the mocks are cleared, the app can't find out whether the lost
  // confirmation went through, and has to say so.
  backend.control.mockNextResponse('GET', historyPath, {status: 500, times: Infinity});
  await press('CONFIRM WITHDRAWAL');
  expect(await screen.findByText(/We can't tell yet/, {}, {timeout: 10_000})).toBeOnTheScreen();
  backend.control.clearResponseMocks();
  await press('CONFIRM WITHDRAWAL');
  const successMessage = 'Your withdrawal request is confirmed.';
  expect(await screen.findByText(successMessage, {}, {timeout: 10_000})).toBeOnTheScreen();
  await waitForHomeScreen();
  const getLoggedEvents = () =>
    sandbox.getCalls('analytics.logEvent').filter(([name]) => name === 'withdrawal');
  // Comparing the complete list proves that the second confirmation didn't log another event. The
  // method is 'fullyRefunded' although PayPal was pressed, because refunds cover the 20 dollars.
  await waitFor(() => expect(getLoggedEvents()).toEqual([['withdrawal', {method: 'fullyRefunded'}]]));
}, 20_000);

test('canceling an unconfirmed withdrawal closes the message about its unknown outcome', async () => {
  await openWithdrawals();
  await startWithdrawal('PayPal', '20');
  backend.control.mockNextResponse('POST', '/api/v2/withdrawals/:id', {drop: true});
  await press('CONFIRM WITHDRAWAL');
  const unconfirmedMessage = /We can't tell yet/;
  expect(await screen.findByText(unconfirmedMessage, {}, {timeout: 10_000})).toBeOnTheScreen();
  await press('CANCEL');
  await waitForHomeScreen();
  // The message must not outlive the withdrawal it is about, so returning to the home screen isn't
  // enough.
  await waitFor(() => expect(screen.queryByText(unconfirmedMessage)).toBeNull());
}, 20_000);

describe('the bank payout page', () => {
  test('cancels the withdrawal once when its link is invalid', async () => {
    await openWithdrawals();
    await startWithdrawal('Direct Deposit');
    // Each call looks up the web view again, so the test would fail if one of the first two
    // malformed messages closed the page. The third reports the invalid link and leads to the
    // single cancellation counted below.
    await postMessages('no JSON');
    await postMessages({type: 'HEIGHT', value: 'tall'});
    await postMessages({type: 'ERROR', value: 1, error: 'INVALID LINK'});
    expect(await screen.findByText(/Sorry an error has been encountered/)).toBeOnTheScreen();
    await waitForHomeScreen();
    expect(backend.control.getRequests('DELETE', cancelPath)).toHaveLength(1);
  });

  test('adapts its height to the content', async () => {
    await openWithdrawals();
    await startWithdrawal('Direct Deposit');
    await postMessages({type: 'HEIGHT', value: 100});
    // The reported content height is 100 and the page is 160 high, so 60 is added around the
    // content here.
    await waitFor(() => expect(screen.getByTestId('payoutPage')).toHaveStyle({height: 160}));
  });

  test('closes and cancels the withdrawal when the server rejects the account', async () => {
    await openWithdrawals();
    await startWithdrawal('Direct Deposit');
    // Has to be in place before the navigation below, since reaching that URL is what makes the
    // app send the account.
    backend.control.mockNextResponse('PATCH', '/api/v2/withdrawals/:id/account', {
      status: 400,
      body: {code: 'payments.61', message: 'No'},
    });
    const {onNavigationStateChange} = await findWebViewProps();
    await act(async () => onNavigationStateChange({url: `${backend.url}/providers/payout-saved?ok=1`}));
    expect(await screen.findByText(/Unable to process withdrawal/)).toBeOnTheScreen();
    await waitForHomeScreen();
    // Checked without waiting: the cancellation must have reached the server by the time the home
    // screen is back.
    expect(backend.world.payments.withdrawals).toMatchObject([{status: 'canceled'}]);
  });
});

test.each([
  ['exit', 'canceled'],
  // The app intentionally leaves the request open after an error.
  ['error', 'created'],
])(
  'the online banking page closes after the event "%s", and the status of the withdrawal is "%s"',
  async (status, withdrawalStatus) => {
    await openWithdrawals();
    await startWithdrawal('Online Banking');
    // The page reports `used` when the player clicks something, in this case the button that closes the page.
    await postMessages({status: 'used'}, {status: 'news'}, {status});
    await waitForHomeScreen();
    await waitFor(() =>
      expect(backend.world.payments.withdrawals).toMatchObject([{status: withdrawalStatus}]),
    );
  },
);

test("useWithdrawal sends the player's email address by default, and sets hasRequestedWithdrawal even if the confirmation fails", async () => {
  const runWithdrawalHook = <Result,>(call: (steps: ReturnType<typeof useWithdrawal>) => Promise<Result>) =>
    backend.runHook(useWithdrawal, call);
  // The ID ties the steps together: it comes from the creation and is passed to the confirmation
  // and the account request.
  const {_id = ''} = await runWithdrawalHook(({withdrawalCreate}) =>
    withdrawalCreate({amount: '5000', method: 'paypal'}),
  );
  const confirmation = {withdrawalRequestId: _id};

  // No account has been set yet, so the server rejects this confirmation. The same call succeeds
  // at the end of the test, once the account is known.
  expect((await runWithdrawalHook(steps => steps.withdrawalConfirm(confirmation))).error).toMatchObject({
    errorCode: 'payments.44',
  });
  // Checked before the successful confirmation, which would set the flag as well and hide a
  // missing `finally`.
  expect(store.getState().settings.hasRequestedWithdrawal).toBeTruthy();

  // No email address is passed, so the hook takes the one of the signed-in player from the store.
  await runWithdrawalHook(({withdrawalSetAccount}) => withdrawalSetAccount({withdrawalRequestId: _id}));
  expect(backend.getRequestBodies('PATCH', '/api/v2/withdrawals/:id/account')).toEqual([
    {emailAddress: 'cleo@example.test'},
  ]);
  expect((await runWithdrawalHook(steps => steps.withdrawalConfirm(confirmation))).error).toBeNull();
});

test('a withdrawal method that the server has disabled disappears when the player returns to the app', async () => {
  await openWithdrawals();
  // Waits for the first configuration so that the changed response is left for the refetch on
  // return.
  await screen.findByText('PayPal');
  backend.control.mockNextResponse('GET', configurationPath, {change: {withdrawalMethods: {PAYPAL: null}}});
  leaveAppAndReturn();
  await waitFor(() => expect(screen.queryByText('PayPal')).toBeNull());
});

test('the withdrawable balance is refetched when a withdrawal fails because of insufficient funds', async () => {
  await openWithdrawals();
  await waitFor(() => expect(screen.getByText(/Withdrawable Funds/)).toHaveTextContent(/\$699.20$/));
  const {id} = backend.world.accounts.findByUsername('Cleo')!;
  const {money} = backend.world;
  // Leaves exactly 50 dollars while the screen still shows 699.20. The 100 dollars therefore pass
  // the check in the app and fail the funds check on the server.
  money.chargeFee(id, money.getBalance(id) - 50_00, "Pick 'Em Entry");
  await startWithdrawal('PayPal', '100');
  expect(await screen.findByText(/do not have enough available funds to withdraw \$100/)).toBeOnTheScreen();
  await waitFor(() => expect(screen.getByText(/Withdrawable Funds/)).toHaveTextContent(/\$50$/));

  // Spend the money after the funds check so that the server rejects the confirmation.
  await startWithdrawal('PayPal', '20');
  await screen.findByRole('button', {name: 'CONFIRM WITHDRAWAL'});
  // 50 - 45 leaves 5 dollars, which is less than the 20 being confirmed.
  money.chargeFee(id, 45_00, "Pick 'Em Entry");
  await press('CONFIRM WITHDRAWAL');
  expect(await screen.findByText(/Error processing withdrawal request/)).toBeOnTheScreen();
  await press('CANCEL');
  await waitForHomeScreen();
  // The `$` at the end of the pattern matters: without it, the outdated balance of $50 would match
  // as well.
  await waitFor(() => expect(screen.getByText(/Withdrawable Funds/)).toHaveTextContent(/\$5$/));
});

test('a withdrawal continues when the funds check returns no result', async () => {
  await openWithdrawals();
  const check = '/api/v1/wallet/sufficientFunds/:userId';
  // A missing result isn't a refusal, so the player gets to the confirmation, where the server can
  // still reject the withdrawal.
  backend.control.mockNextResponse('POST', check, {change: {sufficientFunds: null}});
  await startWithdrawal('PayPal', '20');
  expect(await screen.findByRole('button', {name: 'CONFIRM WITHDRAWAL'})).toBeOnTheScreen();
});
