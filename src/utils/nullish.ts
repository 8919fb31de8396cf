export const isNil = (value: unknown): value is null | undefined => value === null || value === undefined;

export const isDefined = <T>(value: T | null | undefined): value is T => !isNil(value);
