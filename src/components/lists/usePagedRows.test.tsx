/*
 * Tests pagination with requests that stay pending until a test settles them by index, so each
 * test decides in which order responses arrive. `renderList` runs the hook and logs its requests,
 * while the tests compare the visible rows, the loading state and that log. Indexes count all
 * requests of one rendered list, across filters, players and refetches. The last test uses
 * `PagedRows` directly, because it needs two responses without a render between them.
 */
import {act, renderHook} from '@testing-library/react-native';

import {wrapper} from '@/testing/providers';
import {resetAllStateAction, store} from '@/store';
import {setUserId} from '@/store/authentication';

import {PagedRows} from './PagedRows';
import {usePagedRows} from './usePagedRows';

type Entry = {_id: string; state?: string};
/**
 * The fields are optional and nullable so that tests can send incomplete responses.
 */
type EntriesResponse = {
  entries?: Entry[] | null;
  _metaData?: {hasMoreResults: boolean} | null;
  error?: Error;
};
type PendingRequest = {
  page: number;
  filter: string;
  resolve: (response: EntriesResponse) => void;
  reject: (cause: Error) => void;
};

/** Creates a page with a row for each letter. */
const createPage = (letters: string, hasMoreResults = true): EntriesResponse => ({
  entries: [...letters].map(_id => ({_id})),
  _metaData: {hasMoreResults},
});

/** Renders a list whose requests stay pending until the test calls `respond` or `fail` with their index. */
function renderList() {
  const requests: PendingRequest[] = [];
  const {result, rerender, unmount} = renderHook(
    ({filter}: {filter: string}) =>
      usePagedRows({
        params: filter ? {filter} : null,
        // The request contains the page number and the params, so the log can show both, such as
        // `all 1`.
        fetchPage: request =>
          new Promise<EntriesResponse>((resolve, reject) => requests.push({...request, resolve, reject})),
        getRows: response => response.entries,
      }),
    {wrapper, initialProps: {filter: 'all'}},
  );
  return {
    getList: () => result.current,
    getLetters: () => result.current.rows.map(({_id}) => _id).join(''),
    getRequests: () => requests.map(({filter, page}) => `${filter} ${page}`),
    // The async `act` also waits for the promise callbacks, so the hook's result is up to date
    // afterwards.
    respond: (index: number, response: EntriesResponse) =>
      act(async () => requests[index]!.resolve(response)),
    fail: (index: number) => act(async () => requests[index]!.reject(new Error('Out of order'))),
    /** Calls one of the list's functions without waiting for the response. */
    call: (name: 'loadMore' | 'retry' | 'refresh' | 'refetchLoadedPages') =>
      act(async () => void result.current[name]()),
    setFilter: (filter: string) => rerender({filter}),
    unmount,
  };
}

beforeEach(() => void store.dispatch(resetAllStateAction()));

describe('usePagedRows', () => {
  test('loadMore stops after the last page and updates duplicate rows in place', async () => {
    const {getList, getLetters, getRequests, respond, call} = renderList();
    expect(getList()).toMatchObject({rows: [], isLoading: true});
    // Has no effect, because the first page is still loading.
    await call('loadMore');
    await respond(0, createPage('abc'));

    await call('loadMore');
    // Ignored as well, because the previous call has already set `isLoading`.
    await call('loadMore');
    expect(getList().isLoading).toBe(true);
    // Row `c` comes back with new data. It must keep its third place but show the new state.
    await respond(1, {entries: [{_id: 'c', state: 'won'}, {_id: 'd'}], _metaData: {hasMoreResults: false}});
    expect(getLetters()).toBe('abcd');
    expect(getList()).toMatchObject({rows: [{}, {}, {state: 'won'}, {}], isLoading: false});

    await call('loadMore');
    expect(getRequests()).toEqual(['all 1', 'all 2']);
  });

  test.each<[string, EntriesResponse]>([
    ['has no rows', {entries: null, _metaData: {hasMoreResults: true}}],
    ['has no metadata', {entries: [{_id: 'a'}]}],
    ['has null as metadata', {entries: [{_id: 'a'}], _metaData: null}],
  ])('requests no second page if the first response %s', async (_, response) => {
    const {getList, getRequests, respond, call} = renderList();
    await respond(0, response);
    await call('loadMore');
    expect(getRequests()).toHaveLength(1);
    expect(getList()).toMatchObject({isLoading: false, error: null});
  });

  // With pages of `ab`, the first two requests leave no earlier pages to compare with, so 2 rows
  // count as more than 0. After the third, the first page counts as earlier and already has both
  // rows, so 2 > 2 is false and loading stops.
  test('stops after two pages without new rows, even if the server reports more results', async () => {
    const {getLetters, getRequests, respond, call} = renderList();
    for (let page = 0; page < 5; page++) {
      // The loop runs more often than there are requests, so it only answers those that exist.
      if (getRequests()[page]) await respond(page, createPage('ab'));
      await call('loadMore');
    }
    expect(getLetters()).toBe('ab');
    expect(getRequests()).toHaveLength(3);
  });

  test('ignores responses for a previous filter or a previous player', async () => {
    const {getList, getLetters, getRequests, respond, fail, setFilter} = renderList();
    setFilter('won');
    await respond(1, createPage('w'));
    // The response for the old filter arrives last and must not replace the rows of the new one.
    await respond(0, createPage('abc'));
    expect(getLetters()).toBe('w');

    await act(async () => void store.dispatch(setUserId({userId: 'next'})));
    expect(getList()).toMatchObject({rows: [], isLoading: true});
    await respond(2, createPage('n'));
    // Switching away and back starts two more requests, with indexes 3 and 4. The failure of
    // request 3 belongs to the abandoned filter, so the list keeps loading without an error.
    setFilter('all');
    setFilter('won');
    await fail(3);
    expect(getList()).toMatchObject({rows: [], isLoading: true, error: null});
    expect(getRequests()).toEqual(['all 1', 'won 1', 'won 1', 'all 1', 'won 1']);
  });

  test('requests nothing and shows no spinner while the params are null', async () => {
    const {getList, getRequests, setFilter} = renderList();
    // An empty filter turns the params into null. The one logged request is from the initial
    // render.
    setFilter('');
    expect(getList()).toMatchObject({rows: [], isLoading: false});
    expect(getRequests()).toHaveLength(1);
  });

  test('requests a failed page again only when retry is called', async () => {
    const {getList, getLetters, getRequests, respond, fail, call} = renderList();
    await fail(0);
    expect(getList()).toMatchObject({isLoading: false, error: {message: 'Out of order'}});
    await call('retry');
    // The first retry has cleared the error, so the second one finds nothing to retry.
    await call('retry');
    expect(getList()).toMatchObject({isLoading: true, error: null});
    await respond(1, createPage('ab'));

    await call('loadMore');
    await fail(2);
    // Scrolling must not repeat a failed request, so `loadMore` does nothing while there is an
    // error.
    await call('loadMore');
    expect(getLetters()).toBe('ab');
    // With a page already loaded, the retry requests page 2 instead of starting over.
    await call('retry');
    await respond(3, createPage('cd'));
    expect(getLetters()).toBe('abcd');
    expect(getList().error).toBeNull();
    expect(getRequests()).toEqual(['all 1', 'all 1', 'all 2', 'all 2']);
  });

  test('returns an error that fetchPage includes in its response', async () => {
    const {getList, respond} = renderList();
    await respond(0, {error: new Error('Out of order')});
    expect(getList()).toMatchObject({isLoading: false, error: {message: 'Out of order'}});
  });

  test('returns an error for a page with invalid rows, and requests the page again when retry is called', async () => {
    const {getList, getLetters, respond, call} = renderList();
    // The cast is needed because the response type rules out such rows.
    const invalidPage = {
      entries: [null, 'text'],
      _metaData: {hasMoreResults: true},
    } as unknown as EntriesResponse;
    await respond(0, invalidPage);
    expect(getList()).toMatchObject({isLoading: false, error: expect.any(Error)});
    await call('retry');
    await respond(1, createPage('ab'));
    await call('loadMore');
    await respond(2, invalidPage);
    expect(getList()).toMatchObject({isLoading: false, error: expect.any(Error)});
    // A failed second page leaves the rows of the first page visible.
    expect(getLetters()).toBe('ab');
    await call('retry');
    await respond(3, createPage('cd'));
    expect(getLetters()).toBe('abcd');
    expect(getList().error).toBeNull();
  });

  test('refetchLoadedPages keeps the old rows until all pages are loaded, including a page that was still loading', async () => {
    const {getList, getLetters, getRequests, respond, call} = renderList();
    await respond(0, createPage('ab'));
    await call('loadMore');
    // Page 2 is still loading, so the refetch covers 1 + 1 = 2 pages. Its requests have indexes 2
    // and 3, and the second is sent only after the first is answered.
    await call('refetchLoadedPages');
    await respond(2, createPage('xa'));
    expect(getLetters()).toBe('ab');
    await respond(3, createPage('bc'));
    expect(getLetters()).toBe('xabc');

    // The original request for page 2 finishes after the refetch has replaced the pages. Its rows
    // must be dropped, because they continue a list that no longer exists.
    await respond(1, createPage('cd'));
    expect(getLetters()).toBe('xabc');
    expect(getList().isLoading).toBe(false);
    await call('loadMore');
    expect(getRequests()).toEqual(['all 1', 'all 2', 'all 1', 'all 2', 'all 3']);
  });

  test('a slow refetch never replaces the rows of a newer one, and a failed refetch shows no error', async () => {
    const {getList, getLetters, respond, fail, call} = renderList();
    await respond(0, createPage('a'));
    // Starts four overlapping refetches, with request indexes 1 to 4.
    for (let event = 0; event < 4; event++) await call('refetchLoadedPages');
    // An older refetch may still show its rows as long as no newer one has finished.
    await respond(1, createPage('b'));
    expect(getLetters()).toBe('b');
    await respond(3, createPage('d'));
    // Refetch 3 is already shown, so the slower refetch 2 is stale.
    await respond(2, createPage('c'));
    await fail(4);
    expect(getLetters()).toBe('d');
    expect(getList().error).toBeNull();
  });

  test('refresh loads only the first page, and keeps the rows if the request fails', async () => {
    const {getList, getLetters, respond, fail, call} = renderList();
    await respond(0, createPage('ab'));
    await call('loadMore');
    await respond(1, createPage('cd'));

    await call('refresh');
    await fail(2);
    // The failed refresh goes back to its caller and never reaches the list's `error`.
    expect(getList().error).toBeNull();
    expect(getLetters()).toBe('abcd');

    const onRefreshed = jest.fn();
    await act(async () => void getList().refresh().then(onRefreshed));
    // Starts after the refresh, so its request has index 4 and is the newer one.
    await call('refetchLoadedPages');
    // Two pages were loaded before, but the refetch stops after one because the server reports no
    // more results.
    await respond(4, createPage('xa', false));
    await fail(3);
    // The refresh was overtaken before it failed, so it resolves without an error and the caller
    // has no failure to show.
    expect(onRefreshed).toHaveBeenCalledWith({});
    expect(getLetters()).toBe('xa');
  });

  test('an unmounted list requests no further pages', async () => {
    const {getRequests, respond, call, unmount} = renderList();
    await respond(0, createPage('a'));
    await call('loadMore');
    await respond(1, createPage('b'));
    await call('refetchLoadedPages');
    unmount();
    // Two pages were loaded, so a mounted list would now request the second one. Without
    // listeners, the refetch ends here.
    await respond(2, createPage('a'));
    expect(getRequests()).toHaveLength(3);
  });
});

test('PagedRows ignores a stale response that arrives at the same time as a newer one', async () => {
  type Page = {rows: Entry[]; hasMoreResults: boolean};
  const requests: ((page: Page) => void)[] = [];
  const list = new PagedRows<Entry>(
    () => new Promise<Page>(resolve => requests.push(resolve)),
    ({_id}) => _id,
  );
  // Needed because `PagedRows` treats a list without listeners as unmounted and discards its
  // responses.
  list.subscribe(jest.fn());

  // Both calls send their request synchronously, so both resolvers exist on the next line.
  const refetches = [list.refetchLoadedPages(), list.refetchLoadedPages()];
  // Resolves the newer request first and the older one in the same tick, so the stale check has to
  // work without a pause between them.
  requests[1]!({rows: [{_id: 'new'}], hasMoreResults: false});
  requests[0]!({rows: [{_id: 'old'}], hasMoreResults: false});
  await Promise.all(refetches);
  expect(list.getSnapshot().rows).toEqual([{_id: 'new'}]);
});
