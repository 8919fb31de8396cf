/**
 * Reads a row's `_id`, or returns undefined if it has none.
 */
export const getDefaultId = (row: object) => ('_id' in row ? row._id : undefined);
