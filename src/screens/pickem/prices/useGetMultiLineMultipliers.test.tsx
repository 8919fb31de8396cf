/*
 * Runs the price hook against a simulated backend and follows an entry from its picks to its
 * stored prices. Most tests pick choices, render the hook, change the entry or the next response,
 * and then check the store, the number of price requests or the banners. The recurring concern is
 * timing: a response may be stored only if the entry still matches what was sent. Mocked responses
 * have to be set up before the action that triggers the request.
 */
import {act, renderHook, waitFor} from '@testing-library/react-native';

import {registerNavigationScreens} from '@/main/registry/registerScreens';
import {internalEventEmitter} from '@/realtime';
import {selectPickEmSelections, selectQuoteState, store} from '@/store';
import {
  addSelection,
  clearChoiceMultipliers,
  removeSelection,
  refreshPrices,
  setRewardId,
} from '@/store/pickEm';
import {setFetchRewardsWithMultiplier} from '@/store/ui';
import {prepareBackend} from '@/testing/backend';
import {pickChoices} from '@/testing/pickChoices';
import {wrapper} from '@/testing/providers';

import {useGetMultiLineMultipliers} from './useGetMultiLineMultipliers';

const backend = prepareBackend({signedInAs: 'ann'});
const pricesPath = '/api/v1/contests/:contestId/entries/prizes';
/**
 * Banners are counted through the screen views they log, not through rendered output.
 */
const getShownBanners = () => globalThis.__sandbox!.getCalls('analytics.logScreenView');
beforeAll(registerNavigationScreens);

type Scope = Awaited<ReturnType<typeof pickChoices>>;
const getEntryDraft = ({contestId, contestRenderType}: Scope) =>
  store.getState().pickEm[`${contestId}:${contestRenderType}`];
const getQuoteState = (scope: Scope) => selectQuoteState(scope)(store.getState());

const renderPrices = (scope: Scope, isSecondary = false) =>
  renderHook(() => useGetMultiLineMultipliers({...scope, isSecondary}), {wrapper}).result;

/**
 * Removes the pick and its multiplier in one `act`, the same two actions that a tap on the picked
 * choice dispatches.
 */
async function removeFirstPick(scope: Scope) {
  const [questionId, choiceId] = Object.entries(selectPickEmSelections(scope)(store.getState())!)[0]!;
  await act(async () => {
    store.dispatch(removeSelection({...scope, questionId}));
    store.dispatch(clearChoiceMultipliers({...scope, choiceId}));
  });
}

test('payouts update when a pick is removed, and are cleared when only one pick remains', async () => {
  const scope = await pickChoices(3);
  const primary = renderPrices(scope);
  const secondary = renderPrices(scope, true);
  // `eligibleAnswers` equals the number of picks that were priced, so it shows which version of
  // the entry the stored prices belong to.
  await waitFor(() => expect(secondary.current.multipliers?.default?.payouts[0]?.eligibleAnswers).toBe(3));
  expect(primary.current.isLoading).toBe(false);
  // Two hooks are mounted for the same entry, yet only one request is sent.
  expect(backend.getRequestBodies('POST', pricesPath)).toHaveLength(1);

  await removeFirstPick(scope);
  await waitFor(() => expect(primary.current.multipliers?.default?.payouts[0]?.eligibleAnswers).toBe(2));
  // `quotedFor` records the picks that the prices were requested for, so a match means that the
  // prices are current.
  expect(getEntryDraft(scope)?.quotedFor?.selections).toEqual(getEntryDraft(scope)?.selections);
  await removeFirstPick(scope);
  expect(getEntryDraft(scope)).not.toHaveProperty('prizeData');
  // The count stays at two: one request for three picks and one for two. A single pick isn't
  // priced.
  expect(backend.getRequestBodies('POST', pricesPath)).toHaveLength(2);
});

test('rawMultipliers keeps the null values of the price response', async () => {
  const scope = await pickChoices(2);
  const change = {prizesPerGroup: {g1: {flex: null, extra: {note: null}}}};
  backend.control.mockNextResponse('POST', pricesPath, {change});
  renderPrices(scope);
  await waitFor(() => expect(getEntryDraft(scope)?.prizeData?.default).toBeTruthy());
  expect(getEntryDraft(scope)?.prizeData?.flex).toBeNull();
  expect(getEntryDraft(scope)?.rawMultipliers).toMatchObject(change.prizesPerGroup);
});

test('a new pick is shown as loading, not as an entry without a payout, until its prices load', async () => {
  const scope = await pickChoices(1);
  const renders: boolean[] = [];
  const useRecordedPrices = () => {
    const {multipliers, isLoading} = useGetMultiLineMultipliers(scope);
    // Reads the store during the render itself, to catch even a single render in which the second
    // pick is stored but the hook reports neither loading nor a payout.
    const hasEnoughPicks = Object.keys(getEntryDraft(scope)?.multipliersByChoice ?? {}).length > 1;
    if (hasEnoughPicks) renders.push(isLoading || Boolean(multipliers?.default));
  };
  renderHook(useRecordedPrices, {wrapper});
  await pickChoices(2);
  await waitFor(() => expect(getEntryDraft(scope)?.prizeData).toBeDefined());
  expect(renders).not.toContain(false);
});

test('a price response for previous picks is ignored, even if it is an error', async () => {
  const scope = await pickChoices(3);
  // The delay keeps the request for three picks pending while one is removed. Its late response
  // must not overwrite the prices for two picks.
  backend.control.mockNextResponse('POST', pricesPath, {delay: 600});
  const {current} = renderPrices(scope);
  await waitFor(() => expect(backend.getRequestBodies('POST', pricesPath)).toHaveLength(1));
  await removeFirstPick(scope);
  await waitFor(() => expect(getEntryDraft(scope)?.prizeData?.default?.payouts[0]?.eligibleAnswers).toBe(2));

  // Without a controller, the request isn't aborted when the picks change.
  backend.control.mockNextResponse('POST', pricesPath, {delay: 300, status: 500});
  await act(async () => {
    const response = current.getMultiLinePaytables({});
    // The entry changes while the request is under way, so the status 500 belongs to picks that no
    // longer exist.
    store.dispatch(
      removeSelection({...scope, questionId: Object.keys(getEntryDraft(scope)!.selections!)[0]!}),
    );
    // The outdated failure resolves as if there were no error. The next checks make sure that it
    // neither clears the stored prices nor gets reported.
    expect(await response).toEqual({error: null});
  });
  expect(getEntryDraft(scope)?.prizeData).toBeDefined();
  expect(globalThis.__sandbox!.getCalls('crashReports.recordError')).toEqual([]);
});

test('prices load for a pick that is removed and added again, even if its stored multiplier was cleared', async () => {
  const scope = await pickChoices(3);
  const {selections, selectionsData} = getEntryDraft(scope)!;
  const [questionId, choiceId] = Object.entries(selections!).at(-1)!;
  // Holds the pick without its multiplier, so adding it again doesn't bring the multiplier back.
  const restoredPick = {...scope, questionId, choiceId, selectionData: selectionsData![questionId]!};
  backend.control.mockNextResponse('POST', pricesPath, {delay: 200});
  renderPrices(scope);
  await waitFor(() => expect(backend.getRequestBodies('POST', pricesPath)).toHaveLength(1));
  // The pick is removed and restored while the first request is still pending, so the entry ends
  // up with the same picks that were sent.
  await act(async () => {
    store.dispatch(removeSelection({...scope, questionId}));
    store.dispatch(addSelection(restoredPick));
  });
  await waitFor(() => expect(getQuoteState(scope)).toBe('priced'));

  await act(async () => {
    store.dispatch(removeSelection({...scope, questionId}));
    // This time the multiplier is cleared too, so the pick returns below without one. The prices
    // must load all the same and cover three picks again.
    store.dispatch(clearChoiceMultipliers({...scope, choiceId}));
  });
  await waitFor(() => expect(getQuoteState(scope)).toBe('priced'));
  act(() => void store.dispatch(addSelection(restoredPick)));
  await waitFor(() => expect(getQuoteState(scope)).toBe('priced'));
  expect(getEntryDraft(scope)?.prizeData?.default?.payouts[0]?.eligibleAnswers).toBe(3);
});

test('a price response is ignored if the player applies a reward before it arrives', async () => {
  const scope = await pickChoices(2);
  // Rendered as secondary, so the explicit call below is what requests the prices. A primary hook
  // would also price the entry with the reward, and `multipliers` wouldn't stay undefined.
  const result = renderPrices(scope, true);
  backend.control.mockNextResponse('POST', pricesPath, {delay: 200});
  await act(async () => {
    const response = result.current.getMultiLinePaytables({getApplicableWallets: true});
    // Dispatched before the response is awaited, so the prices arrive for an entry that had no
    // reward when they were requested.
    store.dispatch(setRewardId({...scope, rewardId: 'gift'}));
    await response;
  });
  expect(result.current.multipliers).toBeUndefined();
});

test('a reward that the server rejects is removed, and the picks are priced without it', async () => {
  const scope = await pickChoices(2);
  const {id} = backend.world.rewards.all.find(
    ({playerId, type}) => playerId === store.getState().user.userId && type === 'riskFree',
  )!;
  act(() => void store.dispatch(setRewardId({...scope, rewardId: id})));
  // The error must not be stored, because the review would show it until the new prices load.
  const storedErrors = new Set();
  // Subscribes before the hook renders, so an error that is stored only briefly is recorded as
  // well.
  const unsubscribe = store.subscribe(() => storedErrors.add(getEntryDraft(scope)?.pricesError));
  const result = renderPrices(scope);
  await waitFor(() => expect(result.current.multipliers?.default).toBeDefined());
  unsubscribe();
  // The set keeps distinct values, so a single undefined means that no store update ever contained
  // an error.
  expect([...storedErrors]).toEqual([undefined]);
  expect(getEntryDraft(scope)?.rewardId).toBeUndefined();
  expect(result.current).toMatchObject({isLoading: false});
  expect(getShownBanners()).toEqual([
    [expect.objectContaining({screenName: expect.stringContaining('rewardRemovedFromHook')})],
  ]);
});

test('a network error keeps the reward, and the price request is retried', async () => {
  const scope = await pickChoices(2);
  const {id} = backend.world.rewards.all.find(
    ({playerId, type}) => playerId === store.getState().user.userId && type === 'payoutBoost',
  )!;
  act(() => void store.dispatch(setRewardId({...scope, rewardId: id})));
  // Only the next request is dropped. Prices can therefore load only if the hook sends another one
  // by itself.
  backend.control.mockNextResponse('POST', pricesPath, {drop: true});
  const result = renderPrices(scope);
  await waitFor(() => expect(result.current.multipliers?.default).toBeDefined());
  // Unlike a rejection by the server, a lost connection says nothing about the reward, so it must
  // stay applied without a banner.
  expect(getEntryDraft(scope)?.rewardId).toBe(id);
  expect(getShownBanners()).toEqual([]);
});

test('prices are kept when the review closes, even if the next price requests fail', async () => {
  const scope = await pickChoices(2);
  renderPrices(scope);
  await waitFor(() => expect(getQuoteState(scope)).toBe('priced'));
  backend.control.mockNextResponse('POST', pricesPath, {silent: true});
  await act(
    async () => void store.dispatch(setFetchRewardsWithMultiplier({fetchRewardsWithMultiplier: true})),
  );
  await waitFor(() => expect(backend.getRequestBodies('POST', pricesPath)).toHaveLength(2));

  let werePricesAlwaysStored = true;
  // `&&=` keeps the value false once it has been false, so even a brief gap in the stored prices
  // fails the test.
  const unsubscribe = store.subscribe(
    () => (werePricesAlwaysStored &&= Boolean(getEntryDraft(scope)?.prizeData)),
  );
  backend.control.mockNextResponse('POST', pricesPath, {drop: true, times: 2});
  await act(
    async () => void store.dispatch(setFetchRewardsWithMultiplier({fetchRewardsWithMultiplier: false})),
  );
  // Two requests were sent before the review closed. Two dropped ones and one more attempt make
  // five.
  await waitFor(() => expect(backend.getRequestBodies('POST', pricesPath)).toHaveLength(5));
  unsubscribe();
  expect(werePricesAlwaysStored).toBe(true);
});

test('refreshPrices marks the prices as outdated until new ones load', async () => {
  const scope = await pickChoices(2);
  const result = renderPrices(scope);
  await waitFor(() => expect(result.current.multipliers?.default).toBeDefined());
  const [questionId] = Object.keys(getEntryDraft(scope)!.selections!);
  const previousMultiple = result.current.multipliers!.default!.maxMultiple;
  // Raises the odds, so the new prices differ from the old ones and the wait below can tell them
  // apart.
  backend.control.changeOdds({questionId: questionId!, factor: 1.2});
  act(() => void store.dispatch(refreshPrices(scope)));
  // Checked right after the dispatch, before new prices can arrive.
  expect(getQuoteState(scope)).toBe('outdated');
  await waitFor(() =>
    expect(result.current.multipliers?.default?.maxMultiple).toBeGreaterThan(previousMultiple),
  );
  expect(getQuoteState(scope)).toBe('priced');
});

test.each([
  ['multiLine', 'shows a banner', 1],
  ['wheels', 'shows no banner', 0],
] as const)(
  'a pick that the server rejects as unavailable in a %s contest clears all picks and %s',
  async (type, _, bannerCount) => {
    const reloadContest = jest.fn();
    // The emitter is shared by both cases, so the listener is removed again below. Otherwise it
    // would still be registered when the next case runs.
    internalEventEmitter.on('invalidQuestionForUser', reloadContest);
    const scope = await pickChoices(2, type);
    backend.control.mockNextResponse('POST', pricesPath, {
      status: 400,
      body: {code: 'contest.249', status: 400},
    });
    const result = renderPrices(scope);
    await waitFor(() => expect(reloadContest).toHaveBeenCalled());
    internalEventEmitter.off('invalidQuestionForUser', reloadContest);
    // The picks are gone altogether, not just an empty object.
    expect(getEntryDraft(scope)?.selections).toBeUndefined();
    expect(getShownBanners()).toHaveLength(bannerCount);
    // No prices follow after the picks are cleared, so the loading state has to end without them.
    expect(result.current.isLoading).toBe(false);
  },
);
