import {parseJwt} from '@/utils/tokens';

/** How long before its end a token counts as expired: a stream opened with it should last. */
const expiryMargin = 60_000;

export const formatInterests = (interests: unknown) =>
  Array.isArray(interests) ? [...new Set(interests)].join(',') : '';

/** A token without an end never expires; one that can't be read has. */
export function isTokenExpired(token: string) {
  const payload = parseJwt({token});
  if (!payload) return true;
  const {exp} = payload;
  return typeof exp === 'number' && exp !== 0 && Date.now() + expiryMargin > exp * 1000;
}

export const toBearerToken = (token = '') => (!token || /^bearer /i.test(token) ? token : `Bearer ${token}`);
