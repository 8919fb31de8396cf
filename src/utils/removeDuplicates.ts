/**
 * Removes rows with duplicate IDs. The last duplicate wins, but takes the position of the first one. Rows without an ID
 * are kept.
 */
export function removeDuplicates<Row>(rows: Row[], getId: (row: Row) => unknown): Row[] {
  const rowsById = new Map<unknown, Row>();
  for (const row of rows) rowsById.set(getId(row) ?? row, row);
  return [...rowsById.values()];
}
