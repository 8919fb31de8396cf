/*
 * Runs the threshold hook against a controllable backend and the app's store, and checks when it
 * refetches, what it shows in the meantime and how it recovers from failures. Each test drafts a
 * squad and renders the hook, then changes odds, picks or responses and waits for the result.
 */
import {act, renderHook, waitFor} from '@testing-library/react-native';

import {sseEventEmitter} from '@/realtime';
import {selectSquadSelections, store} from '@/store';
import {addSelection, removeSelection} from '@/store/squad';
import {prepareBackend} from '@/testing/backend';
import {draftSquad} from '@/testing/draftSquad';
import {wrapper} from '@/testing/providers';

import {useGetSquadEntryThresholds} from './useGetSquadEntryThresholds';

const backend = prepareBackend({signedInAs: 'ann'});
const thresholdsRequest = ['POST', '/api/v1/contests/:contestId/entries/thresholds'] as const;

/**
 * Drafts the squad before rendering, so the hook has its picks from the first render. The returned
 * getters read the store or `result.current` on each call. A value saved from them, such as
 * `oldStarts`, stays as it was.
 */
const renderThresholds = async (count = 3) => {
  const {contestId} = await draftSquad(count);
  const {result} = renderHook(() => useGetSquadEntryThresholds({contestId}), {wrapper});
  const getPicks = () => Object.values(selectSquadSelections({contestId})(store.getState()) ?? {});
  return {
    contestId,
    getPicks,
    result,
    getStarts: () => result.current.thresholds?.map(({start}) => start),
    getDirections: () => result.current.thresholds?.map(({directionMoved}) => directionMoved),
    countRequests: () => backend.getRequestBodies(...thresholdsRequest).length,
    emitQuestionUpdate: (questionId: string) =>
      sseEventEmitter.emit('questionUpdated', {contestId, questionId}),
  };
};

test('squad thresholds are marked as moved for three seconds after a change', async () => {
  const {getPicks, result, getStarts, getDirections, countRequests, emitQuestionUpdate} =
    await renderThresholds();
  await waitFor(() => expect(result.current.thresholds).toHaveLength(3));
  // The first load has no older thresholds to compare with, so no direction is set.
  expect(getDirections()).toEqual([undefined, undefined, undefined]);
  const oldStarts = getStarts()!;

  // Neither an event for a question outside the squad nor changed odds without an event may cause
  // a refetch. The wait gives an unwanted request time to show up in the count.
  emitQuestionUpdate('unpicked question');
  backend.control.changeOdds({questionId: getPicks()[0]!._id, factor: 0.5});
  await act(() => new Promise(resolve => setTimeout(resolve, 1100)));
  expect(countRequests()).toBe(1);

  emitQuestionUpdate(getPicks()[0]!._id);
  await waitFor(() => expect(getDirections()).toEqual(['up', 'up', 'up']));
  expect(getStarts()![0]).toBeGreaterThan(oldStarts[0]!);
  // The directions are shown for 3000 ms, which is longer than the default timeout of `waitFor`.
  await waitFor(() => expect(getDirections()).toEqual(['neutral', 'neutral', 'neutral']), {timeout: 6000});
});

test('changing the squad clears its thresholds until those of the new squad are loaded', async () => {
  const {contestId, getPicks, result, getStarts} = await renderThresholds();
  await waitFor(() => expect(result.current.thresholds).toHaveLength(3));
  const initialStarts = getStarts();
  const [pick] = getPicks();

  act(() => void store.dispatch(removeSelection({contestId, questionId: pick!._id})));
  // Checked without waiting, because the hook clears the thresholds during the render that follows
  // the removal.
  expect(result.current.thresholds).toBeNull();
  // The response for the squad with this pick arrives after the pick was removed again.
  backend.control.mockNextResponse(...thresholdsRequest, {delay: 150});
  act(() => void store.dispatch(addSelection({contestId, question: pick!})));
  // The first wait lets the delayed request start. The second one, 250 ms, outlasts its delay of
  // 150 ms, so a late response that wasn't ignored would show up in the result.
  await act(() => new Promise(resolve => setTimeout(resolve, 50)));
  act(() => void store.dispatch(removeSelection({contestId, questionId: pick!._id})));
  await act(() => new Promise(resolve => setTimeout(resolve, 250)));
  expect(result.current).toMatchObject({thresholds: null, error: null, isLoading: false});

  act(() => void store.dispatch(addSelection({contestId, question: pick!})));
  await waitFor(() => expect(getStarts()).toEqual(initialStarts));
});

test('a dropped request for squad thresholds is retried without reporting an error', async () => {
  // Set before rendering, because the hook sends its first request in an effect on mount.
  backend.control.mockNextResponse(...thresholdsRequest, {drop: true});
  const {result} = await renderThresholds();
  // An error comes first in this expression, so one that stays set makes the wait time out.
  await waitFor(() => expect(result.current.error ?? result.current.thresholds).toHaveLength(3), {
    timeout: 3000,
  });
});

test('an error while loading squad thresholds is cleared by the next successful request', async () => {
  backend.control.mockNextResponse(...thresholdsRequest, {status: 500});
  const {result} = await renderThresholds();
  await waitFor(() => expect(result.current.error).toBeTruthy());
  expect(result.current.thresholds).toBeNull();
  await act(async () => void (await result.current.getSquadEntryThresholds()));
  expect(result.current).toMatchObject({error: null, thresholds: [{}, {}, {}]});
});
