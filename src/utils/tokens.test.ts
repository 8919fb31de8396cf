import {getLocationFromXPointToken} from './location';
import {isTokenExpired, parseJwt} from './tokens';

const tokenOf = (payload: unknown) =>
  ['header', Buffer.from(JSON.stringify(payload)).toString('base64url'), 'signature'].join('.');

test('the payload is read whatever its letters and padding', () => {
  // Both letters that base64url has of its own are in here.
  const payload = {name: 'Zoë >>>???', sub: 'u1'};
  const token = tokenOf(payload);
  expect(token).toMatch(/-.*_|_.*-/);
  expect(parseJwt({token})).toEqual(payload);

  const padded = `h.${Buffer.from('{"a":1}').toString('base64')}.s`;
  expect(padded).toContain('=');
  expect(parseJwt({token: padded})).toEqual({a: 1});
});

test.each([undefined, null, '', 'one', 'a.b.c', 'a.!!!!.c', tokenOf(null), tokenOf('text')])(
  '%j says nothing and counts as expired',
  token => {
    expect(parseJwt({token})).toBeNull();
    expect(isTokenExpired({token})).toBe(true);
  },
);

test('a token expires at its time, or earlier by the threshold', () => {
  const inHalfAMinute = tokenOf({exp: Date.now() / 1000 + 30});
  expect(isTokenExpired({token: inHalfAMinute})).toBe(false);
  expect(isTokenExpired({token: inHalfAMinute, threshold: 60_000})).toBe(true);
  expect(isTokenExpired({token: tokenOf({exp: 0})})).toBe(true);
  expect(isTokenExpired({token: tokenOf({})})).toBe(false);
});

const locate = (data: unknown) => getLocationFromXPointToken({xpointToken: tokenOf({data})});

test('the location token names country and region', () => {
  const timestamp = '2026-01-02T03:04:05.000Z';
  expect(locate({jurisdictionArea: {id: ' us , nj '}, timestamp})).toEqual({
    country: 'US',
    region: 'NJ',
    timestamp,
  });
  const {timestamp: now} = locate({jurisdictionArea: {id: 'US,NJ'}}) ?? {};
  expect(Math.abs(Date.parse(now ?? '') - Date.now())).toBeLessThan(5000);
});

test.each([
  undefined,
  null,
  'text',
  {},
  {jurisdictionArea: null},
  ...['US', 'US,', ',NJ', 5].map(id => ({jurisdictionArea: {id}})),
])('no location comes from %j', data => expect(locate(data)).toBeNull());
