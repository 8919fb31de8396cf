type StyledKind =
  'plain' | 'support' | 'gaming' | 'settings' | 'phone' | 'email' | 'italics' | 'alternate' | 'bold';

/** A stretch of text with one look. `opens` says where a link leads: "internal" or "external", else nowhere. */
export type TextRun =
  {kind: StyledKind; text: string} | {kind: 'link'; text: string; url: string; opens: string};

type Form = {pattern: RegExp; read: (match: string, body?: string) => TextRun};

const form = (pattern: RegExp, kind: StyledKind): Form => ({
  pattern,
  read: (match, body = match) => ({kind, text: body}),
});

function readLink(_match: string, body = ''): TextRun {
  const [url = '', opens = '', text = ''] = body.split(';');
  return {kind: 'link', text, url, opens};
}

/** In this order: each form reads only what the ones before it have left as plain text. */
const forms: Form[] = [
  {pattern: /@@(.*?)@@/g, read: readLink},
  form(/%%(.*?)%%/g, 'support'),
  form(/##(.*?)##/g, 'gaming'),
  form(/!!(.*?)!!/g, 'settings'),
  form(/(?<![\w.-])(?:\+?1[-. ]?)?(?:\(\d{3}\) ?|\d{3}[-. ]?)\d{3}[-. ]?\d{4}(?![\w-])/g, 'phone'),
  form(/(?<![\w.%+-])[\w.%+-]+@(?:[a-z\d-]+\.)+[a-z]{2,}/gi, 'email'),
  form(/\^\^([^]*?)\^\^/g, 'italics'),
  form(/&&([^]*?)&&/g, 'alternate'),
  form(/\*\*([^]*?)\*\*/g, 'bold'),
];

const plain = (text: string): TextRun => ({kind: 'plain', text});

function split(text: string, {pattern, read}: Form) {
  const runs: TextRun[] = [];
  let end = 0;
  for (const match of text.matchAll(pattern)) {
    runs.push(plain(text.slice(end, match.index)), read(match[0], match[1]));
    end = match.index + match[0].length;
  }
  return [...runs, plain(text.slice(end))];
}

/** Cuts a text with inline markup into runs. Markup does not nest, and what isn't closed is shown as written. */
export const parseMarkup = (text: string) =>
  forms
    .reduce<TextRun[]>(
      (runs, each) => runs.flatMap(run => (run.kind === 'plain' ? split(run.text, each) : run)),
      [plain(text)],
    )
    .filter(run => run.text !== '');

/** The text as it is read, for who can't show runs. */
export const stripMarkup = (text: string) =>
  parseMarkup(text)
    .map(run => run.text)
    .join('');
