/*
 * Tests the squad review screen against a simulated backend, from choosing a fee to paying,
 * changed milestones and lost picks. Except for the test that renders a hook directly, each test
 * starts with openReview. The tests then queue special responses or change the backend's data, and
 * check the screen, the store and the recorded request bodies. A queued response has to be in
 * place before the action that sends its request.
 */
import {act, fireEvent, renderHook, screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {sseEventEmitter} from '@/realtime';
import {contestService} from '@/services/ContestService';
import type {SquadThreshold} from '@/services/records';
import {selectSquadSelections, selectUserBalance, store} from '@/store';
import {removeSelection} from '@/store/squad';
import {prepareBackend} from '@/testing/backend';
import {draftSquad} from '@/testing/draftSquad';
import {wrapper} from '@/testing/providers';
import {leaveAppAndReturn, fill, press, renderScreen} from '@/testing/screens';
import {formatSelections, getSquadSelectionIds, sleep} from '@/utils';

import {useGetSquadMaxEntryFee} from './useGetSquadMaxEntryFee';

const backend = prepareBackend({signedInAs: 'ann'});
/**
 * The const assertion makes these tuples, which TypeScript requires for spreading them into
 * separate method and path arguments.
 */
const createRequest = ['POST', '/api/v5/contests/:contestId/entries'] as const;
const maxFeeRequest = [
  'POST',
  '/api/v1/contests/:contestId/restrictions/users/:userId/max-entry-fee',
] as const;
const thresholdsRequest = ['POST', '/api/v1/contests/:contestId/entries/thresholds'] as const;

/**
 * Opens the review screen for a squad with three picks. `changeThresholds` modifies the thresholds that the contest
 * screen passes to it.
 */
async function openReview(
  changeThresholds: (thresholds: SquadThreshold[]) => SquadThreshold[] = thresholds => thresholds,
) {
  globalThis.__sandbox!.setResult('locationPermission.check', 'granted');
  const {contestId} = await draftSquad(3);
  // Reads the store on each call, because an object saved here would be outdated after a pick is
  // removed.
  const getPicks = () => selectSquadSelections({contestId})(store.getState()) ?? {};
  const {thresholdsPerGroup} = await contestService.getSquadEntryThresholds({
    contestId,
    groupId: 'g1',
    prizeType: 'default',
    selections: formatSelections(getSquadSelectionIds(getPicks())),
  });
  const thresholds = changeThresholds(thresholdsPerGroup.g1!);
  await renderScreen({name: NAVIGATION_SCREENS.SQUAD.REVIEW_ENTRY, inputs: {contestId, thresholds}});
  return {
    contestId,
    getPickedIds: () => Object.keys(getPicks()),
    // Covers the labels for a missing fee, a ready entry and a running payment. Returns null
    // instead of throwing, so that tests can also check that the button is gone.
    queryPayButton: () => screen.queryByRole('button', {name: /PLACE ENTRY|PROCESSING|ENTER AMOUNT/}),
  };
}

/** Lowers the thresholds from the contest screen so that the current ones are higher. */
const lowerThresholds = (thresholds: SquadThreshold[]) =>
  thresholds.map(threshold => ({...threshold, start: threshold.start - 1}));

/**
 * Wrapping the pause in act lets React apply the updates that happen during it.
 */
const wait = (time: number) => act(() => sleep(time));
/**
 * Returns an empty array if there is no popup, so the same helper can check for none, one or
 * duplicates.
 */
const queryPopups = () => screen.queryAllByText('Milestones have Changed');
const waitUntilClosed = () => waitFor(() => expect(screen.queryByText('Review Entry')).not.toBeOnTheScreen());

test('a double tap on the pay button submits one squad entry with the milestones that were shown', async () => {
  const {getPickedIds, queryPayButton} = await openReview();
  expect(await screen.findByText('ENTRY AMOUNT ($50 MAX)')).toBeOnTheScreen();
  // No fee is chosen yet, so four amounts show a placeholder and payment is blocked.
  expect(screen.getAllByText('$--')).toHaveLength(4);
  expect(queryPayButton()).toBeDisabled();
  await press('$5');
  expect(screen.getByText('$100')).toBeOnTheScreen();

  const button = queryPayButton()!;
  // Both presses share one act call, so the second one arrives before React has rendered the
  // result of the first.
  await act(async () => {
    fireEvent.press(button);
    fireEvent.press(button);
  });
  expect(await screen.findByText(/successfully submitted/)).toBeOnTheScreen();
  expect(screen.queryByText('Review Entry')).toBeNull();
  expect(getPickedIds()).toEqual([]);
  expect(queryPopups()).toEqual([]);
  // Comparing the whole list also proves that only one request was sent. The fee is sent in cents,
  // so $5 becomes '500'.
  expect(backend.getRequestBodies(...createRequest)).toEqual([
    expect.objectContaining({
      entryFee: '500',
      thresholdsPerGroup: {g1: [expect.objectContaining({tier: 1}), expect.anything(), expect.anything()]},
    }),
  ]);
  // The separator sets off the cents: 245_00 is 24500, or $245.
  await waitFor(() => expect(selectUserBalance(store.getState())?.currentBalance).toBe(245_00));
});

test('the fee and the picks of a squad are locked while its entry is submitted', async () => {
  const {getPickedIds} = await openReview();
  await press('$5');
  // Keeps the entry request open for 500 ms, so that the next presses happen during the payment.
  backend.control.mockNextResponse(...createRequest, {delay: 500});
  await press('PLACE ENTRY');
  await screen.findByRole('button', {name: 'PROCESSING...'});
  await press('$20');
  await press('Remove player');
  // The $5 chip is still selected, so the press on $20 had no effect.
  expect(screen.getByRole('button', {name: '$5', selected: true})).toBeOnTheScreen();
  expect(getPickedIds()).toHaveLength(3);
  await waitUntilClosed();
});

test('the player must accept changed milestones before paying for a squad', async () => {
  const {queryPayButton} = await openReview(lowerThresholds);
  await screen.findByText('Milestones have Changed');
  expect(queryPopups()).toHaveLength(1);
  // Each of the three thresholds was passed in 1 lower than its current value, so each one is
  // marked as raised.
  expect(screen.getAllByLabelText('up')).toHaveLength(3);
  await press('OK, I UNDERSTAND');
  await press('$5');
  expect(queryPayButton()).toBeEnabled();
  await press('PLACE ENTRY');
  await waitUntilClosed();
  expect(backend.getRequestBodies(...createRequest)).toHaveLength(1);
});

test('the popup about changed milestones waits until the player has finished typing a fee', async () => {
  const {contestId, getPickedIds} = await openReview();
  await press('OTHER');
  await fill('ENTRY AMOUNT:', '1');
  const [questionId] = getPickedIds();
  // Opening the review has already requested thresholds, so only a count above this one shows that
  // the event caused a new request.
  const oldRequestCount = backend.getRequestBodies(...thresholdsRequest).length;
  backend.control.changeOdds({questionId: questionId!, factor: 0.6});
  // Changing the odds affects only the backend. This event is what makes the app load the
  // thresholds again.
  sseEventEmitter.emit('questionUpdated', {contestId, questionId: questionId!});
  await waitFor(() =>
    expect(backend.getRequestBodies(...thresholdsRequest).length).toBeGreaterThan(oldRequestCount),
  );
  // A missing popup can't be waited for, so this gives a wrong one time to appear before the
  // check.
  await wait(300);
  expect(queryPopups()).toEqual([]);
  await fill('ENTRY AMOUNT:', '12');
  await press('CHOOSE AMOUNT');
  // The player can't pay until they have accepted the new milestones.
  const getPayButton = () => screen.getByRole('button', {name: 'PLACE ENTRY', includeHiddenElements: true});
  // The popup can hide the page behind it from accessibility queries, so the button is looked up
  // among hidden elements too.
  await waitFor(() => expect(getPayButton()).toBeDisabled());
  expect(await screen.findByText('Milestones have Changed')).toBeOnTheScreen();
});

test('the popup about changed milestones closes when a pick is removed from the squad', async () => {
  const {contestId, getPickedIds} = await openReview(lowerThresholds);
  await screen.findByText('Milestones have Changed');
  const [questionId] = getPickedIds();
  // The void operator keeps the dispatch result from being returned to act, which would check
  // whether it is a promise.
  act(() => void store.dispatch(removeSelection({contestId, questionId: questionId!})));
  await waitUntilClosed();
  await waitFor(() => expect(queryPopups()).toEqual([]));
});

test('no popup about changed milestones opens if a pick is removed right after the milestones change', async () => {
  const {contestId, getPickedIds} = await openReview(lowerThresholds);
  // openReview requests the thresholds once itself, so the second request is the one from the
  // screen.
  await waitFor(() => expect(backend.getRequestBodies(...thresholdsRequest)).toHaveLength(2));
  // The pick has to be removed before the popup opens, and the next check confirms that it hasn't
  // opened yet.
  await wait(300);
  expect(queryPopups()).toEqual([]);
  act(() => void store.dispatch(removeSelection({contestId, questionId: getPickedIds()[0]!})));
  await waitUntilClosed();
  // Together with the earlier pause, this gives a popup that was still pending at least 900 ms to
  // show up.
  await wait(600);
  expect(queryPopups()).toEqual([]);
});

test('no popup about changed milestones opens if the entry is rejected because of a suspended pick', async () => {
  const {contestId, getPickedIds} = await openReview();
  await press('$5');
  // The long delay leaves time to change the odds and suspend the question before the app gets its
  // answer.
  backend.control.mockNextResponse(...createRequest, {delay: 1500});
  await press('PLACE ENTRY');
  const [questionId] = getPickedIds() as [string];
  // An injury, for example, changes the odds and suspends the question.
  backend.control.changeOdds({questionId, factor: 0.6});
  // Both backend changes come before the event, so a request that the event triggers sees them
  // together.
  backend.world.questions.change(backend.world.questions.find(questionId)!, {status: 'suspended'});
  sseEventEmitter.emit('questionUpdated', {contestId, questionId});
  expect(await screen.findByText(/no longer available/)).toBeOnTheScreen();
  await wait(300);
  expect(queryPopups()).toEqual([]);
});

test('an entry that is rejected for outdated milestones opens one popup and can be submitted again', async () => {
  const {contestId, getPickedIds} = await openReview();
  await press('$5');
  const [questionId] = getPickedIds();
  // No event follows this change, so the screen keeps the old milestones until the backend rejects
  // the entry.
  backend.control.changeOdds({questionId: questionId!, factor: 0.6});
  await press('PLACE ENTRY');
  await screen.findByText('Milestones have Changed');
  // The payment still counts as running while the popup waits for an answer.
  expect(screen.getByText('PROCESSING...', {includeHiddenElements: true})).toBeOnTheScreen();

  // Reports the same change a second time. It must not open another popup on top of the first.
  sseEventEmitter.emit('questionUpdated', {contestId, questionId: questionId!});
  await wait(1200);
  expect(queryPopups()).toHaveLength(1);
  await press('OK, I UNDERSTAND');
  await press('PLACE ENTRY');
  await waitUntilClosed();
  // Counts the rejected attempt and the one after the new milestones were accepted.
  expect(backend.getRequestBodies(...createRequest)).toHaveLength(2);
});

test('a retry button replaces the pay button if the new milestones fail to load after a rejected entry', async () => {
  const {queryPayButton} = await openReview();
  await press('$5');
  // Both responses are queued before the press: the first rejects the entry, and the second makes
  // the request for new milestones fail.
  backend.control.mockNextResponse(...createRequest, {status: 400, body: {code: 'contest.184', status: 400}});
  backend.control.mockNextResponse(...thresholdsRequest, {status: 500});
  await press('PLACE ENTRY');
  await screen.findByText(/error calculating your thresholds/);
  expect(queryPayButton()).toBeNull();
  await press('TRY AGAIN');
  // The failure was queued for one request, so the retry succeeds. The button is enabled without
  // another press on $5, which shows that the fee was kept.
  await waitFor(() => expect(queryPayButton()).toBeEnabled());
});

test.each([
  ['contest.52', /Trekline|not available|unavailable/i],
  ['contest.134', /./],
])(
  'a squad entry that is rejected with the error %s shows a message and keeps its picks',
  async (code, text) => {
    const {getPickedIds} = await openReview();
    await press('$5');
    backend.control.mockNextResponse(...createRequest, {status: 400, body: {code, status: 400}});
    await press('PLACE ENTRY');
    expect((await screen.findAllByText(text)).length).toBeGreaterThan(0);
    expect(getPickedIds()).toHaveLength(3);
  },
);

test('a player who exceeds the fee limit for identical squads can keep or clear the picks', async () => {
  const {getPickedIds} = await openReview();
  await press('$5');
  // The test pays twice, once to dismiss the message and once to clear the picks, so the rejection
  // has to be returned two times.
  backend.control.mockNextResponse(...createRequest, {
    status: 400,
    body: {code: 'contest.165', status: 400},
    times: 2,
  });
  await press('PLACE ENTRY');
  await press('DISMISS');
  expect(getPickedIds()).toHaveLength(3);
  await wait(500);
  await press('PLACE ENTRY');
  await press('CLEAR & ADD NEW PICKS');
  await waitUntilClosed();
  await waitFor(() => expect(getPickedIds()).toEqual([]));
});

test('removing a pick closes the review of a squad', async () => {
  const {getPickedIds} = await openReview();
  await press('Remove player');
  await waitUntilClosed();
  expect(getPickedIds()).toHaveLength(2);
});

describe('the entry fee of a squad', () => {
  test('must be typed if the limit allows fewer than three suggested amounts', async () => {
    // The limit is in cents, so 800 means $8. The input is open from the start here, which is why
    // the test types without pressing OTHER first.
    backend.control.mockNextResponse(...maxFeeRequest, {status: 200, body: {maxEntryFee: 800}});
    const {queryPayButton} = await openReview();
    await fill('ENTRY AMOUNT:', '0.5');
    expect(await screen.findByText('$1 MIN ENTRY:')).toBeOnTheScreen();
    await press('CHOOSE AMOUNT');
    expect(queryPayButton()).toBeDisabled();
    expect(screen.queryByRole('button', {name: '$10'})).toBeNull();

    await press('OTHER');
    // The limit lowers 12 to 8, and going back keeps that amount. No chip suggests $8, so OTHER is
    // the selected one.
    await fill('ENTRY AMOUNT:', '12');
    await press('Back');
    expect(screen.getByText('$8')).toBeOnTheScreen();
    expect(screen.getByRole('button', {name: 'OTHER', selected: true})).toBeOnTheScreen();
    expect(queryPayButton()).toBeEnabled();
  });

  test('is preselected if only one amount is allowed', async () => {
    // A limit of 100 cents equals the $1 minimum, which leaves $1 as the only possible fee.
    backend.control.mockNextResponse(...maxFeeRequest, {status: 200, body: {maxEntryFee: 100}});
    const {queryPayButton} = await openReview();
    await waitFor(() => expect(queryPayButton()).toBeEnabled());
  });

  // All three limits are below the minimum of 100 cents. The value 50 shows that a positive limit
  // can still be too low.
  test.each([0, -20_00, 50])(
    'cannot be chosen with a limit of %d cents until a retry returns a higher limit',
    async maxEntryFee => {
      backend.control.mockNextResponse(...maxFeeRequest, {status: 200, body: {maxEntryFee}});
      const {queryPayButton} = await openReview();
      expect(await screen.findByText('No Entry Amount Available')).toBeOnTheScreen();
      expect(queryPayButton()).toBeDisabled();
      // Only one response with the low limit was queued, so the retry gets the regular limit and
      // offers $5 again.
      await press('RETRY');
      await press('$5');
      await waitFor(() => expect(queryPayButton()).toBeEnabled());
    },
  );

  test("has the limit of the statistic if the player's own limit fails to load", async () => {
    backend.control.mockNextResponse(...maxFeeRequest, {status: 500});
    await openReview();
    expect(await screen.findByText('ENTRY AMOUNT ($50 MAX)')).toBeOnTheScreen();
    // This press fails if the chip is missing, so it also checks that $20 is offered under the
    // fallback limit.
    await press('$20');
  });
});

test('a slow response does not replace the maximum squad fee of a newer response', async () => {
  const contest = await draftSquad(3);
  const {result} = renderHook(() => useGetSquadMaxEntryFee(contest), {wrapper});
  // The first load must finish before responses are queued, or it could use up one of them.
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  // The first call gets 1000 after 400 ms and the second gets 2000 without that delay, so the
  // answers arrive in reverse order. The late 1000 must not overwrite the 2000.
  backend.control.mockNextResponse(...maxFeeRequest, {delay: 400, change: {maxEntryFee: 1000}});
  backend.control.mockNextResponse(...maxFeeRequest, {change: {maxEntryFee: 2000}});
  await act(() => Promise.all([result.current.getMaxEntryFee(), result.current.getMaxEntryFee()]));
  expect(result.current.maxEntryFee).toBe(2000);
});

test('the squad review updates the fee limit when the app returns to the foreground and when the entry is rejected', async () => {
  await openReview();
  await screen.findByText('ENTRY AMOUNT ($50 MAX)');
  // Sets the limit to $20 in the backend only. The app has to request it again to notice.
  backend.world.accounts.findByUsername('Ann')!.limits.entryFee = 2000;
  leaveAppAndReturn();
  expect(await screen.findByText('ENTRY AMOUNT ($20 MAX)')).toBeOnTheScreen();
  await press('$20');
  // The selected $20 is now above the new limit of $10, so the backend rejects the entry and the
  // screen has to load the limit once more.
  backend.world.accounts.findByUsername('Ann')!.limits.entryFee = 1000;
  await press('PLACE ENTRY');
  expect(await screen.findByText(/ENTRY AMOUNT \(\$10 MAX\)/)).toBeOnTheScreen();
});
