import {act, renderHook, waitFor} from '@testing-library/react-native';

import {sseEventEmitter} from '@/realtime';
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
const storedEntry = (id: string) => store.getState().entries[id];
const questionOf = ({selections}: ContestEntry) => selections![0]!.questionId!;

async function follow() {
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

test('entries being played come first, then the others, each from the newest on', async () => {
  const {result} = renderHook(() => useEntries(['upcoming', 'open', 'active', 'closed']), {wrapper});
  const userId = store.getState().authentication.userId;
  const made = ['open 1', 'active 2', 'upcoming 3', 'closed 9', 'active 4', 'open 5', 'pending 6'];
  const entries = made.map(_id => {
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

test('a settled entry leaves the live ones, and history and balance are read once', async () => {
  const result = await follow();
  const [first] = result.current.entries;
  const {refreshHistoryTrigger} = store.getState().ui;
  backend.control.settle({entryId: first!._id, outcome: 'win'});
  backend.control.requests = [];

  // All of them are still thought open; only an event about a start concerns them.
  const event = {contestId: first!.contestId, questionId: questionOf(first!)};
  sseEventEmitter.emit('entriesStatusesUpdated', {...event, potentialNewEntryStatuses: ['closed']});
  sseEventEmitter.emit('entriesStatusesUpdated', {...event, potentialNewEntryStatuses: ['active']});

  await waitFor(() => expect(store.getState().ui.refreshHistoryTrigger).toBe(!refreshHistoryTrigger));
  expect(storedEntry(first!._id)).toMatchObject({status: 'closed', indicator: 'win'});
  expect(result.current.entries).not.toContainEqual(expect.objectContaining({_id: first!._id}));
  expect(backend.control.getRequests('GET', entryRoute)).toHaveLength(1);
  await waitFor(() =>
    expect(backend.control.getRequests('GET', '/api/v1/wallet/user/:userId/balance')).toHaveLength(1),
  );
});

test('an entry that settles while it is read leaves the live ones, also when the next read fails', async () => {
  const result = await follow();
  const first = result.current.entries.find(({status}) => status === 'open')!;
  const event = {contestId: first.contestId, questionId: questionOf(first)};
  const begun = {entry: {...first, status: 'active'}};
  backend.control.mockNextResponse('GET', entryRoute, {delay: 500, status: 200, body: begun});
  backend.control.mockNextResponse('GET', entryRoute, {status: 500});
  sseEventEmitter.emit('entriesStatusesUpdated', {...event, potentialNewEntryStatuses: ['active']});
  await waitFor(() => expect(backend.control.getRequests('GET', entryRoute)).toHaveLength(1));
  backend.control.settle({entryId: first._id, outcome: 'win'});
  sseEventEmitter.emit('entriesStatusesUpdated', {...event, potentialNewEntryStatuses: ['closed']});
  await waitFor(() => expect(storedEntry(first._id)).toMatchObject({status: 'closed'}));
});

test.each([
  ['entriesStatusesUpdated', {}],
  ['contestStatusUpdated', {}],
  ['leaderboardCreatedEvent', {contestId: 'pick-em'}],
] as const)('news that leave out what they are about, as %s may, are about any entry', async (name, news) => {
  const result = await follow();
  const {_id, contestId} = result.current.entries.find(({status}) => status === 'active')!;
  backend.control.settle({entryId: _id, outcome: 'lose'});
  sseEventEmitter.emit(name, news);
  await waitFor(() => expect(storedEntry(_id)).toMatchObject({status: 'closed'}));
  expect(backend.control.getRequests('GET', `/api/v1/contests/${contestId}/entry/${_id}`)).toHaveLength(1);
});

test('entries that are over leave the list together, although their replies come one by one', async () => {
  const result = await follow();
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

test('a pick that is called off after the payout corrects the balance', async () => {
  const result = await follow();
  const [first] = result.current.entries;
  const balance = '/api/v1/wallet/user/:userId/balance';
  act(() => {
    const entriesMap = {[first!._id]: {...first!, status: 'closed' as const}};
    store.dispatch(setEntries({entriesMap, overwrite: true}));
  });
  await waitFor(() => expect(backend.control.getRequests('GET', balance)).toHaveLength(1));
  const event = {contestId: first!.contestId, potentialNewEntryStatuses: ['closed' as const]};
  sseEventEmitter.emit('entriesStatusesUpdated', {...event, questionId: 'of somebody else'});
  await act(() => new Promise(resolve => setTimeout(resolve, 700)));
  expect(backend.control.getRequests('GET', balance)).toHaveLength(1);
  sseEventEmitter.emit('entriesStatusesUpdated', {...event, questionId: questionOf(first!)});
  await waitFor(() => expect(backend.control.getRequests('GET', balance)).toHaveLength(2));
});

test('entries on the same questions are read once each, however many of those are told of', async () => {
  const result = await follow();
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
  ['leaves out whose it is and how it stands', {userId: null, contestId: null, status: null}],
  ['has it in a state that is newer than the client', {status: 'settling'}],
])('an entry stays in its list when a reply %s', async (_, change) => {
  const result = await follow();
  const [first] = result.current.entries;
  const {_id: entryId, contestId} = first!;
  backend.control.mockNextResponse('GET', entryRoute, {status: 200, body: {entry: {...first, ...change}}});
  await act(async () => void (await result.current.fetchEntry({entryId, contestId})));
  expect(result.current.entries).toContainEqual(first);
});

test('what has settled while the client was away moves to the history as well', async () => {
  const result = await follow();
  const {refreshHistoryTrigger} = store.getState().ui;
  const [first] = result.current.entries;
  backend.control.settle({entryId: first!._id, outcome: 'win'});
  await act(async () => void (await result.current.fetchEntries({overwrite: true})));
  expect(storedEntry(first!._id)).toBeUndefined();
  await waitFor(() => expect(store.getState().ui.refreshHistoryTrigger).toBe(!refreshHistoryTrigger));
});

test('an old reply never brings a settled entry back', async () => {
  const result = await follow();
  const {_id: entryId, contestId} = result.current.entries[0]!;
  const {fetchEntry, fetchEntries} = result.current;

  const old = {entry: storedEntry(entryId)};
  backend.control.mockNextResponse('GET', entryRoute, {delay: 300, body: old, status: 200});
  backend.control.mockNextResponse('GET', liveRoute, {delay: 300, body: {entries: [old.entry]}, status: 200});
  await act(async () => {
    const late = [fetchEntry({entryId, contestId}), fetchEntries({overwrite: true})];
    await new Promise(resolve => setTimeout(resolve, 100));
    backend.control.settle({entryId, outcome: 'lose'});
    await fetchEntry({entryId, contestId});
    await Promise.all(late);
  });
  expect(storedEntry(entryId)).toMatchObject({status: 'closed'});
});
