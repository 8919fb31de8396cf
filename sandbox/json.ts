/**
 * Serializes a value to JSON. Writes null for undefined properties, as many backends do, so that tests find code that
 * can't handle null.
 */
export const toJSON = (value: unknown) => JSON.stringify(value, (_, member) => member ?? null);
