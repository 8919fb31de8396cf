/*
 * Checks the path grammar directly, then through `parseSvg`, which also walks nested elements and
 * converts `points` into paths.
 */
import {isValidPath} from './isValidPath';
import {parseSvg} from './ParsedSvgImage';

// The expected results come from running react-native-svg's `PathParser.java`.
test.each([
  ['', true],
  [' M0 0', true],
  ['m1,1 2,2-3.5.5z\nM0 0,', true],
  ['M0 0h1V-1c1 2 3 4 5 6s1 2 3 4Q1 2 3 4t1 1ZZl1 1', true],
  ['M0 0a1 1 0 0110 5A1,1,0,0, 1,5,5 1 1 0 1 1 2 2', true],
  ['M5.+.5 1e5-1E-3', true],
  ['none', false],
  ['L0 0', false],
  ['M0', false],
  ['M0 0L10', false],
  ['M0 0LNaN 1', false],
  ['M0 0z5 5', false],
  ['M0 0,,1 1', false],
  ['M0 0a1 1 0 0 , 1 2 2', false],
  ['M0 0a1 1 0 2 1 2 2', false],
  ['M0 0L1e 1', false],
  ['M0 0L. 1', false],
  ['M0 0L3.5e38 1', false],
  ['M0 0L1\u00a01', false],
  ['M0 0B1 1', false],
])('isValidPath(%j) returns %s', (path, isValid) => expect(isValidPath(path)).toBe(isValid));

// A missing or empty `d` counts as valid, and text like `M0` is skipped. `5.5-5` becomes `5. -5`,
// still two numbers, while the exponent in `1e-5` is left alone.
test.each([
  '<g><path/><path d=""/><polygon points="0,0 , 5.5-5"/><polyline points="1e-5,2"/>M0</g>',
  '<!-- <path d="none"/> --><path d="M0 0h1z"/>',
])('parseSvg accepts %s', content => expect(() => parseSvg(`<svg>${content}</svg>`)).not.toThrow());

// `5-5 3 3` becomes ` -5 3 3`. That is three numbers, so the last coordinate has no partner.
test.each([
  '<clipPath><path d="none"/></clipPath>',
  '<path d/>',
  '<path d="5"/>',
  '<polygon points="0,0 5"/>',
  // react-native-svg loses a digit when it converts these points to a path.
  '<polygon points="5-5 3 3"/>',
])('parseSvg rejects %s', content =>
  expect(() => parseSvg(`<svg>${content}</svg>`)).toThrow('Invalid SVG path'),
);
