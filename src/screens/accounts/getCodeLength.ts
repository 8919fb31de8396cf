/**
 * Returns the length of the verification code from the response, or undefined if the response lacks it. Ignores plain
 * strings, because their `length` is that of the text.
 */
export function getCodeLength(response: unknown) {
  const {length} = typeof response === 'object' ? Object(response) : {};
  return Number(length) || undefined;
}
