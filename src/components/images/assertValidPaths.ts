import type {XmlAST} from 'react-native-svg';

import {isValidPath} from './isValidPath';

/** react-native-svg replaces the character before the first minus sign with a space, even if it's a digit. */
const reproduceLibraryBug = (points: string) => points.replace(/[^e]-/i, ' -');

/** Converts the points of a polygon or polyline to a path the same way react-native-svg does. */
const convertPointsToPath = (points: string) => `M${reproduceLibraryBug(points).replace(/[\s,]/g, ' ')}`;

/** Throws an error if the SVG contains an invalid path, polygon, or polyline. */
export function assertValidPaths({props: {d = '', points = ''}, children}: XmlAST) {
  const isPathValid = isValidPath(String(d));
  const arePointsValid = !points || isValidPath(convertPointsToPath(String(points)));
  if (!isPathValid || !arePointsValid) throw new Error('Invalid SVG path');

  for (const child of children) {
    const isElement = typeof child === 'object';
    if (isElement) assertValidPaths(child);
  }
}
