import {isNil} from './nullish';

type JwtPayload = {exp?: number; [claim: string]: unknown};

const DIGITS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_';

/** Not every engine has `atob`, and that one knows neither "-" and "_" nor names with accents. */
function decodeBase64Url(encoded: string) {
  const bits = Array.from(encoded.replace(/=+$/, ''), digit =>
    DIGITS.indexOf(digit).toString(2).padStart(6, '0'),
  );
  const bytes = bits.join('').match(/.{8}/g) ?? [];
  return decodeURIComponent(
    bytes.map(byte => `%${Number.parseInt(byte, 2).toString(16).padStart(2, '0')}`).join(''),
  );
}

/** What a JSON Web Token says; its signature is the servers' business. */
export function parseJwt({token}: {token?: string | null}): JwtPayload | null {
  try {
    const payload: unknown = JSON.parse(decodeBase64Url(token?.split('.')[1] ?? ''));
    return typeof payload === 'object' && payload ? {...payload} : null;
  } catch {
    return null;
  }
}

/** Whether the token is of no use any more, or won't be in `threshold` milliseconds. */
export function isTokenExpired({token, threshold = 0}: {token?: string | null; threshold?: number}) {
  const payload = parseJwt({token});
  if (!payload) return true;
  return !isNil(payload.exp) && Date.now() + threshold > payload.exp * 1000;
}
