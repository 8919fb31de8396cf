/*
 * Tests the wheel from the review screen to the result by pressing what the player would press,
 * against a backend shared by all tests here. Typically a test opens the review with two picks,
 * shapes the coming responses through `backend.control` or a spy, and then checks the screen, the
 * picks in the store and the number of entry requests. That number shows whether the player would
 * have paid twice. A mock has to be in place before the press that triggers its request.
 */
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
import {pickChoices} from '@/testing/pickChoices';
import {wrapper} from '@/testing/providers';
import {fill, press, doubleTap, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

import * as makeWheel from './wheelOfFortune/makeWheel';

const {LOCATION, PROFILE, WHEELS} = NAVIGATION_SCREENS;

const backend = prepareBackend({signedInAs: 'ann'});
const vendors = globalThis.__sandbox!;

// Undoes spies such as the throwing `makeWheel`, which would otherwise break the wheel in later
// tests.
afterEach(() => jest.restoreAllMocks());

/**
 * `as const` makes these fixed-length tuples, so they can be spread as the leading arguments of
 * `mockNextResponse` and `getRequestBodies`.
 */
const createEntryRequest = ['POST', '/api/v5/contests/:contestId/entries'] as const;
const getEntryRequest = ['GET', '/api/v1/contests/:contestId/entries/:entryId'] as const;
const pricesRequest = ['POST', '/api/v1/contests/:contestId/entries/prizes'] as const;

/** Opens the review screen with two picks and loads their prices, as the bottom bar of the pick screen would. */
async function openReview() {
  vendors.setResult('locationPermission.check', 'granted');
  const scope = await pickChoices(2, 'wheels');
  renderHook(() => useGetMultiLineMultipliers(scope), {wrapper});
  await renderScreen({name: WHEELS.REVIEW_ENTRY, inputs: scope});
  // Reads the store on each call, so a test can keep the getter and see the picks disappear.
  // Missing selections count as no picks.
  const getPickedQuestions = () => Object.keys(selectPickEmSelections(scope)(store.getState()) ?? {});
  return {scope, getPickedQuestions, getPickCount: () => getPickedQuestions().length};
}

async function spinWheel() {
  const review = await openReview();
  // The whitespace after the amount keeps the pattern from matching a fee such as $50.
  await press(/^\$5\s/);
  await press('PLACE ENTRY & SPIN');
  // The second tap lands on the button that follows SKIP. It must not start another spin, so the
  // payout has to stay visible.
  await doubleTap('SKIP', {second: 'SPIN AGAIN FOR $5'});
  expect(await screen.findByText('POTENTIAL PAYOUT')).toBeOnTheScreen();
  return review;
}

test('the player can pay for a spin with a custom entry fee, and then change the fee for the next spin', async () => {
  const {getPickCount} = await openReview();
  await press('Other');
  // Half a dollar is below the $1 minimum, so the amount can't be confirmed.
  await fill('ENTRY AMOUNT:', '0.5');
  expect(await screen.findByText(/\$1 MIN/)).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: 'CHOOSE AMOUNT'})).toBeDisabled();
  await fill('ENTRY AMOUNT:', '12.5');
  await press('PLACE ENTRY & SPIN');
  await press('SKIP');
  await press('CHOOSE DIFFERENT AMOUNT');
  expect(await screen.findByRole('button', {name: 'PLACE ENTRY & SPIN'})).toBeOnTheScreen();
  // The fee is sent as a string in cents: 12.5 dollars become '1250'.
  expect(backend.getRequestBodies(...createEntryRequest)).toEqual([
    expect.objectContaining({entryFee: '1250', prizeType: 'wheels'}),
  ]);
  // Going back to choose another amount must keep the picks, or there would be nothing to spin
  // for.
  expect(getPickCount()).toBe(2);
});

test('closing the location denial modal clears the picks, so that the player cannot spin again', async () => {
  const {getPickCount} = await spinWheel();
  const openAndClose = async (name: typeof LOCATION.WHEELS_DENIED | typeof PROFILE.EDIT_USERNAME) => {
    await act(async () => openModalV2({screen: name}));
    await act(() => navigation.dismissModal(name));
  };
  // Serves as the control case: closing an unrelated modal over the result leaves both picks in
  // place.
  await openAndClose(PROFILE.EDIT_USERNAME);
  expect(getPickCount()).toBe(2);
  await openAndClose(LOCATION.WHEELS_DENIED);
  await waitFor(() => expect(getPickCount()).toBe(0));

  await press('SPIN AGAIN FOR $5');
  expect(await screen.findByText(/no longer available/)).toBeOnTheScreen();
  expect(screen.queryByText('POTENTIAL PAYOUT')).toBeNull();
  // The one request comes from `spinWheel`. The press without picks sent none.
  expect(backend.getRequestBodies(...createEntryRequest)).toHaveLength(1);
});

test('the player can try to spin again after the prices failed to load', async () => {
  const {getPickCount} = await openReview();
  await press(/^\$5\s/);
  // Both price requests fail: the first when the wheel covers the review screen, the second when the player presses
  // SPIN AGAIN.
  backend.control.mockNextResponse(...pricesRequest, {status: 500, times: 2});
  await press('PLACE ENTRY & SPIN');
  await press('SKIP');
  await press('SPIN AGAIN FOR $5');
  expect(await screen.findByText(/Sorry an error/)).toBeOnTheScreen();
  // A failed price request must not cost the player the picks, because the next press needs them.
  expect(getPickCount()).toBe(2);
  await press('SPIN AGAIN FOR $5');
  expect(await screen.findByRole('button', {name: 'SKIP'})).toBeOnTheScreen();
  // One request for the first spin and one for the successful retry. The attempt that failed to
  // load prices never got as far as paying.
  expect(backend.getRequestBodies(...createEntryRequest)).toHaveLength(2);
});

test('if the wheel has no slice for the drawn number, the player sees the previous result and a hint to check open entries', async () => {
  await spinWheel();
  // Set only after the first spin, which has to succeed to leave a previous result on the screen.
  backend.control.setBehavior({wheelNumber: 5000});
  await press('SPIN AGAIN FOR $5');
  expect(await screen.findByText(/Check open entries/)).toBeOnTheScreen();
  expect(screen.getByText('POTENTIAL PAYOUT')).toBeOnTheScreen();
});

// Each row holds a description, a way to break the wheel, and the steps that lead back to the
// review. Without a matching slice no step is needed, while a rendering failure requires pressing
// GO BACK.
test.each([
  [
    'has no slice for the drawn number',
    () => backend.control.setBehavior({wheelNumber: 5000}),
    async () => {},
  ],
  [
    'fails to render',
    () => {
      // React reports rendering errors through `console.error`, so this keeps the expected one out
      // of the test output.
      jest.spyOn(console, 'error').mockImplementation();
      jest.spyOn(makeWheel, 'makeWheel').mockImplementation(() => {
        throw new Error('No wheel');
      });
    },
    () => press('GO BACK'),
  ],
])(
  'a player who paid for a wheel that %s has to confirm the next payment',
  async (_, breakWheel, returnToReview) => {
    const {getPickCount} = await openReview();
    // Breaks only the wheel, so the payment below still goes through and the player ends up with a
    // paid entry but no spin.
    breakWheel();
    await press(/^\$5\s/);
    await press('PLACE ENTRY & SPIN');
    await returnToReview();
    expect(await screen.findByText(/Check open entries/)).toBeOnTheScreen();
    expect(getPickCount()).toBe(2);

    // This press shows the result of the entry that was already paid for. The request count
    // therefore stays at 1, and only SPIN AGAIN raises it to 2.
    await press('PLACE ENTRY & SPIN');
    expect(await screen.findByText(/successfully submitted. The wheel landed on/)).toBeOnTheScreen();
    expect(backend.getRequestBodies(...createEntryRequest)).toHaveLength(1);
    await press('SPIN AGAIN FOR $5');
    await waitFor(() => expect(backend.getRequestBodies(...createEntryRequest)).toHaveLength(2));
    await returnToReview();

    // The second entry is now the unseen one, so its result appears without a third request.
    // Closing that result ends the flow: the picks are cleared and the review closes.
    await press('PLACE ENTRY & SPIN');
    await press('CLOSE');
    await waitFor(() => expect(getPickCount()).toBe(0));
    expect(screen.queryByText('CHOOSE YOUR ENTRY AMOUNT')).toBeNull();
    expect(backend.getRequestBodies(...createEntryRequest)).toHaveLength(2);
  },
);

test('the popup, the wheel, and the banner round the payout down to whole cents', async () => {
  // With an entry fee of $1.05, the exact payout is $2.625.
  const prizeChange = {prizeData: {g1: {prizes: {wheels: {prizes: {2: {multiplier: 2.5}}}}}}};
  // 105 cents times 2.5 is 262.5 cents, so rounding down gives $2.62 where rounding to the nearest
  // cent would give $2.63. Both the created and the fetched entry carry the multiplier, so the
  // outcome doesn't depend on which of them is read.
  backend.control.mockNextResponse(...createEntryRequest, {change: {createdEntry: prizeChange}, times: 9});
  backend.control.mockNextResponse(...getEntryRequest, {change: {entry: prizeChange}, times: 9});
  await openReview();
  await press('Other');
  await fill('ENTRY AMOUNT:', '1.05');
  // A number without a slice keeps the wheel from spinning, which leads to the popup, the first of
  // the three places.
  backend.control.setBehavior({wheelNumber: 5000});
  await press('PLACE ENTRY & SPIN');
  await screen.findByText(/Check open entries/);
  await press('PLACE ENTRY & SPIN');
  expect(await screen.findByText(/on 2.5x, for a potential payout of \$2.62\./)).toBeOnTheScreen();

  // Removes the forced number so that the next two spins reach the wheel.
  backend.control.setBehavior({wheelNumber: undefined});
  await press('SPIN AGAIN FOR $1.05');
  await press('SKIP');
  // The amount may appear more than once on the result, so one match or more is enough.
  expect((await screen.findAllByText('$2.62')).length).toBeGreaterThan(0);
  await press('SPIN AGAIN FOR $1.05');
  await screen.findByRole('button', {name: 'SKIP'});
  // Leaving in the middle of the spin brings up the banner, the last of the three places.
  await act(async () => void goBack());
  expect(await screen.findByText(/on 2.5x, for a potential payout of \$2.62\./)).toBeOnTheScreen();
});

test('the pay button ignores taps right after the prices have changed', async () => {
  const {scope, getPickedQuestions} = await openReview();
  await press(/^\$5\s/);
  await screen.findByRole('button', {name: 'PLACE ENTRY & SPIN'});
  // Lets the pause after the initial load run out, so that only the price change below can hold up
  // the press.
  await act(() => sleep(slowDoubleTapTime));
  const getPrices = () => selectPickEmPrizeData(scope)(store.getState())?.wheels;
  const previousPrices = getPrices();
  for (const questionId of getPickedQuestions()) backend.control.changeOdds({questionId, factor: 0.97});
  act(() => void store.dispatch(refreshPrices(scope)));
  await waitFor(() => expect(getPrices()).not.toEqual(previousPrices));
  const changedAt = performance.now();
  await press('PLACE ENTRY & SPIN');
  // `press` takes until the button reacts, so the elapsed time shows that taps were ignored. Half
  // of the period is enough, because `waitFor` notices the change somewhat after it happened and
  // the clock starts late.
  expect(performance.now() - changedAt).toBeGreaterThan(slowDoubleTapTime / 2);
  await waitFor(() => expect(backend.getRequestBodies(...createEntryRequest)).toHaveLength(1));
});

test('an entry fee that is chosen while new prices load stays selected when the fee limits change', async () => {
  const {scope, getPickedQuestions} = await openReview();
  await screen.findByRole('button', {name: /^\$5\s/});
  // In cents, so the new maximum is $60 and the chosen $5 stays within it.
  const change = {maxEntryFeePerPrizeType: {wheels: 60_00}};
  // The delay leaves time to choose a fee before the new limit arrives.
  backend.control.mockNextResponse(...pricesRequest, {change, delay: 300, times: Infinity});
  const choiceId = selectPickEmSelections(scope)(store.getState())![getPickedQuestions()[0]!]!;
  // Changing the multiplier of a picked choice causes the prices to be loaded again.
  act(() => void store.dispatch(addChoiceMultipliers({...scope, multipliers: {[choiceId]: 9}})));
  await press(/^\$5\s/);
  const {maxEntryFee} = selectMultiLinePrizeProperties(scope)(store.getState());
  // Confirms that the fee was chosen before the new limit arrived. Otherwise the test would pass
  // without covering the overlap.
  expect(maxEntryFee).not.toBe(60_00);
  await waitFor(() =>
    expect(selectMultiLinePrizeProperties(scope)(store.getState()).maxEntryFee).toBe(60_00),
  );
  expect(await screen.findByRole('button', {name: 'PLACE ENTRY & SPIN'})).toBeOnTheScreen();
});

test('the player cannot change the entry fee while the payment is in progress', async () => {
  await openReview();
  await press(/^\$5\s/);
  // Keeps the payment pending long enough to try both other fee buttons.
  backend.control.mockNextResponse(...createEntryRequest, {delay: 500});
  await press('PLACE ENTRY & SPIN');
  await screen.findByRole('button', {name: 'PROCESSING...'});
  await press(/^\$20\s/);
  await press('Other');
  expect(screen.getByRole('button', {name: /^\$5\s/, selected: true})).toBeOnTheScreen();
  expect(await screen.findByRole('button', {name: 'SKIP'})).toBeOnTheScreen();
});

test('closing the review during the payment shows the result in a banner and clears the picks', async () => {
  const {getPickCount} = await openReview();
  await press(/^\$5\s/);
  backend.control.mockNextResponse(...createEntryRequest, {delay: 300});
  await press('PLACE ENTRY & SPIN');
  // Waits until the request has reached the backend, so that the review closes during the payment
  // and not before it.
  await waitFor(() => expect(backend.getRequestBodies(...createEntryRequest)).toHaveLength(1));
  await press('Close');
  expect(await screen.findByText(/successfully submitted. The wheel landed on/)).toBeOnTheScreen();
  await waitFor(() => expect(getPickCount()).toBe(0));
});

test('the result appears in a banner if the wheel layout arrives while the review is closing', async () => {
  const {getPickCount} = await openReview();
  await press(/^\$5\s/);
  // Bound before the spy replaces the method, so the mock can call the real one without calling
  // itself.
  const getWheelsLayout = clientBackendService.getMultiLineWheelsLayout.bind(clientBackendService);
  jest.spyOn(clientBackendService, 'getMultiLineWheelsLayout').mockImplementationOnce(async request => {
    const response = await getWheelsLayout(request);
    // Not awaited, so the layout is returned while the review is still closing.
    void navigation.dismissModal(WHEELS.REVIEW_ENTRY);
    return response;
  });
  await press('PLACE ENTRY & SPIN');
  expect(await screen.findByText(/successfully submitted. The wheel landed on/)).toBeOnTheScreen();
  expect(getPickCount()).toBe(0);
});

test.each([
  ['by going back', () => void goBack()],
  ['through a link to the lobby', goToLobby],
  ['through a notification', () => goToDeposits({resetRootToLobby: true})],
])(
  'leaving the spinning wheel %s shows the result in one banner, closes the review, and clears the picks',
  async (_, leave) => {
    const {getPickCount} = await openReview();
    await press(/^\$5\s/);
    await press('PLACE ENTRY & SPIN');
    await screen.findByRole('button', {name: 'SKIP'});
    await act(async () => leave());
    const banners = await screen.findAllByText(
      /The wheel landed on [\d.]+x, for a potential payout of \$\d+/,
    );
    // Collecting all matches and counting them catches a result that is announced twice.
    expect(banners).toHaveLength(1);
    await waitFor(() => expect(screen.queryByText('CHOOSE YOUR ENTRY AMOUNT')).toBeNull());
    expect(getPickCount()).toBe(0);
    expect(backend.getRequestBodies(...createEntryRequest)).toHaveLength(1);
  },
);

test('leaving the spinning wheel of a pending entry shows a warning instead of the result', async () => {
  backend.control.setBehavior({entryOutcome: 'pending'});
  await openReview();
  await press(/^\$5\s/);
  await press('PLACE ENTRY & SPIN');
  // Allows more than the library's default of one second, because the wheel may take longer to
  // appear for a pending entry.
  await screen.findByRole('button', {name: 'SKIP'}, {timeout: 5000});
  await act(async () => void goBack());
  // Waiting for the review to close first gives a wrong result banner the chance to appear before
  // its absence is checked.
  await waitFor(() => expect(screen.queryByText('CHOOSE YOUR ENTRY AMOUNT')).toBeNull());
  expect(screen.getAllByText(/DO NOT RE-SUBMIT/)).toHaveLength(1);
  expect(screen.queryByText(/The wheel landed on/)).toBeNull();
});

test('the wheel spins even if the app fails to fetch the status of the entry', async () => {
  // Only the status request fails. The entry itself is created, so the player has paid and should
  // still get the spin.
  backend.control.mockNextResponse(...getEntryRequest, {status: 500, times: 9});
  await openReview();
  await press(/^\$5\s/);
  await press('PLACE ENTRY & SPIN');
  expect(await screen.findByRole('button', {name: 'SKIP'}, {timeout: 5000})).toBeOnTheScreen();
});

test('the review closes without looking empty, and the picks are cleared, if the server rejects one as unavailable to the player', async () => {
  const {getPickCount} = await openReview();
  const code = ErrorCodesEnum.INVALID_PICK_SELECTIONS_USER_NOT_ELIGIBLE_FOR_QUESTION;
  backend.control.mockNextResponse(...createEntryRequest, {status: 400, body: {code, status: 400}});
  await press(/^\$5\s/);
  const dismissModal = navigation.dismissModal.bind(navigation);
  const wasEmptyWhileClosing = jest.fn();
  // Delays the real dismissal by 50 ms and records whether the review shows its empty state, ADD A
  // PICK, in the meantime. Clearing the picks before the screen has closed would make that text
  // appear.
  jest.spyOn(navigation, 'dismissModal').mockImplementationOnce(async name => {
    await sleep(50);
    wasEmptyWhileClosing(screen.queryByText('ADD A PICK') !== null);
    return dismissModal(name);
  });
  await press('PLACE ENTRY & SPIN');
  expect(await screen.findByText(/no longer available/)).toBeOnTheScreen();
  // A single `false` means that the review was dismissed through the mock once and didn't look
  // empty at that time.
  expect(wasEmptyWhileClosing.mock.calls).toEqual([[false]]);
  expect(screen.queryByText('CHOOSE YOUR ENTRY AMOUNT')).toBeNull();
  expect(getPickCount()).toBe(0);
});

test('the player can reload prices in the review after they failed to load', async () => {
  backend.control.mockNextResponse(...pricesRequest, {status: 500, times: 9});
  await openReview();
  await screen.findByRole('button', {name: 'RETRY'});
  // Drops the failures that are still queued, so that RETRY gets a normal response.
  backend.control.clearResponseMocks();
  await press('RETRY');
  await press(/^\$5\s/);
  await waitFor(() => expect(screen.getByRole('button', {name: 'PLACE ENTRY & SPIN'})).toBeEnabled());
});

test('the review of a spin offers a retry instead of entry fees while the maximum fee is below the minimum', async () => {
  // The maximum is 50 cents, below the $1 minimum, so no valid fee exists.
  const change = {maxEntryFeePerPrizeType: {wheels: 50}};
  backend.control.mockNextResponse(...pricesRequest, {change, times: 9});
  await openReview();
  expect(await screen.findByText('No Entry Amount Available')).toBeOnTheScreen();
  expect(screen.queryByText('CHOOSE YOUR ENTRY AMOUNT')).toBeNull();
  // The pattern covers both PLACE ENTRY & SPIN and CHOOSE AMOUNT, so neither way to continue may
  // be offered.
  expect(screen.queryByRole('button', {name: /ENTRY|AMOUNT/})).toBeNull();

  backend.control.clearResponseMocks();
  await press('RETRY');
  await press(/^\$5\s/);
  await waitFor(() => expect(screen.getByRole('button', {name: 'PLACE ENTRY & SPIN'})).toBeEnabled());
});

test('opening the wheel tutorial marks it as shown', async () => {
  await renderScreen({name: WHEELS.FTUE_MODAL, inputs: {contestId: 'whirlo'}});
  // Checked before CLOSE is pressed, because opening alone has to set the flag.
  expect(selectShownWheelsFTUE(store.getState())).toBe(true);
  await press('CLOSE');
  expect(screen.queryByText('Multiplier Probabilities:')).toBeNull();
});
