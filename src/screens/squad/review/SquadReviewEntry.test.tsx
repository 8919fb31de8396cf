import {act, fireEvent, renderHook, screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {sseEventEmitter} from '@/realtime';
import {contestService} from '@/services/ContestService';
import type {SquadThreshold} from '@/services/records';
import {selectSquadSelections, selectUserBalance, store} from '@/store';
import {removeSelection} from '@/store/squad';
import {prepareBackend} from '@/testing/backend';
import {draftSquad} from '@/testing/picks';
import {wrapper} from '@/testing/providers';
import {leaveAndReturn, fill, press, renderScreen} from '@/testing/screens';
import {formatSelections, getSquadSelectionIds, sleep} from '@/utils';

import {useGetSquadMaxEntryFee} from './useGetSquadMaxEntryFee';

const backend = prepareBackend({signedInAs: 'ann'});
const creation = ['POST', '/api/v5/contests/:contestId/entries'] as const;
const limit = ['POST', '/api/v1/contests/:contestId/restrictions/users/:userId/max-entry-fee'] as const;
const milestones = ['POST', '/api/v1/contests/:contestId/entries/thresholds'] as const;

/** The review of three players, with the milestones that the contest's screen showed. */
async function review(change: (shown: SquadThreshold[]) => SquadThreshold[] = shown => shown) {
  globalThis.__sandbox!.setResult('locationPermission.check', 'granted');
  const {contestId} = await draftSquad(3);
  const picks = () => selectSquadSelections({contestId})(store.getState()) ?? {};
  const {thresholdsPerGroup} = await contestService.getSquadEntryThresholds({
    contestId,
    groupId: 'g1',
    prizeType: 'default',
    selections: formatSelections(getSquadSelectionIds(picks())),
  });
  const thresholds = change(thresholdsPerGroup.g1!);
  await renderScreen({name: NAVIGATION_SCREENS.SQUAD.REVIEW_ENTRY, inputs: {contestId, thresholds}});
  return {
    contestId,
    picks: () => Object.keys(picks()),
    payment: () => screen.queryByRole('button', {name: /PLACE ENTRY|PROCESSING|ENTER AMOUNT/}),
  };
}

const pause = (time: number) => act(() => sleep(time));
const popups = () => screen.queryAllByText('Milestones have Changed');
const isClosed = () => waitFor(() => expect(screen.queryByText('Review Entry')).not.toBeOnTheScreen());

test('one press pays for the squad by the milestones that were shown', async () => {
  const {picks, payment} = await review();
  expect(await screen.findByText('ENTRY AMOUNT ($50 MAX)')).toBeOnTheScreen();
  expect(screen.getAllByText('$--')).toHaveLength(4);
  expect(payment()).toBeDisabled();
  await press('$5');
  expect(screen.getByText('$100')).toBeOnTheScreen();

  const button = payment()!;
  await act(async () => {
    fireEvent.press(button);
    fireEvent.press(button);
  });
  expect(await screen.findByText(/successfully submitted/)).toBeOnTheScreen();
  expect(screen.queryByText('Review Entry')).toBeNull();
  expect(picks()).toEqual([]);
  expect(popups()).toEqual([]);
  expect(backend.getRequestBodies(...creation)).toEqual([
    expect.objectContaining({
      entryFee: '500',
      thresholdsPerGroup: {g1: [expect.objectContaining({tier: 1}), expect.anything(), expect.anything()]},
    }),
  ]);
  await waitFor(() => expect(selectUserBalance(store.getState())?.currentBalance).toBe(245_00));
});

test('what is being paid for stays as it is', async () => {
  const {picks} = await review();
  await press('$5');
  backend.control.mockNextResponse(...creation, {delay: 500});
  await press('PLACE ENTRY');
  await screen.findByRole('button', {name: 'PROCESSING...'});
  await press('$20');
  await press('Remove player');
  expect(screen.getByRole('button', {name: '$5', selected: true})).toBeOnTheScreen();
  expect(picks()).toHaveLength(3);
  await isClosed();
});

test('other milestones than those shown must be agreed to first', async () => {
  const {payment} = await review(shown => shown.map(tier => ({...tier, start: tier.start - 1})));
  await screen.findByText('Milestones have Changed');
  expect(popups()).toHaveLength(1);
  expect(screen.getAllByLabelText('up')).toHaveLength(3);
  await press('OK, I UNDERSTAND');
  await press('$5');
  expect(payment()).toBeEnabled();
  await press('PLACE ENTRY');
  await isClosed();
  expect(backend.getRequestBodies(...creation)).toHaveLength(1);
});

test('who types an amount is asked about other milestones when it is complete', async () => {
  const {contestId, picks} = await review();
  await press('OTHER');
  await fill('ENTRY AMOUNT:', '1');
  const [questionId] = picks();
  const before = backend.getRequestBodies(...milestones).length;
  backend.control.changeOdds({questionId: questionId!, factor: 0.6});
  sseEventEmitter.emit('questionUpdated', {contestId, questionId: questionId!});
  await waitFor(() => expect(backend.getRequestBodies(...milestones).length).toBeGreaterThan(before));
  await pause(300);
  expect(popups()).toEqual([]);
  await fill('ENTRY AMOUNT:', '12');
  await press('CHOOSE AMOUNT');
  // Nobody pays by them in the moment before the question, nor from beneath it.
  const payment = () => screen.getByRole('button', {name: 'PLACE ENTRY', includeHiddenElements: true});
  await waitFor(() => expect(payment()).toBeDisabled());
  expect(await screen.findByText('Milestones have Changed')).toBeOnTheScreen();
});

test('the question about other milestones goes with a squad that is no longer complete', async () => {
  const {contestId, picks} = await review(shown => shown.map(tier => ({...tier, start: tier.start - 1})));
  await screen.findByText('Milestones have Changed');
  const [questionId] = picks();
  act(() => void store.dispatch(removeSelection({contestId, questionId: questionId!})));
  await isClosed();
  await waitFor(() => expect(popups()).toEqual([]));
});

test('nobody is asked about milestones that have moved because a player goes', async () => {
  const {contestId, picks} = await review(shown => shown.map(tier => ({...tier, start: tier.start - 1})));
  await waitFor(() => expect(backend.getRequestBodies(...milestones)).toHaveLength(2));
  await pause(300);
  expect(popups()).toEqual([]);
  act(() => void store.dispatch(removeSelection({contestId, questionId: picks()[0]!})));
  await isClosed();
  await pause(600);
  expect(popups()).toEqual([]);
});

test('nobody is asked about the milestones of a squad that is refused for one of its players', async () => {
  const {contestId, picks} = await review();
  await press('$5');
  backend.control.mockNextResponse(...creation, {delay: 1500});
  await press('PLACE ENTRY');
  const [questionId] = picks() as [string];
  // As news of an injury bring them.
  backend.control.changeOdds({questionId, factor: 0.6});
  backend.world.questions.change(backend.world.questions.find(questionId)!, {status: 'suspended'});
  sseEventEmitter.emit('questionUpdated', {contestId, questionId});
  expect(await screen.findByText(/no longer available/)).toBeOnTheScreen();
  await pause(300);
  expect(popups()).toEqual([]);
});

test('an entry that is refused for its milestones raises one popup, and can be placed again', async () => {
  const {contestId, picks} = await review();
  await press('$5');
  const [questionId] = picks();
  backend.control.changeOdds({questionId: questionId!, factor: 0.6});
  await press('PLACE ENTRY');
  await screen.findByText('Milestones have Changed');
  expect(screen.getByText('PROCESSING...', {includeHiddenElements: true})).toBeOnTheScreen();

  sseEventEmitter.emit('questionUpdated', {contestId, questionId: questionId!});
  await pause(1200);
  expect(popups()).toHaveLength(1);
  await press('OK, I UNDERSTAND');
  await press('PLACE ENTRY');
  await isClosed();
  expect(backend.getRequestBodies(...creation)).toHaveLength(2);
});

test('milestones that can not be had take the place of the payment until they are', async () => {
  const {payment} = await review();
  await press('$5');
  backend.control.mockNextResponse(...creation, {status: 400, body: {code: 'contest.184', status: 400}});
  backend.control.mockNextResponse(...milestones, {status: 500});
  await press('PLACE ENTRY');
  await screen.findByText(/error calculating your thresholds/);
  expect(payment()).toBeNull();
  await press('TRY AGAIN');
  await waitFor(() => expect(payment()).toBeEnabled());
});

test.each([
  ['contest.52', /Trekline|not available|unavailable/i],
  ['contest.134', /./],
])('a refusal with %s says why and keeps the squad', async (code, text) => {
  const {picks} = await review();
  await press('$5');
  backend.control.mockNextResponse(...creation, {status: 400, body: {code, status: 400}});
  await press('PLACE ENTRY');
  expect((await screen.findAllByText(text)).length).toBeGreaterThan(0);
  expect(picks()).toHaveLength(3);
});

test('too much on the same squad: another one can be drafted', async () => {
  const {picks} = await review();
  await press('$5');
  backend.control.mockNextResponse(...creation, {
    status: 400,
    body: {code: 'contest.165', status: 400},
    times: 2,
  });
  await press('PLACE ENTRY');
  await press('DISMISS');
  expect(picks()).toHaveLength(3);
  await pause(500);
  await press('PLACE ENTRY');
  await press('CLEAR & ADD NEW PICKS');
  await isClosed();
  await waitFor(() => expect(picks()).toEqual([]));
});

test('without one of its players there is no squad to review', async () => {
  const {picks} = await review();
  await press('Remove player');
  await isClosed();
  expect(picks()).toHaveLength(2);
});

describe('the fee', () => {
  test('is typed where there are few amounts to choose, and the field can be left', async () => {
    backend.control.mockNextResponse(...limit, {status: 200, body: {maxEntryFee: 800}});
    const {payment} = await review();
    await fill('ENTRY AMOUNT:', '0.5');
    expect(await screen.findByText('$1 MIN ENTRY:')).toBeOnTheScreen();
    await press('CHOOSE AMOUNT');
    expect(payment()).toBeDisabled();
    expect(screen.queryByRole('button', {name: '$10'})).toBeNull();

    await press('OTHER');
    await fill('ENTRY AMOUNT:', '12');
    await press('Back');
    expect(screen.getByText('$8')).toBeOnTheScreen();
    expect(screen.getByRole('button', {name: 'OTHER', selected: true})).toBeOnTheScreen();
    expect(payment()).toBeEnabled();
  });

  test('is the only one that is allowed', async () => {
    backend.control.mockNextResponse(...limit, {status: 200, body: {maxEntryFee: 100}});
    const {payment} = await review();
    await waitFor(() => expect(payment()).toBeEnabled());
  });

  test.each([0, -20_00])(
    'is none with a limit of %d, which the page says until another try',
    async maxEntryFee => {
      backend.control.mockNextResponse(...limit, {status: 200, body: {maxEntryFee}});
      const {payment} = await review();
      expect(await screen.findByText('No Entry Amount Available')).toBeOnTheScreen();
      expect(payment()).toBeDisabled();
      await press('RETRY');
      await press('$5');
      await waitFor(() => expect(payment()).toBeEnabled());
    },
  );

  test("keeps to the statistic's limit where the player's own can not be had", async () => {
    backend.control.mockNextResponse(...limit, {status: 500});
    await review();
    expect(await screen.findByText('ENTRY AMOUNT ($50 MAX)')).toBeOnTheScreen();
    await press('$20');
  });
});

test('the highest fee of a slow answer does not take the place of a newer one', async () => {
  const scope = await draftSquad(3);
  const {result} = renderHook(() => useGetSquadMaxEntryFee(scope), {wrapper});
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  backend.control.mockNextResponse(...limit, {delay: 400, change: {maxEntryFee: 1000}});
  backend.control.mockNextResponse(...limit, {change: {maxEntryFee: 2000}});
  await act(() => Promise.all([result.current.getMaxEntryFee(), result.current.getMaxEntryFee()]));
  expect(result.current.maxEntryFee).toBe(2000);
});

test('who comes back, or is refused, is held to the limit that they have set elsewhere', async () => {
  await review();
  await screen.findByText('ENTRY AMOUNT ($50 MAX)');
  backend.world.accounts.findByUsername('Ann')!.limits.entryFee = 2000;
  leaveAndReturn();
  expect(await screen.findByText('ENTRY AMOUNT ($20 MAX)')).toBeOnTheScreen();
  await press('$20');
  backend.world.accounts.findByUsername('Ann')!.limits.entryFee = 1000;
  await press('PLACE ENTRY');
  expect(await screen.findByText(/ENTRY AMOUNT \(\$10 MAX\)/)).toBeOnTheScreen();
});
