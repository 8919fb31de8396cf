/** Writes null for whatever has no value, as many backends do: clients must take it for a member left out. */
export const toJSON = (value: unknown) => JSON.stringify(value, (_, member) => member ?? null);
