import type {ProductKey} from '@/constants/edition';

/** The edition and the screen are read while modules load, so each case loads its own. */
function load({
  edition = 'zarn_dfs',
  width = 375,
  height = 812,
}: {
  edition?: ProductKey;
  width?: number;
  height?: number;
}) {
  process.env.EXPO_PUBLIC_EDITION = edition;
  let size = {width, height};
  let tellOfChange!: () => void;
  let theme!: typeof import('.');
  jest.isolateModules(() => {
    jest.doMock('@/platform/dimensions', () => ({
      getAppSize: () => size,
      onWindowChange: (listener: () => void) => (tellOfChange = listener),
      roundToPixel: (points: number) => points,
    }));
    theme = require('.');
  });
  const resize = (changed: typeof size) => {
    size = changed;
    tellOfChange();
  };
  return {...theme, resize};
}

afterEach(() => delete process.env.EXPO_PUBLIC_EDITION);

const screenOfRatio = (ratio: number) => ({width: 1000, height: ratio * 1000});

test.each([
  ['ratio 2.2', screenOfRatio(2.2), ['FORTY_BY_NINE_BY_EIGHTEEN']],
  ['ratio 2.16', screenOfRatio(2.16), ['THIRTY_NINE_BY_EIGHTEEN']],
  ['ratio 2.1499995, in a gap', screenOfRatio(2.1499995), []],
  [
    'ratio 2',
    screenOfRatio(2),
    ['NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE', 'NINETEEN_BY_NINE_TO_THIRTY_FIVE_BY_EIGHTEEN'],
  ],
  [
    'ratio 1.8, a bound',
    screenOfRatio(1.8),
    ['NINETEEN_BY_NINE_TO_SIXTEEN_BY_NINE', 'THIRTY_FIVE_BY_EIGHTEEN_TO_SIXTEEN_BY_NINE'],
  ],
  ['ratio 1.78', screenOfRatio(1.78), ['SIXTEEN_BY_NINE']],
  ['ratio 1.6, held sideways', {width: 1600, height: 1000}, ['FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT']],
  ['ratio 1.33, a bound', screenOfRatio(1.33), ['TWELVE_BY_EIGHT_AND_BELOW']],
  ['640 points high', {width: 500, height: 640}, ['SHORT_DEVICES']],
  ['641 points high', {width: 500, height: 641}, []],
])('a screen of %s takes the styles for it and no others', (_, screen, expected) => {
  const {createThemedStyles, Ratios, DeviceHeights} = load(screen);
  const rules = {...Ratios, ...DeviceHeights};

  const taken = Object.entries(rules).filter(([, rule]) => {
    const {styles} = createThemedStyles({
      base: {box: {top: 1, left: 1}},
      mediaQueries: rule({box: {top: 2}}),
    });
    expect(styles.box.left).toBe(1);
    return styles.box.top === 2;
  });

  expect(taken.map(([name]) => name)).toEqual(expected);
});

test("an edition's styles lie over those for the screen's shape, and both over the base", () => {
  const stylesIn = (edition: ProductKey) => {
    const {createThemedStyles, Ratios} = load({edition, ...screenOfRatio(1.78)});
    return createThemedStyles({
      base: {title: {color: 'white', marginTop: 24, marginBottom: 8}, body: {margin: 4}},
      mediaQueries: Ratios.SIXTEEN_BY_NINE({title: {marginTop: 12, marginBottom: 6}}),
      editions: {sports_tessel: {title: {color: 'black', marginTop: 10}}},
    }).styles;
  };

  expect(stylesIn('zarn_dfs')).toEqual({
    title: {color: 'white', marginTop: 12, marginBottom: 6},
    body: {margin: 4},
  });
  expect(stylesIn('sports_tessel').title).toEqual({color: 'black', marginTop: 10, marginBottom: 6});
});

test('styles follow the window, those of modules that load later as well', () => {
  const {createThemedStyles, Ratios, scaledWidth, Typography, resize} = load({width: 480, height: 840});
  const write = () =>
    createThemedStyles({
      base: {
        box: {flex: 2, width: scaledWidth(100), margin: scaledWidth(-10), maxWidth: '50%'},
        title: {...Typography.TITLE, transform: [{scale: 2}, {translateX: scaledWidth(5)}]},
      },
      mediaQueries: Ratios.FIFTEEN_BY_NINE_TO_TWELVE_BY_EIGHT({box: {opacity: 0.5}}),
    }).styles;
  const styles = write();
  const first = {...styles};

  for (const window of [
    {width: 360, height: 840},
    {width: 480, height: 768},
  ]) {
    resize(window);
    const fresh = write();
    expect(fresh.box.width).toBe(scaledWidth(100));
    expect(fresh.title.fontSize).toBe(scaledWidth(22));
    expect(styles).toEqual(fresh);
  }
  expect(styles).toEqual({...first, box: {...first.box, opacity: 0.5}});
});

test('each edition has its own brand, and the light one dark text', () => {
  const tokensOf = (edition: ProductKey) => {
    const {COLORS} = load({edition});
    return [COLORS.BRAND_PRIMARY, COLORS.BRAND_SECONDARY, COLORS.PRIMARY_TEXT, COLORS.APP_BACKGROUND];
  };

  expect(tokensOf('zarn_dfs')).toEqual(['#64C1ED', '#595FAA', '#FFFFFF', '#060606']);
  expect(tokensOf('global')).toEqual(['#595FAA', '#64C1ED', '#FFFFFF', '#060606']);
  expect(tokensOf('sports_tessel')).toEqual(['#EFB426', '#FF710D', '#171A1D', '#F5F5F5']);
  expect(tokensOf('wimble-harl')).toEqual(tokensOf('zarn_dfs'));

  const inkIn = (edition: ProductKey) => load({edition}).getReadableTextColor;
  expect(inkIn('zarn_dfs')('#64C1ED')).toBe('#64C1ED');
  const onLight = inkIn('sports_tessel');
  expect(['#EFB426', '#00C11D', '#171A1D'].map(onLight)).toEqual([
    'rgb(142,107,23)',
    'rgb(0,131,20)',
    'rgb(23,26,29)',
  ]);
});
