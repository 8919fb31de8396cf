/**
 * Builds and reads JSON Web Tokens, which are three parts joined by dots; parseToken decodes only
 * the second one, the payload.
 */
const encodeAsBase64Url = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** Creates a JSON Web Token with a fake signature. */
export const createToken = (payload: Record<string, unknown>) =>
  [encodeAsBase64Url({alg: 'none', typ: 'JWT'}), encodeAsBase64Url(payload), 'sandbox'].join('.');

export function parseToken(token: string): Record<string, unknown> | undefined {
  try {
    // Without a dot, the text is empty and JSON.parse throws, which gives undefined.
    return JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString());
  } catch {
    return undefined;
  }
}
