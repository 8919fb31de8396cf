export const isNil = (value: unknown): value is null | undefined => value === null || value === undefined;

/** False, 0 and the empty text are values too. */
export const isDefined = <T>(value: T | null | undefined): value is T => !isNil(value);
