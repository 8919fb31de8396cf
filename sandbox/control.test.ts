/*
 * Tests `Control`, which holds the sandbox's world and steers its responses. The first and last
 * tests create a `Control` directly and look at its data, whereas those of latency and mocked
 * responses send requests through a prepared sandbox, because the effect shows in the response.
 */
import {Control} from './control';
import {Streams} from './streams';
import {listValues, prepareSandbox, visitAll} from './testing';

/**
 * Changes values in place, such as 1 to 2, 'a' to 'a!' and true to false, so that a value that the
 * reset misses differs from the initial one.
 */
const changeAllValues = (root: object) =>
  visitAll(root, (_, value, parent, key) => {
    if (typeof value === 'number') Reflect.set(parent, key, value + 1);
    if (typeof value === 'string') Reflect.set(parent, key, `${value}!`);
    if (typeof value === 'boolean') Reflect.set(parent, key, !value);
  });

test('Control.reset restores the initial data, whichever value has changed', () => {
  // Stops the clock, so that data derived from the current time is the same in both instances and
  // after the reset.
  jest.spyOn(Date, 'now').mockReturnValue(Date.UTC(2030, 0, 1, 12));
  const getAllData = ({world}: Control) => ({
    world,
    configuration: world.getConfiguration({origin: 'http://sandbox', productId: 'zarn_dfs'}),
  });
  // Listed from a separate instance before the changes, so they can't alter the expected values.
  const initialValues = listValues(getAllData(new Control(new Streams())));
  const control = new Control(new Streams());
  const data = getAllData(control);
  changeAllValues(data);
  expect(listValues(data)).not.toEqual(initialValues);

  control.reset();
  const differences = listValues(getAllData(control)).filter((line, i) => line !== initialValues[i]);
  expect(differences).toEqual([]);
  jest.restoreAllMocks();
});

describe('Control.setLatency', () => {
  const {call, sandbox} = prepareSandbox();
  const measureResponseTime = async () => {
    const start = performance.now();
    await call('GET', '/api/v1/nothing');
    return performance.now() - start;
  };

  test('delays all responses until the sandbox is reset', async () => {
    sandbox().control.setLatency(200);
    expect(await measureResponseTime()).toBeGreaterThan(190);
    sandbox().control.reset();
    expect(await measureResponseTime()).toBeLessThan(190);
  });
});

describe('Control.mockNextResponse', () => {
  const {call, sandbox} = prepareSandbox();
  const unavailable = {status: 503, body: {code: 'core.503'}};
  const fetchStatus = async (path: string) => (await call('GET', path)).status;

  test('accepts a path whose parameters each match exactly one segment', async () => {
    sandbox().control.mockNextResponse('GET', '/texts/:version/en/:file', unavailable);
    // This path has a segment too few, and the next one differs in a fixed segment. Neither uses
    // up the mock, which then answers a single request.
    expect(await fetchStatus('/texts/1/en')).not.toBe(503);
    expect(await fetchStatus('/texts/1/de/en-US.json')).not.toBe(503);
    expect(await fetchStatus('/texts/1/en/en-US.json')).toBe(503);
    expect(await fetchStatus('/texts/1/en/en-US.json')).toBe(200);
    // Counts the mocked response and the normal one after it, but not the two paths that don't
    // match.
    expect(sandbox().control.getRequests('GET', '/texts/:version/en/:file')).toHaveLength(2);
  });

  test('affects only requests with the query parameters in `where`', async () => {
    const {control} = sandbox();
    // The number 2 matches the text '2' in the URL, and a repeated parameter matches if one of its
    // values does.
    control.mockNextResponse('GET', '/a', {...unavailable, where: {page: 2, 'statuses[]': 'live'}});
    expect(await fetchStatus('/a?page=1&statuses[]=live')).toBe(404);
    expect(await fetchStatus('/a?page=2&statuses[]=pending&statuses[]=live')).toBe(503);
    expect(control.getRequests('GET', '/a').map(({query}) => query)).toEqual([
      {page: '1', 'statuses[]': 'live'},
      {page: '2', 'statuses[]': ['pending', 'live']},
    ]);
  });
});

test('Control.logIn still accepts the original name of a seeded player after the username has changed', () => {
  const control = new Control(new Streams());
  const {accounts} = control.world;
  const ann = accounts.findByUsername('Ann')!;
  ann.username = 'Annabel';
  // A new player takes the old name, so a plain search by username would find the wrong account.
  accounts.signUp({username: 'Ann'});
  expect(control.logIn('ann').userId).toBe(ann.id);
});
