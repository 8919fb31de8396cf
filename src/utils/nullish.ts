export const isNil = (value: unknown): value is null | undefined => value === null || value === undefined;

/** Returns true for all values except null and undefined, including false, 0, and the empty string. */
export const isDefined = <T>(value: T | null | undefined): value is T => !isNil(value);
