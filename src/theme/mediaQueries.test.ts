/*
 * Tests the theme as a whole for different editions and window sizes. `loadTheme` loads a separate
 * copy of the modules with a simulated window, and its `resize` function changes that window and
 * notifies the copy. The tests use this to check which media queries match, which styles take
 * precedence, how existing styles follow a resize, and which colors an edition gets.
 */
import type {ProductKey} from '@/constants/edition';

/** Loads the modules again for each case, because they read the edition and the window size only while they load. */
function loadTheme({
  edition = 'zarn_dfs',
  width = 375,
  height = 812,
}: {
  edition?: ProductKey;
  width?: number;
  height?: number;
}) {
  // Must be set before `require` below, because `Product.select` picks the colors during loading.
  process.env.EXPO_PUBLIC_EDITION = edition;
  let size = {width, height};
  let notifyWindowChange!: () => void;
  let theme!: typeof import('.');
  jest.isolateModules(() => {
    // Unlike `jest.mock`, `doMock` isn't hoisted above the code, so the factory can use the local
    // variables. It must still come before `require`.
    jest.doMock('@/platform/dimensions', () => ({
      getAppSize: () => size,
      onWindowChange: (listener: () => void) => (notifyWindowChange = listener),
      roundToPixel: (points: number) => points,
    }));
    // Loading the theme also runs resizing.ts, which registers the listener that `resize` calls.
    theme = require('.');
  });
  const resize = (newSize: typeof size) => {
    // Replace the object instead of changing it: resizing.ts still holds the initial one, so a
    // changed object would look like the same size and the update would be skipped.
    size = newSize;
    notifyWindowChange();
  };
  return {...theme, resize};
}

// Keeps the edition of one test from leaking into the next.
afterEach(() => delete process.env.EXPO_PUBLIC_EDITION);

/**
 * With a width of 1000 points, the ratios below give heights far above 640, so SHORT_DEVICES
 * doesn't match by accident.
 */
const getScreenWithRatio = (ratio: number) => ({width: 1000, height: ratio * 1000});

// The two cases with a width of 500 have ratios of about 1.28, below the lowest limit in `Ratios`,
// so only the height matters there.
test.each([
  ['a ratio of 2.2', getScreenWithRatio(2.2), ['FORTY_BY_NINE_BY_EIGHTEEN']],
  ['a ratio of 2.16', getScreenWithRatio(2.16), ['THIRTY_NINE_BY_EIGHTEEN']],
  ['a ratio of 2.1499995, between two media queries,', getScreenWithRatio(2.1499995), []],
  [
    'a ratio of 2',
    getScreenWithRatio(2),
    ['NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE', 'NINETEEN_BY_NINE_TO_THIRTY_FIVE_BY_EIGHTEEN'],
  ],
  [
    'a ratio of 1.8, the limit of two media queries,',
    getScreenWithRatio(1.8),
    ['NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE', 'THIRTY_FIVE_BY_EIGHTEEN_TO_SIXTEEN_BY_NINE'],
  ],
  ['a ratio of 1.78', getScreenWithRatio(1.78), ['SIXTEEN_BY_NINE']],
  [
    'a ratio of 1.6 in landscape orientation',
    {width: 1600, height: 1000},
    ['FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT'],
  ],
  ['a ratio of 1.33, the limit of a media query,', getScreenWithRatio(1.33), ['TWELVE_BY_EIGHT_AND_BELOW']],
  ['a height of 640 points', {width: 500, height: 640}, ['SHORT_DEVICES']],
  ['a height of 641 points', {width: 500, height: 641}, []],
])('a screen with %s applies only the styles of the media queries that match', (_, screen, expected) => {
  const {createThemedStyles, Ratios, DeviceHeights} = loadTheme(screen);
  const rules = {...Ratios, ...DeviceHeights};

  // Tries each rule on its own: `top` becomes 2 only if its query matches, while `left` shows that
  // an override keeps the other properties.
  const matchingRules = Object.entries(rules).filter(([, rule]) => {
    const {styles} = createThemedStyles({
      base: {box: {top: 1, left: 1}},
      mediaQueries: rule({box: {top: 2}}),
    });
    expect(styles.box.left).toBe(1);
    return styles.box.top === 2;
  });

  expect(matchingRules.map(([name]) => name)).toEqual(expected);
});

// For the title's `marginTop`, the base has 24, the media query 12 and the edition 10. The edition
// doesn't set `marginBottom`, so the 6 of the media query remains.
test('styles of an edition override those of a media query, which override the base styles', () => {
  const createStyles = (edition: ProductKey) => {
    const {createThemedStyles, Ratios} = loadTheme({edition, ...getScreenWithRatio(1.78)});
    return createThemedStyles({
      base: {title: {color: 'white', marginTop: 24, marginBottom: 8}, body: {margin: 4}},
      mediaQueries: Ratios.SIXTEEN_BY_NINE({title: {marginTop: 12, marginBottom: 6}}),
      editions: {sports_tessel: {title: {color: 'black', marginTop: 10}}},
    }).styles;
  };

  expect(createStyles('zarn_dfs')).toEqual({
    title: {color: 'white', marginTop: 12, marginBottom: 6},
    body: {margin: 4},
  });
  expect(createStyles('sports_tessel').title).toEqual({color: 'black', marginTop: 10, marginBottom: 6});
});

test('createThemedStyles updates existing styles when the window is resized, and new styles get the same lengths', () => {
  const {createThemedStyles, Ratios, scaledWidth, Typography, resize} = loadTheme({width: 480, height: 840});
  const createStyles = () =>
    createThemedStyles({
      base: {
        box: {flex: 2, width: scaledWidth(100), margin: scaledWidth(-10), maxWidth: '50%'},
        title: {...Typography.TITLE, transform: [{scale: 2}, {translateX: scaledWidth(5)}]},
      },
      mediaQueries: Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT({box: {opacity: 0.5}}),
    }).styles;
  const styles = createStyles();
  // A resize assigns new `box` and `title` objects to `styles`, so a shallow copy is enough to
  // keep the initial ones.
  const initialStyles = {...styles};

  // The first window has a ratio of 2.33, which the media query doesn't match, so `opacity`
  // disappears. The second has the initial width and a ratio of 1.6, which matches again.
  for (const window of [
    {width: 360, height: 840},
    {width: 480, height: 768},
  ]) {
    resize(window);
    const newStyles = createStyles();
    expect(newStyles.box.width).toBe(scaledWidth(100));
    expect(newStyles.title.fontSize).toBe(scaledWidth(22));
    expect(styles).toEqual(newStyles);
  }
  // Each resize scales from the initial lengths, not from the previous result, so returning to a
  // width of 480 restores them without rounding errors.
  expect(styles).toEqual({...initialStyles, box: {...initialStyles.box, opacity: 0.5}});
});

test('each edition has its own brand colors, and the light edition has dark text', () => {
  const getBrandColors = (edition: ProductKey) => {
    const {COLORS} = loadTheme({edition});
    return [COLORS.BRAND_PRIMARY, COLORS.BRAND_SECONDARY, COLORS.PRIMARY_TEXT, COLORS.APP_BACKGROUND];
  };

  expect(getBrandColors('zarn_dfs')).toEqual(['#64C1ED', '#595FAA', '#FFFFFF', '#060606']);
  expect(getBrandColors('global')).toEqual(['#595FAA', '#64C1ED', '#FFFFFF', '#060606']);
  expect(getBrandColors('sports_tessel')).toEqual(['#EFB426', '#FF710D', '#171A1D', '#F5F5F5']);
  // An edition without its own colors gets the defaults.
  expect(getBrandColors('wimble-harl')).toEqual(getBrandColors('zarn_dfs'));

  const loadGetReadableTextColor = (edition: ProductKey) => loadTheme({edition}).getReadableTextColor;
  expect(loadGetReadableTextColor('zarn_dfs')('#64C1ED')).toBe('#64C1ED');
  const getTextColorOnLightBackground = loadGetReadableTextColor('sports_tessel');
  // The first two colors are darkened to the luminance limit. The third is already dark enough, so
  // only its notation changes.
  expect(['#EFB426', '#00C11D', '#171A1D'].map(getTextColorOnLightBackground)).toEqual([
    'rgb(142,107,23)',
    'rgb(0,131,20)',
    'rgb(23,26,29)',
  ]);
});
