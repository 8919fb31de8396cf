import {convertHexToRGBA, mergeStyleProps} from './styles';

function combinedFor(edition: string) {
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
  const before = structuredClone(defaultStyles);
  let styles: unknown;
  jest.isolateModules(() => {
    const {combineStyles} = require('./styles') as typeof import('./styles');
    ({styles} = combineStyles({defaultStyles, appStyles}));
  });
  expect(defaultStyles).toEqual(before);
  delete process.env.EXPO_PUBLIC_EDITION;
  return {styles, defaultStyles};
}

test("an edition's styles lie over the defaults, member by member", () => {
  const {styles, defaultStyles} = combinedFor('sports_tessel');
  expect(styles).toEqual({
    title: {
      color: 'black',
      shadowOffset: {width: 0, height: 2},
      transform: [{scale: 2}, {rotate: '1deg'}],
      padding: 4,
    },
    body: defaultStyles.body,
  });
  const others = combinedFor('brisel');
  expect(others.styles).toEqual(others.defaultStyles);
});

test("a caller's styles come last", () => {
  const [own, callers] = [{margin: 1}, {margin: 2}];
  expect(mergeStyleProps(own, [callers])).toEqual([own, callers]);
  expect(mergeStyleProps(undefined, callers)).toEqual([callers]);
});

test.each([
  ['#FFF', 0.5, 'rgba(255,255,255,0.5)'],
  ['012aFF', undefined, 'rgba(1,42,255,1)'],
  ['#000000', 30, 'rgba(0,0,0,0.3)'],
  ['#000', 100, 'rgba(0,0,0,1)'],
  ['#000', 150, 'rgba(0,0,0,150)'],
])('%s at %s is %s', (hex, alpha, rgba) => {
  expect(convertHexToRGBA(hex, alpha)).toBe(rgba);
});
