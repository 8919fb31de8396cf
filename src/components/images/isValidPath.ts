const whitespace = String.raw`[\t\n\v\f\r ]*`;
const number = String.raw`[+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?`;

/** Each pattern captures the token without the whitespace and comma around it. */
const tokens = {
  whitespace: new RegExp(`(${whitespace})`, 'y'),
  command: /([mlhvcsqtaz])/iy,
  number: new RegExp(`${whitespace}(${number})${whitespace},?`, 'iy'),
  arcFlag: new RegExp(`${whitespace}([01]),?`, 'y'),
};

const point = [tokens.number, tokens.number];

const argumentsByCommand: {[command: string]: RegExp[]} = {
  m: point,
  l: point,
  h: [tokens.number],
  v: [tokens.number],
  c: [...point, ...point, ...point],
  s: [...point, ...point],
  q: [...point, ...point],
  t: point,
  a: [tokens.number, tokens.number, tokens.number, tokens.arcFlag, tokens.arcFlag, ...point],
  z: [],
};

const fitsInJavaFloat = (text: string) => Number.isFinite(Math.fround(Number(text)));

/**
 * Returns whether react-native-svg can parse the path. Mirrors its `PathParser.java`, which crashes the app on invalid
 * paths.
 */
export function isValidPath(path: string) {
  let position = 0;
  /** Consumes `token` and returns its text, or undefined if something else comes next. */
  const readNext = (token: RegExp) => {
    token.lastIndex = position;
    const match = token.exec(path);
    if (!match) return undefined;
    position = token.lastIndex;
    return match[1];
  };

  let previousCommand = '';
  readNext(tokens.whitespace);
  while (position < path.length) {
    const newCommand = readNext(tokens.command)?.toLowerCase();
    const isFirstCommand = previousCommand === '';
    if (isFirstCommand && newCommand !== 'm') return false;
    const canRepeatCommand = previousCommand !== 'z';
    if (!newCommand && !canRepeatCommand) return false;

    const command = newCommand ?? previousCommand;
    for (const expectedToken of argumentsByCommand[command]!) {
      const argument = readNext(expectedToken);
      const isMissing = argument === undefined;
      if (isMissing || !fitsInJavaFloat(argument)) return false;
    }
    previousCommand = command;
    readNext(tokens.whitespace);
  }
  return true;
}
