import {act, fireEvent, renderHook, screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {goToDeposits, openModalV2} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {useTrackPendingPayments} from '@/screens/shared/pendingPayments/useTrackPendingPayments';
import {selectUserBalance, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';
import {selectOption, leaveAppAndReturn, fill, press, renderScreen} from '@/testing/screens';

const backend = prepareBackend({signedInAs: 'ann'});
const configurationPath = '/api/v1/payments/deposit/user/:userId';
const chargePath = '/api/v1/deposit/card/charge/:cardId';
const previousScreen = NAVIGATION_SCREENS.HELP_CENTER.HOME;
const pendingMessage = /DO NOT RE-SUBMIT/;

beforeEach(() => globalThis.__sandbox!.setResult('locationPermission.check', 'granted'));

async function openDepositScreen(inputs: Parameters<typeof goToDeposits>[0] = {}) {
  await renderScreen({name: previousScreen, id: previousScreen});
  act(() => goToDeposits({componentId: previousScreen, ...inputs}));
  await screen.findByText('SELECT DEPOSIT METHOD:');
}
const waitUntilClosed = () => waitFor(() => expect(screen.queryByText('SELECT DEPOSIT METHOD:')).toBeNull());
const getCharges = () => backend.getRequestBodies('POST', chargePath);

test('pressing DEPOSIT twice charges the saved card once and closes the deposit screen', async () => {
  const onSuccess = jest.fn();
  const tracker = renderHook(useTrackPendingPayments, {wrapper});
  await openDepositScreen({onSuccess});
  await fill('AMOUNT:', '$ 25');
  await press('DEPOSIT');
  await press('DEPOSIT');
  expect(await screen.findByText('You have successfully deposited $25.')).toBeOnTheScreen();
  await waitUntilClosed();
  expect(getCharges()).toEqual([{amount: '2500', description: 'Card Deposit'}]);
  expect(onSuccess.mock.calls).toEqual([[{amount: '2500', balanceUpdateFailure: false}]]);
  // The client backend returns the old balance at first.
  const getBalance = () => selectUserBalance(store.getState())?.currentBalance;
  await waitFor(() => expect(getBalance()).toBe(250_00 + 2500), {timeout: 10_000});
  tracker.unmount();
});

test('a deposit is reported as successful even if fetching the new balance fails', async () => {
  await openDepositScreen();
  backend.control.mockNextResponse('GET', '/api/v1/wallet/user/:userId/balance', {status: 500});
  await press('DEPOSIT');
  expect(await screen.findByText(/deposited \$100\. Balance failed to update/)).toBeOnTheScreen();
  await waitUntilClosed();
});

test('the deposit amount shows an error while it is below the minimum or above the maximum', async () => {
  await openDepositScreen();
  const amountInput = screen.getByLabelText('AMOUNT:');
  await fill('AMOUNT:', '$ ');
  expect(screen.getByText('Min. deposit is $10')).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: 'PayPal'})).toBeDisabled();
  fireEvent(amountInput, 'blur');
  expect(amountInput).toHaveDisplayValue('$ 0');

  await fill('AMOUNT:', '$ 2,501');
  expect(screen.getByText('Max. deposit is $2,500.')).toBeOnTheScreen();
  await press('+$50');
  expect(amountInput).toHaveDisplayValue('$ 50');
  expect(screen.getByRole('button', {name: 'PayPal'})).toBeEnabled();
});

test("a deposit above the player's own monthly limit is charged only after the player raises the limit", async () => {
  backend.world.accounts.findByUsername('Ann')!.limits.monthlyDeposit = 500_00;
  await openDepositScreen();
  await fill('AMOUNT:', '$ 600');
  await press('DEPOSIT');
  await screen.findByText(/exceeds your monthly limit, visit the/);
  expect(getCharges()).toEqual([]);

  // Opens the screen that the error message links to.
  act(() => openModalV2({screen: NAVIGATION_SCREENS.RESPONSIBLE_GAMING.HOME, inputs: {isModal: true}}));
  const limit = await screen.findByRole('button', {name: 'Monthly Deposit Limits'});
  await waitFor(() => expect(limit).toHaveAccessibilityValue({text: '$500'}));
  await selectOption('Monthly Deposit Limits', '$1,000');
  await press('SAVE', {index: 0});
  await screen.findByText("DON'T SAVE");
  await press('SAVE');
  await screen.findByText(/successfully updated to \$1,000/);
  await act(() => navigation.dismissAllModals());
  await waitFor(() => expect(backend.control.getRequests('GET', configurationPath)).toHaveLength(2));
  await press('DEPOSIT');
  expect(await screen.findByText('You have successfully deposited $600.')).toBeOnTheScreen();
});

test('a declined card keeps the deposit screen open and refetches the saved cards', async () => {
  const onError = jest.fn();
  await openDepositScreen({onError});
  const newCard = {
    _id: 'c2',
    cardType: 'MC' as const,
    lastDigits: '4444',
    cardExpiry: {month: 5, year: 2099},
  };
  backend.world.accounts.findByUsername('Ann')!.cards.push(newCard);
  backend.control.mockNextResponse('POST', chargePath, {
    status: 400,
    body: {code: 'payments.60', message: '', status: 400},
  });
  await press('DEPOSIT');
  expect(await screen.findByText('Invalid CVV')).toBeOnTheScreen();
  expect(onError).toHaveBeenCalledWith(expect.objectContaining({errorCode: 'payments.60'}));
  expect(screen.getByText('SELECT DEPOSIT METHOD:')).toBeOnTheScreen();
  expect(await screen.findByText('MC **** 4444')).toBeOnTheScreen();
});

test.each([
  ['successful if only its response is lost', {dropAfter: true}, /successfully deposited \$100/],
  ['successful if its response has no transaction ID', {change: {_id: null}}, /successfully deposited \$100/],
  ['pending if the response is empty and no money arrives', {status: 200, body: {}}, pendingMessage],
  ['pending if the connection is lost before the charge', {drop: true}, pendingMessage],
])('a card charge is reported as %s', async (_, response, message) => {
  await openDepositScreen();
  backend.control.mockNextResponse('POST', chargePath, response);
  await press('DEPOSIT');
  expect(await screen.findByText(message, {}, {timeout: 4000})).toBeOnTheScreen();
});

test('if the player closes the deposit screen during a charge, a second deposit needs confirmation until the first one is completed', async () => {
  await openDepositScreen();
  backend.control.mockNextResponse('POST', chargePath, {delay: 1500});
  await press('DEPOSIT');
  await waitFor(() => expect(getCharges()).toHaveLength(1));
  await press('Back');
  await waitUntilClosed();

  act(() => goToDeposits({componentId: previousScreen}));
  await press('DEPOSIT');
  await screen.findByText('Deposit Again?');
  expect(await screen.findByText('You have successfully deposited $100.')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('Deposit Again?')).toBeNull());
  expect(screen.getByText('SELECT DEPOSIT METHOD:')).toBeOnTheScreen();
  expect(getCharges()).toHaveLength(1);
});

test('if the player closes the deposit screen during a charge that gets no response, they can confirm a second deposit', async () => {
  await openDepositScreen();
  backend.control.mockNextResponse('POST', chargePath, {silent: true});
  await press('DEPOSIT');
  await waitFor(() => expect(getCharges()).toHaveLength(1));
  await press('Back');
  await waitUntilClosed();

  act(() => goToDeposits({componentId: previousScreen}));
  await screen.findByText('SELECT DEPOSIT METHOD:');
  await press('DEPOSIT');
  // The popup's button is disabled at first so that a slow double tap on DEPOSIT doesn't press it.
  await waitFor(() => expect(screen.getByRole('button', {name: 'DEPOSIT AGAIN'})).toBeDisabled());
  await press('DEPOSIT AGAIN');
  expect(await screen.findByText('You have successfully deposited $100.')).toBeOnTheScreen();
  expect(getCharges()).toHaveLength(2);
});

test("a saved card isn't charged when the location check is denied", async () => {
  backend.control.setBehavior({locationStatus: 'DENIED'});
  await openDepositScreen();
  await press('DEPOSIT');
  await waitFor(() => expect(screen.getAllByRole('button', {name: 'Close'}).length).toBeGreaterThan(0));
  expect(getCharges()).toEqual([]);
});

const deletionPath = '/api/v1/accounts/card/:cardId';
/** Waits for the payment methods too, because queries don't find the screen's content while a popup covers it. */
async function waitUntilCardDeleted() {
  await waitFor(() => {
    expect(screen.getByText('SELECT DEPOSIT METHOD:')).toBeOnTheScreen();
    expect(screen.queryByText('SAVED PAYMENT METHOD:')).toBeNull();
  });
}

test('a deleted card disappears even if the response to the deletion is lost', async () => {
  await openDepositScreen();
  backend.control.mockNextResponse('DELETE', deletionPath, {dropAfter: true});
  await press('Remove Card');
  await press('Yes');
  await waitUntilCardDeleted();
  expect(screen.queryByText(/error processing your transaction/)).toBeNull();
});

test.each([
  ['the server fails to delete it', {status: 500}, {}],
  ["the app can't confirm the deletion", {dropAfter: true}, {status: 500}],
])('a saved card stays listed and can be deleted again if %s', async (_, deletionResponse, checkResponse) => {
  await openDepositScreen();
  backend.control.mockNextResponse('DELETE', deletionPath, deletionResponse);
  backend.control.mockNextResponse('GET', configurationPath, checkResponse);
  await press('Remove Card');
  await press('Yes');
  expect(await screen.findByText(/error processing your transaction/)).toBeOnTheScreen();
  expect(await screen.findByText('VISA **** 4242')).toBeOnTheScreen();

  await press('Remove Card');
  await press('Yes');
  await waitUntilCardDeleted();
});

test("a saved card without a type, number, or expiry date doesn't disable other payment methods", async () => {
  const card = {_id: 'card-ann', cardExpiry: null, lastDigits: null, cardType: null};
  backend.control.mockNextResponse('GET', configurationPath, {change: {walletCards: [card]}});
  await openDepositScreen();
  expect(screen.getByRole('radio')).toBeChecked();
  expect(screen.getByRole('button', {name: 'PayPal'})).toBeEnabled();
});

test('adding a card shows an error when the player already has the maximum number of cards', async () => {
  backend.control.mockNextResponse('GET', configurationPath, {
    change: {depositConfig: {userWalletCardsLimit: 1}},
  });
  await openDepositScreen();
  await press('Credit Card');
  expect(await screen.findByText(/up to 1 cards saved at a time/)).toBeOnTheScreen();
});

test('the deposit screen shows a message when no payment method is available, and closes when loading fails', async () => {
  backend.control.mockNextResponse('GET', configurationPath, {status: 200, body: {}});
  await renderScreen({name: previousScreen, id: previousScreen});
  act(() => goToDeposits({componentId: previousScreen}));
  expect(await screen.findByText(/Deposits are unavailable/)).toBeOnTheScreen();
  await press('Back');

  backend.control.mockNextResponse('GET', configurationPath, {status: 500});
  act(() => goToDeposits({componentId: previousScreen}));
  expect(await screen.findByText(/error has been encountered/)).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('Deposit Funds')).toBeNull());
});

test('returning to the app hides cards that were deleted on another device and keeps the typed amount', async () => {
  await openDepositScreen();
  expect(screen.getByText(/4242/)).toBeOnTheScreen();
  await fill('AMOUNT:', '$ 25');
  backend.world.accounts.findByUsername('Ann')!.cards = [];
  leaveAppAndReturn();
  await waitFor(() => expect(screen.queryByText(/4242/)).toBeNull());
  expect(screen.getByLabelText('AMOUNT:')).toHaveDisplayValue('$ 25');
});
