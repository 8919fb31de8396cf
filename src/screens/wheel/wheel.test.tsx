import {act, renderHook, screen, waitFor} from '@testing-library/react-native';

import {ErrorCodesEnum} from '@/constants/errorCodes';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {goToDeposits, goToLobby, openModalV2} from '@/navigation';
import {useGetMultiLineMultipliers} from '@/operations';
import {navigation} from '@/platform/navigation';
import {goBack} from '@/platform/navigation/goBack';
import {clientBackendService} from '@/services/ClientBackendService';
import {slowDoubleTapTime} from '@/platform/touchable/useHasJustChanged';
import {
  selectMultiLinePrizeProperties,
  selectPickEmPrizeData,
  selectPickEmSelections,
  selectShownWheelsFTUE,
  store,
} from '@/store';
import {addChoiceMultipliers, refreshPrices} from '@/store/pickEm';
import {prepareBackend} from '@/testing/backend';
import {pickChoices} from '@/testing/picks';
import {wrapper} from '@/testing/providers';
import {fill, press, pressTwice, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

import * as makeWheel from './wheelOfFortune/makeWheel';

const {LOCATION, PROFILE, WHEELS} = NAVIGATION_SCREENS;

const backend = prepareBackend({signedInAs: 'ann'});
const vendors = globalThis.__sandbox!;

afterEach(() => jest.restoreAllMocks());

const creation = ['POST', '/api/v5/contests/:contestId/entries'] as const;
const check = ['GET', '/api/v1/contests/:contestId/entries/:entryId'] as const;
const prices = ['POST', '/api/v1/contests/:contestId/entries/prizes'] as const;

/** The review of two picks, whose prices the pick screen's bar beneath would ask for. */
async function review() {
  vendors.setResult('locationPermission.check', 'granted');
  const scope = await pickChoices(2, 'wheels');
  renderHook(() => useGetMultiLineMultipliers(scope), {wrapper});
  await renderScreen({name: WHEELS.REVIEW_ENTRY, inputs: scope});
  const picked = () => Object.keys(selectPickEmSelections(scope)(store.getState()) ?? {});
  return {scope, picked, picks: () => picked().length};
}

async function spin() {
  const game = await review();
  await press(/^\$5\s/);
  await press('PLACE ENTRY & SPIN');
  await pressTwice('SKIP', {second: 'SPIN AGAIN FOR $5'});
  expect(await screen.findByText('POTENTIAL PAYOUT')).toBeOnTheScreen();
  return game;
}

test('an amount of one tap or any other pays for a spin, and the picks stay for the next', async () => {
  const {picks} = await review();
  await press('Other');
  await fill('ENTRY AMOUNT:', '0.5');
  expect(await screen.findByText(/\$1 MIN/)).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: 'CHOOSE AMOUNT'})).toBeDisabled();
  await fill('ENTRY AMOUNT:', '12.5');
  await press('PLACE ENTRY & SPIN');
  await press('SKIP');
  await press('CHOOSE DIFFERENT AMOUNT');
  expect(await screen.findByRole('button', {name: 'PLACE ENTRY & SPIN'})).toBeOnTheScreen();
  expect(backend.getRequestBodies(...creation)).toEqual([
    expect.objectContaining({entryFee: '1250', prizeType: 'wheels'}),
  ]);
  expect(picks()).toBe(2);
});

test('only the end of the game, or of its denial, takes the picks', async () => {
  const {picks} = await spin();
  const openAndClose = async (name: typeof LOCATION.WHEELS_DENIED | typeof PROFILE.EDIT_USERNAME) => {
    await act(async () => openModalV2({screen: name}));
    await act(() => navigation.dismissModal(name));
  };
  await openAndClose(PROFILE.EDIT_USERNAME);
  expect(picks()).toBe(2);
  await openAndClose(LOCATION.WHEELS_DENIED);
  await waitFor(() => expect(picks()).toBe(0));

  await press('SPIN AGAIN FOR $5');
  expect(await screen.findByText(/no longer available/)).toBeOnTheScreen();
  expect(screen.queryByText('POTENTIAL PAYOUT')).toBeNull();
  expect(backend.getRequestBodies(...creation)).toHaveLength(1);
});

test('prices that were lost from sight during the spin are asked for again', async () => {
  const {picks} = await review();
  await press(/^\$5\s/);
  // Once when the wheel covers the review, and once for the press.
  backend.control.mockNextResponse(...prices, {status: 500, times: 2});
  await press('PLACE ENTRY & SPIN');
  await press('SKIP');
  await press('SPIN AGAIN FOR $5');
  expect(await screen.findByText(/Sorry an error/)).toBeOnTheScreen();
  expect(picks()).toBe(2);
  await press('SPIN AGAIN FOR $5');
  expect(await screen.findByRole('button', {name: 'SKIP'})).toBeOnTheScreen();
  expect(backend.getRequestBodies(...creation)).toHaveLength(2);
});

test('a wheel without a slice for the draw leaves the last result, and says where the new entry is', async () => {
  await spin();
  backend.control.setBehavior({wheelNumber: 5000});
  await press('SPIN AGAIN FOR $5');
  expect(await screen.findByText(/Check open entries/)).toBeOnTheScreen();
  expect(screen.getByText('POTENTIAL PAYOUT')).toBeOnTheScreen();
});

test.each([
  ['has no slice for the draw', () => backend.control.setBehavior({wheelNumber: 5000}), async () => {}],
  [
    "can't be drawn",
    () => {
      jest.spyOn(console, 'error').mockImplementation();
      jest.spyOn(makeWheel, 'makeWheel').mockImplementation(() => {
        throw new Error('No wheel');
      });
    },
    () => press('GO BACK'),
  ],
])('who has paid for a wheel that %s is asked before paying again', async (_, breakWheel, goOn) => {
  const {picks} = await review();
  breakWheel();
  await press(/^\$5\s/);
  await press('PLACE ENTRY & SPIN');
  await goOn();
  expect(await screen.findByText(/Check open entries/)).toBeOnTheScreen();
  expect(picks()).toBe(2);

  await press('PLACE ENTRY & SPIN');
  expect(await screen.findByText(/successfully submitted. The wheel landed on/)).toBeOnTheScreen();
  expect(backend.getRequestBodies(...creation)).toHaveLength(1);
  await press('SPIN AGAIN FOR $5');
  await waitFor(() => expect(backend.getRequestBodies(...creation)).toHaveLength(2));
  await goOn();

  await press('PLACE ENTRY & SPIN');
  await press('CLOSE');
  await waitFor(() => expect(picks()).toBe(0));
  expect(screen.queryByText('CHOOSE YOUR ENTRY AMOUNT')).toBeNull();
  expect(backend.getRequestBodies(...creation)).toHaveLength(2);
});

test('no payout is rounded up to a cent that nobody gets, wherever it is told', async () => {
  // Of $1.05 that is $2.625.
  const landed = {prizeData: {g1: {prizes: {wheels: {prizes: {2: {multiplier: 2.5}}}}}}};
  backend.control.mockNextResponse(...creation, {change: {createdEntry: landed}, times: 9});
  backend.control.mockNextResponse(...check, {change: {entry: landed}, times: 9});
  await review();
  await press('Other');
  await fill('ENTRY AMOUNT:', '1.05');
  backend.control.setBehavior({wheelNumber: 5000});
  await press('PLACE ENTRY & SPIN');
  await screen.findByText(/Check open entries/);
  await press('PLACE ENTRY & SPIN');
  expect(await screen.findByText(/on 2.5x, for a potential payout of \$2.62\./)).toBeOnTheScreen();

  backend.control.setBehavior({wheelNumber: undefined});
  await press('SPIN AGAIN FOR $1.05');
  await press('SKIP');
  expect((await screen.findAllByText('$2.62')).length).toBeGreaterThan(0);
  await press('SPIN AGAIN FOR $1.05');
  await screen.findByRole('button', {name: 'SKIP'});
  await act(async () => void goBack());
  expect(await screen.findByText(/on 2.5x, for a potential payout of \$2.62\./)).toBeOnTheScreen();
});

test('nobody pays for prices that have come beneath their finger', async () => {
  const {scope, picked} = await review();
  await press(/^\$5\s/);
  await screen.findByRole('button', {name: 'PLACE ENTRY & SPIN'});
  await act(() => sleep(slowDoubleTapTime));
  const shown = () => selectPickEmPrizeData(scope)(store.getState())?.wheels;
  const before = shown();
  for (const questionId of picked()) backend.control.changeOdds({questionId, factor: 0.97});
  act(() => void store.dispatch(refreshPrices(scope)));
  await waitFor(() => expect(shown()).not.toEqual(before));
  const arrival = performance.now();
  await press('PLACE ENTRY & SPIN');
  expect(performance.now() - arrival).toBeGreaterThan(slowDoubleTapTime / 2);
  await waitFor(() => expect(backend.getRequestBodies(...creation)).toHaveLength(1));
});

test('an amount that is chosen while odds are seen to have moved stays with their limits', async () => {
  const {scope, picked} = await review();
  await screen.findByRole('button', {name: /^\$5\s/});
  const change = {maxEntryFeePerPrizeType: {wheels: 60_00}};
  backend.control.mockNextResponse(...prices, {change, delay: 300, times: Infinity});
  const choiceId = selectPickEmSelections(scope)(store.getState())![picked()[0]!]!;
  act(() => void store.dispatch(addChoiceMultipliers({...scope, multipliers: {[choiceId]: 9}})));
  await press(/^\$5\s/);
  const {maxEntryFee} = selectMultiLinePrizeProperties(scope)(store.getState());
  expect(maxEntryFee).not.toBe(60_00);
  await waitFor(() =>
    expect(selectMultiLinePrizeProperties(scope)(store.getState()).maxEntryFee).toBe(60_00),
  );
  expect(await screen.findByRole('button', {name: 'PLACE ENTRY & SPIN'})).toBeOnTheScreen();
});

test('what is being paid for stays as it is', async () => {
  await review();
  await press(/^\$5\s/);
  backend.control.mockNextResponse(...creation, {delay: 500});
  await press('PLACE ENTRY & SPIN');
  await screen.findByRole('button', {name: 'PROCESSING...'});
  await press(/^\$20\s/);
  await press('Other');
  expect(screen.getByRole('button', {name: /^\$5\s/, selected: true})).toBeOnTheScreen();
  expect(await screen.findByRole('button', {name: 'SKIP'})).toBeOnTheScreen();
});

test('who closes the review while it pays is told what the wheel has drawn, and the picks are spent', async () => {
  const {picks} = await review();
  await press(/^\$5\s/);
  backend.control.mockNextResponse(...creation, {delay: 300});
  await press('PLACE ENTRY & SPIN');
  await waitFor(() => expect(backend.getRequestBodies(...creation)).toHaveLength(1));
  await press('Close');
  expect(await screen.findByText(/successfully submitted. The wheel landed on/)).toBeOnTheScreen();
  await waitFor(() => expect(picks()).toBe(0));
});

test('who closes the review as the last answer comes is told as well, though it is still going out of sight', async () => {
  const {picks} = await review();
  await press(/^\$5\s/);
  const read = clientBackendService.getMultiLineWheelsLayout.bind(clientBackendService);
  jest.spyOn(clientBackendService, 'getMultiLineWheelsLayout').mockImplementationOnce(async drawn => {
    const reply = await read(drawn);
    void navigation.dismissModal(WHEELS.REVIEW_ENTRY);
    return reply;
  });
  await press('PLACE ENTRY & SPIN');
  expect(await screen.findByText(/successfully submitted. The wheel landed on/)).toBeOnTheScreen();
  expect(picks()).toBe(0);
});

test.each([
  ['back', () => void goBack()],
  ['by a link to the lobby', goToLobby],
  ['by a notification', () => goToDeposits({resetRootToLobby: true})],
])(
  'who leaves the turning wheel %s is told the result and finds nothing to pay for again',
  async (_, leave) => {
    const {picks} = await review();
    await press(/^\$5\s/);
    await press('PLACE ENTRY & SPIN');
    await screen.findByRole('button', {name: 'SKIP'});
    await act(async () => leave());
    const told = await screen.findAllByText(/The wheel landed on [\d.]+x, for a potential payout of \$\d+/);
    expect(told).toHaveLength(1);
    await waitFor(() => expect(screen.queryByText('CHOOSE YOUR ENTRY AMOUNT')).toBeNull());
    expect(picks()).toBe(0);
    expect(backend.getRequestBodies(...creation)).toHaveLength(1);
  },
);

test('who leaves the turning wheel of an entry that is not accepted yet is told so', async () => {
  backend.control.setBehavior({entryOutcome: 'pending'});
  await review();
  await press(/^\$5\s/);
  await press('PLACE ENTRY & SPIN');
  await screen.findByRole('button', {name: 'SKIP'}, {timeout: 5000});
  await act(async () => void goBack());
  await waitFor(() => expect(screen.queryByText('CHOOSE YOUR ENTRY AMOUNT')).toBeNull());
  expect(screen.getAllByText(/DO NOT RE-SUBMIT/)).toHaveLength(1);
  expect(screen.queryByText(/The wheel landed on/)).toBeNull();
});

test('the wheel turns for what was drawn, also while nothing more can be learned of the entry', async () => {
  backend.control.mockNextResponse(...check, {status: 500, times: 9});
  await review();
  await press(/^\$5\s/);
  await press('PLACE ENTRY & SPIN');
  expect(await screen.findByRole('button', {name: 'SKIP'}, {timeout: 5000})).toBeOnTheScreen();
});

test('picks that are closed to the player end the review', async () => {
  const {picks} = await review();
  const code = ErrorCodesEnum.INVALID_PICK_SELECTIONS_USER_NOT_ELIGIBLE_FOR_QUESTION;
  backend.control.mockNextResponse(...creation, {status: 400, body: {code, status: 400}});
  await press(/^\$5\s/);
  await press('PLACE ENTRY & SPIN');
  expect(await screen.findByText(/no longer available/)).toBeOnTheScreen();
  expect(screen.queryByText('CHOOSE YOUR ENTRY AMOUNT')).toBeNull();
  expect(picks()).toBe(0);
});

test('prices that fail to load can be asked for again', async () => {
  backend.control.mockNextResponse(...prices, {status: 500, times: 9});
  await review();
  await screen.findByRole('button', {name: 'RETRY'});
  backend.control.clearResponseMocks();
  await press('RETRY');
  await press(/^\$5\s/);
  await waitFor(() => expect(screen.getByRole('button', {name: 'PLACE ENTRY & SPIN'})).toBeEnabled());
});

test('the first explanation marks itself as seen', async () => {
  await renderScreen({name: WHEELS.FTUE_MODAL, inputs: {contestId: 'whirlo'}});
  expect(selectShownWheelsFTUE(store.getState())).toBe(true);
  await press('CLOSE');
  expect(screen.queryByText('Multiplier Probabilities:')).toBeNull();
});
