/*
 * Checks how text is split into runs, and that `stripMarkup` joins their texts again. Most cases
 * probe the limits of the patterns: missing marks, line breaks, and numbers that only resemble
 * phone numbers.
 */
import {parseMarkup, stripMarkup} from './markup';

/**
 * Flattens each run to a string such as "bold: f". The URL and target of a link aren't compared.
 */
const parse = (text: string) => parseMarkup(text).map(run => `${run.kind}: ${run.text}`);

// Each row holds a description, the input and the expected runs. Some results depend on the order
// of the rules: the number in "%%call 800-426-2537%%" already belongs to a support run when the
// phone rule looks at the remaining plain text. In "a****b", the bold rule matches with empty
// content, and the empty run is then dropped.
test.each([
  [
    'recognizes all kinds of markup',
    '%%a%% ##b## !!c!! ^^d^^ &&e&& **f**',
    ['support: a', 'gaming: b', 'settings: c', 'italics: d', 'alternate: e', 'bold: f'],
  ],
  ['shows the third field of a link as its text', '@@https://a.example;internal;Terms@@', ['link: Terms']],
  ['ignores additional fields of a link', '@@https://a.example;internal;Terms;more@@', ['link: Terms']],
  ['hides links without a text', 'a@@https://a.example;internal@@b', ['plain: a', 'plain: b']],
  ['ends a run at the next closing mark', '**a** b **c**', ['bold: a', 'plain:  b ', 'bold: c']],
  ['keeps markup without a closing mark as plain text', '%%contact support', ['plain: %%contact support']],
  ['removes empty markup', 'a****b', ['plain: a', 'plain: b']],
  ['ignores nested markup', '&&a **b**&&', ['alternate: a **b**']],
  [
    'finds no phone number in a support link',
    '%%call 800-426-2537%% or 800-426-2537',
    ['support: call 800-426-2537', 'plain:  or ', 'phone: 800-426-2537'],
  ],
  ['finds no e-mail address in a link', '@@mailto:a@b.example;external;a@b.example@@', ['link: a@b.example']],
  ['ignores links that span lines', '##a\nb## !!c\nd!!', ['plain: ##a\nb## !!c\nd!!']],
  ['accepts styles that span lines', '^^a\nb^^&&c\nd&&', ['italics: a\nb', 'alternate: c\nd']],
  [
    'finds phone numbers',
    '(555) 010-1234, +1 555.010.1234',
    ['phone: (555) 010-1234', 'plain: , ', 'phone: +1 555.010.1234'],
  ],
  [
    'finds no phone numbers in amounts, dates, and IDs',
    '$1,234,567.89 on 2026-12-22, id 5f1234567890ab',
    ['plain: $1,234,567.89 on 2026-12-22, id 5f1234567890ab'],
  ],
  [
    'excludes the period after an e-mail address',
    'Write to help+me@zarn.example.',
    ['plain: Write to ', 'email: help+me@zarn.example', 'plain: .'],
  ],
])('parseMarkup %s', (_behavior, text, runs) => {
  // Drops plain runs that are a single space, so rows needn't list the gaps between marks. Longer
  // runs such as " b " stay.
  expect(parse(text).filter(run => run !== 'plain:  ')).toEqual(runs);
});

test('stripMarkup returns the text without markup', () => {
  expect(stripMarkup('Try again or %%contact support%%.')).toBe('Try again or contact support.');
});
