import type {XmlAST} from 'react-native-svg';

const whitespace = /[\t-\r ]*/y;
const command = /[mlhvcsqtaz]/iy;
const number = /[\t-\r ]*([+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?)[\t-\r ]*,?/iy;
const arcFlag = /[\t-\r ]*([01]),?/y;

/** Patterns of the arguments by path command. */
const argumentPatterns: {[command: string]: RegExp[]} = {
  m: [number, number],
  l: [number, number],
  h: [number],
  v: [number],
  c: [number, number, number, number, number, number],
  s: [number, number, number, number],
  q: [number, number, number, number],
  t: [number, number],
  a: [number, number, number, arcFlag, arcFlag, number, number],
  z: [],
};

/**
 * Returns whether react-native-svg can parse the path. Follows the rules of its `PathParser.java`, which crashes the
 * app if a path is invalid.
 */
export function isValidPath(path: string) {
  let position = 0;
  /** Matches the pattern at the current position, and moves the position behind the match. */
  const consume = (pattern: RegExp) => {
    pattern.lastIndex = position;
    const match = pattern.exec(path);
    if (match) position = pattern.lastIndex;
    return match;
  };

  let currentCommand = '';
  for (consume(whitespace); position < path.length; consume(whitespace)) {
    const nextCommand = consume(command)?.[0].toLowerCase();
    if (currentCommand === '' && nextCommand !== 'm') return false;
    // `z` has no arguments, so only another command can follow.
    if (currentCommand === 'z' && !nextCommand) return false;
    currentCommand = nextCommand ?? currentCommand;
    for (const pattern of argumentPatterns[currentCommand]!) {
      const argument = Number(consume(pattern)?.[1]);
      if (!Number.isFinite(Math.fround(argument))) return false;
    }
  }
  return true;
}

/** Throws an error if the SVG contains an invalid path, polygon, or polyline. */
export function assertValidPaths({props: {d = '', points = ''}, children}: XmlAST) {
  // Converts the points to a path in the same way as react-native-svg.
  const pointsPath = points && `M${String(points).replace(/[^e]-/i, ' -').replace(/[\s,]/g, ' ')}`;
  if (![d, pointsPath].every(path => isValidPath(String(path)))) throw new Error('Invalid SVG path');
  children.forEach(child => typeof child === 'object' && assertValidPaths(child));
}
