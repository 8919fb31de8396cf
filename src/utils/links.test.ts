import {isSteerableBuild, isValidEnv, parseURLParams, parseUrl} from './links';

test('isSteerableBuild returns true only for links with which testers select an environment', () => {
  const prefix = 'zarndfs://zurodizeroreruz';
  expect(isSteerableBuild({protocol: 'ZARNDFS:', hostname: 'Zurodizeroreruz'}, prefix)).toBe(true);
  expect(isSteerableBuild({protocol: 'zarndfs:', hostname: 'deposit'}, prefix)).toBe(false);
});

test('isValidEnv accepts only the names of existing environments', () => {
  const environments = {qa1: {}, production: {}};
  expect(isValidEnv('qa1', environments)).toBe(true);
  expect(['staging', 'constructor', '', undefined].filter(name => isValidEnv(name, environments))).toEqual(
    [],
  );
  expect(isValidEnv('qa1')).toBe(false);
});

test.each([
  ['https://a.example/b?one=1&two=a%20b+c', {one: '1', two: 'a b c'}],
  ['zarndfs://x?one=1?two=2', {one: '1'}],
  ['https://a.example/b?', undefined],
  ['https://a.example/b', undefined],
])('parseURLParams returns the parameters of %s', (url, parameters) => {
  expect(parseURLParams(url)).toEqual(parameters);
});

test.each([
  [
    'HTTPS://Me:secret@Pay.Example:443/a/b?token=o1&x=a%20b#end',
    {
      origin: 'https://pay.example',
      path: '/a/b',
      query: 'token=o1&x=a%20b',
      parameters: {token: 'o1', x: 'a b'},
    },
  ],
  [
    'http://127.0.0.1:4400/paypal',
    {origin: 'http://127.0.0.1:4400', host: '127.0.0.1:4400', path: '/paypal'},
  ],
  ['https://pay.example?a=1', {host: 'pay.example', path: '', parameters: {a: '1'}}],
  [
    'mx://oauthRequested?metadata=%7B%7D',
    {scheme: 'mx', host: 'oauthrequested', path: '', query: 'metadata=%7B%7D'},
  ],
  ['https://pay.example/?broken=%E0%A4%A&token=o=1', {parameters: {broken: '%E0%A4%A', token: 'o=1'}}],
  ['about:blank', {scheme: 'about', host: '', path: 'blank'}],
])('parseUrl returns the parts of %s', (url, parts) => {
  expect(parseUrl(url)).toMatchObject(parts);
});

test('parseUrl returns undefined for texts that are not URLs', () => {
  expect(['', 'not a URL'].map(parseUrl)).toEqual([undefined, undefined]);
});
