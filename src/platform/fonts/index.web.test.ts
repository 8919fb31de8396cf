/*
 * Runs `loadFonts` against fake `FontFace` and `document.fonts` objects, once with loads that
 * reject and once with loads that never settle.
 */
import {loadFonts} from './index.web';

test.each([
  ['fail', () => Promise.reject(new Error('offline'))],
  ['never arrive', () => new Promise(() => {})],
])('the client starts all the same when its fonts %s', async (_, load) => {
  jest.useFakeTimers();
  const add = jest.fn();
  Object.assign(globalThis, {document: {fonts: {add}}, FontFace: jest.fn(() => ({load}))});

  const loaded = loadFonts();
  // Pending promise callbacks also run while the fake clock advances.
  await jest.advanceTimersByTimeAsync(3000);

  await expect(loaded).resolves.toBeUndefined();
  expect(add).toHaveBeenCalled();
});
