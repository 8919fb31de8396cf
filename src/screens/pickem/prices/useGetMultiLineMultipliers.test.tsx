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
import {pickChoices} from '@/testing/picks';
import {wrapper} from '@/testing/providers';

import {useGetMultiLineMultipliers} from './useGetMultiLineMultipliers';

const backend = prepareBackend({signedInAs: 'ann'});
const prices = '/api/v1/contests/:contestId/entries/prizes';
const banners = () => globalThis.__sandbox!.getCalls('analytics.logScreenView');
beforeAll(registerNavigationScreens);

type Scope = Awaited<ReturnType<typeof pickChoices>>;
const entryOf = ({contestId, contestRenderType}: Scope) =>
  store.getState().pickEm[`${contestId}:${contestRenderType}`];
const stateOf = (scope: Scope) => selectQuoteState(scope)(store.getState());

const show = (scope: Scope, isSecondary = false) =>
  renderHook(() => useGetMultiLineMultipliers({...scope, isSecondary}), {wrapper}).result;

async function dropPick(scope: Scope) {
  const [questionId, choiceId] = Object.entries(selectPickEmSelections(scope)(store.getState())!)[0]!;
  await act(async () => {
    store.dispatch(removeSelection({...scope, questionId}));
    store.dispatch(clearChoiceMultipliers({...scope, choiceId}));
  });
}

test('the table follows the picks; fewer than two have none, nor a reward', async () => {
  const scope = await pickChoices(3);
  const primary = show(scope);
  const secondary = show(scope, true);
  await waitFor(() => expect(secondary.current.multipliers?.default?.payouts[0]?.eligibleAnswers).toBe(3));
  expect(primary.current.isLoading).toBe(false);
  expect(backend.getRequestBodies('POST', prices)).toHaveLength(1);

  await dropPick(scope);
  await waitFor(() => expect(primary.current.multipliers?.default?.payouts[0]?.eligibleAnswers).toBe(2));
  expect(entryOf(scope)?.quotedFor?.selections).toEqual(entryOf(scope)?.selections);
  await dropPick(scope);
  expect(entryOf(scope)).not.toHaveProperty('prizeData');
  expect(backend.getRequestBodies('POST', prices)).toHaveLength(2);
});

test('the prices go back with the entry as they came, with what the server left empty', async () => {
  const scope = await pickChoices(2);
  const change = {prizesPerGroup: {g1: {flex: null, extra: {note: null}}}};
  backend.control.mockNextResponse('POST', prices, {change});
  show(scope);
  await waitFor(() => expect(entryOf(scope)?.prizeData?.default).toBeTruthy());
  expect(entryOf(scope)?.prizeData?.flex).toBeNull();
  expect(entryOf(scope)?.rawMultipliers).toMatchObject(change.prizesPerGroup);
});

test('picks that are still to be priced are never drawn as worthless ones', async () => {
  const scope = await pickChoices(1);
  const drawn: boolean[] = [];
  const useDrawing = () => {
    const {multipliers, isLoading} = useGetMultiLineMultipliers(scope);
    const isPriceable = Object.keys(entryOf(scope)?.multipliersByChoice ?? {}).length > 1;
    if (isPriceable) drawn.push(isLoading || Boolean(multipliers?.default));
  };
  renderHook(useDrawing, {wrapper});
  await pickChoices(2);
  await waitFor(() => expect(entryOf(scope)?.prizeData).toBeDefined());
  expect(drawn).not.toContain(false);
});

test('a late answer for former picks changes nothing, and is no failure', async () => {
  const scope = await pickChoices(3);
  backend.control.mockNextResponse('POST', prices, {delay: 600});
  const {current} = show(scope);
  await waitFor(() => expect(backend.getRequestBodies('POST', prices)).toHaveLength(1));
  await dropPick(scope);
  await waitFor(() => expect(entryOf(scope)?.prizeData?.default?.payouts[0]?.eligibleAnswers).toBe(2));

  // By hand there is nothing to abort it with.
  backend.control.mockNextResponse('POST', prices, {delay: 300, status: 500});
  await act(async () => {
    const answer = current.getMultiLinePaytables({});
    store.dispatch(removeSelection({...scope, questionId: Object.keys(entryOf(scope)!.selections!)[0]!}));
    expect(await answer).toEqual({error: null});
  });
  expect(entryOf(scope)?.prizeData).toBeDefined();
  expect(globalThis.__sandbox!.getCalls('crashReports.recordError')).toEqual([]);
});

test('picks that were taken back and made again are priced, and one without a multiplier too', async () => {
  const scope = await pickChoices(3);
  const {selections, selectionsData} = entryOf(scope)!;
  const [questionId, choiceId] = Object.entries(selections!).at(-1)!;
  const again = {...scope, questionId, choiceId, selectionData: selectionsData![questionId]!};
  backend.control.mockNextResponse('POST', prices, {delay: 200});
  show(scope);
  await waitFor(() => expect(backend.getRequestBodies('POST', prices)).toHaveLength(1));
  await act(async () => {
    store.dispatch(removeSelection({...scope, questionId}));
    store.dispatch(addSelection(again));
  });
  await waitFor(() => expect(stateOf(scope)).toBe('priced'));

  await act(async () => {
    store.dispatch(removeSelection({...scope, questionId}));
    store.dispatch(clearChoiceMultipliers({...scope, choiceId}));
  });
  await waitFor(() => expect(stateOf(scope)).toBe('priced'));
  act(() => void store.dispatch(addSelection(again)));
  await waitFor(() => expect(stateOf(scope)).toBe('priced'));
  expect(entryOf(scope)?.prizeData?.default?.payouts[0]?.eligibleAnswers).toBe(3);
});

test('an answer without the reward that was chosen meanwhile is no price', async () => {
  const scope = await pickChoices(2);
  const result = show(scope, true);
  backend.control.mockNextResponse('POST', prices, {delay: 200});
  await act(async () => {
    const answer = result.current.getMultiLinePaytables({getApplicableWallets: true});
    store.dispatch(setRewardId({...scope, rewardId: 'gift'}));
    await answer;
  });
  expect(result.current.multipliers).toBeUndefined();
});

test('a reward that does not go with the picks is taken back, and they are priced without it', async () => {
  const scope = await pickChoices(2);
  const {id} = backend.world.rewards.all.find(
    ({playerId, type}) => playerId === store.getState().user.userId && type === 'riskFree',
  )!;
  act(() => void store.dispatch(setRewardId({...scope, rewardId: id})));
  // A review would show it in place of the entry, until the other price is there.
  const failures = new Set();
  const unsubscribe = store.subscribe(() => failures.add(entryOf(scope)?.pricesError));
  const result = show(scope);
  await waitFor(() => expect(result.current.multipliers?.default).toBeDefined());
  unsubscribe();
  expect([...failures]).toEqual([undefined]);
  expect(entryOf(scope)?.rewardId).toBeUndefined();
  expect(result.current).toMatchObject({isLoading: false});
  expect(banners()).toEqual([
    [expect.objectContaining({screenName: expect.stringContaining('rewardRemovedFromHook')})],
  ]);
});

test('a lost connection takes no reward back, and the prices are asked for until they are there', async () => {
  const scope = await pickChoices(2);
  const {id} = backend.world.rewards.all.find(
    ({playerId, type}) => playerId === store.getState().user.userId && type === 'payoutBoost',
  )!;
  act(() => void store.dispatch(setRewardId({...scope, rewardId: id})));
  backend.control.mockNextResponse('POST', prices, {drop: true});
  const result = show(scope);
  await waitFor(() => expect(result.current.multipliers?.default).toBeDefined());
  expect(entryOf(scope)?.rewardId).toBe(id);
  expect(banners()).toEqual([]);
});

test('who closes a review before it knows the limits keeps the prices, also while they are asked for in vain', async () => {
  const scope = await pickChoices(2);
  show(scope);
  await waitFor(() => expect(stateOf(scope)).toBe('priced'));
  backend.control.mockNextResponse('POST', prices, {silent: true});
  await act(
    async () => void store.dispatch(setFetchRewardsWithMultiplier({fetchRewardsWithMultiplier: true})),
  );
  await waitFor(() => expect(backend.getRequestBodies('POST', prices)).toHaveLength(2));

  let everKnown = true;
  const unsubscribe = store.subscribe(() => (everKnown &&= Boolean(entryOf(scope)?.prizeData)));
  backend.control.mockNextResponse('POST', prices, {drop: true, times: 2});
  await act(
    async () => void store.dispatch(setFetchRewardsWithMultiplier({fetchRewardsWithMultiplier: false})),
  );
  await waitFor(() => expect(backend.getRequestBodies('POST', prices)).toHaveLength(5));
  unsubscribe();
  expect(everKnown).toBe(true);
});

test('prices that turn out to be old ones are asked for anew, and are none until then', async () => {
  const scope = await pickChoices(2);
  const result = show(scope);
  await waitFor(() => expect(result.current.multipliers?.default).toBeDefined());
  const [questionId] = Object.keys(entryOf(scope)!.selections!);
  const old = result.current.multipliers!.default!.maxMultiple;
  backend.control.changeOdds({questionId: questionId!, factor: 1.2});
  act(() => void store.dispatch(refreshPrices(scope)));
  expect(stateOf(scope)).toBe('outdated');
  await waitFor(() => expect(result.current.multipliers?.default?.maxMultiple).toBeGreaterThan(old));
  expect(stateOf(scope)).toBe('priced');
});

test.each([
  ['multiLine', 1],
  ['wheels', 0],
] as const)('a pick that is closed to the player ends a %s entry', async (type, count) => {
  const reload = jest.fn();
  internalEventEmitter.on('invalidQuestionForUser', reload);
  const scope = await pickChoices(2, type);
  backend.control.mockNextResponse('POST', prices, {status: 400, body: {code: 'contest.249', status: 400}});
  const result = show(scope);
  await waitFor(() => expect(reload).toHaveBeenCalled());
  internalEventEmitter.off('invalidQuestionForUser', reload);
  expect(entryOf(scope)?.selections).toBeUndefined();
  expect(banners()).toHaveLength(count);
  expect(result.current.isLoading).toBe(false);
});
