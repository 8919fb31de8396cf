/** How long a code is that was sent, if the backend tells. Some answer with a mere text, which has a length as well. */
export function getCodeLength(reply: unknown) {
  const {length} = typeof reply === 'object' ? Object(reply) : {};
  return Number(length) || undefined;
}
