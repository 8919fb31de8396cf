import {Control} from './control';
import {Streams} from './streams';
import {listValues, prepareSandbox, visitAll} from './testing';

/** Changes whatever may be changed. */
const changeAll = (root: object) =>
  visitAll(root, (_, value, holder, key) => {
    if (typeof value === 'number') Reflect.set(holder, key, value + 1);
    if (typeof value === 'string') Reflect.set(holder, key, `${value}!`);
    if (typeof value === 'boolean') Reflect.set(holder, key, !value);
  });

test('a reset sandbox is a new one, whatever was changed before', () => {
  jest.spyOn(Date, 'now').mockReturnValue(Date.UTC(2030, 0, 1, 12));
  const everythingIn = ({world}: Control) => ({
    world,
    configuration: world.getConfiguration({origin: 'http://sandbox', productId: 'zarn_dfs'}),
  });
  const untouched = listValues(everythingIn(new Control(new Streams())));
  const control = new Control(new Streams());
  const changed = everythingIn(control);
  changeAll(changed);
  expect(listValues(changed)).not.toEqual(untouched);

  control.reset();
  const differences = listValues(everythingIn(control)).filter((line, i) => line !== untouched[i]);
  expect(differences).toEqual([]);
  jest.restoreAllMocks();
});

describe('replies', () => {
  const {call, sandbox} = prepareSandbox();
  const timeOf = async () => {
    const start = performance.now();
    await call('GET', '/api/v1/nothing');
    return performance.now() - start;
  };

  test('take longer from a sandbox far from its players, until it is reset', async () => {
    sandbox().control.setLatency(200);
    expect(await timeOf()).toBeGreaterThan(190);
    sandbox().control.reset();
    expect(await timeOf()).toBeLessThan(190);
  });
});

describe('the next answer of a route', () => {
  const {call, sandbox} = prepareSandbox();
  const down = {status: 503, body: {code: 'core.503'}};
  const statusOf = async (path: string) => (await call('GET', path)).status;

  test('is chosen by a pattern too, which takes one segment for each parameter', async () => {
    sandbox().control.mockNextResponse('GET', '/texts/:version/en/:file', down);
    expect(await statusOf('/texts/1/en')).not.toBe(503);
    expect(await statusOf('/texts/1/de/en-US.json')).not.toBe(503);
    expect(await statusOf('/texts/1/en/en-US.json')).toBe(503);
    expect(await statusOf('/texts/1/en/en-US.json')).toBe(200);
    expect(sandbox().control.getRequests('GET', '/texts/:version/en/:file')).toHaveLength(2);
  });

  test('may be for one page or one of several values, all of which are noted', async () => {
    const {control} = sandbox();
    control.mockNextResponse('GET', '/a', {...down, where: {page: 2, 'statuses[]': 'live'}});
    expect(await statusOf('/a?page=1&statuses[]=live')).toBe(404);
    expect(await statusOf('/a?page=2&statuses[]=pending&statuses[]=live')).toBe(503);
    expect(control.getRequests('GET', '/a').map(({query}) => query)).toEqual([
      {page: '1', 'statuses[]': 'live'},
      {page: '2', 'statuses[]': ['pending', 'live']},
    ]);
  });
});

test('players are signed in by the name they began with, whatever they and others are called now', () => {
  const control = new Control(new Streams());
  const {accounts} = control.world;
  const ann = accounts.findByUsername('Ann')!;
  ann.username = 'Annabel';
  accounts.signUp({username: 'Ann'});
  expect(control.logIn('ann').userId).toBe(ann.id);
});
