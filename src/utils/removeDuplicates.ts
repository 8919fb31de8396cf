/**
 * Removes rows with duplicate IDs. Keeps the position of the first one and the data of the last one. Rows without an ID
 * are never removed.
 */
export function removeDuplicates<Row>(rows: Row[], getId: (row: Row) => unknown): Row[] {
  const rowsById = new Map<unknown, Row>();
  for (const row of rows) rowsById.set(getId(row) ?? row, row);
  return [...rowsById.values()];
}
