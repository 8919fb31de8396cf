/*
 * Checks the size limit of the SVG cache against AsyncStorage. Each test starts with a large item
 * under a key that isn't a URL, which clearing must leave alone.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

const getUrl = (name: string | number) => `https://media.zarn.test/${name}.svg`;
const createSvg = (length: number) => 'x'.repeat(length);

/** Loads a fresh instance of the module, as if the app had been restarted. */
function startApp() {
  let svgCache!: typeof import('./svgCache');
  // A separate module registry makes the module's `cacheSize` undefined again, so the size must
  // come from storage, as after a restart.
  jest.isolateModules(() => {
    svgCache = require('./svgCache');
  });
  return svgCache;
}

async function getCachedUrls() {
  const keys = await AsyncStorage.getAllKeys();
  return keys.filter(key => key.startsWith('https:'));
}

beforeEach(async () => {
  jest.useFakeTimers();
  await AsyncStorage.clear();
  await AsyncStorage.setItem('root', createSvg(3_000_000));
});
afterEach(() => jest.useRealTimers());

test('a full SVG cache is cleared without deleting other data, even after an app restart', async () => {
  for (let appStart = 0; appStart < 3; appStart += 1) {
    const {cacheSvg} = startApp();
    await Promise.all(
      Array.from({length: 9}, (_, i) => cacheSvg(getUrl(appStart * 9 + i), createSvg(100_000))),
    );
    // The limit of 2,000,000 characters holds exactly 20 of these SVGs. The third start fits two
    // more after the first 18, then the next one clears the cache and is stored alone, and the
    // last six bring it to 7.
    expect(await getCachedUrls()).toHaveLength([9, 18, 7][appStart]!);
  }
  expect(await AsyncStorage.getItem('root')).toHaveLength(3_000_000);
});

test('an SVG that is saved many times counts once toward the cache limit', async () => {
  const {cacheSvg} = startApp();
  await cacheSvg(getUrl('other'), createSvg(100_000));
  // Counted in full, these writes would pass the limit and clear the cache, removing `other`.
  // Subtracting the replaced SVG keeps the total at 200,000.
  for (let row = 0; row < 30; row += 1) await cacheSvg(getUrl('one'), createSvg(100_000));
  expect(await getCachedUrls()).toHaveLength(2);
});

test('the first request clears the SVG cache of older app versions, which had no size limit', async () => {
  // `Number` turns this JSON object into NaN, which counts as having no stored size.
  await AsyncStorage.setItem('vectorImages', JSON.stringify({[getUrl(0)]: 100_000}));
  for (let i = 0; i < 40; i += 1) await AsyncStorage.setItem(getUrl(i), createSvg(100_000));
  expect(await startApp().getCachedSvg(getUrl('new'))).toBeNull();
  // `getCachedSvg` starts the clearing without waiting for it, so let it finish before reading the
  // keys.
  await jest.runAllTimersAsync();
  expect(await getCachedUrls()).toEqual([]);
  expect(await AsyncStorage.getItem('root')).toHaveLength(3_000_000);
});
