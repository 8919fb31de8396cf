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
import {pickChoices} from '@/testing/picks';
import {wrapper} from '@/testing/providers';
import {leaveAndReturn, fill, press, pressTwice, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

import {useGetMultiLineContest} from '../contest/useGetMultiLineContest';
import {useGetMultiLineMultipliers} from '../prices/useGetMultiLineMultipliers';

const backend = prepareBackend({signedInAs: 'ann'});
const vendors = globalThis.__sandbox!;

const creation = 'POST /api/v5/contests/:contestId/entries'.split(' ') as [string, string];
const prices = 'POST /api/v1/contests/:contestId/entries/prizes'.split(' ') as [string, string];

/** The review of so many picks, whose prices the bottom bar beneath would ask for. */
async function review(count: number, beforeOpening?: (scope: ContestScope) => unknown) {
  vendors.setResult('locationPermission.check', 'granted');
  const scope = await pickChoices(count);
  renderHook(() => useGetMultiLineMultipliers(scope), {wrapper});
  await beforeOpening?.(scope);
  await renderScreen({name: NAVIGATION_SCREENS.MULTI_LINE.REVIEW_ENTRY, inputs: scope});
  return {scope, picks: () => Object.keys(selectPickEmSelections(scope)(store.getState()) ?? {})};
}

const untilPriced = (scope: ContestScope) =>
  waitFor(() => expect(selectPickEmRawMultipliers(scope)(store.getState())).toBeDefined());

const placeEntry = () => screen.getByRole('button', {name: /PLACE ENTRY|PROCESSING/});

test('a fee within the limits pays for the entry, and the review closes', async () => {
  const reload = jest.fn();
  internalEventEmitter.on('multiLineEntrySubmitted', reload);
  const {picks} = await review(3);
  await press('$10');
  await fill('ENTRY AMOUNT:', '0,50');
  expect(await screen.findByText('$1 MIN ENTRY:')).toBeOnTheScreen();
  expect(placeEntry()).toBeDisabled();

  await fill('ENTRY AMOUNT:', '12,5');
  await press('PLACE ENTRY');
  expect(await screen.findByText(/successfully submitted/)).toBeOnTheScreen();
  expect(screen.queryByText('REVIEW ENTRY')).toBeNull();
  expect(backend.getRequestBodies(...creation)).toEqual([
    expect.objectContaining({entryFee: '1250', prizeType: 'default'}),
  ]);
  expect(picks()).toEqual([]);
  expect(reload).toHaveBeenCalledTimes(1);
  internalEventEmitter.off('multiLineEntrySubmitted', reload);
  await waitFor(() => expect(selectUserBalance(store.getState())?.currentBalance).toBe(237_50));
});

test.each([
  ['no', null],
  // What a player had left of a limit that was lowered since.
  ['a negative', {default: -20_00}],
])('%s highest fee allows none, and the page says so until another try brings one', async (_, fees) => {
  backend.control.mockNextResponse(...prices, {change: {maxEntryFeePerPrizeType: fees}, times: 3});
  await review(3);
  expect(await screen.findByText('No Entry Amount Available')).toBeOnTheScreen();
  expect(screen.queryByLabelText('ENTRY AMOUNT:')).toBeNull();
  expect(placeEntry()).toBeDisabled();

  backend.control.clearResponseMocks();
  await press('RETRY');
  await press('$10');
  await waitFor(() => expect(placeEntry()).toBeEnabled());
  expect(screen.queryByText('No Entry Amount Available')).toBeNull();
});

test('a review that gets no answer about the highest fee can ask again, though the prices are known', async () => {
  await review(3, async scope => {
    await untilPriced(scope);
    backend.control.mockNextResponse(...prices, {drop: true, times: 10});
  });
  expect(await screen.findByText('Error Loading Entry')).toBeOnTheScreen();

  backend.control.clearResponseMocks();
  await press('RETRY');
  await press('$10');
  await waitFor(() => expect(placeEntry()).toBeEnabled());
});

test('a review that is opened again knows the highest fee, also while it asks for it in vain', async () => {
  const {scope} = await review(3);
  await screen.findByRole('button', {name: '$10'});
  const asked = () => backend.getRequestBodies(...prices).length;
  const before = asked();
  await press('Close');
  // The bar asks for the prices alone.
  await waitFor(() => expect(asked()).toBe(before + 1));
  await act(() => sleep(300));

  backend.control.mockNextResponse(...prices, {drop: true, times: 10});
  openModalV2({screen: NAVIGATION_SCREENS.MULTI_LINE.REVIEW_ENTRY, inputs: scope});
  await waitFor(() => expect(asked()).toBeGreaterThan(before + 2));
  await act(() => sleep(300));
  expect(screen.queryByText('Error Loading Entry')).toBeNull();
  await press('$10');
  await waitFor(() => expect(placeEntry()).toBeEnabled());
});

test('an amount is held against the limits of its own picks, which come later than their prices', async () => {
  await review(3, async scope => {
    await untilPriced(scope);
    backend.control.mockNextResponse(...prices, {
      delay: 500,
      change: {maxEntryFeePerPrizeType: {default: 15_00}},
    });
  });
  // What will stand there keeps its place.
  expect(screen.getByText('$10', {includeHiddenElements: true})).toBeOnTheScreen();
  await fill('ENTRY AMOUNT:', '50');
  expect(await screen.findByText('$15 MAX ENTRY:')).toBeOnTheScreen();
  expect(placeEntry()).toBeDisabled();

  backend.control.mockNextResponse(...prices, {delay: 500});
  await press('Remove pick');
  await fill('ENTRY AMOUNT:', '60');
  expect(screen.getByLabelText('ENTRY AMOUNT:')).toHaveDisplayValue('60');
  expect(screen.queryByText('$15 MAX ENTRY:')).toBeNull();
  await waitFor(() => expect(placeEntry()).toBeEnabled());
});

test('who closes the review and opens it again finds the entry still on its way', async () => {
  const {scope} = await review(3);
  backend.control.mockNextResponse(...creation, {delay: 1500});
  await press('$20');
  await press('PLACE ENTRY');
  await waitFor(() => expect(backend.getRequestBodies(...creation)).toHaveLength(1));
  await press('Close');
  await waitFor(() => expect(screen.queryByText('REVIEW ENTRY')).toBeNull());

  openModalV2({screen: NAVIGATION_SCREENS.MULTI_LINE.REVIEW_ENTRY, inputs: scope});
  await press('$10');
  expect(screen.getByRole('button', {name: 'PROCESSING...'})).toBeDisabled();
  expect(await screen.findByText(/successfully submitted/)).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('REVIEW ENTRY')).toBeNull());
  expect(backend.getRequestBodies(...creation)).toHaveLength(1);
});

test('who closes the review while their place is looked for takes the press back', async () => {
  let tell!: (place: object) => void;
  vendors.setResult('xpoint.liteCheck', new Promise(resolve => (tell = resolve)));
  const {picks} = await review(3);
  await press('$20');
  await press('PLACE ENTRY');
  // The first was for the review itself.
  await waitFor(() => expect(vendors.getCalls('xpoint.liteCheck')).toHaveLength(2));
  await press('Close');
  await waitFor(() => expect(screen.queryByText('REVIEW ENTRY')).toBeNull());
  tell({status: 'ALLOWED', errors: [], jwt: ''});
  await act(() => sleep(300));
  expect(backend.getRequestBodies(...creation)).toEqual([]);
  expect(picks()).toHaveLength(3);
});

test('what is being paid for stays as it is', async () => {
  const {scope, picks} = await review(3);
  const before = selectPickEmSelections(scope)(store.getState());
  await press('$20');
  backend.control.mockNextResponse(...creation, {delay: 1500});
  await press('PLACE ENTRY');
  await screen.findByRole('button', {name: 'PROCESSING...'});
  for (const name of ['$10', 'Remove pick', /^Under/, /^CLEAR\s/]) {
    await press(name);
    // Else a screen reader would still press it.
    expect(screen.getAllByRole('button', {name})[0]).toBeDisabled();
  }
  await act(async () => void fireEvent.press(screen.getAllByRole('radio', {checked: false})[0]!));
  expect(selectPickEmSelections(scope)(store.getState())).toEqual(before);
  backend.control.mockNextResponse(...prices, {change: {maxEntryFeePerPrizeType: {default: 15_00}}});
  act(() => void store.dispatch(refreshPrices(scope)));
  await waitFor(() => expect(screen.queryByRole('button', {name: '$50'})).toBeNull());
  expect(screen.getByLabelText('ENTRY AMOUNT:')).toHaveDisplayValue('20');
  expect(screen.queryByText('$15 MAX ENTRY:')).toBeNull();
  expect(await screen.findByText(/successfully submitted/)).toBeOnTheScreen();
  expect(picks()).toEqual([]);
  expect(backend.getRequestBodies(...creation)).toEqual([expect.objectContaining({prizeType: 'default'})]);
});

test('who pays is not told to try again when new prices fail to load', async () => {
  const {scope} = await review(3);
  await press('$20');
  backend.control.mockNextResponse(...creation, {delay: 1500});
  await press('PLACE ENTRY');
  await waitFor(() => expect(backend.getRequestBodies(...creation)).toHaveLength(1));
  const asked = backend.getRequestBodies(...prices).length;
  backend.control.mockNextResponse(...prices, {status: 500, times: 9});
  // What moved odds do.
  act(() => void store.dispatch(refreshPrices(scope)));
  await waitFor(() => expect(backend.getRequestBodies(...prices).length).toBeGreaterThan(asked));
  await act(() => sleep(300));
  expect(screen.queryByRole('button', {name: 'RETRY'})).toBeNull();
  expect(await screen.findByText(/successfully submitted/)).toBeOnTheScreen();
});

test('a refusal says why and keeps the picks', async () => {
  const {picks} = await review(2);
  await press('$20');
  backend.control.mockNextResponse(...creation, {status: 400, body: {code: 'contest.195', status: 400}});
  await press('PLACE ENTRY');
  expect(await screen.findByText(/odds movement/)).toBeOnTheScreen();
  expect(picks()).toHaveLength(2);
  await waitFor(() => expect(placeEntry()).toBeEnabled());
});

test('prices that fail to load can be asked for again', async () => {
  backend.control.mockNextResponse(...prices, {status: 500, times: Infinity});
  await review(3);
  await screen.findByRole('button', {name: 'RETRY'});
  backend.control.clearResponseMocks();
  await press('RETRY');
  await press('$20');
  await waitFor(() => expect(placeEntry()).toBeEnabled());
});

test('until the prices are there, nothing is said about them', async () => {
  backend.control.mockNextResponse(...prices, {delay: 1000, times: 2});
  await review(3);
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  expect(screen.queryByText('Entry multiple too low')).toBeNull();
  expect(screen.queryByRole('button', {name: 'ADD A PICK'})).toBeNull();
  expect(await screen.findAllByText(/3 Correct/)).toHaveLength(2);
});

test('without its last pick there is nothing left to review', async () => {
  const {picks} = await review(2);
  await pressTwice('Remove pick', {second: 'Remove pick'});
  expect(await screen.findByText('Minimum of\n2 picks required')).toBeOnTheScreen();
  expect(picks()).toHaveLength(1);
  await act(() => sleep(350));
  await press('Remove pick');
  await waitFor(() => expect(screen.queryByText('REVIEW ENTRY')).toBeNull());
  await act(async () => {});
  expect(picks()).toEqual([]);
});

test('a fee is chosen for one way to be paid, and not kept for the way back to it', async () => {
  await review(3);
  await press('$20');
  await waitFor(() => expect(placeEntry()).toBeEnabled());
  for (const prizeType of ['Coverage', 'Standard']) {
    const box = screen.getByRole('radio', {name: prizeType});
    await act(async () => void fireEvent.press(box));
    await waitFor(() => expect(placeEntry()).toBeDisabled());
    expect(screen.getByLabelText('ENTRY AMOUNT:')).toHaveDisplayValue('');
  }
});

test('moved odds empty a fee that was chosen for others, not one that is being typed or that is for them, and take no press at once', async () => {
  const {scope, picks} = await review(3);
  const fee = () => screen.getByLabelText('ENTRY AMOUNT:');
  const shown = () => selectPickEmRawMultipliers(scope)(store.getState());
  const moveOdds = async (meanwhile = async () => {}) => {
    const before = shown();
    backend.control.changeOdds({questionId: picks()[0]!, factor: 1.1});
    backend.control.mockNextResponse(...prices, {delay: 300});
    act(() => void store.dispatch(refreshPrices(scope)));
    await meanwhile();
    await waitFor(() => expect(shown()).not.toEqual(before));
  };
  await fill('ENTRY AMOUNT:', '2');
  await moveOdds();
  expect(fee()).toHaveDisplayValue('2');
  await act(async () => void fireEvent(fee(), 'blur'));
  await moveOdds();
  expect(fee()).toHaveDisplayValue('');
  await moveOdds(() => press('$20'));
  expect(fee()).toHaveDisplayValue('20');
  await waitFor(() => expect(placeEntry()).toBeEnabled());

  // Those that are on their way turn out to be the same: it is for these, and goes with them.
  backend.control.mockNextResponse(...prices, {delay: 500});
  act(() => void store.dispatch(refreshPrices(scope)));
  await press('$10');
  await waitFor(() => expect(selectQuoteState(scope)(store.getState())).toBe('current'));
  expect(fee()).toHaveDisplayValue('10');
  await moveOdds();
  expect(fee()).toHaveDisplayValue('');

  await fill('ENTRY AMOUNT:', '2');
  await waitFor(() => expect(placeEntry()).toBeEnabled());
  const prize = selectPickEmPrizeData(scope)(store.getState())!.default!;
  const prizeData = {default: {...prize, maxMultiple: 3}};
  act(() => void store.dispatch(addPrizeData({...scope, prizeData, rawMultipliers: shown()})));
  // The finger was on its way before the new prices came.
  await userEvent.press(placeEntry());
  expect(placeEntry()).toBeEnabled();
});

test('a fee that is chosen while odds are seen to have moved, and their prices are not, is for these', async () => {
  const {scope, picks} = await review(3);
  const [questionId = ''] = picks();
  const before = selectPickEmRawMultipliers(scope)(store.getState());
  const choiceId = selectPickEmSelections(scope)(store.getState())![questionId]!;
  backend.control.changeOdds({questionId, factor: 1.1});
  backend.control.mockNextResponse(...prices, {delay: 300});
  act(() => void store.dispatch(addChoiceMultipliers({...scope, multipliers: {[choiceId]: 9}})));
  await press('$20');
  await waitFor(() => expect(selectPickEmRawMultipliers(scope)(store.getState())).not.toEqual(before));
  expect(screen.getByLabelText('ENTRY AMOUNT:')).toHaveDisplayValue('20');
});

test('a fee that is typed for one way to be paid and taken along is gone for good with the next', async () => {
  await review(3);
  const fee = () => screen.getByLabelText('ENTRY AMOUNT:');
  const choosePrizeType = (name: string) =>
    act(async () => void fireEvent.press(screen.getByRole('radio', {name})));
  await screen.findAllByText(/3 Correct/);
  await fill('ENTRY AMOUNT:', '2');
  await choosePrizeType('Coverage');
  expect(fee()).toHaveDisplayValue('2');
  await act(async () => void fireEvent(fee(), 'blur'));
  await choosePrizeType('Standard');
  expect(placeEntry()).toBeDisabled();
  expect(fee()).toHaveDisplayValue('');
});

test('a fee that is typed where only one is allowed stays in sight when others are', async () => {
  const only = {default: 500, flex: 500};
  const change = {minEntryFeePerPrizeType: only, maxEntryFeePerPrizeType: only};
  backend.control.mockNextResponse(...prices, {change, times: Infinity});
  const {scope} = await review(3);
  const fee = () => screen.getByLabelText('ENTRY AMOUNT:');
  await waitFor(() => expect(fee()).toHaveDisplayValue('5'));
  await fill('ENTRY AMOUNT:', '5');
  backend.control.clearResponseMocks();
  act(() => void store.dispatch(refreshPrices(scope)));
  await screen.findByRole('button', {name: '$20'});
  await waitFor(() => expect(placeEntry()).toBeEnabled());
  expect(fee()).toHaveDisplayValue('5');
});

test('a pick stays on its line, though the contest offers others by now', async () => {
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
  await review(3);
  expect(screen.getByText(new RegExp(`^${lines[primaryLineIndex]!.value} `))).toBeOnTheScreen();
});

test('nobody waits for the prices of picks that have none', async () => {
  const {scope, picks} = await review(2);
  const [pricedPick] = picks();
  const choiceId = selectPickEmSelections(scope)(store.getState())![pricedPick!]!;
  await act(async () => void store.dispatch(clearChoiceMultipliers({...scope, choiceId})));
  await waitFor(() => expect(screen.queryByLabelText('Loading')).toBeNull());
  expect(screen.getByText('Entry multiple too low')).toBeOnTheScreen();
});

test('who comes back is held to the limit that they have set elsewhere, and keeps what they see until it is read', async () => {
  await review(3);
  await screen.findByRole('button', {name: '$50'});
  await fill('ENTRY AMOUNT:', '20');
  backend.world.accounts.findByUsername('Ann')!.limits.entryFee = 2000;
  backend.control.mockNextResponse(...prices, {drop: true, times: 2});
  leaveAndReturn();
  await waitFor(() => expect(screen.queryByRole('button', {name: '$50'})).toBeNull());
  expect(screen.getByRole('button', {name: '$20'})).toBeOnTheScreen();
});

test('a fee above the limit that was set elsewhere is refused once, and then not offered any more', async () => {
  await review(3);
  await press('$50');
  backend.world.accounts.findByUsername('Ann')!.limits.entryFee = 2000;
  await press('PLACE ENTRY');
  expect(await screen.findByText(/reached your contest limit/)).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByRole('button', {name: '$50'})).toBeNull());
});
