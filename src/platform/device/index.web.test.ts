const storageWith = (items: Map<string, string>) => ({
  getItem: (key: string) => items.get(key) ?? null,
  setItem: (key: string, value: string) => items.set(key, value),
});

async function visit(localStorage: unknown) {
  Object.assign(globalThis, {localStorage});
  let device!: typeof import('./index.web');
  jest.isolateModules(() => (device = require('./index.web')));
  const ids = [await device.readDeviceInfo(), await device.readDeviceInfo()].map(({idfv}) => idfv);
  expect(ids[0]).toMatch(/^[0-9a-f]{32}$/);
  expect(ids[1]).toBe(ids[0]);
  return ids[0];
}

test('a browser keeps its id from visit to visit, unless it may store nothing', async () => {
  const [one, other] = [storageWith(new Map()), storageWith(new Map())];
  const id = await visit(one);
  expect(await visit(one)).toBe(id);
  expect(await visit(other)).not.toBe(id);
  expect(await visit(undefined)).not.toBe(id);
});
