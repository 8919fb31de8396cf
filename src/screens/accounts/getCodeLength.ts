/** Returns the length of the verification code if the response contains it. */
export function getCodeLength(response: unknown) {
  // The `length` of a plain-text response is the length of the text, not of the code.
  const {length} = typeof response === 'object' ? Object(response) : {};
  return Number(length) || undefined;
}
