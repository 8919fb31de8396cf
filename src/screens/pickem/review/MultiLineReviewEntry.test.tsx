import {act, fireEvent, renderHook, screen, userEvent, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2} from '@/navigation';
import {internalEventEmitter} from '@/realtime';
import {
  selectPickEmPrizeData,
  selectPickEmRawMultipliers,
  selectPickEmSelections,
  selectQuoteState,
  selectUserBalance,
  store,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {addChoiceMultipliers, addPrizeData, clearChoiceMultipliers, refreshPrices} from '@/store/pickEm';
import {prepareBackend} from '@/testing/backend';
import {pickChoices} from '@/testing/pickChoices';
import {wrapper} from '@/testing/providers';
import {leaveAppAndReturn, fill, press, doubleTap, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

import {useGetMultiLineContest} from '../contest/useGetMultiLineContest';
import {useGetMultiLineMultipliers} from '../prices/useGetMultiLineMultipliers';

const backend = prepareBackend({signedInAs: 'ann'});
const vendors = globalThis.__sandbox!;

const entriesRoute = ['POST', '/api/v5/contests/:contestId/entries'] as const;
const pricesRoute = ['POST', '/api/v1/contests/:contestId/entries/prizes'] as const;

/**
 * Picks `count` choices and opens the review. `useGetMultiLineMultipliers` requests the prices, as the bottom bar does
 * in the app.
 */
async function openReview(count: number, beforeOpening?: (scope: ContestScope) => unknown) {
  vendors.setResult('locationPermission.check', 'granted');
  const scope = await pickChoices(count);
  renderHook(() => useGetMultiLineMultipliers(scope), {wrapper});
  await beforeOpening?.(scope);
  await renderScreen({name: NAVIGATION_SCREENS.MULTI_LINE.REVIEW_ENTRY, inputs: scope});
  const getPickedIds = () => Object.keys(selectPickEmSelections(scope)(store.getState()) ?? {});
  return {scope, getPickedIds};
}

const waitForPrices = (scope: ContestScope) =>
  waitFor(() => expect(selectPickEmRawMultipliers(scope)(store.getState())).toBeDefined());

const getPlaceEntryButton = () => screen.getByRole('button', {name: /PLACE ENTRY|PROCESSING/});

test('the review submits an entry with a valid fee, closes, and clears the picks', async () => {
  const reload = jest.fn();
  internalEventEmitter.on('multiLineEntrySubmitted', reload);
  const {getPickedIds} = await openReview(3);
  await press('$10');
  await fill('ENTRY AMOUNT:', '0,50');
  expect(await screen.findByText('$1 MIN ENTRY:')).toBeOnTheScreen();
  expect(getPlaceEntryButton()).toBeDisabled();

  await fill('ENTRY AMOUNT:', '12,5');
  await press('PLACE ENTRY');
  expect(await screen.findByText(/successfully submitted/)).toBeOnTheScreen();
  expect(screen.queryByText('REVIEW ENTRY')).toBeNull();
  expect(backend.getRequestBodies(...entriesRoute)).toEqual([
    expect.objectContaining({entryFee: '1250', prizeType: 'default'}),
  ]);
  expect(getPickedIds()).toEqual([]);
  expect(reload).toHaveBeenCalledTimes(1);
  internalEventEmitter.off('multiLineEntrySubmitted', reload);
  await waitFor(() => expect(selectUserBalance(store.getState())?.currentBalance).toBe(237_50));
});

test.each([
  ['missing', null],
  // The backend sends the remaining amount. It's negative if the player has already spent more than a newly lowered
  // limit.
  ['negative', {default: -20_00}],
  ['below the minimum', {default: 50}],
])('the review offers a retry instead of the fee input while the maximum fee is %s', async (_, fees) => {
  backend.control.mockNextResponse(...pricesRoute, {change: {maxEntryFeePerPrizeType: fees}, times: 3});
  await openReview(3);
  expect(await screen.findByText('No Entry Amount Available')).toBeOnTheScreen();
  expect(screen.queryByLabelText('ENTRY AMOUNT:')).toBeNull();
  expect(getPlaceEntryButton()).toBeDisabled();

  backend.control.clearResponseMocks();
  await press('RETRY');
  await press('$10');
  await waitFor(() => expect(getPlaceEntryButton()).toBeEnabled());
  expect(screen.queryByText('No Entry Amount Available')).toBeNull();
});

test('the player can reload the fee limits if they fail to load after the prices', async () => {
  await openReview(3, async scope => {
    await waitForPrices(scope);
    backend.control.mockNextResponse(...pricesRoute, {drop: true, times: 10});
  });
  expect(await screen.findByText('Error Loading Entry')).toBeOnTheScreen();

  backend.control.clearResponseMocks();
  await press('RETRY');
  await press('$10');
  await waitFor(() => expect(getPlaceEntryButton()).toBeEnabled());
});

test('a reopened review uses the previous fee limits if refreshing them fails', async () => {
  const {scope} = await openReview(3);
  await screen.findByRole('button', {name: '$10'});
  const countPriceRequests = () => backend.getRequestBodies(...pricesRoute).length;
  const initialCount = countPriceRequests();
  await press('Close');
  // The bottom bar refreshes the prices, but not the fee limits.
  await waitFor(() => expect(countPriceRequests()).toBe(initialCount + 1));
  await act(() => sleep(300));

  backend.control.mockNextResponse(...pricesRoute, {drop: true, times: 10});
  openModalV2({screen: NAVIGATION_SCREENS.MULTI_LINE.REVIEW_ENTRY, inputs: scope});
  await waitFor(() => expect(countPriceRequests()).toBeGreaterThan(initialCount + 2));
  await act(() => sleep(300));
  expect(screen.queryByText('Error Loading Entry')).toBeNull();
  await press('$10');
  await waitFor(() => expect(getPlaceEntryButton()).toBeEnabled());
});

test('the review checks the fee only against the limits for the current picks', async () => {
  await openReview(3, async scope => {
    await waitForPrices(scope);
    backend.control.mockNextResponse(...pricesRoute, {
      delay: 500,
      change: {maxEntryFeePerPrizeType: {default: 15_00}},
    });
  });
  // The buttons for preset fees are invisible until the limits are loaded, but already take up space.
  expect(screen.getByText('$10', {includeHiddenElements: true})).toBeOnTheScreen();
  await fill('ENTRY AMOUNT:', '50');
  expect(await screen.findByText('$15 MAX ENTRY:')).toBeOnTheScreen();
  expect(getPlaceEntryButton()).toBeDisabled();

  backend.control.mockNextResponse(...pricesRoute, {delay: 500});
  await press('Remove pick');
  await fill('ENTRY AMOUNT:', '60');
  expect(screen.getByLabelText('ENTRY AMOUNT:')).toHaveDisplayValue('60');
  expect(screen.queryByText('$15 MAX ENTRY:')).toBeNull();
  await waitFor(() => expect(getPlaceEntryButton()).toBeEnabled());
});

test('a review that is reopened during a submission shows the entry as processing', async () => {
  const {scope} = await openReview(3);
  backend.control.mockNextResponse(...entriesRoute, {delay: 1500});
  await press('$20');
  await press('PLACE ENTRY');
  await waitFor(() => expect(backend.getRequestBodies(...entriesRoute)).toHaveLength(1));
  await press('Close');
  await waitFor(() => expect(screen.queryByText('REVIEW ENTRY')).toBeNull());

  openModalV2({screen: NAVIGATION_SCREENS.MULTI_LINE.REVIEW_ENTRY, inputs: scope});
  await press('$10');
  expect(screen.getByRole('button', {name: 'PROCESSING...'})).toBeDisabled();
  expect(await screen.findByText(/successfully submitted/)).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('REVIEW ENTRY')).toBeNull());
  expect(backend.getRequestBodies(...entriesRoute)).toHaveLength(1);
});

test('closing the review during the location check cancels the submission and keeps the picks', async () => {
  let finishLocationCheck!: (result: object) => void;
  vendors.setResult('xpoint.liteCheck', new Promise(resolve => (finishLocationCheck = resolve)));
  const {getPickedIds} = await openReview(3);
  await press('$20');
  await press('PLACE ENTRY');
  // The first of the two location checks ran when the review opened.
  await waitFor(() => expect(vendors.getCalls('xpoint.liteCheck')).toHaveLength(2));
  await press('Close');
  await waitFor(() => expect(screen.queryByText('REVIEW ENTRY')).toBeNull());
  finishLocationCheck({status: 'ALLOWED', errors: [], jwt: ''});
  await act(() => sleep(300));
  expect(backend.getRequestBodies(...entriesRoute)).toEqual([]);
  expect(getPickedIds()).toHaveLength(3);
});

test("the player can't change the picks, the fee, or the prize type during a submission", async () => {
  const {scope, getPickedIds} = await openReview(3);
  const submittedPicks = selectPickEmSelections(scope)(store.getState());
  await press('$20');
  backend.control.mockNextResponse(...entriesRoute, {delay: 1500});
  await press('PLACE ENTRY');
  await screen.findByRole('button', {name: 'PROCESSING...'});
  for (const name of ['$10', 'Remove pick', /^Under/, /^CLEAR\s/]) {
    await press(name);
    // Screen readers can press a button unless it's disabled.
    expect(screen.getAllByRole('button', {name})[0]).toBeDisabled();
  }
  await act(async () => void fireEvent.press(screen.getAllByRole('radio', {checked: false})[0]!));
  expect(selectPickEmSelections(scope)(store.getState())).toEqual(submittedPicks);
  backend.control.mockNextResponse(...pricesRoute, {change: {maxEntryFeePerPrizeType: {default: 15_00}}});
  act(() => void store.dispatch(refreshPrices(scope)));
  await waitFor(() => expect(screen.queryByRole('button', {name: '$50'})).toBeNull());
  expect(screen.getByLabelText('ENTRY AMOUNT:')).toHaveDisplayValue('20');
  expect(screen.queryByText('$15 MAX ENTRY:')).toBeNull();
  expect(await screen.findByText(/successfully submitted/)).toBeOnTheScreen();
  expect(getPickedIds()).toEqual([]);
  expect(backend.getRequestBodies(...entriesRoute)).toEqual([
    expect.objectContaining({prizeType: 'default'}),
  ]);
});

test("the review doesn't offer a retry if refreshing the prices fails during a submission", async () => {
  const {scope} = await openReview(3);
  await press('$20');
  backend.control.mockNextResponse(...entriesRoute, {delay: 1500});
  await press('PLACE ENTRY');
  await waitFor(() => expect(backend.getRequestBodies(...entriesRoute)).toHaveLength(1));
  const requestCount = backend.getRequestBodies(...pricesRoute).length;
  backend.control.mockNextResponse(...pricesRoute, {status: 500, times: 9});
  // Refreshes the prices, as a change in odds would.
  act(() => void store.dispatch(refreshPrices(scope)));
  await waitFor(() => expect(backend.getRequestBodies(...pricesRoute).length).toBeGreaterThan(requestCount));
  await act(() => sleep(300));
  expect(screen.queryByRole('button', {name: 'RETRY'})).toBeNull();
  expect(await screen.findByText(/successfully submitted/)).toBeOnTheScreen();
});

test('a rejected entry shows the reason and keeps the picks', async () => {
  const {getPickedIds} = await openReview(2);
  await press('$20');
  backend.control.mockNextResponse(...entriesRoute, {status: 400, body: {code: 'contest.195', status: 400}});
  await press('PLACE ENTRY');
  expect(await screen.findByText(/odds movement/)).toBeOnTheScreen();
  expect(getPickedIds()).toHaveLength(2);
  await waitFor(() => expect(getPlaceEntryButton()).toBeEnabled());
});

test('the player can retry if the prices fail to load', async () => {
  backend.control.mockNextResponse(...pricesRoute, {status: 500, times: Infinity});
  await openReview(3);
  await screen.findByRole('button', {name: 'RETRY'});
  backend.control.clearResponseMocks();
  await press('RETRY');
  await press('$20');
  await waitFor(() => expect(getPlaceEntryButton()).toBeEnabled());
});

test("the review doesn't report missing payouts while the prices are loading", async () => {
  backend.control.mockNextResponse(...pricesRoute, {delay: 1000, times: 2});
  await openReview(3);
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  expect(screen.queryByText('Entry multiple too low')).toBeNull();
  expect(screen.queryByRole('button', {name: 'ADD A PICK'})).toBeNull();
  expect(await screen.findAllByText(/3 Correct/)).toHaveLength(2);
});

test('a double tap removes only one pick, and removing the last pick closes the review', async () => {
  const {getPickedIds} = await openReview(2);
  await doubleTap('Remove pick', {second: 'Remove pick'});
  expect(await screen.findByText('Minimum of\n2 picks required')).toBeOnTheScreen();
  expect(getPickedIds()).toHaveLength(1);
  await act(() => sleep(350));
  await press('Remove pick');
  await waitFor(() => expect(screen.queryByText('REVIEW ENTRY')).toBeNull());
  await act(async () => {});
  expect(getPickedIds()).toEqual([]);
});

test("changing the prize type clears the selected fee, and changing back doesn't restore it", async () => {
  await openReview(3);
  await press('$20');
  await waitFor(() => expect(getPlaceEntryButton()).toBeEnabled());
  for (const prizeType of ['Coverage', 'Standard']) {
    const box = screen.getByRole('radio', {name: prizeType});
    await act(async () => void fireEvent.press(box));
    await waitFor(() => expect(getPlaceEntryButton()).toBeDisabled());
    expect(screen.getByLabelText('ENTRY AMOUNT:')).toHaveDisplayValue('');
  }
});

test('changed odds clear the selected fee, and the pay button ignores taps right after the payouts change', async () => {
  const {scope, getPickedIds} = await openReview(3);
  const getFeeInput = () => screen.getByLabelText('ENTRY AMOUNT:');
  const getPrices = () => selectPickEmRawMultipliers(scope)(store.getState());
  const changeOdds = async (actBeforePricesArrive = async () => {}) => {
    const previousPrices = getPrices();
    backend.control.changeOdds({questionId: getPickedIds()[0]!, factor: 1.1});
    backend.control.mockNextResponse(...pricesRoute, {delay: 300});
    act(() => void store.dispatch(refreshPrices(scope)));
    await actBeforePricesArrive();
    await waitFor(() => expect(getPrices()).not.toEqual(previousPrices));
  };
  await fill('ENTRY AMOUNT:', '2');
  await changeOdds();
  expect(getFeeInput()).toHaveDisplayValue('2');
  await act(async () => void fireEvent(getFeeInput(), 'blur'));
  await changeOdds();
  expect(getFeeInput()).toHaveDisplayValue('');
  await changeOdds(() => press('$20'));
  expect(getFeeInput()).toHaveDisplayValue('20');
  await waitFor(() => expect(getPlaceEntryButton()).toBeEnabled());

  // A refresh without changes keeps a fee that was chosen in the meantime. The next change clears it.
  backend.control.mockNextResponse(...pricesRoute, {delay: 500});
  act(() => void store.dispatch(refreshPrices(scope)));
  await press('$10');
  await waitFor(() => expect(selectQuoteState(scope)(store.getState())).toBe('current'));
  expect(getFeeInput()).toHaveDisplayValue('10');
  await changeOdds();
  expect(getFeeInput()).toHaveDisplayValue('');

  await fill('ENTRY AMOUNT:', '2');
  await waitFor(() => expect(getPlaceEntryButton()).toBeEnabled());
  const prize = selectPickEmPrizeData(scope)(store.getState())!.default!;
  const prizeData = {default: {...prize, maxMultiple: 3}};
  act(() => void store.dispatch(addPrizeData({...scope, prizeData, rawMultipliers: getPrices()})));
  // The payouts have just changed, so the button ignores this tap.
  await userEvent.press(getPlaceEntryButton());
  expect(getPlaceEntryButton()).toBeEnabled();
});

test('a fee that is chosen after the odds change stays selected when the new payouts arrive', async () => {
  const {scope, getPickedIds} = await openReview(3);
  const [questionId = ''] = getPickedIds();
  const previousPrices = selectPickEmRawMultipliers(scope)(store.getState());
  const choiceId = selectPickEmSelections(scope)(store.getState())![questionId]!;
  backend.control.changeOdds({questionId, factor: 1.1});
  backend.control.mockNextResponse(...pricesRoute, {delay: 300});
  act(() => void store.dispatch(addChoiceMultipliers({...scope, multipliers: {[choiceId]: 9}})));
  await press('$20');
  await waitFor(() =>
    expect(selectPickEmRawMultipliers(scope)(store.getState())).not.toEqual(previousPrices),
  );
  expect(screen.getByLabelText('ENTRY AMOUNT:')).toHaveDisplayValue('20');
});

test('changing the prize type clears a typed fee only if the field has lost focus', async () => {
  await openReview(3);
  const getFeeInput = () => screen.getByLabelText('ENTRY AMOUNT:');
  const choosePrizeType = (name: string) =>
    act(async () => void fireEvent.press(screen.getByRole('radio', {name})));
  await screen.findAllByText(/3 Correct/);
  await fill('ENTRY AMOUNT:', '2');
  await choosePrizeType('Coverage');
  expect(getFeeInput()).toHaveDisplayValue('2');
  await act(async () => void fireEvent(getFeeInput(), 'blur'));
  await choosePrizeType('Standard');
  expect(getPlaceEntryButton()).toBeDisabled();
  expect(getFeeInput()).toHaveDisplayValue('');
});

test('a typed fee stays in the field when the server starts to allow other fees', async () => {
  const onlyAllowedFee = {default: 500, flex: 500};
  const change = {minEntryFeePerPrizeType: onlyAllowedFee, maxEntryFeePerPrizeType: onlyAllowedFee};
  backend.control.mockNextResponse(...pricesRoute, {change, times: Infinity});
  const {scope} = await openReview(3);
  const getFeeInput = () => screen.getByLabelText('ENTRY AMOUNT:');
  await waitFor(() => expect(getFeeInput()).toHaveDisplayValue('5'));
  await fill('ENTRY AMOUNT:', '5');
  backend.control.clearResponseMocks();
  act(() => void store.dispatch(refreshPrices(scope)));
  await screen.findByRole('button', {name: '$20'});
  await waitFor(() => expect(getPlaceEntryButton()).toBeEnabled());
  expect(getFeeInput()).toHaveDisplayValue('5');
});

test('the review shows the picked line even if the contest now offers other lines', async () => {
  const scope = await pickChoices(3);
  const [questionId = ''] = Object.keys(selectPickEmSelections(scope)(store.getState())!);
  const question = backend.world.questions.find(questionId)!;
  const {lines, primaryLineIndex} = question;
  question.lines = lines.map(({value, choices: [choice]}) => ({
    value: value + 1,
    choices: [{...choice!, id: `${questionId}-${value + 1}`}],
  }));
  const {result} = renderHook(() => useGetMultiLineContest(scope), {wrapper});
  await act(() => result.current.fetchContest({setTab: false}));
  question.lines = lines;
  await openReview(3);
  expect(screen.getByText(new RegExp(`^${lines[primaryLineIndex]!.value} `))).toBeOnTheScreen();
});

test('the review reports a missing payout instead of showing a loading indicator if a pick has no odds', async () => {
  const {scope, getPickedIds} = await openReview(2);
  const [pickWithoutOdds] = getPickedIds();
  const choiceId = selectPickEmSelections(scope)(store.getState())![pickWithoutOdds!]!;
  await act(async () => void store.dispatch(clearChoiceMultipliers({...scope, choiceId})));
  await waitFor(() => expect(screen.queryByLabelText('Loading')).toBeNull());
  expect(screen.getByText('Entry multiple too low')).toBeOnTheScreen();
});

test('the review applies a lowered fee limit when the player returns to the app, even if the first requests fail', async () => {
  await openReview(3);
  await screen.findByRole('button', {name: '$50'});
  await fill('ENTRY AMOUNT:', '20');
  backend.world.accounts.findByUsername('Ann')!.limits.entryFee = 2000;
  backend.control.mockNextResponse(...pricesRoute, {drop: true, times: 2});
  leaveAppAndReturn();
  await waitFor(() => expect(screen.queryByRole('button', {name: '$50'})).toBeNull());
  expect(screen.getByRole('button', {name: '$20'})).toBeOnTheScreen();
});

test('preset fees above the limit disappear after the server rejects an entry that exceeds it', async () => {
  await openReview(3);
  await press('$50');
  backend.world.accounts.findByUsername('Ann')!.limits.entryFee = 2000;
  await press('PLACE ENTRY');
  expect(await screen.findByText(/reached your contest limit/)).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByRole('button', {name: '$50'})).toBeNull());
});
