/*
 * Tests the funds check against a mocked backend, and the two popups by pressing their buttons.
 * The hook is rendered apart from the screen and knows it only by `componentId`. Navigation is
 * spied on, so the tests can read the inputs of the deposit screen that a button pushes, and the
 * sandbox records the analytics events.
 */
import {act, renderHook, screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation, type ScreenLayout} from '@/platform/navigation';
import {store} from '@/store';
import {setUserBalance} from '@/store/user';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';
import {press, renderScreen} from '@/testing/screens';
import {Decimal} from '@/utils';

import {useCheckSufficientFunds} from './useCheckSufficientFunds';

const backend = prepareBackend({signedInAs: 'ann'});
const sandbox = globalThis.__sandbox!;

/**
 * Serves as both the name and the ID of the rendered screen, so the deposit screen is pushed on
 * top of a screen that exists.
 */
const callerScreen = NAVIGATION_SCREENS.HELP_CENTER.HOME;
const useFundsCheck = () => useCheckSufficientFunds({componentId: callerScreen});

/** Renders the screen that checks the funds, and returns the hook's functions. */
async function renderCallerScreen() {
  const {result} = renderHook(useFundsCheck, {wrapper});
  await renderScreen({name: callerScreen, id: callerScreen});
  return result.current;
}

/**
 * The spy still calls the real `push`, so the deposit screen does open.
 */
const push = jest.spyOn(navigation, 'push');
/**
 * Throws while nothing has been pushed, because `lastCall` is undefined then.
 */
const getPushedScreen = () => push.mock.lastCall![1] as ScreenLayout & {inputs: any};
const getLoggedEvents = () => sandbox.getCalls('analytics.logEvent').map(([name]) => name);

test.each([
  [true, false],
  [false, true],
])(
  'checkSufficientFunds converts includeBonusFunds: %s to deductTypeOnly: %s in its request',
  async (includeBonusFunds, deductTypeOnly) => {
    const result = await backend.runHook(useFundsCheck, ({checkSufficientFunds}) =>
      checkSufficientFunds({amount: new Decimal(1000), includeBonusFunds}),
    );
    expect(result).toMatchObject({error: null, sufficientFunds: true});
    const [request] = backend.control.getRequests('POST', '/api/v1/wallet/sufficientFunds/:userId');
    // The positive amount is sent as a negative change in cents: 1000 becomes -1000.
    expect(request?.body).toEqual({deductTypeOnly, valueMap: {cents: -1000}});
    // The call passes no `userId`, so the hook must fill in the signed-in player's ID.
    expect(request?.path).toMatch(new RegExp(`/${backend.world.accounts.findByUsername('Ann')!.id}$`));
  },
);

test('checkSufficientFunds returns an error instead of a result when the request fails', async () => {
  backend.control.mockNextResponse('POST', '/api/v1/wallet/sufficientFunds/:userId', {status: 500});
  const result = await backend.runHook(useFundsCheck, ({checkSufficientFunds}) =>
    checkSufficientFunds({amount: 1000, includeBonusFunds: true}),
  );
  expect(result.error).toBeTruthy();
  expect(result.sufficientFunds).toBeUndefined();
});

// With a fee of 2000 cents, a balance of 1500 gives 500 and a balance of 3000 gives -1000. The
// difference keeps its sign.
test.each([
  ['below the fee', 1500, 500],
  ['above the fee', 3000, -1000],
])(
  'the insufficient funds popup suggests depositing the fee minus the balance when the balance is %s',
  async (_, currentBalance, suggestedDeposit) => {
    const {showInsufficientFundsPopUp} = await renderCallerScreen();
    // The hook's functions were returned before this update. It still counts, because the balance
    // is read from the store when the popup is shown.
    store.dispatch(setUserBalance({currentBalance}));
    act(() => showInsufficientFundsPopUp({entryFee: new Decimal(2000)}));
    expect(await screen.findByText('Insufficient Funds')).toBeOnTheScreen();
    await press('DEPOSIT FUNDS');

    expect(await screen.findByText('Deposit Funds')).toBeOnTheScreen();
    expect(getPushedScreen().inputs.customAmountOverride.toNumber()).toBe(suggestedDeposit);
    expect(getLoggedEvents()).toEqual(['insufficient_funds_add_funds']);
  },
);

describe('the insufficient funds popup for another spin', () => {
  const editEntryAmount = jest.fn();
  const showReSpinDrawer = jest.fn();
  beforeEach(async () => {
    editEntryAmount.mockClear();
    showReSpinDrawer.mockClear();
    // Otherwise `getPushedScreen` could return a deposit screen from an earlier test.
    push.mockClear();
    const {showSpinAgainInsufficientFundsPopUp} = await renderCallerScreen();
    act(() => showSpinAgainInsufficientFundsPopUp({editEntryAmount, showReSpinDrawer}));
  });

  test('calls showReSpinDrawer when the player cancels', async () => {
    await press('CANCEL');
    expect(showReSpinDrawer).toHaveBeenCalledTimes(1);
    expect(getLoggedEvents()).toEqual(['insufficient_funds_cancel']);
  });

  test('lets the player edit the entry amount', async () => {
    await press('EDIT ENTRY AMOUNT');
    expect(editEntryAmount).toHaveBeenCalledTimes(1);
    expect(showReSpinDrawer).not.toHaveBeenCalled();
    expect(getLoggedEvents()).toEqual(['insufficient_funds_edit_entry']);
  });

  test('calls showReSpinDrawer only after the deposit has succeeded', async () => {
    await press('ADD MORE FUNDS');
    // Retries while `getPushedScreen` still throws.
    await waitFor(() =>
      expect(getPushedScreen()).toMatchObject({name: NAVIGATION_SCREENS.WALLET.DEPOSIT_FUNDS}),
    );
    expect(showReSpinDrawer).not.toHaveBeenCalled();
    // Calls the callback by hand in place of a real deposit.
    getPushedScreen().inputs.onSuccess({amount: 1000});
    expect(showReSpinDrawer).toHaveBeenCalledTimes(1);
  });
});
