import {act, renderHook, waitFor} from '@testing-library/react-native';

import {sseEventEmitter} from '@/realtime';
import {selectSquadSelections, store} from '@/store';
import {addSelection, removeSelection} from '@/store/squad';
import {prepareBackend} from '@/testing/backend';
import {draftSquad} from '@/testing/picks';
import {wrapper} from '@/testing/providers';

import {useGetSquadEntryThresholds} from './useGetSquadEntryThresholds';

const backend = prepareBackend({signedInAs: 'ann'});
const thresholds = ['POST', '/api/v1/contests/:contestId/entries/thresholds'] as const;

const setUp = async (count = 3) => {
  const {contestId} = await draftSquad(count);
  const {result} = renderHook(() => useGetSquadEntryThresholds({contestId}), {wrapper});
  const picks = () => Object.values(selectSquadSelections({contestId})(store.getState()) ?? {});
  return {
    contestId,
    picks,
    result,
    starts: () => result.current.thresholds?.map(({start}) => start),
    marks: () => result.current.thresholds?.map(({directionMoved}) => directionMoved),
    asked: () => backend.getRequestBodies(...thresholds).length,
    /** As the live stream tells it. */
    tell: (questionId: string) => sseEventEmitter.emit('questionUpdated', {contestId, questionId}),
  };
};

test('a milestone that moves is marked for three seconds', async () => {
  const {picks, result, starts, marks, asked, tell} = await setUp();
  await waitFor(() => expect(result.current.thresholds).toHaveLength(3));
  expect(marks()).toEqual([undefined, undefined, undefined]);
  const before = starts()!;

  tell('somebody else');
  backend.control.changeOdds({questionId: picks()[0]!._id, factor: 0.5});
  await act(() => new Promise(resolve => setTimeout(resolve, 1100)));
  expect(asked()).toBe(1);

  tell(picks()[0]!._id);
  await waitFor(() => expect(marks()).toEqual(['up', 'up', 'up']));
  expect(starts()![0]).toBeGreaterThan(before[0]!);
  await waitFor(() => expect(marks()).toEqual(['neutral', 'neutral', 'neutral']), {timeout: 6000});
});

test('a squad that changes has no milestones until its own arrive', async () => {
  const {contestId, picks, result, starts} = await setUp();
  await waitFor(() => expect(result.current.thresholds).toHaveLength(3));
  const first = starts();
  const [player] = picks();

  act(() => void store.dispatch(removeSelection({contestId, questionId: player!._id})));
  expect(result.current.thresholds).toBeNull();
  // The answer for the squad with the player arrives after they have left again.
  backend.control.mockNextResponse(...thresholds, {delay: 150});
  act(() => void store.dispatch(addSelection({contestId, question: player!})));
  await act(() => new Promise(resolve => setTimeout(resolve, 50)));
  act(() => void store.dispatch(removeSelection({contestId, questionId: player!._id})));
  await act(() => new Promise(resolve => setTimeout(resolve, 250)));
  expect(result.current).toMatchObject({thresholds: null, error: null, isLoading: false});

  act(() => void store.dispatch(addSelection({contestId, question: player!})));
  await waitFor(() => expect(starts()).toEqual(first));
});

test('an answer that gets lost is asked for once more, and is no failure', async () => {
  backend.control.mockNextResponse(...thresholds, {drop: true});
  const {result} = await setUp();
  await waitFor(() => expect(result.current.error ?? result.current.thresholds).toHaveLength(3), {
    timeout: 3000,
  });
});

test('a failure stays until an answer comes', async () => {
  backend.control.mockNextResponse(...thresholds, {status: 500});
  const {result} = await setUp();
  await waitFor(() => expect(result.current.error).toBeTruthy());
  expect(result.current.thresholds).toBeNull();
  await act(async () => void (await result.current.getSquadEntryThresholds()));
  expect(result.current).toMatchObject({error: null, thresholds: [{}, {}, {}]});
});
