/**
 * Returns the `_id` of a row, or undefined without one.
 */
export const ownId = (row: object) => ('_id' in row ? row._id : undefined);
