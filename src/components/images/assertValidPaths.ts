import type {XmlAST} from 'react-native-svg';

import {isValidPath} from './isValidPath';

/**
 * Converts the points of a polygon or polyline to a path in the same way as react-native-svg. The library has a bug: it
 * overwrites the character before the first minus sign, even if that is a digit.
 */
function convertPointsLikeSvgLibrary(points: string) {
  const pointsWithOverwrittenCharacter = points.replace(/[^e]-/i, ' -');
  return `M${pointsWithOverwrittenCharacter.replace(/[\s,]/g, ' ')}`;
}

/** Throws an error if the SVG contains an invalid path, polygon, or polyline. */
export function assertValidPaths({props: {d = '', points = ''}, children}: XmlAST) {
  const isPathValid = isValidPath(String(d));
  const arePointsValid = !points || isValidPath(convertPointsLikeSvgLibrary(String(points)));
  if (!isPathValid || !arePointsValid) throw new Error('Invalid SVG path');

  for (const child of children) {
    const isElement = typeof child === 'object';
    if (isElement) assertValidPaths(child);
  }
}
