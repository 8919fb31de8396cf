/**
 * Checks that the browser build of `readDeviceInfo` keeps its ID between visits. The module
 * creates or loads the ID once, while it is being loaded, so `visit` sets the global
 * `localStorage` first and then loads a fresh copy of the module.
 */
const createStorage = () => {
  const items = new Map<string, string>();
  return {
    getItem: (key: string) => items.get(key) ?? null,
    setItem: (key: string, value: string) => items.set(key, value),
  };
};

/** Simulates a new visit by loading the module again, and returns the browser's ID. */
async function visit(localStorage: unknown) {
  Object.assign(globalThis, {localStorage});
  let device!: typeof import('./index.web');
  jest.isolateModules(() => (device = require('./index.web')));
  const ids = [await device.readDeviceInfo(), await device.readDeviceInfo()].map(({idfv}) => idfv);
  // 16 random bytes, each written as two hex digits, give 32 characters.
  expect(ids[0]).toMatch(/^[0-9a-f]{32}$/);
  expect(ids[1]).toBe(ids[0]);
  return ids[0];
}

test('readDeviceInfo returns the same ID on each visit with the same browser, unless storage is unavailable', async () => {
  const storage = createStorage();
  const otherStorage = createStorage();
  const id = await visit(storage);
  expect(await visit(storage)).toBe(id);
  expect(await visit(otherStorage)).not.toBe(id);
  expect(await visit(undefined)).not.toBe(id);
});
