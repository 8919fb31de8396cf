import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {goToDeposits, openModalV2} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {selectUserBalance, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {selectOption, leaveAndReturn, fill, press, renderScreen} from '@/testing/screens';

const backend = prepareBackend({signedInAs: 'ann'});
const configuration = '/api/v1/payments/deposit/user/:userId';
const charge = '/api/v1/deposit/card/charge/:cardId';
const caller = NAVIGATION_SCREENS.HELP_CENTER.HOME;
const pending = /DO NOT RE-SUBMIT/;

beforeEach(() => globalThis.__sandbox!.setResult('locationPermission.check', 'granted'));

async function open(inputs: Parameters<typeof goToDeposits>[0] = {}) {
  await renderScreen({name: caller, id: caller});
  act(() => goToDeposits({componentId: caller, ...inputs}));
  await screen.findByText('SELECT DEPOSIT METHOD:');
}
const isClosed = () => waitFor(() => expect(screen.queryByText('SELECT DEPOSIT METHOD:')).toBeNull());
const charges = () => backend.getRequestBodies('POST', charge);

test('a saved card pays the amount that is shown, once, and the screen closes', async () => {
  const onSuccess = jest.fn();
  await open({onSuccess});
  await fill('AMOUNT:', '$ 25');
  await press('DEPOSIT');
  await press('DEPOSIT');
  expect(await screen.findByText('You have successfully deposited $25.')).toBeOnTheScreen();
  await isClosed();
  expect(charges()).toEqual([{amount: '2500', description: 'Card Deposit'}]);
  expect(onSuccess.mock.calls).toEqual([[{amount: '2500', balanceUpdateFailure: false}]]);
  expect(selectUserBalance(store.getState())?.currentBalance).toBe(250_00 + 2500);
});

test('a balance that cannot be read hides no deposit', async () => {
  await open();
  backend.control.mockNextResponse('GET', '/api/v1/wallet/user/:userId/balance', {status: 500});
  await press('DEPOSIT');
  expect(await screen.findByText(/deposited \$100\. Balance failed to update/)).toBeOnTheScreen();
  await isClosed();
});

test('amounts out of range pay nothing and say what is missing', async () => {
  await open();
  const field = screen.getByLabelText('AMOUNT:');
  await fill('AMOUNT:', '$ ');
  expect(screen.getByText('Min. deposit is $10')).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: 'PayPal'})).toBeDisabled();
  fireEvent(field, 'blur');
  expect(field).toHaveDisplayValue('$ 0');

  await fill('AMOUNT:', '$ 2,501');
  expect(screen.getByText('Max. deposit is $2,500.')).toBeOnTheScreen();
  await press('+$50');
  expect(field).toHaveDisplayValue('$ 50');
  expect(screen.getByRole('button', {name: 'PayPal'})).toBeEnabled();
});

test("nothing is charged above the player's own monthly limit, which can be raised on the way", async () => {
  backend.world.accounts.findByUsername('Ann')!.limits.monthlyDeposit = 500_00;
  await open();
  await fill('AMOUNT:', '$ 600');
  await press('DEPOSIT');
  await screen.findByText(/exceeds your monthly limit, visit the/);
  expect(charges()).toEqual([]);

  // Where the message leads.
  act(() => openModalV2({screen: NAVIGATION_SCREENS.RESPONSIBLE_GAMING.HOME, inputs: {isModal: true}}));
  const limit = await screen.findByRole('button', {name: 'Monthly Deposit Limits'});
  await waitFor(() => expect(limit).toHaveAccessibilityValue({text: '$500'}));
  await selectOption('Monthly Deposit Limits', '$1,000');
  await press('SAVE', {index: 0});
  await screen.findByText("DON'T SAVE");
  await press('SAVE');
  await screen.findByText(/successfully updated to \$1,000/);
  await act(() => navigation.dismissAllModals());
  await waitFor(() => expect(backend.control.getRequests('GET', configuration)).toHaveLength(2));
  await press('DEPOSIT');
  expect(await screen.findByText('You have successfully deposited $600.')).toBeOnTheScreen();
});

test('a refused card leaves the screen open for another try', async () => {
  const onError = jest.fn();
  await open({onError});
  const saved = {
    _id: 'c2',
    cardType: 'MC' as const,
    lastDigits: '4444',
    cardExpiry: {month: 5, year: 2099},
  };
  backend.world.accounts.findByUsername('Ann')!.cards.push(saved);
  backend.control.mockNextResponse('POST', charge, {
    status: 400,
    body: {code: 'payments.60', message: '', status: 400},
  });
  await press('DEPOSIT');
  expect(await screen.findByText('Invalid CVV')).toBeOnTheScreen();
  expect(onError).toHaveBeenCalledWith(expect.objectContaining({errorCode: 'payments.60'}));
  expect(screen.getByText('SELECT DEPOSIT METHOD:')).toBeOnTheScreen();
  // What the server has made of it can be seen.
  expect(await screen.findByText('MC **** 4444')).toBeOnTheScreen();
});

test.each([
  ['has arrived all the same', {dropAfter: true}, /successfully deposited \$100/],
  ['names no transaction, though money has come', {change: {_id: null}}, /successfully deposited \$100/],
  ['names none, and none has come yet', {status: 200, body: {}}, pending],
  ['never arrived, maybe like the charge itself', {drop: true}, pending],
])('a charge whose answer %s is told as what is seen of it', async (_, answer, text) => {
  await open();
  backend.control.mockNextResponse('POST', charge, answer);
  await press('DEPOSIT');
  expect(await screen.findByText(text, {}, {timeout: 4000})).toBeOnTheScreen();
});

test('who leaves before the charge is answered is asked before the next, for as long as it is in doubt', async () => {
  await open();
  backend.control.mockNextResponse('POST', charge, {delay: 1500});
  await press('DEPOSIT');
  await waitFor(() => expect(charges()).toHaveLength(1));
  await press('Back');
  await isClosed();

  act(() => goToDeposits({componentId: caller}));
  await press('DEPOSIT');
  await screen.findByText('Deposit Again?');
  expect(await screen.findByText('You have successfully deposited $100.')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('Deposit Again?')).toBeNull());
  expect(screen.getByText('SELECT DEPOSIT METHOD:')).toBeOnTheScreen();
  expect(charges()).toHaveLength(1);
});

test('who has left a charge that is never answered may decide to pay again', async () => {
  await open();
  backend.control.mockNextResponse('POST', charge, {silent: true});
  await press('DEPOSIT');
  await waitFor(() => expect(charges()).toHaveLength(1));
  await press('Back');
  await isClosed();

  act(() => goToDeposits({componentId: caller}));
  await screen.findByText('SELECT DEPOSIT METHOD:');
  await press('DEPOSIT');
  // The second half of a slow double tap would be an answer.
  await waitFor(() => expect(screen.getByRole('button', {name: 'DEPOSIT AGAIN'})).toBeDisabled());
  await press('DEPOSIT AGAIN');
  expect(await screen.findByText('You have successfully deposited $100.')).toBeOnTheScreen();
  expect(charges()).toHaveLength(2);
});

test('a refused place charges nothing', async () => {
  backend.control.setBehavior({locationStatus: 'DENIED'});
  await open();
  await press('DEPOSIT');
  await waitFor(() => expect(screen.getAllByRole('button', {name: 'Close'}).length).toBeGreaterThan(0));
  expect(charges()).toEqual([]);
});

const removal = '/api/v1/accounts/card/:cardId';
/** Beneath a question nothing of the page is found. */
async function isRemoved() {
  await waitFor(() => {
    expect(screen.getByText('SELECT DEPOSIT METHOD:')).toBeOnTheScreen();
    expect(screen.queryByText('SAVED PAYMENT METHOD:')).toBeNull();
  });
}

test('a card is removed although only the answer got lost', async () => {
  await open();
  backend.control.mockNextResponse('DELETE', removal, {dropAfter: true});
  await press('Remove Card');
  await press('Yes');
  await isRemoved();
  expect(screen.queryByText(/error processing your transaction/)).toBeNull();
});

test.each([
  ['was refused', {status: 500}, {}],
  ['succeeded, though nobody could tell', {dropAfter: true}, {status: 500}],
])('a card whose removal %s stays in the list until it is removed again', async (_, answer, look) => {
  await open();
  backend.control.mockNextResponse('DELETE', removal, answer);
  backend.control.mockNextResponse('GET', configuration, look);
  await press('Remove Card');
  await press('Yes');
  expect(await screen.findByText(/error processing your transaction/)).toBeOnTheScreen();
  expect(await screen.findByText('VISA **** 4242')).toBeOnTheScreen();

  await press('Remove Card');
  await press('Yes');
  await isRemoved();
});

test('a card of which little is known closes no other way to deposit', async () => {
  const card = {_id: 'card-ann', cardExpiry: null, lastDigits: null, cardType: null};
  backend.control.mockNextResponse('GET', configuration, {change: {walletCards: [card]}});
  await open();
  expect(screen.getByRole('radio')).toBeChecked();
  expect(screen.getByRole('button', {name: 'PayPal'})).toBeEnabled();
});

test('who has as many cards as allowed must first remove one', async () => {
  backend.control.mockNextResponse('GET', configuration, {
    change: {depositConfig: {userWalletCardsLimit: 1}},
  });
  await open();
  await press('Credit Card');
  expect(await screen.findByText(/up to 1 cards saved at a time/)).toBeOnTheScreen();
});

test('without methods the player learns why, and without an answer the screen closes', async () => {
  backend.control.mockNextResponse('GET', configuration, {status: 200, body: {}});
  await renderScreen({name: caller, id: caller});
  act(() => goToDeposits({componentId: caller}));
  expect(await screen.findByText(/Deposits are unavailable/)).toBeOnTheScreen();
  await press('Back');

  backend.control.mockNextResponse('GET', configuration, {status: 500});
  act(() => goToDeposits({componentId: caller}));
  expect(await screen.findByText(/error has been encountered/)).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('Deposit Funds')).toBeNull());
});

test('a card that was removed on another device is gone when the player comes back', async () => {
  await open();
  expect(screen.getByText(/4242/)).toBeOnTheScreen();
  await fill('AMOUNT:', '$ 25');
  backend.world.accounts.findByUsername('Ann')!.cards = [];
  leaveAndReturn();
  await waitFor(() => expect(screen.queryByText(/4242/)).toBeNull());
  expect(screen.getByLabelText('AMOUNT:')).toHaveDisplayValue('$ 25');
});
