/**
 * Returns the `length` field of a response, which is the number of characters in the verification code. Returns
 * undefined if the response is only a text.
 */
export function getCodeLength(response: unknown) {
  const {length} = typeof response === 'object' ? Object(response) : {};
  return Number(length) || undefined;
}
