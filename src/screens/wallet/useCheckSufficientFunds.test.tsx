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
const vendors = globalThis.__sandbox!;

const caller = NAVIGATION_SCREENS.HELP_CENTER.HOME;
const useFunds = () => useCheckSufficientFunds({componentId: caller});

/** The screen that asks, and its operations. */
async function renderCaller() {
  const {result} = renderHook(useFunds, {wrapper});
  await renderScreen({name: caller, id: caller});
  return result.current;
}

const push = jest.spyOn(navigation, 'push');
const lastPushed = () => push.mock.lastCall![1] as ScreenLayout & {inputs: any};
const events = () => vendors.getCalls('analytics.logEvent').map(([name]) => name);

test.each([
  [true, false],
  [false, true],
])('a check asks for the fee, with bonus money: %s', async (includeBonusFunds, deductTypeOnly) => {
  const reply = await backend.runHook(useFunds, ({checkSufficientFunds}) =>
    checkSufficientFunds({amount: new Decimal(1000), includeBonusFunds}),
  );
  expect(reply).toMatchObject({error: null, sufficientFunds: true});
  const [request] = backend.control.getRequests('POST', '/api/v1/wallet/sufficientFunds/:userId');
  expect(request?.body).toEqual({deductTypeOnly, valueMap: {cents: -1000}});
  expect(request?.path).toMatch(new RegExp(`/${backend.world.accounts.findByUsername('Ann')!.id}$`));
});

test('a check that failed is no lack of money', async () => {
  backend.control.mockNextResponse('POST', '/api/v1/wallet/sufficientFunds/:userId', {status: 500});
  const reply = await backend.runHook(useFunds, ({checkSufficientFunds}) =>
    checkSufficientFunds({amount: 1000, includeBonusFunds: true}),
  );
  expect(reply.error).toBeTruthy();
  expect(reply.sufficientFunds).toBeUndefined();
});

test.each([
  ['part of the fee', 1500, 500],
  ['more than the fee, but not as the server sees it', 3000, -1000],
])('who has %s is offered to deposit what lacks', async (_, currentBalance, lacking) => {
  const {showInsufficientFundsPopUp} = await renderCaller();
  store.dispatch(setUserBalance({currentBalance}));
  act(() => showInsufficientFundsPopUp({entryFee: new Decimal(2000)}));
  expect(await screen.findByText('Insufficient Funds')).toBeOnTheScreen();
  await press('DEPOSIT FUNDS');

  expect(await screen.findByText('Deposit Funds')).toBeOnTheScreen();
  expect(lastPushed().inputs.customAmountOverride.toNumber()).toBe(lacking);
  expect(events()).toEqual(['insufficient_funds_add_funds']);
});

describe('who lacks the money to spin again', () => {
  const editEntryAmount = jest.fn();
  const showReSpinDrawer = jest.fn();
  beforeEach(async () => {
    editEntryAmount.mockClear();
    showReSpinDrawer.mockClear();
    push.mockClear();
    const {showSpinAgainInsufficientFundsPopUp} = await renderCaller();
    act(() => showSpinAgainInsufficientFundsPopUp({editEntryAmount, showReSpinDrawer}));
  });

  test('may cancel, which brings the drawer back', async () => {
    await press('CANCEL');
    expect(showReSpinDrawer).toHaveBeenCalledTimes(1);
    expect(events()).toEqual(['insufficient_funds_cancel']);
  });

  test('may choose another amount', async () => {
    await press('EDIT ENTRY AMOUNT');
    expect(editEntryAmount).toHaveBeenCalledTimes(1);
    expect(showReSpinDrawer).not.toHaveBeenCalled();
    expect(events()).toEqual(['insufficient_funds_edit_entry']);
  });

  test('finds the drawer again after a deposit, not before', async () => {
    await press('ADD MORE FUNDS');
    await waitFor(() => expect(lastPushed()).toMatchObject({name: NAVIGATION_SCREENS.WALLET.DEPOSIT_FUNDS}));
    expect(showReSpinDrawer).not.toHaveBeenCalled();
    lastPushed().inputs.onSuccess({amount: 1000});
    expect(showReSpinDrawer).toHaveBeenCalledTimes(1);
  });
});
