/*
 * Checks the text that goes into a web page, as script or HTML, and the messages that come back
 * from it.
 */
import {parsePageMessage, escapeHtml, toScriptLiteral} from './webPages';

test('toScriptLiteral escapes "</script>", which would end the script', () => {
  const value = {text: '</script><!--<script>', price: 1, missing: undefined, quote: '"'};
  const script = toScriptLiteral(value);
  expect(script).not.toContain('<');
  expect(JSON.parse(script)).toEqual({text: value.text, price: 1, quote: '"'});
  expect(toScriptLiteral(undefined)).toBe('null');
});

test('escapeHtml escapes the special characters of HTML', () => {
  // The text is replaced in one pass, so the "&" of a new entity isn't escaped again.
  expect(escapeHtml('"Rock & Roll" <b>')).toBe('&quot;Rock &amp; Roll&quot; &lt;b&gt;');
});

// Valid JSON isn't enough: null, arrays and strings are rejected like broken text.
test.each([
  ['{"type":"a","value":null}', {type: 'a'}],
  ['null', undefined],
  ['[1]', undefined],
  ['"text"', undefined],
  ['soon', undefined],
  ['', undefined],
])('parsePageMessage parses the message %j as %j', (text, message) => {
  expect(parsePageMessage(text)).toEqual(message);
});
