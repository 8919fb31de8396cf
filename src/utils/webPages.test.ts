import {parsePageMessage, escapeHtml, toScriptLiteral} from './webPages';

test('no value can end the script that it stands in', () => {
  const value = {text: '</script><!--<script>', price: 1, missing: undefined, quote: '"'};
  const script = toScriptLiteral(value);
  expect(script).not.toContain('<');
  expect(JSON.parse(script)).toEqual({text: value.text, price: 1, quote: '"'});
  expect(toScriptLiteral(undefined)).toBe('null');
});

test('no text can leave the markup that it stands in', () => {
  expect(escapeHtml('"Rock & Roll" <b>')).toBe('&quot;Rock &amp; Roll&quot; &lt;b&gt;');
});

test.each([
  ['{"type":"a","value":null}', {type: 'a'}],
  ['null', undefined],
  ['[1]', undefined],
  ['"text"', undefined],
  ['soon', undefined],
  ['', undefined],
])('a page that sends %s says %j', (text, message) => {
  expect(parsePageMessage(text)).toEqual(message);
});
