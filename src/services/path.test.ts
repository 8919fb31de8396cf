import {path} from './path';

test.each([
  ['a/b?c#d e', '/users/a%2Fb%3Fc%23d%20e/x'],
  ['..', '/users/%252E%252E/x'],
  ['.', '/users/%252E/x'],
  ['a.b', '/users/a.b/x'],
])('path encodes %j as a single segment', (value, expected) => {
  expect(new URL(path`/users/${value}/x`, 'http://host').pathname).toBe(expected);
});
