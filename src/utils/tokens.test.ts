/*
 * Exercises `parseJwt`, `isTokenExpired` and `getLocationFromXPointToken` with tokens built on the
 * spot by `createToken`. A test chooses a payload, encodes it as the middle segment and compares
 * what the parser makes of it. Header and signature are fixed words, which is enough because
 * `parseJwt` reads only the second segment.
 */
import {getLocationFromXPointToken} from './location';
import {isTokenExpired, parseJwt} from './tokens';

const createToken = (payload: unknown) =>
  ['header', Buffer.from(JSON.stringify(payload)).toString('base64url'), 'signature'].join('.');

test('parseJwt decodes base64url and padded base64 payloads', () => {
  // The encoded payload contains "-" and "_", which only base64url uses.
  const payload = {name: 'Zoë >>>???', sub: 'u1'};
  const token = createToken(payload);
  // Fails if someone changes the payload so that it no longer covers both characters.
  expect(token).toMatch(/-.*_|_.*-/);
  expect(parseJwt({token})).toEqual(payload);

  // Seven bytes are one more than a multiple of three, so this encoding ends with "==".
  const padded = `h.${Buffer.from('{"a":1}').toString('base64')}.s`;
  expect(padded).toContain('=');
  expect(parseJwt({token: padded})).toEqual({a: 1});
});

// The last two tokens decode to valid JSON, but null and a string aren't payload objects.
test.each([undefined, null, '', 'one', 'a.b.c', 'a.!!!!.c', createToken(null), createToken('text')])(
  'the invalid token %j has no payload and counts as expired',
  token => {
    expect(parseJwt({token})).toBeNull();
    expect(isTokenExpired({token})).toBe(true);
  },
);

test('isTokenExpired returns true if the token has expired or expires within the threshold', () => {
  // `exp` is in seconds, but `threshold` is in milliseconds: 30 s are left, and 60,000 ms exceed
  // them.
  const tokenForHalfAMinute = createToken({exp: Date.now() / 1000 + 30});
  expect(isTokenExpired({token: tokenForHalfAMinute})).toBe(false);
  expect(isTokenExpired({token: tokenForHalfAMinute, threshold: 60_000})).toBe(true);
  // Zero is a real expiry time in the past, unlike a missing `exp`, which means that the token
  // doesn't expire.
  expect(isTokenExpired({token: createToken({exp: 0})})).toBe(true);
  expect(isTokenExpired({token: createToken({})})).toBe(false);
});

const parseLocation = (data: unknown) => getLocationFromXPointToken({xpointToken: createToken({data})});

test('getLocationFromXPointToken returns the country, the region, and the time, which defaults to the current time', () => {
  const timestamp = '2026-01-02T03:04:05.000Z';
  expect(parseLocation({jurisdictionArea: {id: ' us , nj '}, timestamp})).toEqual({
    country: 'US',
    region: 'NJ',
    timestamp,
  });
  const {timestamp: now} = parseLocation({jurisdictionArea: {id: 'US,NJ'}}) ?? {};
  // The clock moves on between the two calls, so the times can't be compared exactly.
  expect(Math.abs(Date.parse(now ?? '') - Date.now())).toBeLessThan(5000);
});

// JSON drops undefined, so the first token has no `data` claim at all. The IDs in the last row
// lack one of the two parts or aren't text.
test.each([
  undefined,
  null,
  'text',
  {},
  {jurisdictionArea: null},
  ...['US', 'US,', ',NJ', 5].map(id => ({jurisdictionArea: {id}})),
])('getLocationFromXPointToken returns null if the data of the token is %j', data =>
  expect(parseLocation(data)).toBeNull(),
);
