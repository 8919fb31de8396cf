type StyledKind =
  'plain' | 'support' | 'gaming' | 'settings' | 'phone' | 'email' | 'italics' | 'alternate' | 'bold';

/** Piece of text with its own style or action. Links only work if `opens` is "internal" or "external". */
export type TextRun =
  {kind: StyledKind; text: string} | {kind: 'link'; text: string; url: string; opens: string};

type MarkupRule = {pattern: RegExp; createRun: (match: string, content?: string) => TextRun};

/** The run's text is the capture group in `pattern`, or the whole match if there is no group. */
const createMarkupRule = (pattern: RegExp, kind: StyledKind): MarkupRule => ({
  pattern,
  createRun: (match, content = match) => ({kind, text: content}),
});

/** Parses the content of "@@https://example.com;internal;Terms@@". */
function createLinkRun(_match: string, content = ''): TextRun {
  const [url = '', opens = '', text = ''] = content.split(';');
  return {kind: 'link', text, url, opens};
}

/** Order matters: each rule only applies to text that no earlier rule has matched. */
const markupRules: MarkupRule[] = [
  {pattern: /@@(.*?)@@/g, createRun: createLinkRun},
  createMarkupRule(/%%(.*?)%%/g, 'support'),
  createMarkupRule(/##(.*?)##/g, 'gaming'),
  createMarkupRule(/!!(.*?)!!/g, 'settings'),
  createMarkupRule(
    /(?<![\w.-])(?:\+?1[-. ]?)?(?:\(\d{3}\) ?|\d{3}[-. ]?)\d{3}[-. ]?\d{4}(?![\w-])/g,
    'phone',
  ),
  createMarkupRule(/(?<![\w.%+-])[\w.%+-]+@(?:[a-z\d-]+\.)+[a-z]{2,}/gi, 'email'),
  createMarkupRule(/\^\^([^]*?)\^\^/g, 'italics'),
  createMarkupRule(/&&([^]*?)&&/g, 'alternate'),
  createMarkupRule(/\*\*([^]*?)\*\*/g, 'bold'),
];

const createPlainRun = (text: string): TextRun => ({kind: 'plain', text});

function splitByRule(text: string, {pattern, createRun}: MarkupRule) {
  const runs: TextRun[] = [];
  let end = 0;
  for (const match of text.matchAll(pattern)) {
    runs.push(createPlainRun(text.slice(end, match.index)), createRun(match[0], match[1]));
    end = match.index + match[0].length;
  }
  return [...runs, createPlainRun(text.slice(end))];
}

/** Splits text with inline markup into runs. Markup can't be nested, and unclosed markup stays plain text. */
export function parseMarkup(text: string) {
  let runs = [createPlainRun(text)];
  for (const rule of markupRules) {
    runs = runs.flatMap(run => (run.kind === 'plain' ? splitByRule(run.text, rule) : run));
  }
  return runs.filter(run => run.text !== '');
}

/** Returns the text without markup. Use this for screen readers. */
export const stripMarkup = (text: string) =>
  parseMarkup(text)
    .map(run => run.text)
    .join('');
