/*
 * Covers merging an edition's styles into the defaults, joining style props, and converting hex
 * colors.
 */
import {convertHexToRGBA, mergeStyleProps} from './styles';

/**
 * Sets the edition before it loads a separate copy of the styles module, so that the modules
 * evaluated with it see the new value. Also checks that merging leaves the default styles
 * unchanged.
 */
function combineStylesForEdition(edition: string) {
  process.env.EXPO_PUBLIC_EDITION = edition;
  const defaultStyles = {
    title: {color: 'white', shadowOffset: {width: 1, height: 2}, transform: [{scale: 1}, {rotate: '1deg'}]},
    body: {flex: 1},
  };
  const appStyles = {
    sports_tessel: {
      title: {color: 'black', shadowOffset: {width: 0, height: 2}, transform: [{scale: 2}], padding: 4},
    },
  };
  const originalStyles = structuredClone(defaultStyles);
  let styles: unknown;
  jest.isolateModules(() => {
    const {combineStyles} = require('./styles') as typeof import('./styles');
    ({styles} = combineStyles({defaultStyles, appStyles}));
  });
  expect(defaultStyles).toEqual(originalStyles);
  delete process.env.EXPO_PUBLIC_EDITION;
  return {styles, defaultStyles};
}

test('combineStyles merges the styles of the running edition into the default styles, including nested properties', () => {
  const {styles, defaultStyles} = combineStylesForEdition('sports_tessel');
  // Lists merge by index: the edition's only `transform` item replaces the scale, and the rotation
  // at index 1 stays. `padding` has no default, so it is simply added.
  expect(styles).toEqual({
    title: {
      color: 'black',
      shadowOffset: {width: 0, height: 2},
      transform: [{scale: 2}, {rotate: '1deg'}],
      padding: 4,
    },
    body: defaultStyles.body,
  });
  // `appStyles` has no entry for this edition, so nothing overrides the defaults.
  const otherEdition = combineStylesForEdition('brisel');
  expect(otherEdition.styles).toEqual(otherEdition.defaultStyles);
});

test('mergeStyleProps returns the second styles last, so that they take precedence', () => {
  const ownStyle = {margin: 1};
  const callerStyle = {margin: 2};
  expect(mergeStyleProps(ownStyle, [callerStyle])).toEqual([ownStyle, callerStyle]);
  // A missing style is left out rather than kept as an undefined item.
  expect(mergeStyleProps(undefined, callerStyle)).toEqual([callerStyle]);
});

// Alpha values above 1 and up to 100 are divided by 100, so 30 becomes 0.3. Beyond that range they
// pass through, as 150 shows.
test.each([
  ['#FFF', 0.5, 'rgba(255,255,255,0.5)'],
  ['012aFF', undefined, 'rgba(1,42,255,1)'],
  ['#000000', 30, 'rgba(0,0,0,0.3)'],
  ['#000', 100, 'rgba(0,0,0,1)'],
  ['#000', 150, 'rgba(0,0,0,150)'],
])('convertHexToRGBA converts %s with the alpha value %s to %s', (hex, alpha, rgba) => {
  expect(convertHexToRGBA(hex, alpha)).toBe(rgba);
});
