import {act, renderHook} from '@testing-library/react-native';

import {wrapper} from '@/testing/providers';
import {resetAllStateAction, store} from '@/store';
import {setUserId} from '@/store/authentication';

import {usePagedRows} from './usePagedRows';

type Entry = {_id: string; state?: string};
type Reply = {entries?: Entry[] | null; _metaData?: {hasMoreResults: boolean} | null; error?: Error};
type Asked = {page: number; filter: string; resolve: (reply: Reply) => void; reject: (cause: Error) => void};

/** A page whose rows are named by one letter each. */
const pageOf = (letters: string, hasMoreResults = true): Reply => ({
  entries: [...letters].map(_id => ({_id})),
  _metaData: {hasMoreResults},
});

/** A list whose backend answers when and what the test says. */
function openList() {
  const asked: Asked[] = [];
  const {result, rerender, unmount} = renderHook(
    ({filter}: {filter: string}) =>
      usePagedRows({
        params: filter ? {filter} : null,
        fetchPage: request =>
          new Promise<Reply>((resolve, reject) => asked.push({...request, resolve, reject})),
        getRows: reply => reply.entries,
      }),
    {wrapper, initialProps: {filter: 'all'}},
  );
  return {
    list: () => result.current,
    shown: () => result.current.rows.map(({_id}) => _id).join(''),
    asked: () => asked.map(({filter, page}) => `${filter} ${page}`),
    answer: (request: number, reply: Reply) => act(async () => asked[request]!.resolve(reply)),
    fail: (request: number) => act(async () => asked[request]!.reject(new Error('Out of order'))),
    /** Runs one of the list's functions, without waiting for the backend. */
    run: (name: 'loadMore' | 'retry' | 'refresh' | 'refetchLoadedPages') =>
      act(async () => void result.current[name]()),
    filter: (filter: string) => rerender({filter}),
    unmount,
  };
}

beforeEach(() => void store.dispatch(resetAllStateAction()));

test('pages follow each other up to the last, and a row that stands in two keeps its place', async () => {
  const {list, shown, asked, answer, run} = openList();
  expect(list()).toMatchObject({rows: [], isLoading: true});
  await run('loadMore');
  await answer(0, pageOf('abc'));

  await run('loadMore');
  await run('loadMore');
  expect(list().isLoading).toBe(true);
  await answer(1, {entries: [{_id: 'c', state: 'won'}, {_id: 'd'}], _metaData: {hasMoreResults: false}});
  expect(shown()).toBe('abcd');
  expect(list()).toMatchObject({rows: [{}, {}, {state: 'won'}, {}], isLoading: false});

  await run('loadMore');
  expect(asked()).toEqual(['all 1', 'all 2']);
});

test.each<[string, Reply]>([
  ['without rows', {entries: null, _metaData: {hasMoreResults: true}}],
  ['that says nothing of more', {entries: [{_id: 'a'}]}],
  ['whose page data is null', {entries: [{_id: 'a'}], _metaData: null}],
])('a reply %s is the whole list', async (_, reply) => {
  const {list, asked, answer, run} = openList();
  await answer(0, reply);
  await run('loadMore');
  expect(asked()).toHaveLength(1);
  expect(list()).toMatchObject({isLoading: false, error: null});
});

test('a backend that promises more for ever is not asked for ever', async () => {
  const {shown, asked, answer, run} = openList();
  for (let page = 0; page < 5; page++) {
    if (asked()[page]) await answer(page, pageOf('ab'));
    await run('loadMore');
  }
  expect(shown()).toBe('ab');
  expect(asked()).toHaveLength(3);
});

test('late replies to another filter or another player change nothing', async () => {
  const {list, shown, asked, answer, fail, filter} = openList();
  filter('won');
  await answer(1, pageOf('w'));
  await answer(0, pageOf('abc'));
  expect(shown()).toBe('w');

  await act(async () => void store.dispatch(setUserId({userId: 'next'})));
  expect(list()).toMatchObject({rows: [], isLoading: true});
  await answer(2, pageOf('n'));
  filter('all');
  filter('won');
  await fail(3);
  expect(list()).toMatchObject({rows: [], isLoading: true, error: null});
  expect(asked()).toEqual(['all 1', 'won 1', 'won 1', 'all 1', 'won 1']);
});

test('nothing is asked, and nothing awaited, without a question', async () => {
  const {list, asked, filter} = openList();
  filter('');
  expect(list()).toMatchObject({rows: [], isLoading: false});
  expect(asked()).toHaveLength(1);
});

test('a failed page is asked for again where it failed, and none after it before that', async () => {
  const {list, shown, asked, answer, fail, run} = openList();
  await fail(0);
  expect(list()).toMatchObject({isLoading: false, error: {message: 'Out of order'}});
  await run('retry');
  await run('retry');
  expect(list()).toMatchObject({isLoading: true, error: null});
  await answer(1, pageOf('ab'));

  await run('loadMore');
  await fail(2);
  await run('loadMore');
  expect(shown()).toBe('ab');
  await run('retry');
  await answer(3, pageOf('cd'));
  expect(shown()).toBe('abcd');
  expect(list().error).toBeNull();
  expect(asked()).toEqual(['all 1', 'all 1', 'all 2', 'all 2']);
});

test('an operation that answers with its error has failed as well', async () => {
  const {list, answer} = openList();
  await answer(0, {error: new Error('Out of order')});
  expect(list()).toMatchObject({isLoading: false, error: {message: 'Out of order'}});
});

test('rows that are none end as a failure with a second try, on the first page and on later ones', async () => {
  const {list, shown, answer, run} = openList();
  const broken = {entries: [null, 'text'], _metaData: {hasMoreResults: true}} as unknown as Reply;
  await answer(0, broken);
  expect(list()).toMatchObject({isLoading: false, error: expect.any(Error)});
  await run('retry');
  await answer(1, pageOf('ab'));
  await run('loadMore');
  await answer(2, broken);
  expect(list()).toMatchObject({isLoading: false, error: expect.any(Error)});
  expect(shown()).toBe('ab');
  await run('retry');
  await answer(3, pageOf('cd'));
  expect(shown()).toBe('abcd');
  expect(list().error).toBeNull();
});

test('a live reload leaves the rows until all of them are there, with the page that was on its way', async () => {
  const {list, shown, asked, answer, run} = openList();
  await answer(0, pageOf('ab'));
  await run('loadMore');
  await run('refetchLoadedPages');
  await answer(2, pageOf('xa'));
  expect(shown()).toBe('ab');
  await answer(3, pageOf('bc'));
  expect(shown()).toBe('xabc');

  await answer(1, pageOf('cd'));
  expect(shown()).toBe('xabc');
  expect(list().isLoading).toBe(false);
  await run('loadMore');
  expect(asked()).toEqual(['all 1', 'all 2', 'all 1', 'all 2', 'all 3']);
});

test('of several reloads each shows what it finds, unless a newer one was faster; a failed one shows nothing', async () => {
  const {list, shown, answer, fail, run} = openList();
  await answer(0, pageOf('a'));
  for (let event = 0; event < 4; event++) await run('refetchLoadedPages');
  await answer(1, pageOf('b'));
  expect(shown()).toBe('b');
  await answer(3, pageOf('d'));
  await answer(2, pageOf('c'));
  await fail(4);
  expect(shown()).toBe('d');
  expect(list().error).toBeNull();
});

test('who pulls the list down gets its first page; when that fails, the rows stay', async () => {
  const {list, shown, answer, fail, run} = openList();
  await answer(0, pageOf('ab'));
  await run('loadMore');
  await answer(1, pageOf('cd'));

  await run('refresh');
  await fail(2);
  expect(list().error).toBeNull();
  expect(shown()).toBe('abcd');

  const outcome = jest.fn();
  await act(async () => void list().refresh().then(outcome));
  await run('refetchLoadedPages');
  await answer(4, pageOf('xa', false));
  await fail(3);
  expect(outcome).toHaveBeenCalledWith({});
  expect(shown()).toBe('xa');
});

test('a list that has gone asks for no further page', async () => {
  const {asked, answer, run, unmount} = openList();
  await answer(0, pageOf('a'));
  await run('loadMore');
  await answer(1, pageOf('b'));
  await run('refetchLoadedPages');
  unmount();
  await answer(2, pageOf('a'));
  expect(asked()).toHaveLength(3);
});
