import {parseJwt} from '@/utils/tokens';

/**
 * Margin in milliseconds. Tokens expiring this soon count as expired, so they don't expire right after a stream opens.
 */
const expiryMargin = 60_000;

export const formatInterests = (interests: unknown) =>
  Array.isArray(interests) ? [...new Set(interests)].join(',') : '';

/** Tokens without an expiry time never expire. Invalid tokens count as expired. */
export function isTokenExpired(token: string) {
  const payload = parseJwt({token});
  if (!payload) return true;
  const {exp} = payload;
  return typeof exp === 'number' && exp !== 0 && Date.now() + expiryMargin > exp * 1000;
}

/** Adds the "Bearer " prefix, unless the token is empty or already has it. */
export function toBearerToken(token: string) {
  const hasPrefix = /^bearer /i.test(token);
  return !token || hasPrefix ? token : `Bearer ${token}`;
}
