/*
 * Checks that stored SVGs stay within 2,000,000 characters by dropping the oldest, and that other
 * entries are untouched. Fake timers control the delayed writing of the list.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

const address = (name: string | number) => `https://media.zarn.test/${name}.svg`;
const picture = (length: number) => 'x'.repeat(length);

/** As a client that has just started. */
function start() {
  let kept!: typeof import('./keptVectors');
  // Loads the module anew, so its lengths must be read from storage again.
  jest.isolateModules(() => {
    kept = require('./keptVectors');
  });
  return kept;
}

async function stored() {
  const keys = await AsyncStorage.getAllKeys();
  return keys.filter(key => key.startsWith('https:'));
}

beforeEach(async () => {
  jest.useFakeTimers();
  await AsyncStorage.clear();
  // Larger than the whole limit, so counting this entry would push out every picture.
  await AsyncStorage.setItem('root', picture(3_000_000));
});
afterEach(() => jest.useRealTimers());

test('the oldest pictures make room for new ones, also after a restart, and nothing else does', async () => {
  for (let turn = 0; turn < 3; turn += 1) {
    const {keepVector} = start();
    for (let i = 0; i < 10; i += 1) await keepVector(address(turn * 10 + i), picture(100_000));
    // Lets the delayed list be written; the next start takes the order from it.
    await jest.runAllTimersAsync();
  }
  const newest = Array.from({length: 20}, (_, i) => address(i + 10));
  expect((await stored()).sort()).toEqual(newest.sort());
  expect(await AsyncStorage.getItem('root')).toHaveLength(3_000_000);
});

test('what older clients have stored without end goes with the first picture that is shown', async () => {
  for (let i = 0; i < 40; i += 1) await AsyncStorage.setItem(address(i), picture(100_000));
  expect(await start().readVector(address('new'))).toBeNull();
  await jest.runAllTimersAsync();
  // 40 pictures make 4,000,000 characters, so 20 of them have to go.
  expect(await stored()).toHaveLength(20);
  expect(await AsyncStorage.getItem('root')).toHaveLength(3_000_000);
});
