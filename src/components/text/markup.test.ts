import {parseMarkup, stripMarkup} from './markup';

const cut = (text: string) => parseMarkup(text).map(run => `${run.kind}: ${run.text}`);

test.each([
  [
    'every form',
    '%%a%% ##b## !!c!! ^^d^^ &&e&& **f**',
    ['support: a', 'gaming: b', 'settings: c', 'italics: d', 'alternate: e', 'bold: f'],
  ],
  ['a link shows its third field', '@@https://a.example;internal;Terms@@', ['link: Terms']],
  ['more fields are dropped', '@@https://a.example;internal;Terms;more@@', ['link: Terms']],
  ['fewer fields show nothing', 'a@@https://a.example;internal@@b', ['plain: a', 'plain: b']],
  ['the shortest match ends a run', '**a** b **c**', ['bold: a', 'plain:  b ', 'bold: c']],
  ['an open pair stays as written', '%%contact support', ['plain: %%contact support']],
  ['an empty body shows nothing', 'a****b', ['plain: a', 'plain: b']],
  ['markup does not nest', '&&a **b**&&', ['alternate: a **b**']],
  [
    'earlier forms take their text first',
    '%%call 800-426-2537%% or 800-426-2537',
    ['support: call 800-426-2537', 'plain:  or ', 'phone: 800-426-2537'],
  ],
  ['a link keeps the address in it', '@@mailto:a@b.example;external;a@b.example@@', ['link: a@b.example']],
  ['links end with their line', '##a\nb## !!c\nd!!', ['plain: ##a\nb## !!c\nd!!']],
  ['styles go on over lines', '^^a\nb^^&&c\nd&&', ['italics: a\nb', 'alternate: c\nd']],
  [
    'phone numbers',
    '(555) 010-1234, +1 555.010.1234',
    ['phone: (555) 010-1234', 'plain: , ', 'phone: +1 555.010.1234'],
  ],
  [
    'other numbers are none',
    '$1,234,567.89 on 2026-12-22, id 5f1234567890ab',
    ['plain: $1,234,567.89 on 2026-12-22, id 5f1234567890ab'],
  ],
  [
    'an e-mail address leaves the full stop',
    'Write to help+me@zarn.example.',
    ['plain: Write to ', 'email: help+me@zarn.example', 'plain: .'],
  ],
])('%s', (_name, text, runs) => {
  expect(cut(text).filter(run => run !== 'plain:  ')).toEqual(runs);
});

test('a text can be read without its markup', () => {
  expect(stripMarkup('Try again or %%contact support%%.')).toBe('Try again or contact support.');
});
