import type {XmlAST} from 'react-native-svg';

const whitespace = /[\t-\r ]*/y;
const command = /[mlhvcsqtaz]/iy;
const number = /[\t-\r ]*([+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?)[\t-\r ]*,?/iy;
const arcFlag = /[\t-\r ]*([01]),?/y;

/** Number of arguments by path command. */
const argumentCounts: {[command: string]: number} = {
  m: 2,
  l: 2,
  h: 1,
  v: 1,
  c: 6,
  s: 4,
  q: 4,
  t: 2,
  a: 7,
  z: 0,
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
    for (let i = 0; i < argumentCounts[currentCommand]!; i += 1) {
      const isArcFlag = currentCommand === 'a' && (i === 3 || i === 4);
      const argument = consume(isArcFlag ? arcFlag : number);
      if (!argument || !Number.isFinite(Math.fround(Number(argument[1])))) return false;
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
