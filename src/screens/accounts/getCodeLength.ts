/** Returns the length of the verification code if the response contains it. */
export function getCodeLength(response: unknown) {
  // Plain-text responses have an unrelated `length`.
  const {length} = typeof response === 'object' ? Object(response) : {};
  return Number(length) || undefined;
}
