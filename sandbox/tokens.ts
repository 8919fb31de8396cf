const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** Shaped like the real ones; nobody checks the signature. */
export const createToken = (payload: Record<string, unknown>) =>
  [encode({alg: 'none', typ: 'JWT'}), encode(payload), 'sandbox'].join('.');

export function parseToken(token: string): Record<string, unknown> | undefined {
  try {
    return JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString());
  } catch {
    return undefined;
  }
}
