import type {XmlAST} from 'react-native-svg';

const whitespace = /([\t-\r ]*)/y;
const command = /([mlhvcsqtaz])/iy;
const number = /[\t-\r ]*([+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?)[\t-\r ]*,?/iy;
const point = [number, number];
const arcFlag = /[\t-\r ]*([01]),?/y;

/** Patterns of the arguments by path command. */
const argumentPatterns: {[command: string]: RegExp[]} = {
  m: point,
  l: point,
  h: [number],
  v: [number],
  c: [...point, ...point, ...point],
  s: [...point, ...point],
  q: [...point, ...point],
  t: point,
  a: [number, number, number, arcFlag, arcFlag, ...point],
  z: [],
};

/** Returns false for NaN, and for numbers that are too large for a `float` in Java. */
const isFiniteFloat = (value: number) => Number.isFinite(Math.fround(value));

/**
 * Returns whether react-native-svg can parse the path. Follows the rules of its `PathParser.java`, which crashes the
 * app if a path is invalid.
 */
export function isValidPath(path: string) {
  let position = 0;
  /** Returns the text that matches at the current position, and moves the position behind it. */
  const readNext = (pattern: RegExp) => {
    pattern.lastIndex = position;
    const match = pattern.exec(path);
    if (!match) return undefined;
    position = pattern.lastIndex;
    return match[1];
  };

  let previousCommand = '';
  readNext(whitespace);
  while (position < path.length) {
    const newCommand = readNext(command)?.toLowerCase();
    const isFirstCommand = previousCommand === '';
    if (isFirstCommand && newCommand !== 'm') return false;
    // `z` has no arguments, so only another command can follow.
    if (previousCommand === 'z' && !newCommand) return false;

    const currentCommand = newCommand ?? previousCommand;
    for (const pattern of argumentPatterns[currentCommand]!) {
      const argument = readNext(pattern);
      if (!isFiniteFloat(Number(argument))) return false;
    }
    previousCommand = currentCommand;
    readNext(whitespace);
  }
  return true;
}

/** Converts the points of a polygon or polyline to a path in the same way as react-native-svg. */
function convertPointsToPath(points: string) {
  const pointsWithSpaceBeforeFirstMinus = points.replace(/[^e]-/i, ' -');
  return `M${pointsWithSpaceBeforeFirstMinus.replace(/[\s,]/g, ' ')}`;
}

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
