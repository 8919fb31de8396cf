/** Converts undefined properties to null, as many backends do. */
export const toJSON = (value: unknown) => JSON.stringify(value, (_, member) => member ?? null);
