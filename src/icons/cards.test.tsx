/*
 * Checks the structure of the card and message icons without rendering them. The icons are called
 * as plain functions and their element trees are inspected, while JCBString is compared as text,
 * line by line.
 */
import {Children, type ReactElement} from 'react';
import Svg, {Path} from 'react-native-svg';
import {COLORS} from '@/theme';

import {AmexIcon, DiscoverIcon, JCBString, MasterCardIcon, VisaIcon} from './cards';
import {InfoIcon, WarningIcon} from './messages';

interface Shape {
  d: string;
  fill: string;
}

// The columns are the test name, the icon, its number of paths, its viewBox and its height at a
// width of 32.
test.each([
  ['VisaIcon', VisaIcon, 6, '0 0 32 21', 21],
  ['AmexIcon', AmexIcon, 2, '0 0 32 21', 21],
  ['MasterCardIcon', MasterCardIcon, 4, '0 0 32 21', 21],
  ['DiscoverIcon', DiscoverIcon, 9, '0 0 32 21', 21],
  ['InfoIcon', InfoIcon, 1, '0 0 24 24', 32],
  ['WarningIcon', WarningIcon, 1, '0 0 24 22', (32 * 22) / 24],
])(
  'calling %s as a function returns only paths with plain colors, which the card form can convert to SVG markup',
  (_, icon, pathCount, viewBox, height) => {
    // There is no renderer here, so an icon that used a hook would throw.
    const root: ReactElement<{children: ReactElement<Shape>[]}> = icon({width: 32, color: '#BB415E'});
    const shapes = Children.toArray(root.props.children) as ReactElement<Shape>[];

    expect(root.type).toBe(Svg);
    expect(root.props).toMatchObject({width: 32, height, viewBox, fill: 'none'});
    expect(shapes).toHaveLength(pathCount);
    for (const {type, props} of shapes) {
      expect(type).toBe(Path);
      // The comparison depends on order and allows no further props, not even undefined ones.
      expect(Object.keys(props)).toEqual(['d', 'fill']);
      // A gradient reference such as url(#a) fails here.
      expect(props.fill).toMatch(/^(#[0-9A-F]{6}|white)$/i);
    }
  },
);

test('JCBString returns the JCB icon as SVG markup', () => {
  const lines = JCBString({width: 10}).split('\n');

  // The markup ends with a line break, so the last of the 22 entries is empty.
  expect(lines).toHaveLength(22);
  // The height is 10 * 21 / 32 = 6.5625.
  expect(lines[0]).toBe(
    '<svg width="10" height="6.5625" viewBox="0 0 32 21" fill="none" xmlns="http://www.w3.org/2000/svg">',
  );
  expect(lines[1]).toMatch(new RegExp(`^<path d="M[^"]+" fill="${COLORS.BASE_SURFACE}"/>$`));
  expect(lines.slice(6, 11)).toEqual([
    '<defs>',
    '<linearGradient id="paint0_linear_412_8711" x1="19.5948" y1="10.2006" x2="25.4454" y2="10.2006" gradientUnits="userSpaceOnUse">',
    '<stop stop-color="#007B40"/>',
    '<stop offset="1" stop-color="#55B330"/>',
    '</linearGradient>',
  ]);
  expect(lines.slice(-3)).toEqual(['</defs>', '</svg>', '']);
});
