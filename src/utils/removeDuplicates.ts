/** What comes again keeps its first place and shows its newest state. Rows without an id are all kept. */
export function removeDuplicates<Row>(rows: Row[], idOf: (row: Row) => unknown): Row[] {
  const byId = new Map<unknown, Row>();
  for (const row of rows) byId.set(idOf(row) ?? row, row);
  return [...byId.values()];
}
