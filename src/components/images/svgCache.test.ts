import AsyncStorage from '@react-native-async-storage/async-storage';

const address = (name: string | number) => `https://media.zarn.test/${name}.svg`;
const picture = (length: number) => 'x'.repeat(length);

/** As a client that has just started. */
function start() {
  let kept!: typeof import('./svgCache');
  jest.isolateModules(() => {
    kept = require('./svgCache');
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
  await AsyncStorage.setItem('root', picture(3_000_000));
});
afterEach(() => jest.useRealTimers());

test('pictures that are full make room for the next one, also after a restart, and nothing else does', async () => {
  for (let turn = 0; turn < 3; turn += 1) {
    const {cacheSvg} = start();
    await Promise.all(Array.from({length: 9}, (_, i) => cacheSvg(address(turn * 9 + i), picture(100_000))));
    expect(await stored()).toHaveLength([9, 18, 7][turn]!);
  }
  expect(await AsyncStorage.getItem('root')).toHaveLength(3_000_000);
});

test('a picture that many rows have downloaded takes its room once', async () => {
  const {cacheSvg} = start();
  await cacheSvg(address('other'), picture(100_000));
  for (let row = 0; row < 30; row += 1) await cacheSvg(address('one'), picture(100_000));
  expect(await stored()).toHaveLength(2);
});

test('what older clients have stored without end goes with the first picture that is shown', async () => {
  await AsyncStorage.setItem('vectorImages', JSON.stringify({[address(0)]: 100_000}));
  for (let i = 0; i < 40; i += 1) await AsyncStorage.setItem(address(i), picture(100_000));
  expect(await start().getCachedSvg(address('new'))).toBeNull();
  await jest.runAllTimersAsync();
  expect(await stored()).toEqual([]);
  expect(await AsyncStorage.getItem('root')).toHaveLength(3_000_000);
});
