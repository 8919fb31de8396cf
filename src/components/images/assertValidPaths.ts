import type {XmlAST} from 'react-native-svg';

const space = /[\t-\r ]*/y;
const command = /[mlhvcsqtaz]/iy;
const number = /[\t-\r ]*([+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?)[\t-\r ]*,?/iy;
const flag = /[\t-\r ]*([01]),?/y;

/** How many numbers follow each command. */
const counts: {[command: string]: number} = {m: 2, l: 2, h: 1, v: 1, c: 6, s: 4, q: 4, t: 2, a: 7, z: 0};

/** As strict as `PathParser.java` of react-native-svg, which ends the client at any other path. */
export function isValidPath(text: string) {
  let at = 0;
  const take = (token: RegExp) => {
    token.lastIndex = at;
    const found = token.exec(text);
    if (found) at = token.lastIndex;
    return found;
  };

  let current = '';
  for (take(space); at < text.length; take(space)) {
    const next = take(command)?.[0].toLowerCase();
    if (current ? current === 'z' && !next : next !== 'm') return false;
    current = next ?? current;
    for (let i = 0; i < counts[current]!; i += 1) {
      const found = take(current === 'a' && (i === 3 || i === 4) ? flag : number);
      if (!found || !Number.isFinite(Math.fround(Number(found[1])))) return false;
    }
  }
  return true;
}

/** Throws at a picture with a path that can't be drawn. */
export function assertValidPaths({props: {d = '', points = ''}, children}: XmlAST) {
  // This is how react-native-svg makes a path of points.
  const outline = points && `M${String(points).replace(/[^e]-/i, ' -').replace(/[\s,]/g, ' ')}`;
  if (![d, outline].every(path => isValidPath(String(path)))) throw new Error('A path is damaged');
  children.forEach(child => typeof child === 'object' && assertValidPaths(child));
}
