import {isNil} from './nullish';

type JwtPayload = {exp?: number; [claim: string]: unknown};

const BASE64URL_DIGITS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_';

/** Decodes base64url-encoded UTF-8. `atob` supports neither. */
function decodeBase64Url(encoded: string) {
  const bits = Array.from(encoded.replace(/=+$/, ''), digit =>
    BASE64URL_DIGITS.indexOf(digit).toString(2).padStart(6, '0'),
  );
  const bytes = bits.join('').match(/.{8}/g) ?? [];
  return decodeURIComponent(
    bytes.map(byte => `%${Number.parseInt(byte, 2).toString(16).padStart(2, '0')}`).join(''),
  );
}

/** Returns the payload of a JSON Web Token, or null if the token is invalid. Doesn't verify the signature. */
export function parseJwt({token}: {token?: string | null}): JwtPayload | null {
  try {
    const payload: unknown = JSON.parse(decodeBase64Url(token?.split('.')[1] ?? ''));
    return typeof payload === 'object' && payload ? {...payload} : null;
  } catch {
    return null;
  }
}

/** Returns whether the token is invalid, or expires within `threshold` milliseconds. */
export function isTokenExpired({token, threshold = 0}: {token?: string | null; threshold?: number}) {
  const payload = parseJwt({token});
  if (!payload) return true;
  return !isNil(payload.exp) && Date.now() + threshold > payload.exp * 1000;
}
