import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {slowDoubleTapTime} from '@/platform/touchable/useHasJustChanged';
import {store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {leaveAndReturn, fill, press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

import {useWithdrawal} from './useWithdrawal';

const {WALLET} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'cleo'});
const sandbox = globalThis.__sandbox!;

const home = 'withdraw';
const open = () => renderScreen({id: home, name: WALLET.WITHDRAWALS});
const configuration = '/api/v1/payments/withdrawal/user/:userId';
const cancel = '/api/v1/withdrawals/:id';
const history = '/api/v1/wallet/user/:userId/transactions';

async function start(method: string, dollars = '100') {
  await fill('AMOUNT:', dollars);
  await press(method);
}
const isHome = () => waitFor(() => expect(navigation.getScreenAbove(home)).toBeUndefined());

const page = async () => {
  const found = () => screen.UNSAFE_getAllByProps({textZoom: 100}).at(-1)!.props;
  await waitFor(found);
  return found();
};
/** Phones hand on what a page tells at one moment without a pause between. */
const post = async (...messages: unknown[]) => {
  const {onMessage} = await page();
  await act(async () => {
    for (const message of messages) {
      const data = typeof message === 'string' ? message : JSON.stringify(message);
      onMessage({nativeEvent: {data}});
    }
  });
};

test('without a configuration the player is told why and led back', async () => {
  backend.control.mockNextResponse('GET', configuration, {
    status: 400,
    body: {code: 'payments.95', message: 'No'},
  });
  await open();
  expect(await screen.findByText('You are unable to withdraw funds from your account.')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('Withdraw Funds')).toBeNull());
});

test('a configuration without methods leaves a way on', async () => {
  backend.control.mockNextResponse('GET', configuration, {change: {withdrawalMethods: null}});
  await open();
  expect(await screen.findByText(/Withdrawals are unavailable right now/)).toBeOnTheScreen();
});

test('a method that this client does not know is told as unavailable, and its request ends', async () => {
  await open();
  backend.control.mockNextResponse('POST', '/api/v2/withdrawals', {change: {method: 'carrierPigeon'}});
  await start('PayPal');
  expect(await screen.findByText(/method selected is currently unavailable/)).toBeOnTheScreen();
  await waitFor(() => expect(backend.world.payments.withdrawals).toMatchObject([{status: 'canceled'}]));
});

test('who leaves while the request is made does not find it open later', async () => {
  await open();
  backend.control.mockNextResponse('POST', '/api/v2/withdrawals', {delay: 300});
  await start('PayPal');
  await waitFor(() => expect(backend.getRequestBodies('POST', '/api/v2/withdrawals')).toHaveLength(1));
  await act(() => navigation.pop(home));
  await waitFor(() => expect(backend.world.payments.withdrawals).toMatchObject([{status: 'canceled'}]));
});

test('a withdrawal that is taken back shows that this takes its time', async () => {
  await open();
  await start('PayPal', '20');
  backend.control.mockNextResponse('DELETE', cancel, {delay: 500});
  await press('CANCEL');
  expect(await screen.findByText('PROCESSING...')).toBeOnTheScreen();
  await isHome();
});

test('yes and no at once count as the first of them', async () => {
  await open();
  // So little goes back to a card, and needs no account.
  await start('PayPal', '20');
  const yes = await screen.findByRole('button', {name: 'CONFIRM WITHDRAWAL'});
  const no = screen.getByRole('button', {name: 'CANCEL'});
  await act(() => sleep(slowDoubleTapTime));
  await act(async () => {
    fireEvent.press(yes);
    fireEvent.press(no);
  });
  expect(await screen.findByText('Your withdrawal request is confirmed.')).toBeOnTheScreen();
  await isHome();
  expect(backend.control.getRequests('DELETE', cancel)).toEqual([]);
});

test('a slow network hides no payment whose confirmation got lost', async () => {
  await open();
  backend.control.mockNextResponse('GET', history, {delay: 2500, times: 2});
  await start('PayPal', '20');
  backend.control.mockNextResponse('POST', '/api/v2/withdrawals/:id', {dropAfter: true});
  await screen.findByText('CONFIRM WITHDRAWAL');
  await act(() => sleep(1000));
  await press('CONFIRM WITHDRAWAL');
  const confirmed = 'Your withdrawal request is confirmed.';
  expect(await screen.findByText(confirmed, {}, {timeout: 10_000})).toBeOnTheScreen();
}, 20_000);

test('a second yes finds the withdrawal that the first has made, which counts once', async () => {
  await open();
  await start('PayPal', '20');
  await waitFor(() => expect(backend.control.getRequests('GET', history)).toHaveLength(1));
  backend.control.mockNextResponse('POST', '/api/v2/withdrawals/:id', {dropAfter: true});
  backend.control.mockNextResponse('GET', history, {status: 500, times: Infinity});
  await press('CONFIRM WITHDRAWAL');
  expect(await screen.findByText(/We can't tell yet/, {}, {timeout: 10_000})).toBeOnTheScreen();
  backend.control.clearResponseMocks();
  await press('CONFIRM WITHDRAWAL');
  const confirmed = 'Your withdrawal request is confirmed.';
  expect(await screen.findByText(confirmed, {}, {timeout: 10_000})).toBeOnTheScreen();
  await isHome();
  const events = () => sandbox.getCalls('analytics.logEvent').filter(([name]) => name === 'withdrawal');
  await waitFor(() => expect(events()).toEqual([['withdrawal', {method: 'fullyRefunded'}]]));
}, 20_000);

test('taking back a withdrawal ends the doubt about it', async () => {
  await open();
  await start('PayPal', '20');
  backend.control.mockNextResponse('POST', '/api/v2/withdrawals/:id', {drop: true});
  await press('CONFIRM WITHDRAWAL');
  const doubt = /We can't tell yet/;
  expect(await screen.findByText(doubt, {}, {timeout: 10_000})).toBeOnTheScreen();
  await press('CANCEL');
  await isHome();
  await waitFor(() => expect(screen.queryByText(doubt)).toBeNull());
}, 20_000);

describe('the payout page', () => {
  test('of no use ends the withdrawal, and says so once', async () => {
    await open();
    await start('Direct Deposit');
    await post('no JSON');
    await post({type: 'HEIGHT', value: 'tall'});
    await post({type: 'ERROR', value: 1, error: 'INVALID LINK'});
    expect(await screen.findByText(/Sorry an error has been encountered/)).toBeOnTheScreen();
    await isHome();
    expect(backend.control.getRequests('DELETE', cancel)).toHaveLength(1);
  });

  test('is as high as it says', async () => {
    await open();
    await start('Direct Deposit');
    await post({type: 'HEIGHT', value: 100});
    await waitFor(() => expect(screen.getByTestId('payoutPage')).toHaveStyle({height: 160}));
  });

  test('closes when its account is not taken', async () => {
    await open();
    await start('Direct Deposit');
    backend.control.mockNextResponse('PATCH', '/api/v2/withdrawals/:id/account', {
      status: 400,
      body: {code: 'payments.61', message: 'No'},
    });
    const {onNavigationStateChange} = await page();
    await act(async () => onNavigationStateChange({url: `${backend.url}/providers/payout-saved?ok=1`}));
    expect(await screen.findByText(/Unable to process withdrawal/)).toBeOnTheScreen();
    await isHome();
    expect(backend.world.payments.withdrawals).toMatchObject([{status: 'canceled'}]);
  });
});

test.each([
  ['exit', 'canceled'],
  // As it is meant: the request stays open.
  ['error', 'created'],
])("the bank's page closes on %s", async (status, left) => {
  await open();
  await start('Online Banking');
  // The press that ends it is told as well.
  await post({status: 'used'}, {status: 'news'}, {status});
  await isHome();
  await waitFor(() => expect(backend.world.payments.withdrawals).toMatchObject([{status: left}]));
});

test('the steps name the player where no account is given, and a yes is remembered though it is refused', async () => {
  const run = <Result,>(call: (steps: ReturnType<typeof useWithdrawal>) => Promise<Result>) =>
    backend.runHook(useWithdrawal, call);
  const {_id = ''} = await run(({withdrawalCreate}) => withdrawalCreate({amount: '5000', method: 'paypal'}));
  const confirmation = {withdrawalRequestId: _id};

  expect((await run(steps => steps.withdrawalConfirm(confirmation))).error).toMatchObject({
    errorCode: 'payments.44',
  });
  expect(store.getState().settings.hasRequestedWithdrawal).toBeTruthy();

  await run(({withdrawalSetAccount}) => withdrawalSetAccount({withdrawalRequestId: _id}));
  expect(backend.getRequestBodies('PATCH', '/api/v2/withdrawals/:id/account')).toEqual([
    {emailAddress: 'cleo@example.test'},
  ]);
  expect((await run(steps => steps.withdrawalConfirm(confirmation))).error).toBeNull();
});

test('a way that was closed meanwhile is gone when the player comes back', async () => {
  await open();
  await screen.findByText('PayPal');
  backend.control.mockNextResponse('GET', configuration, {change: {withdrawalMethods: {PAYPAL: null}}});
  leaveAndReturn();
  await waitFor(() => expect(screen.queryByText('PayPal')).toBeNull());
});

test('what was spent on another device is no longer shown as withdrawable once it is refused', async () => {
  await open();
  await waitFor(() => expect(screen.getByText(/Withdrawable Funds/)).toHaveTextContent(/\$699.20$/));
  const {id} = backend.world.accounts.findByUsername('Cleo')!;
  const {money} = backend.world;
  money.chargeFee(id, money.getBalance(id) - 50_00, "Pick 'Em Entry");
  await start('PayPal', '100');
  expect(await screen.findByText(/do not have enough available funds to withdraw \$100/)).toBeOnTheScreen();
  await waitFor(() => expect(screen.getByText(/Withdrawable Funds/)).toHaveTextContent(/\$50$/));

  // The last yes may be refused as well.
  await start('PayPal', '20');
  await screen.findByRole('button', {name: 'CONFIRM WITHDRAWAL'});
  money.chargeFee(id, 45_00, "Pick 'Em Entry");
  await press('CONFIRM WITHDRAWAL');
  expect(await screen.findByText(/Error processing withdrawal request/)).toBeOnTheScreen();
  await press('CANCEL');
  await isHome();
  await waitFor(() => expect(screen.getByText(/Withdrawable Funds/)).toHaveTextContent(/\$5$/));
});

test('a check that says nothing of the funds stops nobody', async () => {
  await open();
  const check = '/api/v1/wallet/sufficientFunds/:userId';
  backend.control.mockNextResponse('POST', check, {change: {sufficientFunds: null}});
  await start('PayPal', '20');
  expect(await screen.findByRole('button', {name: 'CONFIRM WITHDRAWAL'})).toBeOnTheScreen();
});
