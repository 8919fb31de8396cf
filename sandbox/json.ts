/** Serializes a value to JSON. Undefined properties become null, as in the responses of many backends. */
export const toJSON = (value: unknown) => JSON.stringify(value, (_, member) => member ?? null);
