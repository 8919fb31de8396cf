import {act, renderHook, waitFor} from '@testing-library/react-native';

import {sseEventEmitter} from '@/realtime';
import {clientBackendService} from '@/services/ClientBackendService';
import {liveEntryStatuses} from '@/services/entryDefaults';
import type {ContestEntry} from '@/services/records';
import {store} from '@/store';
import {setEntries} from '@/store/entries';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';

import {useEntries} from './useEntries';
import {useFetchEntries} from './useFetchEntries';
import {useRealtimeEntries} from './useRealtimeEntries';

const backend = prepareBackend({signedInAs: 'cleo'});

const entryRoute = '/api/v1/contests/:contestId/entry/:entryId';
const liveRoute = '/api/v1/entries/user/:userId/live';
const getStoredEntry = (id: string) => store.getState().entries[id];
const getFirstQuestionId = ({selections}: ContestEntry) => selections![0]!.questionId!;

async function renderLiveEntries() {
  const {result} = renderHook(
    () => {
      useRealtimeEntries();
      return {...useEntries(liveEntryStatuses), ...useFetchEntries()};
    },
    {wrapper},
  );
  await act(async () => void (await result.current.fetchEntries({})));
  return result;
}

test('useEntries sorts active entries first, then open and upcoming ones, each newest first', async () => {
  const {result} = renderHook(() => useEntries(['upcoming', 'open', 'active', 'closed']), {wrapper});
  const userId = store.getState().authentication.userId;
  const ids = ['open 1', 'active 2', 'upcoming 3', 'closed 9', 'active 4', 'open 5', 'pending 6'];
  const entries = ids.map(_id => {
    const [status, day] = _id.split(' ');
    return {_id, userId, status, createdAt: `2026-01-0${day}T12:00:00Z`} as ContestEntry;
  });
  act(() => {
    store.dispatch(setEntries({entriesMap: Object.fromEntries(entries.map(entry => [entry._id, entry]))}));
  });
  expect(result.current.entries.map(({_id}) => _id)).toEqual([
    'active 4',
    'active 2',
    'open 5',
    'upcoming 3',
    'open 1',
    'closed 9',
  ]);
});

test('a settled entry is removed from the live entries, and the history and the balance refresh once', async () => {
  const result = await renderLiveEntries();
  const [first] = result.current.entries;
  const {refreshHistoryTrigger} = store.getState().ui;
  backend.control.settle({entryId: first!._id, outcome: 'win'});
  backend.control.requests = [];

  // The stored entries are still open, so only the event with the new status `active` causes a refetch.
  const event = {contestId: first!.contestId, questionId: getFirstQuestionId(first!)};
  sseEventEmitter.emit('entriesStatusesUpdated', {...event, potentialNewEntryStatuses: ['closed']});
  sseEventEmitter.emit('entriesStatusesUpdated', {...event, potentialNewEntryStatuses: ['active']});

  await waitFor(() => expect(store.getState().ui.refreshHistoryTrigger).toBe(!refreshHistoryTrigger));
  expect(getStoredEntry(first!._id)).toMatchObject({status: 'closed', indicator: 'win'});
  expect(result.current.entries).not.toContainEqual(expect.objectContaining({_id: first!._id}));
  expect(backend.control.getRequests('GET', entryRoute)).toHaveLength(1);
  await waitFor(() =>
    expect(backend.control.getRequests('GET', '/api/v1/wallet/user/:userId/balance')).toHaveLength(1),
  );
});

test('an entry that settles while it is being fetched is fetched again, with a retry if that fails', async () => {
  const result = await renderLiveEntries();
  const first = result.current.entries.find(({status}) => status === 'open')!;
  const event = {contestId: first.contestId, questionId: getFirstQuestionId(first)};
  const activeResponse = {entry: {...first, status: 'active'}};
  backend.control.mockNextResponse('GET', entryRoute, {delay: 1500, status: 200, body: activeResponse});
  backend.control.mockNextResponse('GET', entryRoute, {status: 500});
  sseEventEmitter.emit('entriesStatusesUpdated', {...event, potentialNewEntryStatuses: ['active']});
  await waitFor(() => expect(backend.control.getRequests('GET', entryRoute)).toHaveLength(1));
  backend.control.settle({entryId: first._id, outcome: 'win'});
  sseEventEmitter.emit('entriesStatusesUpdated', {...event, potentialNewEntryStatuses: ['closed']});
  await waitFor(() => expect(getStoredEntry(first._id)).toMatchObject({status: 'closed'}));
});

test.each([
  ['entriesStatusesUpdated', {}],
  ['contestStatusUpdated', {}],
  ['leaderboardCreatedEvent', {contestId: 'pick-em'}],
] as const)('an incomplete %s event with the data %j still refetches a settled entry', async (name, data) => {
  const result = await renderLiveEntries();
  const {_id, contestId} = result.current.entries.find(({status}) => status === 'active')!;
  backend.control.settle({entryId: _id, outcome: 'lose'});
  sseEventEmitter.emit(name, data);
  await waitFor(() => expect(getStoredEntry(_id)).toMatchObject({status: 'closed'}));
  expect(backend.control.getRequests('GET', `/api/v1/contests/${contestId}/entry/${_id}`)).toHaveLength(1);
});

test('entries that settle together are removed from the list in batches, not one by one', async () => {
  const result = await renderLiveEntries();
  const {entries} = result.current;
  for (const [index, {_id: entryId, contestId}] of entries.entries()) {
    backend.control.settle({entryId, outcome: 'lose'});
    const path = `/api/v1/contests/${contestId}/entry/${entryId}`;
    backend.control.mockNextResponse('GET', path, {delay: 40 * index});
  }
  const counts = new Set<number>();
  renderHook(() => counts.add(useEntries(liveEntryStatuses).entries.length), {wrapper});
  for (const contestId of new Set(entries.map(entry => entry.contestId))) {
    sseEventEmitter.emit('contestStatusUpdated', {contestId});
  }
  await waitFor(() => expect(result.current.entries).toEqual([]), {timeout: 5000});
  expect(counts.size).toBeLessThan(entries.length - 1);
});

test('canceling a question refreshes the balance only if the question belongs to a settled entry', async () => {
  const result = await renderLiveEntries();
  const [first] = result.current.entries;
  const balanceRoute = '/api/v1/wallet/user/:userId/balance';
  act(() => {
    const entriesMap = {[first!._id]: {...first!, status: 'closed' as const}};
    store.dispatch(setEntries({entriesMap, overwrite: true}));
  });
  await waitFor(() => expect(backend.control.getRequests('GET', balanceRoute)).toHaveLength(1));
  const event = {contestId: first!.contestId, potentialNewEntryStatuses: ['closed' as const]};
  sseEventEmitter.emit('entriesStatusesUpdated', {...event, questionId: 'other question'});
  await act(() => new Promise(resolve => setTimeout(resolve, 700)));
  expect(backend.control.getRequests('GET', balanceRoute)).toHaveLength(1);
  sseEventEmitter.emit('entriesStatusesUpdated', {...event, questionId: getFirstQuestionId(first!)});
  await waitFor(() => expect(backend.control.getRequests('GET', balanceRoute)).toHaveLength(2));
});

test('each entry is refetched once when events arrive for several of its questions', async () => {
  const result = await renderLiveEntries();
  const [first] = result.current.entries;
  const copies = Array.from({length: 10}, (_, index): ContestEntry => ({
    ...first!,
    _id: `copy ${index}`,
    status: 'active',
  }));
  act(() => {
    const entriesMap = Object.fromEntries(copies.map(entry => [entry._id, entry]));
    store.dispatch(setEntries({entriesMap, overwrite: true}));
  });
  backend.control.mockNextResponse('GET', entryRoute, {status: 200, body: {entry: first}, times: 100});
  for (const questionId of first!.selections!.map(selection => selection.questionId!)) {
    const event = {contestId: first!.contestId, questionId, potentialNewEntryStatuses: []};
    sseEventEmitter.emit('entriesStatusesUpdated', event);
  }
  await waitFor(() => expect(backend.control.getRequests('GET', entryRoute).length).toBeGreaterThan(0));
  await act(() => new Promise(resolve => setTimeout(resolve, 1000)));
  expect(backend.control.getRequests('GET', entryRoute)).toHaveLength(10);
});

test.each([
  ['omits the user, the contest, and the status', {userId: null, contestId: null, status: null}],
  ['contains an unknown status', {status: 'settling'}],
])('an entry stays in the list of live entries when the response %s', async (_, change) => {
  const result = await renderLiveEntries();
  const [first] = result.current.entries;
  const {_id: entryId, contestId} = first!;
  backend.control.mockNextResponse('GET', entryRoute, {status: 200, body: {entry: {...first, ...change}}});
  await act(async () => void (await result.current.fetchEntry({entryId, contestId})));
  expect(result.current.entries).toContainEqual(first);
});

test('an accepted entry stays in the list when the client backend calls it pending, even after a refresh', async () => {
  const result = await renderLiveEntries();
  const {_id: entryId, contestId} = result.current.entries[0]!;
  const isListed = () => result.current.entries.some(({_id}) => _id === entryId);
  // The sandbox calls new entries pending.
  backend.world.entries.find(entryId)!.createdAt = backend.world.clock.now;
  await act(async () => void (await result.current.fetchEntry({entryId, contestId})));
  expect(isListed()).toBe(true);
  await act(async () => void (await result.current.fetchEntries({overwrite: true})));
  expect(isListed()).toBe(true);
});

test('reloading the live entries refreshes the history if an entry has settled in the meantime', async () => {
  const result = await renderLiveEntries();
  const {refreshHistoryTrigger} = store.getState().ui;
  const [first] = result.current.entries;
  backend.control.settle({entryId: first!._id, outcome: 'win'});
  await act(async () => void (await result.current.fetchEntries({overwrite: true})));
  expect(getStoredEntry(first!._id)).toBeUndefined();
  await waitFor(() => expect(store.getState().ui.refreshHistoryTrigger).toBe(!refreshHistoryTrigger));
});

test('a stale response does not change a settled entry back to a live one', async () => {
  const result = await renderLiveEntries();
  const {_id: entryId, contestId} = result.current.entries[0]!;
  const {fetchEntry, fetchEntries} = result.current;

  const staleResponse = {entry: getStoredEntry(entryId)};
  backend.control.mockNextResponse('GET', entryRoute, {delay: 300, body: staleResponse, status: 200});
  backend.control.mockNextResponse('GET', liveRoute, {
    delay: 300,
    body: {entries: [staleResponse.entry]},
    status: 200,
  });
  await act(async () => {
    const staleRequests = [fetchEntry({entryId, contestId}), fetchEntries({overwrite: true})];
    await new Promise(resolve => setTimeout(resolve, 100));
    backend.control.settle({entryId, outcome: 'lose'});
    await fetchEntry({entryId, contestId});
    await Promise.all(staleRequests);
  });
  expect(getStoredEntry(entryId)).toMatchObject({status: 'closed'});
});

test('an older list of live entries that arrives late does not bring back an entry that has settled', async () => {
  const {result} = renderHook(() => useFetchEntries(), {wrapper});
  const reload = () => result.current.fetchEntries({overwrite: true});
  const {id, contest} = backend.world.entries.all.find(
    ({player, status}) => player.username === 'Cleo' && status === 'active',
  )!;
  const {entry} = await clientBackendService.getEntryRest({contestId: contest.id, entryId: id});
  backend.control.mockNextResponse('GET', liveRoute, {delay: 500, status: 200, body: {entries: [entry]}});
  await act(async () => {
    const olderList = reload();
    await waitFor(() => expect(backend.control.getRequests('GET', liveRoute)).toHaveLength(1));
    backend.control.settle({entryId: id, outcome: 'lose'});
    await reload();
    await olderList;
  });
  expect(Object.keys(store.getState().entries).length).toBeGreaterThan(0);
  expect(getStoredEntry(id)).toBeUndefined();
});
