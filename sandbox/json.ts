/**
 * Serializes a value to JSON. Writes null for undefined properties, as many backends do. The app must treat null like a
 * missing property.
 */
export const toJSON = (value: unknown) => JSON.stringify(value, (_, member) => member ?? null);
